using ClientLogic.GameCommon;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>
/// After a defeat in a chapter, offers to play it again. There and after one in a dream it advises the player what to improve first, and
/// after one in a season it says what that has cost. Who needs no advice reads what gets ready meanwhile.
/// </summary>
public sealed partial class GameOverLevelCtrl
{
    [View] private ButtonCtrl AgainBtn = null!;
    [View] private Label AgainText = null!, AdviceText = null!;
    [View] private NextStepRow Help = null!;

    private void ShowAgainButton()
    {
        var isLost = Activity is null && !IsWin;
        var isOffered = isLost && Mode == STATION_TYPE.NORMAL && playedChapter > 0;
        var isAdvised = isOffered || (isLost && Mode == STATION_TYPE.SECRET);
        var step = isAdvised ? NextStep.Best : null;
        AgainBtn.SceneObject.SetActive(isOffered);
        Help.Show(step, static next => CelebrateAndLeave(() => HomeWay.GoHomeThen(next)));
        if (Run.HasLostIslands)
            AdviceText.Text = Text("赛季进度已重置");
        else if (!IsWin && Run.IsIslandEasier)
            AdviceText.Text = Text("赛季岛屿变容易");
        else if (isOffered && step is null)
            AdviceText.Text = Text("再战_走位");
        else if (step is null)
            mSequencePool.EachSecond(() => AdviceText.Text = Save.Arrivals.Sentence);
        else
            AdviceText.Text = "";
    }
}
