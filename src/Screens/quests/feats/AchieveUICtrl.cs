using Game.Battle;
using Mvc.Core;
using Mvc.Patterns;

namespace Screens.Quests;

/// <summary>The feats of the chapters, a page for each chapter.</summary>
[Window(WindowID.WindowID_Achieve, "AchieveUIPanel")]
public sealed partial class AchieveUICtrl : MediatorCtrlBase
{
    [View] private ButtonCtrl Button_Close = null!;
    [View] private ScrollIntAchieveCtrl mScrollInt = null!;
    [View] private SceneObject copyitem = null!;

    private AchieveItemCtrl? middlePage;

    public override void OnLanguageChange()
    {
        // The pages are filled whenever the window opens.
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = GoBack;
        mScrollInt.copyItem = copyitem;
        mScrollInt.OnUpdateOne = static (index, page) => page.Init(index + 1);
        mScrollInt.OnScrollEnd = (_, page) => middlePage = page;
    }

    protected override void OnOpen()
    {
        ((View)View.Instance).Notified += OnNotification;
        mScrollInt.Init(Tables.Stage_Level_stagechapter.GetMaxChapter_Hero());
        var chapter = QuestGotoProxy.Arguments?.ChildIndex ?? GameLogic.Hold.BattleData.Level_CurrentStage;
        mScrollInt.GotoInt(chapter - 1);
    }

    protected override void OnClose()
    {
        ((View)View.Instance).Notified -= OnNotification;
        Facade.Instance.RemoveProxy(QuestGotoProxy.NAME);
    }

    /// <summary>Opens the list of chapters again, which was closed for this window.</summary>
    private static void GoBack()
    {
        WindowUI.CloseWindow(WindowID.WindowID_Achieve);
        WindowUI.ShowWindow(WindowID.WindowID_StageList);
    }

    /// <summary>Updates the page in the middle when the reward of a feat was claimed.</summary>
    private void OnNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.Achieve_Updata_OnCall)
            middlePage?.InitUI();
    }
}

public sealed class ScrollIntAchieveCtrl : ScrollIntCtrl<AchieveItemCtrl>
{
    protected override void Awake()
    {
        base.Awake();
        SetScale(min: 1, max: 1.25f);
    }
}
