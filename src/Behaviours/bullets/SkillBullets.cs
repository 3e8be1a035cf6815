using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// What skills fire, each with a trick of its own.

/// <summary>Also lays the buff of a skill.</summary>
public class Bullet6331 : BulletBase
{
    private const int Struck = 10009081;

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        if (GameLogic.GetEntityDataArgs<int>("SkillAlone9004080", "deBuffID") is not 0 and var buff && !entity.GetIsDead())
            GameLogic.SendBuff(entity, GameLogic.Self, buff, 1, 0);
        entity.PlayEffect(Struck, entity.position);
    }
}

/// <summary>As strong as its shooter's first weapon.</summary>
public class Bullet6255 : BulletBase
{
    protected override void OnSetBulletAttribute()
    {
        base.OnSetBulletAttribute();
        mBulletTransmit?.SetAttack(GameLogic.GetEntityBeforehit(m_Entity, 1));
    }
}

/// <summary>Its end also shows on whom it hits.</summary>
public class Bullet6284 : BulletBase
{
    protected override void OnHitHero(EntityBase? entity)
    {
        base.OnHitHero(entity);
        if (entity is not null && m_Data is { DeadEffectID: > 0 and var effect })
            GameLogic.PlayEffect(effect, entity.position);
    }
}

/// <summary>The areas in its end lay the buff of a skill.</summary>
public class Bullet6285 : BulletBase
{
    protected override void OnDeadEffect(SceneObject effectGo)
    {
        effectGo.Transform.LocalRotation = Transform.LocalRotation;
        var areas = new List<BulletTriggerCtrl>();
        effectGo.GetComponentsInChildren(areas, alsoInactive: true);
        foreach (var area in areas)
            area.Init(m_Entity, mBulletTransmit?.mSkillLevel ?? 1, mBulletTransmit?.mSkillType ?? 0, 1f, GameLogic.GetEntityDataArgs<int>("SkillAlone1009564", "buffid"));
    }
}

/// <summary>Hits each once. Skills give it a light, a buff that gets rarer with each hit, and an explosion.</summary>
public class Bullet6294 : BulletBase
{
    private const string Buffs = "SkillAlone1000317", Blast = "SkillAlone1009585";

    private readonly List<EntityBase> hitEntityList = [];
    private int ratio, hit_reduce_ratio, buff_id;
    private SceneObject? effectGo;

    protected override void OnInit()
    {
        base.OnInit();
        (ratio, hit_reduce_ratio, buff_id) = (Number("ratio"), Number("hit_reduce_ratio"), Number("buff_id"));
        if (Number("effect_id") is not 0 and var effect)
            GameTools.SetParentNormal(effectGo = GameLogic.PlayEffect(effect, Transform.Position), Transform);
    }

    protected override bool CanHitEntity(EntityBase entity) => !hitEntityList.Contains(entity);

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        if (buff_id != 0 && ratio != 0 && GameRandom.Range(0, 100) < ratio - hitEntityList.Count * hit_reduce_ratio)
            GameLogic.SendBuff(entity, m_Entity, buff_id, 1, 0);
        hitEntityList.Add(entity);
        Explode(entity.position);
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        GameLogic.EffectCache(effectGo);
        effectGo = null;
        hitEntityList.Clear();
    }

    private int Number(string key) => GameLogic.GetEntityDataArgs<int>(m_Entity, Buffs, key);

    private void Explode(Vector3 place)
    {
        var (effect, hit) = (GameLogic.GetEntityDataArgs<int>(m_Entity, Blast, "effect_id"), GameLogic.GetEntityDataArgs<float>(m_Entity, Blast, "hitratio"));
        if (effect == 0 || hit == 0)
            return;
        if (GameLogic.PlaceArea<BulletTriggerCtrl>(effect, place, m_Entity, 1, 0) is { } area)
        {
            area.SetCheckTeam(false);
            area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hit), true);
            if (GameLogic.GetEntityDataArgs<int>(m_Entity, Blast, "size") is > 0 and var size)
                area.SetSize(size);
        }

        if ((Number("hiteffectid") is >= 1 and var own ? own : m_Data?.DeadEffectID ?? 0) is > 0 and var flash)
            GameLogic.PlayEffect(flash, place);
    }
}

/// <summary>Bursts where it hits, in an area as large as its argument.</summary>
public class Bullet6297 : BulletBase
{
    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        HitExplore();
        overDistance();
    }

    protected override void OnHitWall()
    {
        base.OnHitWall();
        HitExplore();
    }

    private void HitExplore()
    {
        if (m_Data is not { HittedEffectID: > 0 and var effect } || GameLogic.PlaceArea<BulletTriggerCtrl>(effect, Transform.Position with { Y = 0 }, m_Entity, 1, 0) is not { } area)
            return;
        area.SetCheckTeam(false);
        area.SetSize(GetArgs<float>(0));
    }
}

/// <summary>Stronger with a skill of the nether, whose armour it lays.</summary>
public class Bullet1001102 : BulletParabolaFollow
{
    private const string More = "SkillAlone1021028";

    protected override void OnDamageBefore(EntityBase entity)
    {
        base.OnDamageBefore(entity);
        if (GameLogic.GetEntityDataArgs<int>(m_Entity, More, "isWork") == 1 && GameLogic.GetEntityDataArgs<float>(m_Entity, More, "morehit") is > 0 and var more && mBulletTransmit is { } shot)
            shot.SetAttack(GameLogic.GetHeroAttackBase(more * shot.mHitratio));
    }

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        entity.AddNetherArmorBuff();
    }
}

/// <summary>A wave of souls: its body rides on a part of its model.</summary>
public class Bullet1001110 : BulletBase
{
    private float starttime;
    private Transform? wave;

    /// <summary>Seconds until it hurts.</summary>
    public float WaitTime { get; set; }

    public override void UpdateProcess(float m_fInterpolation)
    {
        Ride();
        base.UpdateProcess(m_fInterpolation);
    }

    protected override void OnInit()
    {
        base.OnInit();
        starttime = Updater.AliveTime;
        wave = mBulletModel?.FindDeep("wave")?.Transform;
        Ride();
    }

    private void Ride()
    {
        if (boxList is not [var box, ..])
            return;
        box.Enabled = Updater.AliveTime - starttime > WaitTime;
        box.Center = new Vector3(0, 0, (wave?.LocalPosition.Z ?? 0) + box.Size.Z / 2);
    }
}

/// <summary>The area in its end takes over its arguments, and tells its buff how hard the shot was.</summary>
public class Bullet1004600 : BulletBase
{
    protected override void OnDeadEffect(SceneObject effectGo)
    {
        if (effectGo.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
            return;
        area.Init(m_Entity, mBulletTransmit?.mSkillLevel ?? 1, mBulletTransmit?.mSkillType ?? 0);
        area.SetArgs(ArgList);
        area.SetBuffArgs(GetArgs<float>(0), GetArgs<float>(3));
    }
}

/// <summary>With the skill for it, it ends in eight others, behind whom it hit.</summary>
public class Bullet1004700 : BulletBase
{
    private const string Burst = "SkillAlone4100002";
    private const int Skill = 5;

    private EntityBase? hitTarget;

    protected override void OnInit()
    {
        base.OnInit();
        hitTarget = null;
    }

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        hitTarget = entity;
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        if (GameLogic.GetEntityDataArgs<int>(Burst, "bulletid") is not 0 and var weapon)
            Ring(weapon, 8, 0, hitTarget.Exists() ? hitTarget.position with { Y = Transform.Position.Y } : Transform.Position, hitTarget.Exists() ? 1 : 0, Strengthen);
    }

    private static void Strengthen(BulletBase bullet)
    {
        var attack = GameLogic.GetHeroAttackBase(GameLogic.GetEntityDataArgs<float>("SkillAlone4100001", "hitratio"));
        bullet.mBulletTransmit?.SetAttack((long)(GameLogic.GetEntityDataArgs<float>(Burst, "hitratio") * attack));
        bullet.DamageType = Skill;
    }
}

/// <summary>Each hit fires a fan of others from its shooter.</summary>
public class Bullet1007400 : BulletBase
{
    private const int newWeaponID = 10074000;
    private const float Gap = 15;

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        if (m_Entity?.m_Body?.LeftBullet is not { } muzzle)
            return;
        var (ratio, count) = (GetArgs<float>(1), GetArgs<int>(2));
        for (var i = 0; i < count; i++)
        {
            var aside = count > 1 ? Utils.GetBulletAngle(i, count, count * Gap) : 0;
            if (Fire(newWeaponID, muzzle.Position, hittedAngle + aside)?.mBulletTransmit is not { } shot)
                continue;
            shot.mHitratio = ratio;
            shot.SetAttack(GameLogic.GetHeroBeforehit(ratio, true));
        }
    }
}

/// <summary>Arcs of lightning hold those near it to it, again and again.</summary>
public class Bullet1007500 : BulletBase
{
    private readonly List<EntityBase> eacList = [];
    private readonly List<EntityBase> near = [];
    private long? clockindex;
    private float hitratio, range, time;
    private int effectid;

    /// <summary>Hit ratio, seconds between two times, the arc, how far it reaches, seconds of an arc.</summary>
    protected override void OnSetArgs()
    {
        (hitratio, effectid, range, time) = (GetArgs<float>(0), GetArgs<int>(2), GetArgs<float>(3), GetArgs<float>(4));
        SetRadius(range);
        EndArcs();
        StopClock();
        clockindex = TimeClock.Register(ClassName, GetArgs<float>(1), OnAttack);
        if (bInit)
            OnAttack();
    }

    protected virtual void OnAttack()
    {
        near.Clear();
        GameLogic.Release.Entity.FindRoundEntities(near, Transform.Position, range, m_Entity);
        foreach (var entity in near)
        {
            if (!m_Entity.Exists())
                return;
            if (!eacList.Contains(entity))
                eacList.Add(entity);
            m_Entity.PlayEffect(effectid, onLoaded: arc => arc?.GetOrAddComponent<ElectricArcCtrl>().UpdateEntity(m_Entity, entity, this, hitratio, range, time));
        }
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        StopClock();
        EndArcs();
    }

    private void StopClock()
    {
        if (clockindex is { } clock)
            TimeClock.Unregister(clock);
        clockindex = null;
    }

    private void EndArcs()
    {
        foreach (var entity in eacList)
            if (entity.Exists())
                GameLogic.EffectAutoDespawn(entity.GetElectricArc()?.SceneObject, 0);
        eacList.Clear();
    }
}

/// <summary>Sinks, and is gone.</summary>
public class Bullet1007600 : BulletBase
{
    private const float downTime = 0.6f;

    private Sequence? sinking;
    private float from;

    public float downHeight { get; set; }

    protected override void OnInit()
    {
        base.OnInit();
        from = Transform.Position.Y;
        if (!mSeqPool.Again(sinking))
            sinking = mSeqPool.Get().Change(downTime, part => Transform.Position = Transform.Position with { Y = float.Lerp(from, downHeight, part) }, Ease.Linear).Call(overDistance);
    }

    protected override void OnUpdate(float m_fInterpolation)
    {
        if (m_Data?.bDeadDestroy == true && m_Entity is not null && !IsAlive(m_Entity))
            overDistance();
    }
}

/// <summary>Flies straight, and then turns to the enemy who is nearest to it.</summary>
public class Bullet1010701 : BulletBase
{
    private const float perangle = 2, move1time = 0.6f;

    private float currenttime;
    private EntityBase? mTarget;
    private bool bFind;

    protected override void OnInit()
    {
        base.OnInit();
        (currenttime, mTarget, bFind) = (Updater.AliveTime, null, false);
    }

    protected override void OnArrowEject(EntityBase nextentity) => mTarget = nextentity;

    protected override void OnUpdate(float m_fInterpolation)
    {
        if (Updater.AliveTime - currenttime >= move1time)
        {
            if (!bFind)
                mTarget = GameLogic.Release.Entity.GetNearEntity(this, false);
            bFind = true;
            if (IsAlive(mTarget))
            {
                bulletAngle = MathQel.MoveTowardsAngle(bulletAngle, Utils.getAngle(mTarget!.position - Transform.Position), perangle * Frames);
                UpdateMoveDirection();
            }
        }

        MoveAcrossCells(FrameDistance);
        EndAtDistance();
    }
}

/// <summary>Its end shows on the first whom it hits, also when it flies on.</summary>
public class Bullet10095330 : BulletBase
{
    protected override void OnHitHero(EntityBase? entity)
    {
        ShowDeadEffect();
        base.OnHitHero(entity);
    }
}

/// <summary>Marks whom it hits; who is marked by its brother explodes.</summary>
public class Bullet1021033 : BulletParabolaFollow
{
    private const string Explosion = "SkillAlone1021042", Kills = "SkillAlone1021041";
    private const int Mark = 1021051, Brother = 1021052, Rooted = 6013;

    protected override void OnDamageBefore(EntityBase entity)
    {
        GameLogic.SendBuff(entity, GameLogic.Self, Mark, 1, 0);
        if (GameLogic.Self is not null && (entity.GetBuffCount(Brother) > 0 || entity.GetBuffCount(Rooted) > 0))
            CreateExplode(entity);
    }

    protected virtual void CreateExplode(EntityBase entity)
    {
        var effect = GameLogic.GetEntityDataArgs<int>(Explosion, "explodeEffectID");
        if (effect == 0 || GameLogic.PlaceArea<SkillAloneAttrGoodBase>(effect, entity.position, GameLogic.Self, 0, 0) is not { } area)
            return;
        var (hit, kills, fire) = (GameLogic.GetEntityDataArgs<float>(Explosion, "explodeHitratio"), GameLogic.GetEntityDataArgs<float>(Kills, "killCount"), GameLogic.GetEntityDataArgs<float>(Kills, "fireHitratio"));
        if (kills > 0 && fire > 0)
            hit *= fire * kills + 1;
        area.SetSize(GameLogic.GetEntityDataArgs<float>(Explosion, "explodeSize"));
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hit), true);
    }
}

/// <summary>Its brother: marks the first whom it hits, when its skill says so.</summary>
public class Bullet1021034 : BulletParabolaFollow
{
    private const int Mark = 1021052;

    public bool sendBuff { get; set; }

    protected override void OnInit()
    {
        base.OnInit();
        sendBuff = false;
    }

    protected override void OnDamageBefore(EntityBase entity)
    {
        if (sendBuff)
            GameLogic.SendBuff(entity, GameLogic.Self, Mark, 1, 0);
        sendBuff = false;
    }
}
