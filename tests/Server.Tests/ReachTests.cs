/*
 * Compares what quests, boxes, passes, rankings and achievements ask for with what a player can
 * get. Some tests lead one character through the days with GoTo, set his progress directly where
 * playing would take too long, and send the claims through Ask, so that the server itself decides
 * what is paid. Others only compare tables with each other. Many checks collect the rows that
 * break a rule and expect an empty list, so that a failure names the rows.
 */
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>Whatever is asked for can be reached, and in its time: places, boxes, levels, quests, long stories and promotions.</summary>
public sealed class ReachTests : EventTest
{
    private const int Turn = 28, Money = 1;

    /// <summary>The quests of all events, with what hands them in.</summary>
    private (PDClientToWorldClientCS.CMD_DEFINE Claim, HotSpotBox Tasks, List<EventQuest> Rows)[] Books =>
    [
        (CMD_QUEST_FESTIVAL_GET_REWARD, Me.Run.FestivalBox.HotSpotBox, Game.Rules.QuestFestival.GetAllBeans()),
        (CMD_QUEST_FESTIVAL_GET_REWARD2, Me.Run.FestivalBox2.HotSpotBox, Game.Rules.QuestFestival2.GetAllBeans()),
        (CMD_QUEST_SMALL_FESTIVAL_GET_REWARD, Me.Run.FestivalBox.SmallHotSpotBox, Game.Rules.QuestSmallFestival.GetAllBeans()),
        (CMD_QUEST_CONSUME_GET_REWARD, Me.Run.FestivalBox.ConsumeHotSpotBox, Game.Rules.QuestConsume.GetAllBeans()),
        (CMD_SMALL_FESTIVAL_PASSPORT_QUEST_GET_REWARD, Me.Run.FestivalBox.FestivalPassportHotSpotBox,
            Game.Rules.SmallFestivalPassportQuest.GetAllBeans()),
        (CMD_PASSPORT_QUEST2_GET_REWARD, Me.Run.PassportAndQuestHotSpot, Game.Rules.PassportQuest.GetAllBeans()),
        (CMD_QUEST_ACTIVITY_GET_REWARD, Me.Run.FestivalBox.QuestActivityBox, Game.Rules.QuestActivity.GetAllBeans()),
        (CMD_QUEST_ACTIVITY2_GET_REWARD, Me.Run.FestivalBox.QuestActivity2Box, Game.Rules.QuestActivity2.GetAllBeans()),
    ];

    /// <summary>What opens these boxes can be done as often as the player likes.</summary>
    private static readonly int[] withoutEnd =
    [
        ScoreBoxes.KiteRun, ScoreBoxes.DrumRun, // rooms of an endless run
        // wishes, spins and fish
        ScoreBoxes.KiteWishes, ScoreBoxes.DrumWishes, ScoreBoxes.BlossomWishes, ScoreBoxes.PetalWheel, ScoreBoxes.Bay,
    ];

    /// <summary>
    /// All lists of a month that pay, its boxes and passes, and the renown
    /// of its defences. Who comes each day does half of what is asked for.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 10)]
    public void Who_does_everything_is_first_and_who_comes_each_day_among_the_first_ten(int oneOf, int worstRank)
    {
        // Only the head of each chain is kept: if quest 5 names 6 as its next, 6 drops out and 5
        // stays. The command belongs to the key, so equal numbers in two books stay apart.
        var undone = Books.SelectMany(book =>
            book.Rows.Select(quest => (book.Claim, quest.ID)).Except(book.Rows.Select(quest => (book.Claim, quest.NextID)))).ToHashSet();
        // Sorted by list, because the keys are compared in order at the end.
        var places = new SortedDictionary<int, int>();
        // Like undone and levels, this set only shrinks: what is reached on one day stays reached,
        // even if the points are gone later. What is left after the last day was out of reach.
        var missed = Game.Rules.FestivalScore.GetAllBeans().Select(static row => row.ID).Except(withoutEnd).ToHashSet();
        var levels = new[]
        {
            PassKind.Trail,
            PassKind.HighTrail,
        }.SelectMany(pass => pass.Table(Game.Rules).GetAllBeans()
            .Where(level => level.ID < pass.ChestLevel(Game.Rules)).Select(level => (pass, level))).ToHashSet();
        // Runs to day 31, past the turn, so that the second look at the renown on day 30 is
        // included.
        for (var day = 1; day <= Turn + 3; day++)
        {
            GoTo(day);
            foreach (var (season, week) in SeasonEdition.All.Where(season => Me.Events.IsOpen(season.Play))
                .SelectMany(season =>
                    Game.Rules.CarnivalWeeks.GetAllBeans().Where(week => week.StationType == season.Mode).Select(week => (season, week))))
            {
                // The week is added first, as the next line writes to its entry. One stage behind
                // the last means that the whole week is done; this holds for both players,
                // whatever oneOf is.
                Me.Run.AddWeeksInfo(season.Mode, week.WeekID);
                Me.Run.GetWeeksInfo(season.Mode, week.WeekID).CurStage = week.MaxStage + 1;
            }

            Game.Characters.NoteChanges(Me); // whoever is refused something stands where he was kept
            foreach (var (claim, tasks, _) in Books)
                HandIn(tasks, claim);
            // The first option of the defence gives the number of battles, and the regular player
            // fights half of them, rounded down. Raising JoinTimes takes the place of the battle,
            // and the reward is then claimed as usual.
            foreach (var defence in (DefenceEdition[])[DefenceEdition.First, DefenceEdition.Second])
                if (Me.Events.IsOpen(defence.Battle))
                    for (var battles = Game.Rules.CarnivalWeeks.GetConf(defence.Mode,
                        0)!.OptionSet![0].IntValue / oneOf; battles > 0; battles--)
                    {
                        Me.Run.GuardTribe.JoinTimes++;
                        Ask(CMD_GUARD_TRIBE_GAME_JOIN_REWARD, defence.Mode);
                    }

            // Bamboo buys points of the festivals.
            foreach (var (festival, offer) in new[] { (GameEvent.Kites, 1002), (GameEvent.Drums, 1052) })
                if (Me.Events.Opened[festival] == Me.Progress.Day * 86400)
                {
                    // Reached only on the day the festival opens, since Opened holds seconds and
                    // is compared with the day times 86400. The eager player buys 5 times, the
                    // regular one 5 / 2 = 2 times.
                    const int exchange = 49, times = 5;
                    Me.Purse.SetAmount(KiteBamboo, 1000);
                    Ask(CMD_BUILD_LIST_OPTION, exchange, 0, offer, times / oneOf);
                }

            // Zip pairs by position, so the first season goes with FestivalBox and the second with
            // FestivalBox2. A change in the order of SeasonEdition.All would give points to the
            // wrong box.
            foreach (var (season, points) in SeasonEdition.All.Zip([Me.Run.FestivalBox, Me.Run.FestivalBox2])
                .Where(eve => Me.Events.IsOpen(eve.First.Eve)))
            {
                var boxes = Game.Rules.FestivalScore.GetBeanById(season.EndlessBoxType)!;
                // The total is set, not added to, so coming back on the next day changes nothing.
                // With half the points the higher boxes are asked for as well; a refusal does not
                // fail this test, which looks only at what is reached.
                points.SeasonPreFestivalGameTotalScore = boxes.ScoreMax / oneOf;
                for (var box = 1; box <= boxes.ScoreRewardList!.Length; box++)
                    Ask(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, season.EndlessBoxType, box);
            }

            // As many points as all offers together can give, or half of them. Setting the amount
            // on each open day keeps it from growing.
            if (Me.Events.IsOpen(GameEvent.OpeningDays) || Me.Events.IsOpen(GameEvent.OpeningDays2))
                Me.Purse.SetAmount(OpeningPoints,
                    Game.Rules.PreciseGift.GetAllBeans().SelectMany(static offer => offer.Reward.Rewards())
                        .Where(static gift => (gift.type, gift.id) == (Money, OpeningPoints))
                        .Sum(static gift => gift.count) / oneOf);
            // Counts the levels whose day has come, with the opening day as day 1: if the bake-off
            // opened on day 10, then on day 12 the levels up to NeedDayNum 3 count. The sum is the
            // whole amount baked so far, not that of one day.
            if (Me.Events.IsOpen(GameEvent.Baking))
                Me.Memory.Baked = Game.Rules.PassportFood.GetAllBeans()
                    .Where(level => level.NeedDayNum <= Me.Progress.Day - Me.Events.Opened[GameEvent.BakeOff] / TimeAPI.Day + 1)
                    .Sum(static level => level.Exp_2) / oneOf;
            levels.RemoveWhere(entry => entry.pass.IsReached(Me.Run, Me.Vip, entry.level));
            // Points come from the run where the row has a function for them, otherwise from the
            // purse in its currency. A row that ScoreBoxes does not know stays in the set and
            // fails the test.
            missed.RemoveWhere(row => ScoreBoxes.Of(row) is { } boxes
                && (boxes.Points?.Invoke(Me.Run)
                    ?? Me.Purse.GetAmount(boxes.Currency)) >= Game.Rules.FestivalScore.GetBeanById(row)!.ScoreMax);
            // Only lists that keep a reward are looked at, and only once RewardTime has been set.
            // A later settlement overwrites an earlier one, so the last place of the month is
            // judged.
            foreach (var list in Game.Rules.Rank_3.GetAllBeans()
                .Where(static row => row.RewardKeepDay > 0).Select(static row => row.RankType))
                if (Me.Places.Lists[list] is { RewardTime: not uint.MaxValue, Ranking: var reached })
                    places[list] = reached;
            // Who does everything must have filled every level of renown type 0 by these days; the
            // levels still above his number are listed.
            if (oneOf == 1 && Me.Run.GuardTribe.RenownLevel.FirstOrNull(static renown => renown.RenownType == 0) is { } renown
                && day is 16 or 30)
                Assert.Empty(Game.Rules.GuardTribeRenownLevel.GetAllBeans()
                    .Where(level => level.Type == 0 && level.MaxExp > renown.CurrentyNum)
                    .Select(static level => level.MaxExp));
        }

        // Each paying list must have been settled at least once; otherwise the check of the places
        // below would pass for a list that was never seen.
        Assert.Equal(Game.Rules.Rank_3.GetAllBeans().Where(static row => row.RewardKeepDay > 0)
            .Select(static row => row.RankType).Distinct().Order(),
            places.Keys);
        Assert.Equal([], places.Where(list => list.Value > worstRank));
        // Coming each day has to be enough for the places, but not for every box, level and quest.
        if (oneOf > 1)
            return;
        Assert.Empty(missed);
        Assert.Empty(levels);
        Assert.Empty(undone);

        void HandIn(HotSpotBox tasks, PDClientToWorldClientCS.CMD_DEFINE command)
        {
            // What follows a task lies there once that one is handed in. Some are done by who only looks in.
            foreach (var task in tasks.HotSpotList.AsSpan().ToArray()
                .Where(task => task.State != QuestSource.Taken && task.HotSpotID % oneOf == 0))
            {
                // The task is marked as done without its deed, and the server decides whether it
                // can be handed in. If it refuses, the old state is put back, so that the task can
                // be tried again on a later day. For the regular player only even numbers get
                // here.
                var before = task.State;
                task.State = QuestSource.Done;
                Ask(command, task.HotSpotID);
                if (task.State == QuestSource.Taken)
                    undone.Remove((command, task.HotSpotID));
                else
                    task.State = before;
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
        // Both players are tried on the same day with the same character, one after the other.
        foreach (var (chapter, worstRank) in new[] { (eager, 1), (regular, 10) })
        {
            GoTo(day);
            Me.Places.Lists[race].CleanUp(); // the other player has not been settled yet
            var journeys = Game.Rules.CarnivalWeeks;
            // The journey is looked up for chapter 40 at most, while CurStage takes the real
            // number: the eager player of day 200 stands at 41 on the journey of chapter 40.
            var journey = journeys.GetJourney(Math.Min(chapter, 40));
            Me.Run.SetMaxWeeks(Station.Story, journey);
            Me.Run.AddWeeksInfo(Station.Story, journey);
            Me.Run.GetWeeksInfo(Station.Story, journey).CurStage = chapter;
            Player.Send<PDRank>(GAME_PACKET_LIST.PE_RANK_CS, static ask => ask.RankType = race);
            Run(0.1f);
            // The score is 1000 for each chapter, so chapter 12 is looked for as 12000. A score
            // that is not in the list gives -1 + 1 = 0 and falls out of the range. With equal
            // scores the first one counts.
            Assert.InRange(Player.Ranks.IndexOf(1000 * chapter) + 1, 1, worstRank);
        }
    }

    /// <summary>There are only so many houses, pets and chapters, and only so many keys grow back in a day.</summary>
    [Fact]
    public void Nothing_asks_for_more_than_there_is()
    {
        var rules = Game.Rules;
        // Keys that grow back in one day, from the seconds of a day and the seconds for one key;
        // bought keys are left out.
        var keys = (int)TimeAPI.Day / Game.Constant(Tuning.SecondsPerStamina);
        // The highest count each deed can reach. Places add up the best MaxLevel of each of the 8
        // slots, and houses count only the steps still ahead of their present level. A deed that
        // is not listed here has no limit and is compared with int.MaxValue below.
        var most = new Dictionary<Deed, int>
        {
            [Deed.Level] = rules.Character_Level.GetMaxLevel(),
            [Deed.PlaceRaised] = Enumerable.Range(0, 8)
                .Sum(slot => rules.Equip_equip.GetAllBeans()
                    .Where(row => row.PropType == 0 && row.Position == slot).Max(static row => row.MaxLevel)),
            [Deed.Building] = Me.Buildings.List.AsSpan().ToArray()
                .Sum(house => rules.BuildList.GetBuildMaxLevel(house.BuildType) - house.Level),
            [Deed.Talent] = rules.Skill_slotout.GetAllBeans().Sum(static row => row.LevelLimit),
            [Deed.Pets] = rules.Character_Baby.GetAllBeans().Count,
            [Deed.PetFed] = rules.Character_Baby.GetAllBeans().Sum(static row => row.UpLevelMax),
            [Deed.PetTalent] = rules.Character_Baby.GetAllBeans().Sum(static row => row.TalentMaxLevel),
        };
        // Each entry holds a name for the message, the number asked for and the number there is.
        var wishes = new List<(string Where, int Asked, int There)>();
        wishes.AddRange(from row in rules.Store.GetTable("Achieve")!.AllData
                        from goal in row.GetDBCList("CompleteSet")!
                        select ($"achievement {row.FirstInt}", goal.GetArg(0, 0),
                            most.GetValueOrDefault((Deed)row.GetDBCList("HookEvent")![0].IntValue, int.MaxValue)));
        wishes.AddRange(from bond in rules.BabyAchieve.GetAllBeans()
                        from member in PetSouls.Members(bond)
                        select ($"bond {bond.ID}", member.Ability, rules.Character_Baby.GetBeanById(member.Pet)!.TalentMaxLevel));
        wishes.AddRange(rules.ArtizanHandbook.GetAllBeans()
            .Select(gift => ($"page {gift.ID} of the handbook", gift.NeedUnitNum, rules.Artizan.GetAllBeans().Count)));
        // Chapter holds two numbers: 1207 would mean 7 asked for in chapter 12. If the chapter is
        // not found, 0 is there, and whatever the box asks for is too much.
        wishes.AddRange(rules.Box_ChapterBox.GetAllBeans()
            .Select(box => ($"box {box.ID} of the chapters", box.Chapter % 100,
                rules.Stage_Level_stagechapter.GetBeanByChapter(box.Chapter / 100)?.ArgsOpen ?? 0)));
        // One level of the oven has to be within the keys of a single day, whereas the pass below
        // has all its days for the sum of its levels, without the last row.
        wishes.AddRange(rules.PassportFood.GetAllBeans().Select(level => ($"level {level.ID} of the oven", level.Exp_2, keys)));
        wishes.Add(("the acorn pass", rules.Passport.GetAllBeans().SkipLast(1).Sum(static level => level.Exp_2),
            keys * rules.EventCalendar.GetBeanById(GameEvent.ElitePass)!.Days));
        Assert.Equal([], wishes.Where(static wish => wish.Asked > wish.There));
    }

    [Fact]
    public void Every_quest_and_achievement_asks_for_a_deed_that_counts()
    {
        // A row is listed if no deed at all moves one of its counters, as nothing the player does
        // could then complete it.
        Assert.Equal([], from table in (string[])["Quest", "Achieve"]
                         from row in Game.Rules.Store.GetTable(table)!.AllData
                         where !Enum.GetValues<Deed>().Any(deed => row.CountersOf(deed).Count > 0)
                         select $"{table} {row.FirstInt}");
        // A goal may carry what its deed is matched with in its first or second argument, so both
        // are tried. Goals with BookCondition are left out, and a quest without goals adds
        // nothing.
        Assert.Equal([], from book in Books
                         from quest in book.Rows
                         from goal in quest.CompleteSet ?? []
                         where goal.StrValue != QuestSource.BookCondition
                             && !Enum.GetValues<Deed>()
                                 .Any(deed => goal.Counts(deed, goal.GetArg(0, -1)) || goal.Counts(deed, goal.GetArg(1, -1)))
                         select $"{book.Claim} {quest.ID}");
    }

    /// <summary>Events come on the first journey too, and there the basket of the pets is closed.</summary>
    [Fact]
    public void No_event_asks_for_a_draw_from_the_basket()
    {
        const int basket = 2;
        // The comparison with true also settles quests without a CompleteSet: null is not true, so
        // they are not listed.
        Assert.Equal([], from book in Books
                         from quest in book.Rows
                         where quest.CompleteSet?.Any(static goal => goal.StrValue == "[祈祷次数]" && goal.GetArg(0, -1) == basket) == true
                         select $"{book.Claim} {quest.ID}");
    }

    /// <summary>A piece takes its next stage from a certain journey on: the player has to come there.</summary>
    [Fact]
    public void Every_promotion_lies_within_the_journeys_that_there_are() => Assert.Equal([], Game.Rules.Equip_equip.GetAllBeans()
        .Where(row => row.StageUpID > 0
            && row.StepLevel > Game.Rules.CarnivalWeeks.GetMaxWeeksNum(Station.Story) - 1 + Game.Constant(Tuning.JourneysAhead))
        .Select(static row => row.Id));

    /// <summary>A beginner has no use for gems, ribbons of pets and hours of houses that don't stand yet.</summary>
    [Fact]
    public void The_snail_has_only_what_can_be_used()
    {
        const int shop = 1, free = 1, refresh = (int)GAME_BUILD_LIST_OPTION_TYPE.GAME_BUILD_LIST_OPTION_BUILD_REFRESH_SHOP;
        var sold = new HashSet<int>();
        for (var day = 2; day < 20; day++)
        {
            GoTo(day);
            // A refresh on each of the 18 days gathers many different offers, since one list alone
            // would say little about what the shop can hold.
            Ask(CMD_BUILD_LIST_OPTION, refresh, 0, shop, free, 0);
            foreach (var offer in Me.Shop.RandShopList[0].RandItemList.AsSpan())
                sold.Add(Game.Rules.Shop.GetBeanById(offer.ShopID)!.ItemID);
        }

        Assert.Empty(Player.Errors);
        // Guards the next check, which would also pass if hardly anything had been offered.
        Assert.True(sold.Count > 10);
        Assert.DoesNotContain(sold.Select(Game.Rules.Equip_equip.GetBeanById),
            static item => (EquipType)item!.PropType is EquipType.eGem or EquipType.eBaby or EquipType.eBuildGains);
    }

    /// <summary>Offers, where gift codes are written, open with a level.</summary>
    [Theory]
    [InlineData(2)] // on the very day of a letter with a code
    [InlineData(3)]
    public void Gift_codes_wait_for_the_page_that_takes_them(int opened)
    {
        const int experience = 3;
        // Level is set to one below the page's, and the missing experience then goes through Give,
        // so that the last step is a real rise in level on the day given by opened.
        GoTo(opened);
        Me.Progress.Level = Game.Constant(Tuning.OffersLevel) - 1;
        new Request(Game, Game.Players[Player.Guid], Me, new())
            .Give(experience, id: 0, Game.Rules.Character_Level.GetExp(Me.Progress.Level));
        for (var day = opened + 1; day <= 6; day++)
            GoTo(day);
        // Both rows expect the same letters: opening the page on day 2 or day 3 must neither lose
        // a code nor bring it twice. Ordinal order keeps the list independent of the language of
        // the machine.
        Assert.Equal(
            ["mail_code2", "mail_code6", "mail_day2_early", "mail_day3_text", "mail_day4_text", "mail_day6_early", "mail_welcome_text"],
            Game.Post.MailsOf(Me.Id).Where(static mail => !mail.Title.GetString().StartsWith("mail_rest"))
                .Select(static mail => mail.MailMsg.GetString()).Order(StringComparer.Ordinal));
        // With a gift they could be emptied, and so count as read, before the player has seen them.
        Assert.DoesNotContain(Game.Post.MailsOf(Me.Id), static mail => mail.GetTitle() == "mail_code" && mail.MailHaveReward);
    }

    [Fact]
    public void Who_was_away_finds_one_letter_of_the_first_week_each_morning()
    {
        StayAwayUntil(9);
        for (var letters = 1; letters <= 6; letters++)
        {
            GoTo(8 + letters);
            // The first morning back is day 9 with one letter, day 13 has five, and day 14 shows
            // that no sixth follows.
            Assert.Equal(Math.Min(letters, 5),
                Game.Post.MailsOf(Me.Id).Count(static mail => mail.Title.GetString().StartsWith("mail_day", StringComparison.Ordinal)));
        }
    }

    /// <summary>
    /// On the first days the basket of the pets is closed, no village scene pays, and there are no gems; who has raised all his houses
    /// can raise none, and who has to wait for his own level can raise none today.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 15)]
    [InlineData(5, 0, 29)]
    [InlineData(20, 20, 19)]
    [InlineData(80, 80, 18)]
    [InlineData(20, 20, 18)]
    public void No_quest_of_a_day_asks_for_what_cannot_be_done(int level, int houses, ushort quest)
    {
        Me.Progress.Level = level;
        // Raises each house until its next level is missing or its present one asks for a player
        // level above houses. With 20 the houses wait for the player; with 80 they are meant to be
        // as high as he can bring them.
        foreach (var house in Me.Buildings.List.AsSpan())
            while (Game.Rules.BuildList.GetBuildDictByType(house.BuildType) is var levels
                && levels.ContainsKey(house.Level + 1) && levels[house.Level].PlayerLevel <= houses)
                house.Level++;
        // Which quests a day brings can differ, so the absence is checked on 58 days in a row.
        for (var day = 2; day < 60; day++)
        {
            GoTo(day);
            Assert.Null(Me.Quests.GetDoingQuest(quest));
        }
    }

    /// <summary>A place rises as far as the best piece for it allows. The last step fulfils what asks for several.</summary>
    [Fact]
    public void Who_can_raise_no_place_any_more_has_done_it()
    {
        const int bag = 2, three = 9;
        var pieces = Enumerable.Range(0, 8)
            .Select(slot => Game.Rules.Equip_equip.GetAllBeans()
                .First(row => row.PropType == 0 && row.Position == slot && row.Quality == 1)).ToList();
        // Each slot wears a piece and stands at that piece's highest level, except slot 0, which
        // is one below. Exactly one raise is therefore left in the whole set.
        foreach (var (slot, piece) in pieces.Index())
        {
            Me.Equipment.EquipBoxInfo.Add(
                new DItem { ItemGUID = (ulong)slot + 1, ItemID = (uint)piece.Id, StackCount = 1, WearIndex = slot },
                (uint)slot);
            Me.Equipment.EquipBoxInfo.SetLevel(slot, piece.MaxLevel - (slot == 0 ? 1 : 0));
        }

        // Goes on until the day brings the quest. The counter is raised once more after that: if
        // the quest comes on day 5, day is 6 afterwards, and the last loop starts on the next
        // morning.
        var day = 2;
        for (; Me.Quests.GetDoingQuest(three) is null; day++)
            GoTo(day);
        Me.Purse.SetAmount(Gold, 100_000);
        // The bag is emptied so that the goods for the raise lie in place 0, the one named in the
        // command.
        Me.Bag.CleanUp();
        Me.Bag.Add(new DItem { ItemGUID = 99, ItemID = (uint)pieces[0].UpgradeNeed, StackCount = 100 }, 0);
        Ask(CMD_EQUIP_SLOT_UP_LEVELUP, 0, bag, 0);
        Assert.Empty(Player.Errors);
        Assert.Equal((byte)QUEST_STATUS.QS_COMPLETE, Me.Quests.GetDoingQuest(three)!.Status);
        // No slot can rise any more, so the quest must stay away for the next 40 days.
        for (var end = day + 40; day < end; day++)
        {
            GoTo(day);
            Assert.Null(Me.Quests.GetDoingQuest(three));
        }
    }
}
