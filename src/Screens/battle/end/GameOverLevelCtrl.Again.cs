using ClientLogic.GameCommon;
using Screens.Home;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>
/// After a defeat in a chapter, offers to play it again, and after a victory that has opened an island to go there. Who has lost there or in
/// a dream is advised what to improve first, and after a season reads what that has cost. Who needs no advice reads what gets ready meanwhile.
/// </summary>
public sealed partial class GameOverLevelCtrl
{
    private const int FirstChapter = 1;

    [View] private ButtonCtrl AgainBtn = null!;
    [View] private Label AgainText = null!, AdviceText = null!;
    [View] private NextStepRow Help = null!;

    private NextStep? advice;

    /// <summary>Whether the run was for a chapter, and not for a season or a dream.</summary>
    private bool IsChapter => Activity is null && Mode == STATION_TYPE.NORMAL && playedChapter > 0;

    /// <summary>Whether the player can go straight on to the next island. After the first one the chief teaches him at home.</summary>
    private bool HasOpenedIsland => IsChapter && IsWin && playedChapter > FirstChapter
        && (Save.Progress.Chapter() == playedChapter + 1 || Journeys.NewJourney is not null);

    private void GoOn() => CelebrateAndLeave(HasOpenedIsland ? () => HomeWay.GoToNewIslandWithNews(BringFindsHome) : HomeWay.PlayAgain);

    private void ShowAgainButton()
    {
        var isLost = Activity is null && !IsWin;
        var isOffered = isLost && IsChapter;
        var isAdvised = isOffered || (isLost && Mode == STATION_TYPE.SECRET);
        advice = isAdvised ? NextStep.Best : null;
        AgainBtn.SceneObject.SetActive(isOffered || HasOpenedIsland);
        Help.Show(advice, next => CelebrateAndLeave(() => HomeWay.GoHomeThen(BringFindsHome + next)));
        if (Run.HasLostIslands)
            AdviceText.Text = Text("赛季进度已重置");
        else if (!IsWin && Run.IsIslandEasier)
            AdviceText.Text = Text("赛季岛屿变容易");
        else if (isOffered && advice is null)
            AdviceText.Text = RevivalPanel.AdviceText();
        else if (advice is null)
            mSequencePool.EachSecond(() => AdviceText.Text = Save.Arrivals.Sentence);
        else
            AdviceText.Text = "";
    }
}
