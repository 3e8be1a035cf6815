using System.Numerics;

namespace Game.Battle;

// Weapons that mark their targets long before they strike

/// <summary>Chooses and marks its targets as soon as its fighter raises it. Then a bullet follows each of them.</summary>
public abstract class LockOnWeapon(int maxCount, float warningSeconds = 5) : WeaponBase
{
    private const int AimEffect = 10008418, WarnEffect = 10008493;
    private const float WarnSeconds = 0.5f, SightRange = 100;

    protected List<EntityBase> targets { get; private set; } = [];

    protected override void OnInstall() => GetTargets();

    protected virtual void GetTargets()
    {
        targets = GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, SightRange, sameTeam: false);
        if (targets.Count > maxCount)
            targets.RemoveRange(maxCount, targets.Count - maxCount);
        foreach (var target in targets)
            CreateEffect(AimEffect, target, warningSeconds, playSound: false);
        if (targets is [var first, ..])
            GameLogic.PlayEffectSoundByFxid(AimEffect, first.position);
    }

    protected override void OnStartAttack()
    {
        m_Entity.m_AttackCtrl?.RotateHero(m_Entity.m_HatredTarget);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        for (var i = 0; i < targets.Count; i++)
        {
            var target = targets[i];
            if (!target.IsAlive())
                continue;
            // Whom the fighter looks at may have fallen, and a bullet that is given a dead target ends at once.
            SetTarget(target);
            if (CreateBulletOverride(45 * i - 45) is not { } bullet)
                continue;
            CreateEffect(WarnEffect, target, WarnSeconds);
            OnTransform(target, bullet);
        }
    }

    /// <summary>Called when a bullet is on its way to a target.</summary>
    protected virtual void OnTransform(EntityBase target, BulletBase bulletBase)
    {
    }

    /// <summary>Shows an effect on a fighter for some seconds.</summary>
    protected void CreateEffect([IdOf("Fx_fx")] int effectID, EntityBase target, float seconds, bool playSound = true) =>
        target.PlayEffect(effectID, playSound: playSound, onLoaded: effect => ShownEffects.Add(effect, seconds));
}

public class Weapon1269() : LockOnWeapon(maxCount: 1);

/// <summary>Strikes where its targets stand; a flash runs from one to the next.</summary>
public class Weapon1271() : LockOnWeapon(maxCount: 2)
{
    protected override void OnStartAttack()
    {
        base.OnStartAttack();
        EntityBase from = m_Entity;
        foreach (var target in targets)
        {
            if (from.Exists() && target.Exists())
                Flashes.Show(target, from.position, target.position);
            from = target;
        }
    }

    protected override void OnTransform(EntityBase target, BulletBase bulletBase) => bulletBase.Transform.Position = target.position;
}

/// <summary>Gathers lightning, which strikes where its targets stand.</summary>
public class Weapon1273() : LockOnWeapon(maxCount: 3, warningSeconds: 8)
{
    private const int GatherEffect = 10008489, StruckEffect = 10008490;

    protected override void OnStartAttack()
    {
        base.OnStartAttack();
        CreateEffect(GatherEffect, m_Entity, seconds: 1);
    }

    protected override void OnTransform(EntityBase target, BulletBase bulletBase)
    {
        bulletBase.Transform.Position = target.position;
        CreateEffect(StruckEffect, target, seconds: 1.5f);
    }
}

/// <summary>
/// Marks the ground under its enemies, and random places if there are too few of them. Some seconds later bullets come down there.
/// </summary>
/// <param name="startsWhereItLands">Whether the bullets begin where they land, and not at the fighter.</param>
public abstract class BarrageWeapon(int maxCount, bool startsWhereItLands = false) : WeaponBase
{
    private const int MarkEffect = 10008421;
    private const float MarkSize = 5, SightRange = 100, Height = 5;
    private const float MarkSeconds = 7.5f, FallSeconds = 1.5f, WarningSeconds = MarkSeconds - FallSeconds;

    protected List<Vector3> posList { get; } = [];

    protected override void OnStartAttack()
    {
        action.AddActionDelegate(CreateWarning);
        action.AddActionWaitDelegate(WarningSeconds, CreateBullets);
        action.AddActionWaitDelegate(FallSeconds, ShownEffects.Clear);
    }

    protected new virtual void CreateBullets()
    {
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        foreach (var position in posList)
        {
            if (CreateBulletOverride() is not BulletParabolaFollow bullet)
                continue;
            bullet.SetArgs(MarkSize);
            bullet.SetParabolaMaxHeight(Height);
            bullet.SetTarget(null);
            bullet.SetStartPos(startsWhereItLands ? position : m_Entity.position);
            bullet.SetEndPos(position, size: 1);
            bullet.OnArgs();
        }
    }

    private void CreateWarning()
    {
        var targets = GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, SightRange, sameTeam: false);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Continuous, force: false, playSound: true);
        posList.Clear();
        for (var i = 0; i < maxCount; i++)
        {
            var position = i < targets.Count ? targets[i].position : FindFreePosition();
            posList.Add(position);
            Show(position, MarkSeconds, static effect => effect.Transform.LocalScale = new(MarkSize));
            Show(position, WarningSeconds, Grow);
        }
    }

    private void Grow(SceneObject effect) => mSeqPool.Get()
        .Change(WarningSeconds, progress => effect.Transform.LocalScale = new(float.Lerp(1, MarkSize, progress)), Ease.Linear);

    private static Vector3 FindFreePosition()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItem(Vector3.Zero, (int)SightRange, out float x, out float z);
        return new(x, 0, z);
    }

    private void Show(Vector3 position, float seconds, Action<SceneObject> stretch) =>
        m_Entity.PlayEffect(MarkEffect, position, onLoaded: effect =>
        {
            if (effect is null)
                return;
            ShownEffects.Add(effect, seconds);
            stretch(effect);
        });
}

public class Weapon1270() : BarrageWeapon(maxCount: 1);

/// <summary>Flashes to its marks, and strikes out of them.</summary>
public class Weapon1272() : BarrageWeapon(maxCount: 1, startsWhereItLands: true)
{
    protected override void CreateBullets()
    {
        foreach (var position in posList)
            Flashes.Show(m_Entity, m_Entity.position, position);
        base.CreateBullets();
    }
}

public class Weapon1274() : BarrageWeapon(maxCount: 3);

/// <summary>Lightning that runs from one place to another.</summary>
internal static class Flashes
{
    private const int FlashEffect = 10008487;

    public static void Show(EntityBase entity, Vector3 from, Vector3 to) =>
        GameLogic.PlayEffect(FlashEffect, Vector3.Zero, onLoaded: effect =>
        {
            if (effect.GetComponentInChildren<LightningCtrl>(alsoInactive: true) is not { } flash)
                return;
            flash.Init(entity);
            flash.UpdateEntity(from, to, 0.3f);
        });
}
