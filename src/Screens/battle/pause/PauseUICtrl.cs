using Game.Battle;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>The window of a paused battle. It lists the hero's skills, and lets the player continue or go home.</summary>
[Window(WindowID.WindowID_Pause, "PauseUIPanel", Layer = eInGame, State = WindowState.InBattle, Name = "PauseModuleMediator")]
public sealed partial class PauseUICtrl : MediatorCtrlBase
{
    private const int HiddenType = 19; // skills of this type are not listed

    /// <summary>A list of so few skills cannot be pulled.</summary>
    private const int MaxRestingSkills = 10;

    /// <summary>The sheet is as high as the rows of skills, and the room above and below them.</summary>
    private const int SkillsInRow = 5, LeastRows = 2, RowHeight = 120, HeightOfRest = 298;

    [View] private ButtonCtrl Button_Sound = null!, Button_Continue = null!, Button_Home = null!, GM = null!;
    [View] private Image SoundIcon = null!;
    [View] private Label Text_Continue = null!, Text_Home = null!, Text_Title = null!, NoneTipsText = null!, mSkillTitle = null!;
    [View] private ScrollRectBase mScrollRect = null!;
    [View] private Transform mScrollContent = null!;
    [View] private RectTransform Sheet = null!;
    [View] private SkillDetails mRuleParent = null!;

    private readonly PausePurse purse = new();
    private SkillIcons icons = null!;
    private float mostHeight;

    /// <summary>What the guide was saying when the player paused. He says it again.</summary>
    private GuideChatProxy.Transfer? cutOffTalk;

    private static Skill_skillModel Skills => Tables.Skill_skill;

    public override void OnLanguageChange()
    {
        mSkillTitle.Text = Text("暂停_技能学习");
        Text_Title.Text = Text("暂停_标题");
        Text_Home.Text = Text("离开战斗");
        Text_Continue.Text = Text("继续");
    }

    protected override void OnInit()
    {
        icons = new(mScrollContent);
        mostHeight = Sheet.SizeDelta.Y;
        Button_Sound.onClick = () =>
        {
            SoundManager.Instance?.ChangeSound();
            ShowSound();
        };
        ClosePanelAction = Button_Continue.onClick = () =>
        {
            WindowUI.CloseWindow(WindowID_Pause);
            purse.Hide();
            if (cutOffTalk is not null)
                WindowUI.ShowWindow(WindowID_GuideChat, new GuideChatProxy(cutOffTalk));
        };
        Button_Home.onClick = HomeWay.AskToGiveUp;
    }

    protected override void OnOpen()
    {
        Console.GMCtrl.OpenFrom(GM, closed: InitSkills);
        cutOffTalk = WindowUI.IsWindowOpened(WindowID_GuideChat) ? GuideChatProxy.Arguments : null;
        WindowUI.CloseWindow(WindowID_GuideChat);
        GameLogic.SetPause(true);
        // In a match nothing is bought, and the bar would lie over the clock and the names.
        if (!GameLogic.Hold.BattleData.isEnterSourceMatch())
            purse.Show();
        Save.base_lg.Game_GamePause(true);
        mRuleParent.Close();
        ShowSound();
        InitSkills();
    }

    protected override void OnClose()
    {
        GameLogic.SetPause(false);
        Save.base_lg.Game_GamePause(false);
        mRuleParent.Close();
        icons.Clear();
    }

    private void ShowSound() =>
        SpriteManager.GetUICommon(SoundManager.Instance?.GetSound() == true ? "Setting_On1" : "Setting_Off1", SoundIcon);

    private void InitSkills()
    {
        var learned = GameLogic.Self?.GetSkillList() ?? [];
        var skills = learned.Where(static id => Skills.GetBeanById(id) is { SkillIcon: not 0, SkillType: not HiddenType }).ToList();
        NoneTipsText.Text = skills.Count == 0 ? Text("暂未学习任何技能！") : "";
        mScrollRect.Ends = skills.Count > MaxRestingSkills ? ScrollEnds.Elastic : ScrollEnds.Clamped;
        var rows = Math.Max(LeastRows, (skills.Count + SkillsInRow - 1) / SkillsInRow);
        Sheet.SizeDelta = Sheet.SizeDelta with { Y = MathF.Min(mostHeight, HeightOfRest + rows * RowHeight) };
        icons.Show(skills, mRuleParent.Show);
    }
}
