using System.Numerics;
using Game.Battle;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Home;

/// <summary>A chapter as an island in the sky. A touch makes it the one that is played next.</summary>
public sealed partial class StageItemCtrl : MediatorCtrlBase
{
    /// <summary>The number of chapters after which the hero mode comes.</summary>
    private const int LastChapterBeforeHeroMode = 6;

    /// <summary>How opaque the neighbours of the island in the middle are.</summary>
    private const float NeighbourAlpha = 0.7f;

    [View] private SceneObject commonparent = null!, commingparent = null!;
    [View(Optional = true)] private SceneObject? CheckMark;
    [View(Optional = true)] private Travellers? mTravellers;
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

    /// <summary>Called with the chapter when the player wants to see what it can drop.</summary>
    public Action<int>? OnRuleCall { get; set; }

    private static Stage_Level_stagechapterModel Chapters => Tables.Stage_Level_stagechapter;

    /// <param name="parentCtrl">The page on which the player can choose the chapter; null where it is only shown.</param>
    public void Init(int journey, int stage, MainUIPageBattleCtrl? parentCtrl)
    {
        mainCtrl = parentCtrl;
        this.journey = journey;
        stageId = stage;
        lastHeroChapter = Chapters.GetMaxChapter_Hero();
        Text_Content.Text = "";
        commonparent.SetActive(!bCommingSoon);
        commingparent.SetActive(bCommingSoon);
        Text_CommingSoon.Color = Chapters.GetChapterColor(stage);
        UpdateStageItem();
        // Where the chapter is only shown, touches go through to what is behind it.
        Button_Click.SceneObject.SetActive(parentCtrl is not null);
        Button_Click.onClick = OnSelected;
        mRuleBtn.onClick = () => OnRuleCall?.Invoke(stageId);
        SpriteManager.GetMain($"MainUI_Chapter{stageId:D2}", StageIcon);
        OnLanguageChange();
    }

    /// <summary>Updates whether the chapter is open, and whether it is the chosen one.</summary>
    public void UpdateStageItem()
    {
        IsOpen = stageId <= Save.Progress.Chapter();
        // The first chapter waits for the end of the prologue, in journeys that have one.
        if (stageId == 1 && journey == 0 && Tables.CarnivalWeeks.GetConf(Station.Story, weekID: 0)?.BeginStageIndex == 0)
            IsOpen = Save.GetGuideStageNum() == Chapters.GetCurrentMaxLevel(chapter: 0)
                || Save.RunData.GetCurWeeksInfo(Station.Story).CurStage >= 2;
        var isChosen = stageId == GameLogic.Hold.BattleData.Level_CurrentStage;
        CheckMark?.SetActive(isChosen);
        if (isChosen)
            mTravellers?.Show();
        // On the home screen, only the chosen island has this button. Those of the others would be hidden by the page's own buttons.
        mRuleBtn.SceneObject.SetActive(!IsFirstStage() && (isChosen || mainCtrl is null));
        StageIcon?.PaintMode = mRuleBtnImg.PaintMode = IsOpen ? PaintMode.Normal : PaintMode.Gray;
        mRuleBtn.Interactable = Button_Click.Interactable = IsOpen;
    }

    /// <summary>
    /// Places the island by its distance from the middle of the page. The island in the middle is large and has its texts, its neighbours
    /// are small and pale, and the others cannot be seen.
    /// </summary>
    /// <param name="distance">How many islands this one is below the middle; negative above it.</param>
    /// <param name="neighbourPosition">The position of a neighbour, relative to the middle.</param>
    /// <param name="rowPosition">The position that the list has given the island, relative to the middle.</param>
    /// <param name="neighbourScale">The size of a neighbour.</param>
    public void PlaceBeside(float distance, Vector2 neighbourPosition, Vector2 rowPosition, float neighbourScale)
    {
        var distanceFromMiddle = MathF.Abs(distance);
        var closeness = Math.Clamp(1 - distanceFromMiddle, 0, 1);
        closeness *= closeness * (3 - 2 * closeness); // eases in and out
        if (Island?.Transform is RectTransform island)
        {
            island.AnchoredPosition = neighbourPosition * distanceFromMiddle - rowPosition;
            island.LocalScale = new(new Vector2(neighbourScale + (1 - neighbourScale) * closeness), 1);
            // Beyond its neighbours' places, an island fades within half a place.
            var share = Math.Clamp(3 - 2 * distanceFromMiddle, 0, 1);
            Island.Alpha = (NeighbourAlpha + (1 - NeighbourAlpha) * closeness) * share;
            Island.BlocksTouches = Island.Alpha > 0;
        }

        // The texts fade within the first quarter of the way to a neighbour's place.
        Words?.Alpha = Math.Clamp(1 - 4 * distanceFromMiddle, 0, 1);
        Words?.BlocksTouches = distanceFromMiddle < 0.1f;
    }

    public bool IsFirstStage() => stageId == 0;

    public override void OnLanguageChange()
    {
        var rooms = Chapters.GetCurrentMaxLevel(stageId);
        Text_Level.Text = AttributeTexts.Labelled(Text("stagelist_stagelength"), $"{Math.Min(ClearedRooms(rooms), rooms)}/{rooms}");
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
        var progress = Save.RunData.GetCurWeeksInfo(Station.Story);
        if (IsFirstStage())
            return progress.CurStage >= 0 ? Save.GetGuideStageNum() : 0;
        if (stageId == progress.CurStage)
            return progress.StageNum;
        return stageId < progress.CurStage ? rooms : 0;
    }
}
