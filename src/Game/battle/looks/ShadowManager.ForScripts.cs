/*
 * Holds the shadow settings that the other methods of ShadowManager write, and lets scripts change
 * them or return to the defaults.
 */
using System.Numerics;

namespace Engine.Render;

public sealed partial class ShadowManager
{
    private const float Distance = 20;

    /// <summary>
    /// Null until SetFollowTrans is called, which ShadowCaster does when it is enabled.
    /// </summary>
    public Transform? m_FollowTarget { get; private set; }

    /// <summary>World units around the followed body.</summary>
    public float m_CastRange { get; private set; } = DEFAULT_RANGE;

    public float m_Strength { get; private set; } = DEFAULT_STRENGTH;

    public float m_Resolution { get; private set; } = DEFAULT_QUALITY;

    /// <summary>How far the light sees.</summary>
    public float Far { get; private set; } = Distance;

    /// <summary>
    /// Euler angles; SetCastAngle stores them as given, and ShadowCaster replaces the default in
    /// its Start.
    /// </summary>
    public Vector3 m_CanstAngle { get; private set; } = DEFAULT_CAST_ANGLE;

    public void SetDefaultCastRange() => SetCastRange(DEFAULT_RANGE);

    public void SetDefaultCastAngle() => m_CanstAngle = DEFAULT_CAST_ANGLE;

    /// <summary>
    /// Z is dropped, so the direction survives only in the X and Y angles.
    /// </summary>
    public void SetCastDirection(Vector3 direction) => m_CanstAngle = Angles.ToEuler(Angles.LookRotation(direction)) with { Z = 0 };

    public void SetShadowQuality(float quality) => m_Resolution = quality;

    public void SetDefaultShadowQuality() => SetShadowQuality(DEFAULT_QUALITY);

    public void SetDefaultStrength() => SetShadowStrength(DEFAULT_STRENGTH);

    public void SetFarTemp(float far) => Far = far;

    public void RecoverFar() => Far = Distance + 10;
}
