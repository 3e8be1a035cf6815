/*
 * Handles what surrounds the loss of health: buffs that cancel a hit, events for skills, effects
 * and sound. OnEntityHittedOnce asks IsProtectBuff before any damage is worked out, and a true
 * result ends the hit there. Otherwise it calls RaiseHitEvents once shields have been charged but
 * before health drops, so listeners see a number without the later additions of AddMoreRealHit.
 * The attacker's events go out first, then ShowHit plays effects and sound. The only state kept
 * here between hits is the fighter's own hit effect.
 */
namespace Game.Battle;

/// <summary>Tells others of a hit, and shows how it looks and sounds.</summary>
public sealed partial class EntityLifeCtrl
{
    /// <summary>
    /// Hits of this weapon do not raise OnThunder, though the attacker's other special events still
    /// go out.
    /// </summary>
    private const int ElectricGridWeapon = 3037;
    private const int ProtectEffect = 1000920;
    private const int BlockBuff = 1053;

    /// <summary>
    /// ShowHit starts the fighter's own effect only while nothing is held here, so quick hits do
    /// not pile up copies.
    /// </summary>
    private readonly OwnEffect hitEffect = new();
    private readonly Action<SceneObject?> keepHitEffect;

    /// <summary>
    /// Set in the constructor because a field initializer cannot use another instance field. One
    /// delegate then serves every hit.
    /// </summary>
    public EntityLifeCtrl() => keepHitEffect = effect => hitEffect.Shown = effect;

    /// <summary>Lets a protecting buff take the hit, which uses the buff up; false when there is none.</summary>
    public bool IsProtectBuff(in HitStruct data)
    {
        // A count of 1 or more only opens the way: UseProtectBuff may still refuse, and then the
        // hit goes on. Healing never uses up protection.
        var count = Data.GetProtectCount();
        if (count < 1 || data.before_hit >= 0)
            return false;
        // This is no fault: traps have no source, and an attacker may be gone by now.
        if (!data.source.Exists())
            Debug.LogFormat("data.source is null ! real_hit:{0}", data.real_hit);
        var isProtect = UseProtectBuff(data);
        Debug.LogFormat(EntityBase.defaultTextColour, "name:{0},count:{1},isProtect:{2}", m_Entity._name, count, isProtect);
        return isProtect;
    }

    /// <summary>
    /// True means that a removal was sent, not that the fighter is known to have had the buff. Only
    /// an ID of 0 gives false.
    /// </summary>
    public bool RemoveProtectBuff([IdOf("Buff_alone")] int buffID, bool showEffect)
    {
        if (buffID == 0)
            return false;
        GameLogic.SendRemoveBuff(m_Entity, buffID, []);
        if (showEffect)
            m_Entity.PlayEffect(ProtectEffect);
        return true;
    }

    [ForScripts]
    public bool IsSpecialBullet(in HitStruct data) => Data.IsSpecialBullet(data);

    /// <summary>Shows the effect that some skills have for a hit that kills at once; false when there is none.</summary>
    public bool PlaySickleEffect(in HitStruct data)
    {
        // The second skill is asked only when the source lacks the first. Without a source both
        // are null and the answer is false.
        var skill = data.source?.TryGetEffect<SkillAlone1000209>(1000209) ?? data.source?.TryGetEffect<SkillAlone1000809>(1000809);
        // CalculateBulletDamage uses the answer to choose the hit type: Empty when this effect was
        // shown, HeadShot when not.
        if (skill is null || Data.GetHPPercent() >= skill.lesshp)
            return false;
        GameLogic.PlayEffect(skill.effectid, m_Entity.position);
        return true;
    }

    /// <summary>Lets the hero's skills mark whom his critical hit strikes.</summary>
    public void CheckBabySkillCrit(in HitStruct data)
    {
        // CalculateShieldCost calls this for critical hits, and those of anyone but the hero end
        // here.
        if (data.source == GameLogic.Self && data.type == HitType.Crit)
            data.source?.OnCritStrikes?.Invoke(m_Entity);
    }

    /// <summary>Whether something has struck the fighter: a buff only drains it.</summary>
    private static bool IsDirect(in HitStruct data) =>
        data.sourcetype is HitSourceType.eBullet or HitSourceType.eTrap or HitSourceType.eBody or HitSourceType.eSkill;

    /// <summary>Raises the events of the attacker that skills listen to, and shows the hit.</summary>
    private void RaiseHitEvents(in HitStruct data, EntityBase? source, BulletBase? bullet)
    {
        var isSpecial = bullet?.IsSpecialBullet() == true;
        var isDirectHit = IsDirect(data);
        if (source is not null)
        {
            var attacker = source.m_EntityData;
            // The struck fighter's data decides, but the event is the attacker's. Buff hits raise
            // it too, as it stands outside the direct-hit check.
            if (Data.GetThunderFire())
                source.OnThunderFire?.Invoke(m_Entity);
            // Needs real damage from a bullet that still exists. IsDirect leaves out eBullet2, so
            // such hits raise none of these events.
            if (isDirectHit && data.before_hit < 0 && bullet is not null && !isSpecial)
                RaiseSpecialHitEvents(source, data.bulletdata?.weapon);
            // Listeners get a positive amount: a real_hit of -120 arrives as 120.
            if (data.type == HitType.Crit)
                source.OnCrit?.Invoke(Math.Abs(data.real_hit), m_Entity);
            // A special bullet falls back to OnHitTarget when nobody listens to OnHitBullet, so
            // one of the two is tried for each hit, never both.
            if (isSpecial && source.OnHitBullet is { } onBullet)
                onBullet(m_Entity, data.real_hit, data);
            else
                source.OnHitTarget?.Invoke(m_Entity, data.real_hit, data);
            if (!attacker.GetCanEquipBullet())
                attacker.Modify_EquipBullet(true);
        }

        if (isDirectHit)
            ShowHit(data, source, bullet);
    }

    /// <summary>
    /// The checks are independent, so one hit may raise several events, in this order.
    /// </summary>
    private void RaiseSpecialHitEvents(EntityBase source, Weapon_weapon? weapon)
    {
        var attacker = source.m_EntityData;
        if (attacker.GetThunder() && weapon?.WeaponID != ElectricGridWeapon)
            source.OnThunder?.Invoke(m_Entity);
        if (attacker.GetSawtooth())
            source.OnSawtooth?.Invoke(m_Entity);
        if (attacker.GetBoundary())
            source.OnBoundary?.Invoke(m_Entity);
        if (attacker.GetBrokenBullet())
            source.OnBrokenBullet?.Invoke(m_Entity);
    }

    private void ShowHit(in HitStruct data, EntityBase? source, BulletBase? bullet)
    {
        var ownEffectID = m_Entity.m_Data!.HittedEffectID;
        // A hit that a shield took whole has a real_hit of 0 by now, so it shows no effect but
        // still sounds.
        if (data.real_hit < 0)
        {
            if (ownEffectID > 0 && hitEffect.Shown is null)
                m_Entity.PlayEffect(ownEffectID, useMap: false, onLoaded: keepHitEffect);
            // With no bullet the comparison with false fails, so the event needs a bullet that
            // lacks the trait. Raising it skips the weapon's effect, which otherwise plays only if
            // it differs from the fighter's own.
            if (source?.m_EntityData.GetLight45() == true && bullet?.GetLight45() == false)
                source.OnLight45?.Invoke(m_Entity);
            else if (data.bulletdata?.weapon is { HittedEffectID: > 0 } weapon
                && weapon.HittedEffectID != ownEffectID && m_Entity.m_Body?.EffectMask is { } node)
                m_Entity.PlayEffect(weapon.HittedEffectID, node.Position, HitRotation());
        }

        m_Entity.PlaySound(data.soundid);
    }

    /// <summary>
    /// Turns about the vertical axis only: an angle of 30 gives 60.
    /// </summary>
    private System.Numerics.Quaternion HitRotation() =>
        Angles.ToRotation(new(0, 90 - Qel.Util.Utils.getAngle(m_Entity.HittedDirection), 0));

    private bool UseProtectBuff(in HitStruct data)
    {
        // Asked first, so that a handler that protects the fighter spares the block buff.
        if (m_Entity.TryProtect?.Invoke() == true)
            return true;
        // The removal must stay last, because it takes effect as soon as it is evaluated. Hits
        // without a living source, or dealt by the fighter to himself, therefore leave the buff
        // alone.
        if (!data.source.Exists() || data.source == m_Entity || !RemoveProtectBuff(BlockBuff, showEffect: false))
            return false;
        // Raised only when the block buff was spent, not when TryProtect took the hit.
        m_Entity.OnBlocked?.Invoke();
        return true;
    }
}
