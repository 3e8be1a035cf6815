namespace Game.Battle;

/// <summary>The kinds of shields, by what has given them. A hit empties them in this order.</summary>
public enum DAMAGE_ABSORPTION_SHELID_TYPE
{
    DAMAGE_ABSORPTION_SHELID_2 = 0,
    DAMAGE_ABSORPTION_SHELID_1 = 1,
    DAMAGE_ABSORPTION_SHELID_3 = 2,
    DAMAGE_ABSORPTION_SHELID_4 = 3,
    DAMAGE_ABSORPTION_SHELID_NUM = 4,
}

public sealed partial class EntityAttributeBase
{
    public void UpdateDamageAbsorptionShield(DAMAGE_ABSORPTION_SHELID_TYPE type, long value) =>
        DamageAbsorptionShield[(int)type].UpdateValueCount(value);

    public long GetDamageAbsorptionShieldValue(DAMAGE_ABSORPTION_SHELID_TYPE type) => DamageAbsorptionShield[(int)type].Value;

    public void RemoveDamageAbsorptionShield(DAMAGE_ABSORPTION_SHELID_TYPE type) =>
        UpdateDamageAbsorptionShield(type, -GetDamageAbsorptionShieldValue(type));

    /// <summary>Lets the shields take what they can of a hit, and returns what is left of it. Damage is below 0.</summary>
    public long ShieldAbsorptionDamageOnce(long damage)
    {
        if (damage >= 0)
            return damage;
        foreach (var shield in DamageAbsorptionShield)
        {
            var shieldLeft = shield.ValueCount;
            if (shieldLeft < 1)
                continue;
            if (-damage < shieldLeft)
            {
                shield.UpdateValueCount(damage);
                return 0;
            }

            shield.UpdateValueCount(-shieldLeft);
            damage += shieldLeft;
        }

        return damage;
    }
}
