namespace Game.Battle;

/// <summary>
/// Burning: one of a stack deals the damage of all. What the hero has learned makes it hotter, and lets it crackle and blast.
/// </summary>
public sealed class BuffAlone10007000 : StackBuff
{
    private const string Bonfire = "SkillAlone1021007", Fireflies = "SkillAlone1021008",
        Crackling = "SkillAlone9004015", FireAndPoison = "SkillAlone9800002";
    private const int Weakness = 1021042, Flash = 10008365;

    private static readonly string[] large = ["fontscale:1.5", "offsetY:10"];

    protected override string Icon => "Att_Fire";

    protected override bool IsReusable => true;

    protected override void OnInitData()
    {
        if (Hero(Bonfire, "bufftime") is > 0 and var seconds)
            BuffTotalTime = seconds * 1000;
    }

    protected override void OnStart()
    {
        if (Hero(Bonfire, "time") is > 0 and var pause)
            Every(pause, Blast);
        // Where fireflies strike at least twice in its time, nothing crackles beside them.
        var strikePause = Hero(Fireflies, "time");
        var isStruckOften = strikePause > 0 && BuffTotalTime / 1000 >= 2 * strikePause;
        var cracklePause = Hero(Crackling, "time");
        if (cracklePause > 0 && !isStruckOften)
            Every(cracklePause, Crackle);
        if (Hero(FireAndPoison, "buffHitratio") > 0 && !m_Entity.HaveBuff(Weakness))
            GameLogic.SendBuff(m_Entity, GameLogic.Self, Weakness, mSkillLevel, 0);
    }

    protected override float OnValue(float value)
    {
        var more = Hero("SkillAlone9000414") + Hero("SkillAlone1021006") + Hero("SkillAlone9004014") + Hero(FireAndPoison, "buffHitratio");
        value *= 1 + Math.Max(0, more);
        return buff_data.OverlapCount < 1 ? value : value * Share();
    }

    protected override void OnRemove()
    {
        base.OnRemove();
        if (m_Entity.GetBuffCount(BuffID) == 0 && m_Entity.HaveBuff(Weakness))
            GameLogic.SendRemoveBuff(m_Entity, GameLogic.Self, Weakness, mSkillLevel);
    }

    /// <summary>A tall fire may burst now and then, once for the whole stack.</summary>
    private void Blast()
    {
        if (ActForAll() && !m_Entity.GetIsDead() && Hero(Bonfire, "ratio") > GameRandom.Range(0, 100)
            && Count >= Hero(Bonfire, "buffcount"))
            GameLogic.PlaceArea((int)Hero(Bonfire, "effectid"), m_Entity.position, GameLogic.Self, Hero(Bonfire));
    }

    private void Crackle()
    {
        if (m_Entity.GetIsDead())
            return;
        GameLogic.SendHit_Damage(DamageKind.Skill, m_Entity, GameLogic.Self,
            -GameLogic.GetHeroAttackBase(Hero(Crackling)), HitType.Normal, null, 0, mSkillType, large);
        m_Entity.PlayEffect(Flash);
    }
}
