using Game.Battle;
using Screens.Seasons;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>The window of a paused battle in a season. A second list shows the skills with which the gods punish the hero.</summary>
[Window(WindowID.WindowID_SaiJiPauseUI, "XinSaiJi/SaiJiPauseuipanel", Layer = eInGame, State = WindowState.InBattle)]
public partial class SaiJiPauseUICtrl : MediatorCtrlBase
{
    private const int HiddenType = 19; // a type of skills

    /// <summary>Says that the second list is empty.</summary>
    [View] protected Label NoneTipsText2 = null!;
    [View] protected SkillDetails mRuleParent = null!;

    [View]
    private Label TitleText = null!, DescText = null!, SaiJiSkillTitle = null!,
        HomeBtnText = null!, ContinueBtnText = null!, NoneTipsText = null!;
    [View] private Transform SkillScroll = null!, SaiJiSkillScroll = null!;
    [View] private ButtonCtrl HomeBtn = null!, ContinueBtn = null!;

    private readonly PausePurse purse = new();
    private SkillIcons learned = null!;

    /// <summary>The second list.</summary>
    private protected SkillIcons SpecialSkills { get; private set; } = null!;

    protected static Skill_skillModel Skills => Tables.Skill_skill;

    /// <summary>The title of the second list.</summary>
    protected virtual string SpecialTitle => "神罚技能";

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("暂停_标题");
        DescText.Text = Text("暂停_技能学习");
        SaiJiSkillTitle.Text = Text(SpecialTitle);
        HomeBtnText.Text = Text("离开战斗");
        ContinueBtnText.Text = Text("继续");
    }

    protected override void OnInit()
    {
        learned = new(SkillScroll);
        SpecialSkills = new(SaiJiSkillScroll);
        HomeBtn.onClick = HomeWay.AskToGiveUp;
        ClosePanelAction = ContinueBtn.onClick = () =>
        {
            CloseWindow();
            purse.Hide();
        };
    }

    protected override void OnOpen()
    {
        GameLogic.SetPause(true);
        purse.Show();
        Save.base_lg.Game_GamePause(true);
        InitSkillIcon();
    }

    protected override void OnClose()
    {
        GameLogic.SetPause(false);
        Save.base_lg.Game_GamePause(false);
        mRuleParent.Close();
        learned.Clear();
        SpecialSkills.Clear();
    }

    protected virtual void CloseWindow() => WindowUI.CloseWindow(WindowID_SaiJiPauseUI);

    /// <summary>Fills both lists.</summary>
    protected virtual void InitSkillIcon()
    {
        InitNormelSkill();
        var skills = GameLogic.Self?.GetSeasonSkills() ?? [];
        NoneTipsText2.Text = skills.Count == 0 ? Text("暂未拥有任何神罚技能！") : "";
        SpecialSkills.Show(skills.Select(static skill => skill.m_Data.SkillID), (skill, index) =>
        {
            var level = skills.Find(seasonSkill => seasonSkill.m_Data.SkillID == skill)?.mSkillLevel ?? 1;
            ShowSkillInfo(skill, index, Math.Max(level, 1)); // what an encounter brings has no levels
        });
    }

    /// <summary>Fills the first list with what the hero has learned in this battle.</summary>
    protected void InitNormelSkill()
    {
        var skills = (GameLogic.Self?.GetSkillList() ?? []).Where(IsShown).ToList();
        NoneTipsText.Text = skills.Count == 0 ? Text("暂未学习任何技能！") : "";
        learned.Show(skills, mRuleParent.Show);
    }

    private static bool IsShown(int skill) =>
        Skills.GetBeanById(skill) is { SkillIcon: not 0, SkillType: not (HiddenType or EntityHero.WonderfulSkill) };

    /// <summary>Shows the details of a skill of the second list.</summary>
    protected void ShowSkillInfo(int skill, int index, int level)
    {
        var isWonder = Skills.GetBeanById(skill)?.SkillType == EntityHero.WonderfulSkill;
        mRuleParent.Show(skill, index, Text(isWonder ? "技能类型21" : "神罚"), GodSkills.Describe(skill, level));
    }
}
