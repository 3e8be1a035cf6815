using Game.App;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>The journeys, each through some chapters: which one the player is on, which are open, and where boxes still wait.</summary>
public sealed partial class MainUIPageBattleCtrl
{
    /// <summary>The highest journey whose opening the player has seen.</summary>
    private const int SeenJourney = 323;

    private readonly Dictionary<int, SceneObject> mZhouMuItemDict = [];

    [View] private SceneObject ZhouMuBtnParent = null!, mZhouMuMenu = null!, zhoumucopyitem = null!;
    [View] private ButtonCtrl ZhouMuBtn = null!;
    [View] private Button mZhouMuMask = null!;
    [View] private Label ZhouMuNumText = null!, ZhouMuText = null!;
    [View] private RedNodeCtrl mZhouMuRed = null!;
    [View] private Transform mZhouMuItemTran = null!;

    private bool ZhouMuMenuOpen;

    /// <summary>Boxes of a journey that the player could open now.</summary>
    public int GetZhouMuRedValue(int week) => LocalSave.Instance.GetZhouMuRedValue(week);

    public void ShowZhouMuBtn()
    {
        ZhouMuBtnParent.SetActive(true);
        ZhouMuNumText.Text = (LocalSave.Instance.RunData.GetCurWeeks(0) + 1).ToString();
        mZhouMuRed.SetType(RedNodeType.eWarning);
        mZhouMuRed.SetValue(LocalSave.Instance.HaveZhouMuRed());
    }

    public void CreateZhouMuItem()
    {
        var run = LocalSave.Instance.RunData;
        for (var week = 0; week < Tables.CarnivalWeeks.GetMaxWeeksNum(0); week++)
        {
            if (!mZhouMuItemDict.TryGetValue(week, out var item))
                mZhouMuItemDict[week] = item = zhoumucopyitem.Copy(mZhouMuItemTran.SceneObject);
            Fill(item, week, run.GetCurWeeks(0), run.GetMaxWeeks(0));
        }
    }

    private void InitJourneys()
    {
        zhoumucopyitem.SetActive(false);
        mZhouMuMask.Click = CloseJourneys;
        ZhouMuBtn.onClick = () =>
        {
            ZhouMuMenuOpen = !ZhouMuMenuOpen;
            mZhouMuMenu.SetActive(ZhouMuMenuOpen);
            if (!ZhouMuMenuOpen)
            {
                RemoveEscapeAction(CloseJourneys);
                return;
            }

            AddEscapeAction(CloseJourneys);
            CreateZhouMuItem();
        };
    }

    private void CloseJourneys()
    {
        RemoveEscapeAction(CloseJourneys);
        ZhouMuMenuOpen = false;
        mZhouMuMenu.SetActive(false);
    }

    private void DestroyJourneys()
    {
        foreach (var item in mZhouMuItemDict.Values)
            item.Destroy();
        mZhouMuItemDict.Clear();
    }

    private void Fill(SceneObject item, int week, int current, int max)
    {
        var row = Tables.CarnivalWeeks.GetConf(0, week);
        item.SetActive(true);
        item.Find("Now")?.SetActive(week == current && week <= max);
        item.Find("Gray")?.SetActive(week > max);
        Write(item, "Image/Text", (week + 1).ToString());
        Write(item, "Now/Text", Text("当前"));
        Write(item, "Text", Text("周目")
            + Text(row?.BeginStageIndex == 0 ? "序章_简化版" : "章节_简化版", row?.BeginStageIndex ?? 1, row?.MaxStage ?? 0));
        if (item.Find("RedNode")?.GetComponent<RedNodeCtrl>() is { } badge)
        {
            badge.SetType(RedNodeType.eWarning);
            badge.Value = week == current || week > max ? 0 : LocalSave.Instance.CustomData[SeenJourney] < week ? 1 : GetZhouMuRedValue(week);
        }

        item.GetComponent<ButtonCtrl>()?.onClick = () => Choose(week, row);
    }

    private void Choose(int week, CarnivalWeeks? row)
    {
        var save = LocalSave.Instance;
        CloseJourneys();
        if (week > save.RunData.GetMaxWeeks(0))
        {
            var from = row?.BeginStageIndex == 0 ? Text("序章") : Text("ChapterIndex_x", row?.BeginStageIndex ?? 1);
            var to = Text("ChapterIndex_x", row?.MaxStage ?? 0);
            WindowUI.ShowWindow(WindowID_PopWindow, new PopWindowProxy(new()
            {
                title = Text("UICommon_Tip"),
                content = $"{Text("通关第%s1周目解锁", week)}\n{Text("切换周目描述", from, to)}",
                fontSize = 30,
                isShowCanel = false,
            }));
        }
        else if (week != save.RunData.GetCurWeeks(0))
        {
            WindowUI.CloseWindow(WindowID_ForwardGift2);
            Notice.Send(NotifyConst.Clean_ForwardGiftTimer_OnCall);
            save.ClickZhouMuNum = week;
            WindowUI.ShowWindow(save.CustomData[SeenJourney] < week ? WindowID_ZhouMuUnLock : WindowID_ChangeZhouMu);
        }
    }

    private static void Write(SceneObject item, string path, string text) => item.Find(path)?.GetComponent<Label>()?.Text = text;
}
