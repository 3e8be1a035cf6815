using ClientLogic;

namespace Tables.Tests;

public sealed class TextTableTests : TableTest
{
    [Theory]
    [InlineData("INT", "12", 12)]
    [InlineData("INT", "_", -1)]
    [InlineData("INT", "3#~apples", 3)]
    [InlineData("BYTE", "-1", 255)]
    [InlineData("BYTE", "_", 0)]
    [InlineData("BOOL", "1", 1)]
    public void A_number_reads_as_it_is_written(string type, string cell, int expected)
    {
        var row = Table($"INT {type}\nID Cell\n-\n1 {cell}")!.GetRow(1)!;
        Assert.Equal(expected, type == "BYTE" ? row.GetByte("Cell", 7) : row.GetInt("Cell", -1));
    }

    [Theory]
    [InlineData("1.5", 1.5f)]
    [InlineData("1,000", 1000f)]
    [InlineData("_", 0f)]
    public void A_float_keeps_its_fraction(string cell, float expected) =>
        Assert.Equal(expected, Table($"INT FLOAT\nID Cell\n-\n1 {cell}")!.GetRow(1)!.GetFloat("Cell", 9));

    [Theory]
    [InlineData("INT", "abc")]
    [InlineData("FLOAT", "1e3")]
    [InlineData("BYTE", "256")]
    [InlineData("ARRAYINT", "1|x")]
    [InlineData("SET", "[消耗货币](2,1.5)")]
    public void A_cell_that_does_not_fit_is_reported_with_its_place(string type, string cell)
    {
        Assert.Null(Table($"INT {type}\nID Cell\n-\n#~a~remark\n1 {cell}"));
        var fault = Assert.Single(Faults);
        Assert.Equal((5, 2), (fault.Line, fault.Column));
        Assert.EndsWith("Sample.txt", fault.File);
        Assert.Contains($"'{cell}'", fault.Message);
    }

    [Theory]
    [InlineData("int\nID\n-\n1")]
    [InlineData("INT\nID\n-")]
    [InlineData("INT INT\nID ID\n-\n1 2")]
    [InlineData("INT INT\nID\n-\n1 2")]
    [InlineData("INT INT\nID Cell\n-\n1")]
    [InlineData("INT INT\nID Cell\n-\n1 2 3")]
    [InlineData("INT\nID\n-\n5\n5")]
    public void A_malformed_table_is_left_out(string text)
    {
        Assert.Null(Table(text));
        Assert.Single(Faults);
    }

    [Theory]
    [InlineData("(1,2.5,3)", true)]
    [InlineData("1,2", false)]
    [InlineData("1,2,x", false)]
    public void A_vector_has_three_numbers(string text, bool expected)
    {
        Assert.Equal(expected, TableConverter.TryConvertFloat3(text, out var point));
        Assert.Equal(expected ? new System.Numerics.Vector3(1, 2.5f, 3) : default, (System.Numerics.Vector3)point);
    }

    [Fact]
    public void Equal_keys_make_a_group_where_the_list_of_tables_allows_it()
    {
        var table = Table("INT INT\nID Cell\n-\n5 1\n5 2\n7 3", "Repeating")!;
        Assert.Equal(2, table.Count);
        Assert.Equal([1, 2], table.GetRows(5)!.Select(row => row.GetInt("Cell", 0)));
        Assert.Equal([1, 2, 3], table.AllData.Select(row => row.GetInt("Cell", 0)));

        Assert.Null(Table("INT INT\nID Cell\n-\n5 1\n6 2\n5 3", "Repeating2"));
    }

    [Fact]
    public void List_cells_give_keys_numbers_texts_and_arguments()
    {
        var list = Table("""
            INT SET
            ID Cell
            -
            1 1=5;2=6(7,8);Gold=10;[奖励货币](2,100);=5;a=1，2;x=Attack~(Physical);1=["Attack~+~10","HPMax~+~50"]
            """)!.GetRow(1)!.GetDBCList("Cell")!;

        Assert.Equal((1, 5, null), (list[0].KeyInt, list[0].IntValue, list[0].StrValue));
        Assert.Equal((2, 6), (list[1].KeyInt, list[1].IntValue));
        Assert.Equal([7, 8], list[1].IntArray!);
        Assert.Equal((ClientNet.Common.EncryptAPI.CRC2("Gold"), "Gold", 10), (list[2].KeyInt, list[2].KeyStr, list[2].IntValue));
        Assert.Equal(("[奖励货币]", 100, 9), (list[3].StrValue, list[3].GetArg(1, 9), list[3].GetArg(2, 9)));
        Assert.Equal((0, null, 5), (list[4].KeyInt, list[4].KeyStr, list[4].IntValue));
        Assert.Equal(("1,2", 0), (list[5].StrValue, list[5].IntValue));
        Assert.Equal("Attack (Physical)", list[6].StrValue);
        Assert.Equal("[\"Attack + 10\",\"HPMax + 50\"]", list[7].StrValue);
    }

    [Fact]
    public void Cells_may_name_constants()
    {
        Write("Const", "STRING INT STRING STRING\nKey Const Comment TableName\n-\nBoss 300 the~boss _\nOther 1 _ Elsewhere");
        var row = Table("INT INT BYTE SET\nID A B C\n-\n1 [Boss] [Boss] [Boss]=[Boss]")!.GetRow(1)!;
        Assert.Equal((300, 44), (row.GetInt("A", 0), row.GetByte("B", 0)));
        var entry = row.GetSubFirstDBC("C")!;
        Assert.Equal((300, "the boss", 300, "the boss"), (entry.KeyInt, entry.KeyStr, entry.IntValue, entry.StrValue));

        Assert.Null(Table("INT INT\nID A\n-\n1 [Other]", "Sample2"));
    }

    [Fact]
    public void Columns_marked_with_a_hash_are_not_read()
    {
        var row = Table("INT #INT STRING\nID Old Name\n-\n1 x Ann")!.GetRow(1)!;
        Assert.Equal((8, "Ann"), (row.GetInt("Old", 8), row.GetString("Name")));
    }

    [Theory]
    [InlineData(936)]
    [InlineData(1200)]
    [InlineData(65001)]
    public void Any_editors_encoding_is_understood(int codePage)
    {
        var encoding = System.Text.CodePagesEncodingProvider.Instance.GetEncoding(codePage) ?? System.Text.Encoding.GetEncoding(codePage);
        Write("Sample", "INT STRING\nID Name\n-\n1 金币", encoding);
        Read();
        Assert.Equal("金币", Store.GetRow("Sample", 1)!.GetString("Name"));
    }
}
