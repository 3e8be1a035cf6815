/*
 * Plays battles against a running server and checks what the hero pays, wins and may not do.
 * Arrive starts the server and lets a player in; it must come first, because player is null until
 * then. After that a run follows a fixed path: Begin opens a stage, Room enters a room and Win
 * reports its outcome. These three go through Option, which returns the server's reply, or null if
 * none came, and the tests read null as a refusal. Many tests also write to Character, the
 * server's own state, to reach a situation without playing up to it, or read the finds of an
 * entered room from its PreRewardData.
 */
using Game.Save;
using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

public sealed class BattleTests : ServerTest
{
    private TestPlayer player = null!;

    private Character Character => Game.Players[player.Guid].Character!;

    private void Arrive()
    {
        Serve();
        player = Enter();
    }

    /// <summary>
    /// Clears the earlier replies, sends the option with its arguments and lets the server run for
    /// a moment. The reply is matched by command and option number, and the last match wins.
    /// Results is emptied on each call but Errors is not, so error counts in a test run from its
    /// start.
    /// </summary>
    private PDWorldClientToClientSC? Option(int option, params long[] args)
    {
        player.Results.Clear();
        player.Ask(CMD_GAME_OPTION, [option, .. args]);
        Run(0.1f);
        return player.Results.LastOrDefault(r => r.Cmd == (int)PDWorldClientToClientSC.CMD_DEFINE.CMD_GAME_OPTION && r.GetArg(0) == option);
    }

    /// <summary>
    /// With isFirst false the run that is under way goes on instead of a new one starting, so
    /// offerings and seed are kept.
    /// </summary>
    private PDWorldClientToClientSC? Begin(int stage = 1, bool isFirst = true) => Option(7, 1, -1, isFirst ? 1 : 0, 0, stage);

    /// <summary>
    /// The room number lies in the low 16 bits with a 1 above it: room 3 is sent as 65539. Tests
    /// that need another scene or other details write the whole option out.
    /// </summary>
    private PDWorldClientToClientSC? Room(int room) => Option(0, 0, 1, 1, 0, 0, 0, room | 1 << 16);

    /// <summary>
    /// Victory is the lowest bit of the upper half of the first argument; a defeat sends 0 there.
    /// </summary>
    private PDWorldClientToClientSC? Win(int room, bool isWon = true) => Option(1, isWon ? 1L << 32 : 0, room, 0, 0, 0, 0, 0);

    [Fact]
    public void Each_revival_makes_the_next_one_dearer_also_one_for_a_scene()
    {
        const int relive = 4, withoutDiamonds = 23, scene = 2;
        Arrive();
        Character.Purse.SetAmount(Diamonds, 200);
        Begin();
        player.Ask(CMD_VIEW_VIDEO_OPTION, 0, scene);
        player.Ask(CMD_VIEW_VIDEO_OPTION, 1, scene);
        // This revival is paid for with the video watched before it, so the 200 diamonds stay. It
        // still counts as a revival, and the next one costs 60.
        Option(withoutDiamonds, 1);
        Assert.Equal(200, Character.Purse.GetAmount(Diamonds));
        Run(3);
        Option(relive, 1, 1);
        Assert.Equal(200 - 60, Character.Purse.GetAmount(Diamonds));
    }

    [Fact]
    public void A_revival_can_cost_nothing_but_there_are_no_more_than_prices()
    {
        const int relive = 4, firstPrice = 92, priceCount = 3;
        Arrive();
        Character.Purse.SetAmount(Diamonds, 0);
        // With prices of zero and an empty purse, money can't be what stops the hero. Three
        // revivals succeed and the fourth is refused because there is no fourth price.
        for (var price = firstPrice; price < firstPrice + priceCount; price++)
            Game.Rules.Config_config.GetBeanById(price)!.Value = 0;
        Begin();
        for (var falls = 1; falls <= priceCount + 1; falls++)
        {
            Assert.Equal(falls <= priceCount, Option(relive, 1, 1) is not null);
            Run(3);
        }
    }

    [Fact]
    public void The_first_chapter_is_won_room_by_room_and_its_finds_stay()
    {
        Arrive();
        Assert.Equal(60, Character.Purse.GetAmount(Stamina));
        Assert.True(Begin()!.GetArg(8) > 0);
        for (var room = 0; room <= 10; room++)
        {
            Assert.NotNull(Room(room));
            // Stamina is taken once for the run, so it stays at 55 through all eleven rooms.
            Assert.Equal(55, Character.Purse.GetAmount(Stamina));
            Assert.Equal(room, Win(room)!.GetArg(2));
        }

        Assert.Empty(player.Errors);
        // Room 10 was the last one of this stage.
        Assert.Null(Room(11));
        var gold = Character.Purse.GetAmount(Gold);
        Assert.True(gold > 200);
        Assert.True(Character.Progress.Level > 1);
        // Nobody goes home without a bow.
        Assert.Equal(1010101u, Character.Bag.GetItem(0)!.ItemID);

        player.Ask(CMD_REPORT_STAGE_SUCCESS, 2, 0);
        Option(8);
        // After a new login the client's copy of the world comes from the server again, so the
        // check below covers what the server kept and sent, not just what it holds.
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        Assert.Equal((2, gold), (player.World!.GameRunData.WeeksList[0].CurStage, player.World.CurrencyBox.GetAmount(Gold)));
    }

    [Fact]
    public void A_video_opens_the_lucky_jar_shows_other_skills_and_pays_half_the_gold_of_a_run_again()
    {
        const int jar = 5, skills = 8, gold = 15;
        Arrive();
        Character.Purse.SetAmount(Gold, 0);
        Begin();
        Room(0);
        Win(0);
        var found = Character.Purse.GetAmount(Gold);
        // At least 2, so that half of it, rounded down, is still something that can be seen in the
        // purse.
        Assert.True(found > 1);

        var gifts = Game.Rules.ViewVideo.GetBeanById(jar)!.JarRewards(0);
        var before = Have();
        Watch(jar);
        // The reply of kind 3 names the winning gift by its place in the list.
        var won = (int)player.Results.Single(static r =>
            r.Cmd == (int)PDWorldClientToClientSC.CMD_DEFINE.CMD_VIEW_VIDEO_OPTION && r.GetArg(0) == 3).GetArg(4);
        // Two gifts can be of the same kind, and Have counts the whole stock for each. So the
        // prize is added to each entry that shares its type and id, not just to the winning one.
        Assert.Equal([.. before.Select((count, gift) =>
            count + (gifts[gift].type == gifts[won].type && gifts[gift].id == gifts[won].id ? gifts[won].count : 0))], Have());

        Watch(skills);
        Assert.Single(player.Results,
            static r => r.Cmd == (int)PDWorldClientToClientSC.CMD_DEFINE.CMD_VIEW_VIDEO_OPTION && r.GetArg(0) == 4);

        Option(8);
        // Watched twice, paid once: 101 gold found would end as 151, and the second video is no
        // error either.
        Watch(gold);
        Watch(gold);
        Assert.Equal(found + found / 2, Character.Purse.GetAmount(Gold));
        Assert.Empty(player.Errors);

        List<int> Have() =>
            gifts.ConvertAll(gift => gift.type == 1 ? Character.Purse.GetAmount(gift.id) : Character.Bag.GetItemCount((uint)gift.id));

        // A video is announced with 0 and finished with 1. Results is cleared first, so afterwards
        // it holds replies to this video alone.
        void Watch(int video)
        {
            player.Results.Clear();
            player.Ask(CMD_VIEW_VIDEO_OPTION, 0, video, -1);
            player.Ask(CMD_VIEW_VIDEO_OPTION, 1, video, -1);
            Run(0.1f);
        }
    }

    [Fact]
    public void A_full_bag_keeps_nobody_from_winning()
    {
        Arrive();
        var bag = Character.Bag;
        // Each slot is filled by number and with a GUID of its own, so no place is left for a
        // find.
        for (var slot = 0u; slot < bag.GetSlotNum(); slot++)
            bag.Add(new DItem { ItemGUID = 1000 + slot, ItemID = 1010101, StackCount = 1 }, slot);
        Begin();
        Room(0);
        // The room must really hold an item, or the letter expected below would have no reason to
        // come.
        Assert.Contains(Character.Run.PreRewardData.AsSpan().ToArray(), static find => find.DataType == 0);
        Assert.NotNull(Win(0));
        Assert.Equal(0, Character.Journey.Won);
        // The victory counts, and the item that found no place waits in a letter.
        Assert.Contains(Game.Post.MailsOf(Character.Id),
            static mail => mail.Title.GetString() == "mail_full" && mail.MailItemList.GetSize() == 1);
    }

    [Fact]
    public void Rooms_give_more_gold_to_a_hero_whose_skills_say_so()
    {
        Arrive();
        Begin();
        Room(0);
        var found = Character.Run.PreRewardData.AsSpan().ToArray().Single(static reward => reward is { DataType: 1, Key: Gold }).Value;
        var before = Character.Purse.GetAmount(Gold);
        // The 5000 in the upper half means half as much again, so 10000 is the whole. A find of 15
        // gives 22.5, and the range accepts both 22 and 23.
        Option(1, 1L << 32, 0, 0, 5000L << 32, 0, 0, 0);
        Assert.InRange(Character.Purse.GetAmount(Gold) - before, 1.5 * found - 0.5, 1.5 * found + 0.5);
    }

    [Fact]
    public void Little_gold_with_a_little_more_is_more_in_the_end()
    {
        const int runs = 60, rooms = 5, gold = 15, percent = 4;
        Arrive();
        // Sixty runs at 5 stamina each need 300, more than the 60 a new hero has.
        Character.Purse.SetAmount(Stamina, 10_000);
        var before = Character.Purse.GetAmount(Gold);
        for (var run = 0; run < runs; run++)
        {
            Begin();
            for (var room = 0; room < rooms; room++)
            {
                Room(room);
                // The room's own finds are replaced by exactly 15 gold, so the expected sum is
                // known.
                Character.Run.PreRewardData.CleanUp();
                Character.Run.PreRewardData.Add(new DGameRunKeyValue { DataType = 1, Key = Gold, Value = gold });
                Option(1, 1L << 32, room, 0, percent * 100L << 32, 0, 0, 0);
            }

            Run(2);
        }

        const int found = runs * rooms * gold;
        // Four percent of 15 is 0.6 gold, less than one coin. Over 300 rooms that makes 180, and
        // 126 to 234 is allowed. Always dropping the fraction would bring 0 and always rounding it
        // up would bring 300, so both fail.
        Assert.InRange(Character.Purse.GetAmount(Gold) - before - found, 0.7 * found * percent / 100, 1.3 * found * percent / 100);
    }

    /// <summary>Some skills add to the offerings of a room; with others there are none, or they heal the hero.</summary>
    [Theory]
    [InlineData(0, 0, -1, 1)]
    [InlineData(5000, 0, -1, 1.5)]
    [InlineData(0, 5000, -1, 1.5)]
    [InlineData(5000, 5000, -1, 2)]
    [InlineData(5000, 5000, 17, 0)]
    [InlineData(0, 0, 39, 0)]
    public void Skills_decide_how_many_offerings_a_room_brings(int share, int otherShare, int skillWithout, double factor)
    {
        const int held = 13;
        Arrive();
        Begin();
        // The skill is reported as off before the room is entered; -1 stands for a case without
        // such a skill.
        if (skillWithout > 0)
            Option(skillWithout, 0);
        Room(1);
        var found = Character.Run.PreRewardData.AsSpan().ToArray().Single(static reward => reward is { DataType: 1, Key: held }).Value;
        // The two shares travel in one number, one in each half. They are added and not
        // multiplied: 5000 and 5000 give twice the find, not 2.25 times.
        Option(1, 1L << 32, 1, 0, 0, 0, 0, (long)share << 32 | (uint)otherShare);
        Assert.InRange(Character.Purse.GetAmount(Offerings), factor * found - 0.5, factor * found + 0.5);

        if (skillWithout < 0)
            return;
        // Once the skill is reported as on again, the next room brings offerings as usual.
        Option(skillWithout, 1);
        Room(2);
        Win(2);
        Assert.True(Character.Purse.GetAmount(Offerings) > 0);
    }

    [Fact]
    public void Practice_costs_nothing_and_brings_nothing()
    {
        const int sureFoot = 116;
        Arrive();
        // This talent brings threads in an ordinary run, as the next test shows, so practice has
        // something to hold back.
        Character.Run.TalentData.Add(new DPlayerTalentInfo { TalentID = sureFoot, GroupID = sureFoot });
        Character.Run.BabyData.BabySoulSkillList.Add(new BabySoulSkillInfo { SkillID = PetSouls.Digging, Level = 1 });
        Game.Characters.NoteChanges(Character);
        var before = WealthOf(Character);
        var ground = Game.Rules.CarnivalWeeks.GetConf(Station.Training, 0)!.BeginStageIndex;
        Assert.NotNull(Option(7, 1, -1, 1, Station.Training, ground));
        Room(1);
        Assert.NotNull(Win(1, isWon: false));
        // The room is lost on purpose: practice must leave the wealth alone and must not count as
        // a defeat either.
        Assert.Equal((before, 0), (WealthOf(Character), Character.Settings.CustomData[PlayerSlot.DefeatsSinceHelp]));
    }

    [Fact]
    public void Offerings_and_threads_from_talents_are_good_for_one_run_and_bought_threads_are_kept()
    {
        const int sureFoot = 116, fromTalent = 2;
        Arrive();
        Begin();
        Character.Purse.SetAmount(Offerings, 70);
        Character.Purse.SetAmount(DestinyKeys, 3);
        // Going on with a run keeps both amounts; the new run below drops the offerings but keeps
        // the three bought threads.
        Begin(isFirst: false);
        Assert.Equal((70, 3), (Character.Purse.GetAmount(Offerings), Character.Purse.GetAmount(DestinyKeys)));
        Run(3);
        Begin();
        Assert.Equal((0, 3), (Character.Purse.GetAmount(Offerings), Character.Purse.GetAmount(DestinyKeys)));
        Character.Run.TalentData.Add(new DPlayerTalentInfo { TalentID = sureFoot, GroupID = sureFoot });
        Room(0);
        Assert.Equal(3 + fromTalent, Character.Purse.GetAmount(DestinyKeys));
        // Spends one of five threads, and the talent's go first. That leaves 3 bought and 1 from
        // the talent; the new run drops the latter and the talent gives 2 again, which makes 5.
        Option(10);
        StartAnew();
        Assert.Equal(3 + fromTalent, Character.Purse.GetAmount(DestinyKeys));
        // Three of the five are spent: both from the talent and one that was bought. Two bought
        // ones remain, and with the talent's new 2 there are 4.
        foreach (var _ in Enumerable.Range(0, fromTalent + 1))
            Option(10);
        StartAnew();
        Assert.Equal(2 + fromTalent, Character.Purse.GetAmount(DestinyKeys));

        void StartAnew()
        {
            Run(3);
            Begin();
            Room(0);
        }
    }

    [Fact]
    public void What_a_room_holds_brings_more_with_the_talents_for_it()
    {
        const int twoForOne = 101, tithe = 110;
        Arrive();
        foreach (var (talent, points) in new[] { (twoForOne, 1), (tithe, 5) })
            Character.Run.TalentData.Add(new DPlayerTalentInfo { TalentID = talent, GroupID = talent, Point = points });
        Begin();
        Room(0);
        // The finds are replaced so that the thread and the offerings counted below can come from
        // the talents alone. The keys and the pet food themselves arrive in full.
        Character.Run.PreRewardData.CleanUp();
        foreach (var found in new[] { ForgeKeys, PetFood })
            Character.Run.PreRewardData.Add(new DGameRunKeyValue { DataType = 1, Key = found, Value = 3 });
        Win(0);
        Assert.Equal((3, 1, 3, 30),
            (Character.Purse.GetAmount(ForgeKeys), Character.Purse.GetAmount(DestinyKeys),
                Character.Purse.GetAmount(PetFood), Character.Purse.GetAmount(Offerings)));
    }

    [Fact]
    public void A_treasure_runner_pays_when_he_falls_and_his_treasure_room_pays_once()
    {
        const int Chapter = 4, Room3 = 4004, Treasure = 4022;
        Arrive();
        Character.Run.GetCurWeeksInfo(0).CurStage = Chapter;
        Character.Purse.SetAmount(Stamina, 10_000);
        var runs = 0;
        // Whether the runner turns up in the fourth room is left to chance, so runs are repeated
        // until he does. The limit of 1000 ends the loop if he never comes, and the check of
        // PreMonsterID below then fails.
        do
        {
            Begin(Chapter);
            for (var room = 0; room < 3; room++)
            {
                Room(room);
                Win(room);
            }

            Enter(Room3);
        }
        while (Character.Run.StageMonsterData.PreMonsterID != 3 && ++runs < 1000);

        // Before the room is won nobody has left a way.
        Enter(Treasure);
        Assert.Equal(3, Character.Run.StageMonsterData.PreMonsterID);
        var found = Character.Run.PreRewardData.AsSpan().ToArray()
            .Where(static reward => reward is { DataType: 1, Key: Gold }).Sum(static reward => reward.Value);
        // The runner's fall adds 80 to the gold the room held.
        Assert.Equal(found + 80, Gain(fallen: 1, blows: 0));
        Enter(Treasure);
        // Four blows in the treasure room bring 400. The second visit brings nothing, although
        // more blows are reported.
        Assert.Equal(400, Gain(fallen: 0, blows: 4));
        Enter(Treasure);
        Assert.Equal(0, Gain(fallen: 1, blows: 5));

        // The runner's room and the treasure room are both sent as room 3; the scene tells them
        // apart.
        void Enter(int scene) => Option(0, 0, scene, 1, 0, 0, 0, 3 | 1 << 16);

        long Gain(int fallen, int blows)
        {
            var before = Character.Purse.GetAmount(Gold);
            // The lower half holds the fallen in its low 16 bits and the blows above them, beneath
            // the bit for the victory.
            Option(1, 1L << 32 | (uint)(fallen | blows << 16), 3, 0, 0, 0, 0, 0);
            return Character.Purse.GetAmount(Gold) - before;
        }
    }

    [Fact]
    public void Defeats_in_a_journey_are_counted_until_help_has_come()
    {
        Arrive();
        // Each defeat belongs to a new run, so the count has to outlast the run. The request after
        // it sets the count back, and the next defeat is the first again.
        Assert.Equal([1, 2, 3], Enumerable.Range(0, 3).Select(_ => Lose()).ToList());
        player.Ask(CMD_RESET_DIE_TIMES, 0, 0, -1);
        Assert.Equal(1, Lose());
        Assert.Empty(player.Errors);

        long Lose()
        {
            Begin();
            Room(1);
            return Win(1, isWon: false)!.GetArg_INT64(12);
        }
    }

    [Fact]
    public void The_last_chapter_of_a_journey_opens_the_next_journey()
    {
        Arrive();
        Character.Run.GetCurWeeksInfo(0).CurStage = 8;
        Begin(stage: 8);
        for (var room = 0; room <= 10; room++)
        {
            Room(room);
            Win(room);
        }

        player.Results.Clear();
        // Reported twice on purpose: the first answer opens something and the second says that
        // nothing new was opened.
        player.Ask(CMD_REPORT_STAGE_SUCCESS, 9, 0);
        player.Ask(CMD_REPORT_STAGE_SUCCESS, 9, 0);
        player.Ask(CMD_CARNIVAL_WEEKS_SWITCH, 1, 0);
        Run(0.1f);
        int[][] told = [.. player.Results.Where(r => r.Cmd == (int)PDWorldClientToClientSC.CMD_DEFINE.CMD_REPORT_STAGE_SUCCESS)
            .Select(r => new[] { r.GetArg(0), r.GetArg(2), r.GetArg(3) })];
        Assert.Equal([[9, 1, 9], [9, 0, 0]], told);
        Assert.Equal((1, 9), (Character.Run.CurWeeks, Character.Run.GetCurWeeksInfo(0).CurStage));
        // The journey has moved on by one chapter, so 9 can begin and 10 can't.
        Assert.Null(Begin(stage: 10));
        Assert.NotNull(Begin(stage: 9));
    }

    [Fact]
    public void Who_has_won_the_last_island_reads_what_is_left()
    {
        const int last = 40, journey = 4;
        Arrive();
        // The state is written directly instead of playing forty chapters. The journey gets its
        // entry before it becomes the current one, whose chapter is then set.
        Character.Run.SetMaxWeeks(0, journey);
        Character.Run.AddWeeksInfo(0, journey);
        Character.Run.SetCurWeeks(0, journey);
        Character.Run.GetCurWeeksInfo(0).CurStage = last;
        Begin(stage: last);
        Character.Journey.Won = 100; // he has passed its last room
        player.Ask(CMD_REPORT_STAGE_SUCCESS, last + 1, 0);
        // The repeated report must not bring a second letter.
        player.Ask(CMD_REPORT_STAGE_SUCCESS, last + 1, 0);
        Run(0.1f);
        Assert.Single(Game.Post.MailsOf(Character.Id), static letter => letter.Title.GetString() == "mail_islands");
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void A_boss_who_is_beaten_for_the_first_time_leaves_a_rare_piece(int openChapter, bool isRare)
    {
        const int rare = 3, firstPiece = 1_000_000, lastRoom = 10;
        Arrive();
        // Boss 4 is still unbeaten while chapter 4 is the open one; with 5 open he has been beaten
        // before, and the piece must be of lower quality than 3.
        Character.Run.GetWeeksInfo(0, 0).CurStage = openChapter;
        Begin(stage: 4);
        // Makes the last room the next one in order, since a room that is too far ahead is
        // refused.
        Character.Journey.Room = Character.Journey.Won = lastRoom - 1;
        Room(lastRoom);
        var piece = Character.Run.PreRewardData.AsSpan().ToArray().Single(static reward => reward is { DataType: 0, Key: > firstPiece });
        Assert.Equal(isRare, Game.Rules.Equip_equip.GetBeanById(piece.Key)!.Quality >= rare);
    }

    [Fact]
    public void What_was_not_won_is_not_given()
    {
        Arrive();
        // No run has begun yet, so there is no room to enter.
        Assert.Null(Room(1));
        Assert.Null(Begin(stage: 2));
        Begin();
        // A hero at the start of a run can't skip ahead to room 3.
        Assert.Null(Room(3));
        Room(1);
        Win(1);
        var gold = Character.Purse.GetAmount(Gold);
        // The same room again, a room that was not entered, a stage that is not won.
        Win(1);
        Assert.Null(Win(2));
        player.Ask(CMD_REPORT_STAGE_SUCCESS, 2, 0);
        Run(0.1f);
        Assert.Equal((gold, 1), (Character.Purse.GetAmount(Gold), Character.Run.WeeksList[0].CurStage));
        Assert.Equal(5, player.Errors.Count);

        Room(2);
        // A defeat pays nothing and leaves the way to room 3 closed.
        Win(2, isWon: false);
        Assert.Equal(gold, Character.Purse.GetAmount(Gold));
        Assert.Null(Room(3));
    }

    [Fact]
    public void What_the_monsters_of_a_room_held_is_an_offering_once_they_are_beaten()
    {
        const int offerings = 11, held = 13;
        Arrive();
        Begin();
        Room(1);
        var amount = Character.Run.PreRewardData.AsSpan().ToArray().Single(reward => reward is { DataType: 1, Key: held }).Value;
        Assert.Equal(0, Character.Purse.GetAmount(offerings));
        Win(1);
        // What the room lists under the key 13 is paid out as offerings, and nothing stays in the
        // purse under 13 itself.
        Assert.Equal((amount, 0), (Character.Purse.GetAmount(offerings), Character.Purse.GetAmount(held)));
    }

    [Fact]
    public void A_battle_goes_on_after_a_lost_connection_with_the_same_seed_and_the_same_rewards()
    {
        Arrive();
        var seed = Begin()!.GetArg(8);
        Room(1);
        var rewards = new DPlayerGameRunData();
        // A copy is needed because entering the room again writes to the same run data.
        rewards.CopyFrom(Character.Run);
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        var again = Begin(isFirst: false)!;
        // The run goes on with its seed and in room 1, and the stamina is not taken a second time.
        Assert.Equal((seed, 1, 55), (again.GetArg(8), again.GetArg(11), Character.Purse.GetAmount(Stamina)));
        Room(1);
        Assert.Equal(rewards.PreRewardData.AsSpan().ToArray().Select(r => r.Value),
            Character.Run.PreRewardData.AsSpan().ToArray().Select(r => r.Value));
    }

    [Fact]
    public void A_battle_costs_what_it_costs_when_the_hero_sets_foot_in_it()
    {
        Arrive();
        // Opens chapter 2, so that beginning it is allowed.
        Character.Run.GetWeeksInfo(0, 0).CurStage = 2;
        Begin();
        Begin(stage: 2);
        // Two runs were begun and none entered, so all 60 are still there. Entering room 0 twice
        // in one run costs 5 once; a new run costs 5 again.
        Assert.Equal(60, Character.Purse.GetAmount(Stamina));
        Room(0);
        Room(0);
        Assert.Equal(55, Character.Purse.GetAmount(Stamina));
        Begin();
        Room(0);
        Assert.Equal(50, Character.Purse.GetAmount(Stamina));
    }

    [Fact]
    public void A_shadow_chest_pays_once_and_by_the_time_that_is_left()
    {
        Arrive();
        Begin();
        Room(1);
        // There is no chest in this room yet, so nothing can be opened.
        Assert.Null(Option(37, 50, 1));
        Character.Run.TreasureBox.HellTreasureID = 1;
        Character.Run.TreasureBox.HellTreasureKeyID = 1;
        var gold = Character.Purse.GetAmount(Gold);
        Assert.NotNull(Option(37, 50, 1));
        Assert.Equal(gold + 200, Character.Purse.GetAmount(Gold));
        // The chest is spent, so asking for more changes nothing.
        Assert.Null(Option(37, 100, 1));
        Assert.Equal(gold + 200, Character.Purse.GetAmount(Gold));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void A_long_race_pays_its_winner_once(int isWon, int prizes)
    {
        const int endRace = 33, prize = 40001;
        Arrive();
        Begin();
        Room(1);
        Character.Run.HuntingRewardItemID = prize;
        Character.Run.HuntingRoomIndex = 1;
        // The first report settles the race. After a defeat the later claim of a victory brings
        // nothing, and after a victory it brings no second prize.
        Option(endRace, 0, isWon);
        Option(endRace, 0, 1);
        Assert.Equal(prizes, Character.Bag.GetItemCount(prize));
    }

    [Fact]
    public void A_wheel_on_the_way_pays_what_it_says_and_turns_once_a_room()
    {
        Arrive();
        Assert.Null(Option(5, 0));
        Begin();
        Room(1);
        var gold = Character.Purse.GetAmount(Gold);
        var diamonds = Character.Purse.GetAmount(Diamonds);
        var slot = Option(5, 0)!.GetArg(2);
        var prize = TableTool.Stage_Level_stagechapter.ReadWheel(Game.Rules.Stage_Level_stagechapter.GetBeanByChapter(1)!.GoldTurn)[slot];
        // The prize can be gold or diamonds, so the gains of both are added up before comparing.
        Assert.Equal(prize.Amount, Character.Purse.GetAmount(Gold) - gold + Character.Purse.GetAmount(Diamonds) - diamonds);
        Assert.Null(Option(5, 1));

        Win(1);
        Room(2);
        Character.Purse.SetAmount(Diamonds, 49);
        // This turn costs 50 diamonds. Being one short is refused and doesn't use up the room's
        // turn, so the next request succeeds.
        Assert.Null(Option(5, 2));
        Character.Purse.SetAmount(Diamonds, 60);
        Assert.NotNull(Option(5, 2));
        Assert.Equal(10, Character.Purse.GetAmount(Diamonds));
        Assert.InRange(Character.Memory.Luck, 14, 19);
    }

    [Fact]
    public void The_second_turn_of_a_wheel_is_free_and_takes_nothing_away()
    {
        Arrive();
        Begin();
        Room(1);
        Character.Purse.SetAmount(Diamonds, 60);
        var first = Option(5, 2)!.GetArg(2);
        var luck = Character.Memory.Luck;
        // The trailing 1 asks for the second turn. It lands on another slot and costs no diamonds,
        // so 10 of the 60 remain; a third turn is refused.
        Assert.NotEqual(first, Option(5, 2, 0, 1)!.GetArg(2));
        Assert.True(Character.Memory.Luck >= luck);
        Assert.Equal(10, Character.Purse.GetAmount(Diamonds));
        Assert.Null(Option(5, 2, 0, 1));
    }

    [Fact]
    public void A_master_gives_one_bonus_a_run_and_all_of_them_for_a_video()
    {
        const int video = 4;
        Arrive();
        Begin();
        Room(1);
        // The final 1 asks for all the bonuses, which is refused as long as the video has not been
        // watched.
        player.Ask(CMD_VIEW_VIDEO_OPTION, 2, video, -1, 1);
        Run(0.1f);
        Assert.Single(player.Errors);
        player.Ask(CMD_VIEW_VIDEO_OPTION, 0, video, -1);
        player.Ask(CMD_VIEW_VIDEO_OPTION, 1, video, -1);
        player.Ask(CMD_VIEW_VIDEO_OPTION, 2, video, -1, 1);
        Run(0.1f);
        Assert.True(Character.Memory.HasMetMaster);
        player.Ask(CMD_VIEW_VIDEO_OPTION, 2, video, 0, 0); // he has not heard the answer
        Run(0.1f);
        Assert.Single(player.Errors);
        // Asked again with another choice, the server repeats the answer it gave before and
        // reports no new error.
        Assert.Equal((-1, 1), (player.Results[^1].GetArg(2), player.Results[^1].GetArg(3)));
    }

    [Fact]
    public void Beside_the_chapters_a_master_gives_too()
    {
        Arrive();
        // No run has begun here: both trails are answered all the same.
        for (var trail = 0; trail < 2; trail++)
            player.Ask(CMD_VIEW_VIDEO_OPTION, 2, 4, trail, 0);
        Run(0.1f);
        Assert.Empty(player.Errors);
        Assert.Equal(2, player.Results.Count(static r =>
            r.Cmd == (int)PDWorldClientToClientSC.CMD_DEFINE.CMD_VIEW_VIDEO_OPTION && r.GetArg(0) == 2));
    }

    [Fact]
    public void A_door_that_promises_gold_keeps_its_word()
    {
        const int somebody = 2031, bag = 53;
        Arrive();
        Begin();
        Room(0);
        Win(0);
        Room(1);
        // The finds are laid out when the room is entered, so they can be compared without winning
        // it.
        var usual = Promised();
        Win(1);
        Option(0, 0, 1, somebody, (long)bag << 32, 0, 0, 2 | 1 << 16);
        Assert.True(Promised() > 2 * usual);

        int Promised() => Character.Run.PreRewardData.AsSpan().ToArray().Single(static find => find is { DataType: 1, Key: Gold }).Value;
    }

    [Fact]
    public void Stamina_grows_back_to_its_limit_and_no_further()
    {
        Arrive();
        Character.Purse.SetAmount(Stamina, 0);
        Game.Characters.NoteChanges(Character);
        Assert.Null(Begin());
        Assert.Equal([25], player.Errors);

        // Moving the stored time back stands in for waiting. The 99s sent by the client have no
        // say: 1250 gives 2 points, and a far longer wait stops at 30.
        Character.Run.UpdateAddVigorTime -= 1250;
        player.Ask(CMD_AUTO_ADD_VIGOR, 99, 99);
        Run(0.1f);
        Assert.Equal(2, Character.Purse.GetAmount(Stamina));
        Character.Run.UpdateAddVigorTime -= 1_000_000;
        player.Ask(CMD_AUTO_ADD_VIGOR, 99, 99);
        Run(0.1f);
        Assert.Equal(30, Character.Purse.GetAmount(Stamina));
    }
}
