/*
 * Drives the battle modes through a running game: Play sends newline-separated steps such as
 * setting the day, waiting for a window or clicking a button, and the assertions read the game's
 * global state afterwards. A test usually sets the day, calls ModeStart.Begin and waits for Battle
 * before it touches the hero, the room or the save. That order matters, because GameLogic.Self and
 * GameLogic.Release.Mode are read as parts of a battle under way. Tests of broken-off runs call
 * StartAgain in between and come back through the enter button.
 */
using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Qel.Util;
using Screens.Shared;
using TableTool;

namespace Screens.Tests;

/// <summary>Battles beside the chapters, begun as their pages begin them.</summary>
public sealed class ModeTests : ScreenTest
{
    /// <summary>
    /// xUnit builds a new instance for each case, so every row of a theory comes home anew before
    /// its own steps.
    /// </summary>
    public ModeTests() => ComeHome();

    /// <summary>
    /// The ELITE row names no day and so falls back on the default, day 1. The other rows name the
    /// day on which their stage is to be begun.
    /// </summary>
    [Theory]
    [InlineData(STATION_TYPE.ELITE, 1)]
    [InlineData(STATION_TYPE.FESTIVAL, 20001, 12)]
    [InlineData(STATION_TYPE.SEASON, 14001, 7)]
    [InlineData(STATION_TYPE.IMMORTAL, 13001, 4)]
    [InlineData(STATION_TYPE.GUARD_TRIBE, 11001, 12)]
    public void Every_mode_begins_in_its_own_stage_and_goes_on_there(STATION_TYPE mode, int stage, int day = 1)
    {
        Play($"day {day}\nrun 1");
        Assert.True(new ModeStart(mode).Begin(stage));
        Play("wait Battle\nrun 4");
        GameLogic.Self!.m_EntityData.ExcuteAttributes("HPMax% + 9000"); // these battles expect somebody who has played for days
        Play("bot 12");
        // Both values are compared as one pair, so the right mode on a wrong stage fails too.
        Assert.Equal((mode, stage), (GameLogic.Hold.BattleData.Station, GameLogic.Release.MapCreatorCtrl.StagetID));
        var room = GameLogic.Release.Mode.GetCurrentRoomID();
        // The room is compared again after the restart. If it were 0 here, a match there would not
        // show that any progress had been kept.
        Assert.True(room > 0);

        // The game stops, and the player goes on.
        StartAgain();
        // The day is given again after the restart, before entering, so that the run is offered on
        // the same day it was begun.
        Play($"day {day}\nclick enterGameButton\nwait Main 20\nrun 2\nclick CheckBattleInUIPanel/Button_Sure\nwait Battle\nrun 4");
        Assert.Equal((mode, stage, room),
            (GameLogic.Hold.BattleData.Station, GameLogic.Release.MapCreatorCtrl.StagetID, GameLogic.Release.Mode.GetCurrentRoomID()));
    }

    /// <summary>
    /// The SEASON row stays on day 7 and refuses the run, after which the first window must be
    /// gone. The FESTIVAL row moves from day 12 to 19 while the first window is open and then
    /// accepts; here that window must still be open after the second question is confirmed.
    /// </summary>
    [Theory]
    [InlineData(STATION_TYPE.SEASON, 14001, 7, 7, "Button_Refuse", "PopWindow2", "SureBtn", false)]
    [InlineData(STATION_TYPE.FESTIVAL, 20001, 12, 19, "Button_Sure", "PopWindow", "Button_Sure", true)]
    public void Questions_about_a_broken_off_run_lie_above_the_first(STATION_TYPE mode,
        int stage, int day, int next, string answer, string question, string sure, bool stays)
    {
        Play($"day {day}\nrun 1");
        Assert.True(new ModeStart(mode).Begin(stage));
        Play("wait Battle\nrun 4");
        StartAgain();
        // The day changes only after CheckBattleIn has appeared, so the answer is given on another
        // day than the offer. The last click has to reach the second question while the first may
        // still be open beneath it.
        Play($"day {day}\nclick enterGameButton\nwait CheckBattleIn 20\nrun 2\nday {next}\nrun 1\nclick CheckBattleIn/{answer}\nwait {question}\nrun 1\nclick {question}/{sure}\nrun 1");
        Assert.Equal(stays, WindowUI.IsWindowOpened(WindowID.WindowID_CheckBattleIn));
    }

    [Theory]
    [InlineData(STATION_TYPE.FESTIVAL, 20001, 12, 19)]
    [InlineData(STATION_TYPE.SEASON, 14001, 7, 16)]
    [InlineData(STATION_TYPE.IMMORTAL, 13001, 4, 7)]
    [InlineData(STATION_TYPE.GUARD_TRIBE, 11001, 12, 16)]
    public void A_broken_off_run_is_not_offered_once_its_event_has_closed(STATION_TYPE mode, int stage, int day, int closed)
    {
        Play($"day {day}\nrun 1");
        Assert.True(new ModeStart(mode).Begin(stage));
        Play("wait Battle\nrun 4");
        StartAgain();
        // Three seconds pass on the main page, one more than the resuming test allows before it
        // clicks the same window, so its absence is not a matter of looking too early.
        Play($"day {closed}\nclick enterGameButton\nwait Main 20\nrun 3");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_CheckBattleIn));
    }

    [Fact]
    public void An_outfit_chosen_for_a_revival_that_was_refused_is_not_worn_in_the_next_battle()
    {
        var save = LocalSave.Instance;
        save.BattleIn!.serveruserid = save.GetServerUserID(); // he has fought before
        save.SetSaiJiFashionInfo(id: 1, level: 1, charID: 0);
        Assert.True(new ModeStart(STATION_TYPE.ELITE).Begin(1));
        Play("wait Battle\nrun 4");
        // -1 stands for no outfit worn; the outfit with id 1 stored above must not have reached
        // this battle.
        Assert.Equal(-1, save.BattleIn.SelfCurWearFashionID);
    }

    [Fact]
    public void A_defence_rests_behind_a_list_of_encounters()
    {
        Assert.True(new ModeStart(STATION_TYPE.ELITE).Begin(1));
        Play("wait Battle\nrun 4\nclose LevelUp\nrun 0.5");
        WindowUI.ShowWindow(WindowID.WindowID_WonderfulFightPauseUI);
        Play("run 1");
        Assert.True(GameLogic.Paused);
        Read("No encounters yet");
        Play("click ContinueBtn\nrun 1");
        Assert.False(GameLogic.Paused);
    }

    [Fact]
    public void A_battle_without_wonder_leaves_its_gauge_at_the_edge()
    {
        Assert.True(new ModeStart(STATION_TYPE.ELITE).Begin(1));
        Play("wait Battle\nrun 4\nclose LevelUp\nrun 0.5");
        // Single also demands that exactly one node bears this name. The reference is kept, so the
        // same gauge is measured after the battle has been left.
        var gauge = Singletons.Get<Scene>().Objects.Single(static node => node.Name == "wonderfulInfo").Transform;
        var position = gauge.LocalPosition;
        Play("click Button_Pause\nrun 1\nclick Button_Home\nrun 1\nclick Button_Sure\nrun 3");
        Assert.Equal(position, gauge.LocalPosition);
    }

    [Fact]
    public void The_gauge_of_wonder_hides_no_sign()
    {
        Play("day 12\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 1");
        var book = new SceneObject("book", GameNode.m_Room);
        book.Transform.Position = new(6, 0, 0); // at the right edge of the room
        book.AddComponent<GuideArrowCtrl>().index = GuideArrowCtrl.Target.Book;
        // The index is set only after the component has been added, so the object is switched off
        // and on to enable it once more with its target known.
        book.SetActive(false);
        book.SetActive(true);
        Play("run 0.1");
        var nodes = Singletons.Get<Scene>().Objects;
        var gauge = (RectTransform)nodes.Single(static node => node.Name == "wonderfulInfo").Transform;
        var sign = nodes.Last(static node => node.Name == "Guide_Arrow");
        var textWidth = sign.Find("Text")!.GetComponent<Label>()!.PreferredWidth;
        // Position plus half the text width gives the right end of a centred text. It must lie
        // between 0 and the left edge of the gauge.
        Assert.InRange(sign.Transform.Position.X + textWidth / 2, 0, gauge.ScreenRect.Min.X);
        const int nameWidth = 100;
        // The same rule for a name asked to stand at the right edge of the design width: with a
        // width of 100, the corrected X plus 50 may not pass the gauge's left edge.
        Assert.InRange(Utils.KeepOnScreen(new(GameLogic.DesignWidth / 2, 0, 0), nameWidth).X + nameWidth / 2, 0, gauge.ScreenRect.Min.X);
    }

    [Fact]
    public void A_room_says_how_much_wonder_it_brings_and_the_first_one_what_it_is_for()
    {
        Play("day 12\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 4\nclick WonderfulFightInfo/Button_Start\nrun 1\nclose LevelUp\nrun 0.5");
        GameLogic.Release.Mode.RoomGenerate!.EnterDoor("");
        Read("Wonder +25", seconds: 3);
        Read("a full gauge brings an encounter", seconds: 3);
    }

    [Fact]
    public void With_a_collection_box_the_offerings_of_a_room_bring_wonder()
    {
        const int collectionBox = 9900010, roomWonder = 25, boxWonder = 5;
        Play("day 12\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 4\nclick WonderfulFightInfo/Button_Start\nrun 1\nclose LevelUp\nrun 0.5");
        GameLogic.Self!.AddSkill(collectionBox);
        GameLogic.Release.Mode.RoomGenerate!.EnterDoor("");
        Play("run 2");
        // Monsters may come in later waves, so the room is cleared once a second for ten seconds.
        // ToArray takes a copy first, since a kill may change the collection being walked.
        for (var second = 0; second < 10; second++)
        {
            foreach (var monster in GameLogic.Release.Entity.GetEntities().ToArray())
                if (!monster.IsSelf)
                    monster.KillSelf(false);
            Play("run 1");
        }

        // An exact sum, 25 + 5 = 30: the box must count once for the room, not once for each
        // monster killed.
        Assert.Equal(roomWonder + boxWonder, LocalSave.Instance.Notes["WonderfulValue"]);
    }

    [Fact]
    public void Who_had_no_skill_of_wonder_to_give_away_is_not_asked_again_in_the_next_room()
    {
        Play("day 12\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 4\nclick WonderfulFightInfo/Button_Start\nrun 1\nclose LevelUp\nrun 0.5");
        foreach (var skill in GameLogic.Self!.GetWonderfulSkills())
            GameLogic.Self.RemoveSkill(skill);
        // The question is raised while the hero has no such skill left, then closed. Entering the
        // next room must not open it again.
        WonderfulFightData.ShowInfo(NotifyConst.On_RemoveWonderfulSkill);
        Play("run 0.5\nclick WonderfulFightInfo/Button_Close\nrun 0.5");
        GameLogic.Release.Mode.RoomGenerate!.EnterDoor("");
        Play("run 3");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_WonderfulFightInfo));
    }

    [Fact]
    public void The_chiefs_hut_falls_when_five_have_got_in_and_what_was_found_is_shown()
    {
        Play("day 12\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 4\nclick WonderfulFightInfo/Button_Start\nrun 1\nclose LevelUp\nrun 0.5");
        var rooms = GameLogic.Release.Mode.RoomGenerate!;
        // Setting the room first lets the door lead straight to the tower room, which the
        // assertion below confirms.
        rooms.SetCurrentRoomID(3);
        rooms.EnterDoor("");
        Play("run 3\nclose LevelUp\nrun 0.5");
        Assert.True(GameLogic.Release.MapCreatorCtrl.IsTowerRoom());
        Assert.Equal(1, GameLogic.Hold.BattleData.GetTowerHPPercent());
        Read("Something comes through the door!");
        LocalSave.Instance.AddBattleReward(new(type: 1, id: Currency.Gold, count: 73));
        // The hero must outlive the siege without deciding it: he cannot be hurt, and in the loop
        // he is kept from attacking, so the intruders get through.
        GameLogic.Self!.m_EntityData.Modify_Invincible(true);
        var shares = new List<float>();
        // Samples the hut's health once a second until the result window opens, for at most 120
        // samples.
        for (var second = 0; second < 120 && !WindowUI.IsWindowOpened(WindowID.WindowID_ResultUI); second++)
        {
            GameLogic.Self.m_AttackCtrl!.SetCanAttack(false);
            shares.Add(GameLogic.Hold.BattleData.GetTowerHPPercent());
            Play("run 1");
        }

        Assert.Contains(0.8f, shares);
        // Health is a fraction that may fall only in fifths: 0.8 * 5 = 4 passes, while 0.5 * 5 =
        // 2.5 is half a step away from a whole number and fails.
        Assert.All(shares, static share => Assert.Equal(MathF.Round(share * 5), share * 5, 0.001f));
        // The stored total is read rather than the 73 added above, so gold gained in other ways
        // does not upset the comparison.
        var gold = LocalSave.Instance.mBattleIn!.RewardDataDict[Currency.Gold].count;
        Play("wait GameOver 10");
        Read($"x{gold}");
    }

    [Fact]
    public void Chapters_have_their_own_rooms_again_after_a_run_without_end()
    {
        Play("day 12\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.FESTIVAL).Begin(20001));
        Play("wait Battle\nrun 4\nclose LevelUp\nrun 0.5\nclick Button_Pause\nrun 1\nclick Button_Home\nrun 1\nclick Button_Sure\nrun 3\nclose CreateName\nclose FestivalUI\nrun 0.5\nclick Button_2/Button\nrun 1");
        // The festival run has been left through the pause menu by now, and chapter 2 must report
        // its own 10 levels.
        Assert.Equal(10, LocalModelManager.Instance.Stage_Level_stagechapter.GetCurrentMaxLevel(2));
    }
}
