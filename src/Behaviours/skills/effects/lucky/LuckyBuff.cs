namespace Game.Battle;

// Skills that sometimes answer an event with a buff
public sealed class SkillAlone1000307() : LuckyBuff(When.Kill, onSelf: true, pause: 0);
public sealed class SkillAlone1057() : LuckyBuff(When.Hitted, buff: 1022, pause: 0);

/// <summary>If the hero's bullets carry thunder, some enemies that they hit are charged a moment later.</summary>
public sealed class SkillAlone1009624() : LuckyBuff(When.PlainBulletHit, buff: 10005010, pause: 1)
{
    private const int StaticFurSkill = 1000200;

    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => (RolledNumbers().first, 1);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && GameLogic.Self?.IsSkillActive(StaticFurSkill) == true;

    protected override void Act(EntityBase? target, in HitStruct hit) => After(0.1f, () =>
    {
        if (!m_Entity.GetIsDead())
            Send(target);
    });
}

/// <summary>Gives a buff to the target or to the fighter itself.</summary>
/// <param name="buff">The buff, unless the skill has a "buffid".</param>
/// <param name="onSelf">Whether the fighter itself gets it.</param>
public abstract class LuckyBuff(When when, [IdOf("Buff_alone")] int buff = 0, int chance = 100, float pause = 0.3f, bool onSelf = false)
    : LuckyEffect(when, chance, pause)
{
    /// <summary>The arguments that the buff is sent with.</summary>
    protected virtual float[] BuffArgs => [];

    /// <summary>The kind of skill that the buff counts as, which also colours its numbers.</summary>
    protected virtual int BuffType => 0;

    protected override void Act(EntityBase? target, in HitStruct hit) => Send(onSelf ? m_Entity : target);

    protected void Send(EntityBase? receiver)
    {
        var id = GetBuffID(buff);
        if (id > 0 && receiver.IsAlive())
            GameLogic.SendBuff(receiver, m_Entity, id, mSkillLevel, BuffType, BuffArgs);
    }
}
