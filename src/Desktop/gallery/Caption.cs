using System.Numerics;
using Engine;
using Engine.Ui;

namespace Desktop.Gallery;

/// <summary>A name above or below what the gallery shows.</summary>
internal static class Caption
{
    /// <param name="anchor">The middle of its lower edge, in parts of the screen.</param>
    public static void Add(SceneObject stand, string text, Vector2 anchor, float fontSize)
    {
        var rect = new RectTransform
        {
            AnchorMin = anchor,
            AnchorMax = anchor,
            Pivot = new(0.5f, 0),
            SizeDelta = new(700, fontSize * 1.5f),
        };
        var label = new SceneObject("Caption", rect, stand).AddComponent<Label>();
        label.Text = text;
        label.FontSize = fontSize;
        label.Align = new(0.5f);
        label.Look = new(Outline: new(0, 0, 0, 1), OutlineWidth: 3);
    }
}
