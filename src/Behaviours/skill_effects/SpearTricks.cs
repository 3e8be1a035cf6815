using System.Numerics;
using Game.Save;

namespace Game.Battle;

// What skills of the wind add to the spear

/// <summary>While a fighter with a spear walks, its next shot is charged step by step.</summary>
public abstract class WalkCharge : SkillAloneBase
{
    private Sequence? nextCharge;

    protected int Charge { get; set; }

    protected abstract int Highest { get; }

    /// <summary>The size of the effect that shows the charge.</summary>
    protected float Size => 1 + 0.2f * Charge;

    protected abstract void ShowCharge();

    protected override void OnInstall()
    {
        Charge = 0;
        On(fighter => ref fighter.OnMoveEvent, moves =>
        {
            if (!HoldsWeapon(HeldWeapon.Spear))
                return;
            StopCharging();
            if (moves)
                Begin();
        });
    }

    protected void StopCharging() => nextCharge?.Kill();

    private void Begin()
    {
        if (Charge < Highest)
            nextCharge = After(GetFloat("time", 0.5f), Add);
    }

    private void Add()
    {
        if (m_Entity.GetIsDead())
            return;
        Charge++;
        ShowCharge();
        Begin();
    }
}

/// <summary>A charge of up to five steps. An effect shows it on the fighter, and then on the shot.</summary>
/// <param name="glow">The name of the glow's effect in the skill's row, and the usual one.</param>
/// <param name="flash">The name of the effect that plays with each step, and the usual one.</param>
public abstract class MoveCharge(string glow, [IdOf("Fx_fx")] int usualGlow, string flash, [IdOf("Fx_fx")] int usualFlash) : WalkCharge
{
    protected const int MaxSteps = 5;

    private const float FlashSeconds = 0.3f;

    private readonly OwnEffect burst = new();

    protected override int Highest => MaxSteps;

    /// <summary>Called when the charged shot leaves.</summary>
    protected abstract void Release(int charge, BulletBase shot);

    protected override void OnInstall()
    {
        AtEnd(burst.End);
        base.OnInstall();
        On(fighter => ref fighter.OnBullet, OnBullet);
    }

    protected override void ShowCharge()
    {
        m_Entity.PlayEffect(GetInt(glow, usualGlow), useMap: false, existingEffect: effect, onLoaded: loaded => effect = Grown(loaded));
        m_Entity.PlayEffect(GetInt(flash, usualFlash), useMap: false, onLoaded: loaded => burst.Shown = Grown(loaded));
        After(FlashSeconds, burst.End);
    }

    private SceneObject? Grown(SceneObject? loaded)
    {
        if (loaded is not null)
            loaded.Transform.LocalScale = new(Size);
        return loaded;
    }

    private void OnBullet(int id)
    {
        if (Charge <= 0 || Data.mLastBullet is not { } shot || !CanBullet(id) || shot.IsSpecialBullet())
            return;
        StopCharging();
        RemoveEffect();
        burst.End();
        if (GameLogic.PlayEffect(GetInt(glow, usualGlow), shot.Transform.Position, playSound: false) is { } trail)
        {
            shot.AddTrail(trail);
            trail.Transform.LocalScale = new(Size);
        }

        var released = Charge;
        Charge = 0;
        Release(released, shot);
    }
}

/// <summary>The charged shot is stronger.</summary>
public sealed class SkillAlone1000913() : MoveCharge("effectid", usualGlow: 1000913, "fadeid", usualFlash: 1000914)
{
    private int givenCharges;

    protected override void OnInstall()
    {
        AtEnd(TakeBack);
        base.OnInstall();
        // The charged shot is on its way: the next one is normal again.
        On(fighter => ref fighter.OnBulletOnceRmove, _ => TakeBack());
    }

    protected override void Release(int charge, BulletBase shot)
    {
        Data.LargeSpare = Goods_goods.GetGoodData(GetStr("addatt", "AttackValue% + 10"));
        for (givenCharges = 0; givenCharges < charge; givenCharges++)
            GameLogic.ModifyAttributes(m_Entity, Data.LargeSpare, undo: false, force: true);
    }

    private void TakeBack()
    {
        for (; givenCharges > 0; givenCharges--)
            GameLogic.ModifyAttributes(m_Entity, Data.LargeSpare, undo: true, force: true);
        Data.LargeSpare = null;
    }
}

/// <summary>
/// With the charged shot the spear sweeps around the fighter. With an upgrade, each enemy that it hits makes the next sweep harder.
/// </summary>
public sealed class SkillAlone1000921() : MoveCharge("strongeffectid", usualGlow: 1000976, "strongbiggerid", usualFlash: 1000977)
{
    private const string SweepSkill = "SkillAlone1009608";
    private const int IconSkill = 1009608;
    private const float SweepHeight = 1;

    private static readonly int[] sweeps = [1000991, 1000990, 1000989, 1000988, 1000975];

    private Sequence? counting;
    private int hits;

    protected override void OnInstall()
    {
        hits = 0;
        AtEnd(() => m_Entity.OnEquipSkillBuffRemove?.Invoke(IconSkill));
        base.OnInstall();
    }

    protected override void Release(int charge, BulletBase shot)
    {
        var damage = GetFloat("addDamage", 1) * charge * GameLogic.GetEntityBeforehit(m_Entity, 1);
        damage *= 1 + Math.Max(0, GameLogic.GetEntityDataArgs<float>(SweepSkill, "DeepDamagePecent")) * hits;
        hits = 0;
        var fx = GetInt($"sweepeffectid{charge}", sweeps[charge - 1]);
        if (GameLogic.PlayEffect(fx, m_Entity.position with { Y = SweepHeight }) is not { } sweep)
            return;
        sweep.Transform.LocalScale = new(GetFloat("addScpoe", 1) * charge + GetFloat("addDefScpoe"));
        sweep.Transform.Rotation = m_Entity.Child?.Transform.Rotation ?? Quaternion.Identity;
        if (sweep.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is { } area)
        {
            area.Init(m_Entity, 1, 0);
            area.SetEntityBeforehit(-(long)damage, true);
            area.SetAttackAction(CountHit);
        }

        After(1, () =>
        {
            if (hits == 0)
                m_Entity.OnEquipSkillBuffRemove?.Invoke(IconSkill);
        });
    }

    private void CountHit(EntityBase entity)
    {
        var maxCount = GameLogic.GetEntityDataArgs<int>(SweepSkill, "MaxNum");
        if (hits >= maxCount)
            return;
        hits++;
        counting?.Kill();
        counting = After(0.3f, () => m_Entity.OnEquipSkillBuffUpdate?.Invoke(IconSkill, hits, maxCount, 0));
    }
}

/// <summary>
/// The fighter has less health, and gets some of it back with every third volley. In a battle that is taken up again the health is
/// reduced already.
/// </summary>
public sealed class SkillAlone1000920 : SkillAloneBase
{
    private const string ReducedKey = "SkillAlone1000920ReduceValue";

    private int volleys, lastVolley;

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall()
    {
        volleys = 0;
        lastVolley = 0;
        On(fighter => ref fighter.OnHitTarget, OnHitTarget);
        if (Save.BattleIn?.SkillAlone1000920_IsActive == true)
            return;
        Save.BattleIn?.SkillAlone1000920_IsActive = true;
        if (!HoldsWeapon(HeldWeapon.Spear))
            return;
        var reduction = Save.Notes[ReducedKey];
        if (reduction == 0)
            reduction = (int)(GetFloat("reduceHpMaxPecent", 0.5f) * (Data.attribute.HPValue.ValuePercent + 10000) / 100);
        if (reduction <= 0)
            return;
        Save.Notes[ReducedKey] += reduction;
        GameLogic.ModifyAttributes(m_Entity, $"HPMax% - {reduction}", undo: false, force: false);
    }

    protected override void OnUninstall()
    {
        if (Save.BattleIn?.SkillAlone1000920Remove_IsActive == true)
            return;
        Save.BattleIn?.SkillAlone1000920Remove_IsActive = true;
        var reduction = Save.Notes[ReducedKey];
        if (!HoldsWeapon(HeldWeapon.Spear) || reduction <= 0)
            return;
        Save.Notes[ReducedKey] = 0;
        GameLogic.ModifyAttributes(m_Entity, $"HPMax% + {reduction}", undo: false, force: true);
    }

    private void OnHitTarget(EntityBase target, long hp, HitStruct hit)
    {
        if (hit.bulletdata?.bullet is not { } bullet || !HoldsWeapon(HeldWeapon.Spear)
            || hit.sourcetype == HitSourceType.eBullet2 || bullet.GetCreateBulletIndex() == lastVolley)
            return;
        lastVolley = bullet.GetCreateBulletIndex();
        volleys++;
        if (volleys < GetInt("attacktimes", 3))
            return;
        volleys = 0;
        Data.ExcuteAttributes(GetStr("attackaddatt", "HPRecoverFixed + 40"));
    }
}
