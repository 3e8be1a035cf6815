/*
 * Pins screen rectangles to an edge or corner of their parent, and collects components from a
 * whole subtree. The public setters narrow their argument to a RectTransform and end in Pin, which
 * ignores null, so a plain Transform is left unchanged.
 */
using System.Numerics;
using Engine.Ui;

namespace Game.Battle;

public static partial class GameTools
{
    public static void SetLeft(Transform? node) => SetLeftInternal(node as RectTransform);

    public static void SetLeft(SceneObject? node) => SetLeft(node?.Transform);

    public static void SetLeftTop(Transform? node) => SetLeftTopInternal(node as RectTransform);

    public static void SetLeftTop(SceneObject? node) => SetLeftTop(node?.Transform);

    public static void SetTop(Transform? node) => SetTopInternal(node as RectTransform);

    /// <summary>
    /// Has the same anchor as SetLeftTopInternal; only the pivot differs, halfway up the left edge
    /// instead of at its top.
    /// </summary>
    public static void SetLeftInternal(RectTransform? rect) => Pin(rect, new(0, 1), new(0, 0.5f));

    public static void SetLeftTopInternal(RectTransform? rect) => Pin(rect, new(0, 1), new(0, 1));

    public static void SetTopInternal(RectTransform? rect) => Pin(rect, new(0.5f, 1), new(0.5f, 1));

    /// <summary>The components of a kind below an object, without its own; one of each child.</summary>
    public static List<T> GetComponentsInChildrens<T>(SceneObject? parent) where T : class
    {
        var found = new List<T>();
        if (parent.Exists())
            Collect(parent.Transform, found);
        return found;
    }

    /// <summary>
    /// Goes depth first, so an object's component comes before those of its descendants, and
    /// children keep their order.
    /// </summary>
    private static void Collect<T>(Transform parent, List<T> found) where T : class
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            if (parent.GetChild(i).SceneObject.GetComponent<T>() is { } own)
                found.Add(own);
            Collect(parent.GetChild(i), found);
        }
    }

    /// <summary>
    /// Equal anchors keep the rectangle from stretching with its parent.
    /// </summary>
    private static void Pin(RectTransform? rect, Vector2 anchor, Vector2 pivot)
    {
        if (rect.Exists())
        {
            rect.AnchorMin = anchor;
            rect.AnchorMax = anchor;
            rect.Pivot = pivot;
        }
    }
}
