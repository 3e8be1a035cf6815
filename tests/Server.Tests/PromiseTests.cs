using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>What the pages of events say about their goods comes true, also when the event comes again.</summary>
public sealed class PromiseTests : EventTest
{
    private const int Turn = 28, Item = 0, Money = 1, Pot = 40016;
    private const int Begin = 7, GoIn = 0, End = 1;

    [Theory]
    [InlineData(17, Money, KitePaper, 10)]
    [InlineData(17, Money, KiteString, 15)]
    [InlineData(17, Money, CourageMedals, 50)]
    [InlineData(31, Money, KiteBamboo, 10)]
    [InlineData(24, Item, Pot, 30)]
    [InlineData(29, Money, Cookies, 10)]
    public void What_is_left_of_an_event_becomes_gold_by_letter(int lastDay, int type, int thing, int price)
    {
        for (var day = lastDay; day < lastDay + 2 * Turn; day += Turn)
        {
            GoTo(day);
            if (type == Money)
                Me.Purse.SetAmount(thing, 20);
            else
                Me.Bag.Add(new DItem { ItemGUID = 1, ItemID = (uint)thing, StackCount = 20 });
            GoTo(day + 1);
            Assert.Equal((0, 0), (Me.Purse.GetAmount(thing), Me.Bag.GetItemCount((uint)thing)));
            var letter = Game.Post.ListOf(Me.Id).First(static mail => mail.Title.GetString() == "mail_leftovers");
            Assert.Equal((Gold, 20 * price), (letter.MoneyType[0], letter.MoneyValue[0]));
        }
    }

    [Theory]
    [InlineData(12, true)]
    [InlineData(26, true)]
    [InlineData(12 + Turn, true)]
    [InlineData(20, false)]
    public void The_goods_of_a_festival_lie_where_its_page_says(int day, bool isFestival)
    {
        const int oak = 1, forDraw = 1, hunt = 32, ground = 5;
        GoTo(day);
        Me.Buildings.List[Me.Buildings.List.Find(new BuildListInfo { BuildType = ground })].Level = 1;
        foreach (var thing in (int[])[KitePaper, KiteBamboo, KiteString])
            Me.Purse.SetAmount(thing, 0);
        Me.Purse.SetAmount(GreatDraws, 1);
        Ask(CMD_CHARGE_WISHING, oak, forDraw, 1);
        Ask(CMD_BUILD_LIST_OPTION, hunt, ground, 0, 0);
        Play(mode: 0, stage: 1, rooms: 3);
        Assert.Equal(isFestival ? (3, 1, true) : (0, 0, false), (Me.Purse.GetAmount(KitePaper), Me.Purse.GetAmount(KiteString), Me.Purse.GetAmount(KiteBamboo) > 0));
        Assert.Empty(Player.Errors);
    }

    [Fact]
    public void The_further_an_endless_run_goes_the_longer_is_the_string()
    {
        const int endless = (int)STATION_TYPE.FESTIVAL;
        GoTo(12);
        Play(endless, Game.Rules.CarnivalWeeks.GetConf(endless, 0)!.BeginStageIndex, rooms: 30);
        Assert.Empty(Player.Errors);
        Assert.Equal(1 + 2 + 3, Me.Purse.GetAmount(KiteString));
    }

    /// <summary>What opens these boxes can be done as often as the player likes.</summary>
    private static readonly int[] withoutEnd =
    [
        ScoreBoxes.KiteRun, ScoreBoxes.DrumRun, // rooms of an endless run
        ScoreBoxes.KiteWishes, ScoreBoxes.DrumWishes, ScoreBoxes.BlossomWishes, ScoreBoxes.PetalWheel, ScoreBoxes.Bay, // wishes, spins and fish
    ];

    /// <summary>All lists of a month that pay, its boxes and passes, and the renown of its defences. Who comes each day does half of what is asked for.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 10)]
    public void Who_does_everything_is_first_and_who_comes_each_day_among_the_first_ten(int oneOf, int place)
    {
        var (places, missed) = (new SortedDictionary<int, int>(), Game.Rules.FestivalScore.GetAllBeans().Select(static row => row.ID).Except(withoutEnd).ToHashSet());
        var levels = new[] { PassKind.Trail, PassKind.HighTrail }.SelectMany(pass => pass.Table(Game.Rules).GetAllBeans().Where(level => level.ID < pass.ChestOf(Game.Rules)).Select(level => (pass, level))).ToHashSet();
        for (var day = 1; day <= Turn + 3; day++)
        {
            GoTo(day);
            foreach (var (season, week) in SeasonEdition.All.Where(season => Me.Events.IsOpen(season.Play)).SelectMany(season => Game.Rules.CarnivalWeeks.GetAllBeans().Where(week => week.StationType == season.Mode).Select(week => (season, week))))
            {
                Me.Run.AddWeeksInfo(season.Mode, week.WeekID);
                Me.Run.GetWeeksInfo(season.Mode, week.WeekID).CurStage = week.MaxStage + 1;
            }

            HandIn(Me.Run.FestivalBox.HotSpotBox, CMD_QUEST_FESTIVAL_GET_REWARD);
            HandIn(Me.Run.FestivalBox2.HotSpotBox, CMD_QUEST_FESTIVAL_GET_REWARD2);
            HandIn(Me.Run.FestivalBox.SmallHotSpotBox, CMD_QUEST_SMALL_FESTIVAL_GET_REWARD);
            HandIn(Me.Run.FestivalBox.FestivalPassportHotSpotBox, CMD_SMALL_FESTIVAL_PASSPORT_QUEST_GET_REWARD);
            HandIn(Me.Run.PassportAndQuestHotSpot, CMD_PASSPORT_QUEST2_GET_REWARD);
            HandIn(Me.Run.FestivalBox.QuestActivityBox, CMD_QUEST_ACTIVITY_GET_REWARD);
            HandIn(Me.Run.FestivalBox.QuestActivity2Box, CMD_QUEST_ACTIVITY2_GET_REWARD);
            foreach (var defence in (DefenceEdition[])[DefenceEdition.First, DefenceEdition.Second])
                if (Me.Events.IsOpen(defence.Battle))
                    for (var battles = Game.Rules.CarnivalWeeks.GetConf(defence.Mode, 0)!.OptionSet![0].IntValue / oneOf; battles > 0; battles--)
                    {
                        Me.Run.GuardTribe.JoinTimes++;
                        Ask(CMD_GUARD_TRIBE_GAME_JOIN_REWARD, defence.Mode);
                    }

            foreach (var (season, points) in SeasonEdition.All.Zip([Me.Run.FestivalBox, Me.Run.FestivalBox2]).Where(eve => Me.Events.IsOpen(eve.First.Eve)))
            {
                var boxes = Game.Rules.FestivalScore.GetBeanById(season.EndlessBoxes)!;
                points.SeasonPreFestivalGameTotalScore = boxes.ScoreMax / oneOf;
                for (var box = 1; box <= boxes.ScoreRewardList!.Length; box++)
                    Ask(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, season.EndlessBoxes, box);
            }

            if (Me.Events.IsOpen(GameEvent.OpeningDays) || Me.Events.IsOpen(GameEvent.OpeningDays2))
                Me.Purse.SetAmount(OpeningPoints, Game.Rules.PreciseGift.GetAllBeans().SelectMany(static offer => offer.Reward.Rewards()).Where(static gift => (gift.type, gift.id) == (Money, OpeningPoints)).Sum(static gift => gift.count) / oneOf);
            if (Me.Events.IsOpen(GameEvent.Baking))
                Me.Memory.Baked = Game.Rules.PassportFood.GetAllBeans().Where(level => level.NeedDayNum <= Me.Progress.Day - Me.Events.Opened[GameEvent.BakeOff] / TimeAPI.Day + 1).Sum(static level => level.Exp_2) / oneOf;
            levels.RemoveWhere(one => one.pass.IsReached(Me.Run, Me.Vip, one.level));
            missed.RemoveWhere(row => ScoreBoxes.Of(row) is { } boxes && (boxes.Points?.Invoke(Me.Run) ?? Me.Purse.GetAmount(boxes.Currency)) >= Game.Rules.FestivalScore.GetBeanById(row)!.ScoreMax);
            foreach (var list in Game.Rules.Rank_3.GetAllBeans().Where(static row => row.RewardKeepDay > 0).Select(static row => row.RankType))
                if (Me.Places.Lists[list] is { RewardTime: not uint.MaxValue, Ranking: var reached })
                    places[list] = reached;
            if (oneOf == 1 && Me.Run.GuardTribe.RenownLevel.FirstOrNull(static renown => renown.RenownType == 0) is { } renown && day is 16 or 30)
                Assert.Empty(Game.Rules.GuardTribeRenownLevel.GetAllBeans().Where(level => level.Type == 0 && level.MaxExp > renown.CurrentyNum).Select(static level => level.MaxExp));
        }

        Assert.Equal(Game.Rules.Rank_3.GetAllBeans().Where(static row => row.RewardKeepDay > 0).Select(static row => row.RankType).Distinct().Order(), places.Keys);
        Assert.Equal([], places.Where(list => list.Value > place));
        if (oneOf > 1)
            return;
        Assert.Empty(missed);
        Assert.Empty(levels);

        void HandIn(HotSpotBox tasks, PDClientToWorldClientCS.CMD_DEFINE command)
        {
            // What follows a task lies there once that one is handed in.
            foreach (var task in tasks.HotSpotList.AsSpan().ToArray().Where(task => task.State == 0 && task.HotSpotID % oneOf == 0))
            {
                task.State = 1;
                Ask(command, task.HotSpotID);
                if (task.State == 1)
                    task.State = 0;
            }
        }
    }

    /// <summary>So many chapters ./bench month says of two players, on the days on which the race pays.</summary>
    [Theory]
    [InlineData(4, 12, 10)]
    [InlineData(8, 16, 14)]
    [InlineData(16, 20, 17)]
    [InlineData(28, 25, 22)]
    [InlineData(60, 36, 33)]
    [InlineData(200, 41, 40)]
    public void An_eager_player_wins_the_race_and_a_regular_one_is_among_the_first_ten(int day, int eager, int regular)
    {
        const byte race = 0;
        foreach (var (chapter, place) in new[] { (eager, 1), (regular, 10) })
        {
            GoTo(day);
            var journeys = Game.Rules.CarnivalWeeks;
            var journey = journeys.GetJourney(Math.Min(chapter, 40));
            Me.Run.SetMaxWeeks(Station.Story, journey);
            Me.Run.AddWeeksInfo(Station.Story, journey);
            Me.Run.GetWeeksInfo(Station.Story, journey).CurStage = chapter;
            Player.Send<PDRank>(GAME_PACKET_LIST.PE_RANK_CS, static ask => ask.RankType = race);
            Run(0.1f);
            Assert.InRange(Player.Ranks.IndexOf(1000 * chapter) + 1, 1, place);
        }
    }

    [Fact]
    public void Stars_are_won_on_the_islands_of_a_season()
    {
        const int stars = 51, first = 14001, won = 8;
        GoTo(7);
        foreach (var (mode, stage, counted) in new[] { (Station.Story, 1, 0), (Station.Season, first, 1) })
        {
            Me.Run.SeasonGameStar.SeasonStar = 9;
            Play(mode, stage, rooms: 10);
            Ask(CMD_GAME_OPTION, won);
            Assert.Equal(counted, Me.Run.FestivalBox.QuestActivityBox.FindQuest(stars).FlagList[0]);
        }

        Assert.Empty(Player.Errors);
    }

    /// <summary>Some deeds end: there are only so many houses. No achievement asks for more.</summary>
    [Fact]
    public void Achievements_ask_for_no_more_than_there_is()
    {
        const int levels = 3, places = 28, food = 112, talents = 113, houses = 114, pets = 128, lessons = 129;
        var rules = Game.Rules;
        var most = new Dictionary<int, int>
        {
            [levels] = rules.Character_Level.GetMaxLevel(),
            [places] = Enumerable.Range(0, 8).Sum(place => rules.Equip_equip.GetAllBeans().Where(row => row.PropType == 0 && row.Position == place).Max(static row => row.MaxLevel)),
            [houses] = Me.Buildings.List.AsSpan().ToArray().Sum(house => rules.BuildList.GetBuildMaxLevel(house.BuildType) - house.Level),
            [talents] = rules.Skill_slotout.GetAllBeans().Sum(static row => row.LevelLimit),
            [pets] = rules.Character_Baby.GetAllBeans().Count,
            [food] = rules.Character_Baby.GetAllBeans().Sum(static row => row.UpLevelMax),
            [lessons] = rules.Character_Baby.GetAllBeans().Sum(static row => row.TalentMaxLevel),
        };
        Assert.Equal([], rules.Store.GetTable("Achieve")!.AllData.Where(row => most.TryGetValue(row.GetDBCList("HookEvent")![0].IntValue, out var there) && row.GetDBCList("CompleteSet")![0].GetArg(0, 0) > there).Select(static row => row.FirstInt));
    }

    /// <summary>A piece takes its next stage from a certain journey on: the player has to come there.</summary>
    [Fact]
    public void Every_promotion_lies_within_the_journeys_that_there_are() => Assert.Equal([], Game.Rules.Equip_equip.GetAllBeans()
        .Where(row => row.StageUpID > 0 && row.StepLevel > Game.Rules.CarnivalWeeks.GetMaxWeeksNum(Station.Story) - 1 + Game.Constant(Tuning.EarlierStages)).Select(static row => row.Id));

    /// <summary>On the first days the basket of the pets is closed; who has raised all his houses can raise none.</summary>
    [Theory]
    [InlineData(false, 15)]
    [InlineData(true, 18)]
    public void No_quest_of_a_day_asks_for_what_cannot_be_done(bool hasAll, ushort quest)
    {
        Me.Progress.Level = hasAll ? 80 : 5;
        if (hasAll)
            foreach (var house in Me.Buildings.List.AsSpan())
                house.Level = Game.Rules.BuildList.GetBuildMaxLevel(house.BuildType);
        for (var day = 2; day < 60; day++)
        {
            GoTo(day);
            Assert.Null(Me.Quests.GetDoingQuest(quest));
        }
    }

    private void Play(int mode, int stage, int rooms)
    {
        Ask(CMD_GAME_OPTION, Begin, 1, -1, 1, mode, stage);
        for (var room = 1; room <= rooms; room++)
        {
            Ask(CMD_GAME_OPTION, GoIn, 0, 1, 1, 0, 0, 0, room);
            Ask(CMD_GAME_OPTION, End, 1L << 32, room, 0, 0, 0, 0, 0);
        }
    }
}
