using System.Numerics;

namespace Engine.Models;

internal sealed partial class Mesh
{
    /// <summary>A round hose along a path: arms, tails, horns, bows. Radii are spread along the path; Flat squeezes the hose.</summary>
    private void AddLimb(Form form)
    {
        var usualSteps = form.Detail > 0 ? form.Detail : 2;
        var steps = fineness > 1 ? 5 : usualSteps;
        var path = form.Points.Length > 2 && !form.IsSharp ? SmoothPath(form.Points, steps) : form.Points;
        var thickest = form.Radii.Max();
        var sides = Math.Max(SidesFor(thickest * 2) - 3, thickest * fineness < 0.03f ? 3 : 4);
        Vector3 DirectionAt(int i) => Vector3.Normalize(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);

        var firstDirection = DirectionAt(0);
        var lastDirection = DirectionAt(path.Length - 1);
        var startRadius = form.Radii[0];
        var endRadius = form.Radii[^1];
        var side = MathF.Abs(firstDirection.Y) < 0.9f ? Vector3.Cross(firstDirection, Vector3.UnitY) : Vector3.UnitX;
        var rings = new List<int[]>();
        AddRoundEnd(path[0], firstDirection, startRadius, lean: -1);
        for (var i = 0; i < path.Length; i++)
        {
            var radius = Math.Max(RadiusAt(form.Radii, i / (path.Length - 1f)), 0.004f);
            rings.Add(AddHoseRing(path[i], DirectionAt(i), radius, lean: 0, sides, form.Flat, ref side));
        }

        AddRoundEnd(path[^1], lastDirection, endRadius, lean: 1);
        var tip = Add(path[0] - firstDirection * startRadius * 0.62f * form.Flat, -firstDirection);
        var tail = Add(path[^1] + lastDirection * Math.Max(endRadius * 0.62f * form.Flat, 0.004f), lastDirection);
        for (var i = 0; i < sides; i++)
        {
            var next = (i + 1) % sides;
            for (var j = 1; j < rings.Count; j++)
                AddQuad(rings[j - 1][i], rings[j - 1][next], rings[j][next], rings[j][i]);
            AddTriangle(rings[0][i], rings[0][next], tip);
            AddTriangle(rings[^1][i], rings[^1][next], tail);
        }

        // Thick ends are round: a smaller ring goes before and after the path.
        void AddRoundEnd(Vector3 end, Vector3 along, float radius, float lean)
        {
            if (radius * fineness > 0.06f)
                rings.Add(AddHoseRing(end + along * lean * radius * 0.45f * form.Flat,
                    along, radius * 0.7f, lean, sides, form.Flat, ref side));
        }
    }

    /// <summary>Adds a ring across the path; <paramref name="side"/> is carried along it, so that the hose does not twist.</summary>
    /// <param name="lean">1 or -1 at the ends, where the skin looks along the path too.</param>
    private int[] AddHoseRing(Vector3 centre, Vector3 along, float radius, float lean, int sides, float flat, ref Vector3 side)
    {
        side = Vector3.Normalize(side - along * Vector3.Dot(side, along));
        var up = Vector3.Cross(side, along);
        var ring = new int[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            var normal = Vector3.Normalize(side * cos + up * sin / flat);
            ring[i] = Add(centre + (side * cos + up * sin * flat) * radius, Vector3.Normalize(normal + along * lean));
        }

        return ring;
    }

    /// <summary>The radius after a part of the path.</summary>
    private static float RadiusAt(float[] radii, float pathPart)
    {
        if (radii.Length == 1)
            return radii[0];
        pathPart *= radii.Length - 1;
        var i = Math.Min((int)pathPart, radii.Length - 2);
        return float.Lerp(radii[i], radii[i + 1], pathPart - i);
    }
}
