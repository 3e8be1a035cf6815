/*
 * Checks how texts are found by id, filled with arguments and shaped for a language. The
 * constructor adds a small table with Chinese, English and Arabic columns to the shared
 * LogicClientConfig and chooses English; a test then changes the language where it needs another.
 * An empty cell means that the language has no text for that id.
 */
using ClientLogic;
using Game.Services;

namespace App.Tests;

public sealed class LanguageTests : AppTest
{
    private readonly LanguageManager language;

    public LanguageTests()
    {
        var store = LogicClientConfig.Instance;
        string[][] rows =
        [
            ["hit", "%s2命中%s1", "%s1 hits %s2", "ضرر <color=#FF0000>%s1</color> الآن <size=20>%s2</size>"],
            ["ten", "", "%s1 %s10", ""],
            ["marks", "", "", "<color=red>ضرر %s1</color> <b>الآن</b>"],
            ["lines", "一\\n二", "one\\ntwo", ""],
            ["only chinese", "只有", "", ""],
            ["折", "折", " off", ""],
        ];
        store.AddTable(TextTables.Make(store, "Language_lauguage", ["TID", "CN_s", "EN", "UAE"], rows, "test"));
        language = LanguageManager.Instance;
        language.ChangeLanguage("EN");
    }

    [Fact]
    public void Placeholders_take_their_arguments()
    {
        Assert.Equal("3 hits 10", language.GetLanguageByTID("hit", 3, 10));
        // The placeholder %s10 must not be taken for %s1 and a 0, which would give "a a0".
        Assert.Equal("a j", language.GetLanguageByTID("ten", "a", "b", "c", "d", "e", "f", "g", "h", "i", "j"));
        Assert.Equal("one\ntwo", language.GetLanguageByTID("lines"));
        // A placeholder without an argument stays in the text, and the log names the id.
        Assert.Equal("3 hits %s2", language.GetLanguageByTID("hit", 3));
        Assert.Contains(Lines, line => line.Contains("tid:hit need more args"));
    }

    [Fact]
    public void An_id_without_a_text_stands_for_itself()
    {
        // English has no text here, and the id is returned rather than the Chinese text.
        Assert.Equal("only chinese", language.GetLanguageByTID("only chinese"));
        Assert.Equal("nowhere", language.GetLanguageByTID("nowhere"));
        language.ChangeLanguage("CN_s");
        Assert.Equal("只有", language.GetLanguageByTID("only chinese"));
    }

    [Fact]
    public void An_arabic_line_runs_the_other_way_and_keeps_its_marks()
    {
        language.ChangeLanguageID(1);
        // The words come in reverse order and their letters as joined forms, where lam and alef
        // share one character. The tags still open before they close, and each stays around its
        // own word.
        Assert.Equal("<size=20>7</size> \uFEE5\uFEF5\uFE8D <color=#FF0000>5</color> \uFEAD\uFEAE\uFEBF",
            language.GetLanguageByTID("hit", 5, 7));
        Assert.Equal("<b>\uFEE5\uFEF5\uFE8D</b> <color=red>5 \uFEAD\uFEAE\uFEBF</color>", language.GetLanguageByTID("marks", 5));
        Assert.StartsWith("ضرر", language.GetLanguageByTID2("hit", 5, 7));
    }

    /// <summary>
    /// Chinese names the tenths still to pay, the others the part taken off: 7.5 leaves 25 percent
    /// off.
    /// </summary>
    [Theory]
    [InlineData(7, 6, "7折")]
    [InlineData(7.5f, 6, "7.5折")]
    [InlineData(7, 10, "30% off")]
    [InlineData(7.5f, 10, "25% off")]
    [InlineData(7, 23, "-30%")]
    public void Each_language_says_discounts_its_own_way(float discount, int id, string said)
    {
        language.ChangeLanguageID(id);
        Assert.Equal(said, language.GetDisCountStr(discount));
    }

    [Fact]
    public void The_players_choice_outlives_the_game()
    {
        language.ChangeLanguage("CN_s");
        // A new manager knows nothing of the first one, so the choice must come from what was
        // saved.
        Assert.Equal("CN_s", new LanguageManager().GetLanguageString());
    }
}
