using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Buffs of the hero's skills, which leave the numbers for them on the hero

/// <summary>Shows its effect anew with each step.</summary>
public sealed class BuffAlone1021030 : BuffAloneBase
{
    private readonly OwnEffect look = new();

    protected override void OnExcuteBuffs(EntityBase? target, string attribute, float value, int skillType) =>
        m_Entity.PlayEffect(buff_data.FxId, useMap: false, existingEffect: look.Shown, onLoaded: loaded => look.Shown = loaded);

    protected override void OnRemove() => look.End();
}

/// <summary>Each step also heals the hero, if he has the skill for it.</summary>
public sealed class BuffAlone1021031 : BuffAloneBase
{
    private const string EclipseCloakSkill = "SkillAlone9003018";

    protected override void ExcuteBuff(BuffData data)
    {
        base.ExcuteBuff(data);
        if (GameLogic.Self is not { } hero || hero.GetIsDead() || !GameLogic.GetEntityDataArgs<bool>(EclipseCloakSkill, "haveBuff"))
            return;
        var healing = ValueHelper.ConvertToString(GetHeroValue(EclipseCloakSkill, "recover"));
        GameLogic.ModifyAttributes(hero, $"HPRecoverFixed% + {healing}", undo: false, force: false);
    }
}

/// <summary>Counts the weapon hits that the fighter takes. At its end the buff bursts, the harder the more hits there were.</summary>
public sealed class BuffAlone1021034 : BuffAloneBase
{
    private const string PracticalJokersSkill = "SkillAlone4100008";
    private const int BurstEffect = 10009085;

    private int count;

    protected override void OnInitData() => On(fighter => ref fighter.OnHitted, (attacker, _, hit) =>
    {
        if (hit.real_hit <= 0 && IsWeaponHit(attacker, hit))
            count = Math.Min(count + 1, GameLogic.GetEntityDataArgs<int>(PracticalJokersSkill, "max"));
    });

    protected override void OnResetBuffTime(bool force)
    {
        // Another one comes in the very moment in which this one ends.
        if (!force)
            Burst();
    }

    protected override void OnRemove() => Burst();

    private void Burst()
    {
        if (!m_Entity.IsAlive())
            return;
        var factor = 1 + GetHeroValue(PracticalJokersSkill, "buffRatio") * count;
        count = 0;
        var damage = (long)(factor * GameLogic.GetHeroBeforehit(GetHeroValue(PracticalJokersSkill), checkWeapon: true));
        m_Entity.PlayEffect(BurstEffect);
        GameLogic.SendHit_Skill(m_Entity, GameLogic.Self, -damage, soundID: 0, skillType: 0);
    }

    private static bool IsWeaponHit(EntityBase? attacker, in HitStruct hit)
    {
        if (!attacker.IsAlive() || attacker.m_EntityData.mLastBullet?.IsSpecialBullet() != false)
            return false;
        return hit.bulletdata is { bullet: not null, weapon: { } weapon } && weapon.WeaponID == attacker.m_Weapon?.m_Data?.WeaponID;
    }
}

/// <summary>Throws its fighter away from the hero, as far as the wall allows.</summary>
public abstract class ThrowingBuff : BuffAloneBase
{
    private const float ProbeDistance = 100, MinDistance = 0.5f;

    private readonly List<CastHit> walls = [];

    /// <summary>The layers of what stops the throw.</summary>
    protected abstract uint WallLayers { get; }

    /// <param name="from">Where the way to the wall is measured from.</param>
    protected void HitBack(Vector3 from, float wantedDistance)
    {
        if (GameLogic.Self is not { } hero || m_Entity.position == hero.position)
            return;
        var direction = Vector3.Normalize(m_Entity.position - hero.position);
        var hit = new HittedData();
        if (wantedDistance > 0)
        {
            var hitCount = Singletons.Get<CollisionWorld>().RayCast(from, direction, ProbeDistance, WallLayers, walls);
            var distance = hitCount > 0 ? walls[0].Distance : wantedDistance;
            if (distance <= MinDistance)
                return;
            // If a wall is nearer than that, the fighter flies half the way to it.
            hit.backtatio = distance > wantedDistance ? wantedDistance : distance / 2;
        }

        hit.SetDefaultAngle(Utils.getAngle(direction));
        m_Entity.SetHitted(hit, force: false);
    }

    /// <summary>Hits with a part of the hero's attack.</summary>
    protected void Hurt(float hitRatio, [IdOf("Fx_fx")] int effectId)
    {
        m_Entity.PlayEffect(effectId);
        GameLogic.SendHit_Skill(m_Entity, GameLogic.Self, -GameLogic.GetHeroAttackBase(hitRatio), soundID: 0, mSkillType);
    }
}

/// <summary>As long as the fighter burns and is poisoned, it is thrown back again and again.</summary>
public sealed class BuffAlone1021042 : ThrowingBuff
{
    private const string TwoToneOpalSkill = "SkillAlone9800002";
    private const int FireBuff = 10007000, PoisonBuff = 1005;
    private const int BlastEffect = 10008365, ThrowEffect = 10009138;

    private float startTime;

    protected override uint WallLayers => 1u << LayerManager.MapOutWall;

    protected override void OnStart() => startTime = Updater.AliveTime;

    protected override void OnBuffUpdate(float delta)
    {
        if (!m_Entity.HaveBuff(FireBuff) || !m_Entity.HaveBuff(PoisonBuff))
            startTime = Updater.AliveTime;
        var seconds = GetHeroValue(TwoToneOpalSkill, "time");
        var isThrowDue = seconds > 0 && Updater.AliveTime - startTime >= seconds;
        if (!isThrowDue || IsEnd() || GameLogic.Self is not { } hero)
            return;
        startTime = Updater.AliveTime;
        HitBack(hero.position, GetHeroValue(TwoToneOpalSkill, "backtatio"));
        m_Entity.PlayEffect(ThrowEffect);
        Hurt(GetHeroValue(TwoToneOpalSkill), BlastEffect);
    }
}

/// <summary>Pushes its fighter away at once. An upgrade makes that hurt.</summary>
public sealed class BuffAlone1021048 : ThrowingBuff
{
    private const int HitEffect = 10009141;
    private const string StartledHedgehogSkill = "SkillAlone1021038";
    private const string SoreLandingSkill = "SkillAlone1021039";

    protected override uint WallLayers => 1u << LayerManager.MapOutWall | 1u << LayerManager.Stone;

    protected override void OnStart()
    {
        HitBack(m_Entity.position, GetHeroValue(StartledHedgehogSkill, "backtatio"));
        var hitRatio = GetHeroValue(SoreLandingSkill);
        if (hitRatio > 0)
            Hurt(hitRatio, HitEffect);
    }
}

/// <summary>Strengthens the fighter by an attribute that a skill has noted on it.</summary>
public sealed class BuffAlone1021043 : BuffAloneBase
{
    private const string GuardGarnetSkill = "SkillAlone9800003";

    protected override void OnStart()
    {
        var attribute = GameLogic.GetEntityDataArgs<string>(m_Entity, GuardGarnetSkill, "attackAtt");
        var amount = GameLogic.GetEntityDataArgs<int>(m_Entity, GuardGarnetSkill, "hitratio");
        var setStronger = Switch($"{attribute}{amount}");
        setStronger(true);
    }
}

/// <summary>May frighten the fighter, unless it is afraid already.</summary>
public sealed class BuffAlone1021044 : BuffAloneBase
{
    private const int FearBuff = 1021047, AimlessFearBuff = 1071, TimedFearBuff = 1077;
    private const string OwlOnyxSkill = "SkillAlone9800004";

    protected override void OnStart()
    {
        if (GameLogic.Self is null || m_Entity.HaveBuff(FearBuff) || m_Entity.HaveBuff(AimlessFearBuff) || m_Entity.HaveBuff(TimedFearBuff))
            return;
        if (GameLogic.GetEntityDataArgs<int>(OwlOnyxSkill, "random") >= GameRandom.Range(0, 100))
            GameLogic.SendBuff(m_Entity, FearBuff);
    }
}

/// <summary>Lasts as long as the hero's own weapon goes on hitting.</summary>
public sealed class BuffAlone1021050 : BuffAloneBase
{
    private const string StubbornAgateSkill = "SkillAlone9800005";

    private float secondsSinceHit;

    protected override void OnStart() => On(fighter => ref fighter.OnHitted, (attacker, _, hit) =>
    {
        if (attacker == GameLogic.Self && hit.sourcetype == HitSourceType.eBullet
            && hit.bulletdata?.weapon is { } weapon && weapon.WeaponID == attacker?.m_Weapon?.m_Data?.WeaponID)
            secondsSinceHit = 0;
    });

    protected override void OnBuffUpdate(float delta)
    {
        secondsSinceHit += delta;
        if (secondsSinceHit > GetHeroValue(StubbornAgateSkill, "time"))
            GameLogic.SendRemoveBuff(m_Entity, m_Entity, BuffID);
    }
}

/// <summary>The fire of a spirit. It is hotter for each kill that the spirit's skill has counted.</summary>
public sealed class BuffAlone1021051 : BuffAloneBase
{
    private const string TwoSmallSpiritsSkill = "SkillAlone1021041";

    private float heatBonus;

    protected override void OnStart()
    {
        var killCount = GameLogic.GetEntityDataArgs<int>(TwoSmallSpiritsSkill, "killCount");
        heatBonus = Math.Max(0, GetHeroValue(TwoSmallSpiritsSkill, "fireHitratio") * killCount);
    }

    protected override float OnDataValue(float value) => value * (1 + heatBonus);
}
