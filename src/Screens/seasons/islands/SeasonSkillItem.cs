namespace Screens.Seasons;

/// <summary>A skill that an island lends, with its level.</summary>
public sealed partial class SeasonSkillItem : Component
{
    [View] private ButtonCtrl ItemBtn = null!;
    [View] private Image ItemIcon = null!;
    [View] private Label ItemLevel = null!;

    private int skillID, skillLevel;

    /// <summary>Called with the skill, its level and where the cell lies.</summary>
    public Action<int, int, System.Numerics.Vector3>? OnClickCall { get; set; }

    /// <summary>Two rooms may lend the same skill: the higher level counts.</summary>
    public void InitData(int newSkillID, int level)
    {
        skillLevel = skillID == newSkillID ? Math.Max(skillLevel, level) : level;
        skillID = newSkillID;
        ItemLevel.Text = Text("LV.") + skillLevel;
        SpriteManager.GetSkillIcon(Tables.Skill_skill.GetBeanById(newSkillID)?.SkillIcon ?? -1, ItemIcon);
    }

    protected override void Awake() => ItemBtn.onClick = () => OnClickCall?.Invoke(skillID, skillLevel, Transform.Position);
}
