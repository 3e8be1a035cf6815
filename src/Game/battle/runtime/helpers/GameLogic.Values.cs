namespace Game.Battle;

/// <summary>Calculates damage, health and experience.</summary>
public static partial class GameLogic
{
    private static EntityAttributeBase? HeroAttribute => Self.Exists() ? Self.m_EntityData?.attribute : null;

    public static long GetHeroAttackBase(float hitRatio) => (long)((HeroAttribute?.AttackValue.ValueCount ?? 0) * hitRatio);

    public static long GetHeroHpBase() => HeroAttribute?.HPValue.ValueCount ?? 0;

    /// <summary>The hero's damage, with or without its weapon.</summary>
    public static long GetHeroBeforehit(float hitRatio, bool checkWeapon)
    {
        if (HeroAttribute is null)
            return 0;
        var weaponAttack = checkWeapon ? Self!.m_Weapon?.m_Data?.Attack ?? 0 : 0;
        return (long)(Self!.m_EntityData.GetAttack(weaponAttack) * hitRatio);
    }

    public static int GetDefaultWeapon(EntityBase? entity) => entity?.m_Data?.WeaponID ?? 0;

    public static int GetWeaponAttack([IdOf("Weapon_weapon")] int weaponID) => Math.Max(0, FindWeaponRow(weaponID)?.Attack ?? 0);

    /// <summary>
    /// The <see cref="DamageKind"/> of a weapon's blasts. Weapons for charges have none, so their blasts count as those of a skill.
    /// </summary>
    public static int GetWeaponDamageType([IdOf("Weapon_weapon")] int weaponID)
    {
        var kind = FindWeaponRow(weaponID)?.DamageType ?? 0;
        return kind > 0 ? kind : DamageKind.Skill;
    }

    /// <summary>A fighter's damage with the weapon of its character.</summary>
    public static long GetEntityBeforehit(EntityBase? entity, float hitRatio)
    {
        if (entity?.m_EntityData is not { } data)
            return 0;
        var weaponAttack = GetWeaponAttack(GetDefaultWeapon(entity));
        return (long)(data.GetAttack(weaponAttack) * hitRatio);
    }

    /// <summary>The health that a monster will have in this room.</summary>
    public static long GetMaxHP(int entityID)
    {
        var attribute = new EntityAttributeBase(entityID);
        foreach (var text in Hold.BattleData.mModeData?.GetMonsterTmxAttributes() ?? [])
            attribute.Excute(text);
        return attribute.HPValue.Value;
    }

    /// <summary>Turns experience into pickups: a large one for each ten, and small ones for the rest.</summary>
    public static List<BattleDropData> GetExpList(int exp)
    {
        var pickups = new List<BattleDropData>();
        for (; exp >= 10; exp -= 10)
            pickups.Add(new(FoodType.eExp, FoodOneType.eExp02, 0));
        for (; exp > 0; exp--)
            pickups.Add(new(FoodType.eExp, FoodOneType.eExp01, 0));
        return pickups;
    }

    public static EElementType GetElement(string? value) => value switch
    {
        "Att_Fire" => EElementType.eFire,
        "Att_Poison" => EElementType.ePoison,
        "Att_Thunder" => EElementType.eThunder,
        "Att_Ice" => EElementType.eIce,
        "Att_Hot" => EElementType.eHot,
        "Att_Bleed" => EElementType.eBleed,
        _ => EElementType.eNone,
    };

    /// <summary>
    /// By how much the attack percentage must change, so that the attack as a whole falls by a percentage. Both are in hundredths of
    /// a percent. A rise stays as it is.
    /// </summary>
    public static float ReducedAttackFormula(EntityBase? entity, float value)
    {
        const int Whole = 10000;
        if (value >= 0 || entity?.m_EntityData is not { } data)
            return value;
        float total = data.attribute.AttackValue.ValuePercent + Whole;
        var remainingPart = (value + Whole) / Whole;
        return -(total - remainingPart * total);
    }

    private static Weapon_weapon? FindWeaponRow([IdOf("Weapon_weapon")] int id) => LocalModelManager.Instance.Weapon_weapon.GetBeanById(id);
}
