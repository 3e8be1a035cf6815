namespace Game.Battle;

/// <summary>Does nothing by itself: a blow that kills somebody weak at once looks as this skill says.</summary>
public class SkillAlone1000209 : SkillAloneBase
{
    /// <summary>The part of the target's health below which it shows.</summary>
    public int lesshp { get; private set; }

    [IdOf("Fx_fx")] public int effectid { get; private set; }

    protected override void OnInitData()
    {
        lesshp = GetInt(nameof(lesshp));
        effectid = GetInt(nameof(effectid));
        GameLogic.PreLoadEffect(effectid);
    }
}

public sealed class SkillAlone1000809 : SkillAlone1000209;
