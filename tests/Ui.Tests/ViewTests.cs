/*
 * Tests how view files written in XML become scene objects with bound controller classes. The
 * constructor prepares a private content folder with linked fonts and art, a prefab and a theme; a
 * test then writes its own views with Write, builds them through the shared Templates and checks
 * nodes, layout, touches or the collected Errors. Files have to be written before Make asks for
 * them. SampleWindow and SampleRow at the end are the controllers that the views name.
 */
using System.Numerics;
using Engine;
using Engine.Ui;

namespace Ui.Tests;

public sealed class ViewTests : UiTest
{
    /// <summary>
    /// Field initialisers run before the base constructor, so this must not depend on anything
    /// UiTest or the constructor below sets up.
    /// </summary>
    private readonly Templates templates = Singletons.Get<Templates>();

    public ViewTests()
    {
        Ui.Tests.Catalogue.Register();
        var content = Singletons.Get<ContentFolder>();
        // The links need the real content root as their target, so they are made before Root is
        // turned to the test's own folder.
        foreach (var kind in new[] { "fonts", "art" })
            Directory.CreateSymbolicLink(Path.Combine(Folder, kind), Path.Combine(content.Root, kind));
        content.Root = Folder;
        Write("prefabs",
            """<prefabs><prefab id="badge"><node name="{name}"><image if="icon" sprite="{icon}" size="20,20"/><slot/></node></prefab></prefabs>""");
        Write("theme", """<theme><color id="ink" value="#102030"/><style id="body" color="ink" fontsize="20"/></theme>""");
    }

    /// <summary>
    /// Covers binding where nothing is missing. The name Text_Gold has no field in SampleWindow,
    /// and that alone is no error. The view is asked for in other letter case than it was written.
    /// </summary>
    [Fact]
    public void A_view_fills_the_fields_of_its_classes()
    {
        Write("Shop/Window", """
            <view controller="SampleWindow" price="30">
              <text name="Title" text="sample"/>
              <badge name="Reds[0]"/><badge name="Reds[1]" icon="coin"/>
              <node name="row" controller="SampleRow" size="100,50"><text name="Name"/><image name="^Icon" sprite="gem"/></node>
              <text name="Text_Gold"/>
            </view>
            """);
        var window = templates.Make("shop/window").GetComponent<SampleWindow>()!;

        Assert.Empty(Errors);
        // The text "sample" in the view is only a placeholder: a bound label starts empty.
        Assert.Equal("", window.Title.Text);
        // The text names no style, so this colour comes from the theme's "body" style, whose ink
        // is #102030.
        Assert.Equal(new(0x10 / 255f, 0x20 / 255f, 0x30 / 255f), window.Title.Color);
        Assert.Equal(2, window.Reds.Count);
        // The caret in "^Icon" hands the image to the window, although it lies within the node
        // that SampleRow controls.
        Assert.Equal("gem", window.Icon.Sprite?.Name);
        Assert.Equal(30, window.price);
        Assert.Null(window.Extra);
        // Awake saw both names, so the fields are bound before it runs.
        Assert.Equal("Title Icon", window.SeenAtStart);
        var row = window.row;
        Assert.Equal("Name", row.Name.SceneObject.Name);

        // A copied row must point at its own label. If the fields were merely carried over,
        // changing the copy would change the first row.
        var copy = row.SceneObject.Copy(window.SceneObject).GetComponent<SampleRow>()!;
        Assert.NotSame(row.Name, copy.Name);
        Assert.Same(copy.SceneObject, copy.Name.Transform.Parent!.SceneObject);
    }

    [Fact]
    public void One_message_lists_all_that_a_class_misses()
    {
        Write("Shop", """
            <view controller="SampleWindow">
              <text name="Titel"/><badge name="Reds[0]"/><node name="Icon"/>
              <node name="row" controller="SampleRow"><text name="Name"/></node>
            </view>
            """);
        var window = templates.Make("Shop").GetComponent<SampleWindow>()!;

        Assert.Equal("Shop.xml(1): SampleWindow at Shop: 2 bound; MISSING Title, Icon (the node has no Image); named but no field: Titel line 2",
            Assert.Single(Errors));
        Assert.NotNull(window.row.Name);
    }

    /// <summary>
    /// A fault yields exactly one message and still an existing object, which must live through a
    /// frame. The size "1O,20" holds a letter O, not a zero.
    /// </summary>
    [Theory]
    [InlineData("<view><node></view>", "(1)")]
    [InlineData("<view>\n<nod/></view>", "Bad.xml(2): There is no element or prefab <nod>")]
    [InlineData("<view>\n<node colour='ink'/></view>", "Bad.xml(2): <node> has no attribute 'colour'")]
    [InlineData("<view><badge title='x'/></view>", "Bad.xml(1): <badge> has no attribute 'title'")]
    [InlineData("<view><box size='1O,20'/></view>", "Bad.xml(1): size=\"1O,20\" is no number")]
    [InlineData("<view><text style='loud'/></view>", "Bad.xml(1): There is no style 'loud' in the theme")]
    [InlineData("<view><image sprite='nobody'/></view>", "Bad.xml(1): There is no picture or frame 'nobody'")]
    [InlineData("<view controller='Nobody'/>", "Bad.xml: there is no class 'Nobody'.")]
    public void A_faulty_view_says_where_and_the_game_goes_on(string view, string message)
    {
        Write("Bad", view);
        var made = templates.Make("Bad", Root);
        Run(1);
        Assert.True(made.Exists());
        Assert.Contains(message, Assert.Single(Errors));
    }

    /// <summary>
    /// The point asked for is the middle of the screen, where the cover lies over the button.
    /// Elements without an id are named after their tag, hence "node" and "text".
    /// </summary>
    [Theory]
    [InlineData("""<node dock="fill" blocks="yes"/>""", "node")]
    [InlineData("""<text dock="fill" blocks="yes"/>""", "text")]
    [InlineData("""<node dock="fill"/>""", "Behind")]
    public void Whatever_blocks_takes_the_touches_of_what_lies_behind(string cover, string touched)
    {
        Write("Covered", $"""<view><node id="Behind" size="100,100" component="Button"/>{cover}</view>""");
        templates.Make("Covered", Root);
        Assert.Equal(touched, Singletons.Get<Pointers>().NodeAt(default)?.Name);
    }

    [Fact]
    public void Badges_stand_out_of_a_strip_that_takes_no_touches_there()
    {
        Write("Strip", """
            <view><node id="Behind" size="300,300" component="Button"/>
              <scroll id="Strip" size="200,100" clip="0,-30,0,0"><row id="Content" dock="left" align="start">
                <node size="100,100"><node id="Badge" pin="top right" at="15,15" size="30,30" component="Button"/></node></row></scroll></view>
            """);
        templates.Make("Strip", Root);
        Screen.UpdateLayout();
        // The strip is 100 high around the middle, so its top edge is at 50. At (0, 60) the
        // overhanging badge is hit; at (60, 60) there is no badge and the touch goes to what lies
        // behind, though the clip reaches 30 higher; (60, 40) is inside the strip.
        Assert.Equal(["Badge", "Behind", "Strip"],
            new Vector2[] { new(0, 60), new(60, 60), new(60, 40) }.Select(static at => Singletons.Get<Pointers>().NodeAt(at)?.Name));
    }

    [Fact]
    public void A_sheet_is_as_high_as_its_words()
    {
        Write("Rules", """<view><node id="Sheet" size="300,500" tall="40,100,400"><text id="Words" style="body" size="260,600" lines="30" tall="0,0,4000"/></node></view>""");
        var sheet = templates.Make("Rules", Root).Find("Sheet")!;
        var words = sheet.Find("Words")!.GetComponent<Label>()!;

        // The last two numbers of the sheet's "tall" bound its height: no line and one line give
        // 100, fifty lines give 400, and five lines lie between with 170. Layout is updated after
        // each change, or the old size would be read.
        Assert.Equal([100, 100, 170, 400], new[] { 0, 1, 5, 50 }.Select(lines =>
        {
            words.Text = string.Join('\n', Enumerable.Repeat("a", lines));
            Screen.UpdateLayout();
            return (int)((RectTransform)sheet.Transform).Size.Y;
        }));
    }

    [Fact]
    public void A_motion_plays_by_name_and_ends_at_rest()
    {
        // Replaces the theme from the constructor, so only the styles and motions given here
        // exist.
        Write("theme", """<theme><style id="body"/><motion id="Show" seconds=".2" y="0:40 1:0" alpha="0:0 1:1"/><motion id="Hide" seconds=".1" y="0:0 1:40"/></theme>""");
        Write("Panel", """<view><node id="panel" at="0,7" size="10,10" animation="Show"/></view>""");
        var panel = templates.Make("Panel", Root).FindDeep("panel")!;
        var player = panel.GetComponent<MotionPlayer>()!;
        var rect = (RectTransform)panel.Transform;
        var ended = "";
        player.Ended = name => ended += name;
        // Game time stands still from here on, yet the motions below must run.
        GameTime.Scale = 0;
        Run(2);
        // Naming a motion in the view does not start it: the panel is at its own place, 7.
        Assert.Equal(7, rect.AnchoredPosition.Y);

        player.Play("Show");
        // Keys are offsets from the resting place: 7 + 40 = 47.
        Assert.Equal(47, rect.AnchoredPosition.Y);
        Run(6);
        Assert.InRange(rect.AnchoredPosition.Y, 20, 35);
        Run(10);
        Assert.Equal((7, 1), (rect.AnchoredPosition.Y, panel.GetComponent<CanvasGroup>()!.Alpha));
        player.Play("Hide");
        Run(10);
        Assert.Equal(47, rect.AnchoredPosition.Y);
        player.Play("Show");
        Run(20);
        // Hide left the panel at 47, but Show ends at 7 again, so offsets count from the resting
        // place and not from where the last motion stopped.
        Assert.Equal((7, "ShowHideShow"), (rect.AnchoredPosition.Y, ended));
    }

    [Fact]
    public void A_list_shows_ten_thousand_rows_with_few_cells()
    {
        Write("List", """<view><list size="300,500"><grid name="Content" dock="fill" columns="2" cell="140,90" gap="10"/></list><text id="cell" size="140,90" hidden="yes"/></view>""");
        var view = templates.Make("List", Root);
        var list = view.FindDeep("Content")!.AddComponent<RecyclingList>();
        var scroll = view.GetComponentInChildren<ScrollView>()!;
        list.Template = view.FindDeep("cell");
        list.FillCell = static (index, cell) => cell.GetComponent<Label>()!.Text = $"{index}";
        // Setting Count creates and fills the cells at once, so Template and FillCell have to be
        // set before it.
        list.Count = 10_000;
        // Fourteen cells are seven rows of two. A row takes 90 + 10 = 100, so five fill the height
        // of 500 and the rest are spare.
        Assert.Equal(14, list.CellCount);
        Assert.Equal("0 1 2 3 4 5 6 7 8 9 10 11 12 13", Shown());

        // Zero is the lower end of the list, one the top.
        scroll.VerticalPosition = 0;
        Run(2);
        Assert.Equal("9988 9989 9990 9991 9992 9993 9994 9995 9996 9997 9998 9999", Shown());
        Assert.Equal(14, list.CellCount);
        list.ScrollTo(5001);
        Run(2);
        Assert.StartsWith("5000 5001 5002", Shown());
        Assert.Equal(Shown(), string.Join(' ', Cells().Select(TextOf))); // each is drawn over the one before it
        list.Count = 3;
        Run(90);
        Assert.Equal("0 1 2", Shown());

        // Reads the visible cells as the eye does, from the top down and then from the left,
        // whatever their order as children.
        string Shown() => string.Join(' ', Cells()
            .OrderByDescending(static c => c.Transform.Position.Y).ThenBy(static c => c.Transform.Position.X).Select(TextOf));

        IEnumerable<SceneObject> Cells() => Enumerable.Range(0, list.Transform.ChildCount)
            .Select(i => list.Transform.GetChild(i).SceneObject).Where(static c => c.ActiveSelf);

        static string TextOf(SceneObject cell) => cell.GetComponent<Label>()!.Text;
    }

    /// <summary>
    /// Makes the subfolders that a path such as "Shop/Window" needs, and overwrites a file that is
    /// already there.
    /// </summary>
    private void Write(string path, string text)
    {
        var file = Path.Combine(Folder, "views", path + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}

internal sealed partial class SampleWindow : Component
{
    [View] public Label Title = null!;
    [View] public List<RectTransform> Reds = null!;
    [View] public SampleRow row = null!;
    [View] public Image Icon = null!;
    [View] public int price = 7;
    [View(Optional = true)] public SceneObject? Extra;

    public string SeenAtStart { get; private set; } = "";

    /// <summary>
    /// Null is tolerated because a view with missing nodes still creates the window and wakes it.
    /// </summary>
    protected override void Awake() => SeenAtStart = $"{Title?.SceneObject.Name} {Icon?.SceneObject.Name}";
}

internal sealed partial class SampleRow : Component
{
    [View] public Label Name = null!;
}
