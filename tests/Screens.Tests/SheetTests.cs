using System.Numerics;
using Engine;
using Engine.Tests;
using Engine.Ui;
using Game.Ui;
using Screens.Shared;

namespace Screens.Tests;

public sealed class SheetTests : EngineTest
{
    private readonly SceneObject canvas = new("Canvas", new RectTransform());

    /// <summary>It may show something else each time, such as the bonds of another pet.</summary>
    [Theory]
    [InlineData(900)]
    [InlineData(100)]
    public void The_list_of_a_sheet_begins_at_its_top_each_time_it_opens(float contentHeight)
    {
        canvas.AddComponent<Canvas>();
        var panel = Node(canvas, 300);
        var list = panel.AddComponent<ScrollView>();
        list.Content = (RectTransform)Node(panel, contentHeight).Transform;
        list.ScrollToStart();
        var top = list.Content.AnchoredPosition;
        var sheet = new Sheet(panel, Node(canvas, 50).AddComponent<ButtonCtrl>());
        sheet.Open();
        list.Content.AnchoredPosition += new Vector2(0, 200);
        sheet.Close();
        sheet.Open();
        Assert.Equal(top, list.Content.AnchoredPosition);
        Assert.Equal(1, list.VerticalPosition);
    }

    private static SceneObject Node(SceneObject parent, float height)
    {
        var rect = new RectTransform();
        var node = new SceneObject("Node", rect, parent);
        rect.SizeDelta = new(300, height);
        return node;
    }
}
