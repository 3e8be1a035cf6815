using Qel.Util;

namespace Game.Battle;

// Bullets that equipment fires beside the hero's weapon

/// <summary>Gives the fighters that it hits the buff of the nether armour. A skill of the hero makes the bullet stronger.</summary>
public class Bullet1001102 : BulletParabolaFollow
{
    private const string AutumnFurySkill = "SkillAlone1021028";

    protected override void OnDamageBefore(EntityBase entity)
    {
        base.OnDamageBefore(entity);
        var bonusRatio = GameLogic.GetEntityDataArgs<float>(m_Entity, AutumnFurySkill, "morehit");
        var areCursesAwake = GameLogic.GetEntityDataArgs<int>(m_Entity, AutumnFurySkill, "isWork") == 1;
        if (areCursesAwake && bonusRatio > 0 && mBulletTransmit is { } shot)
            shot.SetAttack(GameLogic.GetHeroAttackBase(bonusRatio * shot.mHitratio));
    }

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        entity.AddNetherArmorBuff();
    }
}

/// <summary>A wave of souls. It hurts where the wave of its model is.</summary>
public class Bullet1001110 : BulletBase
{
    private float startTime;
    private Transform? wave;

    /// <summary>Seconds until it hurts.</summary>
    public float WaitTime { get; set; }

    public override void UpdateProcess(float interpolation)
    {
        MoveBox();
        base.UpdateProcess(interpolation);
    }

    protected override void OnInit()
    {
        base.OnInit();
        startTime = Updater.AliveTime;
        wave = mBulletModel?.FindDeep("wave")?.Transform;
        MoveBox();
    }

    private void MoveBox()
    {
        if (boxList is not [var box, ..])
            return;
        // A clip moves the wave away from its own local position.
        var waveDistance = wave is null ? 0 : Transform.InverseTransformPoint(wave.Position).Z;
        box.Enabled = Updater.AliveTime - startTime > WaitTime;
        box.Center = new(0, 0, waveDistance + box.Size.Z / 2);
    }
}

/// <summary>Leaves an area, which takes over the bullet's arguments. Two of them say how strong the area's buff is.</summary>
public class Bullet1004600() : AreaLob(height: 2)
{
    protected override void OnDeadEffect(SceneObject effect)
    {
        if (effect.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
            return;
        StartArea(this, area, m_Entity);
        area.SetArgs(ArgList);
        area.SetBuffArgs(GetArgs<float>(0), GetArgs<float>(3));
    }
}

/// <summary>With a skill of the hero it bursts into eight other bullets around the fighter that it hit.</summary>
public class Bullet1004700 : BulletBase
{
    private const string NutCousinsSkill = "SkillAlone4100002";
    private const string GoodNeighboursSkill = "SkillAlone4100001";
    private const int SplinterCount = 8;

    private EntityBase? hitTarget;

    protected override void OnInit()
    {
        base.OnInit();
        hitTarget = null;
    }

    /// <summary>Remembers the fighter already now, since the hit ends the bullet.</summary>
    protected override void OnDamageBefore(EntityBase entity)
    {
        base.OnDamageBefore(entity);
        hitTarget = entity;
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        var weapon = GameLogic.GetEntityDataArgs<int>(NutCousinsSkill, "bulletid");
        if (weapon == 0)
            return;
        if (hitTarget.Exists())
            FireRing(weapon, SplinterCount, firstAngle: 0,
                hitTarget.position with { Y = Transform.Position.Y }, distance: 1, SetSkillAttack);
        else
            FireRing(weapon, SplinterCount, firstAngle: 0, Transform.Position, distance: 0, SetSkillAttack);
    }

    private static void SetSkillAttack(BulletBase bullet)
    {
        var attack = GameLogic.GetHeroAttackBase(GameLogic.GetEntityDataArgs<float>(GoodNeighboursSkill, "hitratio"));
        bullet.mBulletTransmit?.SetAttack((long)(GameLogic.GetEntityDataArgs<float>(NutCousinsSkill, "hitratio") * attack));
        bullet.DamageType = DamageKind.Skill;
    }
}

/// <summary>Each hit fires a fan of other bullets from its shooter.</summary>
public class Bullet1007400 : BulletBase
{
    private const int SplinterWeapon = 10074000;
    private const float GapDegrees = 15;

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        if (m_Entity?.m_Body?.LeftBullet is not { } muzzle)
            return;
        var hitRatio = GetArgs<float>(1);
        var count = GetArgs<int>(2);
        for (var i = 0; i < count; i++)
        {
            var offsetAngle = count > 1 ? Utils.GetBulletAngle(i, count, count * GapDegrees) : 0;
            if (Fire(SplinterWeapon, muzzle.Position, hittedAngle + offsetAngle)?.mBulletTransmit is not { } shot)
                continue;
            shot.mHitratio = hitRatio;
            shot.SetAttack(GameLogic.GetHeroBeforehit(hitRatio, checkWeapon: true));
        }
    }
}

/// <summary>At a steady beat arcs of lightning strike all enemies near it.</summary>
public class Bullet1007500 : BulletBase
{
    private readonly List<EntityBase> struckEnemies = [];
    private readonly List<EntityBase> nearEnemies = [];
    private long? clockIndex;
    private float hitRatio, range, time;
    [IdOf("Fx_fx")] private int arcEffect;

    /// <summary>Arguments: hit ratio, seconds between two attacks, the arc's effect, how far it reaches, seconds of an arc.</summary>
    protected override void OnSetArgs()
    {
        hitRatio = GetArgs<float>(0);
        arcEffect = GetArgs<int>(2);
        range = GetArgs<float>(3);
        time = GetArgs<float>(4);
        SetRadius(range);
        EndArcs();
        TimeClock.Unregister(ref clockIndex);
        clockIndex = TimeClock.Register(ClassName, GetArgs<float>(1), OnAttack);
        if (bInit)
            OnAttack();
    }

    protected virtual void OnAttack()
    {
        nearEnemies.Clear();
        GameLogic.Release.Entity.FindRoundEntities(nearEnemies, Transform.Position, range, m_Entity);
        foreach (var entity in nearEnemies)
        {
            if (!m_Entity.Exists())
                return;
            if (!struckEnemies.Contains(entity))
                struckEnemies.Add(entity);
            m_Entity.PlayEffect(arcEffect, onLoaded: arc =>
                arc?.GetOrAddComponent<ElectricArcCtrl>().UpdateEntity(m_Entity, entity, this, hitRatio, range, time));
        }
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        TimeClock.Unregister(ref clockIndex);
        EndArcs();
    }

    private void EndArcs()
    {
        foreach (var entity in struckEnemies)
            if (entity.Exists())
                GameLogic.EffectAutoDespawn(entity.GetElectricArc()?.SceneObject, 0);
        struckEnemies.Clear();
    }
}

/// <summary>Sinks to a lower height, and ends there.</summary>
public class Bullet1007600 : BulletBase
{
    private const float SinkSeconds = 0.6f;

    private Sequence? sinking;
    private float startHeight;

    public float downHeight { get; set; }

    protected override void OnInit()
    {
        base.OnInit();
        startHeight = Transform.Position.Y;
        if (!mSeqPool.TryRestart(sinking))
            sinking = mSeqPool.Get().Change(SinkSeconds, Sink, Ease.Linear).Call(overDistance);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (DiesWithShooter)
            overDistance();
    }

    private void Sink(float progress) => Transform.Position = Transform.Position with { Y = float.Lerp(startHeight, downHeight, progress) };
}

/// <summary>Flies straight, and then turns to the enemy who is nearest to it.</summary>
public class Bullet1010701 : BulletBase
{
    private const float DegreesPerFrame = 2, StraightSeconds = 0.6f;

    private float startTime;
    private EntityBase? target;
    private bool hasSearchedTarget;

    protected override void OnInit()
    {
        base.OnInit();
        startTime = Updater.AliveTime;
        target = null;
        hasSearchedTarget = false;
        KeepAim();
    }

    protected override void OnArrowEject(EntityBase nextEntity) => target = nextEntity;

    protected override void OnUpdate(float interpolation)
    {
        if (Updater.AliveTime - startTime >= StraightSeconds)
            TurnToTarget();
        MoveAcrossCells(FrameDistance);
        EndAtDistance();
    }

    /// <summary>Turns it by as much as its steps, which are longer up the screen than across, would lead it past its aim.</summary>
    private void KeepAim()
    {
        bulletAngle = Utils.getAngle(moveX, moveY / GameLogic.RoomScaleZ);
        UpdateMoveDirection();
    }

    private void TurnToTarget()
    {
        if (!hasSearchedTarget)
            target = GameLogic.Release.Entity.GetNearEntity(this, sameTeam: false);
        hasSearchedTarget = true;
        if (!target.IsAlive())
            return;
        var goal = Utils.getAngle(target!.position - Transform.Position);
        bulletAngle = MathQel.MoveTowardsAngle(bulletAngle, goal, DegreesPerFrame * PassedFrames);
        UpdateMoveDirection();
    }
}

/// <summary>Plays its end effect wherever it hits somebody, even if it flies on.</summary>
public class Bullet10095330 : BulletBase
{
    protected override void OnHitHero(EntityBase? entity)
    {
        ShowDeadEffect();
        base.OnHitHero(entity);
    }
}

/// <summary>Marks the fighters that it hits. Those that <see cref="Bullet1021034"/> has marked explode.</summary>
public class Bullet1021033 : BulletParabolaFollow
{
    private const string BothAtOnceSkill = "SkillAlone1021042", TwoSmallSpiritsSkill = "SkillAlone1021041";
    private const int MarkBuff = 1021051, OtherMarkBuff = 1021052, RootBuff = 6013;

    protected override void OnDamageBefore(EntityBase entity)
    {
        GameLogic.SendBuff(entity, GameLogic.Self, MarkBuff);
        var isMarked = entity.GetBuffCount(OtherMarkBuff) > 0 || entity.GetBuffCount(RootBuff) > 0;
        if (isMarked && GameLogic.Self is not null)
            CreateExplode(entity);
    }

    protected virtual void CreateExplode(EntityBase entity)
    {
        var effectID = GameLogic.GetEntityDataArgs<int>(BothAtOnceSkill, "explodeEffectID");
        if (effectID == 0)
            return;
        var area = GameLogic.PlaceArea<SkillAloneAttrGoodBase>(effectID, entity.position, GameLogic.Self, skillLevel: 0, skillType: 0);
        if (area is null)
            return;
        var hitRatio = GameLogic.GetEntityDataArgs<float>(BothAtOnceSkill, "explodeHitratio");
        var killCount = GameLogic.GetEntityDataArgs<float>(TwoSmallSpiritsSkill, "killCount");
        var fireRatio = GameLogic.GetEntityDataArgs<float>(TwoSmallSpiritsSkill, "fireHitratio");
        if (killCount > 0 && fireRatio > 0)
            hitRatio *= fireRatio * killCount + 1;
        area.SetSize(GameLogic.GetEntityDataArgs<float>(BothAtOnceSkill, "explodeSize"));
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitRatio), force: true);
    }
}

/// <summary>The counterpart of <see cref="Bullet1021033"/>: marks the first fighter that it hits, if its skill says so.</summary>
public class Bullet1021034 : BulletParabolaFollow
{
    private const int MarkBuff = 1021052;

    public bool sendBuff { get; set; }

    protected override void OnInit()
    {
        base.OnInit();
        sendBuff = false;
    }

    protected override void OnDamageBefore(EntityBase entity)
    {
        if (sendBuff)
            GameLogic.SendBuff(entity, GameLogic.Self, MarkBuff);
        sendBuff = false;
    }
}
