using System.Numerics;
using Game.Battle;

namespace Screens.Home;

/// <summary>A chapter as an island in the sky. A touch makes it the one that is played next.</summary>
public sealed partial class StageItemCtrl : MediatorCtrlBase
{
    /// <summary>After this many chapters comes the hero mode.</summary>
    private const int LastChapterBeforeHeroMode = 6;

    /// <summary>How opaque the neighbours of the island in the middle are.</summary>
    private const float NeighbourAlpha = 0.7f;

    [View] private SceneObject commonparent = null!, commingparent = null!;
    [View(Optional = true)] private SceneObject? CheckMark;
    [View] private Label Text_CommingSoon = null!, Text_Content = null!, Text_Stage = null!,
        Text_Name = null!, Text_Info = null!, Text_Level = null!, mRuleText = null!;
    [View(Optional = true)] private Image? StageIcon;
    [View(Optional = true)] private CanvasGroup? Island, Words;
    [View] private Image mRuleBtnImg = null!;
    [View] private ButtonCtrl Button_Click = null!, mRuleBtn = null!;
    [View] public bool bCommingSoon;

    private MainUIPageBattleCtrl? mainCtrl;
    private int journey, stageId, lastHeroChapter;

    public bool IsOpen { get; private set; }

    /// <summary>Shows what the chapter can drop.</summary>
    public Action<int>? OnRuleCall { get; set; }

    private static Stage_Level_stagechapterModel Chapters => Tables.Stage_Level_stagechapter;

    /// <param name="parentCtrl">Null where the chapter is only shown.</param>
    public void Init(int weeks, int stage, MainUIPageBattleCtrl? parentCtrl)
    {
        mainCtrl = parentCtrl;
        journey = weeks;
        stageId = stage;
        lastHeroChapter = Chapters.GetMaxChapter_Hero();
        Text_Content.Text = "";
        commonparent.SetActive(!bCommingSoon);
        commingparent.SetActive(bCommingSoon);
        Text_CommingSoon.Color = Chapters.GetChapterColor(stage);
        UpdateStageItem();
        // Where it is only shown, touches go to what lies behind.
        Button_Click.SceneObject.SetActive(parentCtrl is not null);
        Button_Click.onClick = OnSelected;
        mRuleBtn.onClick = () => OnRuleCall?.Invoke(stageId);
        SpriteManager.GetMain($"MainUI_Chapter{stageId:D2}", StageIcon);
        OnLanguageChange();
    }

    /// <summary>Looks anew at whether the chapter is open and chosen.</summary>
    public void UpdateStageItem()
    {
        var save = Save;
        IsOpen = stageId <= save.Progress.Chapter();
        // The first chapter waits for the end of the prologue, in journeys that have one.
        if (stageId == 1 && journey == 0 && Tables.CarnivalWeeks.GetConf(Station.Story, weekID: 0)?.BeginStageIndex == 0)
            IsOpen = save.GetGuideStageNum() == Chapters.GetCurrentMaxLevel(0)
                || save.RunData.GetCurWeeksInfo(Station.Story).CurStage >= 2;
        var isChosen = stageId == GameLogic.Hold.BattleData.Level_CurrentStage;
        CheckMark?.SetActive(isChosen);
        // On the home screen only the chosen island has this button: those of the others would lie behind the buttons of the page.
        mRuleBtn.SceneObject.SetActive(!IsFirstStage() && (isChosen || mainCtrl is null));
        StageIcon?.Paint = mRuleBtnImg.Paint = IsOpen ? Paint.Normal : Paint.Gray;
        mRuleBtn.Interactable = Button_Click.Interactable = IsOpen;
    }

    /// <summary>
    /// Shows the island as it looks from another one: the one in the middle large and with all that is said about it, its
    /// neighbours small and pale, the others not at all.
    /// </summary>
    /// <param name="distance">How many islands it lies below the middle.</param>
    /// <param name="neighbourPosition">Where a neighbour stands, seen from the middle.</param>
    /// <param name="rowPosition">Where the list has put it.</param>
    public void PlaceBeside(float distance, Vector2 neighbourPosition, Vector2 rowPosition, float scale)
    {
        var far = MathF.Abs(distance);
        var near = Math.Clamp(1 - far, 0, 1);
        near *= near * (3 - 2 * near);
        if (Island?.Transform is RectTransform island)
        {
            island.AnchoredPosition = neighbourPosition * far - rowPosition;
            island.LocalScale = new(new Vector2(scale + (1 - scale) * near), 1);
            Island.Alpha = (NeighbourAlpha + (1 - NeighbourAlpha) * near) * Math.Clamp(3 - 2 * far, 0, 1);
            Island.BlocksTouches = Island.Alpha > 0;
        }

        Words?.Alpha = Math.Clamp(1 - 4 * far, 0, 1);
        Words?.BlocksTouches = far < 0.1f;
    }

    public bool IsFirstStage() => stageId == 0;

    public override void OnLanguageChange()
    {
        var texts = LanguageManager.Instance;
        var rooms = Chapters.GetCurrentMaxLevel(stageId);
        var label = Text("stagelist_stagelength");
        var count = $"{Math.Min(ClearedRooms(rooms), rooms)}/{rooms}";
        Text_Level.Text = texts.IsNeedRightToLeft ? $"{count} : {label}" : $"{label} : {count}";
        Text_Stage.Text = IsFirstStage() ? Text("序章") : Text("ChapterIndex_x", stageId);
        Text_Name.Text = Text($"ChapterName_{stageId}");
        Text_Info.Text = Text($"ChapterInfo_{stageId}");
        Text_CommingSoon.Text = Text(lastHeroChapter == LastChapterBeforeHeroMode ? "stagelist_hero" : "Main_CommingSoon");
        mRuleText.Text = Text("掉落预览");
    }

    public void OnSelected()
    {
        Debug.Log($"OnSelected stageID:{stageId}");
        if (mainCtrl is null || !IsOpen)
            return;
        GameLogic.Hold.BattleData.Level_CurrentStage = stageId;
        mainCtrl.ShowSelectStage(this);
    }

    /// <summary>How many rooms of the chapter are done.</summary>
    private int ClearedRooms(int rooms)
    {
        var week = Save.RunData.GetCurWeeksInfo(Station.Story);
        if (IsFirstStage())
            return week.CurStage >= 0 ? Save.GetGuideStageNum() : 0;
        if (stageId == week.CurStage)
            return week.StageNum;
        return stageId < week.CurStage ? rooms : 0;
    }
}
