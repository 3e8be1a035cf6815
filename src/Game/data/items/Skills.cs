namespace ClientLogic.Data;

/// <summary>The skills that the player has learnt.</summary>
[DataRecord]
public sealed partial class PlayerDBSkill
{
    [Wire] public readonly CustomArray<SkillInfo> SkillList = new(200);

    private readonly SkillInfo probe = new();

    /// <summary>The skill with this id; an invalid one when the player has not learnt it.</summary>
    [ForScripts]
    public SkillInfo GetSkill(uint skillID)
    {
        probe.SkillID = skillID;
        return SkillList.FindItem(probe);
    }

    [ForScripts]
    public bool IsActiveSkill(uint skillID) => GetSkill(skillID).IsValid();
}

/// <summary>One learnt skill and its rune.</summary>
[DataRecord]
public sealed partial class SkillInfo
{
    [Wire, Key] public uint SkillID = uint.MaxValue;
    [Wire] public ushort Level = 1;
    [Wire] public ushort RuneLevel = 1;
    [Wire] public ushort RuneStar;
    [Wire] public ushort RuneQuality;

    public override string ToString() =>
        $"SkillID={SkillID},Level={Level},RuneLevel={RuneLevel},RuneStar={RuneStar},RuneStage={RuneQuality}";
}
