using ClientLogic.Data;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Tables.Tests;

public sealed class StageModelTests : TableTest
{
    /// <summary>
    /// Holds an empty run that outlives a LocalModelManager, so a second manager given the same
    /// player can take the battle up again.
    /// </summary>
    private sealed class Player : PlayerView
    {
        public override DPlayerGameRunData? RunData { get; } = new();

        public override LocalSave.BattleInBase? Run { get; } = new();
    }

    /// <summary>
    /// Always stands in room 3, which the drop test relies on for its raised gold. Each battle has
    /// an Archer of its own, so nothing offered carries over.
    /// </summary>
    private sealed class Battle : BattleView
    {
        /// <summary>
        /// False unless a test sets it; true makes the models see a battle under way.
        /// </summary>
        public bool IsRunning { get; init; }

        public override bool IsStarting => IsRunning;

        public override int Room => 3;

        public override HeroView? Hero { get; } = new Archer();
    }

    private sealed class Archer : HeroView
    {
        /// <summary>
        /// Records the calls of OfferSpring in order, so a test can compare them with what the
        /// model returned.
        /// </summary>
        public List<int> Offered { get; } = [];

        public override IReadOnlyDictionary<int, int> LearnedSkills { get; } = new Dictionary<int, int>();

        public override IReadOnlyDictionary<int, int> SpringOffers => LearnedSkills;

        /// <summary>
        /// Full health is what makes the stirred water withhold its healing.
        /// </summary>
        public override bool IsWhole => true;

        public override float EnemyNumPercent => 0;

        public override bool CanLearnGodSkill(int type) => true;

        public override bool IsSkillActive(int skill) => false;

        public override bool TryTakePromisedWizard() => false;

        public override void OfferSpring(int spring) => Offered.Add(spring);
    }

    /// <summary>
    /// The rows 11 to 13 share RanID 5 and may trade places, while 14 has RanID 9 to itself and
    /// stays in room 4.
    /// </summary>
    [Fact]
    public void Rooms_do_not_repeat_and_a_battle_that_is_taken_up_again_has_the_same()
    {
        Write("Scene", """
            INT INT INT INT INT INT
            ID StationType StageID StageTemplate ChildID RanID
            -
            11 0 1 0 1 5
            12 0 1 0 2 5
            13 0 1 0 3 5
            14 0 1 0 4 9
            """);
        Read();
        Models.Player = new Player();
        Models.Level_main.ClearRanList();
        Assert.True(Models.Level_main.RandMapStageTemplate(0, 1));
        var rooms = Enumerable.Range(1, 4).Select(room => Models.Level_main.GetMapData(0, 0, 1, room, 0)!.ID).ToList();
        // Sorted, because the order among the three is random; only their completeness is certain.
        Assert.Equal([11, 12, 13], rooms.Take(3).Order());
        Assert.Equal(14, rooms[3]);

        // The new manager shares nothing with the old one but the store and the player, so equal
        // rooms can only come from what the run remembers.
        var later = new LocalModelManager(Store) { Player = Models.Player };
        Assert.Equal(rooms, Enumerable.Range(1, 4).Select(room => later.Level_main.GetMapData(0, 0, 1, room, 0)!.ID));
        // The stage has four rooms, and asking for a fifth gives null instead of repeating one.
        Assert.Null(later.Level_main.GetMapData(0, 0, 1, 5, 0));

        const int removed = 99; // by an update of the game
        // The key joins stage and room. No row has the ID 99, so the model has to draw again and
        // finds 14, the only row for room 4.
        Models.Player.Run!.mEnterSceneIds["1_4"] = removed;
        later = new(Store) { Player = Models.Player };
        Assert.Equal(14, later.Level_main.GetMapData(0, 0, 1, 4, 0)?.ID);
    }

    /// <summary>
    /// For StationType 7 neither ChildID nor RanID binds a row to a room: room 3 gets a row
    /// although no ChildID is 3, and the two rooms get different ones.
    /// </summary>
    [Fact]
    public void Every_row_of_the_training_can_be_any_of_its_rooms()
    {
        Write("Scene", "INT INT INT INT INT INT\nID StationType StageID StageTemplate ChildID RanID\n-\n1 7 1 0 1 5\n2 7 1 0 2 6");
        Read();
        Models.Player = new Player();
        Models.Level_main.ClearRanList();
        Assert.Equal([1, 2], new[] { 1, 3 }.Select(room => Models.Level_main.GetMapData(7, 0, 1, room, 0)!.ID).Order());
    }

    [Fact]
    public void A_week_sets_how_strong_monsters_and_traps_are()
    {
        Write("CarnivalWeeks", "INT INT INT INT INT\nID StationType WeekID BeginStageIndex MaxStage\n-\n1 0 0 2 3");
        // A tilde stands for a space inside an attribute, so the first one reads "AttackInit% +
        // 10". Row 101 is room 1 and row 102 is room 2.
        Write("Stage_Level_chapter2",
            "STRING STRING STRING INT\nRoomID Attributes MapAttributes StandardDefence\n-\n101 [\"AttackInit%~+~10\",\"GoldDrop%~+~50\"] [\"TrapHit%~+~1\"] 7\n102 [\"HPMax~+~1\"] _ 8");
        // Strength in percent of the normal, for room 101 only; 102 keeps the attributes of its
        // own row.
        Write("Monster_Difficulty", "INT SET SET SET\nRoomID Attack HPMax TrapHit\n-\n101 130 90 100");
        Read();
        Models.Player = new Player();
        var week = Models.Stage_Level_chapter1;
        week.Init(0, false);
        // Attack 130 becomes +30 and replaces the +10 of the row, HPMax 90 becomes -10, and the
        // hits of the body follow the attack. GoldDrop is not a matter of strength and stays.
        Assert.Equal(["GoldDrop% + 50", "AttackInit% + 30", "HPMaxInit% - 10", "BodyHitInit% + 30"], week.GetStageLevel_Attributes(2, 1)!);
        Assert.Equal(["TrapHit% + 0"], week.GetStageLevel_MapAttributes(2, 1)!);
        // Stage 9 lies beyond the MaxStage of 3 and still finds its rooms in this table.
        Assert.Equal(["HPMax + 1"], week.GetStageLevel_Attributes(9, 2)!);
        // Two rows make two levels. Room 3 has no row, so its defence falls back to 100.
        Assert.Equal((2, 7, 100), (week.GetStageLevel_MaxLevel(2), week.GetStageLevel_Defence(2, 1), week.GetStageLevel_Defence(2, 3)));
        // The +50 of room 1 as a factor: 1 + 50 / 100.
        Assert.Equal(1.5f, Models.Stage_Level_stagechapter.GetGoldDropPercent(1));

        // The server corrects it during a battle, whose rooms stay as they are.
        Models.Battle = new Battle { IsRunning = true };
        Store.UpdateTableData("Monster_Difficulty", 101, "TrapHit", "120");
        // The store already holds 120, yet the reload must not reach the attributes while the
        // battle goes on.
        Models.ReloadConfig("Monster_Difficulty");
        Assert.Equal(["TrapHit% + 0"], week.GetStageLevel_MapAttributes(2, 1)!);
        Models.Battle = new BattleView();
        // Without a battle, Init takes up the corrected value: 120 - 100 = 20.
        week.Init(0, false);
        Assert.Equal(["TrapHit% + 20"], week.GetStageLevel_MapAttributes(2, 1)!);
    }

    /// <summary>
    /// Room 11 has ChildType 0 and is not in the list given, so it drops out. Its 30 go to room 10,
    /// which then has 80, while room 12 with ChildType 1 keeps its 20 without being listed.
    /// </summary>
    [Fact]
    public void A_season_gives_the_chance_of_rooms_it_leaves_out_to_its_own()
    {
        Write("RoomConfig", """
            INT SET SET INT
            ID ChildID Function ChildType
            -
            1 1=10(50,1);2=11(30,1);3=12(20,1) roomtype=1 1
            10 _ _ 0
            11 _ _ 0
            12 _ _ 1
            """);
        Read();
        var drawn = new Dictionary<int, int>();
        GameLogic.nRandom.setSeed(1);
        for (var i = 0; i < 2000; i++)
        {
            var room = Models.RoomConfig.GetRandomChildID(1, [10]);
            drawn[room] = drawn.GetValueOrDefault(room) + 1;
        }

        Assert.Equal([10, 12], drawn.Keys.Order());
        // 80 of 100 in 2000 draws is 1600, with room for 80 either way.
        Assert.InRange(drawn[10], 1520, 1680);
        Assert.Equal(1, Models.RoomConfig.NewRoomID);
    }

    /// <summary>
    /// Followed gods are 10 and 11, and 12 stood behind an earlier door, so 13 stays out. Once 13
    /// is followed as the third, the doors no longer count and 12 drops out.
    /// </summary>
    [Fact]
    public void Who_follows_three_gods_meets_no_other_and_who_follows_two_meets_those_behind_earlier_doors()
    {
        Write("RoomConfig", "INT SET SET\nID ChildID Function\n-\n1 1=10;2=11;3=12;4=13 roomtype=1\n10 _ _\n11 _ _\n12 _ _\n13 _ _");
        Read();
        Models.Player = new Player();
        Models.Battle = new Battle();
        var run = Models.Player.Run!;
        run.SkillGodList.AddRange([10, 11]);
        // The two lists belong together by position: the room and the child that was entered from
        // it.
        run.m_RoomConfigList.AddRange([1, 1]);
        run.m_RoomChildList.AddRange([11, 12]);
        Assert.Equal([10, 11, 12], Met());
        run.SkillGodList.Add(13);
        Assert.Equal([10, 11, 13], Met());

        // A hundred draws make it all but impossible to miss one of three gods. The query reads
        // the run anew at each call, so the second one sees the added god.
        IEnumerable<int> Met() => Enumerable.Range(0, 100).Select(_ => Models.RoomConfig.GetRandGodID(1)).Distinct().Order();
    }

    /// <summary>
    /// Both rows use the number 8, but only the entry whose second number in brackets is 1 belongs
    /// to a god. Room 11 must therefore win although 10 comes first.
    /// </summary>
    [Fact]
    public void A_god_keeps_his_room_beside_something_else_of_his_number()
    {
        Write("RoomConfig", "INT SET SET\nID ChildID Function\n-\n1 8=10(1,2) roomtype=1\n2 8=11(1,1) roomtype=1\n10 _ _\n11 _ _");
        Read();
        Assert.Equal(new Dictionary<int, int> { [8] = 11 }, Models.RoomConfig.GetGodSkillIDList());
    }

    /// <summary>
    /// Row 1 is the only one of its Type and has to be among the three, and two of the other Type
    /// fill the rest. It is offered here although the hero is whole.
    /// </summary>
    [Fact]
    public void The_spring_offers_three_things_that_can_then_be_bought()
    {
        Write("God_Spring", "INT INT SET\nID Type NeedCoins\n-\n1 1 0=10\n2 2 0=10;1=20\n3 2 0=10\n4 2 0=10");
        Read();
        Models.Battle = new Battle();
        var offers = Models.God_Spring.GetGodSpringDict(0, 1);
        Assert.Equal((3, true), (offers.Count, offers.ContainsKey(1)));
        // What the model returns must also have been reported to the hero, in the same order; a
        // purchase looks there.
        Assert.Equal(offers.Keys, ((Archer)Models.Battle.Hero!).Offered);
    }

    /// <summary>
    /// Both rows are of the healing Type 1. Without a hero one of them is drawn, and for a whole
    /// hero nothing is left, so the answer is null.
    /// </summary>
    [Fact]
    public void Stirred_water_does_not_heal_who_is_whole()
    {
        Write("God_Spring", "INT INT INT\nID GroupID Type\n-\n1 3 1\n2 3 1");
        Read();
        Assert.NotNull(Models.God_Spring.GetRandomSpring(0, 1));
        Models.Battle = new Battle();
        Assert.Null(Models.God_Spring.GetRandomSpring(0, 1));
    }

    [Fact]
    public void Waves_hold_each_kind_by_its_number()
    {
        // N says how many and M which monster: two of 7, one of 9, four of 7. MaxCount allows 5.
        Write("LevelMonsterMain", "INT INT INT INT INT INT INT INT\nID MaxCount N1 M1 N2 M2 N3 M3\n-\n1 5 2 7 1 9 4 7");
        Read();
        var wave = Models.Level_monsterMain.GetMonsterData(1, false)!;
        Assert.Equal([7, 7, 9], wave.mList);
        // The third group would make 7 monsters in all, so it is cut from four to two.
        Assert.Equal([7, 7, 9, 7, 7], wave.GetOrderMonsterData());
    }

    /// <summary>
    /// In the first drop Prob gives Rand1 certainty and Rand2 no chance. The fixed drop names
    /// either a range or, in its short form, a single amount.
    /// </summary>
    [Fact]
    public void Drops_keep_to_their_chances_and_rooms_raise_gold()
    {
        Write("CarnivalWeeks", "INT INT INT INT INT\nID StationType WeekID BeginStageIndex MaxStage\n-\n1 0 0 1 1");
        Write("Stage_Level_chapter1", "STRING STRING\nRoomID Attributes\n-\n1 _\n2 _\n3 [\"GoldDrop%~+~50\"]");
        Write("Drop_Drop", """
            INT INT STRING STRING STRING STRING
            DropID DropType Prob Rand1 Rand2 Fixed
            -
            1 1 ["10000","0"] ["3,101,2,2,5"] ["3,102,1,1,5"] _
            2 2 _ _ _ ["1,2001,10,20,1","1,1,5"]
            3 9 _ _ _ _
            """);
        Read();
        Models.Player = new Player();
        Models.Battle = new Battle();
        Models.Stage_Level_chapter1.Init(0, false);
        for (var i = 0; i < 50; i++)
        {
            var drop = Assert.Single(Models.Drop_Drop.GetDropList(1));
            Assert.Equal((PropType.eEquip, 101, 2), (drop.type, drop.id, drop.count));
            var all = Models.Drop_Drop.GetDropList(2);
            // The range of 10 to 20 grows by the half that room 3 adds, which gives 15 to 30.
            Assert.InRange(all[0].count, 15, 30);
            // Only the entry with id 1 counts as gold here; the coins of 2001 are left out of the
            // sum.
            Assert.Equal(5, Drop_DropModel.GetDropGold(all));
        }

        // An unknown DropType gives an empty list, and so does a DropID without a row, never null.
        Assert.Empty(Models.Drop_Drop.GetDropList(3));
        Assert.Empty(Models.Drop_Drop.GetDropList(4));
        Assert.Equal("101:2!", Drop_DropModel.GetDropData("3,101,2,9,5").ToString());
    }

    [Fact]
    public void Boxes_open_one_after_the_other_as_the_player_gets_on()
    {
        Write("CarnivalWeeks", "INT INT INT INT INT\nID StationType WeekID BeginStageIndex MaxStage\n-\n1 0 0 1 1");
        // Chapter joins chapter and room: 105 is room 5 of chapter 1. The ID 4 is missing on
        // purpose.
        Write("ChapterReward",
            "INT INT SET SET\nID Chapter Reward0 Reward1\n-\n1 105 [奖励货币](2,30) [奖励物品](101,1)\n2 110 _ _\n3 203 _ _\n5 301 _ _");
        Read();
        var boxes = Models.Box_ChapterBox;
        // Boxes reached less boxes opened: 250 lies past 105, 110 and 203, and with one opened two
        // remain.
        Assert.Equal([0, 1, 2, 0], new[] { (104, 0), (105, 0), (250, 1), (110, 2) }.Select(at => boxes.GetOpenCount(at.Item1, at.Item2)));
        Assert.Equal([1, 2], boxes.GetCurrentList(0).Select(box => box.ID));
        Assert.Equal((PropType.eEquip, 101, 1), boxes.GetDrops(1, 1) is [var drop] ? (drop.type, drop.id, drop.count) : default);
        Assert.Empty(boxes.GetDrops(1, 9));
        // A box without a row is out of reach, hence the largest number as its level.
        Assert.Equal((110, int.MaxValue, 2), (boxes.GetNextLevel(2), boxes.GetNextLevel(4), boxes.GetChapterID(202)));
        // Box 5 exists, but the gap at 4 ends the chain, so IDs have to run on without holes.
        Assert.Null(boxes.GetNext(3));
    }

    [Fact]
    public void Activities_are_grouped_by_type_and_know_their_layers()
    {
        Write("Stage_Level_activity", """
            INT INT STRING INT INT
            ID Type StageLevel LevelCondition Number
            -
            12 7 gold 5 2
            11 7 gold 1 3
            21 4 fort 1 1
            2101 9 dare 1 1
            2102 9 dare 1 1
            2104 9 dare 1 1
            """);
        Write("Stage_Level_activitylevel", "STRING INT\nRoomID StandardDefence\n-\ngold001 1\ngold002 1\ngold004 1");
        Read();
        var kinds = Models.Stage_Level_activity.GetDifficults();
        // Groups are sorted by type and numbered from 0. Type 9 is missing because it holds the
        // challenges, which have their own list.
        Assert.Equal([(0, 4), (1, 7)], kinds.Select(kind => (kind.index, kind.type)));
        // Inside a group the rows are ordered by ID, so index 0 is row 11 with its Number 3,
        // though 12 is written first.
        Assert.Equal((3, 12), (kinds[1].GetCount(0), kinds[1].GetData(1).ID));
        // The list ends at the first gap: 2103 is missing, so 2104 is not reached.
        Assert.Equal([2101, 2102], Models.Stage_Level_activity.GetChallengeList().Select(row => row.ID));
        Assert.Equal([true, false], kinds[1].Activities.Select(Models.Stage_Level_activity.Unlock));
        // Layers are counted from 001 until one is missing, so gold004 does not count. An activity
        // without layers and one without a row both give 0.
        Assert.Equal([2, 0, 0], new[] { 11, 21, 99 }.Select(Models.Stage_Level_activitylevel.GetMaxLayer));
    }

    [Fact]
    public void The_trader_sells_nothing_twice_and_nothing_that_does_not_exist()
    {
        Write("Equip_equip", "INT INT\nId Position\n-\n101 0");
        Write("Shop_MysticShop", """
            INT SET SET SET INT SET INT INT INT
            ID HeroMode WeekID Stage ShopType Position ProductType ProductId Weights
            -
            1 0;1 0 1;2 1 1;2 3 101 10
            2 0 0 1 1 3 3 102 10
            3 0 0 2 1 3 3 101 10
            """);
        Read();
        // Row 1 fits two positions but is sold once, and row 2 is dropped because no equipment 102
        // exists.
        Assert.Equal([1], Models.Shop_MysticShop.GetListByStage(0, 0, 1, 1).Select(offer => offer.ID));
        // Rows 1 and 3 both sell 101, so it is the offer that must not repeat, not the product.
        Assert.Equal([1, 3], Models.Shop_MysticShop.GetListByStage(0, 0, 2, 1).Select(offer => offer.ID));
        Assert.Empty(Models.Shop_MysticShop.GetListByStage(2, 0, 1, 1));
        Assert.Equal(0, Models.Shop_MysticShop.GetRandomShopType());
    }

    [Fact]
    public void A_wish_comes_as_often_as_its_chance_says()
    {
        Write("God_Wish", "INT INT\nID Chance\n-\n1 50\n2 30\n3 50\n4 10\n5 50");
        Read();
        var wishes = Models.God_Wish.GetGodWishList([]);
        Assert.Equal([2, 4], wishes.Select(wish => wish.ID));
        GameLogic.nRandom.setSeed(1);
        var drawn = Enumerable.Range(0, 2000).CountBy(_ => Models.God_Wish.RandomGodWish(wishes)!.ID).ToDictionary();
        // Chances are weights among the wishes left: 30 of 30 + 10 makes three quarters, or 1500
        // of 2000.
        Assert.InRange(drawn[2], 1420, 1580);
        Assert.Null(Models.God_Wish.RandomGodWish([]));
    }
}
