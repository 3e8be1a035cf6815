namespace Game.Battle;

/// <summary>The damage of the area. It comes from the maker's weapon, unless the maker sets it.</summary>
public partial class SkillAloneAttrGoodBase
{
    private const int BareHandsAttack = 20;

    private long entityBeforeHit;
    private bool forceBeforeHit;
    private int inputDamage;

    /// <summary>The weapon whose attack counts; 0 until it is known.</summary>
    [IdOf("Weapon_weapon")] public int mWeaponID { get; set; }

    /// <summary>The <see cref="DamageKind"/> of its hits.</summary>
    protected int damage_type { get; private set; } = DamageKind.Skill;

    protected Action<EntityBase>? OnAttackAction { get; private set; }

    /// <summary>Uses the maker's weapon, or that of its character, if no weapon is set.</summary>
    public void SetDefaultWeapon()
    {
        if (mWeaponID == 0 && m_Entity.Exists())
            mWeaponID = m_Entity.m_Weapon?.m_Data?.WeaponID ?? 0;
        if (mWeaponID == 0 && m_Entity.Exists())
            mWeaponID = Math.Max(0, m_Entity.m_Data?.WeaponID ?? 0);
    }

    public void SetWeapon([IdOf("Weapon_weapon")] int weaponID) => mWeaponID = weaponID;

    public void SetHitType(int hitType) => damage_type = hitType;

    /// <param name="hit">Below 0 for damage.</param>
    /// <param name="force">Whether this damage counts even while the maker exists.</param>
    public void SetEntityBeforehit(long hit, bool force)
    {
        entityBeforeHit = hit;
        forceBeforeHit = force;
    }

    public void SetInputDamage(int damage) => inputDamage = damage;

    /// <summary>Sets what is called after each hit.</summary>
    public void SetAttackAction(Action<EntityBase>? call) => OnAttackAction = call;

    protected virtual void AttackByArg(EntityBase entity) => Attack(entity, GetArgs(0, 1f));

    protected virtual void Attack(EntityBase entity, float hitRatio)
    {
        SetDefaultWeapon();
        var isForced = forceBeforeHit && entityBeforeHit != 0;
        if (m_Entity.Exists())
            Hit(entity, isForced ? entityBeforeHit : -CalculateDamage(m_Entity, hitRatio));
        else if (entityBeforeHit != 0)
            Hit(entity, entityBeforeHit);
        else if (mWeaponID == 0)
            Hit(entity, -(long)(hitRatio * BareHandsAttack));
        else if (LocalModelManager.Instance.Weapon_weapon.GetBeanById(mWeaponID) is { } weapon)
            HitWithWeapon(weapon, entity, hitRatio);
    }

    /// <summary>Calculates the damage of the maker's weapon. From now on the area hits with the kind of damage of that weapon.</summary>
    private long CalculateDamage(EntityBase maker, float hitRatio)
    {
        var data = maker.m_EntityData;
        long attack = BareHandsAttack;
        if (mWeaponID != 0)
        {
            attack = data.GetWeaponAttack(mWeaponID);
            damage_type = data.GetDamageType(damage_type);
        }

        if (maker.SprintWeaponID != 0)
        {
            attack = data.GetSprintAttack();
            damage_type = data.GetDamageType(damage_type);
        }

        return (long)(data.GetAttack(attack) * hitRatio);
    }

    /// <summary>Hits with the weapon alone, because the maker does not exist any more.</summary>
    private void HitWithWeapon(Weapon_weapon weapon, EntityBase entity, float hitRatio)
    {
        if (weapon.DamageType != -1)
            damage_type = weapon.DamageType;
        if (weapon.Attack > 0)
            Hit(entity, -(long)(weapon.Attack * hitRatio));
        if (weapon.DebuffID is 0 or -1)
            return;
        GameLogic.SendBuff(entity, weapon.DebuffID, mSkillLevel);
        OnAttackAction?.Invoke(entity);
    }

    private void Hit(EntityBase entity, long damage)
    {
        GameLogic.SendHit_Damage(damage_type, entity, m_Entity.Exists() ? m_Entity : null,
            damage, skillType: mSkillType);
        OnAttackAction?.Invoke(entity);
    }
}
