using System.Numerics;
using Game.Services;

namespace Qel.Util;

public static partial class Utils
{
    /// <summary>Cuts a number off after two decimals.</summary>
    public static float GetFloat2(float value) => (int)(value * 100) / 100f;

    /// <summary>The heading of a direction in degrees: 0 ahead, 90 to the right.</summary>
    public static float getAngle(float x, float y) => GetFloat2((-MathF.Atan2(y, x) * Angles.ToDegrees + 90 + 360) % 360);

    public static float getAngle(Vector3 direction) => getAngle(direction.X, direction.Z);

    /// <summary>The step of length 1 along a heading.</summary>
    public static Vector3 GetDirection(float angle) => new(MathQel.Sin(angle), 0, MathQel.Cos(angle));

    /// <summary>The angle of one of several bullets that fan out evenly; a single one flies straight on.</summary>
    public static float GetBulletAngle(int bulletIndex, int count, float fanWidth)
    {
        if (fanWidth >= 360)
            SdkManager.CrashReport("Utils.GetBulletAngle", $"allangle：{fanWidth} >= 360f!!!");
        return count <= 1 ? 0 : fanWidth / (count - 1) * bulletIndex - fanWidth / 2;
    }
}
