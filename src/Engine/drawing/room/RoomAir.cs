using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>Petals, motes or streaks of dust that drift through a room, and light that moves on its water.</summary>
internal static class RoomAir
{
    /// <summary>For how many square units of floor the number in the recipe is.</summary>
    private const float Area = 240;

    public static void AddDrift(WorldBatches to, Spray spray, in View whole, float time)
    {
        var width = 2 * whole.HalfHeight * whole.Width / whole.Height;
        var depth = 2 * whole.HalfHeight / View.Up.Z;
        var count = (int)(spray.Count * width * depth / Area);
        var ink = Ink.Blend(spray.Colour, spray.Alpha, spray.Add);
        for (var i = 0; i < count; i++)
        {
            var speed = 0.5f + SprayPainter.Noise(i) * 0.5f;
            var part = (time / spray.Life * speed + SprayPainter.Noise(i + 50)) % 1;
            var offset = new Vector3(
                (SprayPainter.Noise(i + 100) - 0.5f) * width + part * 4 - 2 + MathF.Sin(time * speed + i) * 0.3f,
                1.4f + spray.Up * (part - 0.5f) * 4,
                (SprayPainter.Noise(i + 150) - 0.5f) * depth);
            var size = spray.Size.X * MathF.Sin(part * MathF.PI);
            var turn = spray.Turn > 0 ? time * spray.Turn * speed + i : 0.1f;
            to.Air.Billboard(spray.Cell, whole.Centre + offset, size * spray.Stretch, size, ink, turn);
        }
    }

    public static void AddGlints(WorldBatches to, Vector3 cell, int number, float time)
    {
        for (var i = 0; i < 2; i++)
        {
            var seed = number * 7 + i * 5;
            var part = (time * 0.35f + SprayPainter.Noise(seed)) % 1;
            var bright = MathF.Sin(part * MathF.PI);
            var x = SprayPainter.Noise(seed + 1) * 0.7f - 0.35f + part * 0.12f;
            var z = (SprayPainter.Noise(seed + 2) - 0.5f) * 0.8f;
            to.Ground.Floor(Cell.Streak, cell + new Vector3(x, 0, z), 0.5f * bright + 0.1f, 0.1f, Ink.Blend(0xFFFFFF, 0.5f * bright));
        }
    }
}
