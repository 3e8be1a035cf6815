namespace TableTool;

/// <summary>A skill that may be among the first ones that a run offers.</summary>
[TableRow]
public sealed partial class Skill_slotfirst
{
    [IdOf("Skill_slotin")] public int SkillID = -1;
}

/// <summary>The experience that a level of the battle takes.</summary>
[TableRow]
public sealed partial class Exp_exp
{
    public int LevelID = -1;
    public int Exp = -1;
}
