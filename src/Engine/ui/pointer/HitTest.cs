using System.Numerics;

namespace Engine.Ui;

/// <summary>Finds the topmost node at a place: the last drawn one whose components answer touches, or that blocks them.</summary>
internal static class HitTest
{
    /// <param name="except">A node that is passed over with all that lies in it.</param>
    public static SceneObject? FindTopmost(UiScreen screen, Vector2 position, SceneObject? except = null)
    {
        var canvases = screen.Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].StandsAlone && IsReachable(canvases[i], position)
                && FindHit(canvases[i].SceneObject, position, except) is { } hit)
                return hit;
        return null;
    }

    /// <summary>Whether the masks and groups above a canvas let a touch reach it, even if it has a drawing order of its own.</summary>
    private static bool IsReachable(Canvas canvas, Vector2 position)
    {
        for (var above = canvas.Transform.Parent; above is not null; above = above.Parent)
            if (!LetsThrough(above.SceneObject, position))
                return false;
        return true;
    }

    private static SceneObject? FindHit(SceneObject node, Vector2 position, SceneObject? except)
    {
        if (node == except || !node.ActiveInHierarchy || node.Transform is not RectTransform rect || !LetsThrough(node, position))
            return null;
        for (var i = rect.ChildCount - 1; i >= 0; i--)
        {
            var child = rect.GetChild(i).SceneObject;
            if (child.GetComponent<Canvas>() is not { IsRunning: true, StandsAlone: true } && FindHit(child, position, except) is { } hit)
                return hit;
        }

        return TakesTouches(node) && rect.Contains(position) && IsHit(node, position) ? node : null;
    }

    private static bool LetsThrough(SceneObject node, Vector2 position)
    {
        foreach (var component in node.Components)
            if (component is CanvasGroup { IsRunning: true, BlocksTouches: false }
                || (component is Mask { IsRunning: true } mask && !mask.Contains(position)))
                return false;
        return true;
    }

    private static bool TakesTouches(SceneObject node)
    {
        foreach (var component in node.Components)
            if (component.IsRunning && component is IPointerHandler or Graphic { BlocksTouches: true })
                return true;
        return false;
    }

    private static bool IsHit(SceneObject node, Vector2 position)
    {
        foreach (var component in node.Components)
            if (component is IHitFilter filter && component.IsRunning && !filter.IsHit(position))
                return false;
        return true;
    }
}
