/*
 * Takes tables through their binary form and back, and feeds the reader files that are foreign,
 * cut short or spoilt. File builds a small table from text and turns it into bytes, which the
 * tests hand to a store or straight to ConfigSerializer. A refusal shows as null, with a line in
 * Said where the test looks for one.
 */
using ClientLogic;
using ClientLogic.Common.ConfigBase;
using Engine;

namespace Tables.Tests;

public sealed class TableFileTests : TableTest
{
    private byte[] File()
    {
        // Covers the kinds of cells that are hard to carry over: a list with and without
        // arguments, an array of numbers, and empty cells.
        var table = Table("INT STRING FLOAT SET ARRAYINT\nID Name Rate List Numbers\n-\n1 Ann 1.5 1=5;[奖励货币](2,100) 1|2\n2 _ 2 1=5 _")!;
        return NrbfWriter.ToBytes(table);
    }

    [Fact]
    public void A_table_comes_back_from_its_file()
    {
        var store = new LogicClientConfig();
        store.AddSourceTable("Sample", File());
        // The pool of strings travels in a file of its own and has to be set before the table is
        // first asked for.
        store.SetStringDataEx((Dictionary<int, string>)ConfigSerializer.DeserializeObject(NrbfWriter.ToBytes(Store.StringDataEx),
            "pool", store.Texts)!);

        var table = store.GetTable("Sample")!;
        // Name and CRC2 of the name lead to the same object, not to two copies.
        Assert.Same(table, store.GetTable(ClientNet.Common.EncryptAPI.CRC2("Sample")));
        var row = table.GetRow(1)!;
        Assert.Equal(("Ann", 1.5f, 1), (row.GetString("Name"), row.GetFloat("Rate", 0), row.Key));
        Assert.Equal([1, 2], row.GetObject<int[]>("Numbers")!);
        Assert.Equal("[奖励货币]", row.GetDBCList("List")![1].StrValue);
        Assert.Equal([2, 100], row.GetDBCList("List")![1].IntArray!);
        Assert.Null(table.GetRow(2)!.GetString("Name"));
        Assert.Equal(ConfigDataType.SET, table.ColHeader[3].valueType);
    }

    [Fact]
    public void A_file_is_read_once_whoever_asks_for_it()
    {
        var file = File();
        var reads = 0;
        // A second reading would return null, so a table that was read again would be lost as well
        // as counted.
        Store.AddSourceTable("Later", () => reads++ == 0 ? file : null);
        var source = Store.GetSourceTable(ClientNet.Common.EncryptAPI.CRC2("Later"))!;
        Store.ConvertSourceTable("Later");
        source.ClearSourceData();
        Assert.Same(source.GetDataObject(), Store.GetTable("Later"));
        Assert.Equal(1, reads);
    }

    [Fact]
    public void A_file_of_another_class_is_refused()
    {
        Store.AddSourceTable("Foreign", NrbfWriter.ToBytes(new List<Version> { new(1, 2) }));
        Assert.Null(Store.GetTable("Foreign"));
        Assert.Contains(Said, line => line.Contains("'Foreign' is refused") && line.Contains("List"));
    }

    [Fact]
    public void A_damaged_file_is_refused_and_never_stops_the_game()
    {
        var file = File();
        // Every length short of the whole has to give null, including an empty file.
        for (var length = 0; length < file.Length; length++)
            Assert.Null(ConfigSerializer.DeserializeObject(file[..length], "cut", Store.Texts));
        for (var i = 0; i < file.Length; i++)
            foreach (var value in (byte[])[0, 0x7F, 0xFF])
            {
                var spoilt = file.ToArray();
                spoilt[i] = value;
                // The result is not checked, since a changed byte may still leave a readable
                // table. Only an exception fails the test.
                ConfigSerializer.DeserializeObject(spoilt, "spoilt", Store.Texts);
            }
    }

    [Fact]
    public void What_is_no_table_is_not_written()
    {
        // This creates an empty file, so a length of 0 afterwards shows that neither call wrote
        // anything.
        var path = Path.GetTempFileName();
        ConfigSerializer.SerializeConfig(path, null);
        ConfigSerializer.SerializeConfig(path, this);
        Assert.Equal(0, new FileInfo(path).Length);
        Assert.Contains("Serializable is null:" + path, Said);
        // The full name is needed because the method File of this class hides the type.
        System.IO.File.Delete(path);
    }
}
