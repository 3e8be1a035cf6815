namespace Game.Battle;

// Buffs that something brings now and then.
public sealed class SkillAlone1000307() : LuckyBuff(When.Kill, onSelf: true, pause: 0);
public sealed class SkillAlone1057() : LuckyBuff(When.Hitted, 1022, pause: 0);

/// <summary>If the hero's bullets carry thunder, whom one of them hits is charged a moment later.</summary>
public sealed class SkillAlone1009624() : LuckyBuff(When.Hit, 10005010, pause: 1)
{
    private const int Thunder = 1000200;

    protected override bool Generous => true;

    protected override (float Chance, float Strength) Numbers => (Rolled().first, 1);

    protected override bool Fits(EntityBase? target, in HitStruct hit) =>
        target.Exists() && !target.GetIsDead() && GameLogic.Self?.IsSkillActive(Thunder) == true;

    protected override void Act(EntityBase? target, in HitStruct hit) => After(0.1f, () =>
    {
        if (!m_Entity.GetIsDead())
            Send(target);
    });
}

/// <summary>Gives the target a buff, or the fighter itself. The skill's "buffid" comes first.</summary>
public abstract class LuckyBuff(When when, [IdOf("Buff_alone")] int buff = 0, int chance = 100, float pause = 0.3f, bool onSelf = false)
    : LuckyEffect(when, chance, pause)
{
    /// <summary>What the buff is told.</summary>
    protected virtual float[] BuffArgs => [];

    /// <summary>The god whose colour its numbers have.</summary>
    protected virtual int BuffType => 0;

    protected override void Act(EntityBase? target, in HitStruct hit) => Send(onSelf ? m_Entity : target);

    protected void Send(EntityBase? receiver)
    {
        var id = GetBuffID(buff);
        if (id > 0 && receiver.Exists() && !receiver.GetIsDead())
            GameLogic.SendBuff(receiver, m_Entity, id, mSkillLevel, BuffType, BuffArgs);
    }
}
