using Game.Save;
using Game.Services;

namespace Game.Battle;

/// <summary>Shields that take damage before it reaches the hit points.</summary>
public sealed partial class EntityData
{
    private const int BreakEffect = 10007048;
    private const int BreakSound = 1040076;
    private const string BreakTip = "破甲！";

    /// <summary>The only absorbing shield that lasts until hits have used it up. The others end after some seconds.</summary>
    private const int LastingShield = (int)DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_4;

    private bool isShieldShown, isAbsorbShown;

    /// <summary>Each charge takes one whole hit. Shield_Count is how many were given, Shield_CurrentCount how many are left.</summary>
    public long Shield_Count { get; private set; }

    /// <inheritdoc cref="Shield_Count"/>
    public long Shield_CurrentCount { get; private set; }

    /// <summary>The points of the shield. While one is left, the shield takes a whole hit.</summary>
    public long Shield_CurrentHitValue { get; private set; }

    public long Absorb_CurrentHitValue { get; private set; }

    public long SuitAbsorb_CurrentHitValue { get; private set; }

    /// <summary>The effect that shows the shield, or the absorbing of damage. It is removed when the shield is used up.</summary>
    public Engine.SceneObject? mShieldObj { get; set; }

    /// <inheritdoc cref="mShieldObj"/>
    public Engine.SceneObject? mAbsorbObj { get; set; }

    public void AddShieldCount(long count)
    {
        Shield_Count += count;
        // A skill that is removed takes back only charges that are still there.
        Shield_CurrentCount = Math.Clamp(Shield_CurrentCount + count, 0, Math.Max(0, Shield_Count));
        UpdateShieldCount();
    }

    public void ResetShieldCount()
    {
        Shield_CurrentCount = Shield_Count;
        UpdateShieldCount();
    }

    /// <summary>Spends a charge on a hit that hurts; false when there is no charge.</summary>
    public bool GetCanShieldCount(in HitStruct data)
    {
        if (data.before_hit >= 0 || Shield_CurrentCount <= 0)
            return false;
        Shield_CurrentCount--;
        UpdateShieldCount();
        return true;
    }

    public void UpdateShieldCount()
    {
        NoteShield(nameof(Shield_CurrentCount), Shield_CurrentCount);
        m_Entity.Shield_CountAction?.Invoke(Shield_CurrentCount);
    }

    /// <summary>Gives the hero the shields that he had when the battle was interrupted.</summary>
    public void RestoreShields()
    {
        var notes = LocalSave.Instance.Notes;
        Shield_CurrentCount = notes.Get(nameof(Shield_CurrentCount), (int)Shield_CurrentCount);
        Shield_CurrentHitValue = notes.Get(nameof(Shield_CurrentHitValue), (int)Shield_CurrentHitValue);
        UpdateDamageAbsorptionShield(LastingShield, notes[nameof(LastingShield)]);
        UpdateShieldCount();
        UpdateShieldValue();
    }

    public long GetShield_CurrentHitValue() => Shield_CurrentHitValue;

    public void UpdateShieldValueChange(long change)
    {
        Shield_CurrentHitValue = Math.Max(0, Shield_CurrentHitValue + change);
        UpdateShieldValue();
    }

    public void ResetShieldHitValue()
    {
        Shield_CurrentHitValue = attribute.Shield.Value;
        UpdateShieldValue();
    }

    /// <summary>
    /// Lets the shield take a whole hit, however large, and returns the damage that it took. Two attributes lower what the hit costs the
    /// shield; <paramref name="absorbed"/> gets the points that they have saved.
    /// </summary>
    public long GetShieldHitValue(long inputValue, ref long absorbed)
    {
        if (Shield_CurrentHitValue < 1)
            return 0;
        var cost = inputValue;
        if (attribute.ShieldAbsorbValue.Value >= 1)
        {
            cost = Math.Max(1, cost - attribute.ShieldAbsorbValue.Value);
            absorbed = inputValue - cost;
        }

        if (attribute.ShieldAbsorbValuePercent.Value > 0)
        {
            cost = Math.Max(1, cost - (long)MathF.Ceiling(attribute.ShieldAbsorbValuePercent.Value * cost));
            absorbed = inputValue - cost;
        }

        Shield_CurrentHitValue = Math.Max(0, Shield_CurrentHitValue - cost);
        UpdateShieldValue();
        return inputValue;
    }

    public void UpdateShieldValue()
    {
        NoteShield(nameof(Shield_CurrentHitValue), Shield_CurrentHitValue);
        UpdateHealthBar();
        OnShieldObjUpdate();
    }

    public void OnShieldObjUpdate()
    {
        if (UpdateShieldSkin(Shield_CurrentHitValue, ref isShieldShown, mShieldObj))
            m_Entity.m_HPSlider?.ShowTips(BreakTip);
    }

    public void OnAbsorbObjUpdate() => UpdateShieldSkin(Absorb_CurrentHitValue, ref isAbsorbShown, mAbsorbObj);

    /// <summary>The four absorbing shields take a hit one after the other; returns what is left of it. Damage is below 0.</summary>
    public long ShieldAbsorptionDamageOnce(long damage)
    {
        if (damage >= 0)
            return damage;
        var damageLeft = attribute.ShieldAbsorptionDamageOnce(damage);
        if (damageLeft != damage)
            NoteLastingShield();
        m_Entity.OnShieldAbsorptionValueUpdate?.Invoke(-1, damageLeft - damage);
        return damageLeft;
    }

    public void UpdateDamageAbsorptionShield(int shieldType, long value)
    {
        if (attribute is null)
            return;
        attribute.UpdateDamageAbsorptionShield((DAMAGE_ABSORPTION_SHELID_TYPE)shieldType, value);
        NoteLastingShield();
        m_Entity.OnShieldAbsorptionValueUpdate?.Invoke(shieldType, value);
    }

    public long GetDamageAbsorptionShieldValue(int shieldType) =>
        attribute?.GetDamageAbsorptionShieldValue((DAMAGE_ABSORPTION_SHELID_TYPE)shieldType) ?? 0;

    public void RemoveDamageAbsorptionShield(int shieldType)
    {
        var value = GetDamageAbsorptionShieldValue(shieldType);
        attribute?.RemoveDamageAbsorptionShield((DAMAGE_ABSORPTION_SHELID_TYPE)shieldType);
        m_Entity.OnShieldAbsorptionValueUpdate?.Invoke(shieldType, value);
    }

    /// <summary>
    /// Notes what is left of the hero's shield, for a battle that is interrupted. While the hero is being made or removed,
    /// nothing is noted.
    /// </summary>
    private void NoteShield(string noteKey, long pointsLeft)
    {
        if (m_Entity == GameLogic.Self && m_Entity.IsInit && !LocalSave.Instance.Resumption.CheckOffer())
            LocalSave.Instance.Notes[noteKey] = (int)pointsLeft;
    }

    private void NoteLastingShield() => NoteShield(nameof(LastingShield), GetDamageAbsorptionShieldValue(LastingShield));

    private void UpdateHealthBar() => m_Entity.m_HPSlider?.UpdateHP();

    /// <summary>Shows the golden skin while a shield has points; true when it has just burst.</summary>
    private bool UpdateShieldSkin(long value, ref bool isShown, Engine.SceneObject? effect)
    {
        if ((value >= 1) == isShown || value < 0)
            return false;
        isShown = value >= 1;
        m_Entity.m_Body?.ShowShieldShader(isShieldShown || isAbsorbShown);
        if (isShown)
            return false;
        if (effect is not null)
            GameLogic.EffectCache(effect);
        GameLogic.PlayEffect(BreakEffect, m_Entity.position);
        SoundManager.Instance?.PlayAtPos(BreakSound, m_Entity.position);
        return true;
    }
}
