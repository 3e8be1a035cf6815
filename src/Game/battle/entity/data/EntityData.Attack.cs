namespace Game.Battle;

/// <summary>How hard the fighter hits, before it meets anybody.</summary>
public sealed partial class EntityData
{
    private const int BareHands = 20;

    public long GetAttackBase() => GetAttackBase(0);

    /// <summary>The fighter's attack with that of a weapon; percentages count for both.</summary>
    public long GetAttackBase(long attack)
    {
        attribute.AttackValue.UpdateValueCount(attack);
        var value = attribute.AttackValue.Value;
        attribute.AttackValue.UpdateValueCount(-attack);
        return (long)(value * (1 + attribute.Attack_Value.Value));
    }

    public long GetAttack(long attack) => (long)((1 + HP2AttackRatio) * attribute.AttackModify.Value * GetAttackBase(attack));

    public int GetWeaponAttack() => AttackOf(m_Entity.m_Weapon?.m_Data);

    public int GetWeaponAttack([IdOf("Weapon_weapon")] int weaponid) => AttackOf(LocalModelManager.Instance.Weapon_weapon.GetBeanById(weaponid));

    public int GetSprintAttack() => GetWeaponAttack(m_Entity.SprintWeaponID);

    /// <summary>What a touch counts as: the weapon of a charge may say something else.</summary>
    public int GetDamageType(int damage_type) =>
        m_Entity.SprintWeaponID != 0 && LocalModelManager.Instance.Weapon_weapon.GetBeanById(m_Entity.SprintWeaponID) is { DamageType: not -1 } row ? row.DamageType : damage_type;

    public float GetSuitOtherHurt() => (long)(HeroArgs<float>("SkillAlone1021013", "hitratio") * (GameLogic.Self?.m_EntityData.CurrentHP ?? 0));

    /// <summary>A skill hits the harder the more the hero is hurt.</summary>
    public bool GetKill4100011Hurt(in HitStruct data, out float hurt)
    {
        var lost = GameLogic.Self?.m_EntityData is { } hero ? hero.MaxHP - hero.CurrentHP : 0;
        hurt = lost * (data.source?.m_EntityData.GetArgs<float>("SkillAlone4100011", "hitratio") ?? 0);
        return hurt != 0;
    }

    private int AttackOf(Weapon_weapon? row) => row is null ? BareHands : m_Entity.IsBoos ? row.GetBossAttack() : row.Attack;
}
