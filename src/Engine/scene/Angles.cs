using System.Numerics;

namespace Engine;

/// <summary>Angles in degrees, headings on the ground, and rotations.</summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static Quaternion ToRotation(Vector3 euler) =>
        Quaternion.CreateFromYawPitchRoll(euler.Y * ToRadians, euler.X * ToRadians, euler.Z * ToRadians);

    /// <summary>Each angle from 0 to below 360; x is between -90 and 90, written as 270 to 360 where it is negative.</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(rotation);
        var pitch = MathF.Asin(Math.Clamp(-m.M32, -1, 1));
        // Looking straight up or down, turning about z and about y is the same: all of it counts as y.
        var isUpright = MathF.Abs(m.M32) > 0.99999f;
        var yaw = isUpright ? MathF.Atan2(-m.M13, m.M11) : MathF.Atan2(m.M31, m.M33);
        var roll = isUpright ? 0 : MathF.Atan2(m.M12, m.M22);
        return new(Wrap(pitch * ToDegrees), Wrap(yaw * ToDegrees), Wrap(roll * ToDegrees));
    }

    /// <summary>The rotation that looks along a direction, upright.</summary>
    public static Quaternion LookRotation(Vector3 direction)
    {
        var flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        return flat == 0 && direction.Y == 0
            ? Quaternion.Identity
            : Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), -MathF.Atan2(direction.Y, flat), 0);
    }

    /// <summary>The unit step on the ground along a heading.</summary>
    public static Vector3 Direction(float heading)
    {
        var (sin, cos) = MathF.SinCos(heading * ToRadians);
        return new(sin, 0, cos);
    }

    /// <summary>The heading of a direction on the ground, from 0 to below 360.</summary>
    public static float Heading(Vector3 direction) => Wrap(MathF.Atan2(direction.X, direction.Z) * ToDegrees);

    /// <summary>The shortest way from one angle to another, from -180 to 180.</summary>
    public static float Between(float from, float to)
    {
        var turn = Wrap(to - from);
        return turn > 180 ? turn - 360 : turn;
    }

    /// <summary>The same angle from 0 to below 360.</summary>
    public static float Wrap(float angle)
    {
        angle %= 360;
        // A tiny negative angle plus 360 rounds to 360 itself.
        return angle < 0 ? (angle + 360) % 360 : angle;
    }
}
