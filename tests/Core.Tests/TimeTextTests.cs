/*
 * Tests how times are shown and how the game follows the server's clock. TimeAPI.Reset sets the
 * server time, and Run advances the game by frames, 60 to a second, so 180 frames add 3 to the
 * clock. A countdown and the counter of battle time are then watched as those frames pass.
 */
using ClientNet.Common;
using Engine;
using Engine.Tests;
using Game.Battle;
using Game.Core;
using Game.Services;
using Qel.Net;
using Qel.Util;

namespace Core.Tests;

public sealed class TimeTextTests : EngineTest
{
    [Fact]
    public void Countdowns()
    {
        // 3725 is 1 hour, 2 minutes and 5 seconds. The leading part does not roll over: 100 hours
        // stay hours, and 3600 seconds in the short form are 60 minutes.
        Assert.Equal(["01:02:05", "100:00:00", "01:01", "60:00"],
            [Utils.GetSecond3String(3725), Utils.GetSecond3String(360000), Utils.GetSecond2String(61), Utils.GetSecond2String(3600)]);
        Assert.Equal(10000, Utils.DateTimeToUnixTimestamp(new(1970, 1, 1, 0, 0, 10), milliseconds: true));
    }

    [Fact]
    public void The_servers_time_runs_on_from_the_login()
    {
        TimeAPI.Reset(1000, 0);
        NetManager.SetNetTime(1000);
        Run(180);
        Assert.Equal(1003, Utils.GetTimeStamp());

        // The server corrects it for all who ask.
        TimeAPI.Reset(5000, 0);
        Assert.Equal((5000, 5000u), (Utils.GetTimeStamp(), TimeAPI.GetTime()));
    }

    [Fact]
    public void A_stall_costs_a_player_no_time()
    {
        var seconds = 10.0;
        // Replaces the real stopwatch before the reset, so that the hour added below is the only
        // time that passes. The start at 10 shows that only the difference counts.
        Singletons.Get<GameClock>().ReadStopwatch = () => seconds;
        TimeAPI.Reset(1000, 0);
        seconds += 3600;
        Run(1);
        // The hour shows in full after one frame: 1000 + 3600 seconds, and the ticks in
        // milliseconds.
        Assert.Equal((4600u, 3_600_000u), (TimeAPI.GetTime(), TimeAPI.GetTick()));
    }

    [Fact]
    public void A_countdown_goes_by_the_servers_clock()
    {
        const uint begin = 1000;
        const int hour = 3600;
        var shown = -1;
        var hasEnded = false;
        TimeAPI.Reset(begin, 0);
        new Game.Ui.Countdown().Start(hour, seconds => shown = seconds, () => hasEnded = true);
        // One and a half seconds, so one whole second has gone.
        Run(90);
        Assert.Equal(hour - 1, shown);

        // The machine has slept for half an hour, and then for another one.
        TimeAPI.Reset(begin + hour / 2, 0);
        Run(60);
        // About 1800 seconds are left after the jump and one more second of frames; the range
        // allows for the moment at which the display last changed.
        Assert.InRange(shown, hour / 2 - 2, hour / 2);
        TimeAPI.Reset(begin + hour, 0);
        Run(120);
        Assert.True(hasEnded);
    }

    [Fact]
    public void Each_second_of_battle_counts_once_and_is_kept_in_the_background()
    {
        var application = new SceneObject("Main").AddComponent<ApplicationEvent>();
        Run(60);
        // Outside a battle no second counts.
        Assert.Equal(0, PlayerPrefsMgr.Instance.gametime.value);
        Singletons.Get<BattleState>().mInGame = true;
        Run(119);
        Assert.Equal(2, PlayerPrefsMgr.Instance.gametime.value);
        // False means a return to the foreground, which must save nothing; only the pause with
        // true writes the 2 seconds.
        application.OnApplicationPause(false);
        Assert.False(PlayerPrefsEncrypt.HasKey("PlayerPrefsMgr_gametime"));
        application.OnApplicationPause(true);
        Assert.Equal(2, PlayerPrefsEncrypt.GetInt("PlayerPrefsMgr_gametime"));
    }
}
