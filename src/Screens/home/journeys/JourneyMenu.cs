using Game.App;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>
/// A button that opens the list of journeys, on two pages of the game. The list shows which journey the player is on, which ones are
/// open, and where boxes still wait for him.
/// </summary>
public sealed partial class JourneyMenu : Component
{
    [View] private SceneObject ZhouMuBtnParent = null!, mZhouMuMenu = null!, zhoumucopyitem = null!;
    [View] private ButtonCtrl ZhouMuBtn = null!;
    [View] private Button mZhouMuMask = null!;
    [View] private Label ZhouMuNumText = null!, ZhouMuText = null!;
    [View] private RedNodeCtrl mZhouMuRed = null!;
    [View] private Transform mZhouMuItemTran = null!;

    private readonly Dictionary<int, SceneObject> journeyCells = [];
    private readonly EffectLoader buttonLight = new();

    private static CarnivalWeeksModel Rows => Tables.CarnivalWeeks;

    /// <summary>Shows or hides the button, with the number of the player's journey.</summary>
    /// <param name="from">How many journeys after the first one the player must have opened to see the button.</param>
    /// <param name="light">An effect on the button; 0 for none.</param>
    public void ShowZhouMuBtn(int from, [IdOf("Fx_fx")] int light = 0)
    {
        var isShown = Save.RunData.GetMaxWeeks(Station.Story) >= from;
        ZhouMuBtnParent.SetActive(isShown);
        if (isShown && light > 0)
            buttonLight.PlayUIEffect(light, ZhouMuBtn.Transform);
        ZhouMuText.Text = Text("周目");
        ZhouMuNumText.Text = (Save.RunData.GetCurWeeks(Station.Story) + 1).ToString();
        mZhouMuRed.ShowWarning(Save.Badges.HasJourney());
    }

    /// <summary>Closes the list.</summary>
    public void Close()
    {
        BackKey.Instance.Remove(Close);
        mZhouMuMenu.SetActive(false);
    }

    public void CleanZhouMuItem()
    {
        Close();
        buttonLight.StopLoad();
        foreach (var item in journeyCells.Values)
            item.Destroy();
        journeyCells.Clear();
    }

    protected override void Awake()
    {
        zhoumucopyitem.SetActive(false);
        mZhouMuMask.Click = Close;
        ZhouMuBtn.onClick = () =>
        {
            if (mZhouMuMenu.ActiveSelf)
            {
                Close();
                return;
            }

            mZhouMuMenu.SetActive(true);
            BackKey.Instance.Add(Close);
            CreateZhouMuItem();
        };
    }

    private void CreateZhouMuItem()
    {
        for (var week = 0; week < Rows.GetMaxWeeksNum(Station.Story); week++)
        {
            if (!journeyCells.TryGetValue(week, out var item))
            {
                item = zhoumucopyitem.Copy(mZhouMuItemTran.SceneObject);
                journeyCells[week] = item;
            }

            Fill(item, week, Save.RunData.GetCurWeeks(Station.Story), Save.RunData.GetMaxWeeks(Station.Story));
        }
    }

    private void Fill(SceneObject item, int week, int currentWeek, int maxWeek)
    {
        var row = Rows.GetConf(Station.Story, week);
        var chapters = Text(row?.BeginStageIndex == 0 ? "序章_简化版" : "章节_简化版", row?.BeginStageIndex ?? 1, row?.MaxStage ?? 0);
        item.SetActive(true);
        item.Find("Now")?.SetActive(week == currentWeek && week <= maxWeek);
        item.Find("Gray")?.SetActive(week > maxWeek);
        Write(item, "Image/Text", (week + 1).ToString());
        Write(item, "Now/Text", Text("当前"));
        Write(item, "Text", Text("周目") + chapters);
        if (item.Find("RedNode")?.GetComponent<RedNodeCtrl>() is { } badge)
        {
            badge.SetType(RedNodeType.eWarning);
            badge.Value = week == currentWeek || week > maxWeek ? 0 : CountNews(week);
        }

        item.GetComponent<ButtonCtrl>()?.onClick = () => Choose(week, row);
    }

    /// <summary>The number on the badge of a journey: 1 for a new journey, and else the number of boxes that wait there.</summary>
    private static int CountNews(int week) => Journeys.IsNewJourney(week) ? 1 : Save.Badges.WaitingBoxCount(week);

    private void Choose(int week, CarnivalWeeks? row)
    {
        Close();
        if (week > Save.RunData.GetMaxWeeks(Station.Story))
        {
            var from = row?.BeginStageIndex == 0 ? Text("序章") : Text("ChapterIndex_x", row?.BeginStageIndex ?? 1);
            var to = Text("ChapterIndex_x", row?.MaxStage ?? 0);
            WindowUI.Ask(new()
            {
                content = $"{Text("通关第%s1周目解锁", week)}\n{Text("切换周目描述", from, to)}",
                fontSize = 30,
                isShowCanel = false,
            });
        }
        else if (week != Save.RunData.GetCurWeeks(Station.Story))
        {
            WindowUI.CloseWindow(WindowID_ForwardGift2);
            Notice.Send(NotifyConst.Clean_ForwardGiftTimer_OnCall);
            Journeys.OfferSwitch(week);
        }
    }

    private static void Write(SceneObject item, string path, string text) => item.Find(path)?.GetComponent<Label>()?.Text = text;
}
