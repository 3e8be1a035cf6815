namespace Game.Battle;

// Cold, and what chilled or marked enemies take more of

/// <summary>Bullets chill their target. The skill also publishes the buff of chilled enemies, since other skills look for it.</summary>
public sealed class SkillAlone9000514 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var coldBuff = GetBuffID(7000);
        var secondBuff = GetInt("newbuffid", 7001);
        Publish("coldBuffID", coldBuff);
        On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
        {
            if (target.GetIsDead() || hit is not { sourcetype: HitSourceType.eBullet, bulletdata: not null })
                return;
            GameLogic.SendBuff(target, m_Entity, coldBuff);
            GameLogic.SendBuff(target, m_Entity, secondBuff, mSkillLevel);
        });
    }
}

/// <summary>Chilled enemies take more damage. Their buff reads the attribute text, and hits read the number.</summary>
public sealed class SkillAlone9000515() : OwnNumbers(Percentage("morehitpecent", 10f))
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Publish("att", GetStr("att", "ByCritRate% + 10"), fighter: m_Entity);
    }
}

/// <summary>Critical hits may freeze chilled enemies.</summary>
public sealed class SkillAlone9004039() : LuckyBuff(When.Crit, buff: 9002, chance: 20)
{
    private const string ColdNoseSkill = "SkillAlone9000514";

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.Exists() && target.HaveBuff(GameLogic.GetEntityDataArgs<int>(ColdNoseSkill, "coldBuffID"));
}

/// <summary>Critical hits may give a buff. The hero hits enemies who have it harder.</summary>
public sealed class SkillAlone9000518() : LuckyEffect(When.Crit, chance: 10, pause: 0)
{
    [IdOf("Buff_alone")] private int MarkBuff => GetInt("buffID", 8006);

    protected override void OnInstall()
    {
        Publish("BuffID", MarkBuff, fighter: m_Entity);
        Publish("DeepDamagePecnet", GetFloat("deepDamagePecent", 1), fighter: m_Entity);
        base.OnInstall();
    }

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        if (target.IsAlive())
            GameLogic.SendBuff(target, GameLogic.Self, MarkBuff);
    }
}
