/*
 * Tests text from its measure to its typing. Labels come from Words in a box of known size and are
 * asked for widths, lines and links right after a change, with no frame run. The field tests
 * instead queue events in the shared Input and need a frame before they look at the outcome. Two
 * further tests deal with painted letters read back from a file and with fonts that can't be
 * loaded.
 */
using Engine;
using Engine.Fonts;
using Engine.Ui;

namespace Ui.Tests;

public sealed class TextTests : UiTest
{
    [Fact]
    public void Words_are_measured_right_after_they_are_set()
    {
        var label = Words("金币", 400, 40);
        label.FontSize = 30;
        var width = label.PreferredWidth;
        Assert.Equal(62, width, 1.0);
        label.Text = "金币金币";
        // Fits 30 for each letter plus 2 for the whole line: two letters give 62, four give 122,
        // which is 2 * 62 - 2.
        Assert.Equal(2 * width - 2, label.PreferredWidth, 0.5);
        label.Text = "<color=#FF0000>金币</color><size=60>金</size>";
        // Tags add no width of their own: two letters of 30, one of 60 and the 2 for the line make
        // 122.
        Assert.Equal(122, label.PreferredWidth, 1.0);
        label.UsesMarkup = false;
        // Without markup the tags are letters like others, and the preferred width may exceed the
        // 400 of the box.
        Assert.True(label.PreferredWidth > 400);
    }

    /// <summary>
    /// A bar in the expected text stands for a line break, and null asks only for more than one
    /// line, each within the width. Words may stay together though more would fit: at 100, three
    /// letters of 永久解锁 would take 92, yet the break comes after two.
    /// </summary>
    [Theory]
    [InlineData("the quick brown fox", 160, "the quick|brown fox")]
    [InlineData("the quick brown fox ran", 310, "the quick|brown fox ran")]
    [InlineData("花费二百钻石，恢复体力。", 160, "花费二百钻|石，恢复|体力。")]
    [InlineData("永久解锁", 100, "永久|解锁")]
    [InlineData("一切开始，还有小事。", 250, "一切开始，|还有小事。")]
    [InlineData("小屋下一步：17级", 220, "小屋下一步：|17级")]
    [InlineData("新装备还需6时13分", 220, "新装备还需|6时13分")]
    [InlineData("the fox + 20", 160, "the fox|+ 20")]
    [InlineData("one two <quad name=halo size=30 width=1.2 />30", 160, "one|two  30")]
    [InlineData("one\ntwo", 400, "one|two")]
    [InlineData("อาหารสัตว์เลี้ยง", 130, null)]
    public void Lines_break_where_a_reader_expects_it(string text, float width, string? expected)
    {
        var label = Words(text, width, 400);
        label.FontSize = 30;
        label.MaxLines = 9;
        // From and To bound a half-open range of letters. The blank or newline at a break is in
        // neither line, so the expected texts leave it out.
        var lines = label.Layout.Lines.Select(l =>
            string.Concat(label.Letters[l.From..l.To].Select(x => char.ConvertFromUtf32(x.Code)))).ToList();
        if (expected is not null)
            Assert.Equal(expected, string.Join('|', lines));
        Assert.True(lines.Count > 1);
        Assert.All(label.Layout.Lines, l => Assert.True(l.Width <= width + 1));
    }

    [Fact]
    public void A_long_word_shrinks_before_it_is_too_long()
    {
        var label = Words("Enhancement", 120, 40);
        label.FontSize = 30;
        label.MinFontSize = 15;
        Assert.InRange(label.ShownFontSize, 15, 25);
        Assert.False(label.Overflows);
        label.Text += label.Text;
        // The doubled word is too long even at the smallest size, so the size stops at 15 and the
        // label overflows.
        Assert.Equal((15, true), (label.ShownFontSize, label.Overflows));
        label.MaxLines = 2;
        // A second line takes the rest of the word. By the factor 1.3 used in the next test, two
        // lines of 15 are 39 high, just within the box of 40.
        Assert.Equal((15, false), (label.ShownFontSize, label.Overflows));
    }

    [Fact]
    public void In_a_text_that_keeps_its_size_a_long_word_goes_on_in_the_next_line()
    {
        var label = Words("id " + new string('x', 400), 200, 2000);
        label.FontSize = 20;
        // With the smallest size equal to the font size there is no room to shrink, so the word
        // has to be split.
        label.MinFontSize = 20;
        label.MaxLines = 99;
        Assert.All(label.Layout.Lines, static line => Assert.InRange(line.Width, 1, 201));
        // The text has 3 + 400 letters. The lines hold 402 of them, as the blank after "id" is
        // dropped at the break, hence the + 1.
        Assert.Equal((403, 20, false),
            (label.Layout.Lines.Sum(static line => line.To - line.From) + 1, label.ShownFontSize, label.Overflows));
        Assert.Equal(label.LineCount * 20 * 1.3f, label.PreferredHeight, 1f);
    }

    [Fact]
    public void A_link_is_found_under_the_finger()
    {
        var label = Words("read <link=terms>the terms</link> now", 400, 40);
        label.Align = new(0, 0.5f);
        // The box is centred, so its left edge is at -200. Eight letters reach the end of "read
        // the", which is inside the link; the two points below lie near the edges of the box,
        // outside it.
        Assert.Equal(new TextLink("terms", "the terms"), label.LinkAt(new(-200 + label.WidthBefore(8), 0)));
        Assert.Null(label.LinkAt(new(-198, 0)));
        Assert.Null(label.LinkAt(new(198, 0)));
    }

    [Fact]
    public void Letters_of_the_build_are_those_that_would_be_painted()
    {
        var file = Path.GetTempFileName();
        try
        {
            var fonts = Singletons.Get<FontBook>();
            var code = '金';
            PaintedLetters.Write(file, fonts, [code, ' ']);
            // Has to be 200 bytes or longer, or the slice below throws.
            var data = File.ReadAllBytes(file);
            var ready = new PaintedLetters(data).Find(fonts.Find(code));
            var painted = LetterPicture.Paint(fonts.Find(code));
            // Compared by content and then blanked in the next line, since equality of the whole
            // would not look into the field's data.
            Assert.Equal(painted.Field.ToArray(), ready.Field.ToArray());
            Assert.Equal(painted with { Field = default }, ready with { Field = default });
            // A file that is cut off or of another kind is no use, and no harm.
            Assert.Equal(painted.Width, new PaintedLetters(data.AsMemory(0, 200)).Find(fonts.Find(code)).Width);
            Assert.Equal(painted.Width, new PaintedLetters(new byte[64]).Find(fonts.Find(code)).Width);
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Fact]
    public void A_missing_font_is_said_and_the_others_stand_in()
    {
        Directory.CreateDirectory(Path.Combine(Folder, "fonts"));
        // The first name has no file, the second has one that is no font; each costs one error,
        // and a letter is still found.
        File.WriteAllText(Path.Combine(Folder, "fonts/order.txt"), "Lost.ttf 1 0\norder.txt 1 0\n");
        var book = new FontBook(new() { Root = Folder });
        Assert.Equal(0.5f, book.Find('a').Advance);
        Assert.Equal(2, Errors.Count);
        Assert.Contains("Lost.ttf", Errors[0]);
    }

    [Fact]
    public void A_field_shows_what_was_written_before_it_was_seen()
    {
        var node = Node(Root, "field", 0, 0, 400, 60).SceneObject;
        // The text is set while the node is inactive. Label is not assigned here, so the field has
        // to come by its child itself.
        node.SetActive(false);
        var field = node.AddComponent<InputField>();
        var label = Add<Label>(Node(node, "Text", 0, 0, 400, 60));
        field.Text = "1";
        node.SetActive(true);
        Run(1);
        Assert.Equal("1", label.Text);
    }

    [Fact]
    public void A_field_takes_what_is_typed_composed_and_pasted()
    {
        var field = Add<InputField>(Node(Root, "field", 0, 0, 400, 60));
        var label = Add<Label>(Node(field.SceneObject, "words", 0, 0, 400, 60));
        field.Label = label;
        field.Enabled = false;
        var input = Singletons.Get<Input>();
        var clipboard = "";
        input.ReadClipboard = () => clipboard;
        input.WriteClipboard = text => clipboard = text;
        var ended = "";
        field.EditEnded = text => ended = text;
        // Counts UTF-16 units: HeloHelo你好 has 10, one 𡐓 adds 2, and a second would make 14, so it
        // is refused. 🙂 is not taken at all, else there would be no room for the first 𡐓.
        field.Limit = 12;
        field.Enabled = true;

        // Comes before the field has focus, so it must not show up in the text checked below.
        input.Push(new(InputKind.Text, Text: "lost"));
        Run(1);
        Click(0, 0);
        Assert.NotNull(input.TextField);
        Type("Hello");
        Press(Key.Left, Key.Backspace);
        Assert.Equal("Helo", field.Text);
        // End drops the selection; without it Paste would replace the text by itself and leave
        // "Helo".
        Press(Key.SelectAll, Key.Copy, Key.End, Key.Paste);
        Assert.Equal("HeloHelo", field.Text);
        input.Push(new(InputKind.Composition, Text: "ni", Cursor: 2));
        Run(1);
        Assert.Equal("HeloHeloni", label.Text);
        // Acts on the composition alone: the next check still finds all of HeloHelo.
        Press(Key.Backspace);
        Type("你好🙂𡐓𡐓");
        Assert.Equal("HeloHelo你好𡐓", field.Text);
        // Removes both halves of the surrogate pair at once.
        Press(Key.Backspace);
        Assert.Equal("HeloHelo你好", field.Text);

        Click(0, 500);
        Assert.Equal("HeloHelo你好", ended);
        Assert.Null(input.TextField);

        void Type(string text)
        {
            input.Push(new(InputKind.Text, Text: text));
            Run(1);
        }

        // Queues all keys before the one frame, so their order within a frame is tested too.
        void Press(params Key[] keys)
        {
            foreach (var key in keys)
                input.Push(new(InputKind.KeyDown, Key: key));
            Run(1);
        }
    }

    [Fact]
    public void Words_that_are_too_long_for_a_field_move_with_the_cursor()
    {
        var node = Node(Root, "field", 0, 0, 200, 60);
        Add<Label>(Node(node.SceneObject, "Text", 0, 0, 200, 60));
        var field = Add<InputField>(node);
        field.Text = "Whoever reads this has very good eyes, or a very wide window";
        Run(1);
        field.Focus();
        // The field is 200 wide around 0, so the cursor must end up at its right edge, 100, or its
        // left edge, -100, however long the text is.
        foreach (var (key, place) in new[] { (Key.End, 100), (Key.Home, -100) })
        {
            Singletons.Get<Input>().Push(new(InputKind.KeyDown, Key: key));
            Run(1);
            Assert.Equal(place, field.SceneObject.FindDeep("Cursor")!.Transform.Position.X, tolerance: 5f);
        }
    }

    private Label Words(string text, float width, float height)
    {
        var label = Add<Label>(Node(Root, "words", 0, 0, width, height));
        label.Text = text;
        return label;
    }
}
