namespace Game.Battle;

/// <summary>
/// What a bullet remembers of its shooter: how hard it hits and what it can do. Whatever becomes of the shooter later, the bullet
/// stays as it was fired.
/// </summary>
public sealed partial class BulletTransmit
{
    private EntityBase? entity;
    private bool onlyAttack;
    private object[]? args;

    /// <summary>The attack of one hit, above 0.</summary>
    private long attack;

    private float attackRatio;

    /// <param name="weaponID">The weapon, whose row says how hard its bullets hit.</param>
    /// <param name="onlyAttack">Takes over only the attack, and no ability.</param>
    public BulletTransmit(EntityBase? entity, int weaponID, bool onlyAttack, int skillLevel = 1, int skillType = 0) =>
        SetForShot(entity, weaponID, onlyAttack, skillLevel, skillType);

    public Weapon_weapon? weapondata { get; private set; }

    /// <summary>The elements that show behind the bullet and at its head.</summary>
    public EElementType trailType { get; set; }

    /// <inheritdoc cref="trailType"/>
    public EElementType headType { get; set; }

    public float CritRate { get; set; }

    public float CritSuperRate { get; set; }

    /// <summary>Whether the bullet was turned back. Its hits are never critical then.</summary>
    public bool bRebound { get; set; }

    /// <summary>Whether the bullet hurts a fighter less when another one of its kind has just hit it.</summary>
    public bool bReduce { get; private set; }

    /// <summary>Above 0 the bullet flies through fighters, and loses a part of its damage at each.</summary>
    public int mThroughEnemy { get; set; }

    public float mThroughRatio { get; set; }

    /// <summary>How many more fighters the bullet flies through without losing damage.</summary>
    public int BulletThroughCount { get; set; }

    /// <summary>Above 0 each hit fires a bullet to each side.</summary>
    public int mHitCreate2 { get; set; }

    public float mHitCreate2Percent { get; set; }

    /// <summary>The part of the damage that also hits the fighters behind the first one; 0 after that hit.</summary>
    public float mHitSputter { get; set; }

    /// <summary>The strength of the buffs that the bullet brings.</summary>
    public float mThunderRatio { get; private set; }

    public int mSkillLevel { get; set; }

    public int mSkillType { get; set; }

    public float mHitratio { get; set; }

    /// <summary>How far the bullet looks for the next target; 0 for the usual distance.</summary>
    public float ArrowEjectDistance { get; private set; }

    /// <summary>Whether the bullet flies on from each fighter only once.</summary>
    public bool ArrowEjectOnce { get; set; }

    /// <summary>Texts that go with each hit.</summary>
    public string[]? bulletHitArgs { get; set; }

    public EntityBase? GetEntity() => entity;

    public void SetAttack(long attack) => this.attack = attack;

    public long GetAttack() => attack;

    /// <summary>Makes the hits of the shot those of a skill.</summary>
    /// <param name="ratio">The part of the fighter's attack that the skill deals.</param>
    /// <param name="attack">The attack of one hit, that part already counted.</param>
    public void SetSkill(int level, int type, float ratio, long attack)
    {
        mSkillLevel = level;
        mSkillType = type;
        mHitratio = ratio;
        SetAttack(attack);
    }

    public void AddAttackRatio(float value) => attackRatio *= value;

    public HitStruct GetAttackStruct() => new() { before_hit = -(long)MathF.Ceiling(attackRatio * attack), type = HitType.Normal };

    public void ArrowEjectAction(float value) => mThunderRatio *= value;

    public bool GetThroughEnemy() => mThroughEnemy > 0;

    /// <summary>Uses up one flight through a fighter. Returns whether one was left.</summary>
    public bool TryPassThrough()
    {
        if (BulletThroughCount <= 0)
            return false;
        BulletThroughCount--;
        return true;
    }

    public bool GetHitCreate2() => mHitCreate2 > 0;

    public bool GetHitSputter() => mHitSputter > 0;

    public void SetArrowEjectDistance(float arrowEjectDistance) => ArrowEjectDistance = arrowEjectDistance;

    public float GetArrowEjectDistance() => ArrowEjectDistance;

    public void SetArgs(params object[]? arg) => args = arg;

    /// <summary>An argument for the bullet's class by its index; 0, false or null when there is none.</summary>
    public T? GetArgs<T>(int index) => BulletArgs.Read<T>(args, index);

    /// <summary>Sets all values for a new shot. A bullet keeps one of these objects for all its shots.</summary>
    internal void SetForShot(EntityBase? entity, int weaponID, bool onlyAttack, int skillLevel = 1, int skillType = 0)
    {
        ResetAll();
        this.entity = entity;
        this.onlyAttack = onlyAttack;
        mSkillLevel = skillLevel;
        mSkillType = skillType;
        weapondata = LocalModelManager.Instance.Weapon_weapon.GetBeanById(weaponID);
        if (entity is null)
            return;
        if (!onlyAttack)
            CopyAbilities(entity);
        var isHeroWeapon = weapondata is not null && entity.IsSelf && entity.Type != EntityType.PartBody;
        if (isHeroWeapon)
            entity.OnBullet?.Invoke(weapondata!.BulletID);
        var weaponAttack = (entity.IsBoos ? weapondata?.GetBossAttack() : weapondata?.Attack) ?? 0;
        attack = (long)MathF.Ceiling(entity.m_EntityData.GetAttack(weaponAttack));
        if (isHeroWeapon)
            entity.OnBulletOnceRmove?.Invoke(weapondata!.BulletID);
    }

    /// <summary>Sets all back that the last shot had.</summary>
    private void ResetAll()
    {
        Clear();
        attack = 0;
        attackRatio = 1;
        mThunderRatio = 1;
        mHitratio = 1;
        CritRate = 0;
        CritSuperRate = 0;
        bRebound = false;
        bReduce = false;
        ArrowEjectOnce = false;
        mThroughRatio = 0;
        mHitCreate2Percent = 0;
        mHitSputter = 0;
        args = null;
        bulletHitArgs = null;
    }
}
