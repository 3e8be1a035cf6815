namespace Game.Battle;

/// <summary>Sets the effect that shows when a weak fighter is killed at once. It does nothing else.</summary>
public class SkillAlone1000209 : SkillAloneBase
{
    /// <summary>The part of the target's health below which the effect shows.</summary>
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
