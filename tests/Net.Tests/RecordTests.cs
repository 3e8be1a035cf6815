/*
 * Checks how records travel: a general round trip for every record class, and exact bytes or sizes
 * for chosen ones. The round trip finds its classes by reflection, fills each through
 * RecordFiller, then writes, reads, copies and clears it, comparing the written hex at each step.
 * Comparing hex avoids the records' own equality, which may look at only a key. Stream and buffer
 * are shared by the steps of a test, so the stream is set up anew before each use.
 */
using ClientLogic.Data;

namespace Net.Tests;

public sealed class RecordTests
{
    private readonly PacketStream stream = new();
    private readonly byte[] buffer = new byte[1 << 20];

    /// <summary>
    /// A new record class in this namespace joins the test by itself, as long as it has a public
    /// constructor without parameters.
    /// </summary>
    public static TheoryData<string> Records => new(typeof(DItem).Assembly.GetTypes()
        .Where(t => t is { IsClass: true, IsAbstract: false } && t.Namespace == "ClientLogic.Data"
            && typeof(ICustomArray).IsAssignableFrom(t) && t.GetConstructor([]) is not null)
        .Select(t => t.Name));

    /// <summary>
    /// The buffer is not cleared between calls; only the bytes counted by GetWriteSize become hex,
    /// so leftovers do not show. The overflow check keeps a cut-off record from passing as a whole
    /// one.
    /// </summary>
    private string Written(ICustomArray record)
    {
        stream.Init(buffer, buffer.Length);
        record.Write(stream);
        Assert.False(stream.HasOverflowed);
        return Convert.ToHexString(buffer, 0, stream.GetWriteSize());
    }

    private static ICustomArray Make(string name) =>
        (ICustomArray)typeof(DItem).Assembly.GetType("ClientLogic.Data." + name)!.GetConstructor([])!.Invoke(null);

    [Theory, MemberData(nameof(Records))]
    public void A_record_with_any_content_travels_whole_and_copies_and_clears(string name)
    {
        for (ulong seed = 0; seed < 5; seed++)
        {
            var record = Make(name);
            var filler = new RecordFiller(seed);
            filler.Fill(record);

            // An item, for instance, holds one bool: it writes 119 bytes and declares 122.
            var hex = Written(record);
            // A bool declares four bytes and takes one.
            Assert.Equal((uint)(hex.Length / 2 + 3 * filler.Bools), record.GetPacketSize());

            var read = Make(name);
            // The stream gets exactly the bytes written, so a record that reads too much fails and
            // one that reads too little is caught by GetReadSize.
            var bytes = Convert.FromHexString(hex);
            stream.Init(bytes, bytes.Length);
            read.Read(stream);
            Assert.True(stream.IsSuccess());
            Assert.Equal(bytes.Length, stream.GetReadSize());
            // Writing the read record again must give the same hex, which covers every value that
            // travels.
            Assert.Equal(hex, Written(read));

            var copy = Make(name);
            copy.CopyFrom(read);
            // This one copies its values, not what is marked as changed.
            if (copy is not PlayerShortDetailInfo)
                Assert.Equal(hex, Written(copy));

            copy.CleanUp();
            var cleared = Make(name);
            // For these four the new record is cleaned as well, so that two cleaned records are
            // compared.
            if (name is nameof(MonthCardInfo) or nameof(SkillSlotInfo) or nameof(PlayerDBSkillSlot) or nameof(PlayerBagStartInfo))
                cleared.CleanUp();
            // Kills outlive it.
            if (name is not (nameof(HonorKillData) or nameof(DPlayerOtherBox)))
                Assert.Equal(Written(cleared), Written(copy));
        }
    }

    [Fact]
    public void A_record_takes_nothing_from_one_of_another_class()
    {
        var item = new DItem { ItemID = 1001 };
        ((ICustomArray)item).CopyFrom(new DKeyValue { Key = 5 });
        Assert.Equal(1001u, item.ItemID);
    }

    [Fact]
    public void An_item_has_its_bytes()
    {
        var item = new DItem
        {
            ItemGUID = 0x0102030405060708,
            ItemID = 1001,
            StackCount = 2,
            LifeTime = 3,
            WearIndex = 4,
            Exp = 5,
            Star = 6,
            IsNew = true,
            RecoinNum = 7,
        };
        item.ItemSlots.OpenSlotNum = 1;
        item.ItemSlots.ItemIDList[0] = 9;
        // In the bytes below, 250 appears as FA000000 behind its property number 06, since numbers
        // are little-endian. Property places that were not set hold FF in their number.
        item.CommonProp.SetPropertyValue(0, 6, 250, 1);
        item.ExtProp.SetPropertyValue(1, 8, -1, 0);
        // Lock 1 sets the bit with value 2, seen as 020000 in the expected bytes.
        item.Locker.Lock(1, uint.MaxValue, 0);

        Assert.Equal(
            "0807060504030201" + "E9030000" + "02000000" + "03000000" + "04000000" + "05000000" + "06000000" + "01"
            + "01000000" + "09000000" + "FFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFF" + "00"
            + "06FFFFFFFF" + "FA000000" + new string('0', 32) + "0100000000" + "FF"
            + "FFFFFFFFFFFFFFFFFFFFFFFF" + "020000" + "FFFFFFFF" + "07" + "FF08" + "00000000" + "FFFFFFFF",
            Written(item));
        Assert.Equal(122u, item.GetPacketSize());
    }

    [Fact]
    public void A_purse_has_its_bytes()
    {
        var box = new DPlayerCurrencyBox();
        box.SetAmount(3, 100);
        // Fifty amounts of four bytes make 200, so index 50 lies outside and the 7 must not show.
        // Index 3 starts at byte 12, behind 24 hex digits.
        box.SetAmount(50, 7);

        Assert.Equal(new string('0', 24) + "64000000" + new string('0', 2 * 200 - 32), Written(box));
    }

    [Fact]
    public void The_run_record_has_its_bytes()
    {
        var run = new DPlayerGameRunData { UpdateAddVigorTime = 7, IsSeasonNeedRollBack = true, PayReviveCount = 9, FirstDurationTime = 5 };
        run.AddWeeksInfo(0, 0);
        run.BuildList.Add(new BuildListInfo { BuildType = 1 });

        var hex = Written(run);

        // No rewards, stamina time, temporary stage, then one normal week on stage 1 and no others.
        Assert.StartsWith("00" + "00" + "07000000" + "00000000" + "01" + "00000000"
            + "01000000" + "00000000" + "00000000" + "00" + "00" + "00" + "00" + "00", hex);
        // No trial progress and quests, paid revives.
        Assert.EndsWith("00000000" + "00" + new string('0', 32) + "09", hex);
        // The declared size is 15 larger: five bools, each declaring three bytes more than it
        // writes.
        Assert.Equal(1591 + 18, hex.Length / 2);
        // One bool of its own and two in each festival box.
        Assert.Equal((uint)hex.Length / 2 + 15, run.GetPacketSize());
    }

    /// <summary>
    /// These are bytes really written by a new record, not declared sizes, so an added or dropped
    /// field shows here. PlayerDetail takes 14 with no property flagged: the same 18 as with two
    /// short values, less four.
    /// </summary>
    [Theory]
    [InlineData(nameof(EquipModelList), 32)]
    [InlineData(nameof(PlayerDetail), 14)]
    [InlineData(nameof(DPlayerSetting), 2192)]
    [InlineData(nameof(DPlayerQuestBox), 140)]
    [InlineData(nameof(DFestivalBox2), 386)]
    [InlineData(nameof(RetrieveInfo), 33)]
    [InlineData(nameof(DCarnivalBox), 22)]
    [InlineData(nameof(PlayerDBSkillSlot), 346)]
    [InlineData(nameof(DBSpiritHeartBox), 725)]
    [InlineData(nameof(MallItemData), 43)]
    [InlineData(nameof(PlayerDBVipBox), 920)]
    [InlineData(nameof(DGuild), 201)]
    [InlineData(nameof(PlayerDBDailyQuestBox), 43)]
    [InlineData(nameof(DGodMusic), 305)]
    [InlineData(nameof(DPlayerGameGuardTribe), 18)]
    [InlineData(nameof(PlayerEquipBoxAll), 646)]
    public void A_cleared_record_has_its_size(string name, int size) => Assert.Equal(size, Written(Make(name)).Length / 2);
}
