/*
 * Checks how the client applies results that the server sends: money, custom slots, fashion,
 * recasts, festival boxes, buildings, shops and room rewards. The constructor connects and empties
 * the first packets, so a later Asked shows the test's own requests. Result sends a command with
 * its numeric arguments, Say sends a whole packet, and Pass lets game time run for notices that
 * are gathered first. The tests then read the player's data and the notices that the screens
 * received.
 */
using Game.Battle;
using Game.Save;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace Logic.Tests;

public sealed class ResultTests : LogicTest
{
    public ResultTests()
    {
        Connect();
        Hear();
    }

    [Fact]
    public void Money_is_told_to_the_screens_with_every_change_and_to_the_badges_once()
    {
        Result(CMD_UPDATE_MONEY, 3, 500, 2003);
        // The second argument is the new total and not a difference, so the amount goes from 500
        // to 400.
        Result(CMD_UPDATE_MONEY, 3, 400, 2);
        Assert.Equal(400, Player.GetCurrencyBox().GetAmount(3));
        // Badge updates are gathered for a while. Two changes give two currency notices but one
        // badge notice once 1.1 seconds have passed.
        Pass(1.1f);
        Assert.Equal((2, 1),
            (Notices.Count(n => n == "CurrencyNum_Change_OnCall 3"), Notices.Count(n => n == "Tribe_RedNode_Update_OnCall")));
    }

    [Theory]
    [InlineData(2003, true)]
    [InlineData(2, true)]
    [InlineData(2051, false)]
    [InlineData(0, false)]
    public void Money_that_a_window_shows_has_no_tip(int source, bool isShown) => Assert.Equal(isShown, BaseLogic.IsCurrentShow(source));

    [Fact]
    public void A_slot_holds_its_number_at_once_and_the_server_has_the_last_word()
    {
        // The value is sent to the server as slot 7, value 42, flag 1. The server's answer of 5
        // without the flag then replaces both.
        Base.UpdateCustomData(7, 42, true);
        Assert.Equal(["3 7 42 1"], Asked());
        Result(CMD_UPDATE_CUSTOM_DATA, 7, 5, 0);
        Assert.Equal((5, false), (Player.GetSetting().CustomData[7], Player.GetSetting().CustomDataFlag[7]));
        // The same answer again leaves the count at two notices for all three steps.
        Result(CMD_UPDATE_CUSTOM_DATA, 7, 5, 0);
        Assert.Equal(2, Notices.Count(static n => n.StartsWith("Update_Custom_Data", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_fashion_that_is_gone_is_no_longer_worn()
    {
        Run.FashionBox.FashionList.Add(new DGameKeyValue { Key = 4, Value = 1 });
        Run.FashionBox.FashionChildInfoList.Add(new PlayerFashionChildInfo { FashionID = 4 });
        Run.FashionBox.UseFashionID = 4;
        Run.FashionBox.AssistList[2] = 4;
        // Removal clears more than the list: the fashion in use and the assist slot that names it
        // both fall back to -1.
        Result(CMD_REMOVE_FASION, 4);
        Assert.Equal((-1, -1, 0), (Run.FashionBox.UseFashionID, Run.FashionBox.AssistList[2], Run.FashionBox.FashionList.GetValidNum()));
    }

    [Fact]
    public void A_recast_waits_for_its_item_and_no_other()
    {
        var sword = Items.GetItemBox(2)!.Get(0)!;
        var ring = Items.GetItemBox(2)!.Get(1)!;
        sword.ItemGUID = 1;
        ring.ItemGUID = 2;
        // Box 2, slot 0 is the sword. The last argument packs two numbers: the upper 32 bits are
        // the property 9 and the lower 32 bits its value 55.
        Result(CMD_GET_EQUIP_RECOIN, 2, 0, 0, 0, 1, (9L << 32) + 55);
        // This save names the ring in slot 1, which has no recast waiting. The ring keeps its
        // empty mark of 255, and the sword with GUID 1 goes on waiting.
        Result(CMD_EQUIP_RECOIN_SAVE, 2, 1, 1);
        Assert.Equal((byte.MaxValue, 1L), (ring.CommonProp.IDList[0], Base.GetEquipRecoinPropItemGUID()));
        // Reads the waiting GUID from inside a notice, to prove that it is already back at -1 when
        // the screens hear of the save.
        var waiting = 0L;
        ((Mvc.Core.View)Mvc.Core.View.Instance).Notified += _ => waiting = Base.GetEquipRecoinPropItemGUID();
        Result(CMD_EQUIP_RECOIN_SAVE, 2, 0, 1);
        Assert.Equal(-1, waiting);
        Assert.Equal((9, 55, -1L), (sword.CommonProp.IDList[0], sword.CommonProp.ValList[0], Base.GetEquipRecoinPropItemGUID()));
    }

    [Theory]
    [InlineData(1, 7, 1)] // a single box keeps its flag under the number of its kind
    [InlineData(25, 7, 25)]
    [InlineData(2, 7, 7)]
    public void A_festival_reward_sets_its_flag(int kind, int flag, int set)
    {
        Result(CMD_FESTIVAL_SCORE_BOX_EXCHANGE, kind, flag);
        // Each kind has its own list. Kind 1 sets flag 1 although the server sent 7, kind 25 uses
        // the second box under 25, and kind 2 uses the number sent.
        var flags = kind switch
        {
            1 => Run.FestivalBox.BoxFlagList,
            25 => Run.FestivalBox2.BoxFlagList,
            _ => Run.FestivalBox.BoxExchageScoreFlagList,
        };
        Assert.Equal((true, 1), (flags[set], flags.GetValidNum()));
    }

    [Fact]
    public void A_soul_skill_is_there_once()
    {
        Result(CMD_BABY_OPTION, 9, 12, 0, 0, 0, 0, 1);
        Result(CMD_BABY_OPTION, 9, 12, 0, 0, 0, 0, 1);
        // Option 9 twice with the same skill adds one entry. Option 10 then changes that entry to
        // level 2 with 30 experience.
        Result(CMD_BABY_OPTION, 10, 12, 0, 0, 0, 0, 2, 30);
        var soul = Assert.Single(Run.BabyData.BabySoulSkillList.AsSpan().ToArray());
        Assert.Equal((2, 30), (soul.Level, soul.Exp));
    }

    [Fact]
    public void A_building_grows_and_collects()
    {
        // The first argument chooses the step and the second the building. Step 2 adds building 4,
        // and step 0 raises it to level 1 and stores 500 as its LevelUpTime.
        Result(CMD_BUILD_LIST_OPTION, 2, 4, 0, 0, 0, 0, 0, 100);
        Result(CMD_BUILD_LIST_OPTION, 0, 4, 0, 0, 0, 0, 500);
        Assert.Equal((1, 500), (Base.GetBuildLevel(4), Run.BuildList[0].LevelUpTime));
        Result(CMD_BUILD_AUTO_PRODUCT, 4, 200, 30);
        Assert.Equal(30, Run.BuildList[0].ValueList[0]);
        // Step 1 collects: the 30 that were stored go back to 0 and the time of the collection,
        // 300, is kept.
        Result(CMD_BUILD_LIST_OPTION, 1, 4, 0, 0, 0, 0, 300);
        Assert.Equal((0, 300), (Run.BuildList[0].ValueList[0], Run.BuildList[0].UpdateTime));
        // Building 9 is not in the list, so raising it gives no notice and the one for building 4
        // stays alone.
        Result(CMD_BUILD_LIST_OPTION, 0, 9, 0, 0, 0, 0, 500);
        Assert.Single(Notices, n => n.StartsWith("Build_LevelUp_OnCall"));
    }

    /// <summary>
    /// Stage 3 has place 1 and stage 9 has place 3, which fits three stages to a place. A negative
    /// stage or an unknown week gives -1.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0, 3, 1)]
    [InlineData(0, 9, 3)]
    [InlineData(0, -1, -1)]
    [InlineData(99, 3, -1)]
    public void A_stage_has_its_place_in_its_week(int week, int stage, int index) =>
        Assert.Equal(index, Base.OnStationWeekStageID(0, week, stage, 0));

    [Fact]
    public void A_burst_of_gems_names_the_first_item()
    {
        object? told = null;
        ((Mvc.Core.View)Mvc.Core.View.Instance).Notified += notice => told = notice.Name == "Remove_Gem_OnCall" ? notice.Body : told;
        var sword = Items.GetItemBox(2)!.Get(0)!;
        var ring = Items.GetItemBox(2)!.Get(1)!;
        sword.ItemGUID = 1;
        ring.ItemGUID = 2;
        Result(CMD_ITEM_SLOT_UNINSET, 2, 0, 0);
        Result(CMD_ITEM_SLOT_UNINSET, 2, 1, 0);
        // Both removals arrive before time passes, and the notice that follows carries the item of
        // the first one.
        Pass(1);
        Assert.Same(sword, told);
    }

    [Fact]
    public void A_shop_with_new_goods_has_sold_none_of_them()
    {
        // Shop 7 gets two entries and shop 8 one, with different keys, so that a removal must
        // catch more than the first match.
        foreach (var (shop, count) in new[] { (7, 1), (8, 2), (7, 3) })
            Items.GetPlayerDBShopBox().ItemList.Add(new ShopItemInfo { ShopID = (ushort)shop, ShopRandKey = count });
        // Type 9 leaves all three entries alone. Type 10 removes both entries of the shop named in
        // PropID and keeps shop 8.
        Say<PDPlayerToClientSC>(GAME_PACKET_LIST.PE_PROPERTY_UPDATE_SC, update => (update.Type, update.PropID) = (9, 7));
        Assert.Equal(3, Items.GetPlayerDBShopBox().ItemList.GetValidNum());
        Say<PDPlayerToClientSC>(GAME_PACKET_LIST.PE_PROPERTY_UPDATE_SC, update => (update.Type, update.PropID) = (10, 7));
        Assert.Equal((1, 8), (Items.GetPlayerDBShopBox().ItemList.GetValidNum(), Items.GetPlayerDBShopBox().ItemList[0].ShopID));
    }

    [Fact]
    public void A_treasure_runner_comes_to_no_room_that_the_hero_has_left()
    {
        Say<PDGameRunRewardDataSC>(GAME_PACKET_LIST.PE_GAME_RUN_REWARD_DATA_SC, static room => room.StageMonsterData.PreMonsterID = 1);
        Assert.Equal(1, Run.StageMonsterData.PreMonsterID);
        // The runner's number is stored, but no entity is created from it outside the room.
        Assert.Empty(GameLogic.Release.Entity.m_EntityAllList);
    }

    /// <summary>The line was silent from the door of the room to its last kill. The server would refuse what they bring.</summary>
    [Fact]
    public void No_chest_or_runner_comes_to_a_room_that_was_won_before_the_server_had_told_of_it()
    {
        const int room = 3;
        LocalSave.Instance.BattleIn_CheckInit();
        // While room 3 stands among the uncounted rooms, both rewards read as -1 whatever the
        // server tells.
        LocalSave.Instance.BattleIn!.UncountedRooms.Add(room);
        Assert.Equal((-1, -1), Meet());
        // The server's confirmation of room 3 lifts the block, and the same packet now gives its
        // real numbers, 1 and 2.
        Result(CMD_GAME_OPTION, (long)GAME_BEHAVIOR_TYPE.GAME_BEHAVIOR_END_GAME_REPORT, room);
        Assert.Equal((1, 2), Meet());

        (int Chest, int Runner) Meet()
        {
            Say<PDGameRunRewardDataSC>(GAME_PACKET_LIST.PE_GAME_RUN_REWARD_DATA_SC, static told =>
                (told.TreasureBox.HellTreasureID, told.StageMonsterData.PreMonsterID) = (1, 2));
            return (Run.TreasureBox.HellTreasureID, Run.StageMonsterData.PreMonsterID);
        }
    }
}
