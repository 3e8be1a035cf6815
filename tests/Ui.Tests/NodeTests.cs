using System.Numerics;
using Engine.Ui;

namespace Ui.Tests;

public sealed class NodeTests : UiTest
{
    [Theory]
    [InlineData(720, 1280, 1280, 0)]
    [InlineData(720, 1600, 1600, 0)]
    [InlineData(1080, 2520, 1680, 0)]
    [InlineData(960, 1280, 1280, 0.125)]
    public void A_screen_is_720_units_wide_and_whole_in_every_window(int width, int height, float units, float margin)
    {
        var corner = Node(Root, "corner", 0, 0, 100, 100);
        corner.Pin(new(1, 0));
        Screen.Resize(width, height);

        Near(new(720, units), ((RectTransform)Root.Transform).Size);
        Near(new(margin, 0), Screen.Area.Min);
        Near(new(260, -units / 2), corner.ScreenRect.Min);
        Near(new(1 - margin, 0), Screen.ToWindow(new(360, -units / 2)));
    }

    [Fact]
    public void A_node_hangs_by_its_anchors_and_stretches_between_them()
    {
        var panel = Node(Root, "panel", 0, 0, 400, 300);
        var bar = Node(panel.SceneObject, "bar", 0, 0, 0, 0);
        bar.Stretch(left: 10, top: 20, right: 30, bottom: 40);
        Near(new(360, 240), bar.Size);
        Near(new(-190, -110), bar.ScreenRect.Min);

        panel.SizeDelta = new(600, 300);
        Near(new(560, 240), bar.Size);
        bar.OffsetMax = new(-100, -20);
        Near(new(490, 240), bar.Size);
        Near(new(-290, -110), bar.ScreenRect.Min);
    }

    [Fact]
    public void Moving_to_another_parent_keeps_the_place_on_the_screen()
    {
        var from = Node(Root, "from", -100, 50, 200, 200);
        var to = Node(Root, "to", 100, -300, 100, 500);
        to.LocalScale = new(0.5f, 0.5f, 1);
        var node = Node(from.SceneObject, "node", 10, 10, 40, 40);
        node.Pin(new(0, 1));
        var before = node.ScreenRect;
        node.SetParent(to);

        Near(before.Min, node.ScreenRect.Min);
        Near(before.Max, node.ScreenRect.Max);
    }

    [Fact]
    public void A_row_places_its_visible_children_and_shares_what_is_left()
    {
        var row = Node(Root, "row", 0, 0, 400, 60);
        Add<RowLayout>(row).Spacing = new(10);
        var first = Node(row.SceneObject, "first", 0, 0, 100, 40);
        var flexible = Node(row.SceneObject, "flexible", 0, 0, 0, 0);
        Add<LayoutItem>(flexible).Flex = 1;
        var last = Node(row.SceneObject, "last", 0, 0, 50, 40);
        Run(1);
        Near(new(-200, -20), first.ScreenRect.Min);
        Near(new(230, 60), flexible.Size);
        Near(new(200, 20), last.ScreenRect.Max);

        first.SceneObject.SetActive(false);
        Run(1);
        Near(new(340, 60), flexible.Size);
    }

    [Fact]
    public void The_content_of_a_scroll_view_grows_with_its_children()
    {
        var view = Node(Root, "view", 0, 0, 300, 200);
        var grid = Node(view.SceneObject, "grid", 0, 0, 300, 0);
        var layout = Add<GridLayout>(grid);
        layout.Columns = 2;
        layout.CellSize = new(100, 100);
        layout.Spacing = new(20, 10);
        layout.Grows = true;
        for (var i = 0; i < 5; i++)
            Node(grid.SceneObject, "cell", 0, 0, 1, 1);
        Run(1);

        Near(new(300, 320), grid.Size);
        Near(grid.ScreenRect.Min + new Vector2(40, 0), ((RectTransform)grid.GetChild(4)).ScreenRect.Min);

        layout.Head = new(2, new(130, 50), new(10, 30));
        Run(1);
        Near(new(300, 290), grid.Size);
        Near(new(130, 50), ((RectTransform)grid.GetChild(1)).Size);
        Near(grid.ScreenRect.Min + new Vector2(40, 0), ((RectTransform)grid.GetChild(4)).ScreenRect.Min);
    }
}
