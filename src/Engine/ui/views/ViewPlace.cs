using System.Numerics;

namespace Engine.Ui;

/// <summary>Turns what a view says about a node's place into anchors, pivot, position and size.</summary>
internal static class ViewPlace
{
    public static void Apply(ViewNode node, RectTransform rect)
    {
        var size = node.Pair("size", new(node.Number("width"), node.Number("height")));
        if (node.Tag == "view" && !node.Has("size") && !node.Has("dock"))
            rect.Stretch();
        else if (node.Has("dock"))
            Dock(node, rect, size);
        else
        {
            rect.Pin(PinPoint(node.Get("pin")));
            rect.SizeDelta = size;
            rect.AnchoredPosition = Vector2.Zero;
        }

        var isTransformed = node.Has("turn") || node.Has("scale") || node.Has("flip");
        if (node.Has("pivot"))
            rect.Pivot = node.Pair("pivot");
        else if (isTransformed && !node.Has("dock"))
        {
            // A node that is turned or scaled does so about its middle, wherever it is pinned.
            rect.AnchoredPosition += (new Vector2(0.5f) - rect.Pivot) * size;
            rect.Pivot = new(0.5f);
        }

        rect.AnchoredPosition += node.Pair("at");
        if (node.Has("scale") || node.Has("flip"))
        {
            var scale = node.Number("scale", 1);
            rect.LocalScale = new(node.Has("flip") ? -scale : scale, scale, 1);
        }

        if (node.Has("turn"))
            rect.LocalEulerAngles = new(0, 0, -node.Number("turn"));
    }

    /// <summary>Puts a node along a side of its parent, or all over it.</summary>
    private static void Dock(ViewNode node, RectTransform rect, Vector2 size)
    {
        var (left, top, right, bottom) = node.Sides("pad");
        var dock = node.Get("dock");
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = dock switch
        {
            "top" => (new(0, 1), Vector2.One, new(0.5f, 1)),
            "bottom" => (Vector2.Zero, new(1, 0), new(0.5f, 0)),
            "left" => (Vector2.Zero, new(0, 1), new(0, 0.5f)),
            "right" => (new(1, 0), Vector2.One, new(1, 0.5f)),
            _ => (Vector2.Zero, Vector2.One, new Vector2(0.5f)),
        };
        var fillsWidth = dock is not ("left" or "right");
        var fillsHeight = dock is not ("top" or "bottom");
        rect.SizeDelta = new(fillsWidth ? -left - right : size.X, fillsHeight ? -top - bottom : size.Y);
        rect.AnchoredPosition = dock switch
        {
            "top" => new((left - right) / 2, -top),
            "bottom" => new((left - right) / 2, bottom),
            "left" => new(left, (bottom - top) / 2),
            "right" => new(-right, (bottom - top) / 2),
            _ => new((left - right) / 2, (bottom - top) / 2),
        };
    }

    /// <summary>The point that a pin such as "top left" names, in parts of the parent.</summary>
    private static Vector2 PinPoint(string pin) => new(AnchorOnAxis(pin, "left", "right"), AnchorOnAxis(pin, "bottom", "top"));

    private static float AnchorOnAxis(string pin, string start, string end)
    {
        if (pin.Contains(start))
            return 0;
        return pin.Contains(end) ? 1 : 0.5f;
    }
}
