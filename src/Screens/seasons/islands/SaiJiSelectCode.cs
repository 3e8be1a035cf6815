using Game.App;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The islands of a week of the season, one below the other. The next battle begins on the chosen one.</summary>
public partial class SaiJiSelectCode : SeasonPage
{
    private const float StageHeight = 330;

    [View] private ScrollView StageScroll = null!;
    [View] private SceneObject StageItemCopy = null!, PanelMask = null!;
    [View] private SceneObject CostPatent = null!;
    [View] private ButtonCtrl Button_Start = null!;
    [View] private Label Text_Start = null!, CostNumText = null!, FreeText = null!;
    [View] private RedNodeCtrl StartRed = null!;

    private CopiedCells<SaiJiStageItem> stages = null!;

    /// <summary>The island that the last victory opened; 0 for none.</summary>
    private int openedStage;

    protected override EventPage PageInfo => new(Edition.Play, Edition.Words($"赛季周目_{Week + 1}名称"));

    private int Week => Save.RunData.GetCurWeeks(Edition.Mode);

    private CarnivalWeeks? Row => Tables.CarnivalWeeks.GetConf(Edition.Mode, Week);

    private bool IsFree => Save.RunData.QuestActivityGameTimes == 0;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        Text_Start.Text = Text("开始挑战");
        CompleteText.Text = Text("全部通关");
        SaiJiStarBtnText.Text = Text("星级");
    }

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name)
        {
            case NotifyConst.MainUI.MainUI_LayerUpdate:
                InitUI(scrolls: false);
                break;
            case NotifyConst.Change_ZhouMu_OnCall:
                InitUI(scrolls: true);
                ShowTorches();
                break;
            case NotifyConst.On_SaiJiStarNum_Update_OnCall:
                ShowStars(isJustWon: false);
                break;
            case NotifyConst.On_SaiJiStar_Open_OnCall:
                LightUpStars();
                break;
        }
    }

    protected override void OnInit()
    {
        base.OnInit();
        stages = new(StageItemCopy.GetComponent<SaiJiStageItem>()!, StageScroll.Content!.SceneObject);
        Button_Start.onClick = OnClickPlay;
        InitWeeks();
        InitTorches();
    }

    protected override void OnClose()
    {
        base.OnClose();
        // Who does not wait for the end of a celebration sees it the next time. Only then is the new island chosen.
        if (PanelMask.ActiveSelf)
            Save.SetCustomData(PlayerSlot.OpenedSeasonStage, openedStage);
        foreach (var stage in stages.Shown)
            stage.onClose();
        StopWeekEffects();
        StopTorches();
    }

    protected override void Fill(bool isOpening)
    {
        InitUI(scrolls: true);
        ShowTorches();
        StartRed.ShowWarning(IsFree);
        CostPatent.SetActive(!IsFree);
        CostNumText.Text = $"x{GameConfig.GetModeLevelKey()}";
        FreeText.Text = IsFree ? Text("免费") : "";
    }

    /// <summary>Shows the islands. If one was just won, nothing can be pressed until that has been celebrated.</summary>
    /// <param name="scrolls">Whether the list moves to the chosen island.</param>
    private void InitUI(bool scrolls)
    {
        var firstStage = Row?.BeginStageIndex ?? 0;
        var lastStage = Row?.MaxStage ?? -1;
        var chosenStage = Save.CustomData[PlayerSlot.SeasonStage];
        openedStage = Save.CustomData[PlayerSlot.OpenedSeasonStage];
        if (Row is not null && (chosenStage < firstStage || chosenStage > lastStage))
            Save.SetCustomData(PlayerSlot.SeasonStage, firstStage);
        PanelMask.SetActive(openedStage > 0 && openedStage >= firstStage && openedStage <= lastStage + 1);
        stages.Show([.. Enumerable.Range(firstStage, Math.Max(0, lastStage - firstStage + 1))], (cell, stage) =>
        {
            cell.InitData(Edition, Week, stage, openedStage);
            if (openedStage == stage + 1)
                cell.PlaySuccessEffect(delayTime: 0.5f);
            else if (openedStage == stage)
                cell.PlayStageUnLockEffect(delayTime: 1.5f, () => PanelMask.SetActive(false));
        });
        if (scrolls)
            ScrollTo(chosenStage - firstStage);
        Save.SetCustomData(PlayerSlot.OpenedSeasonStage, 0);
        ShowWeek(isJustWon: lastStage >= firstStage && lastStage < openedStage);
    }

    private void ScrollTo(int index)
    {
        var column = StageScroll.Content!.SceneObject.GetComponent<ColumnLayout>()!;
        StageScroll.StopMovement();
        var top = (StageHeight + column.Spacing.Y) * index;
        var lowest = Math.Max(0, column.PreferredLength - StageScroll.Rect.Size.Y);
        StageScroll.Content.AnchoredPosition = new(0, Math.Clamp(top, 0, lowest));
    }

    /// <summary>If the player has several outfits, he chooses one in a window that begins the battle itself.</summary>
    private void OnClickPlay()
    {
        if (!IsFree && Save.GetKey() < GameConfig.GetModeLevelKey())
            WindowUI.ShowWindow(WindowID.WindowID_KeyBuy);
        else if (Save.IsShowSelectFashion(needNum: 2))
            WindowUI.ShowWindow(WindowID.WindowID_XuanZeShiZhuangUI);
        else
            SeasonStart.Begin(Edition, Array.Find(Save.RunData.FashionBox.FashionList.ToArray(), static fashion => fashion.Key >= 0));
    }
}

/// <summary>The islands of the other season.</summary>
public sealed class SaiJiSelect2Code : SaiJiSelectCode;
