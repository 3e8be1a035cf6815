// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>A fighter flies back for a moment after a hit, slower and slower.</summary>
public sealed class KnockBack
{
    /// <summary>One at a time: a second hit does not begin it anew.</summary>
    public void Start(EntityBase entity, float backRatio) => throw new System.NotImplementedException();
    public void Step(EntityBase entity) => throw new System.NotImplementedException();
    /// <summary>A shield held in front takes most of a bullet that comes towards it.</summary>
    public static HittedData ShieldFront(HittedData data, float facing, float bulletangle) => throw new System.NotImplementedException();
    /// <summary>A bullet that flies the way in which somebody looks meets the back.</summary>
    public static bool IsFromBehind(float facing, float bulletangle) => throw new System.NotImplementedException();
}
