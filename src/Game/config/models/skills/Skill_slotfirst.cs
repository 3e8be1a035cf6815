namespace TableTool;

/// <summary>A skill that may be among the first ones that a run offers.</summary>
[TableRow]
public sealed partial class Skill_slotfirst
{
    [IdOf("Skill_slotin")] public int SkillID = -1;
}
