using System.Numerics;
using ClientLogic.GameCommon;
using Game.App;
using Game.Battle;

namespace Screens.Home;

/// <summary>The islands, one for each chapter of the journey.</summary>
public sealed partial class MainUIPageBattleCtrl
{
    /// <summary>The last chapter that is played by day. The islands of later chapters have a night sky.</summary>
    private const int LastDayChapter = 20;

    /// <summary>The height of an island in the list.</summary>
    private const float StageHeight = 391;

    /// <summary>Added to a movement before it is rounded to whole islands, so that a fifth of the way is enough for the next one.</summary>
    private const float ExtraPull = 0.3f;

    /// <summary>The usual height of the page, and the extra height with which the neighbours of an island reach their full size.</summary>
    private const float UsualHeight = 1280, ExtraHeight = 400;

    /// <summary>The scale of the islands beside the one in the middle, on a page of the usual height and on a high one.</summary>
    private const float NeighbourScale = 0.21f, HighNeighbourScale = 0.38f;

    /// <summary>Where the island below is, relative to the one in the middle, on a page of the usual height and on a high one.</summary>
    private static readonly Vector2 belowPosition = new(182, -304), highBelowPosition = new(110, -434);

    /// <summary>Where the island above is, in the same two cases.</summary>
    private static readonly Vector2 abovePosition = new(-165, 266), highAbovePosition = new(-70, 345);

    [View] private Image Sky = null!;

    private readonly List<StageItemCtrl> stageCells = [];
    private ScrollRectBase islands = null!;
    private int firstStage, maxStage;

    /// <summary>The name of the picture of the sky over the shown islands.</summary>
    internal string SkyName { get; private set; } = "home.sky";

    /// <summary>Called when the player has chosen a chapter.</summary>
    public void ShowSelectStage(StageItemCtrl? chosen)
    {
        OnLanguageChange();
        SkyName = Math.Max(firstStage, Run.Level_CurrentStage) > LastDayChapter ? "home.sky.night" : "home.sky";
        SpriteManager.GetMain(SkyName, Sky);
        foreach (var item in stageCells)
            item.UpdateStageItem();
        if (chosen is not null)
            islands.SetPage(stageCells.IndexOf(chosen), animate: true);
    }

    /// <summary>Shows the islands to whoever swipes towards the page for the first time, since it opens only when he lets go.</summary>
    public void ShowBeforeOpening()
    {
        if (stageCells.Count > 0 || Run.Station != STATION_TYPE.NORMAL)
            return;
        ShowStages();
        UpdateLayer();
    }

    private void InitIslands()
    {
        islands = mInsideCtrl.SceneObject.GetComponent<ScrollRectBase>()!;
        islands.ValueChanged = _ => ArrangeIslands();
        islands.EndDrag = _ => ChooseScrolledStage();
    }

    /// <summary>Chooses the chapter to which the player has scrolled, or the last open one before it.</summary>
    private void ChooseScrolledStage()
    {
        // The page can be touched while it glides past, before it was ever opened.
        if (stageCells.Count == 0)
            return;
        var chosenIndex = Run.Level_CurrentStage - firstStage;
        var movedIslands = Content.AnchoredPosition.Y / StageHeight - chosenIndex;
        var index = islands.currentPage;
        if (index == chosenIndex)
            index += (int)MathF.Round(movedIslands + MathF.CopySign(ExtraPull, movedIslands));
        index = Math.Clamp(index, 0, maxStage - firstStage);
        while (index > 0 && !stageCells[index].IsOpen)
            index--;
        stageCells[index].OnSelected();
    }

    /// <summary>Places the islands so that one is large in the middle, with its neighbours small beside it.</summary>
    private void ArrangeIslands()
    {
        var extraHeightRatio = Math.Clamp((islands.Rect.Size.Y - UsualHeight) / ExtraHeight, 0, 1);
        var neighbourScale = float.Lerp(NeighbourScale, HighNeighbourScale, extraHeightRatio);
        var spotBelow = Vector2.Lerp(belowPosition, highBelowPosition, extraHeightRatio);
        var spotAbove = Vector2.Lerp(abovePosition, highAbovePosition, extraHeightRatio);
        var middleIndex = Content.AnchoredPosition.Y / StageHeight;
        foreach (var (i, item) in stageCells.Index())
        {
            var neighbourPosition = i > middleIndex ? spotBelow : spotAbove;
            item.PlaceBeside(i - middleIndex, neighbourPosition, new(0, (middleIndex - i) * StageHeight), neighbourScale);
        }
    }

    private void ShowStages()
    {
        var journey = Save.RunData.GetCurWeeks(Station.Story);
        firstStage = Tables.CarnivalWeeks.GetConf(Station.Story, journey)?.BeginStageIndex ?? 1;
        maxStage = Tables.Stage_Level_stagechapter.GetMaxChapter(Station.Story);
        var current = Run.Level_CurrentStage;
        if (Run.Station == STATION_TYPE.NORMAL && (current < firstStage || current > maxStage))
            Run.Level_CurrentStage = current = Save.Progress.Chapter();
        foreach (var item in stageCells)
            item.SceneObject.SetActive(false);
        for (var stage = firstStage; stage <= maxStage; stage++)
            PlaceStage(stage - firstStage, journey, stage);
        ShowSelectStage(chosen: null);
        islands.SetWhole(StageHeight, maxStage - firstStage + 1);
        islands.SetLocks([.. stageCells.Select(static item => !item.IsOpen)]);
        islands.SetPage(Math.Max(0, current - firstStage), animate: false);
        ArrangeIslands();
    }

    private void PlaceStage(int index, int journey, int stage)
    {
        if (index == stageCells.Count)
        {
            var itemObject = Singletons.Get<Templates>().Make("UIPanel/MainUI/Battle/stageitem");
            GameTools.SetParentNormal(itemObject, Content);
            var item = itemObject.GetOrAddComponent<StageItemCtrl>();
            item.OnRuleCall = chapter => OnOpenDropRule(showType: 0, chapter);
            stageCells.Add(item);
        }

        stageCells[index].SceneObject.SetActive(true);
        stageCells[index].Init(journey, stage, this);
    }

    private void ShowChapterRange()
    {
        var start = firstStage == 0 ? Text("序章") : firstStage.ToString();
        var isSingleChapter = firstStage == maxStage;
        var journey = Text("当前周目");
        var range = Text(isSingleChapter ? "（%s1章）" : "（%s1-%s2章）", start, maxStage);
        ZhouMuDescText.Text = Texts.IsNeedRightToLeft ? range + journey : journey + range;
    }

    /// <summary>Celebrates a chapter that has opened since the player was here last.</summary>
    private void CelebrateNewStage()
    {
        if (!Save.Progress.CheckFirstChapter())
        {
            Notice.Send(NotifyConst.MainUI.MainUI_StartGuideCard);
            return;
        }

        UpdateLayer();
        Run.Level_CurrentStage = Save.Progress.Chapter();
        ShowStages(); // so that the new chapter is already shown behind the window
        CelebrateLater(static () =>
        {
            Save.Progress.MarkFirstChapterSeen();
            WindowUI.ShowWindow(WindowID.WindowID_UnlockStage, new UnlockStageProxy(new() { StageID = Run.Level_CurrentStage }));
        }, Save.Progress.MarkFirstChapterSeen);
    }

    /// <summary>
    /// Opens a celebration once all gains of the last battle have landed, which would fly over it, and no other window is open. It waits for
    /// the next frame: who is led to this page may be led on to a window.
    /// </summary>
    /// <param name="skip">Called in its place when the player has set off meanwhile, who is not held up.</param>
    private void CelebrateLater(Action celebrate, Action skip, float delaySeconds = 0) => mSequencePool.After(delaySeconds, () =>
    {
        const float retrySeconds = 0.1f;
        if (WindowUI.IsWindowOpened(WindowID.WindowID_Mask))
            skip();
        else if (WaitingOffers.IsPlayerPassing || Singletons.Get<CurrencyFlights>().IsAnyOnItsWay || !WindowUI.IsHomeFree)
            CelebrateLater(celebrate, skip, retrySeconds);
        else
            celebrate();
    });
}
