/*
 * Measures circles in a plane and in space and finds points on them by angle. The flat circle can
 * also test a point and grow in place around another; the one in space is fixed once built. Its
 * constructor has the basis helper derive two axes from the normal, and Eval turns from the first
 * towards the second.
 */
using System.Numerics;

namespace Game.Core;

/// <summary>A circle in a plane.</summary>
public struct Circle2d(Vector2 center, float radius)
{
    public Vector2 Center = center;
    public float Radius = radius;

    [ForScripts]
    public readonly float CalcPerimeter() => MathF.Tau * Radius;

    [ForScripts]
    public readonly float CalcArea() => MathF.PI * Radius * Radius;

    /// <summary>The point at an angle in radians.</summary>
    [ForScripts]
    public readonly Vector2 Eval(float radians) => Eval(radians, Radius);

    [ForScripts]
    public readonly Vector2 Eval(float radians, float radius) => Center + radius * new Vector2(MathF.Cos(radians), MathF.Sin(radians));

    /// <summary>
    /// Compares squares, which spares the root; the border counts.
    /// </summary>
    [ForScripts]
    public readonly bool Contains(Vector2 point) => Vector2.DistanceSquared(point, Center) <= Radius * Radius;

    /// <summary>Grows until it holds the other circle as well.</summary>
    [ForScripts]
    public void Include(Circle2d circle)
    {
        var offset = circle.Center - Center;
        var radiusDifference = circle.Radius - Radius;
        // True when one circle already holds the other, also when both are the same. Past this,
        // length is above zero and can divide.
        if (radiusDifference * radiusDifference >= offset.LengthSquared())
        {
            if (radiusDifference >= 0)
                this = circle;
            return;
        }

        var length = offset.Length();
        // Radii 1 and 2 at distance 5: the centre moves (5 + 1) / 2 = 3 and the radius becomes 4.
        Center += offset * ((length + radiusDifference) / (2 * length));
        Radius = (length + Radius + circle.Radius) / 2;
    }
}

/// <summary>A circle in space.</summary>
public readonly struct Circle3d
{
    public readonly Vector3 Center;
    public readonly Vector3 Axis0;
    public readonly Vector3 Axis1;
    public readonly Vector3 Normal;
    public readonly float Radius;

    /// <summary>
    /// The normal must have length 1, or Axis1 takes on its length and Eval no longer gives a
    /// circle.
    /// </summary>
    public Circle3d(Vector3 center, Vector3 normal, float radius)
    {
        Center = center;
        Normal = normal;
        Radius = radius;
        Vector3ex.CreateOrthonormalBasis(out Axis0, out Axis1, normal);
    }

    [ForScripts]
    public float CalcPerimeter() => MathF.Tau * Radius;

    [ForScripts]
    public float CalcArea() => MathF.PI * Radius * Radius;

    [ForScripts]
    public Vector3 Eval(float radians) => Eval(radians, Radius);

    [ForScripts]
    public Vector3 Eval(float radians, float radius) => Center + radius * (MathF.Cos(radians) * Axis0 + MathF.Sin(radians) * Axis1);
}

public static class Vector3ex
{
    /// <summary>Makes two unit vectors u and v, which are at right angles to w and to each other.</summary>
    public static void CreateOrthonormalBasis(out Vector3 u, out Vector3 v, Vector3 w)
    {
        // Leaving out the smaller of X and Y keeps u from being zero for any w but zero.
        u = MathF.Abs(w.X) >= MathF.Abs(w.Y) ? new(-w.Z, 0, w.X) : new(0, w.Z, -w.Y);
        u *= Mathfex.InvSqrt(u.LengthSquared());
        v = Vector3.Cross(w, u);
    }
}
