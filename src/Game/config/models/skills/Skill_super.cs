namespace TableTool;

/// <summary>What the hero can do when the player taps twice.</summary>
[TableRow]
public sealed partial class Skill_super
{
    public int SkillID = -1;
    public float CD; // seconds until it can be used again
    public string? Args;
}
