using Desktop.Drive;
using Engine;
using Engine.Tests;
using Engine.Ui;

namespace Desktop.Tests;

/// <summary>Drives a small screen: a form with a button, a field, a list and a stick, and a window that may lie over it.</summary>
public sealed class DriverTests : EngineTest
{
    private readonly SceneObject form;
    private readonly SceneObject window;
    private readonly Label title;
    private readonly List<string> told = [];

    public DriverTests()
    {
        var canvas = Node(null, "Canvas", 0, 0, 720, 1280);
        canvas.AddComponent<Canvas>();
        form = Node(canvas, "Form", 0, 0, 720, 1280);
        title = Node(form, "Title", 0, 500, 400, 60).AddComponent<Label>();
        title.Text = "Ready";
        Button(form, "OkBtn", 0, 300);
        var field = Node(form, "Name", 0, 100, 400, 60).AddComponent<InputField>();
        field.Label = Node(field.SceneObject, "Text", 0, 0, 400, 60).AddComponent<Label>();
        field.ValueChanged = text => told.Add(text);
        var list = Node(form, "List", 0, -200, 400, 300).AddComponent<ScrollView>();
        var rows = Node(list.SceneObject, "Rows", 0, 0, 400, 300);
        list.Content = (RectTransform)rows.Transform;
        for (var i = 0; i < 3; i++)
            Button(Node(rows, "Row", 0, 100 - 100 * i, 400, 90), "GetBtn", 0, 0, $"row {i}");
        Node(form, "Stick", 0, -500, 200, 200).AddComponent<Stick>().Told = told;

        window = Node(canvas, "Window", 0, 0, 700, 1200);
        window.AddComponent<Image>().BlocksTouches = true;
        Button(window, "CloseBtn", 0, 0).Click = () => window.SetActive(false);
        window.SetActive(false);
    }

    [Fact]
    public void Windows_open_close_and_are_waited_for_by_number_or_name()
    {
        Game.Catalogue.Register();
        Assert.Null(Drive("""
            open Mask
            wait 9
            expect-visible Mask/mask
            close 9
            click OkBtn
            """));
        Assert.Contains("OkBtn", told);
        Assert.Contains("there is no window 'Nowhere'", Drive("open Nowhere"));
        Assert.Contains("did not come within 1 s", Drive("wait PopWindow 1"));
    }

    [Fact]
    public void Steps_touch_type_and_read_as_a_player_would()
    {
        var before = GameTime.RealNow;
        Assert.Null(Drive("""
            # What a player does
            expect Title Ready
            click OkBtn
            click List[2]/GetBtn
            type Name Anna of the hill
            expect Name Anna of the hill
            type Name Bo
            hold Stick 60 80 1.5
            run 2
            quit
            click Nowhere
            """));
        Assert.Equal(["OkBtn", "row 2", "Anna of the hill", "Bo"], told.Where(t => !t.StartsWith("stick")));
        Assert.Contains("stick 60,80", told);
        Assert.InRange(GameTime.RealNow - before, 3.5, 4.5);
    }

    [Fact]
    public void A_step_waits_for_what_comes_and_acts_once()
    {
        title.Text = "Loading";
        window.SetActive(true);
        Tweens.After(3, () => title.Text = "Done");
        Tweens.After(4, () => window.SetActive(false));
        Assert.Null(Drive("expect Title Done\nclick OkBtn"));
        Assert.Equal(["OkBtn"], told);
        Assert.InRange(GameTime.RealNow, 4, 4.3);
    }

    [Theory]
    [InlineData("click OkBtn", "Canvas/Window lies over 'OkBtn'. On top is Canvas/Window/CloseBtn.")]
    [InlineData("click Missing", "there is no visible 'Missing'.")]
    [InlineData("click GetBtn", "'GetBtn' may be ")]
    [InlineData("expect Title Ready", "Window lies over 'Title'.")]
    [InlineData("expect Title", "it is written 'expect PATH TEXT'.")]
    [InlineData("jump 3", "there is no such step; there are click, ")]
    [InlineData("run fast", "'fast' is no number.")]
    [InlineData("key Q 1", "there is no key 'Q'; there are Left, ")]
    public void A_failure_names_the_line_and_what_is_on_top(string step, string message)
    {
        window.SetActive(true);
        var fault = Drive($"\nexpect-visible CloseBtn\n{step}\nclick CloseBtn");
        Assert.StartsWith($"test(3): {step}: ", fault);
        Assert.Contains(message, fault);
        Assert.True(window.ActiveSelf, "nothing is done after a failure");
        Assert.InRange(GameTime.RealNow, 0, 5.2);
    }

    [Fact]
    public void A_text_that_never_comes_is_told_with_what_stands_there() =>
        Assert.Contains("it shows 'Ready'.", Drive("expect Title Done"));

    private string? Drive(string text)
    {
        using var driver = new Driver(new("test", new StringReader(text), waitsForInput: true), static _ => { });
        for (var i = 0; i < 1000 && !driver.IsDone; i++)
            Run(1);
        Assert.True(driver.IsDone);
        return driver.Fault;
    }

    private Button Button(SceneObject parent, string name, float x, float y, string? tells = null)
    {
        var button = Node(parent, name, x, y, 200, 80).AddComponent<Button>();
        button.Click = () => told.Add(tells ?? name);
        return button;
    }

    private static SceneObject Node(SceneObject? parent, string name, float x, float y, float width, float height) =>
        new(name, new RectTransform { AnchoredPosition = new(x, y), SizeDelta = new(width, height) }, parent);
}

/// <summary>Tells how far it is pushed.</summary>
public sealed class Stick : Component, IDrag
{
    public List<string> Told { get; set; } = [];

    public void OnDrag(PointerEvent e) => Told.Add($"stick {e.Position.X - e.PressPosition.X:F0},{e.Position.Y - e.PressPosition.Y:F0}");
}
