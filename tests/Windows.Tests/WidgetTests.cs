/*
 * Exercises the widgets that windows are built from: buttons, badges, strips, endless lists, paged
 * scrolling, bars, masks and pictures within text. Tests hang nodes below one canvas with Node,
 * push input events or set values, and run a counted number of frames. Pages and Swipe serve the
 * paging tests, and handlers record what happened in the list "told". Frame counts matter, since
 * clicks, tweens and page turns finish some frames after their cause.
 */
using System.Numerics;
using System.Text;
using Engine;
using Engine.Models;
using Engine.Ui;
using Game.Ui;

namespace Windows.Tests;

public sealed class WidgetTests : WindowTest
{
    private readonly SceneObject root = new("Canvas", new RectTransform());
    private readonly List<string> told = [];

    public WidgetTests() => root.AddComponent<Canvas>();

    /// <summary>
    /// Pressing shrinks the button to 0.87, and letting go grows it back. The click itself comes in
    /// the third frame after the finger has lifted.
    /// </summary>
    [Fact]
    public void A_button_works_two_frames_after_the_finger_unless_it_was_dragged_or_is_off()
    {
        var button = Node("Button", 200, 80).AddComponent<ButtonCtrl>();
        button.onClick = () => told.Add("click");
        var input = Singletons.Get<Input>();
        input.Push(new(InputKind.PointerDown, new(0.5f)));
        Run(13);
        Assert.Equal(0.87f, button.Transform.LocalScale.X, 3);
        input.Push(new(InputKind.PointerUp, new(0.5f)));
        Run(2);
        Assert.Empty(told);
        Run(1);
        Assert.Single(told);
        Run(15);
        Assert.Equal(1, button.Transform.LocalScale.X, 3);

        button.SetEnable(false);
        Click(button.SceneObject);
        button.SetEnable(true);
        // The handler hides its own button while the click is under way, which must neither fail
        // nor swallow the click.
        button.onClick += () => button.SceneObject.SetActive(false);
        Click(button.SceneObject);
        Assert.Equal(2, told.Count);
    }

    /// <summary>Cards come while the player leads the hero: what he does then is a pull at the stick, and no tap.</summary>
    [Fact]
    public void A_finger_that_wanders_over_a_wide_button_does_not_click_it()
    {
        Node("Card", 600, 200).AddComponent<ButtonCtrl>().onClick = () => told.Add("click");
        var input = Singletons.Get<Input>();
        // The finger goes 90 to the side and comes back to where it started. Comparing only the
        // first and last place would take this for a tap.
        foreach (var (kind, x) in (ReadOnlySpan<(InputKind, float)>)
            [(InputKind.PointerDown, 0), (InputKind.PointerMove, 90), (InputKind.PointerMove, 0), (InputKind.PointerUp, 0)])
        {
            input.Push(new(kind, Singletons.Get<UiScreen>().ToWindow(new(x, 0))));
            Run(1);
        }

        Run(3);
        Assert.Empty(told);
    }

    [Fact]
    public void A_button_that_shrinks_stays_under_a_finger_at_its_edge()
    {
        Node("Button", 200, 80).AddComponent<ButtonCtrl>().onClick = () => told.Add("click");
        // The button reaches 100 to the side and 40 up, so this point is just inside. Shrunk to
        // 0.87 it reaches only 87 and 34.8, which leaves the finger outside of what is drawn.
        var edge = Singletons.Get<UiScreen>().ToWindow(new(98, 38));
        var input = Singletons.Get<Input>();
        input.Push(new(InputKind.PointerDown, edge));
        Run(13);
        // A move on the spot makes the pointer be judged again while the button is small.
        input.Push(new(InputKind.PointerMove, edge));
        Run(1);
        input.Push(new(InputKind.PointerUp, edge));
        Run(3);
        Assert.Single(told);
    }

    [Fact]
    public void A_button_that_is_pressed_while_it_grows_has_its_full_size_afterwards()
    {
        var button = Node("Button", 200, 80).AddComponent<ButtonCtrl>();
        Tweens.New().Change(0.4f, progress => button.Transform.LocalScale = new(progress), Ease.Linear);
        // Five frames in, the button is still small. Taking this scale for its resting size would
        // leave it small for good after the click.
        Run(5);
        Click(button.SceneObject);
        Seconds(1);
        Assert.Equal(1, button.Transform.LocalScale.X);
        button.SceneObject.SetActive(false);
        Assert.Equal(1, button.Transform.LocalScale.X);
    }

    [Fact]
    public void A_badge_shows_its_number_and_tells_when_it_comes_and_goes()
    {
        var badge = Node("Badge", 36, 36);
        _ = new SceneObject("child", new RectTransform(), badge);
        var red = badge.AddComponent<RedNodeCtrl>();
        red.IsShowChanged = () => told.Add("changed");
        // Holds back loading, to show that the change is reported without waiting for the badge's
        // picture.
        Loads.IsHeldBack = static _ => true;
        red.Value = 0;
        red.SetType(RedNodeType.eRedCount);
        // Going from 0 to 12 makes the badge appear and is reported; 12 to 13 changes only the
        // number and is not.
        red.Value = 12;
        red.Value = 13;
        Assert.Single(told);
        // The hook is static, so it has to be cleared. The badge then shows the latest number, 13,
        // and not the one it was first asked to show.
        Loads.IsHeldBack = null;
        Run(1);
        Assert.Equal("13", red.mRedCtrl!.text_count.Text);
        red.SetValue(false);
        Assert.Equal(2, told.Count);
        Assert.False(badge.Find("child")!.ActiveSelf);
    }

    /// <summary>
    /// Six cards of 100 make 600. A width of 300 ends exactly after the third card, so nothing
    /// hints at more; 350 cuts the fourth in half, which is hint enough; 600 shows them all.
    /// </summary>
    [Theory]
    [InlineData(300, true)]
    [InlineData(350, false)]
    [InlineData(600, false)]
    public void A_strip_of_six_cards_that_ends_between_two_of_them_has_an_arrow(int width, bool hasArrow)
    {
        var view = $"""
            <view><scroll size="{width},300"><row dock="fill" align="start">
            <box repeat="6" skin="card" size="100,200"/></row></scroll></view>
            """;
        var strip = new ViewTemplates().Add("Strip", new MemoryStream(Encoding.UTF8.GetBytes(view))).Make("Strip", active: true);
        strip.Transform.SetParent(root.Transform, keepWorldPlace: false);
        Run(30);
        var before = strip.FindDeep("Before")!;
        var after = strip.FindDeep("After")!;
        // At the start there is nothing to go back to, so the first arrow is hidden at any width.
        Assert.Equal((false, hasArrow), (before.ActiveSelf, after.ActiveSelf));
        if (!hasArrow)
            return;
        var arrows = strip.FindDeep("More")!.GetComponent<CanvasGroup>()!;
        Assert.Equal(1, arrows.Alpha);
        Click(after);
        Run(30);
        Assert.Equal(0, arrows.Alpha); // words may glide by
        Run(270);
        Assert.Equal(1, arrows.Alpha);
        // The strip can travel 600 - 300 = 300, so one press moves it by more than 150.
        Assert.True(strip.GetComponentInChildren<ScrollView>()!.HorizontalPosition > 0.5f);
    }

    [Fact]
    public void A_list_shows_any_number_of_rows_with_few_cells()
    {
        var view = Node("List", 300, 300).AddComponent<ScrollView>();
        view.Content = new();
        var content = new SceneObject("Cells", view.Content, view.SceneObject);
        content.AddComponent<GridLayout>().CellSize = new(100, 100);
        var list = view.SceneObject.AddComponent<Rows>();
        var copied = Singletons.Get<Templates>().Make("UIPanel/CharUI/EquipPropOne");
        var shown = new HashSet<int>();
        list.copyItem = copied;
        // Init fills the first cells at once, so the prefab and this callback must be set before
        // it.
        list.updatecallback = (index, _) => shown.Add(index);
        list.Init(1000);
        // Three rows of 100 fill the height of 300, and two more are kept ready: five cells serve
        // a thousand rows.
        Assert.Equal([0, 1, 2, 3, 4], shown.Order());
        Assert.NotNull(content.Find("Item_(3)"));
        // Row 500 becomes 400 high instead of 100, which pushes all that follows down by 300. Row
        // 501 then starts at 501 * 100 + 300 = 50400, and the whole is 1000 * 100 + 300 = 100300
        // high.
        list.SetRowLength(500, 400);
        shown.Clear();
        list.ScrollToItem(501);
        Assert.Contains(501, shown);
        Assert.Equal(50400, view.Content.AnchoredPosition.Y);
        Assert.Equal(100300, view.Content.Size.Y);
    }

    [Fact]
    public void Numbers_of_rewards_look_alike_whenever_they_are_shown()
    {
        var grid = Node("Grid", 300, 300);
        grid.AddComponent<GridLayout>().CellSize = new(150, 150);
        var cells = new PropCells(grid);
        cells.Show([new(0, 1, 5)]);
        var number = grid.GetComponentInChildren<PropOneEquip>()!.Text_Value;
        var size = number.FontSize;
        Run(1);
        // The second showing meets the same label again. A font size worked out from the current
        // one would drift with each call.
        cells.Show([new(0, 1, 5)]);
        Assert.Equal(size, number.FontSize);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(17)] // a mouse that tells 1000 times a second where it is
    public void A_quick_swipe_turns_a_page(int movesPerFrame)
    {
        Pages();
        // The pull of 150 is far less than half a page of 720, so it is the speed that turns the
        // page. With 17 moves in a frame each step is only about 2, and the speed must still come
        // out right.
        Swipe(-150, movesPerFrame: movesPerFrame);
        Assert.Equal(["page 1"], told);
    }

    [Fact]
    public void No_swipe_turns_pages_that_are_locked()
    {
        var view = Pages();
        // Switching the axis off is the lock: the swipe is ignored, and the same swipe works once
        // it is on again.
        view.Horizontal = false;
        Swipe(-150);
        Assert.Equal(0, view.currentPage);
        view.Horizontal = true;
        Swipe(-150);
        Assert.Equal(1, view.currentPage);
    }

    [Fact]
    public void Each_notch_of_the_wheel_turns_a_page()
    {
        var view = Pages(isUpright: true);
        // Three frames are too few for a page to settle, yet no notch may be lost.
        for (var notch = 0; notch < 3; notch++)
        {
            Singletons.Get<Input>().Push(new(InputKind.Wheel, new(0, -1)));
            Run(3);
        }

        Assert.Equal(3, view.currentPage);
        // A touchpad sends many parts of a notch: one page at a time.
        for (var part = 0; part < 3; part++)
            Singletons.Get<Input>().Push(new(InputKind.Wheel, new(0, 0.2f)));
        Run(3);
        Assert.Equal(3, view.currentPage);
        // After a pause the movement of the wheel counts as new, and even a fifth of a notch turns
        // a page back.
        Seconds(2);
        Singletons.Get<Input>().Push(new(InputKind.Wheel, new(0, 0.2f)));
        Run(3);
        Assert.Equal(2, view.currentPage);
    }

    [Fact]
    public void The_wheel_turns_the_pages_of_a_long_list()
    {
        var view = Node("List", 600, 240).AddComponent<ScrollView>();
        view.Content = new() { SizeDelta = new(600, 700) };
        _ = new SceneObject("Content", view.Content, view.SceneObject);
        var pages = view.SceneObject.AddComponent<UIPageScroll>();
        // One frame lets the layout place the content, so that the start is read from its settled
        // position.
        Run(1);
        var start = view.Content.AnchoredPosition.Y;
        Singletons.Get<Input>().Push(new(InputKind.Wheel, new(0, -1)));
        Seconds(1);
        // A notch moves the content by one height of the view, 240.
        Assert.Equal((1, 240), (pages.CurrentPage, MathF.Round(view.Content.AnchoredPosition.Y - start)));
    }

    [Fact]
    public void On_a_page_that_glides_in_a_finger_means_what_stays_under_it()
    {
        var view = Pages();
        // The grid would put the added buttons into its own cells, so it is switched off to keep
        // them where they are placed.
        view.Content!.SceneObject.GetComponent<GridLayout>()!.Enabled = false;
        Add("stays", width: 600, new(0, 0));
        Add("passes", width: 100, new(-100, 150));
        view.SetPage(1, animate: true);
        // Twelve frames in, the page is still on its way. The button of width 600 is under the
        // finger now and will be at rest. The narrow one merely passes the middle, since it comes
        // to rest between -150 and -50, so a tap there must not press it.
        Run(12);
        Tap(new(0, 0));
        Tap(new(0, 150));
        Assert.Equal(["stays"], told);
        Seconds(1);
        Tap(new(-100, 150));
        Assert.Equal(["stays", "passes"], told);

        void Add(string name, float width, Vector2 position)
        {
            var rect = new RectTransform();
            var button = new SceneObject(name, rect, view.Content.SceneObject).AddComponent<ButtonCtrl>();
            rect.Size = new(width, 100);
            // The content is 4 * 720 = 2880 wide, which puts the middle of the second page 360
            // left of its own middle.
            rect.AnchoredPosition = position - new Vector2(360, 0); // the second of four pages
            button.onClick = () => told.Add(name);
        }

        static void Tap(Vector2 position)
        {
            var place = Singletons.Get<UiScreen>().ToWindow(position);
            Singletons.Get<Input>().Push(new(InputKind.PointerDown, place));
            Run(1);
            Singletons.Get<Input>().Push(new(InputKind.PointerUp, place));
            // A click arrives in the third frame after the finger lifts.
            Run(3);
        }
    }

    [Fact]
    public void Pages_stop_whole_and_pass_over_locked_ones()
    {
        var view = Pages();
        // Pages 1 and 3 are locked. The first swipe jumps from 0 to 2, the second finds nothing
        // open beyond and stays, and the third goes back over 1 to 0. Staying is reported as well,
        // hence "page 2" twice.
        view.SetLocks([false, true, false, true]);
        view.SetPage(0, animate: false);
        Swipe(-200);
        Swipe(-200);
        Swipe(200);
        Assert.Equal(["page 2", "page 2", "page 0"], told);
        Assert.Equal(0, view.HorizontalPosition, 3);

        // Pulled over their end they come back to where they were.
        Swipe(400);
        Seconds(2);
        Assert.Equal(0, view.HorizontalPosition, 5);

        // Hidden under the finger, they come into place all the same when they are back.
        Swipe(-200, view.SceneObject);
        view.SetPage(2, animate: true);
        Seconds(2);
        // Four pages lie three steps apart, so page 2 stands at two thirds.
        Assert.Equal(2 / 3f, view.HorizontalPosition, 3);
    }

    [Fact]
    public void Bars_fill_and_count()
    {
        var bar = Singletons.Get<Templates>().Make("UIPanel/CurrencyUIPanel").GetComponentInChildren<ProgressTextCtrl>()!;
        bar.max = 10;
        // The bar stops at full, while the text tells the true numbers.
        bar.current = 15;
        Assert.Equal((1, "15/10"), (bar.Value, bar.text!.Text));
        // A maximum of 0 is not taken over, as the text still says 10; this also keeps the share
        // from being divided by zero.
        bar.max = 0;
        bar.current = -3;
        Assert.Equal((0, "-3/10"), (bar.Value, bar.text.Text));
    }

    [Fact]
    public void A_bar_that_gets_its_width_later_is_filled_as_far()
    {
        var bar = Singletons.Get<Templates>().Make("Game/Bomberman/bomb_progress").GetComponentInChildren<ProgressCtrl>()!;
        bar.Value = 0.5f;
        ((RectTransform)bar.Transform).SizeDelta = new(206, 16);
        // Half the bar is 100 and not 103, since 6 of the 206 are not available to the fill. The
        // value was set before the width, so the fill has to follow the later change.
        Assert.Equal(100, ((RectTransform)bar.SceneObject.Find("Slider/Fill")!.Transform).Size.X, 0.01f);
    }

    [Fact]
    public void A_mask_lets_touches_through_its_hole_alone()
    {
        var button = Node("Button", 200, 80).AddComponent<ButtonCtrl>();
        var far = Node("Far", 50, 50);
        ((RectTransform)far.Transform).AnchoredPosition = new(0, 300);
        var mask = Node("Mask", 10, 10).AddComponent<UAutoMask>();
        // Without a target the mask lets everything through; with one it blocks all but the hole
        // over it. Top names what a touch in the middle would meet.
        Assert.Equal("Canvas/Button", Top);
        mask.SetTarget((RectTransform)far.Transform);
        Assert.Equal("Canvas/Mask", Top);
        // The hole looks wider, but no more can be touched.
        mask.MatchScreen(false);
        Assert.Equal("Canvas/Mask", Top);
        mask.SetTarget((RectTransform)button.Transform);
        Assert.Equal("Canvas/Button", Top);
    }

    [Fact]
    public void A_text_takes_its_pictures_from_a_sheet_of_its_own()
    {
        var text = Node("Text", 300, 40).AddComponent<Label>();
        text.Text = "<quad name=mine size=20 width=1.5 />";
        var sheet = text.SceneObject.AddComponent<SpriteGraphic>();
        sheet.m_spriteAsset = new()
        {
            listSpriteInfor = { new(0, "first", Picture("coin")), new(1, "mine", Picture("gem")), new(2, "mine", Picture("star")) },
        };
        // Of two pictures with the same name the later wins, and an unknown name gets the first of
        // the list.
        Assert.Equal(("star", "coin"), (sheet.m_spriteAsset.Find("mine")!.Name, sheet.m_spriteAsset.Find("nobody's")!.Name));
        text.SceneObject.AddComponent<InlieText>();
        // The tag asks for 20 * 1.5 = 30, and the label reports 2 more than that.
        Assert.Equal(32, text.PreferredWidth);

        static Sprite Picture(string name) => new("test", name, new(10));
    }

    [Fact]
    public void Effects_below_one_mask_share_the_copies_of_their_materials()
    {
        var mask = Node("Mask", 200, 100).AddComponent<UEffectMask>();
        var copies = mask.SceneObject.GetComponent<UIPanelMaterialCache>()!;
        var original = new Material("glow", "Mobile/Particles/ParticleAdd");
        var copy = copies.Get(original);
        Assert.NotSame(original, copy);
        Assert.Same(copy, copies.Get(original));
        // Asking with a copy returns that copy, so an effect that is handled twice does not get a
        // copy of a copy.
        Assert.Same(copy, copies.Get(copy));
        ((RectTransform)mask.Transform).SizeDelta = new(400, 100);
        Run(2);
        // The mask is centred on 0, so a width of 400 ends at 200. The limits are written into
        // copies handed out earlier, which is why effects have to share them.
        Assert.Equal(200, copy["_MaxX"].X, 0.5);
    }

    /// <summary>
    /// Builds four pages as large as the view, side by side or one above the other. A finished drag
    /// writes its page into "told", even if the page did not change.
    /// </summary>
    private ScrollRectBase Pages(bool isUpright = false)
    {
        var view = Node("Pages", 720, 500).AddComponent<ScrollRectBase>();
        view.Horizontal = !isUpright;
        view.Vertical = isUpright;
        view.Content = new();
        var content = new SceneObject("Content", view.Content, view.SceneObject);
        var grid = content.AddComponent<GridLayout>();
        grid.CellSize = new(720, 500);
        view.EndDragItem = page => told.Add($"page {page}");
        view.SetWhole(grid, 4);
        return view;
    }

    /// <param name="distance">How far to the right.</param>
    /// <param name="hidden">Gone by the time the finger lifts, and back afterwards.</param>
    private void Swipe(float distance, SceneObject? hidden = null, int movesPerFrame = 1)
    {
        var screen = Singletons.Get<UiScreen>();
        var input = Singletons.Get<Input>();
        input.Push(new(InputKind.PointerDown, screen.ToWindow(default)));
        // The way takes four frames however many moves fall into each: with 17 per frame there are
        // 68 moves, and the last one reaches the full distance.
        for (var i = 1; i <= 4 * movesPerFrame; i++)
        {
            input.Push(new(InputKind.PointerMove, screen.ToWindow(new(distance * i / 4 / movesPerFrame, 0))));
            if (i % movesPerFrame == 0)
                Run(1);
        }

        // Hidden before the finger lifts, the view sees no proper end of the drag.
        hidden?.SetActive(false);
        input.Push(new(InputKind.PointerUp, screen.ToWindow(new(distance, 0))));
        Run(1);
        hidden?.SetActive(true);
        // Gives the page time to glide into place, so callers may check its position at once.
        Seconds(2);
    }

    /// <summary>
    /// Puts a node below the canvas; at its default place it lies in the middle, where input at 0.5
    /// or at (0, 0) meets it.
    /// </summary>
    private SceneObject Node(string name, float width, float height)
    {
        var rect = new RectTransform();
        var node = new SceneObject(name, rect, root);
        rect.SizeDelta = new(width, height);
        return node;
    }
}

/// <summary>
/// Settles the cell type of the generic list, so that it can be added to a node as a component.
/// </summary>
public sealed class Rows : InfinityBase<PropOneEquip>;
