/*
 * Checks how the client moves, receives and forgets items, and how it gathers rewards. SwapItem
 * only asks the server, and the boxes change when the swap result arrives. So the tests fill boxes
 * directly with PutItem, speak as the server through Say and Tell, and read the outcome from
 * Items, from Hear for the server's side and from Notices for the screens.
 */
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace Logic.Tests;

public sealed class ItemTests : LogicTest
{
    private static BOX_POS Bag(uint slot) => new((byte)ITEM_BOX_TYPE.IB_BAG, slot);

    private static BOX_POS Worn(uint slot) => new((byte)ITEM_BOX_TYPE.IB_EQUIP, slot);

    /// <summary>
    /// Writes into the client's own box without a packet, so nothing is sent or announced. The slot
    /// must exist, as a missing buffer would throw.
    /// </summary>
    private void PutItem(BOX_POS at, ulong guid) =>
        Items.GetItemBuf(at)!.CopyFrom(new DItem { ItemGUID = guid, ItemID = 101, StackCount = 1 });

    private void Tell(ITEM_NOTICE_STATE state, byte type, params ItemRewardNotice[] rewards) => Say<PDItemRewardNoticeResult>(PE_ITEM_REWARD_NOTICE_RESULT_SC, r =>
    {
        r.NoticeType = type;
        r.NoticeState = (byte)state;
        foreach (var reward in rewards)
            r.ItemList.Add(reward);
    });

    [Fact]
    public void Only_a_move_that_can_be_is_asked_for()
    {
        Connect();
        // Drops what the connection itself has sent, else the check for silence below would fail.
        Hear();
        PutItem(Bag(3), 7);
        PutItem(Worn(1), 8);
        Items.SwapItem(Bag(4), Worn(0)); // nothing there
        Items.SwapItem(Bag(3), Bag(3)); // onto itself
        Items.SwapItem(Bag(3), Bag(300)); // beyond the bag
        Items.SwapItem(Worn(1), new((byte)ITEM_BOX_TYPE.IB_BANK, 0)); // worn things go to the bag first
        Assert.Empty(Hear());
        Items.SwapItem(Bag(3), Worn(1));
        var swap = Assert.Single(Hear().OfType<PDSwapItem>());
        // Item 7 still lies in the bag, because the request alone moves nothing.
        Assert.Equal((Bag(3), Worn(1), 7ul), (swap.Source, swap.Target, Items.GetItem(Bag(3))!.ItemGUID));
    }

    [Fact]
    public void Worn_and_stored_things_change_places()
    {
        Connect();
        PutItem(Bag(3), 7);
        PutItem(Worn(1), 8);
        Say<PDSwapItemResult>(PE_ITEM_SWAP_RESULT_SC, r => (r.Source, r.Target) = (Bag(3), Worn(1)));
        Assert.Equal((8ul, 7ul), (Items.GetItem(Bag(3))!.ItemGUID, Items.GetItem(Worn(1))!.ItemGUID));
        Assert.Contains("On_WearEquip_OnCall 1", Notices);
    }

    [Fact]
    public void Badges_follow_a_burst_of_changes_once()
    {
        Connect();
        for (uint i = 0; i < 3; i++)
            Say<PDAddItem>(PE_ITEM_ADD_SC, r =>
            {
                r.BoxPos = Bag(i);
                r.Item.ItemGUID = i + 1;
            });
        Assert.Equal(3, Notices.Count(n => n.StartsWith("Get_Item_OnCall")));
        // Each item is announced at once, but the badges wait: nothing after 0.9 seconds, and one
        // notice for all three items by 2.9.
        Pass(0.9f);
        Assert.DoesNotContain("Tribe_RedNode_Update_OnCall", Notices);
        Pass(2);
        Assert.Single(Notices, "Tribe_RedNode_Update_OnCall");
    }

    [Fact]
    public void Rewards_told_in_parts_add_up_unless_they_are_items()
    {
        Connect();
        var gold = new ItemRewardNotice { DataType = 1, ItemID = 3, ItemNum = 100 };
        var sword = new ItemRewardNotice { DataType = 0, ItemID = 101, ItemNum = 1 };
        Tell(ITEM_NOTICE_STATE.INS_START, 0);
        Tell(ITEM_NOTICE_STATE.INS_RECEIVE, 0, gold, sword);
        Tell(ITEM_NOTICE_STATE.INS_COMPLETE, 0, gold, sword);
        Tell(ITEM_NOTICE_STATE.INS_COMPLETE, 7, gold); // there is no such kind
        // The gold came twice and is summed to 100 + 100 = 200, while the sword, with DataType 0,
        // keeps an entry for each time. The notice of kind 7 adds nothing here.
        Assert.Equal([(3u, 200), (101u, 1), (101u, 1)], Items.GetNoticeItem(0).ClientItemList.Select(e => (e.ItemID, e.ItemNum)));
        // A new start empties what the last notice had gathered.
        Tell(ITEM_NOTICE_STATE.INS_START, 0);
        Assert.Empty(Items.GetNoticeItem(0).ClientItemList);
    }

    [Fact]
    public void Leaving_the_world_takes_everything_along_and_a_change_of_scene_nothing()
    {
        PutItem(Bag(3), 7);
        Client.OnEnterScene(1, new(), new(), 1);
        // The argument decides: 0 keeps the bag and 1 empties it.
        Client.OnLeaveScene(0);
        Assert.NotNull(Items.GetItem(Bag(3)));
        Client.OnLeaveScene(1);
        Assert.Null(Items.GetItem(Bag(3)));
    }
}
