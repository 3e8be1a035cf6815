using Game.Battle;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>The battle rests: the player sees what the hero has learned, and goes on or home.</summary>
public sealed partial class PauseUICtrl : MediatorCtrlBase
{
    private const int Hidden = 19, Columns = 5, Cell = 120;
    private const float Between = 0.1f;

    [View] private ButtonCtrl Button_Sound = null!, Button_Continue = null!, Button_Home = null!;
    [View] private Image SoundIcon = null!;
    [View] private Label Text_Continue = null!, Text_Home = null!, Text_Title = null!, NoneTipsText = null!, mSkillTitle = null!;
    [View] private RectTransform mScrollContent = null!;
    [View] private SkillDetails mRuleParent = null!;

    private readonly List<PauseUISkillIconCtrl> cells = [];

    private static LocalSave Save => LocalSave.Instance;

    private static Skill_skillModel Skills => LocalModelManager.Instance.Skill_skill;

    public override void OnLanguageChange()
    {
        mSkillTitle.Text = Text("暂停_技能学习");
        Text_Title.Text = Text("暂停_标题");
        Text_Home.Text = Text("离开战斗");
        Text_Continue.Text = Text("继续");
    }

    protected override void OnInit()
    {
        WindowUI.CloseWindow(WindowID_GuideChat);
        Button_Sound.onClick = () =>
        {
            SoundManager.Instance?.ChangeSound();
            ShowSound();
        };
        ClosePanelAction = Button_Continue.onClick = static () =>
        {
            WindowUI.CloseWindow(WindowID_Pause);
            WindowUI.CloseWindow(WindowID_Currency);
        };
        Button_Home.onClick = static () => WindowUI.ShowPopWindowUI(
            Text("popwindow_returnhome_title"), Text("popwindow_returnhome_content"), AskAgain);
    }

    protected override void OnOpen()
    {
        GameLogic.SetPause(true);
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
    }

    /// <summary>A season warns once more before its progress goes.</summary>
    private static void AskAgain()
    {
        if (!Save.IsSeaSonModel() || !Save.IsCanContineGame())
        {
            HomeWay.GiveUp();
            return;
        }

        Mvc.Patterns.Facade.Instance.RegisterProxy(new PopWindow2Proxy(new() { title = Text("UICommon_Tip"), DescStr = Text("赛季进度重置提示"), OnClickCall = HomeWay.GiveUp }));
        WindowUI.ShowWindow(WindowID_PopWindow2);
    }

    private void ShowSound() => SpriteManager.GetUICommon(SoundManager.Instance?.GetSound() == true ? "Setting_On1" : "Setting_Off1", SoundIcon);

    /// <summary>The icons appear one after the other.</summary>
    private void InitSkills()
    {
        mSequencePool.Clear();
        foreach (var cell in cells)
            cell.SceneObject.Destroy();
        cells.Clear();
        if (GameLogic.Self is not { } hero)
            return;
        var skills = hero.GetSkillList().Where(static id => Skills.GetBeanById(id) is { SkillIcon: not 0, SkillType: not Hidden }).ToList();
        NoneTipsText.Text = skills.Count == 0 ? Text("暂未学习任何技能！") : "";
        var height = (skills.Count + Columns - 1) / Columns * Cell + 10;
        mScrollContent.Size = mScrollContent.Size with { Y = height };
        var steps = mSequencePool.Get().RealTime();
        for (var i = 0; i < skills.Count; i++)
        {
            var (index, skill) = (i, skills[i]);
            steps.Call(() => Place(skill, index, height / 2 - 65)).Wait(Between);
        }
    }

    private void Place(int skill, int index, int top)
    {
        if (UIResourceCreator.Instance.Get<PauseUISkillIconCtrl>("UIPanel/PauseUI/SkillLearnOne", mScrollContent) is not { } cell)
            return;
        cells.Add(cell);
        cell.Init(skill, index);
        cell.OpenRuleTip = mRuleParent.Show;
        ((RectTransform)cell.Transform).AnchoredPosition = new(-2 * Cell + Cell * (index % Columns), top - Cell * (index / Columns));
    }
}
