/*
 * Tables of inputs and expected results for the text helpers: formatting, lists from table cells,
 * line and key splitting, marked-up text, hexadecimal digits and Chinese character sets. Badly
 * formed input should give a usable result or null, not an exception. Where an error is to be
 * reported, the test counts the reports as well.
 */
using Engine;
using Engine.Tests;
using Game.Core;
using Qel.Util;

namespace Core.Tests;

public sealed class TextTests : EngineTest
{
    [Theory]
    [InlineData("{0}-{1}", "3-a", 0)]
    [InlineData("{2}", "{2}", 1)]
    [InlineData("a{b", "a{b", 1)]
    [InlineData("100%", "100%", 0)]
    [InlineData("{0:D2}", "03", 0)]
    public void A_text_that_does_not_fit_comes_back_and_is_reported(string format, string expected, int errors)
    {
        var reports = 0;
        Singletons.Get<LogBook>().Written += (_, _) => reports++;
        Assert.Equal(expected, Utils.FormatString(format, 3, 'a'));
        // Formats a second time on purpose: a bad format is reported once, not at each use, so the
        // count stays at 1 after two calls.
        Assert.Equal(expected, Utils.FormatString(format, 3, 'a'));
        Assert.Equal(errors, reports);
    }

    [Theory]
    [InlineData("[1,2,3]", "1 2 3", 0)]
    [InlineData("[]", "", 0)]
    [InlineData("[7]", "7", 0)]
    [InlineData("[\"7\"]", "7", 0)]
    [InlineData("", null, 0)]
    [InlineData("1,2", null, 1)]
    public void Number_lists_of_table_cells(string cell, string? expected, int errors)
    {
        // Keeps null apart from an empty list: "[]" gives a list that joins to "", while an empty
        // cell gives null without an error and a cell without brackets gives null with one.
        Assert.Equal(expected, Utils.ParseStringToInt(cell) is { } numbers ? string.Join(' ', numbers) : null);
        Assert.Equal(errors, Errors.Count);
    }

    [Theory]
    [InlineData("[\"a\",\"b\"]", "a|b")]
    [InlineData("[\"a\",\"\"]", "a")]
    [InlineData("[a,b]", "a,b")]
    [InlineData("[]", "")]
    public void Text_lists_of_table_cells(string cell, string expected) =>
        Assert.Equal(expected, string.Join('|', Utils.ParseStringToString(cell)!));

    [Fact]
    public void Lines_end_at_an_empty_one_and_remarks_do_not_count()
    {
        // The remark is skipped, and the empty line ends the reading, so d is not reached.
        Assert.Equal(["a", "b"], StringToolkit.SplitByLine("a\n#c\nb\n\nd")!);
        // Only the first equals sign divides; the value keeps the second.
        Assert.Equal([new("k", "v=w")], StringToolkit.SplitDictionary("k = v=w\n#x=1"));
    }

    [Theory]
    [InlineData("plain", ":plain")]
    [InlineData("x[b]hi[/]y", "b:hi")]
    [InlineData("[b]one[/][i]two[/]", "b:one i:two")]
    [InlineData("[b]never closed", ":[b]never closed")]
    public void Marked_texts(string text, string expected) =>
        Assert.Equal(expected, string.Join(' ', StringToolkit.ParseSymbol(text, ["b", "i"]).Select(pair => $"{pair.Key}:{pair.Value}")));

    [Fact]
    public void Hexadecimal_digits_become_bytes_and_a_text_is_cut()
    {
        // The single digit at the end makes a byte of its own.
        Assert.Equal([0x0A, 0x01], Utils.strToHexByte("0a 1"));
        Assert.Equal("0AFF", Utils.ToHexString([0x0A, 0xFF]));
        // The limit of 6 includes the three dots.
        Assert.Equal("abc...", Utils.CutString("abcdefgh", 6));
        // A negative number wraps round to the top of the range and is not refused.
        Assert.Equal(ulong.MaxValue, Utils.StrToUlong("-1"));
    }

    [Fact]
    public void Chinese_texts_are_told_from_others()
    {
        var toolkit = new StringToolkit();
        Assert.True(toolkit.IsOnlyContainsChinese("中文"));
        Assert.False(toolkit.IsOnlyContainsChinese("中a"));
        // This is a traditional character, found in Big5 but not in the simplified GB set.
        Assert.True(toolkit.IsBig5Code("臺"));
        Assert.False(toolkit.IsGBCode("臺"));
    }
}
