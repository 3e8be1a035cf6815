using System.Numerics;

namespace Engine.Models;

internal sealed partial class Mesh
{
    private void AddLathe(Form form)
    {
        var profile = form.IsSmooth ? SmoothPath(form.Points, fineness > 1 ? 4 : 2) : form.Points;
        var widest = form.Points.Max(p => p.X) * 2 * form.Size.X;
        AddLathe([.. profile.Select(p => new Vector2(Math.Max(p.X, 0), p.Y))], form.Detail > 0 ? form.Detail : SidesFor(widest), form.Size);
    }

    /// <summary>An upright cylinder, or a cone with Top 0, with rounded rims.</summary>
    private void AddTube(Form form)
    {
        var size = form.Size;
        var top = Math.Max(form.Top, 0.02f);
        var rim = Math.Min(form.Bevel * 0.5f, 0.3f);
        var rise = Math.Min(rim * Math.Min(size.X, size.Z) / size.Y, 0.4f);
        var upperRim = Math.Min(rim, top * 0.45f);
        var tip = form.Top < 0.2f ? 0.02f : 0;
        // The profile goes from the middle of the floor over both rims to the middle of the top.
        AddLathe(
            [
                new(0, -0.5f), new(0.5f - rim, -0.5f), new(0.5f, rise - 0.5f),
                new(0.5f * top + tip, 0.5f - rise * Math.Max(top, 0.3f)), new(0.5f * top - upperRim * 0.8f, 0.5f), new(0, 0.5f),
            ],
            form.Detail > 0 ? form.Detail : SidesFor(Math.Max(size.X, size.Z)),
            size);
    }

    /// <summary>A profile (radius, height) turned around the upright axis.</summary>
    private void AddLathe(Vector2[] profile, int sides, Vector3 size)
    {
        var upwards = profile[0].Y <= profile[^1].Y ? 1 : -1;
        int[] previousRing = [];
        for (var j = 0; j < profile.Length; j++)
        {
            var ring = AddRing(profile, j, sides, size, upwards);
            if (j > 0)
                JoinRings(previousRing, ring, sides);
            previousRing = ring;
        }
    }

    /// <summary>Fills the space between two rings. A ring on the axis has a single corner.</summary>
    private void JoinRings(int[] previousRing, int[] ring, int sides)
    {
        for (var i = 0; i < sides; i++)
        {
            var next = (i + 1) % sides;
            var a = previousRing[i % previousRing.Length];
            var b = previousRing[next % previousRing.Length];
            var c = ring[next % ring.Length];
            var d = ring[i % ring.Length];
            if (a != b)
                AddTriangle(a, b, c);
            if (c != d)
                AddTriangle(a, c, d);
        }
    }

    /// <summary>Adds the corners at one point of the profile: all around, or a single one on the axis.</summary>
    private int[] AddRing(Vector2[] profile, int index, int sides, Vector3 size, int upwards)
    {
        var radius = profile[index].X;
        var height = profile[index].Y;
        var previousPoint = profile[Math.Max(index - 1, 0)];
        var nextPoint = profile[Math.Min(index + 1, profile.Length - 1)];
        if (radius < 0.001f)
        {
            var pole = new Vector3(0, index == 0 ? -upwards : upwards, 0);
            return [Add(new Vector3(0, height, 0) * size, pole)];
        }

        var tiny = new Vector2(1e-6f, 0);
        var arrives = Vector2.Normalize(profile[index] - previousPoint + tiny);
        var leaves = Vector2.Normalize(nextPoint - profile[index] + tiny);
        var direction = arrives + leaves;
        // Where the profile turns back on itself, its two directions cancel each other out.
        if (direction.LengthSquared() <= 1e-6f)
            direction = index == 0 ? leaves : arrives;
        var along = Vector2.Normalize(direction);
        var ring = new int[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            var normal = new Vector3(along.Y * cos, -along.X, along.Y * sin) * upwards;
            ring[i] = Add(new Vector3(radius * cos, height, radius * sin) * size, Vector3.Normalize(normal / size));
        }

        return ring;
    }
}
