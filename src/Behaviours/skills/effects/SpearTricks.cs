using System.Numerics;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

// Skills for fighters with a spear

/// <summary>While a fighter with a spear walks, its next shot is charged step by step.</summary>
public abstract class WalkCharge : SkillAloneBase
{
    private Sequence? nextCharge;

    protected int ChargeSteps { get; set; }

    protected abstract int MaxCharge { get; }

    /// <summary>The size of the effect that shows the charge.</summary>
    protected float Size => 1 + 0.2f * ChargeSteps;

    protected abstract void ShowCharge();

    protected override void OnInstall()
    {
        ChargeSteps = 0;
        On(fighter => ref fighter.OnMoveEvent, isMoving =>
        {
            if (!HoldsWeapon(HeldWeapon.Spear))
                return;
            StopCharging();
            if (isMoving)
                ChargeLater();
        });
    }

    protected void StopCharging() => nextCharge?.Kill();

    private void ChargeLater()
    {
        if (ChargeSteps < MaxCharge)
            nextCharge = After(GetFloat("time", 0.5f), AddCharge);
    }

    private void AddCharge()
    {
        if (m_Entity.GetIsDead())
            return;
        ChargeSteps++;
        ShowCharge();
        ChargeLater();
    }
}

/// <summary>The charged shot ends in a blast at its target.</summary>
public sealed class SkillAlone1009530 : WalkCharge
{
    private const float Height = 1.5f, FlashSeconds = 0.5f;

    private readonly List<EntityBase> nearEnemies = [];

    protected override int MaxCharge => GetCount(5);

    protected override void OnInstall()
    {
        base.OnInstall();
        On<Action<int>>(fighter => ref fighter.OnBulletOnceRmove, OnBullet);
    }

    protected override void ShowCharge()
    {
        if (effect is null)
            ShowLastingEffect(GetInt("effectid2", 10007058));
        Show(effect);
        m_Entity.PlayEffect(GetInt("fadeid", 10007060), onLoaded: flash =>
        {
            Show(flash);
            GameLogic.EffectCache(flash, FlashSeconds);
        });
    }

    private void Show(SceneObject? charge)
    {
        if (charge is null)
            return;
        charge.Transform.LocalPosition = charge.Transform.LocalPosition with { Y = Height };
        charge.Transform.LocalScale = new(Size);
    }

    private void OnBullet(int id)
    {
        if (ChargeSteps == 0 || Data.mLastBullet is not { } lastBullet || lastBullet.IsSpecialBullet() || !CanBullet(id))
            return;
        var size = GetRange(0.5f) * ChargeSteps;
        var damage = MathQel.CeilToInt(GetHiratio(0.35f) * ChargeSteps * Data.GetAttackBase());
        var center = FindBlastCenter();
        PlayEffect(GetInt("effectid", 10007057), center, onLoaded: blast => blast.Transform.LocalScale = new(size));
        ChargeSteps = 0;
        RemoveEffect();
        nearEnemies.Clear();
        GameLogic.Release.Entity.FindRoundEntities(nearEnemies, center, size, m_Entity);
        foreach (var entity in nearEnemies)
            GameLogic.SendHit_Skill(entity, m_Entity, -damage, soundID: 0, mSkillType);
    }

    /// <summary>A place ahead of the fighter: as far away as its target, or without one as far as a spear reaches.</summary>
    private Vector3 FindBlastCenter()
    {
        var distance = m_Entity.m_HatredTarget is { } target && target.Exists()
            ? Vector3.Distance(target.position, m_Entity.position)
            : LocalModelManager.Instance.Config_config.GetValue<float>((int)HeldWeapon.Spear);
        return m_Entity.position + (m_Entity.m_MoveCtrl?.GetForwardDir() ?? default) * distance;
    }
}

/// <summary>A charge of up to five steps. An effect shows it on the fighter, and then on the shot.</summary>
/// <param name="glowKey">The name of the glow's effect in the skill's row, and the usual one.</param>
/// <param name="flashKey">The name of the effect that plays with each step, and the usual one.</param>
public abstract class MoveCharge(string glowKey, [IdOf("Fx_fx")] int defaultGlow, string flashKey, [IdOf("Fx_fx")] int defaultFlash)
    : WalkCharge
{
    protected const int MaxSteps = 5;

    private const float FlashSeconds = 0.3f;

    private readonly OwnEffect flashEffect = new();

    protected override int MaxCharge => MaxSteps;

    /// <summary>Called when the charged shot leaves.</summary>
    protected abstract void Release(int charge, BulletBase shot);

    protected override void OnInstall()
    {
        AtEnd(flashEffect.End);
        base.OnInstall();
        On(fighter => ref fighter.OnBullet, OnBullet);
    }

    protected override void ShowCharge()
    {
        m_Entity.PlayEffect(GetInt(glowKey, defaultGlow), useMap: false,
            existingEffect: effect, onLoaded: loaded => effect = Enlarge(loaded));
        m_Entity.PlayEffect(GetInt(flashKey, defaultFlash), useMap: false, onLoaded: loaded => flashEffect.Shown = Enlarge(loaded));
        After(FlashSeconds, flashEffect.End);
    }

    private SceneObject? Enlarge(SceneObject? loaded)
    {
        if (loaded is not null)
            loaded.Transform.LocalScale = new(Size);
        return loaded;
    }

    private void OnBullet(int id)
    {
        if (ChargeSteps <= 0 || Data.mLastBullet is not { } shot || !CanBullet(id) || shot.IsSpecialBullet())
            return;
        StopCharging();
        RemoveEffect();
        flashEffect.End();
        if (PlayEffect(GetInt(glowKey, defaultGlow), shot.Transform.Position, playSound: false) is { } trail)
        {
            shot.AddTrail(trail);
            trail.Transform.LocalScale = new(Size);
        }

        var chargeSteps = ChargeSteps;
        ChargeSteps = 0;
        Release(chargeSteps, shot);
    }
}

/// <summary>The charged shot is stronger.</summary>
public sealed class SkillAlone1000913() : MoveCharge("effectid", defaultGlow: 1000913, "fadeid", defaultFlash: 1000914)
{
    private int givenChargeSteps;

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
        for (givenChargeSteps = 0; givenChargeSteps < charge; givenChargeSteps++)
            GameLogic.ModifyAttributes(m_Entity, Data.LargeSpare, undo: false, force: true);
    }

    private void TakeBack()
    {
        for (; givenChargeSteps > 0; givenChargeSteps--)
            GameLogic.ModifyAttributes(m_Entity, Data.LargeSpare, undo: true, force: true);
        Data.LargeSpare = null;
    }
}

/// <summary>
/// With the charged shot the spear sweeps around the fighter. With an upgrade, each enemy that it hits makes the next sweep harder.
/// </summary>
public sealed class SkillAlone1000921() : MoveCharge("strongeffectid", defaultGlow: 1000976, "strongbiggerid", defaultFlash: 1000977)
{
    private const string CleanSweepSkill = "SkillAlone1009608";
    private const int CleanSweepSkillID = 1009608;
    private const float SweepHeight = 1;

    /// <summary>The count is shown so many seconds after the last hit of a sweep, not once for each enemy.</summary>
    private const float CountDelay = 0.3f;

    private static readonly int[] sweepEffects = [1000991, 1000990, 1000989, 1000988, 1000975];

    private Sequence? countTimer;

    private int HitCount { get => KeptCount; set => KeptCount = value; }

    private int MaxHitCount => GameLogic.GetEntityDataArgs<int>(CleanSweepSkill, "MaxNum");

    protected override void OnInstall()
    {
        ShowKeptCount(ShowHits);
        AtEnd(() => m_Entity.HideSkillIcon(CleanSweepSkillID));
        base.OnInstall();
    }

    protected override void Release(int charge, BulletBase shot)
    {
        var damage = GetFloat("addDamage", 1) * charge * GameLogic.GetEntityBeforehit(m_Entity, hitRatio: 1);
        damage *= 1 + Math.Max(0, GameLogic.GetEntityDataArgs<float>(CleanSweepSkill, "DeepDamagePecent")) * HitCount;
        HitCount = 0;
        var effectID = GetInt($"sweepeffectid{charge}", sweepEffects[charge - 1]);
        if (PlayEffect(effectID, m_Entity.position with { Y = SweepHeight }) is not { } sweep)
            return;
        sweep.Transform.LocalScale = new(GetFloat("addScpoe", 1) * charge + GetFloat("addDefScpoe"));
        sweep.Transform.Rotation = m_Entity.Child?.Transform.Rotation ?? Quaternion.Identity;
        if (sweep.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is { } area)
        {
            area.Init(m_Entity, skillLevel: 1, skillType: 0);
            area.SetEntityBeforehit(-(long)damage, force: true);
            area.SetAttackAction(CountHit);
        }

        After(1, () =>
        {
            if (HitCount == 0)
                m_Entity.HideSkillIcon(CleanSweepSkillID);
        });
    }

    private void CountHit(EntityBase entity)
    {
        if (HitCount >= MaxHitCount)
            return;
        HitCount++;
        countTimer?.Kill();
        countTimer = After(CountDelay, ShowHits);
    }

    private void ShowHits() => m_Entity.ShowSkillCount(CleanSweepSkillID, HitCount, MaxHitCount);
}

/// <summary>
/// The fighter has less health, and gets some of it back with every third volley. In a battle that is taken up again the health is
/// reduced already.
/// </summary>
public sealed class SkillAlone1000920 : SkillAloneBase
{
    private const string ReductionKey = "SkillAlone1000920ReduceValue";

    private int lastVolleyIndex;

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall()
    {
        lastVolleyIndex = 0;
        On(fighter => ref fighter.OnHitTarget, OnHitTarget);
        if (Save.BattleIn?.SkillAlone1000920_IsActive == true)
            return;
        Save.BattleIn?.SkillAlone1000920_IsActive = true;
        if (!HoldsWeapon(HeldWeapon.Spear))
            return;
        var reduction = Save.Notes[ReductionKey];
        if (reduction == 0)
            reduction = (int)(GetFloat("reduceHpMaxPecent", 0.5f) * (Data.attribute.HPValue.ValuePercent + 10000) / 100);
        if (reduction <= 0)
            return;
        Save.Notes[ReductionKey] += reduction;
        GameLogic.ModifyAttributes(m_Entity, $"HPMax% - {reduction}", undo: false, force: false);
    }

    protected override void OnUninstall()
    {
        if (Save.BattleIn?.SkillAlone1000920Remove_IsActive == true)
            return;
        Save.BattleIn?.SkillAlone1000920Remove_IsActive = true;
        var reduction = Save.Notes[ReductionKey];
        if (!HoldsWeapon(HeldWeapon.Spear) || reduction <= 0)
            return;
        Save.Notes[ReductionKey] = 0;
        GameLogic.ModifyAttributes(m_Entity, $"HPMax% + {reduction}", undo: false, force: true);
    }

    private void OnHitTarget(EntityBase target, long hp, HitStruct hit)
    {
        if (hit.bulletdata?.bullet is not { } bullet || !HoldsWeapon(HeldWeapon.Spear)
            || hit.sourcetype == HitSourceType.eBullet2 || bullet.GetCreateBulletIndex() == lastVolleyIndex)
            return;
        lastVolleyIndex = bullet.GetCreateBulletIndex();
        KeptCount++;
        if (KeptCount < GetInt("attacktimes", 3))
            return;
        KeptCount = 0;
        Data.ExcuteAttributes(GetStr("attackaddatt", "HPRecoverFixed + 40"));
    }
}
