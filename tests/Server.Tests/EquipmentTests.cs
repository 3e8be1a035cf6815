using TableTool;
using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

public sealed class EquipmentTests : ServerTest
{
    private const int Worn = 1, Bag = 2;
    private const uint Bow = 1010101, Helmet = 1020101, BowMaterial = 30101;

    private readonly TestPlayer player;

    public EquipmentTests()
    {
        Serve();
        player = Enter();
        foreach (var (slot, (item, count)) in new[] { (Bow, 1), (Helmet, 1), (BowMaterial, 5) }.Index())
            Character.Bag.Add(new DItem { ItemGUID = (ulong)slot + 1, ItemID = item, StackCount = count }, (uint)slot);
    }

    private Character Character => Game.Players[player.Guid].Character!;

    private DItemBox Places => Character.Equipment.EquipBoxInfo;

    [Fact]
    public void Equipment_is_only_worn_where_it_belongs()
    {
        Swap(Bag, 0, Worn, 0);
        Assert.Equal((Bow, false), (Places.GetItem(0)!.ItemID, Character.Bag.GetItem(0)!.IsValid()));
        Assert.Empty(player.Errors);

        Swap(Bag, 1, Worn, 0); // a helmet in the hand
        Swap(Bag, 2, Worn, 1); // a material on the head
        Swap(Worn, 0, Bag, 1); // the helmet would take the place of the bow
        Swap(Worn, 9, Bag, 0);
        Swap(Bag, 0, Bag, 4000);
        Assert.Equal(5, player.Errors.Count);
        Assert.Equal((Bow, Helmet), (Places.GetItem(0)!.ItemID, Character.Bag.GetItem(1)!.ItemID));

        Swap(Worn, 0, Bag, 0);
        Assert.Equal((Bow, false), (Character.Bag.GetItem(0)!.ItemID, Places.GetItem(0)!.IsValid()));
    }

    [Fact]
    public void Sockets_and_recasts_open_with_the_second_journey()
    {
        const int closed = 2322, byLuck = 1;
        var piece = Game.Rules.Equip_equip.GetAllBeans()
            .Find(static row => row is { PropType: 0, MaxSlotNum: > 0, RePropertyPoolID: not null })!;
        Character.Bag.Add(new DItem { ItemGUID = 9, ItemID = (uint)piece.Id, StackCount = 1 }, 3);
        foreach (var journey in (int[])[0, 1])
        {
            Character.Run.SetMaxWeeks(0, journey);
            Game.Characters.NoteChanges(Character);
            Ask(CMD_EQUIP_SLOT_RESET_SLOT, Bag, 3, byLuck);
            Ask(CMD_GET_EQUIP_RECOIN, Bag, 3);
        }

        // From then on only the price is missing.
        Assert.Equal(2, player.Errors.Count(static error => error == closed));
        Assert.Equal(4, player.Errors.Count);
    }

    [Fact]
    public void Nobody_works_in_a_workshop_that_is_not_built()
    {
        const int raise = (int)GAME_BUILD_LIST_OPTION_TYPE.GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_UP, closed = 2322;
        Ask(CMD_BUILD_LIST_OPTION, raise, 0, 0);
        Assert.Equal([closed], player.Errors);
    }

    [Fact]
    public void A_place_rises_for_gold_and_material_and_keeps_its_level()
    {
        Swap(Bag, 0, Worn, 0);
        Ask(CMD_EQUIP_SLOT_UP_LEVELUP, 0, Bag, 2, 0);
        Assert.Equal((1, 40, 4), (Places.GetLevel(0), Character.Purse.GetAmount(Gold), Character.Bag.GetItem(2)!.StackCount));
        Ask(CMD_EQUIP_SLOT_UP_LEVELUP, 0, Bag, 2, 1); // too little gold: the material stays too
        Ask(CMD_EQUIP_SLOT_UP_LEVELUP, 1, Bag, 2, 2); // nothing is worn there
        Assert.Equal((2, 1, 4), (player.Errors.Count, Places.GetLevel(0), Character.Bag.GetItem(2)!.StackCount));
        Swap(Worn, 0, Bag, 0);
        Assert.Equal(1, Places.GetLevel(0));
    }

    [Fact]
    public void Stars_cost_stardust_and_the_last_one_opens_the_next_stage()
    {
        Character.Purse.SetAmount(Stardust, 150);
        for (var star = 1; star <= 6; star++)
            Ask(CMD_EQUIP_STAR_UP, Bag, 0);
        var bow = Character.Bag.GetItem(0)!;
        Assert.Equal((5, 0, 1), (bow.Star, Character.Purse.GetAmount(Stardust), player.Errors.Count));

        Ask(CMD_EQUIP_STAGE_UP, Bag, 0, 1); // the journey is too early
        Assert.Equal(2, player.Errors.Count);
        Character.Run.MaxWeeks = 1;
        Character.Purse.SetAmount(Gold, 500);
        Ask(CMD_EQUIP_STAGE_UP, Bag, 0, 1);
        Assert.Equal((Bow + 1, 3, 100, 3), (bow.ItemID, bow.Star, Character.Purse.GetAmount(Gold), Character.Bag.GetItem(2)!.StackCount));
    }

    /// <summary>The worse piece has no room for all of the stardust: the rest stays in the better one.</summary>
    [Theory]
    [InlineData(1010202, 1010203, false)]
    [InlineData(1010203, 1010202, false)]
    [InlineData(1010202, 1010203, true)]
    public void The_stars_of_a_worn_piece_move_to_what_replaces_it_and_back_again(int worn, int next, bool isTakenOffFirst)
    {
        const int stars = 4;
        var table = Game.Rules.EquipStarUp;
        Character.Bag.Add(new DItem { ItemGUID = 9, ItemID = (uint)worn, StackCount = 1, Star = stars }, 3);
        Character.Bag.Add(new DItem { ItemGUID = 10, ItemID = (uint)next, StackCount = 1 }, 4);
        Swap(Bag, 3, Worn, 0);
        var stardust = Stardust(Places.GetItem(0)!);

        if (isTakenOffFirst)
            Swap(Worn, 0, Bag, 3);
        Swap(Bag, 4, Worn, 0);
        var slotOfReplaced = isTakenOffFirst ? 3u : 4u;
        var (current, replaced) = (Places.GetItem(0)!, Character.Bag.GetItem((int)slotOfReplaced)!);
        Assert.Equal(((uint)next, table.RowOf(current)!.StarsFor(stardust)), (current.ItemID, current.Star));
        Assert.Equal(stardust, Stardust(current) + Stardust(replaced));

        if (isTakenOffFirst)
            Swap(Worn, 0, Bag, 4);
        Swap(Bag, slotOfReplaced, Worn, 0);
        Assert.Equal(((uint)worn, stars, 0), (Places.GetItem(0)!.ItemID, Places.GetItem(0)!.Star, Stardust(Character.Bag.GetItem(4)!)));

        int Stardust(DItem piece) => table.RowOf(piece)!.StardustIn(piece);
    }

    /// <summary>What it holds towards a star need not be paid again, and comes back when it is taken apart.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Stardust_towards_a_star_is_not_lost(bool isTakenApart)
    {
        const int held = 7;
        var bow = Character.Bag.GetItem(0)!;
        bow.Exp = held;
        var row = Game.Rules.EquipStarUp.RowOf(bow)!;
        var before = isTakenApart ? 0 : row.StarUpComd[0] - held;
        Character.Purse.SetAmount(Stardust, before);
        var scrap = Game.Rules.Equip_equip.GetBeanById((int)Bow)!.DecomposeMoney!.GetValueOrDefault(Stardust);
        if (isTakenApart)
            Ask(CMD_EQUIP_DECOMPOSE, Bag, 0, 1);
        else
            Ask(CMD_EQUIP_STAR_UP, Bag, 0);
        Assert.Equal((0, isTakenApart ? held + scrap : 0), (player.Errors.Count, Character.Purse.GetAmount(Stardust)));
    }

    /// <summary>What is left of the stardust comes back.</summary>
    [Fact]
    public void A_promoted_piece_has_as_many_stars_as_its_stardust_pays()
    {
        var row = Game.Rules.Equip_equip.GetBeanById(1010202)!;
        var before = Game.Rules.EquipStarUp.GetBeanById(row.StarUpID)!;
        var after = Game.Rules.EquipStarUp.GetBeanById(Game.Rules.Equip_equip.GetBeanById(row.StageUpID)!.StarUpID)!;
        Promote(new DItem { ItemGUID = 9, ItemID = (uint)row.Id, StackCount = 1 }, row);
        var stars = Character.Bag.GetItem(3)!.Star;
        Assert.InRange(stars, 1, after.MaxStarNum);
        Assert.Equal(before.StardustIn(before.MaxStarNum), after.StardustIn(stars) + Character.Purse.GetAmount(Stardust));
        Assert.True(stars == after.MaxStarNum || Character.Purse.GetAmount(Stardust) < after.StarUpComd[stars]);
    }

    /// <param name="hasDrawn">Some kinds draw nothing until they are promoted.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_piece_has_drawn_grows_with_its_stage(bool hasDrawn)
    {
        const byte attack = 0;
        var rare = Game.Rules.Equip_equip.GetBeanById(1010202)!;
        var bow = new DItem { ItemGUID = 9, ItemID = (uint)rare.Id, StackCount = 1 };
        if (hasDrawn)
            bow.CommonProp.SetPropertyValue(0, attack, LeastAttack(rare.Id), 0);
        Promote(bow, rare);
        var current = Character.Bag.GetItem(3)!.CommonProp;
        var recast = Character.Run.EquipRecoinProp;
        Assert.True(hasDrawn ? current.ValList[0] == LeastAttack(rare.StageUpID) : current.IDList[0] != byte.MaxValue);

        // A recast from before the promotion is kept only now.
        Character.Run.EquipRecoinPropItemGUID = 9;
        recast.SetPropertyValue(0, attack, LeastAttack(rare.Id), 0);
        Ask(CMD_EQUIP_RECOIN_SAVE, Bag, 3, 1);
        Assert.True(LeastAttack(rare.Id) < LeastAttack(rare.StageUpID));
        Assert.Equal(LeastAttack(rare.StageUpID), current.ValList[0]);

        int LeastAttack(int piece) =>
            Game.Rules.Equip_equip.GetBeanById(piece)!.RandomAttributes!.First(static range => range.KeyInt == attack).IntArray![0];
    }

    /// <summary>It came from a better piece.</summary>
    [Fact]
    public void A_strong_gift_is_as_strong_after_the_next_stage()
    {
        const int strength = 7000;
        var harp = Game.Rules.Equip_equip.GetBeanById(1011001)!;
        var piece = new DItem { ItemGUID = 9, ItemID = (uint)harp.Id, StackCount = 1 };
        piece.Skills.SkillParam.Set(1, strength);
        Promote(piece, harp);
        piece = Character.Bag.GetItem(3)!;
        Assert.Equal((harp.StageUpID, strength), ((int)piece.ItemID, piece.Skills.SkillParam[1]));
    }

    [Fact]
    public void A_promotion_closes_the_sockets_but_whoever_had_bad_luck_with_them_stays_luckier()
    {
        var harp = Game.Rules.Equip_equip.GetBeanById(1011001)!;
        Promote(new DItem { ItemGUID = 9, ItemID = (uint)harp.Id, StackCount = 1, ItemSlots = { OpenSlotNum = 1, SlotNum = 3 } }, harp);
        var sockets = Character.Bag.GetItem(3)!.ItemSlots;
        Assert.Equal((0, 3), (sockets.OpenSlotNum, sockets.SlotNum));
    }

    /// <summary>Takes a piece to its next stage. The player has all that it costs.</summary>
    private void Promote(DItem piece, Equip_equip row)
    {
        var stars = Game.Rules.EquipStarUp.GetBeanById(row.StarUpID)!;
        piece.Star = stars.MaxStarNum;
        Character.Bag.Add(piece, 3);
        foreach (var (slot, cost) in stars.StageUpComd.Index())
            if (cost.type == 1)
                Character.Purse.SetAmount(cost.id, cost.count);
            else
                Character.Bag.Add(new DItem { ItemGUID = (ulong)slot + 10, ItemID = (uint)cost.id, StackCount = cost.count },
                    (uint)slot + 4);
        Character.Run.MaxWeeks = 4;
        Ask(CMD_EQUIP_STAGE_UP, Bag, 3, 1);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void An_ancient_step_brings_power_also_when_both_places_are_full(int full)
    {
        const int ancient = 1012101, better = 1012102;
        var powers = Game.Rules.Store.GetRow("ElderEquipAttribute", 1)!.GetDBCList("RandomAttribute")!;
        var step = Game.Rules.ItemCompound.GetBeanById(better)!;
        var bow = new DItem { ItemGUID = 9, ItemID = ancient, StackCount = 1 };
        foreach (var (index, power) in powers.Take(full).Index())
            bow.ExtProp.SetPropertyValue(index, (byte)power.KeyInt, power.IntArray![0], 0);
        Character.Bag.Add(bow, 3);
        var workshop = Character.Buildings.List[Character.Buildings.List.Find(new BuildListInfo { BuildType = Building.Workshop })];
        workshop.Level = 1;
        foreach (var (slot, cost) in step.MaterialSet.Costs().Index())
            if (cost.type == 1)
                Character.Purse.SetAmount(cost.id, cost.count);
            else
                Character.Bag.Add(new DItem { ItemGUID = (ulong)slot + 10, ItemID = (uint)cost.id, StackCount = cost.count },
                    (uint)slot + 4);
        var before = Powers().Sum();
        Ask(CMD_ITEM_COMPOUND, better, 9);
        Assert.Equal((uint)better, Character.Bag.GetItem(3)!.ItemID);
        Assert.Equal(Math.Min(full + 1, 2), Powers().Count());
        Assert.True(Powers().Sum() > before);

        IEnumerable<int> Powers() => Character.Bag.GetItem(3)!.ExtProp.ValList.GetBuf().Where(static value => value > 0);
    }

    [Fact]
    public void What_the_forge_makes_for_a_full_bag_comes_by_letter()
    {
        const int forge = 13, furnace = 3;
        const uint tinder = 40002;
        Character.Run.ProcessBox.ProcessList[furnace].IsLock = 1;
        Character.Bag.Add(new DItem { ItemGUID = 10, ItemID = tinder, StackCount = 100 });
        for (var guid = 100ul; Character.Bag.GetIdleNum() > 0; guid++)
            Character.Bag.Add(new DItem { ItemGUID = guid, ItemID = Bow, StackCount = 1 });
        Ask(CMD_BUILD_LIST_OPTION, forge, Building.Forge, furnace, 0);
        Assert.Empty(player.Errors);
        Assert.Single(Game.Post.MailsOf(Character.Id), static letter => letter.Title.GetString() == "mail_full");
    }

    /// <summary>It needs a smithy of his own, so it should be worth it.</summary>
    [Fact]
    public void The_first_piece_from_the_smithy_is_rarer_than_what_the_player_wears()
    {
        const int forge = 13, furnace = 3;
        const uint tinder = 40002;
        foreach (var place in Enumerable.Range(0, 8))
            Places.Add(new DItem { ItemGUID = (ulong)place + 20, ItemID = (uint)(1010101 + 10000 * place), StackCount = 1 }, (uint)place);
        Character.Bag.Add(new DItem { ItemGUID = 10, ItemID = tinder, StackCount = 1000 }, 3);
        for (var luck = 0; luck < 20; luck++)
        {
            Character.Run.ProcessBox.ProcessList[furnace].CleanUp();
            Character.Run.ProcessBox.ProcessList[furnace].IsLock = 1;
            Ask(CMD_BUILD_LIST_OPTION, forge, Building.Forge, furnace, 0);
        }

        var made = Character.Bag.GetItemList().Skip(4).Where(static item => item.IsValid()).ToList();
        Assert.Equal(20, made.Count);
        Assert.All(made, item => Assert.True(Game.Rules.Equip_equip.GetBeanById((int)item.ItemID)!.Quality > 1));
    }

    private void Ask(PDClientToWorldClientCS.CMD_DEFINE command, params long[] args)
    {
        player.Ask(command, args);
        Run(0.1f);
    }

    private void Swap(int fromBox, uint from, int toBox, uint to)
    {
        player.Send<PDSwapItem>(PE_ITEM_SWAP_CS, swap => (swap.Source, swap.Target) = (new((byte)fromBox, from), new((byte)toBox, to)));
        Run(0.1f);
    }
}
