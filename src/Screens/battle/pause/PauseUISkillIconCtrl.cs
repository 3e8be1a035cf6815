using Game.Battle;

namespace Screens.Battle;

/// <summary>The icon of a skill that the hero has, with its level or the rooms that it still lasts.</summary>
public sealed partial class PauseUISkillIconCtrl : Component
{
    [View] private Image BgImage = null!, image = null!;
    [View] private Label Text_Level = null!, IsUsedText = null!;
    [View] private SceneObject LevelBgImg = null!, IsUsedObj = null!;
    [View] private ButtonCtrl mSkillBtn = null!;

    private int skillID, index;

    /// <summary>Runs when the icon is pressed; gets the skill and the index that the cell was given.</summary>
    public Action<int, int>? OpenRuleTip { get; set; }

    public void Init(int skill, int index)
    {
        skillID = skill;
        this.index = index;
        var row = Tables.Skill_skill.GetBeanById(skill);
        if (row is not { SkillIcon: not 0 })
            SdkManager.CrashReport(nameof(PauseUISkillIconCtrl), $"Init iconid == 0   skillid:{skill}");
        SpriteManager.GetSkillIconByID(skill, image);
        SpriteManager.GetUICommon($"learnskillbg00{(row?.Quality ?? 0) + 1}", BgImage);
        var level = GameLogic.Self?.GetLearnSkill().GetValueOrDefault(skill) ?? 0;
        LevelBgImg.SetActive(level > 0);
        Text_Level.Text = Save.BattleIn?.specskillids.TryGetValue(skill, out var passedRooms) == true
            ? $"{DoorSkills.DoorsOf(row) - passedRooms}"
            : Text("LV.") + level;
        IsUsedText.Text = Text("已使用");
        // These skills bring the hero back once. After that, their icons are marked as used.
        IsUsedObj.SetActive(skill switch
        {
            1000305 => Save.BattleIn?.RebornRatioalive == true,
            1001036 => Save.BattleIn?.RebornRatioalive2 == true,
            9003003 => Save.BattleIn?.RebornRatioalive3 == true,
            1021010 => Save.BattleIn?.RebornRatioalive4 == true,
            _ => false,
        });
    }

    public void SetSkillBtnEnable(bool isEnabled) => mSkillBtn.Enabled = isEnabled;

    protected override void Awake() => mSkillBtn.onClick = () => OpenRuleTip?.Invoke(skillID, index);
}
