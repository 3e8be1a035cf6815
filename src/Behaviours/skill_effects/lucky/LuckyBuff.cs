namespace Game.Battle;

// Buffs that something brings now and then.
public sealed class SkillAlone1000307() : LuckyBuff(When.Kill, onSelf: true, pause: 0);

/// <summary>Gives the target a buff, or the fighter itself. The skill's "buffid" comes first.</summary>
public abstract class LuckyBuff(When when, int buff = 0, int chance = 100, float pause = 0.3f, bool onSelf = false) : LuckyEffect(when, chance, pause)
{
    /// <summary>What the buff is told.</summary>
    protected virtual float[] BuffArgs => [];

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var who = onSelf ? m_Entity : target;
        if (GetBuffID(buff) is > 0 and var id && who.Exists() && !who.GetIsDead())
            GameLogic.SendBuff(who, m_Entity, id, mSkillLevel, 0, BuffArgs);
    }
}
