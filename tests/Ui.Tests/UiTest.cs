/*
 * Gives tests a canvas to build on and fingers to touch it with. Node and Add put elements below
 * Root; Send turns a place on the canvas into window coordinates, queues the event in the shared
 * Input and runs one frame, so it has been handled on return. Click and Drag are made of such
 * calls.
 */
using System.Numerics;
using Engine;
using Engine.Tests;
using Engine.Ui;

namespace Ui.Tests;

/// <summary>A screen without a window, touched through the same events as a window sends.</summary>
public abstract class UiTest : EngineTest
{
    protected UiTest()
    {
        Root = new("Canvas", new RectTransform());
        Root.AddComponent<Canvas>();
    }

    protected SceneObject Root { get; }

    protected UiScreen Screen { get; } = Singletons.Get<UiScreen>();

    protected static RectTransform Node(SceneObject parent, string name, float x, float y, float width, float height)
    {
        var rect = new RectTransform();
        _ = new SceneObject(name, rect, parent);
        // Place and size are set once the rect hangs under its parent, to which they relate.
        rect.AnchoredPosition = new(x, y);
        rect.SizeDelta = new(width, height);
        return rect;
    }

    protected static T Add<T>(RectTransform node) where T : Component, new() => node.SceneObject.AddComponent<T>();

    protected void Send(InputKind kind, float x, float y, int finger = 0)
    {
        Singletons.Get<Input>().Push(new(kind, Screen.ToWindow(new(x, y)), finger));
        Run(1);
    }

    protected void Click(float x, float y)
    {
        Send(InputKind.PointerDown, x, y);
        Send(InputKind.PointerUp, x, y);
    }

    /// <summary>Moves a finger in steps of one frame and lets go.</summary>
    protected void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Send(InputKind.PointerDown, from.X, from.Y);
        // Starts at 1 so that the last move lands on the goal: from 0 to 100 in 10 frames gives
        // 10, 20 and so on to 100. Down and up add two frames.
        for (var i = 1; i <= frames; i++)
        {
            var at = Vector2.Lerp(from, to, i / (float)frames);
            Send(InputKind.PointerMove, at.X, at.Y);
        }

        Send(InputKind.PointerUp, to.X, to.Y);
    }

    protected static void Near(Vector2 expected, Vector2 actual, float by = 0.01f) =>
        Assert.True(Vector2.Distance(expected, actual) <= by, $"expected {expected}, got {actual}");
}
