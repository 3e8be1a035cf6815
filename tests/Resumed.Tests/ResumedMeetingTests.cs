using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientNet.Common.Collection;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Presses;
using Screens.Battle;
using Screens.Shared;
using TableTool;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>Whomever the hero meets, and whatever he is owed, waits for him though the game is closed, and pays once.</summary>
public sealed class ResumedMeetingTests : RunTest
{
    /// <summary>A chapter is over after ten.</summary>
    private const int MostRooms = 5;

    private const int RunnersRoom = 3;

    /// <summary>The game stops while a window is open, and once more after it: nobody is missed, and nobody gives twice.</summary>
    [Theory]
    [InlineData(2032, 2043, WindowID_EventAngel, 1)]
    [InlineData(2032, 2041, WindowID_EventBlackShop, 0)]
    [InlineData(2032, 2045, WindowID_GameTurnTable, 0)]
    public void Who_stops_at_a_meeting_goes_on_there(int choice, int room, WindowID window, int skills)
    {
        Meet(choice, room, window);
        ComeBack();
        var skillCount = Hero.GetSkillList().Count;
        PlayUntil(() => WindowUI.IsWindowOpened(window));
        PlayUntil(() => !WindowUI.IsWindowOpened(window));
        ComeBack();
        Assert.True(Hero.GetSkillList().Count >= skillCount + skills);
        var before = GameLogic.Release.Mode.GetCurrentRoomID();
        PlayUntil(() =>
        {
            Assert.False(WindowUI.IsWindowOpened(window));
            return GameLogic.Release.Mode.GetCurrentRoomID() > before;
        });
        Assert.Equal("", string.Join("\n", Errors));
    }

    [Fact]
    public void The_trader_still_sells_at_open_doors_though_the_game_is_closed()
    {
        Meet(2032, 2041, WindowID_EventBlackShop);
        var offers = Record.BlackShopIDDict.Keys.ToArray();
        PlayUntil(AreDoorsOpen);
        ComeBack();
        Play("run 2");
        GameNode.m_Room!.GetComponentInChildren<EventWindowNewCtrl>()!.Enter(Hero.SceneObject);
        Play("wait EventBlackShop");
        Assert.Equal(offers, Record.BlackShopIDDict.Keys);
        Play("run 1\nclick EventBlackShopUIPanel/Button_Close\nrun 1");
        Assert.Equal((default, true, false), (Host(), AreDoorsOpen(), Record.IsEventOver));
    }

    /// <summary>A boss on the way has left it.</summary>
    [Fact]
    public void The_lucky_jar_waits_though_the_game_is_closed_and_gives_once()
    {
        ComeHomeWith(static player => Players.Grow(player, journeys: 1, money: 100));
        EnterRoom();
        Errors.Clear();
        PlayUntil(static () => Foes() > 0);
        Map.MapHaveBoss = true;
        PlayUntil(static () => WindowUI.IsWindowOpened(WindowID_LuckDraw));
        ComeBack();
        PlayUntil(static () => WindowUI.IsWindowOpened(WindowID_LuckDraw));
        LocalSave.Instance.base_lg.ViewVideoStart(VideoFor.Jar, -1);
        LocalSave.Instance.base_lg.ViewVideoEnd(VideoFor.Jar, -1);
        Play("run 1");
        ComeBack();
        var here = Map.RoomID;
        PlayUntil(() =>
        {
            Assert.False(WindowUI.IsWindowOpened(WindowID_LuckDraw));
            return Map.RoomID > here;
        });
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

    /// <summary>The game is closed before the player has chosen, and when he has.</summary>
    [Theory]
    [InlineData(2030, 0)]
    [InlineData(2032, 0)]
    [InlineData(2032, MostRooms)]
    public void Everybody_whom_he_meets_offers_the_same_and_gives_once(int choice, int first)
    {
        SetOff();
        var wrong = new List<string>();
        var met = 0;
        foreach (var room in LocalModelManager.Instance.RoomConfig.GetBeanById(choice)!.ChildID.Skip(first).Take(MostRooms))
        {
            for (var door = 0; door < Record.m_RoomChildList.Count; door++)
            {
                Record.m_RoomConfigList[door] = choice;
                Record.m_RoomChildList[door] = room;
            }

            Record.Refresh();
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
        TurnTableType[] fields =
        [
            TurnTableType.ExpBig, TurnTableType.ExpSmall, TurnTableType.ExpSmall, TurnTableType.HPAdd, TurnTableType.PlayerSkill,
            TurnTableType.EventSkill,
        ];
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
        LocalSave.Instance.RoomChance.DrawOnce("WheelField0", static () => bigHeap);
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
        const int third = 3, wizardRoom = 21, kindWizard = 9000552;
        ComeHomeWith(static player => player.Run.GetCurWeeksInfo(0).CurStage = third);
        EnterRoom();
        Hero.AddSkill(kindWizard); // heals once in each wizard's room
        Hero.OnReduceHP(null, -Hero.m_EntityData.MaxHP / 2, null, false);
        var hurt = Hero.m_EntityData.CurrentHP;
        Map.WizardChildID = wizardRoom;
        GameLogic.Release.Mode.RoomGenerate!.EnterWizArdRoom();
        Assert.True(Map.mRoomCtrl!.SceneObject.ActiveInHierarchy, "the old room is gone before the curtain has closed");
        Play("run 4\nexpect EventEmoji/Text Teasel the Wizard");
        var healed = Hero.m_EntityData.CurrentHP;
        Assert.True(healed > hurt);
        ComeBack();
        Assert.Equal(healed, Hero.m_EntityData.CurrentHP);
        var skillCount = Hero.GetSkillList().Count;
        PlayUntil(static () => Record.WizardRoom == 0);
        Assert.Equal((wizardRoom, true), (Map.RoomID, Hero.GetSkillList().Count > skillCount));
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
        MeetRunner();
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
        PlayUntil(static () => Map.RoomID == RunnersRoom + 1);
    }

    [Fact]
    public void A_treasure_runner_who_was_caught_pays_though_the_game_is_closed_before_the_doors_open()
    {
        MeetRunner();
        var run = LocalSave.Instance.RunData;
        var runners = run.StageMonsterData.PreMonRewardTotalList[0].RewardList.AsSpan().ToArray();
        var carried = runners.Sum(static runner => Gold(runner.PreRewardData));
        var due = Me.Purse.GetAmount(Currency.Gold) + Gold(run.PreRewardData) + carried;
        PlayUntil(() => Rooms.CanOpenDoor());
        ComeBack();
        PlayUntil(AreDoorsOpen);
        Play("run 2");
        Assert.True(carried > 0);
        // The hero's skills add a little.
        Assert.InRange(Me.Purse.GetAmount(Currency.Gold), due, due + carried / 2);

        static int Gold(CustomArray<DGameRunKeyValue> finds) =>
            finds.AsSpan().ToArray().Where(static find => (find.DataType, find.Key) == (1, Currency.Gold)).Sum(static find => find.Value);
    }

    /// <summary>By luck one comes along whose keeper can be visited.</summary>
    private void MeetRunner()
    {
        const int chapter = 4;
        ComeHomeWith(static player => player.Run.GetCurWeeksInfo(0).CurStage = chapter);
        EnterRoom();
        for (var tries = 0; tries < 20
            && LocalModelManager.Instance.ChaseAndRun.GetBeanById(
                LocalSave.Instance.RunData.StageMonsterData.PreMonsterID)?.RoomReward is not [_, ..]; tries++)
        {
            Record.LastSend_StartRoomNum = Record.LastSend_EndRoomNum = RunnersRoom - 2;
            Leap(RunnersRoom - 1);
            Leap(RunnersRoom);
            Play("run 0.5");
        }
    }

    /// <summary>Whoever is too slow has lost it, also when he comes back.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_shy_book_keeps_its_page_though_the_game_is_closed_beside_it(bool isLate)
    {
        const int first = 11, room = 2;
        SetOff(STATION_TYPE.SEASON);
        foreach (var rules in (LocalModelManager[])[LocalModelManager.Instance, Server.Rules])
            rules.Collection.GetBeanById(first)!.Rate = 10000;
        PlayUntil(() => Map.RoomID == room);
        Play("run 0.5");
        Assert.NotNull(Book());
        if (isLate)
        {
            foreach (var fighter in (EntityBase[])[Hero, .. GameLogic.Release.Entity.GetEntities()])
                fighter.m_EntityData.Modify_Invincible(true);
            Play("run 61");
        }
        else
            while (Foes() > 0)
            {
                GameLogic.Release.Entity.KillAllMonster();
                Play("run 0.2");
            }

        ComeBack();
        if (!isLate)
        {
            PlayUntil(AreDoorsOpen);
            ComeBack();
            Play("run 4");
        }

        Assert.Equal(isLate || HasPage(), Book() is null); // the bot may have walked over the book
        if (isLate)
            return;
        PlayUntil(() => Map.RoomID > room);
        Assert.True(HasPage());

        bool HasPage() => Me.Run.FestivalBox.QuestActivityBox.FindQuest(4)!.FlagList[0] == 1;

        static Goods7050? Book() => GameNode.m_Room!.GetComponentInChildren<Goods7050>();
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
        var skillCount = Hero.GetWonderfulSkillCount();
        LocalSave.Instance.SetUICtrlOpenEvent(new Mvc.Patterns.Notification(Game.App.NotifyConst.On_OpenWonderfulStatue));
        Play("open WonderfulFightInfo\nrun 0.5\nclick Button_State03SelectItem1\nclick Button_State03Confirm2\nrun 0.2");
        Assert.Equal(skillCount, Hero.GetWonderfulSkillCount());
        if (isGameClosed)
        {
            StartAgain();
            Play($"day {day}\n{GoOn}");
        }
        else
            GameLogic.Release.Mode.RoomGenerate!.EnterDoor("");
        Play("run 3");
        Assert.Equal(skillCount + 1, Hero.GetWonderfulSkillCount());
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
        TryCreateEventsProxy.Arguments!.Callback!();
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
        {
            room.HuntingType = [new() { KeyInt = 1, IntValue = 100 }];
            room.HuntingRoomID = 1;
        }
        PlayUntil(() => Map.RoomID > 0);
        var map = Map;
        var here = Map.RoomID;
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

    /// <summary>A race through many rooms goes on with what had been killed before the room that is fought again.</summary>
    [Fact]
    public void No_kill_of_a_race_counts_twice()
    {
        SetOff();
        var save = LocalSave.Instance;
        save.SetPlayerPrefs("SeasonRoom", "Type", MapCreator.ManyRooms);
        save.SetPlayerPrefs("OnKillTarget", "OnHeroKill", 3);
        PlayUntil(static () => Map.RoomID > 0 && Foes() > 0);
        save.SetPlayerPrefs("OnKillTarget", "OnHeroKill", 5);
        ComeBack();
        Assert.Equal(3, LocalSave.Instance.GetPlayerPrefs("OnKillTarget", "OnHeroKill"));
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
        var skillCount = Hero.GetSkillList().Count;
        PlayUntil(static () => Record.SaiJiExtraGodList.Count == 0);
        Assert.True(Hero.GetSkillList().Count > skillCount);
    }

    private static EventTreasureCtrl? Keyhole => GameNode.m_Room!.GetComponentInChildren<EventTreasureCtrl>();

    private static IEnumerable<string> Words(WindowID window)
    {
        var labels = new List<Engine.Ui.Label>();
        WindowUI.GetView(window)?.GetComponentsInChildren(labels);
        return labels.Select(static label => label.Text);
    }

    /// <summary>Plays until somebody is met in a room behind the next doors.</summary>
    private void Meet(int choice, int room, WindowID window)
    {
        SetOff();
        for (var door = 0; door < Record.m_RoomChildList.Count; door++)
        {
            Record.m_RoomConfigList[door] = choice;
            Record.m_RoomChildList[door] = room;
        }
        PlayUntil(() => WindowUI.IsWindowOpened(window));
    }
}
