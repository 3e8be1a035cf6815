namespace Game.Battle;

/// <summary>The kinds of hits, and of other numbers and texts that float up from a fighter.</summary>
public enum HitType
{
    Normal = 0,
    Crit = 1,
    HeadShot = 2, // kills at once
    Add = 3, // heals
    Rebound = 4, // thrown back at the attacker
    Block = 5,
    Miss = 6,
    HPMaxChange = 7,
    GoldNumChange = 8,
    Empty = 9, // shows nothing
    Text = 10,
    SkillTips = 11,
}

/// <summary>What dealt a hit.</summary>
public enum HitSourceType
{
    eInvalid = 0,
    eBullet = 1,
    eTrap = 2,
    eBody = 3,
    eBuff = 4,
    eSkill = 5,
    eRecover = 6,
    eBullet2 = 7, // a bullet that gives no buff
}

/// <summary>How weapons, bullets and areas deal damage, by the numbers in their rows.</summary>
public static class DamageKind
{
    public const int Bullet = (int)HitSourceType.eBullet, Body = (int)HitSourceType.eBody, Skill = (int)HitSourceType.eSkill;

    /// <summary>The hit of a bullet that gives no buff.</summary>
    public const int OnlyDamage = (int)HitSourceType.eBullet2;
}

public enum EElementType
{
    eNone = 0,
    eThunder = 1,
    eFire = 2,
    eIce = 3,
    ePoison = 4,
    eCurse = 5,
    eThunderFire = 6,
    eHot = 7,
    eBleed = 8,
}

/// <summary>A bullet and the weapon that has fired it. All hits of a bullet share this object.</summary>
public sealed class HitBulletStruct
{
    public Weapon_weapon? weapon;
    public BulletBase? bullet;
}

/// <summary>A change of a fighter's health, below 0 for damage. It also describes the number or text that floats up.</summary>
public struct HitStruct
{
    public EntityBase? source; // none for traps, recoveries and texts
    public long before_hit, real_hit; // before and after the defences of the target
    public long other_hit; // a part of real_hit that is shown beside it
    public HitType type;
    public HitBulletStruct? bulletdata;
    public HitSourceType sourcetype;
    public EElementType element;
    [IdOf("Sound_sound")] public int soundid;
    public int buffid; // the buff that hurts; it may have no row
    public int CurrencyType, AddNum; // for gold
    public string? Text; // for texts
    public Color DefaultColor;
    public int skillType; // colours the number
    public string[]? args; // "fontscale:1.2"
}
