using ClientLogic.GameCommon;
using Desktop.Drive;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Screens.Battle;
using Screens.Shared;
using TableTool;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>Runs that were interrupted go on as they were, and nothing that waited for the player is lost.</summary>
public sealed class GoingOnTests : ScreenTest
{
    private const int BigHeart = 1000021;

    /// <summary>Seconds in which a hero gets on.</summary>
    private const int Patience = 200;

    /// <summary>A chapter is over after ten.</summary>
    private const int MostRooms = 5;

    private static EntityHero Hero => GameLogic.Self!;

    private static LocalSave.BattleInBase Record => LocalSave.Instance.mBattleIn!;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>The game stops while a window is open, and once more after it: nobody is missed, and nobody gives twice.</summary>
    [Theory]
    [InlineData(2032, 2043, WindowID_EventAngel, 1)]
    [InlineData(2032, 2041, WindowID_EventBlackShop, 0)]
    [InlineData(2032, 2045, WindowID_GameTurnTable, 0)]
    public void Who_stops_at_a_meeting_goes_on_there(int choice, int room, WindowID window, int skills)
    {
        Meet(choice, room, window);
        ComeBack();
        var known = Hero.GetSkillList().Count;
        PlayUntil(() => WindowUI.IsWindowOpened(window));
        PlayUntil(() => !WindowUI.IsWindowOpened(window));
        ComeBack();
        Assert.True(Hero.GetSkillList().Count >= known + skills);
        var before = GameLogic.Release.Mode.GetCurrentRoomID();
        PlayUntil(() =>
        {
            Assert.False(WindowUI.IsWindowOpened(window));
            return GameLogic.Release.Mode.GetCurrentRoomID() > before;
        });
        Assert.Equal("", string.Join("\n", Errors));
    }

    /// <summary>To close the game is no way to draw again.</summary>
    [Theory]
    [InlineData(2043, WindowID_EventAngel)]
    [InlineData(2044, WindowID_EventDemon)]
    public void A_desk_offers_the_same_after_the_game_was_closed(int room, WindowID window)
    {
        Meet(2032, room, window);
        var offer = Words(window).ToList();
        for (var again = 0; again < 3; again++)
        {
            ComeBack();
            PlayUntil(() => WindowUI.IsWindowOpened(window));
            Assert.Equal(offer, Words(window));
        }
    }

    private static IEnumerable<string> Words(WindowID window)
    {
        var labels = new List<Engine.Ui.Label>();
        WindowUI.GetView(window)?.GetComponentsInChildren(labels);
        return labels.Select(static label => label.Text);
    }

    /// <summary>The game is closed before the player has chosen, and when he has.</summary>
    [Theory]
    [InlineData(2030, 0)]
    [InlineData(2032, 0)]
    [InlineData(2032, MostRooms)]
    public void Everybody_whom_he_meets_offers_the_same_and_gives_once(int choice, int first)
    {
        SetOff();
        var (wrong, met) = (new List<string>(), 0);
        foreach (var room in LocalModelManager.Instance.RoomConfig.GetBeanById(choice)!.ChildID.Skip(first).Take(MostRooms))
        {
            for (var door = 0; door < Record.m_RoomChildList.Count; door++)
                (Record.m_RoomConfigList[door], Record.m_RoomChildList[door]) = (choice, room);
            var here = Map.RoomID;
            PlayUntil(() => Map.RoomID != here && Host() != default || Map.RoomID > here + 1);
            if (Host() is not (not WindowID_Invaild and var host))
                continue; // some only leave something

            met++;
            var offer = Fields(host);
            ComeBack();
            PlayUntil(() => Host() != default);
            if (Host() != host || Fields(host) != offer)
                wrong.Add($"{room} {host}\n{offer}\n{Host()} {Fields(Host())}");
            here = Map.RoomID;
            PlayUntil(() => Host() == default);
            Play("run 2");
            var has = (Has(), Hero.m_EntityData.MaxHP);
            ComeBack();
            if ((Has(), Hero.m_EntityData.MaxHP) is var now && now != has)
                wrong.Add($"{room} {host}\n{has}\n{now}");
            PlayUntil(() => Host() != default || Map.RoomID != here);
            if (Map.RoomID == here)
                wrong.Add($"{room} {host} comes again: {Host()}");
        }

        Assert.True(wrong.Count == 0 && met > 1, $"{met}\n{string.Join('\n', wrong)}");

        // A wheel may be mixed anew.
        static string Fields(WindowID window) => string.Join('|', Words(window).Order());

        static WindowID Host() => WindowUI.mInGameList.LastOrDefault(static window => window is not (WindowID_Battle or WindowID_LevelUp or WindowID_GetSkillList or WindowID_Currency));
    }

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
            (Record.m_RoomConfigList[door], Record.m_RoomChildList[door]) = (quiet, room);
        Leap(here);
        Assert.True(Map.IsSpecialRoom());
        ComeBack();
        Assert.Equal((here, true, 0), (Map.RoomID, Map.IsSpecialRoom(), Foes()));
        PlayUntil(AreDoorsOpen);
        ComeBack();
        PlayUntil(() => Map.RoomID > here);
    }

    [Fact]
    public void A_wheel_pays_once_though_the_game_is_closed_before_its_window()
    {
        Meet(2032, 2045, WindowID_GameTurnTable);
        PlayUntil(() => Record.IsEventOver);
        Assert.True(WindowUI.IsWindowOpened(WindowID_GameTurnTable));
        ComeBack();
        var before = GameLogic.Release.Mode.GetCurrentRoomID();
        PlayUntil(() =>
        {
            Assert.False(WindowUI.IsWindowOpened(WindowID_GameTurnTable));
            return GameLogic.Release.Mode.GetCurrentRoomID() > before;
        });
        Assert.False(Record.IsEventOver);
    }

    [Fact]
    public void A_wheel_stops_at_the_same_field_though_the_game_is_closed_while_it_turns()
    {
        Meet(2032, 2045, WindowID_GameTurnTable);
        TurnTableType[] fields = [TurnTableType.ExpBig, TurnTableType.ExpSmall, TurnTableType.ExpSmall, TurnTableType.HPAdd, TurnTableType.PlayerSkill, TurnTableType.EventSkill];
        Play("run 0.5\nclick GameTurnTable/Button_Start\nrun 0.4");
        var drawn = Record.CommonBattleValue.Single(static note => note.Key.StartsWith("WheelField")).Value;
        ComeBack();
        PlayUntil(static () => WindowUI.IsWindowOpened(WindowID_GameTurnTable));
        TurnTableType? hit = null;
        WindowUI.GetView(WindowID_GameTurnTable)!.GetComponentInChildren<GameTurnTableCtrl>()!.TurnEnd += field => hit = field.type;
        PlayUntil(() => hit is not null);
        Assert.Equal(fields[drawn - 1], hit);
    }

    [Fact]
    public void Offerings_from_a_wheel_can_be_spent()
    {
        const int bigHeap = 1;
        Meet(2032, 2045, WindowID_GameTurnTable);
        LocalSave.Instance.RoomChance.Offer("WheelField0", static () => bigHeap);
        var before = Me.Purse.GetAmount(Currency.Offerings);
        PlayUntil(static () => Record.IsEventOver);
        Play("run 1");
        var now = Me.Purse.GetAmount(Currency.Offerings);
        Assert.True(now > before);
        Assert.Equal(now, LocalSave.Instance.Purse.Offerings());
    }

    [Fact]
    public void Who_has_two_turns_has_the_second_though_the_game_is_closed_after_the_first()
    {
        const int twoTurns = 1054;
        Meet(2032, 2045, WindowID_GameTurnTable);
        Hero.AddSkill(twoTurns);
        PlayUntil(static () => Turns() == 1);
        ComeBack();
        PlayUntil(static () => Record.IsEventOver);
        Assert.Equal(2, Turns());

        static int Turns() => Record.CommonBattleValue.SingleOrDefault(static note => note.Key.StartsWith("WheelTurns")).Value;
    }

    /// <summary>The way into his room has been paid for with life.</summary>
    [Fact]
    public void The_wizard_waits_in_his_room_until_he_has_given_what_he_promised()
    {
        const int third = 3, wizardRoom = 21;
        ComeHomeWith(static player => player.Run.GetCurWeeksInfo(0).CurStage = third);
        EnterRoom();
        Map.WizardChildID = wizardRoom;
        GameLogic.Release.Mode.RoomGenerate!.EnterWizArdRoom();
        Play("run 4");
        ComeBack();
        var known = Hero.GetSkillList().Count;
        PlayUntil(static () => Record.WizardRoom == 0);
        Assert.Equal((wizardRoom, true), (Map.RoomID, Hero.GetSkillList().Count > known));
        ComeBack();
        Assert.Equal(0, Record.WizardRoom);
    }

    [Fact]
    public void Who_closes_the_game_on_his_way_to_the_wizard_has_paid_once()
    {
        const int wizardRoom = 21, wizard = 9008;
        ComeHomeWith(static player => player.Run.GetCurWeeksInfo(0).CurStage = 3);
        EnterRoom();
        Map.WizardChildID = wizardRoom;
        Map.CreateWizardDrop(wizard, true, true);
        GameLogic.Release.Mode.RoomGenerate!.RetrieveProxy();
        Play("run 2");
        GameNode.m_Room!.GetComponentInChildren<EventWizardCtrl>()!.Enter(Hero.SceneObject);
        Play("run 1\nclick PopWindow/Button_Sure\nrun 0.5");
        var life = Hero.m_EntityData.CurrentHP;
        Assert.True(life < Hero.m_EntityData.MaxHP);
        ComeBack();
        Assert.Equal((wizardRoom, life), (Map.RoomID, Hero.m_EntityData.CurrentHP));
    }

    /// <summary>Someone who caught a treasure runner may visit his keeper, once, and the way goes on where he left it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_treasure_room_is_visited_once_though_the_game_is_closed_in_it(bool isWon)
    {
        const int chapter = 4, room = 3;
        ComeHomeWith(static player => player.Run.GetCurWeeksInfo(0).CurStage = chapter);
        EnterRoom();
        for (var tries = 0; tries < 20 && LocalModelManager.Instance.ChaseAndRun.GetBeanById(LocalSave.Instance.RunData.StageMonsterData.PreMonsterID)?.RoomReward is not [_, ..]; tries++) // by luck
        {
            Record.LastSend_StartRoomNum = Record.LastSend_EndRoomNum = room - 2;
            Leap(room - 1);
            Leap(room);
            Play("run 0.5");
        }

        PlayUntil(AreDoorsOpen);
        Play("run 2");
        ComeBack();
        var gold = Me.Purse.GetAmount(Currency.Gold);
        PlayUntil(static () => Keyhole?.IsAwake == true);
        Keyhole!.Enter(Hero.SceneObject);
        Play("run 1\nclick PopWindow/Button_Sure\nrun 0.5");
        PlayUntil(static () => Rooms.IsEnterTreasure && Foes() > 0);
        if (isWon)
            PlayUntil(() => Rooms.CanOpenDoor());
        Play("run 0.2");
        ComeBack();
        PlayUntil(AreDoorsOpen);
        Play("run 2");
        Assert.True(Me.Purse.GetAmount(Currency.Gold) > gold, "nobody paid for the keeper");
        Assert.Null(Keyhole);
        PlayUntil(() => Map.RoomID == room + 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_adventure_that_a_statue_sells_comes_though_the_hero_is_gone_at_once(bool isGameClosed)
    {
        const int day = 12;
        ComeHome();
        Play($"day {day}\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 4\nclick WonderfulFightInfo/Button_Start\nrun 1\nclose LevelUp\nrun 0.5");
        var known = Hero.GetWonderfulSkillCount();
        LocalSave.Instance.SetUICtrlOpenEvent(new Mvc.Patterns.Notification(Game.App.NotifyConst.On_OpenWonderfulStatue));
        Play("open WonderfulFightInfo\nrun 0.5\nclick Button_State03SelectItem1\nclick Button_State03Confirm2\nrun 0.2");
        Assert.Equal(known, Hero.GetWonderfulSkillCount());
        if (isGameClosed)
        {
            StartAgain();
            Play($"day {day}\n{GoOn}");
        }
        else
            GameLogic.Release.Mode.RoomGenerate!.EnterDoor("");
        Play("run 3");
        Assert.Equal(known + 1, Hero.GetWonderfulSkillCount());
    }

    /// <summary>What is taught goes before the question whether to go on, and takes its place.</summary>
    [Fact]
    public void The_guide_costs_nobody_the_battle_that_waits()
    {
        SetOff();
        StartAgain();
        Play("click enterGameButton\nwait CheckBattleIn 20\nrun 1");
        GameLogic.Hold.Guide.ShowGuideChat(37, show_click: true, 0, 2);
        Play("run 1");
        Assert.False(WindowUI.IsWindowOpened(WindowID_CheckBattleIn));
        Play("wait CheckBattleIn 10\nrun 0.5\nclick Button_Sure\nwait Battle\nrun 5");
        Assert.False(WindowUI.IsWindowOpened(WindowID_CheckBattleIn));
    }

    [Fact]
    public void The_training_ground_is_left_for_good()
    {
        ComeHomeWith(static player => player.Progress.Level = 60);
        Assert.True(new ModeStart(STATION_TYPE.TRAINING).Begin(14000));
        Play("wait Battle\nrun 3");
        StartAgain();
        Play("click enterGameButton\nwait Main 20\nrun 3");
        Assert.False(WindowUI.IsWindowOpened(WindowID_CheckBattleIn));
    }

    /// <summary>It was paid, and the game stopped before its first room.</summary>
    [Fact]
    public void A_battle_that_nobody_fought_is_begun_again_and_counts_once()
    {
        ComeHome();
        Play("day 11\nrun 1");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        for (var i = 0; i < 300 && !Me.Journey.IsRunning; i++)
            Loop.Frame();
        StartAgain();
        Play("day 11\nclick enterGameButton\nwait Main 20\nrun 8");
        Assert.True(new ModeStart(STATION_TYPE.GUARD_TRIBE).Begin(11001));
        Play("wait Battle\nrun 3");
        Assert.Equal((1, 1), (Me.Run.GuardTribe.JoinTimes, LocalSave.Instance.RunData.GuardTribe.JoinTimes));
    }

    [Fact]
    public void Who_goes_on_can_no_longer_give_up()
    {
        ComeHome();
        EnterRoom();
        Hero.DoLearnSkill(BigHeart, -1);
        Record.Refresh();
        StartAgain();
        Play("click enterGameButton\nwait CheckBattleIn 20\nrun 1");
        IsLineSlow = true;
        Play("click CheckBattleIn/Button_Sure\nrun 0.2\nclick CheckBattleIn/Button_Refuse\nrun 0.2");
        IsLineSlow = false;
        Play("run 5");
        Assert.True(Hero.IsSkillActive(BigHeart));
    }

    [Fact]
    public void A_run_that_goes_on_has_the_same_hero()
    {
        const int Stronger = 8;
        SetOff();
        (Hero.mGodSpringPrice[Stronger], Hero.mGodSpringBuy[Stronger]) = (0, false);
        var weak = Hero.m_EntityData.attribute.AttackValue.Value;
        Play("open 103\nrun 1\nclick itemParent[0]/Button_Buy\nrun 1\nclose 103\nrun 1");
        var strong = Hero.m_EntityData.attribute.AttackValue.Value;
        Assert.True(strong > weak);
        var plain = Hero.m_EntityData.MaxHP;
        Hero.DoLearnSkill(BigHeart, -1);
        Hero.OnReduceHP(null, -100, null, false);
        Record.Refresh();
        var (most, life) = (Hero.m_EntityData.MaxHP, Hero.m_EntityData.CurrentHP);
        Assert.True(most > plain);
        for (var again = 0; again < 2; again++)
        {
            StartAgain();
            Play(GoOn);
            Assert.True(Hero.IsSkillActive(BigHeart));
            Assert.Equal((most, life, strong), (Hero.m_EntityData.MaxHP, Hero.m_EntityData.CurrentHP, Hero.m_EntityData.attribute.AttackValue.Value));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_master_waits_for_who_closes_the_game_or_loses_the_server(bool isServerLost)
    {
        const string Bonus = "Attack% + 10";
        ComeHomeWith(static player => player.Run.GetCurWeeksInfo(0).CurStage = 4);
        EnterRoom();
        Record.MasterOffers.Add(Bonus); // else chance decides whether he comes
        GameLogic.Release.Mode.RoomGenerate!.CreateProxy();
        TryCreateEventsProxy.Given!.Callback!();
        Play("run 0.5");
        Assert.True(WindowUI.IsWindowOpened(WindowID_EventZhongShi));
        if (isServerLost)
        {
            LoseServer();
            Read("One moment");
            Play("click ReturnBtn\nwait Account 20\nrun 2");
            IsServerThere = true;
        }
        else
            StartAgain();
        Play(GoOn);
        for (var steps = 0; steps < 100 && !WindowUI.IsWindowOpened(WindowID_EventZhongShi); steps++)
        {
            GameLogic.Release.Entity.KillAllMonster();
            Play("run 0.2");
        }

        Play("run 1\nclick mAttrScroll[0]/Button\nrun 1");
        Assert.Equal((Bonus, 0, false), (Record.ZongShiAttrList.Single(), Record.MasterOffers.Count, Record.IsEventOver));
    }

    /// <summary>The race is lost, but the rival has not taken his leave when the game is closed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_back_to_a_race_meets_his_rival_and_goes_on(bool isEventOver)
    {
        SetOff();
        foreach (var room in LocalModelManager.Instance.Level_main.GetAllBeans())
            (room.HuntingType, room.HuntingRoomID) = ([new() { KeyInt = 1, IntValue = 100 }], 1);
        PlayUntil(() => Map.RoomID > 0);
        var (map, here) = (Map, Map.RoomID);
        LocalSave.Instance.SetPlayerPrefs("OnKillTarget", "OnKill", 1000);
        map.StopMonstrMove();
        map.ClearHuntingRoom(false);
        if (isEventOver)
            GameLogic.Release.Mode.RoomGenerate!.CleanRoomSkillData();
        ComeBack();
        Assert.Equal(1, Map.HuntingType);
        PlayUntil(() => Map.RoomID > here);
        Assert.False(WindowUI.IsWindowOpened(WindowID_GameOver));
    }

    /// <summary>The mode lies in another file, which is written later.</summary>
    [Fact]
    public void A_battle_that_was_killed_in_its_first_second_goes_on_in_its_own_mode()
    {
        ComeHome();
        Assert.True(new ModeStart(STATION_TYPE.ELITE).Begin(1));
        Play("wait Battle\nrun 4");
        LocalSave.Instance.SaveExtra.isHeroMode = Station.Story;
        LocalSave.Instance.SaveExtra.Refresh();
        ComeBack();
        Assert.Equal(STATION_TYPE.ELITE, GameLogic.Hold.BattleData.Station);
    }

    [Fact]
    public void A_skill_that_works_once_in_a_run_waits_for_its_moment()
    {
        const int frontRowSeat = 9000391;
        SetOff();
        Hero.AddSkillBaby(frontRowSeat, 1);
        ComeBack();
        Assert.False(Hero.NeedFilterSkill(frontRowSeat));
        Hero.AddSkillOverLying(frontRowSeat, 1);
        Hero.OnInBossRoom!();
        ComeBack();
        Assert.True(Hero.NeedFilterSkill(frontRowSeat));
    }

    [Fact]
    public void What_the_gods_of_a_season_owe_is_owed_until_he_has_it()
    {
        SetOff();
        Record.SaiJiExtraGodList = [1];
        Record.Refresh();
        ComeBack();
        PlayUntil(static () => WindowUI.IsWindowOpened(WindowID_SaiJiExtraSkill));
        Play("run 2\nclick SaiJiExtraSkill/SkillItemList[0]/Button_Click\nrun 0.2");
        ComeBack();
        Assert.Single(Record.SaiJiExtraGodList);
        var known = Hero.GetSkillList().Count;
        PlayUntil(static () => Record.SaiJiExtraGodList.Count == 0);
        Assert.True(Hero.GetSkillList().Count > known);
    }

    /// <summary>The stage is won, but the result was not shown.</summary>
    [Fact]
    public void A_feat_counts_though_the_game_is_closed_behind_the_last_boss()
    {
        const int manyMonsters = 3003, last = 10;
        ComeHome();
        Assert.True(new ModeStart(STATION_TYPE.NORMAL) { Feat = manyMonsters }.Begin(1));
        Play("wait Battle\nrun 4");
        PlayUntil(AreDoorsOpen);
        Leap(last);
        PlayUntil(static () => Foes() > 0);
        while (Foes() > 0)
        {
            GameLogic.Release.Entity.KillAllMonster();
            Play("run 1");
        }

        Assert.False(WindowUI.IsWindowOpened(WindowID_GameOver));
        StartAgain();
        Play("click enterGameButton\nwait Main 20\nrun 1");
        Assert.True(LocalSave.Instance.Achieve_Get(manyMonsters).currentcount > 0);
    }

    /// <summary>Practice is left for good.</summary>
    public static TheoryData<STATION_TYPE> Modes => [.. Enum.GetValues<STATION_TYPE>().Where(static mode => mode != STATION_TYPE.TRAINING)];

    /// <summary>In each mode the game is closed in the fight, when it is won, at the room's event and at its open doors; the tables say which kinds of rooms there are.</summary>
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
        Hero.m_EntityData.ExcuteAttributes("Attack% + 1000000"); // nobody is as strong as that in his first stage
        Hero.m_EntityData.Modify_Invincible(true);
        Play("bot 300\nrun 1");
        if (WindowUI.IsWindowOpened(WindowID_BabyTalent)) // a god waits behind the realm
        {
            Play("click LeaveBtn\nrun 1");
            if (WindowUI.IsWindowOpened(WindowID_BabyTalent))
                Play("click Button_Sure\nrun 1");
            Play("bot 60\nrun 1");
        }

        Assert.Equal((last, false, true), (Map.RoomID, Hero.GetIsDead(), WindowUI.GetView(WindowID_GameOver)?.FindDeep("TitleWon")?.ActiveSelf));
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));

        void Close(string when, bool isWon, bool hasSigns = true)
        {
            var (expected, time, life, shown) = (State(), Record.EndlessLeftTime, Hero.m_EntityData.CurrentHP, Shown());
            StartAgain();
            Play($"day {day}\n{GoOn}");
            Errors.Clear();
            if (State() is var now && now != expected)
                wrong.Add($"{when}\n {expected}\n {now}");
            if (isWon && Foes() > 0)
                wrong.Add($"{when}: {Foes()} are there again");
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
            return [.. labels.Where(static label => label is { Text.Length: > 0, SceneObject.ActiveInHierarchy: true }).Select(static label => label.SceneObject.Name).Except(["ClearedText", "Add_Gold"]),
                .. guests.Where(static guest => guest.IsAwake).Select(static guest => guest.GetType().Name)];
        }
    }

    private static EventTreasureCtrl? Keyhole => GameNode.m_Room!.GetComponentInChildren<EventTreasureCtrl>();

    private static RoomGenerateBase Rooms => GameLogic.Release.Mode.RoomGenerate!;

    private static int Foes() => GameLogic.Release.Entity.GetActiveEntityCount();

    private static bool AreDoorsOpen() => Rooms.IsDoorOpen();

    /// <summary>The window of whomever the hero has met.</summary>
    private static WindowID Host() => WindowUI.mInGameList.LastOrDefault(static window => window is not (WindowID_Battle or WindowID_LevelUp or WindowID_Currency));

    /// <summary>The next door leads to a later room.</summary>
    private void Leap(int room)
    {
        Rooms.SetCurrentRoomID(room - 1);
        Me.Journey.Room = Me.Journey.Won = room - 1;
        PlayUntil(() => Map.RoomID == room);
    }

    /// <summary>Begins the first stage of a mode, on the first day on which that is possible.</summary>
    private int SetOff(STATION_TYPE mode)
    {
        const int FirstDream = 1, Days = 28;
        ComeHomeWith(player =>
        {
            player.Run.AddWeeksInfo(Station.Realm, FirstDream);
            player.Run.SetCurWeeks(Station.Realm, FirstDream);
        });
        var tables = LocalModelManager.Instance;
        var stage = mode == STATION_TYPE.SECRET ? tables.Gods_Punish.GetBeanById(FirstDream)!.StageID
            : Math.Max(1, tables.CarnivalWeeks.GetAllBeans().First(row => row.StationType == (int)mode).BeginStageIndex);
        for (var day = 1; day <= Days; day++)
        {
            Play($"day {day}\nrun 0.5");
            if (new ModeStart(mode).Begin(stage))
                Play("run 2");
            if (!Me.Journey.IsRunning)
                continue;
            Play("wait Battle\nrun 4");
            Errors.Clear();
            return day;
        }

        throw new InvalidOperationException($"{mode} never begins.");
    }

    /// <summary>What the hero has learned and found.</summary>
    private static string Has() => $"skills {string.Join(' ', Hero.GetSkillList().Order())}, "
        + $"found {string.Join(' ', Record.RewardDataDict.Select(static one => $"{one.Key}:{one.Value.count}"))} {string.Join(' ', Record.goodids)}";

    private void SetOff()
    {
        Play(BattleTests.SetOff);
        Errors.Clear();
    }

    /// <summary>Plays until somebody is met in a room behind the next doors.</summary>
    private void Meet(int choice, int room, WindowID window)
    {
        SetOff();
        for (var door = 0; door < Record.m_RoomChildList.Count; door++)
            (Record.m_RoomConfigList[door], Record.m_RoomChildList[door]) = (choice, room);
        PlayUntil(() => WindowUI.IsWindowOpened(window));
    }

    private void ComeBack()
    {
        StartAgain();
        Play(GoOn);
        Errors.Clear();
    }

    private void PlayUntil(Func<bool> done)
    {
        Hero.m_EntityData.ExcuteAttributes("Attack% + 900");
        Hero.m_EntityData.ExcuteAttributes("HPMax% + 900");
        using var driver = new Driver(new("test", new StringReader($"bot {Patience}"), patient: true), static _ => { });
        while (!done())
        {
            Loop.Frame();
            Assert.False(driver.IsDone && !done(), $"the hero does not get on in room {Map.RoomID}: {string.Join(' ', GameLogic.Release.Entity.GetEntities().Select(static foe => $"{foe.ClassID} at {foe.position:F1}"))}, doors open: {AreDoorsOpen()}, windows {string.Join(' ', WindowUI.mInGameList)}");
        }

        Assert.Empty(Errors);
    }
}
