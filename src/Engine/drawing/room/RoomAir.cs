using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>Petals, motes or streaks of dust that drift through a room, and light that moves on its water.</summary>
internal static class RoomAir
{
    /// <summary>The square units of floor for which a recipe counts its particles: larger rooms get more.</summary>
    private const float RecipeArea = 240;

    /// <param name="wholeView">The view of the whole room.</param>
    public static void AddDrift(WorldBatches batches, Spray spray, in View wholeView, float time)
    {
        var width = 2 * wholeView.HalfWidth;
        var depth = 2 * wholeView.HalfHeight / View.Up.Z;
        var count = (int)(spray.Count * width * depth / RecipeArea);
        var ink = Ink.PackPremultiplied(spray.Colour, spray.Alpha, spray.Add);
        for (var i = 0; i < count; i++)
        {
            var speed = 0.5f + SprayPainter.Noise(i) * 0.5f;
            var lifePart = (time / spray.LifeSeconds * speed + SprayPainter.Noise(i + 50)) % 1;
            // During its life a particle drifts four units to the right, and sways a little.
            var offset = new Vector3(
                (SprayPainter.Noise(i + 100) - 0.5f) * width + lifePart * 4 - 2 + MathF.Sin(time * speed + i) * 0.3f,
                1.4f + spray.RiseSpeed * (lifePart - 0.5f) * 4,
                (SprayPainter.Noise(i + 150) - 0.5f) * depth);
            var size = spray.Size.X * MathF.Sin(lifePart * MathF.PI);
            var turn = spray.TurnSpeed > 0 ? time * spray.TurnSpeed * speed + i : 0.1f;
            batches.Air.AddBillboard(spray.Cell, wholeView.Centre + offset, size * spray.Stretch, size, ink, turn);
        }
    }

    /// <summary>Adds two glints to a cell of water.</summary>
    /// <param name="number">The number of the cell, so that the cells do not all glint at the same moment.</param>
    public static void AddGlints(WorldBatches batches, Vector3 cell, int number, float time)
    {
        for (var i = 0; i < 2; i++)
        {
            var seed = number * 7 + i * 5;
            var lifePart = (time * 0.35f + SprayPainter.Noise(seed)) % 1;
            var brightness = MathF.Sin(lifePart * MathF.PI);
            var x = SprayPainter.Noise(seed + 1) * 0.7f - 0.35f + lifePart * 0.12f;
            var z = (SprayPainter.Noise(seed + 2) - 0.5f) * 0.8f;
            batches.Ground.AddFlat(Cell.Streak, cell + new Vector3(x, 0, z),
                0.5f * brightness + 0.1f, 0.1f, Ink.PackPremultiplied(0xFFFFFF, 0.5f * brightness));
        }
    }
}
