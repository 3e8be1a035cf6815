/*
 * Fills the name rules of the shared StringChecker from a small table, then checks and masks names
 * and clears the rules by kind.
 */
using ClientLogic.Common.Base;

namespace Tables.Tests;

public sealed class StringCheckerTests : TableTest
{
    [Theory]
    [InlineData("Acorn", true, "Acorn")]
    [InlineData("xxBADxx", false, "xx***xx")]
    [InlineData("two words", false, "two*words")]
    [InlineData("a|b", false, "a*b")]
    [InlineData("", false, "")]
    public void Names_hold_no_forbidden_word(string name, bool fine, string masked)
    {
        // Markers in brackets stand for a space and a vertical bar. Matching ignores case, so
        // "Bad" also finds "BAD".
        Write("StringCheckerName", "INT STRING STRING\nID Rule Rule9\n-\n1 Bad _\n2 [空格] _\n3 [竖杠] _\n4 _ Acorn");
        Read();
        Store.InitCheckerString();
        Assert.Equal(fine, StringChecker.Instance.Check(CHECK_TYPE.CHK_CHAR_NAME, name));
        Assert.Equal(masked, StringChecker.Instance.CheckAndReplace(CHECK_TYPE.CHK_CHAR_NAME, name));
        // Chat has no rules here, so only an empty text fails.
        Assert.Equal(name.Length > 0, StringChecker.Instance.Check(CHECK_TYPE.CHK_CHAT_CONT, name));

        StringChecker.Instance.CleanUp(CHECK_TYPE.CHK_CHAT_CONT);
        Assert.Equal(fine, StringChecker.Instance.Check(CHECK_TYPE.CHK_CHAR_NAME, name));
        // CHECK_NUM clears the rules of all kinds, after which even forbidden names pass.
        StringChecker.Instance.CleanUp(CHECK_TYPE.CHECK_NUM);
        Assert.Equal(name.Length > 0, StringChecker.Instance.Check(CHECK_TYPE.CHK_CHAR_NAME, name));
    }
}
