// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>Two stores that take damage from the hero, one from skills and one from suits. They outlast an interrupted battle.</summary>
public sealed partial class EntityData
{
    public void InitAbsorbDamage() => throw new System.NotImplementedException();
    public void InitSuitAbsorbDamage() => throw new System.NotImplementedException();
    public void DeInitAbsorbDamage() => throw new System.NotImplementedException();
    public void DeInitSuitAbsorbDamage() => throw new System.NotImplementedException();
    public void UpdateAbsorbValueChange(long change) => throw new System.NotImplementedException();
    public void UpdateSuitAbsorbValueChange(long change) => throw new System.NotImplementedException();
    public void ResetAbsorbHitValue() => throw new System.NotImplementedException();
    public void ResetSuitAbsorbHitValue() => throw new System.NotImplementedException();
    public long GetAbsorb_CurrentHitValue() => throw new System.NotImplementedException();
    public long GetSuitAbsorb_CurrentHitValue() => throw new System.NotImplementedException();
    /// <summary>Takes what it can of a hit; answers how much that was.</summary>
    public long GetAbsorbHitValue(long input_value) => throw new System.NotImplementedException();
    /// <inheritdoc cref = "GetAbsorbHitValue"/>
    public long GetSuitAbsorbHitValue(long input_value) => throw new System.NotImplementedException();
    public void UpdateAbsorbValue() => throw new System.NotImplementedException();
    public void UpdateSuitAbsorbValue() => throw new System.NotImplementedException();
}
