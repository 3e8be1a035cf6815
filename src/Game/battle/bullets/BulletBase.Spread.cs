using Game.App;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>How one hit leads to the next: the arrow flies on, sends others to both sides, or splashes.</summary>
public partial class BulletBase
{
    private const int SideWeapon = 3001;
    private const int SplashEffect = 10007042;
    private const string BoomerangBreezeSkill = "SkillAlone1000914";
    private const string LightSkipsSkill = "SkillAlone1000905";

    private readonly Queue<EntityBase> pursuitList = [];
    private int arrowEjectCount;
    private int arrowEjectMaxCount;

    /// <summary>The fighters to which the bullet does not fly on any more.</summary>
    protected List<EntityBase> ArrowEjectEntityList { get; } = [];

    /// <summary>Whether the bullet has flown on to another fighter after its last hit.</summary>
    public bool IsEject { get; private set; }

    private static EntityManager Fighters => GameLogic.Release.Entity;

    protected virtual void OnArrowEject(EntityBase nextEntity)
    {
    }

    /// <summary>Whether bullets chase all who are near the first one that they hit, one after the other.</summary>
    protected static bool IsPursuit() => GameLogic.GetEntityDataArgs<bool>(BoomerangBreezeSkill, "learned");

    /// <summary>Flies on from a fighter to another one near it. False when there is none, or the bullet has done so often enough.</summary>
    protected bool ExcuteArrowEject(EntityBase entity)
    {
        var next = arrowEjectCount > 0 ? FindNextTarget(entity) : null;
        IsEject = next.Exists();
        if (!next.Exists())
        {
            pursuitList.Clear();
            ShowArrow(false);
            return false;
        }

        OnArrowEject(next);
        var ratio = GetArrowEject();
        currentHitRatio *= ratio;
        if (arrowEjectCount == arrowEjectMaxCount)
            Speed *= ratio;
        mBulletTransmit!.ArrowEjectAction(ratio);
        arrowEjectCount--;
        Transform.Position = entity.position with { Y = Transform.Position.Y };
        bulletAngle = Utils.getAngle(next.position - entity.position);
        UpdateMoveDirection();
        return true;
    }

    /// <summary>The factor on damage and speed when the bullet flies on.</summary>
    protected float GetArrowEject()
    {
        if (m_Entity?.m_EntityData is not { } data)
            return 1;
        var usualRatio = data.GetArgs<bool>(LightSkipsSkill, "learned") ? GameConfig.GetArrowEject() : 1;
        var ratio = usualRatio + data.GetArgs<float>(BoomerangBreezeSkill, "hitratio");
        return ratio > 0 ? ratio : 1;
    }

    /// <summary>Fires a bullet to each side of the hit, if a skill says so.</summary>
    protected void HitCreate2(EntityBase entity, float hittedAngle)
    {
        if (mBulletTransmit?.GetHitCreate2() != true)
            return;
        var shooter = m_Entity;
        var attackRatio = mBulletTransmit.mHitCreate2Percent;
        FireToSide(sideAngle: -90);
        FireToSide(sideAngle: 90);

        void FireToSide(float sideAngle)
        {
            var position = entity.position with { Y = 1 };
            if (GameLogic.Release.Bullet.CreateBullet(shooter, SideWeapon, position, hittedAngle + sideAngle) is not { } bullet)
                return;
            bullet.AddCantHit(entity);
            bullet.mBulletTransmit?.AddAttackRatio(attackRatio);
        }
    }

    /// <summary>Lets a part of the damage also hit the fighters behind the first one, once for each shot.</summary>
    protected void HitSputter(EntityBase entity, float hittedAngle)
    {
        const float Range = 5;
        const float HalfAngle = 90;
        if (mBulletTransmit is not { } shot || !shot.GetHitSputter())
            return;
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(SplashEffect) is null)
        {
            SdkManager.CrashReport(ClassName, $"PlayEffect[{SplashEffect}] is null.");
            return;
        }

        if (GameLogic.PlayEffectOf(m_Entity, SplashEffect, entity.position) is { } effect)
            effect.Transform.EulerAngles = new(0, hittedAngle, 0);
        var damage = (long)MathF.Ceiling(shot.GetAttackStruct().before_hit * shot.mHitSputter);
        shot.mHitSputter = 0;
        var targets = Qel.ListPool<EntityBase>.Get();
        targets.AddRange(Fighters.GetSectorEntities(entity, Range, hittedAngle, HalfAngle, sameTeam: true));
        foreach (var target in targets)
            GameLogic.SendHit_Skill(target, shot.GetEntity(), damage, soundID: 0, shot.mSkillType);
        Qel.ListPool<EntityBase>.Release(targets);
    }

    private EntityBase? FindNextTarget(EntityBase entity)
    {
        if (!IsPursuit())
        {
            var nextTarget = Fighters.FindArrowEject(entity, mBulletTransmit?.GetArrowEjectDistance() ?? 0, ArrowEjectEntityList);
            if (mBulletTransmit?.ArrowEjectOnce == true && !ArrowEjectEntityList.Contains(entity))
                ArrowEjectEntityList.Add(entity);
            return nextTarget;
        }

        ShowArrow(true);
        if (arrowEjectCount == arrowEjectMaxCount)
        {
            // Copied, because the fighters' manager uses one list for all bullets.
            pursuitList.Clear();
            foreach (var other in Fighters.FindmPursuitList(entity))
                pursuitList.Enqueue(other);
        }

        while (pursuitList.TryDequeue(out var next))
            if (next.IsAlive())
                return next;
        return null;
    }
}
