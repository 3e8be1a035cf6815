namespace ClientLogic.GameCommon;

public sealed partial class POS
{
    /// <summary>A scratch position: fill it and use it at once.</summary>
    public static POS GetIns() => Singletons.Get<POS>();

    public void Init(float x, float z) => Init(x, 0, z);

    public bool IsValid() => X + Z > 0.0001f;

    public void Fix(float min_x, float min_z, float max_x, float max_z)
    {
        X = ValueHelper.FIX_VALUE(X, min_x, max_x);
        Z = ValueHelper.FIX_VALUE(Z, min_z, max_z);
    }

    public float GetDist_Sqr(POS dest) => GetDist_Sqr(dest.X, dest.Z);

    public float GetDist_Sqr(float x, float z) => (x - X) * (x - X) + (z - Z) * (z - Z);

    public float GetDist_Sqrt(POS dest) => GetDist_Sqrt(dest.X, dest.Z);

    public float GetDist_Sqrt(float x, float z) => MathF.Sqrt(GetDist_Sqr(x, z));

    /// <summary>The direction to another point: 0 along X, positive towards Z.</summary>
    public float GetRadian(POS dest) => (float)Math.Atan2(dest.Z - Z, dest.X - X);

    public bool DistIsNear(POS dest, float check_dist) => GetDist_Sqr(dest) <= check_dist * check_dist;

    public bool DistIsFar(POS dest, float dist) => !DistIsNear(dest, dist);
}
