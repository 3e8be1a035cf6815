// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>Critical hits, with the skills that make them likelier or stronger.</summary>
public sealed partial class EntityData
{
    /// <summary>Drawn once for each soldier: it can always be killed at one blow, or never.</summary>
    public bool GetHeadShot() => throw new System.NotImplementedException();
    /// <summary>By how much a critical hit multiplies the damage.</summary>
    public float GetCritValue(in HitStruct hit) => throw new System.NotImplementedException();
    public void Get9004089CritRate(in HitStruct data, ref float critRate) => throw new System.NotImplementedException();
    public void Get9004101CritRate(in HitStruct data, ref float critRate) => throw new System.NotImplementedException();
    public void Get9004084CritHitratio(in HitStruct data, ref float critHitratio) => throw new System.NotImplementedException();
    public void Get9004085CritHitratio(in HitStruct data, ref float critHitratio) => throw new System.NotImplementedException();
    public bool GetKill4100010Hitrate(in HitStruct data, out float hitratio) => throw new System.NotImplementedException();
    /// <summary>A look of the hero's makes the first blow on an unhurt enemy critical.</summary>
    public bool CanFashionCrit() => throw new System.NotImplementedException();
    /// <summary>And sets it on fire.</summary>
    public void CanFashionFire() => throw new System.NotImplementedException();
}
