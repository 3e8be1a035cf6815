using ClientLogic.GameCommon;
using Game.Battle;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>Rooms of all kinds in all modes go on as they were.</summary>
public sealed class ResumedRoomTests : RunTest
{
    /// <summary>Practice is left for good.</summary>
    public static TheoryData<STATION_TYPE> Modes => [.. Enum.GetValues<STATION_TYPE>().Where(static mode => mode != STATION_TYPE.TRAINING)];

    /// <summary>Whatever row the room has: one with waves would wait for them for ever.</summary>
    [Theory]
    [InlineData(2067)]
    [InlineData(2068)]
    public void A_quiet_room_is_quiet_and_lets_him_go_though_the_game_is_closed_there(int room)
    {
        const int quiet = 2069, waves = 15007010;
        SetOff();
        PlayUntil(AreDoorsOpen);
        var here = Map.RoomID + 2;
        Record.mEnterSceneIds[$"{Map.StagetID}_{here}"] = waves;
        ComeBack();
        for (var door = 0; door < Record.m_RoomChildList.Count; door++)
        {
            Record.m_RoomConfigList[door] = quiet;
            Record.m_RoomChildList[door] = room;
        }
        Leap(here);
        Assert.True(Map.IsSpecialRoom());
        ComeBack();
        Assert.Equal((here, true, 0), (Map.RoomID, Map.IsSpecialRoom(), Foes()));
        PlayUntil(AreDoorsOpen);
        ComeBack();
        PlayUntil(() => Map.RoomID > here);
    }

    /// <summary>A newer version of the game does not have all maps of the one before it.</summary>
    [Fact]
    public void A_room_whose_map_is_gone_has_another_one_of_its_chapter()
    {
        const int Gone = 999999;
        SetOff();
        PlayUntil(static () => Foes() > 0);
        Record.TmxID = Gone;
        Record.Refresh();
        ComeBack();
        Assert.Contains(Map.MapID, GameLogic.Hold.BattleData.mModeData!.GetTmxIds(Map.week_id, Map.StagetID, Map.RoomID)!);
        Assert.Equal(Map.MapID, Record.TmxID);
    }

    /// <summary>
    /// In each mode the game is closed in the fight, when it is won, at the room's
    /// event and at its open doors; the tables say which kinds of rooms there are.
    /// </summary>
    [Theory]
    [MemberData(nameof(Modes))]
    public void Each_kind_of_room_goes_on_as_it_was(STATION_TYPE mode)
    {
        var day = SetOff(mode);
        var wrong = new List<string>();
        PlayUntil(AreDoorsOpen);
        foreach (var kind in RoomKind.Of(mode))
        {
            // Whoever comes back at open doors finds the next room as the record has it.
            var next = Map.RoomID + 2;
            Record.mEnterSceneIds[$"{Map.StagetID}_{next}"] = kind.Room;
            Record.Refresh();
            Close("before the room", isWon: true);
            kind.Pin();
            Leap(next);
            PlayUntil(() => Foes() > 0 || AreDoorsOpen());
            var room = $"room {next}, {kind}, ";
            if (Foes() > 0)
                Close(room + "in the fight", isWon: false);
            PlayUntil(() => Rooms.CanOpenDoor() || AreDoorsOpen());
            Play("run 0.2");
            Close(room + "won", isWon: true, hasSigns: false); // those of the fight go with it
            PlayUntil(() => Host() != default || AreDoorsOpen());
            if (Host() != default)
                Close(room + "at its event", isWon: true);
            PlayUntil(() => AreDoorsOpen() && Host() == default);
            Play("run 1");
            Close(room + "at its open doors", isWon: true);
            Assert.True(AreDoorsOpen(), string.Join("\n", [.. wrong, room + "the doors stay shut"]));
        }

        var last = GameLogic.Hold.BattleData.mModeData!.GetMaxLayer();
        if (Map.RoomID < last - 1)
            Leap(last);
        Hero.m_EntityData.ExcuteAttributes("Attack% + 10000000"); // nobody is as strong as that in his first stage
        Hero.m_EntityData.Modify_Invincible(true);
        Play(string.Concat(Enumerable.Repeat("bot 60\n", 5)) + "run 1"); // each time he looks for a new way to the last of them
        if (WindowUI.IsWindowOpened(WindowID_BabyTalent)) // a god waits behind the realm
        {
            Play("click LeaveBtn\nrun 1");
            if (WindowUI.IsWindowOpened(WindowID_BabyTalent))
                Play("click Button_Sure\nrun 1");
            Play("bot 60\nrun 1");
        }

        Assert.Equal((last, false, true),
            (Map.RoomID, Hero.GetIsDead(), WindowUI.GetView(WindowID_GameOver)?.FindDeep("TitleWon")?.ActiveSelf));
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));

        void Close(string when, bool isWon, bool hasSigns = true)
        {
            var expected = State();
            var time = Record.EndlessLeftTime;
            var life = Hero.m_EntityData.CurrentHP;
            var shown = Shown();
            StartAgain();
            Play($"day {day}\n{GoOn}");
            Errors.Clear();
            if (State() is var now && now != expected)
                wrong.Add($"{when}\n {expected}\n {now}");
            if (isWon && Foes() > 0)
                wrong.Add($"{when}: {Foes()} are there again");
            if (Rooms.CanRandomTmx(Map.MapID))
                wrong.Add($"{when}: the next room can look the same");
            if (Record.EndlessLeftTime > time || isWon && Hero.m_EntityData.CurrentHP > life)
                wrong.Add($"{when}: {Record.EndlessLeftTime} seconds of {time}, life {Hero.m_EntityData.CurrentHP} of {life}");
            for (var wait = 0; hasSigns && wait < 5 && shown.Except(Shown()).Any(); wait++)
                Play("run 1");
            if (hasSigns && shown.Except(Shown()).ToList() is { Count: > 0 } missing)
                wrong.Add($"{when}: nothing shows {string.Join(", ", missing)}");
        }

        static string State() => $"map {Map.MapID}, level {Hero.m_EntityData.GetLevel()}, {Has()}";

        // What comes and goes by itself is no part of it.
        static List<string> Shown()
        {
            var labels = new List<Engine.Ui.Label>();
            WindowUI.GetView(WindowID_Battle)!.GetComponentsInChildren(labels);
            var guests = new List<Sleeper>();
            GameNode.m_Room!.GetComponentsInChildren(guests);
            return [.. labels.Where(static label => label is { Text.Length: > 0, SceneObject.ActiveInHierarchy: true })
                .Select(static label => label.SceneObject.Name).Except(["ClearedText", "Add_Gold", "ClockSignText"]),
                .. guests.Where(static guest => guest.IsAwake).Select(static guest => guest.GetType().Name)];
        }
    }
}
