/*
 * Checks what player records compute beyond storing values: limits, lookups, day arithmetic,
 * equality, and the partial write of changed properties. Each test builds its own record, puts it
 * through a few calls and compares the results as tuples, so one assertion often holds several
 * calls that run from left to right. Many cases pin down the answer for a missing entry, which may
 * be -1, 0, null, ulong.MaxValue or a record whose IsValid is false. Times are seconds, and days
 * are whole multiples of 86400.
 */
using ClientLogic.Data;

namespace Net.Tests;

/// <summary>What the player's records answer beyond their fields.</summary>
public sealed class PlayerRecordTests
{
    private const uint Day = 86400;

    [Fact]
    public void A_purse_keeps_to_its_limits()
    {
        var purse = new DPlayerCurrencyBox();
        purse.SetAmount(3, 95);
        // AddAmount and SubAmount return what really moved, not what was asked. From 95 with a
        // limit of 100, adding 10 moves 5; taking 200 from 100 then moves 100 and stops at 0.
        Assert.Equal((5, 100), (purse.AddAmount(3, 10, 100), purse.GetAmount(3)));
        Assert.Equal((100, 0), (purse.SubAmount(3, 200), purse.GetAmount(3)));
        // Negative amounts move nothing in either direction, and 50 is one past the last currency,
        // which reads as 0.
        Assert.Equal((0, 0, 0), (purse.AddAmount(3, -1, 100), purse.SubAmount(3, -1), purse.GetAmount(50)));
        purse.SetAmount(3, int.MaxValue - 1);
        // A plain int sum would overflow here, so the room left under the limit has to decide:
        // only 1 fits.
        Assert.Equal(1, purse.AddAmount(3, int.MaxValue, int.MaxValue));
    }

    [Fact]
    public void A_quest_that_ends_leaves_a_place_for_the_next()
    {
        var box = new DPlayerQuestBox();
        // Sixty running quests fill the box, with quest 7 in place 7.
        for (ushort id = 0; id < 60; id++)
            box.AcceptQuest(new DBQuest { QuestID = id });
        Assert.False(box.CanAccept(100));

        // An update that carries nothing but the id ends the quest: it is marked done and no
        // longer counts as running.
        var update = new QuestUpdateInfo { QuestID = 7 };
        box.QuestUpdateInfo_Update(update);

        Assert.True(box.IsDone(7) && box.GetDoingQuest(7) is null && box.CanAccept(100));
        // The return value is the place taken, here the one that quest 7 left.
        Assert.Equal(7, box.AcceptQuest(new DBQuest { QuestID = 100 }));

        box.AbandonQuest(new DBQuest { QuestID = 100 }, false, true);
        box.IncDayTimes(100, true);
        // The abandoned quest has a day count of 2 after the increment, while an id without a
        // count reads as 0.
        Assert.Equal((2, 0), (box.GetDaysQuestDayTimes(100), box.GetDaysQuestDayTimes(ushort.MaxValue)));
        // The daily reset clears the day counts only; the done mark of quest 7 has to survive it.
        box.ResetDaysTimes();
        Assert.Equal((0, true), (box.GetDaysQuestDayTimes(100), box.IsDone(7)));
    }

    [Fact]
    public void A_week_is_found_by_its_mode_and_changes_in_place()
    {
        var run = new DPlayerGameRunData();
        // AddWeeksInfo returns the index of the new entry, or -1 when that week is already there.
        Assert.Equal((0, 1, -1), (run.AddWeeksInfo(0, 5), run.AddWeeksInfo(0, 6), run.AddWeeksInfo(0, 5)));
        // The getter hands out the stored entry itself, so setting CurStage on it changes the
        // record without a call to write it back.
        run.GetWeeksInfo(0, 6).CurStage = 3;
        // Mode 1 finds week 5 although it was added under mode 0. A new week starts on stage 1.
        Assert.Equal((3, 1, 5), (run.GetWeeksInfo(0, 6).CurStage, run.GetWeeksInfo(1, 5).CurStage, run.GetWeeksInfo(1, 5).WeeksID));
        Assert.False(run.GetWeeksInfo(3, 5).IsValid());

        run.SetCurWeeks(4, 7);
        run.SetCurWeeks(8, 300);
        // Modes 4 and 5 share one current week, as do 8 and 9. The number is kept in a byte, so
        // 300 comes back as 300 - 256 = 44.
        Assert.Equal((7, 44), (run.GetCurWeeks(5), run.GetCurWeeks(9)));
        // Once this delegate is set, its answer replaces the stored 44 for mode 8.
        run.RunningGuardWeek = static () => 2;
        Assert.Equal(2, run.GetCurWeeks(8));
        Assert.Equal((-1, 0, -1), (run.GetMaxWeeks(2), run.GetMaxWeeks(3), run.GetMaxWeeks(-1)));
    }

    [Fact]
    public void The_days_of_a_season_week_count_from_its_opening()
    {
        var run = new DPlayerGameRunData();
        Assert.Equal((-1, -1), (run.GetSeaonOpenDailyNum(0, Day), run.GetSeasonOpenTime(12)));
        // Opening falls on the last second of day 4, counting days from 0.
        run.ActivityWeekOpenTimeList.Set(0, (int)(5 * Day) - 1);
        // Days are counted by calendar day, not by 24 hours passed: day 5 begins one second after
        // the opening and already gives 1. Day 3 lies before the opening and gives 0, not a
        // negative number.
        Assert.Equal((0, 0, 1),
            (run.GetSeaonOpenDailyNum(0, 3 * Day), run.GetSeaonOpenDailyNum(0, 4 * Day), run.GetSeaonOpenDailyNum(0, 5 * Day)));

        Assert.True(run.IsSecretFreeTime(5 * Day + 9));
        // A free time used on day 5 blocks the rest of that day, so nine seconds after midnight it
        // is no longer free.
        run.SecretFreeTime = (int)(5 * Day);
        Assert.False(run.IsSecretFreeTime(5 * Day + 9));
    }

    [Theory]
    [InlineData(0, 9, false)]
    [InlineData(0, 10, true)]
    [InlineData(0, 16, true)]
    [InlineData(0, 17, false)]
    [InlineData(1, 39, true)]
    [InlineData(6, 10, false)]
    public void A_card_lasts_whole_days(int type, uint day, bool valid)
    {
        // The card starts in the last second of day 10, and that day counts in full. Type 0
        // therefore covers days 10 to 16, seven in all, while type 1 still holds on day 39. Type 6
        // is valid on no day tested.
        var card = new MonthCardInfo { ActiveTime = 11 * Day - 1 };
        Assert.Equal(valid, card.IsValidTime(type, day * Day));
        Assert.False(new MonthCardInfo().IsValidTime(type, day * Day));
    }

    [Fact]
    public void A_timed_lock_ends()
    {
        var locker = new ItemLocker();
        Assert.True(locker.Lock(16, 100, 50));
        // The arguments are the lock, its end and the present time. The first lock still runs at
        // 100, so this call reports success but does not move the end to 900.
        Assert.True(locker.Lock(16, 900, 100));
        // The end second itself is still locked, and the next one is free.
        Assert.Equal((true, false, false), (locker.IsLock(16, 100), locker.IsLock(16, 101), locker.IsLock(16)));
        Assert.False(locker.Lock(18, 1, 1) || locker.Lock(-1, 1, 1));
    }

    [Fact]
    public void A_friend_that_goes_leaves_no_gap()
    {
        var friends = new DFriendData();
        foreach (var guid in new ulong[] { 1, 2, 3 })
            friends.FriendList.Add(new DFriendRelation { CharGUID = guid });
        Assert.True(friends.DelFriendRelation(2));
        Assert.False(friends.DelFriendRelation(2));
        // The remaining friends keep their order, and the span covers only the entries in use.
        Assert.Equal([1UL, 3UL], friends.FriendList.AsSpan().ToArray().Select(f => f.CharGUID));
        Assert.False(friends.FindFriendRelationRef(ulong.MaxValue).IsValid());
    }

    [Fact]
    public void A_guild_member_holds_one_post()
    {
        var guild = new DGuild();
        var member = new GUILD_MEMBER { CharGUID = 9, Position = (byte)GUILD_POSITION.GUILD_MANAGE0 };
        guild.UpdateOfficer(member);
        // The same member object is passed again with another post, so UpdateOfficer has to clear
        // the old post by the member's id; otherwise one member would hold two.
        member.Position = (byte)GUILD_POSITION.GUILD_MANAGE3;
        guild.UpdateOfficer(member);
        Assert.Equal((ulong.MaxValue, 9UL),
            (guild.GetOfficer((byte)GUILD_POSITION.GUILD_MANAGE0), guild.GetOfficer((byte)GUILD_POSITION.GUILD_MANAGE3)));
        member.Position = (byte)GUILD_POSITION.GUILD_NORMAL;
        guild.UpdateOfficer(member);
        // Every byte value is tried, so values that name no post must also answer ulong.MaxValue
        // instead of failing.
        Assert.All(Enumerable.Range(0, 256), post => Assert.Equal(ulong.MaxValue, guild.GetOfficer((byte)post)));
    }

    [Fact]
    public void A_random_offer_is_not_the_shop_s_own()
    {
        var shop = new PlayerDBShopBox();
        shop.ItemList.Add(new ShopItemInfo { ShopID = 7, ShopRandKey = 3 });
        Assert.Equal((-1, false), (shop.FindItemIndex(7), shop.FindItem(7).IsValid()));
        shop.ItemList.Add(new ShopItemInfo { ShopID = 7, ItemNum = 2 });
        // Entries with a ShopRandKey are passed over but still take up an index, so the shop's own
        // item is found at 1.
        Assert.Equal((1, 2), (shop.FindItemIndex(7), shop.FindItem(7).ItemNum));
    }

    [Fact]
    public void Only_what_changed_of_a_player_travels()
    {
        var detail = new PlayerDetail();
        detail.BaseProp[(int)PropertyType.LEVEL_US] = 300;
        detail.BaseProp[(int)PropertyType.CAMP_TID] = -1;
        // The flags decide what is counted and written, so they are built after the properties are
        // set and before the size is asked.
        detail.CreateUpdateFlag();
        Assert.Equal(18u, detail.GetPacketSize());

        var bytes = new byte[18];
        var stream = new PacketStream();
        stream.Init(bytes, bytes.Length);
        detail.Write(stream);
        // Eight bytes come first, then two bytes of flags with a bit for each changed property,
        // the two values and four closing bytes. Values are little-endian: 300 is 0x012C and
        // travels as 2C01.
        Assert.Equal("0000000000000000" + "0012" + "2C01" + "FFFF" + "00000000", Convert.ToHexString(bytes));

        var other = new PlayerDetail();
        // This property has no flag in the stream, so reading must leave the 5 alone. The -1 must
        // come back with its sign from only two bytes.
        other.BaseProp[0] = 5;
        stream.Init(bytes, bytes.Length);
        other.Read(stream);
        Assert.Equal((5, 300, -1),
            (other.BaseProp[0], other.BaseProp[(int)PropertyType.LEVEL_US], other.BaseProp[(int)PropertyType.CAMP_TID]));
    }

    [Fact]
    public void The_property_table_is_packed()
    {
        var hp = GamePropertyHelper.GetBasePropertyInfo("HP")!;
        Assert.Equal(new PropertyInfo(69, 1, 4, 270, "生命"), hp);
        // Either name finds the entry, and Name then holds the other one.
        Assert.Equal(hp with { Name = "HP" }, GamePropertyHelper.GetBasePropertyInfo("生命"));
        // Offsets follow the sizes with no alignment: property 73 starts 13 bytes after property
        // 69, at the odd offset 283.
        Assert.Equal((283, 96),
            (GamePropertyHelper.GetBasePropertyInfoByInt(73)!.PtrOffset, GamePropertyHelper.GetPlayerPropertyInfoByInt(24)!.PtrOffset));
        // A lookup by name answers null for an unknown property, but the lookup by number answers
        // an entry with a TypeSize of -1.
        Assert.Null(GamePropertyHelper.GetPlayerPropertyInfo("EXP"));
        Assert.Equal(-1, GamePropertyHelper.GetAllPropertyInfoByInt(78).TypeSize);
    }

    [Fact]
    public void A_box_finds_its_items_and_its_free_slots()
    {
        var box = new DItemBox(4);
        Assert.Equal((0u, 1u),
            (box.Add(new DItem { ItemGUID = 5, ItemID = 1001, StackCount = 3 }),
                box.Add(new DItem { ItemGUID = 6, ItemID = 1001, StackCount = 4 })));
        Assert.Equal((7, 2, 2, 2), (box.GetItemCount(1001), box.GetIdleNum(), box.GetPosNum(0), box.GetPosNumNew2([], [1, 9])));
        // Removal needs both the slot and the GUID to match; slot 4 is past the end of a box of
        // four.
        Assert.False(box.Remove(0, 6) || box.Remove(4, ulong.MaxValue));
        Assert.True(box.Remove(0, 5));
        // The other item stays in slot 1, and the emptied slot 0 is the first free one again.
        Assert.Equal((1, 0), (box.GetValidNum(), box.GetPosNum(0)));
    }

    [Fact]
    public void Two_that_look_the_same_are_still_two()
    {
        var a = new EquipModelList();
        var b = new EquipModelList();
        a.Model[3].SetItemID(2748);
        Assert.True(a != b && a != null);
        b.Model[3].SetItemID(2748);
        // The operators compare content, while Equals still tells the two objects apart, which
        // matters to collections that rely on Equals.
        Assert.True(a == b && !a.Equals(b));
        b.Model[3].SetEvolve(2);
        Assert.Equal((2748u, 2, true), (b.Model[3].GetItemID(), b.Model[3].GetEvovle(), a != b));
    }

    [Fact]
    public void Records_with_a_key_are_told_apart_by_it()
    {
        // Level plays no part in this comparison; for the run values both Key and DataType do.
        Assert.True(new DPlayerBabyInfo { BabyID = 4, Level = 2 } == new DPlayerBabyInfo { BabyID = 4 });
        Assert.True(new DGameRunKeyValue { Key = 4, DataType = 1 } != new DGameRunKeyValue { Key = 4, DataType = 0 });
    }

    [Fact]
    public void Kills_of_yesterday_outlive_a_cleared_record()
    {
        var kills = new HonorKillData { KillCount = 5 };
        // The reset moves the 5 into LastKillCount, which CleanUp then leaves alone.
        kills.OnDailyReset();
        kills.CleanUp();
        Assert.Equal((5, 0), (kills.LastKillCount, kills.KillCount));
    }
}
