using System.Numerics;
using Com.Base;
using Com.Main;
using Engine.Ui;
using Lua;

namespace LuaInterfaces;

/// <summary>Where nodes are on the screen, in its units, and where lists stand.</summary>
public static partial class UIInterface
{
    public static bool IsMouseInTransform(Component? component) =>
        component.Exists() && component.Transform is RectTransform rect && rect.Contains(Singletons.Get<Pointers>().Position);

    /// <summary>All screens lie in one space: which canvas and which view of it is meant makes no difference.</summary>
    public static bool RectContainsScreenPoint(Vector2 point, Canvas? canvas, RectTransform? rect, BaseCamera? camera) => rect.Exists() && rect.Contains(point);

    public static Vector3 GetSpacePos(RectTransform? rect, Canvas? canvas, BaseCamera? camera) => rect.Exists() ? rect.Position : default;

    public static Rect GetSpaceRect(Canvas? canvas, RectTransform? rect, BaseCamera? camera)
    {
        if (!rect.Exists())
            return default;
        var (at, own, scale) = (rect.Position, rect.Rect, rect.WorldScale);
        return new(at.X + own.Min.X * scale.X, at.Y + own.Min.Y * scale.Y, own.Width * scale.X, own.Height * scale.Y);
    }

    /// <summary>Puts the four corners into a list.</summary>
    public static void GetSpaceCorners(Canvas? canvas, RectTransform? rect, LuaTable corners, BaseCamera? camera)
    {
        for (var i = 0; i < 4; i++)
            corners[i + 1] = Game.App.ScriptValues.Of(GetWorldCorner(rect, i));
    }

    /// <summary>Where a node, or a thing of the battle, shows on the screen.</summary>
    public static Vector3 GetPosition(SceneObject? go)
    {
        if (!go.Exists())
            return default;
        var at = go.Transform is RectTransform ? new Vector2(go.Transform.Position.X, go.Transform.Position.Y)
            : AppFacade.getInstance().CameraMgr?.WorldToUIPoint(go.Transform.Position) ?? default;
        return new(at, 0);
    }

    public static Vector3 GetPosition(Component? component) => GetPosition(component.Exists() ? component.SceneObject : null);

    /// <summary>The corners from the lower left one on, clockwise; any other number gives the node's own place.</summary>
    public static Vector3 GetWorldCorner(RectTransform? rect, int index)
    {
        if (!rect.Exists())
            return default;
        var (min, max) = (rect.Rect.Min, rect.Rect.Max);
        Vector2? corner = index switch { 0 => min, 1 => new(min.X, max.Y), 2 => max, 3 => new(max.X, min.Y), _ => null };
        return corner is { } own ? Vector3.Transform(new Vector3(own, 0), rect.World) : rect.Position;
    }

    /// <summary>Moves a list without a push.</summary>
    public static void ScrollRect_SetPosition(ScrollView? scroll, float x, float y)
    {
        if (!scroll.Exists() || !scroll.Content.Exists())
            return;
        scroll.StopMovement();
        scroll.Content.AnchoredPosition = new(x, y);
    }

    public static void ScrollRect_SetToEnd(ScrollView? scroll)
    {
        if (scroll.Exists() && scroll.Content.Exists())
            ScrollRect_SetPosition(scroll, scroll.Content.AnchoredPosition.X, Math.Max(0, Beyond(scroll, scroll.Content)));
    }

    public static bool ScrollRect_IsNearEnd(ScrollView? scroll) => scroll.Exists() && scroll.Content.Exists()
        && (Beyond(scroll, scroll.Content) is var beyond && (beyond <= 0 || scroll.Content.AnchoredPosition.Y >= beyond - 0.1f));

    /// <summary>How much of a list lies below its upper edge.</summary>
    public static float GetScrollEdgeLength(ScrollView? scroll) =>
        scroll.Exists() && scroll.Content.Exists() ? Math.Max(scroll.Content.Size.Y, 0) - scroll.Content.AnchoredPosition.Y : 0;

    /// <summary>How much longer the content is than the view.</summary>
    private static float Beyond(ScrollView scroll, RectTransform content) => content.Size.Y - ((RectTransform)scroll.Transform).Size.Y;
}
