using Engine;
using Engine.Tests;
using Engine.Ui;
using Game.Ui;
using Screens.Shared;

namespace Screens.Tests;

public sealed class HoldTests : EngineTest
{
    private readonly SceneObject canvas = new("Canvas", new RectTransform());
    private int steps;

    public HoldTests() => canvas.AddComponent<Canvas>();

    /// <summary>Soul lights are spent so, one at each step.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(60, 0)]
    public void A_button_repeats_while_it_is_held_but_not_while_its_list_is_dragged(float movement, int expectedSteps)
    {
        var list = Node(canvas, 600).AddComponent<ScrollView>();
        list.Content = (RectTransform)Node(list.SceneObject, 2000).Transform;
        HoldRepeat.Bind(Node(list.Content.SceneObject, 200).AddComponent<ButtonCtrl>(), pauseSeconds: 0.15f, () =>
        {
            steps++;
            return true;
        });
        Send(InputKind.PointerDown, 0);
        Send(InputKind.PointerMove, movement);
        Run(55);
        Send(InputKind.PointerUp, movement);
        Run(30);
        Assert.Equal(expectedSteps, steps);
    }

    private static SceneObject Node(SceneObject parent, float size)
    {
        var rect = new RectTransform();
        var node = new SceneObject("Node", rect, parent);
        rect.SizeDelta = new(size);
        return node;
    }

    private static void Send(InputKind kind, float y)
    {
        Singletons.Get<Input>().Push(new(kind, Singletons.Get<UiScreen>().ToWindow(new(0, y))));
        Run(1);
    }
}
