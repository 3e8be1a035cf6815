namespace Screens.Seasons;

/// <summary>A skill that an island lends, with its level.</summary>
public sealed partial class SeasonSkillItem : Component
{
    [View] private ButtonCtrl ItemBtn = null!;
    [View] private Image ItemIcon = null!;
    [View] private Label ItemLevel = null!;

    private int mSkillID, mSkillLevel;

    /// <summary>Told the skill, its level and where the cell lies.</summary>
    public Action<int, int, System.Numerics.Vector3>? OnClickCall { get; set; }

    /// <summary>Two rooms may lend the same skill: the higher level counts.</summary>
    public void InitData(int skillid, int level)
    {
        mSkillLevel = mSkillID == skillid ? Math.Max(mSkillLevel, level) : level;
        mSkillID = skillid;
        ItemLevel.Text = Text("LV.") + mSkillLevel;
        SpriteManager.GetSkillIcon(Tables.Skill_skill.GetBeanById(skillid)?.SkillIcon ?? -1, ItemIcon);
    }

    protected override void Awake() => ItemBtn.onClick = () => OnClickCall?.Invoke(mSkillID, mSkillLevel, Transform.Position);
}
