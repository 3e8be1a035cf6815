// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Game.Services;

namespace Game.Battle;
/// <summary>What eats damage before it reaches the hit points.</summary>
public sealed partial class EntityData
{
    /// <summary>Charges of which each swallows one hit whole: all that were given, and those that are left.</summary>
    public long Shield_Count { get; private set; } = default !;
    /// <inheritdoc cref = "Shield_Count"/>
    public long Shield_CurrentCount { get; private set; } = default !;
    /// <summary>While a point is left, it takes a whole hit.</summary>
    public long Shield_CurrentHitValue { get; private set; } = default !;
    public long Absorb_CurrentHitValue { get; private set; } = default !;
    public long SuitAbsorb_CurrentHitValue { get; private set; } = default !;
    /// <summary>Effects that go when the shield or the absorbing breaks.</summary>
    public Engine.SceneObject? mShieldObj { get; set; } = default !;
    /// <inheritdoc cref = "mShieldObj"/>
    public Engine.SceneObject? mAbsorbObj { get; set; } = default !;

    public void AddShieldCount(long count) => throw new System.NotImplementedException();
    public void ResetShieldCount() => throw new System.NotImplementedException();
    /// <summary>Spends a charge on a hit that hurts; false when there is none.</summary>
    public bool GetCanShieldCount(in HitStruct data) => throw new System.NotImplementedException();
    public void UpdateShieldCount() => throw new System.NotImplementedException();
    public void AddShieldCountAction(Action<long> listener) => throw new System.NotImplementedException();
    public void RemoveShieldCountAction(Action<long> listener) => throw new System.NotImplementedException();
    public long GetShield_CurrentHitValue() => throw new System.NotImplementedException();
    public void UpdateShieldValueChange(long change) => throw new System.NotImplementedException();
    public void ResetShieldHitValue() => throw new System.NotImplementedException();
    /// <summary>
    /// Lets the shield take a hit, however large; answers how much it took. Two attributes let it pay for a part only, and
    /// <paramref name = "absorptionvalue"/> is the part that it got for nothing.
    /// </summary>
    public long GetShieldHitValue(long input_value, ref long absorptionvalue) => throw new System.NotImplementedException();
    public void UpdateShieldValue() => throw new System.NotImplementedException();
    public void OnShieldObjUpdate() => throw new System.NotImplementedException();
    public void OnAbsorbObjUpdate() => throw new System.NotImplementedException();
    /// <summary>The four absorbing shields eat a hit one after the other; answers what is left of it. Damage is below 0.</summary>
    public long ShieldAbsorptionDamageOnce(long damage) => throw new System.NotImplementedException();
    public void UpdateDamageAbsorptionShield(int shield_type, long value) => throw new System.NotImplementedException();
    public long GetDamageAbsorptionShieldValue(int shield_type) => throw new System.NotImplementedException();
    public void RemoveDamageAbsorptionShield(int shield_type) => throw new System.NotImplementedException();
    public long GetTotalDamageAbsorptionShieldValue() => throw new System.NotImplementedException();
}
