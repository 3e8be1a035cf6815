/*
 * Keeps what is left in each store as a running number beside the attribute that sets its size.
 * Init subscribes to the attribute's changes and fills the store; from then on changes, resets and
 * hits go through SetAbsorb or SetSuitAbsorb, which floor the number at 0, note it in the save and
 * refresh the display. Each Init needs its DeInit, since a second subscription would count every
 * change twice.
 */
using Game.Save;

namespace Game.Battle;

/// <summary>Two stores that take damage from the hero, one from skills and one from suits. They outlast an interrupted battle.</summary>
public sealed partial class EntityData
{
    public void InitAbsorbDamage()
    {
        attribute.Absorb_ValueAction += UpdateAbsorbValueChange;
        // Set directly rather than through SetAbsorb, so filling the store here leaves the number
        // in Notes untouched.
        Absorb_CurrentHitValue = attribute.AbsorbDamage.Value;
        UpdateAbsorbValue();
    }

    public void InitSuitAbsorbDamage()
    {
        attribute.SuitAbsorb_ValueAction += UpdateSuitAbsorbValueChange;
        SuitAbsorb_CurrentHitValue = attribute.SuitAbsorbDamage.Value;
        UpdateSuitAbsorbValue();
    }

    public void DeInitAbsorbDamage() => attribute.Absorb_ValueAction -= UpdateAbsorbValueChange;

    public void DeInitSuitAbsorbDamage() => attribute.SuitAbsorb_ValueAction -= UpdateSuitAbsorbValueChange;

    /// <summary>
    /// The change is added to what is left, not to the full size: with 30 left, a change of -50
    /// ends at 0.
    /// </summary>
    public void UpdateAbsorbValueChange(long change) => SetAbsorb(Absorb_CurrentHitValue + change);

    public void UpdateSuitAbsorbValueChange(long change) => SetSuitAbsorb(SuitAbsorb_CurrentHitValue + change);

    public void ResetAbsorbHitValue() => SetAbsorb(attribute.AbsorbDamage.Value);

    public void ResetSuitAbsorbHitValue() => SetSuitAbsorb(attribute.SuitAbsorbDamage.Value);

    public long GetAbsorb_CurrentHitValue() => Absorb_CurrentHitValue;

    public long GetSuitAbsorb_CurrentHitValue() => SuitAbsorb_CurrentHitValue;

    /// <summary>Takes as much of a hit as the store can; returns how much that was.</summary>
    public long GetAbsorbHitValue(long inputValue)
    {
        var taken = GetAbsorbedPart(Absorb_CurrentHitValue, inputValue);
        // An empty store skips the save and the refresh.
        if (Absorb_CurrentHitValue >= 1)
            SetAbsorb(Absorb_CurrentHitValue - taken);
        return taken;
    }

    /// <inheritdoc cref="GetAbsorbHitValue"/>
    public long GetSuitAbsorbHitValue(long inputValue)
    {
        var taken = GetAbsorbedPart(SuitAbsorb_CurrentHitValue, inputValue);
        if (SuitAbsorb_CurrentHitValue >= 1)
            SetSuitAbsorb(SuitAbsorb_CurrentHitValue - taken);
        return taken;
    }

    public void UpdateAbsorbValue()
    {
        UpdateHealthBar();
        OnAbsorbObjUpdate();
    }

    public void UpdateSuitAbsorbValue() => UpdateHealthBar();

    /// <summary>
    /// The smaller of store and hit: 80 against 50 gives 50, 30 against 50 gives 30. The inner Max
    /// turns a negative hit into 0, as Clamp throws when its upper bound is below the lower.
    /// </summary>
    private static long GetAbsorbedPart(long store, long hit) => Math.Clamp(store, 0, Math.Max(0, hit));

    private void SetAbsorb(long value)
    {
        Absorb_CurrentHitValue = Math.Max(0, value);
        LocalSave.Instance.Notes[nameof(Absorb_CurrentHitValue)] = (int)Absorb_CurrentHitValue;
        UpdateAbsorbValue();
    }

    private void SetSuitAbsorb(long value)
    {
        SuitAbsorb_CurrentHitValue = Math.Max(0, value);
        LocalSave.Instance.Notes[nameof(SuitAbsorb_CurrentHitValue)] = (int)SuitAbsorb_CurrentHitValue;
        UpdateSuitAbsorbValue();
    }
}
