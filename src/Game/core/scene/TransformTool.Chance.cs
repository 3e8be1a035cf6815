using System.Numerics;

namespace Game.Core;

/// <summary>Directions and places by chance, which comes from <see cref="GameRandom"/>, never from the battle's own.</summary>
public static partial class TransformTool
{
    public static Vector2 GetOnSphereRandomPoint2D(float radius)
    {
        var (sin, cos) = MathF.SinCos(GameRandom.Range(0, MathF.Tau));
        return new(cos * radius, sin * radius);
    }

    /// <summary>A point on the disc that stands upright on a direction.</summary>
    public static Vector3 GetRandomVectorInCycle(Vector3 up, float radius) =>
        Vector3.Transform(Angles.Direction(GameRandom.Range(0f, 360f)) * MathF.Sqrt(GameRandom.Value) * radius, FromTo(Vector3.UnitY, up));

    /// <summary>A way within an angle to both sides of a direction, with a length between the two.</summary>
    public static Vector3 GetRandomDirectionSectorXZ(Vector3 direction, float angle, float minDistance, float maxDistance) =>
        Turned(direction, GameRandom.Range(-angle / 2, angle / 2)) * GameRandom.Range(minDistance, maxDistance);

    /// <summary>Ways of one length that spread over an angle, from its left edge on, each by chance a little further to the right.</summary>
    public static Vector3[] GetRandomDirectionPoint(Vector3 direction, float angle, float Distance, int count)
    {
        var ways = new Vector3[count];
        var turn = -angle / 2;
        for (var i = 0; i < count; i++)
        {
            ways[i] = Turned(direction, turn) * Distance;
            // A single way has no step to the next one.
            if (count > 1)
                turn = GameRandom.Range(turn, (turn + angle / (count / 2)) % (angle / 2));
        }

        return ways;
    }

    /// <summary>A direction that misses another one a little, up, down and to the sides.</summary>
    public static Vector3 GetRandomAngleDirection(Vector3 direction, float randomAngle)
    {
        var miss = Angles.ToRotation(new(GameRandom.Range(-randomAngle, randomAngle), GameRandom.Range(-randomAngle, randomAngle), 0));
        return Vector3.Transform(Vector3.Transform(Vector3.UnitZ, miss), Angles.Look(direction));
    }

    /// <summary>The ends of so many equal parts between two numbers.</summary>
    public static float[] GetPartValue(float min, float max, int count) => [.. Enumerable.Range(1, count).Select(i => min + (max - min) * i / count)];

    /// <summary>Some of these ends by chance, in steps of two to four, round again after the last.</summary>
    public static float[] GetRadomValues(float min, float max, int Count, int radomCount)
    {
        var (parts, values, low) = (GetPartValue(min, max, Count), new float[radomCount], 1);
        for (var i = 0; i < radomCount; i++)
        {
            var drawn = GameRandom.Range(low, (low + 3) % Count);
            values[i] = parts[drawn % Count];
            low = (drawn + 2) % Count;
        }

        return values;
    }

    /// <summary>The direction turned to the right, with length 1; one without a length stays so.</summary>
    private static Vector3 Turned(Vector3 direction, float angle) =>
        direction.Length() > 1e-5f ? Vector3.Normalize(GetRotateVector(direction, Vector3.UnitY, angle)) : Vector3.Zero;
}
