using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// The light at a corner: towards the sun, upper rim, highlight, towards the eye. All four grow evenly with the normal, so they
/// may be spread over a triangle; the shader only cuts them into tones.
/// </summary>
internal static class Tones
{
    /// <summary>How much each of the four grows with the normal's X, Y and Z, and what it is without them.</summary>
    private static readonly Vector4 byX;
    private static readonly Vector4 byY;
    private static readonly Vector4 byZ;
    private static readonly Vector4 baseTones = new(0.3f, 1.4f, -0.93f * 30, -0.72f * 3.6f);

    static Tones()
    {
        var sun = RoomLight.Direction;
        var eye = -View.Forward;
        var shine = Vector3.Normalize(sun + eye) * 30;
        var rim = Vector3.Normalize(View.UpStep) * 1.2f - eye * 4;
        sun *= 1.9f;
        eye *= 3.6f;
        byX = new(sun.X, rim.X, shine.X, eye.X);
        byY = new(sun.Y, rim.Y, shine.Y, eye.Y);
        byZ = new(sun.Z, rim.Z, shine.Z, eye.Z);
    }

    public static Vector4 LightAt(Vector3 normal) => byX * normal.X + byY * normal.Y + byZ * normal.Z + baseTones;
}
