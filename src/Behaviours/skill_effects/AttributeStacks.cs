namespace Game.Battle;

/// <summary>An attribute that grows step by step, as much each time as the item has rolled, and is shown at the health bar.</summary>
public abstract class AttributeStacks(string attribute, string icon, float usual, int glow) : SkillAloneBase
{
    private string att = "";

    protected int Count { get; private set; }

    protected override void OnInitData() => att = attribute + ValueHelper.ConvertToString(Rolled(usual).first);

    protected override void OnInstall()
    {
        Count = 0;
        AtEnd(LoseAll);
    }

    protected void Gain()
    {
        Count++;
        GameLogic.ModifyAttributes(m_Entity, att, false, true);
        GameLogic.AddUIBuffEffect(icon);
        m_Entity.PlayEffect(GetInt("effectid", glow), useMap: false, fxGo: effect, onLoaded: shown => effect = shown);
    }

    protected void Lose()
    {
        Count--;
        GameLogic.ModifyAttributes(m_Entity, att, true, true);
        GameLogic.RemoveUIBuffEffect(icon);
        if (Count == 0)
            RemoveEffect();
    }

    protected void LoseAll()
    {
        while (Count > 0)
            Lose();
    }
}

/// <summary>Faster shots for each second in which the fighter stands, until it walks.</summary>
public sealed class SkillAlone1007300() : AttributeStacks("AttackSpeed% + ", "Att_AttackSpeed", 1, 1000948)
{
    private Sequence? seq;

    protected override void OnInstall()
    {
        base.OnInstall();
        Wait();
        On(fighter => ref fighter.OnMoveEvent, moves =>
        {
            seq?.Kill();
            if (moves)
                LoseAll();
            else
                Wait();
        });
    }

    private void Wait()
    {
        if (Count < GetInt("maxCount", 5))
            seq = After(GetFloat("time", 1), () =>
            {
                if (m_Entity.GetIsDead())
                    return;
                Gain();
                Wait();
            });
    }
}

/// <summary>Faster steps for some seconds after each kill.</summary>
public sealed class SkillAlone1008800() : AttributeStacks("MoveSpeed% + ", "Att_MoveSpeed", 10, 1000945)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnMonsterDeadAction, _ =>
        {
            if (Count >= GetInt("maxcount", 5))
                return;
            Gain();
            After(GetFloat("time", 5), Lose);
        });
    }
}
