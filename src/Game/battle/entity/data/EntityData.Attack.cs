namespace Game.Battle;

/// <summary>How hard the fighter hits, before a target's defences count.</summary>
public sealed partial class EntityData
{
    private const int BareHandsAttack = 20;

    public long GetAttackBase() => GetAttackBase(weaponAttack: 0);

    /// <summary>The fighter's attack with that of a weapon; percentages count for both.</summary>
    public long GetAttackBase(long weaponAttack)
    {
        // The weapon is added for a moment, so that the attribute's percentages count for it too.
        attribute.AttackValue.UpdateValueCount(weaponAttack);
        var value = attribute.AttackValue.Value;
        attribute.AttackValue.UpdateValueCount(-weaponAttack);
        return (long)(value * (1 + attribute.Attack_Value.Value));
    }

    public long GetAttack(long weaponAttack) => (long)((1 + HP2AttackRatio) * attribute.AttackModify.Value * GetAttackBase(weaponAttack));

    public int GetWeaponAttack() => GetAttackOf(m_Entity.m_Weapon?.m_Data);

    public int GetWeaponAttack([IdOf("Weapon_weapon")] int weaponID) =>
        GetAttackOf(LocalModelManager.Instance.Weapon_weapon.GetBeanById(weaponID));

    public int GetSprintAttack() => GetWeaponAttack(m_Entity.SprintWeaponID);

    /// <summary>The kind of damage that a touch deals: that of the weapon for charges, if it names one.</summary>
    public int GetDamageType(int damageType)
    {
        if (m_Entity.SprintWeaponID == 0)
            return damageType;
        var row = LocalModelManager.Instance.Weapon_weapon.GetBeanById(m_Entity.SprintWeaponID);
        return row is null or { DamageType: -1 } ? damageType : row.DamageType;
    }

    private int GetAttackOf(Weapon_weapon? row)
    {
        if (row is null)
            return BareHandsAttack;
        return m_Entity.IsBoos ? row.GetBossAttack() : row.Attack;
    }
}
