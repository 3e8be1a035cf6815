using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Works out the damage of a hit: the attacker's bonuses against this kind of target, a miss, a block or a critical hit, then the target's
/// defences. Damage is below 0. The order of the draws is part of the rules, because the same seed gives the same battle.
/// </summary>
public sealed partial class EntityData
{
    private const int SureHitSkill = 100;

    // The values of Attackrangetype in the rows of characters
    private const int NearAttacker = 1;
    private const int FarAttacker = 2;

    /// <summary>Fills in what a hit on this fighter really does.</summary>
    public HitStruct GetHurt(HitStruct hit)
    {
        var damage = (float)hit.before_hit;
        var source = hit.source.Exists() ? hit.source : null;
        hit.other_hit = 0;
        if (hit.sourcetype is HitSourceType.eBullet or HitSourceType.eBullet2)
            damage = AddBonuses(ref hit, source, damage);

        if (IsFightHit(hit.sourcetype))
        {
            if (GetMiss(source) && hit.element != EElementType.ePoison && hit.skillType != SureHitSkill)
            {
                hit.real_hit = 0;
                hit.type = HitType.Miss;
                m_Entity.OnMiss?.Invoke();
                return hit;
            }

            damage = ApplyDefences(ref hit, damage);
        }

        switch (hit.sourcetype)
        {
            case HitSourceType.eBullet or HitSourceType.eBullet2 or HitSourceType.eBody:
                damage = ApplyCritAndDefences(ref hit, source, damage);
                break;
            case HitSourceType.eTrap when m_Entity.GetImmuneTrapHit():
                hit.real_hit = 0;
                return hit;
            case HitSourceType.eTrap:
                damage *= 1 + attribute.TrapDamageDeepPercent.Value;
                damage = Math.Min(damage + attribute.TrapDefCount.Value, -1) * (1 - attribute.TrapDef.Value);
                break;
        }

        if (IsFightHit(hit.sourcetype))
            damage *= 1 - attribute.Damage_Resistance.Value;
        var damageRatio = source?.m_EntityData?.GetArgs<float>("real_hitratio", "hitratio") ?? 0;
        if (damageRatio > 0)
            damage *= damageRatio;
        // Every hit takes at least one point.
        hit.real_hit = Math.Min((long)MathQel.CeilBig(damage), -1);
        return hit;
    }

    /// <summary>Draws whether a hit misses. One hit in twenty lands, however bad the odds are.</summary>
    public bool GetMiss(EntityBase? source)
    {
        if (!source.Exists())
            return false;
        var chance = MathQel.Clamp(source.m_EntityData.attribute.HitRate.Value - attribute.MissRate.Value, 0.05f, 1);
        return GameLogic.Random(0f, 1f) >= chance;
    }

    public bool IsSpecialBullet(in HitStruct hit) =>
        hit.bulletdata?.bullet is { } bullet && bullet.Exists() && bullet.IsSpecialBullet();

    public bool IsReboundBullet(in HitStruct hit) => hit.bulletdata?.bullet?.mBulletTransmit?.bRebound == true;

    /// <summary>The level at which a bullet gives its buff: that of the stage for monsters.</summary>
    public int GetBuffLevel(in HitStruct hitStruct)
    {
        if (hitStruct.source?.Type is not (EntityType.Soldier or EntityType.Boss))
            return 1;
        var stage = GameLogic.Release.MapCreatorCtrl?.StagetID ?? -1;
        return stage is < 0 or GuideManager.FirstStageID ? 1 : stage;
    }

    public float GetBuffBulletValue(EntityBase? source, BulletBase bullet, float value) =>
        LocalModelManager.Instance.Buff_alone.GetBeanById(bullet.m_Data?.DebuffID ?? 0) is { } row
            ? GetBuffValueInternal(source, row.Attribute, value)
            : value;

    /// <summary>The damage of a buff after the fighter's resistance against fire or poison.</summary>
    public float GetBuffValueInternal(EntityBase? source, string? name, float value) => name switch
    {
        "Att_Fire" => (value + attribute.Att_Fire_Resist.Value) * (1 - attribute.Att_Fire_ResistPercent.Value),
        "Att_Poison" => (value + attribute.Att_Poison_Resist.Value) * (1 - attribute.Att_Poison_ResistPercent.Value),
        _ => value,
    };

    /// <summary>Damage over time, by the attribute of its buff.</summary>
    public void ExcuteBuffs(EntityBase? source, int buffID, string name, float value, int skillType) =>
        GameLogic.SendHit_Buff(m_Entity, source, GetBuffDamage(source, name, value), GameLogic.GetElement(name), buffID, skillType);

    /// <summary>Damage over time that counts as the hit of a trap.</summary>
    public void ExcuteBuffsTrap(EntityBase? source, int buffID, string name, float value, int skillType) =>
        GameLogic.SendHit_Trap(m_Entity, GetBuffDamage(source, name, value), soundID: 0, GameLogic.GetElement(name), skillType);

    private static bool IsFightHit(HitSourceType type) =>
        type is HitSourceType.eBullet or HitSourceType.eBody or HitSourceType.eBuff or HitSourceType.eSkill or HitSourceType.eBullet2;

    private long GetBuffDamage(EntityBase? source, string name, float value) =>
        (long)GetBuffValueInternal(source, name, MathQel.CeilBig(value));

    /// <summary>Adds the attacker's bonuses against this kind of target, and gives the target the buff that the bullet brings.</summary>
    private float AddBonuses(ref HitStruct hit, EntityBase? source, float damage)
    {
        if (source is null)
            return damage;
        if (!IsSpecialBullet(hit))
        {
            damage = AddKindBonuses(source.m_EntityData.attribute, damage);
            if (damage < 0)
                hit.other_hit = (long)(damage - hit.before_hit);
        }

        if (hit.bulletdata?.bullet is not { } bullet || !bullet.Exists())
            return damage;
        damage = GetBuffBulletValue(source, bullet, damage);
        var debuffID = bullet.m_Data?.DebuffID ?? 0;
        if (debuffID > 0)
            GameLogic.SendBuff(m_Entity, source, debuffID, GetBuffLevel(hit), skillType: 0, bullet.GetBuffArgs());
        return damage;
    }

    /// <summary>Adds what the attacker has against flying or standing, near or far fighters, and against bosses.</summary>
    private float AddKindBonuses(EntityAttributeBase attacker, float damage)
    {
        var isFlying = m_Entity.IsInAir;
        var flat = (isFlying ? attacker.HitToFly : attacker.HitToGround).Value;
        var factor = 1 + (isFlying ? attacker.HitToFlyPercent : attacker.HitToGroundPercent).Value;
        if (m_Entity.m_Data?.Attackrangetype is NearAttacker or FarAttacker)
        {
            var isNear = m_Entity.m_Data.Attackrangetype == NearAttacker;
            flat += (isNear ? attacker.HitToNear : attacker.HitToFar).Value;
            factor *= 1 + (isNear ? attacker.HitToNearPercent : attacker.HitToFarPercent).Value;
        }

        if (m_Entity.IsBoos)
        {
            // Outside of its own room, a boss counts as an elite.
            var isOnlyBoss = GameLogic.Release.MapCreatorCtrl?.IsBossRoom() == true;
            flat += attacker.HitToBoss.Value + (isOnlyBoss ? attacker.HitToOnlyBoss : attacker.HitToElite).Value;
            factor *= (1 + attacker.HitToBossPercent.Value)
                * (1 + (isOnlyBoss ? attacker.HitToOnlyBossPercent : attacker.HitToElitePercent).Value);
        }

        return factor * (damage - attacker.AttackModify.Value * flat);
    }

    /// <summary>
    /// Damage after the defences against bullets and touches, and after a block. The flat part of a defence leaves at least 1.
    /// </summary>
    private float ApplyDefences(ref HitStruct hit, float damage)
    {
        damage *= 1 + attribute.DamageDeepPercent.Value;
        damage = hit.sourcetype switch
        {
            HitSourceType.eBullet => Math.Min(damage + attribute.BulletDefCount.Value, -1) * (1 - attribute.BulletDef.Value),
            HitSourceType.eBody => Math.Min(damage + attribute.BodyHittedCount.Value, -1) * (1 - attribute.BodyHitted.Value),
            _ => damage,
        };
        if (GameLogic.Random(0f, 1f) >= attribute.BlockRate.Value)
            return damage;
        hit.type = HitType.Block;
        return damage * 0.5f;
    }

    /// <summary>Damage with a critical hit, and after the defences against bosses, flying and near attackers.</summary>
    private float ApplyCritAndDefences(ref HitStruct hit, EntityBase? source, float damage)
    {
        if (source is not null)
        {
            if (!IsSpecialBullet(hit) && !IsReboundBullet(hit))
                damage = ApplyCrit(ref hit, source, damage);
            if (source.IsBoos)
                damage *= 1 - attribute.HitFromBoss.Value;
        }

        if (m_Entity.IsBoos)
            damage *= 1 + attribute.HitToBoss.Value;
        if (source?.IsInAir == true)
            damage *= 1 - attribute.HitFromFly.Value;
        if (!m_Entity.IsSelf)
            return damage;
        if (source?.m_Data?.Attackrangetype == NearAttacker)
            damage = Math.Min(damage + attribute.HitFromNear.ValueLong, -1);
        return damage * (1 - Formula.GetDefence(attribute.DefenceValue.Value));
    }
}
