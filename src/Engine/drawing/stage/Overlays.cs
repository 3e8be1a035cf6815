using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>
/// A look that lies over a whole body. Its recipe says "pal cover=RRGGBB outline=RRGGBB" and "info strength= glow= gloss= rim=
/// pulse=SECONDS".
/// </summary>
internal sealed class Overlay
{
    private readonly Vector3 colour;
    private readonly float strength;
    private readonly float glow;
    private readonly float gloss;
    private readonly float rim;
    private readonly Vector4 outline;
    private readonly float pulseSeconds;

    public Overlay(Model model)
    {
        var palette = model.Recipe.Palette;
        colour = Ink.Rgb(palette.Find("cover") ?? 0xFFFFFF);
        strength = model.Number("strength", 0.5f);
        glow = model.Number("glow", 0);
        gloss = model.Number("gloss", 0);
        rim = model.Number("rim", 0);
        pulseSeconds = model.Number("pulse", 0);
        outline = palette.Find("outline") is { } line ? new(Ink.Rgb(line), 1) : default;
    }

    public void Apply(ref Look look, Figure figure)
    {
        var pulse = pulseSeconds > 0 ? 0.5f - 0.5f * MathF.Cos((GameTime.Now - figure.ShownAt) / pulseSeconds * MathF.Tau) : 1;
        var strengthNow = pulse * figure.OverlayStrength;
        look.Cover = new(colour, strength * strengthNow);
        look.Glow = glow * strengthNow;
        look.Gloss = gloss;
        look.Rim = rim * strengthNow;
        if (outline.W > 0 && look.Outline.W == 0)
            look.Outline = outline with { W = strengthNow };
    }
}

/// <summary>The overlays in use, by path.</summary>
internal sealed class Overlays
{
    private readonly Dictionary<string, Overlay> overlays = [];

    public Overlay Get(string path)
    {
        if (overlays.TryGetValue(path, out var cachedOverlay))
            return cachedOverlay;
        var overlay = new Overlay(Singletons.Get<ModelLibrary>().Get(path));
        overlays[path] = overlay;
        return overlay;
    }
}
