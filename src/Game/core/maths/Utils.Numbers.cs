using System.Numerics;
using Game.Services;

namespace Qel.Util;

public static partial class Utils
{
    /// <summary>Cuts off all but one decimal.</summary>
    public static float GetFloat1(float f) => (int)(f * 10) / 10f;

    public static float GetFloat2(float f) => (int)(f * 100) / 100f;

    public static float GetFloat3(float f) => (int)(f * 1000) / 1000f;

    public static int Ceil(float value) => MathQel.CeilToInt(value);

    public static int Floor(float value) => MathQel.FloorToInt(value);

    /// <summary>True so often as the number has its place between the two limits. The battle's chance takes no part in it.</summary>
    public static bool GetRatioIntResult(int compare_val, int min, int max) => GameRandom.Range(min, max) < compare_val;

    /// <summary>The heading of a direction: 0 ahead, 90 to the right.</summary>
    public static float getAngle(float x, float y) => GetFloat2((-MathF.Atan2(y, x) * Angles.ToDegrees + 90 + 360) % 360);

    public static float getAngle(Vector2 dir) => getAngle(dir.X, dir.Y);

    public static float getAngle(Vector3 dir) => getAngle(dir.X, dir.Z);

    /// <summary>The step of length 1 along a heading.</summary>
    public static Vector3 GetDirection(float angle) => new(MathQel.Sin(angle), 0, MathQel.Cos(angle));

    /// <summary>The angle of one of several bullets that fan out evenly; a single one flies straight on.</summary>
    public static float GetBulletAngle(int current, int count, float allangle)
    {
        if (allangle >= 360)
            SdkManager.CrashReport("Utils.GetBulletAngle", $"allangle：{allangle} >= 360f!!!");
        return count <= 1 ? 0 : allangle / (count - 1) * current - allangle / 2;
    }
}
