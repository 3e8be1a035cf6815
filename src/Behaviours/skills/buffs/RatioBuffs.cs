namespace Game.Battle;

// Buffs whose sender may say with which part of its attack their steps hit
public sealed class BuffAlone1078() : RatioBuff(Hit_AttackPercent);
public sealed class BuffAlone6002() : RatioBuff(Hit_AttackBasePercent);
public class BuffAlone6003() : RatioBuff(Hit_AttackBasePercent, alsoAtStart: true);
public sealed class BuffAlone6005() : RatioBuff(Hit_AttackPercent);
public sealed class BuffAlone1021035 : BuffAlone6003;
public sealed class BuffAlone1021036 : BuffAlone6003;

/// <summary>Hits with the part of the attack that its sender says; without one, as its row says.</summary>
/// <param name="type">The kind of steps for which that holds.</param>
/// <param name="alsoAtStart">Whether that holds also for what the buff does when it begins.</param>
public abstract class RatioBuff(string type, bool alsoAtStart = false) : BuffAloneBase
{
    protected virtual float HitRatio => GetArgs(0);

    protected override void ExcuteBuff(BuffData data)
    {
        if (data.hittype == type && (alsoAtStart || IsStarted) && HitRatio > 0)
            data.value = HitRatio * data.symbol;
        base.ExcuteBuff(data);
    }
}

/// <summary>Mud. A pet hits harder while mud sticks to any fighter.</summary>
public sealed class BuffAlone6008() : RatioBuff(Hit_AttackBasePercent)
{
    protected override void OnStart() => Publish("count", 1);
}

/// <summary>A rotten egg. With a skill of the hero its smell comes back again and again. Pets count the eggs on a fighter.</summary>
public sealed class BuffAlone6011() : RatioBuff(Hit_AttackBasePercent)
{
    private const string ThreeEggsSkill = "SkillAlone9004096";

    protected override void OnStart()
    {
        Publish("buffCount", 1, fighter: m_Entity);
        var pauseSeconds = GetHeroValue(ThreeEggsSkill, "delaytime");
        if (pauseSeconds > 0)
            Every(pauseSeconds,
                () => GameLogic.SendBuff(
                    m_Entity, GameLogic.Self, GameLogic.GetEntityDataArgs<int>(ThreeEggsSkill, "buffid"), mSkillLevel));
    }
}

/// <summary>Ice under the fighter's feet. Each step chills it, and hurts more the colder it is.</summary>
public sealed class BuffAlone7002() : RatioBuff(Hit_AttackPercent)
{
    protected override float HitRatio => GetArgs(0) + GetArgs(2) * (m_Entity.m_HPSlider?.GetBuffCount("Att_Cold") ?? 1);

    protected override void ExcuteBuff(BuffData data)
    {
        GameLogic.SendBuff(m_Entity, GameLogic.Self, (int)GetArgs(1), mSkillLevel, mSkillType);
        base.ExcuteBuff(data);
    }
}

/// <summary>Whispers. With a skill of the hero each step throws a bullet at a comrade of the fighter.</summary>
public sealed class BuffAlone6004() : RatioBuff(Hit_AttackBasePercent)
{
    private const string WhisperBackSkill = "SkillAlone9004088";
    private const int PuffEffect = 1000963;
    private const float ThrowRange = 100, ThrowHeight = 5;

    private readonly List<EntityBase> mates = [];

    protected override void ExcuteBuff(BuffData data)
    {
        base.ExcuteBuff(data);
        var weapon = GameLogic.GetEntityDataArgs<int>(WhisperBackSkill, "bulletid");
        var hitRatio = GetHeroValue(WhisperBackSkill);
        if (weapon < 1 || hitRatio <= 0 || !m_Entity.Exists())
            return;
        m_Entity.PlayEffect(PuffEffect, m_Entity.position);
        mates.Clear();
        mates.AddRange(GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, ThrowRange, sameTeam: true));
        if (mates.Count == 0)
            return;
        var target = mates[GameRandom.Range(0, mates.Count)];
        var heading = Qel.Util.Utils.getAngle(target.position - m_Entity.position);
        GameLogic.Release.Bullet.CreateBullet(GameLogic.Self, weapon, m_Entity.position with { Y = ThrowHeight }, heading, bullet =>
        {
            bullet.DamageType = DamageKind.Skill;
            bullet.AddCantHit(m_Entity);
            bullet.SetParabolaMaxHeight(ThrowHeight);
            bullet.SetEndPos(target.position, size: 1);
            bullet.SetTarget(target);
            bullet.mBulletTransmit?.SetSkill(level: 1, mSkillType, hitRatio, GameLogic.GetHeroAttackBase(hitRatio));
        });
    }
}
