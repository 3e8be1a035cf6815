using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Models;

/// <summary>
/// How much of the sky other shapes and the ground take from a point, near ones counting most. Shapes count as ellipsoids.
/// </summary>
internal sealed class ContactShade(IEnumerable<(Mesh Mesh, Matrix4x4 ToModel)> shapes)
{
    private const int RayCount = 40;
    private const float Reach = 0.7f;

    private static readonly Vector3[] rays = MakeRays();

    /// <summary>Each matrix takes a point of the model into the unit ball of one shape.</summary>
    private readonly Matrix4x4[] blockers = [.. shapes.Select(s => MakeBlocker(s.Mesh, s.ToModel))];

    /// <summary>Full shade multiplies colours by this.</summary>
    public static Vector3 FullShade { get; } = new(0.42f, 0.36f, 0.58f);

    /// <summary>0 for open sky, 1 for none.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float ShadeAt(Vector3 point, Vector3 normal)
    {
        var totalWeight = 0f;
        var shadedWeight = 0f;
        foreach (var ray in rays)
        {
            var weight = Vector3.Dot(ray, normal);
            if (weight <= 0.05f)
                continue;
            totalWeight += weight;
            // Rays that lead down meet the ground.
            var hitDistance = ray.Y < -0.05f ? Math.Max(point.Y, 0) / -ray.Y : float.MaxValue;
            foreach (ref readonly var blocker in blockers.AsSpan())
                hitDistance = Math.Min(hitDistance, BallDistance(Vector3.Transform(point, blocker), Vector3.TransformNormal(ray, blocker)));
            if (hitDistance < Reach)
                shadedWeight += weight * (1 - hitDistance / Reach);
        }

        return totalWeight == 0 ? 0 : Math.Min(1, shadedWeight / totalWeight * 1.5f);
    }

    /// <summary>How far along a ray the unit ball begins.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float BallDistance(Vector3 from, Vector3 ray)
    {
        var c = from.LengthSquared() - 1;
        // The point lies on the ball, or in it: a shape doesn't shade its own skin.
        if (c < 0.02f)
            return float.MaxValue;
        var a = ray.LengthSquared();
        var b = Vector3.Dot(from, ray);
        var discriminant = b * b - a * c;
        return discriminant > 0 && b < 0 ? (-b - MathF.Sqrt(discriminant)) / a : float.MaxValue;
    }

    private static Matrix4x4 MakeBlocker(Mesh mesh, Matrix4x4 toModel)
    {
        var (low, high) = mesh.Bounds;
        var size = Matrix4x4.CreateScale(Vector3.Max((high - low) / 2, new(0.01f)));
        Matrix4x4.Invert(size * Matrix4x4.CreateTranslation((high + low) / 2) * toModel, out var inverse);
        return inverse;
    }

    private static Vector3[] MakeRays()
    {
        // A turn by this angle from each ray to the next spreads them evenly over the ball.
        const float GoldenAngle = 2.39996f;
        var rays = new Vector3[RayCount];
        for (var i = 0; i < RayCount; i++)
        {
            var y = 1 - 2 * (i + 0.5f) / RayCount;
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            rays[i] = new(MathF.Sqrt(1 - y * y) * cos, y, MathF.Sqrt(1 - y * y) * sin);
        }

        return rays;
    }
}
