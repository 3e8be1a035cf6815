using System.Numerics;

namespace Utility;

/// <summary>Distances on the screen, turns and crossings in space, and steps through a tree of objects.</summary>
public static partial class EngineExpand
{
    public enum DistanceUnit
    {
        Pixels = 0,
        Inches = 1,
        Centimeters = 2,
    }

    public const float DESKTOP_SCREEN_STANDARD_DPI = 96, INCHES_TO_CENTIMETERS = 2.54f, CENTIMETERS_TO_INCHES = 0.39370078f;

    /// <summary>Dots in an inch of the screen.</summary>
    public static float ScreenDPI
    {
        get
        {
            var dpi = Singletons.Get<Device>().ScreenDpi;
            return dpi > 0 ? dpi : DESKTOP_SCREEN_STANDARD_DPI;
        }
    }

    /// <summary>The direction with length 1; zero for one that has hardly any length.</summary>
    internal static Vector3 ToUnit(Vector3 direction) => direction.Length() > 1e-5f ? Vector3.Normalize(direction) : Vector3.Zero;

    private static float PixelsIn(DistanceUnit unit) => unit switch
    {
        DistanceUnit.Inches => ScreenDPI,
        DistanceUnit.Centimeters => ScreenDPI / INCHES_TO_CENTIMETERS,
        _ => 1,
    };
}

/// <summary>Compares sets of layers, which have a bit for each layer.</summary>
[ForScripts]
public static class EngineLayerExpand
{
    public static bool ContainsLayer(this int layers, int layer) => ((layers >> layer) & 1) != 0;

    public static bool ContainsLayer(this byte layers, byte layer) => layer < 8 && ((layers >> layer) & 1) != 0;

    /// <summary>Whether a set holds all layers of another.</summary>
    public static bool ContainsLayerCalculated(this int layers, int others) => (others & ~layers) == 0;

    /// <inheritdoc cref="ContainsLayerCalculated(int, int)"/>
    public static bool ContainsLayerCalculated(this byte layers, byte others) => (others & ~layers) == 0;
}
