using System.Text.RegularExpressions;
using ClientLogic.GameCommon;
using Game.Ui;
using Presses;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>Players who have come far, and choose an earlier journey again.</summary>
public sealed partial class JourneyTests : ScreenTest
{
    private const int Journeys = 3;

    /// <summary>The pages that lie below all, and the windows that show the chapters of the chosen journey with their boxes and feats.</summary>
    private static readonly WindowID[] passedOver =
        [
            WindowID_Main, WindowID_Battle, WindowID_BattleLoad, WindowID_Account,
            WindowID_StageList, WindowID_LayerBox, WindowID_Achieve, WindowID_BattleAchieve,
        ];

    [Fact]
    public void All_windows_but_those_of_the_chapters_say_the_same_in_each_journey()
    {
        ComeHomeWith(static player =>
        {
            Players.Grow(player, Journeys - 1, money: 5000);
            for (var journey = 0; journey < Journeys; journey++)
            {
                player.Run.AddWeeksInfo(Station.Story, journey);
                player.Run.GetWeeksInfo(Station.Story, journey).CurStage = 8 * journey + 9;
            }

            player.Run.SetCurWeeks(Station.Story, Journeys - 1);
            player.Memory.Away = 7200; // the village has found something meanwhile
        });
        ReadWindows(); // some windows greet the player when he sees them for the first time
        ReadWindows(); // what he takes there may fulfil tasks, whose gifts come the next time
        var last = ReadWindows();
        Play("click Button_2/Button\nrun 1\nclick ZhouMuBtn\nrun 0.5\nclick mZhouMuItemTran[0]\nrun 1\nclick ChangeZhouMu/SureBtn\nrun 1");
        Assert.Equal(0, Me.Run.GetCurWeeks(Station.Story));
        Assert.Equal(last, ReadWindows());
    }

    /// <summary>What can be read in each window, without the times that run there.</summary>
    private List<string> ReadWindows()
    {
        var texts = new List<string>();
        foreach (var window in UIResourceDefine.Ids.Except(passedOver))
        {
            Try($"open {(int)window}\nrun 0.3");
            texts.Add($"{window}: {RunningTime().Replace(Sight.Read(window), "")}");
            Try($"close {(int)window}\nrun 0.1");
        }

        for (var windows = 0; windows < 12 && !WindowUI.GetOnlyMain(); windows++)
            Try("back\nrun 1");
        return texts;
    }

    [GeneratedRegex(@"\d+:\d\d(:\d\d)?|(\d+[dhms] ?)+|\d+ min")]
    private static partial Regex RunningTime();
}
