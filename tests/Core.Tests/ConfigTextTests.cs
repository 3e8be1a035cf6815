/*
 * Checks how configuration text is turned into numbers, flags, vectors, colours and lines, along
 * with small helpers for units, layers, sorting and line crossings. The parsers differ in how they
 * treat a bad entry: some drop it, some put zero in its place and some reject the whole text. The
 * tests set these habits side by side, so a change in one parser shows up against its neighbours.
 */
using System.Numerics;
using Assets.Scripts.Utility;
using Engine.Tests;
using Utility;

namespace Core.Tests;

public sealed class ConfigTextTests : EngineTest
{
    /// <summary>
    /// An empty separator leaves the splitting to the parser, which then accepts | and ; and , even
    /// mixed in one text. An unreadable entry becomes 0, while "null" or a text of separators alone
    /// gives null.
    /// </summary>
    [Theory]
    [InlineData("1|x|3", "", "1 0 3")]
    [InlineData("1;2,3", "", "1 2 3")]
    [InlineData("1##2", "##", "1 2")]
    [InlineData("null", "", null)]
    [InlineData("||", "", null)]
    public void Numbers_side_by_side(string text, string separator, string? numbers) =>
        Assert.Equal(numbers, ConfigFunction.GetIntFromCombineStr(text, separator) is { } found ? string.Join(' ', found) : null);

    [Fact]
    public void Faulty_numbers_are_left_out_or_spoil_all()
    {
        // Unlike the signed reader, which yields 1 0 3 for this text, the unsigned one drops the
        // x.
        Assert.Equal([1u, 3u], ConfigFunction.GetUInt32FromCombineStr("1|x|3")!);
        // Both calls hand out null, so only the returned flag tells a spoilt list from one that is
        // null on purpose.
        Assert.Equal((false, true),
            (ConfigFunction.TryConvertIntArray("1,2,x", out var some), ConfigFunction.TryConvertIntArray("null", out var none)));
        Assert.Equal((null, null), (some, none));
        Assert.Equal((true, true, false, false),
            (ConfigFunction.GetBoolFromStr("True"), ConfigFunction.GetBoolFromStr("10"),
                ConfigFunction.GetBoolFromStr("yes"), ConfigFunction.TryConvertBool("no", out _)));
    }

    [Fact]
    public void Vectors()
    {
        Assert.Equal(new(1.5f, 0, -2), ConfigFunction.GetVector3FromStr("(1.5,0,-2)"));
        Assert.Equal((default, default), (ConfigFunction.GetVector3FromStr("(1,2)"), ConfigFunction.GetVector3FromStr("(1,a,3)")));
        // Here just the bad component turns to zero, whereas GetVector3FromStr gives up the whole
        // vector.
        Assert.Equal("(1,0,0)", ConfigFunction.ConverToFloat3("(1,a,3)").ToString());
        Assert.Equal([new(2, 0, 2)], ConfigFunction.GetVector3FromCombineStr("(1,0)|(2,0,2)")!);
        // Commas inside parentheses do not split.
        Assert.Equal(["(1,2)", "(3,4)", "(5,6)"], ConfigFunction.SplitStringWithComma("(1,2),(3,4),(5,6)"));
        Assert.Equal(new Engine.Color(1, 0.5f, 0), Utility.Convert.GetColor("RGBA(1.000, 0.500, 0.000, 1.000)"));
        Assert.Equal((Engine.Color.Black, new(1, 2.5f, -3)),
            (Utility.Convert.GetColor(Engine.Color.Black), Utility.Convert.GetVector3(new Vector3(1, 2.5f, -3))));
    }

    [Fact]
    public void Lines_without_remarks()
    {
        var file = Path.GetTempFileName();
        const string Text = "# a remark\n\n  word \n// a note\n";
        File.WriteAllText(file, Text);
        Assert.Equal(["word"], ConfigFunction.GetLineString(file)!);
        File.Delete(file);
        // Text from a string keeps its // lines, while the same text from a file loses them.
        Assert.Equal(["word", "// a note"], ConfigFunction.GetLineFromString(Text));
        // A # opens a remark after a blank but not after = or >, which keeps colour tags whole.
        Assert.Equal(["12 ", "<color=#fff>a</color>#b"], ConfigFunction.GetSingleString("12 #twelve\t#out\n<color=#fff>a</color>#b")!);
        Assert.Equal("1&2|3", UtilityFunction.AnalyticalIntValue(UtilityFunction.AnalyticalStringValue("1&2|3")));
        Assert.Throws<FormatException>(() => UtilityFunction.AnalyticalStringValue("1&|3"));
    }

    [Fact]
    public void Distances_turns_and_crossings()
    {
        Assert.Equal(2.54f, EngineExpand.Convert(1, EngineExpand.DistanceUnit.Inches, EngineExpand.DistanceUnit.Centimeters), 0.001f);
        Assert.Equal(1, EngineExpand.Convert(96, EngineExpand.DistanceUnit.Pixels, EngineExpand.DistanceUnit.Inches));
        Assert.Equal(new Vector3(0.5f, 0.5f, 0), EngineExpand.GetCrossLinePoint(default, new(1, 1, 0), new(1, 0, 0), new(0, 1, 0)));
        // These lines, y = 0 and y = 1, are parallel and have no crossing, hence the default.
        Assert.Equal(default, EngineExpand.GetCrossLinePoint(default, new(1, 0, 0), new(0, 1, 0), new(1, 1, 0)));
        // ContainsLayer takes a bit's index, so 3 matches 0b1000; ContainsLayerCalculated takes a
        // ready mask.
        Assert.Equal((true, false, true, false),
            (0b1000.ContainsLayer(3), 0b1000.ContainsLayer(2),
                0b1100.ContainsLayerCalculated(0b0100), 0b1100.ContainsLayerCalculated(0b0011)));
        List<int> numbers = [3, 1, 2];
        Assert.Equal([1, 2, 3], EngineExpand.SortListCustomNew(numbers, static (a, b) => a.CompareTo(b), 1));
        // The sorted list is a new one; the source keeps its order.
        Assert.Equal(3, numbers[0]);
        var circle = GizmosDrawFunction.Draw2DShpereLine(default, Vector3.UnitY, 1);
        Assert.All(circle, static point => Assert.Equal((1, 0), (MathF.Round(point.Length(), 3), MathF.Round(point.Y, 3))));
    }
}
