namespace Game.Battle;

/// <summary>
/// All numbers of one fighter. They change by attribute texts such as "Attack% + 20" or one by one, and each change can be taken back.
/// Events tell of the changes that others have to follow.
/// </summary>
public sealed partial class EntityAttributeBase
{
    /// <summary>Whether these are the numbers of the hero.</summary>
    public bool IsSelf;

    [ForScripts]
    public int mCharID { get; }

    // The bullets of one shot
    public readonly ValueBase Bullet_Forward = new(1);
    public readonly ValueBase Bullet_Backward = new();
    public readonly ValueBase Bullet_ForwardLight = new();
    public readonly ValueBase Bullet_Scatter = new();
    public readonly ValueBase Bullet_Side = new(); // to the left and to the right
    public readonly ValueBase Bullet_ForSide = new(); // between forward and sideways
    public readonly ValueBase Bullet_Continue = new(1); // shots in a row
    public readonly ValueRange ArrowEject = new();
    public readonly ValueBase ArrowTrack = new(); // bullets turn to their target
    public readonly ValueRange ReboundWall = new();
    public readonly ValueFloatBase WeaponRoundBackAttackPercent = new(); // of a bullet that comes back through walls
    public readonly ValueFloatBase MainBulletDmgPercent = new(); // of the bullets beside the first
    public readonly ValueBase BulletValue = new(); // the magazine

    // Life, and what gives it back
    public readonly ValueBaseEx HPValue = new(); // the most health; its amount is the base
    public readonly ValueBase HPAdd = new(); // more with each recovery
    public readonly ValueFloatBase HPAddPercent = new();
    public readonly ValueFloatBase HP2HPAddPercent = new(); // while wounded
    public readonly ValueBase HitVampire = new(); // health for each hit
    public readonly ValueFloatBase HitVampirePercent = new();
    public readonly ValueFloatBase HitVampireAddPercent = new();
    public readonly ValueBase KillVampire = new(); // health for each kill
    public readonly ValueFloatBase KillVampirePercent = new();
    public readonly ValueFloatBase KillVampireAddPercent = new();
    public readonly ValueFloatBase CritAddHP = new(); // health for each critical hit, as a part of the most health
    public readonly ValueBase RebornCount = new(); // revivals that are left
    public readonly ValueBase RebornHP = new();
    public readonly ValueFloatBase RebornHPPercent = new();
    public readonly ValueFloatBase AngelR2Rate = new(); // of the angel's second offer

    // Attack
    public readonly ValueBaseEx AttackValue = new();
    public readonly ValueFloatBase Attack_Value = new(); // raises the attack of fighter and weapon together
    public readonly ValueMult AttackModify = new(); // factor on all attack
    public readonly ValueFloatAttackSpeed AttackSpeed = new();
    public readonly ValueFloatBase HP2AttackSpeed = new(); // while wounded
    public readonly ValueFloatBase BabyCountAttack = new(); // for each pet
    public readonly ValueFloatBase BabyCountAttackSpeed = new(); // for each pet
    public readonly ValueBaseEx BodyHit = new(); // damage by touch
    public readonly ValueFloatBase HitBack = new(); // how far hits push
    public readonly ValueBase DistanceAttackValueDis = new(); // targets nearer than this are hit harder
    public readonly ValueFloatBase DistanceAttackValuePercent = new(); // by up to this much
    public readonly ValueBase FixAttackDistance = new(); // in ten-thousandths
    public readonly ValueFloatBase FindTargetPercent = new(); // reach of the search for targets

    // Chances, and what a lucky hit is worth
    public readonly ValueFloatBase HitRate = new(count: 0, percent: 10000);
    public readonly ValueReduce MissRate = new(maxValue: 5000); // to dodge
    public readonly ValueFloatBase HP2Miss = new(); // to dodge while wounded
    public readonly ValueFloatBase CritRate = new();
    public readonly ValueFloatBase CritDefRate = new();
    public readonly ValueFloatBase ByCritRate = new(); // of hits taken
    public readonly ValueFloatBase CritValue = new(count: 0, percent: 15000);
    public readonly ValueFloatBase ByCritValue = new(count: 0, percent: 10000); // factor on critical hits taken
    public readonly ValueFloatBase CritSuperRate = new(); // of super critical hits, which are drawn first
    public readonly ValueFloatBase CritSuperValue = new(count: 0, percent: 10000);
    public readonly ValueFloatBase BlockRate = new();
    public readonly ValueFloatBase HeadShot = new(); // kills a soldier at once
    public readonly ValueFloatBase KillMonsterLessHP = new(); // the part of its health below which a monster may die at once
    public readonly ValueFloatBase KillMonsterLessHPRatio = new(); // and how likely

    // Defence
    public readonly ValueBase DefenceValue = new();
    public readonly ValueBase InjuryReductionValue = new(); // in ten-thousandths, taken off last
    public readonly ValueFloatDamageBase Damage_Resistance = new();
    public readonly ValueFloatBase DamageDeepPercent = new(); // more damage taken
    public readonly ValueFloatBase TrapDamageDeepPercent = new();
    public readonly ValueBase TrapDefCount = new();
    public readonly ValueFloatBase TrapDef = new();
    public readonly ValueBase BulletDefCount = new();
    public readonly ValueFloatBase BulletDef = new();
    public readonly ValueBase BodyHittedCount = new();
    public readonly ValueFloatBase BodyHitted = new();
    public readonly ValueFloatBase StaticReducePercent = new(); // while standing still
    public readonly ValueFloatBase HitFromFly = new();
    public readonly ValueFloatBase HitFromNear = new();
    public readonly ValueFloatBase HitFromBoss = new();
    public readonly ValueBase ReboundHit = new(); // goes back to the attacker
    public readonly ValueFloatBase ReboundTargetPercent = new(); // of the attacker's health

    // Shields
    public readonly ValueBase Shield = new();
    public readonly ValueBase AbsorbDamage = new();
    public readonly ValueBase SuitAbsorbDamage = new();
    public readonly ValueBase ShieldAbsorbValue = new();
    public readonly ValueFloatBase ShieldAbsorbValuePercent = new();
    public readonly ValueBase KillBossShield = new();
    public readonly ValueFloatBase KillBossShieldPercent = new();

    // Moving
    public readonly ValueMoveSpeedBase MoveSpeed = new();
    public readonly ValueMoveSpeedBase SurfMoveSpeed = new();
    public readonly ValueBase RotateSpeed = new(); // degrees a second
    public readonly ValueFloatBase BodyScale = new(count: 0, percent: 10000);

    // More damage to certain targets
    public readonly ValueBase HitToFly = new();
    public readonly ValueFloatBase HitToFlyPercent = new();
    public readonly ValueBase HitToGround = new();
    public readonly ValueFloatBase HitToGroundPercent = new();
    public readonly ValueBase HitToNear = new();
    public readonly ValueFloatBase HitToNearPercent = new();
    public readonly ValueBase HitToFar = new();
    public readonly ValueFloatBase HitToFarPercent = new();
    public readonly ValueBase HitToBoss = new();
    public readonly ValueFloatBase HitToBossPercent = new();
    public readonly ValueBase HitToOnlyBoss = new();
    public readonly ValueFloatBase HitToOnlyBossPercent = new();
    public readonly ValueBase HitToElite = new();
    public readonly ValueFloatBase HitToElitePercent = new();
    public readonly ValueFloatBase InfirmityPercent = new(); // to weakened fighters
    public readonly ValueFloatBase InfirmityCritPercent = new();
    public readonly ValueFloatBase GodSpearPercent = new();

    // Elements and states
    public readonly ValueBase InfirmityBuffTime = new();
    public readonly ValueBase GodSpearBuffTime = new();
    public readonly ValueBase FireBuffTime = new();
    public readonly ValueBase PoisonBuffTime = new();
    public readonly ValueBase SunBombBuffTime = new();
    public readonly ValueBase Att_Fire_Add = new();
    public readonly ValueFloatBase Att_Fire_AddPercent = new();
    public readonly ValueBase Att_Fire_Resist = new();
    public readonly ValueFloatBase Att_Fire_ResistPercent = new();
    public readonly ValueBase Att_Poison_Add = new();
    public readonly ValueFloatBase Att_Poison_AddPercent = new();
    public readonly ValueBase Att_Poison_Resist = new();
    public readonly ValueFloatBase Att_Poison_ResistPercent = new();

    // What the battle brings
    public readonly ValueFloatBase ExpGet = new();
    public readonly ValueFloatBase EquipDrop = new();
    public readonly ValueBase ExtraSkill = new();
    public readonly ValueBase WizardShowNum = new(); // wizards that were promised
    public readonly ValueFloatBase EnemyNumPercent = new(); // more monsters in a room
    public readonly ValueFloatBase GainOblationPercent = new();
    public readonly ValueFloatBase GainOblationPercent2 = new();
    public readonly ValueFloatBase GainStonePercent = new();
    public readonly ValueFloatBase GainTalentPercent = new();
    public readonly ValueFloatBase GainAnimalPercent = new();
    public readonly ValueFloatBase ForgedStonePercent = new();
    public readonly ValueFloatBase WitchGainOblationPercent = new();
    public readonly ValueFloatBase WitchGainStonePercent = new();
    public readonly ValueFloatBase WitchGainTalentPercent = new();
    public readonly ValueFloatBase WitchGainAnimalPercent = new();
    public readonly ValueFloatBase WitchForgedStonePercent = new();
    public readonly ValueBase DeductDiscount = new();
    public readonly ValueFloatBase DeductDiscountPct = new(count: 0, percent: 10000); // factor on prices

    // Monsters
    public readonly ValueFloatBase Monster_ExpPercent = new();
    public readonly ValueTime Monster_DizzyDelay = new();
    public readonly ValueFloatBase Monster_HPDrop = new();
    public readonly ValueFloatBase Monster_GoldDrop = new();

    // What the equipment counts for in the combat value
    public readonly ValueFloatBase EquipAttackPercent = new();
    public readonly ValueFloatBase EquipMaxHPPercent = new();
    public readonly ValueFloatBase EquipBodyHittedReducePercent = new();
    public readonly ValueFloatBase EquipBulletReducePercent = new();

    /// <summary>How often each of eight abnormal states lies on the fighter.</summary>
    public readonly ValueBase[] ExceptionCount = MakeValues(8);

    /// <summary>Shields that a hit empties one after the other, by <see cref="DAMAGE_ABSORPTION_SHELID_TYPE"/>.</summary>
    public readonly ValueBase[] DamageAbsorptionShield = MakeValues((int)DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_NUM);

    /// <summary>
    /// Called when the most health has changed: with what it was before, and whether the fighter keeps the health that it has.
    /// </summary>
    public Action<long, bool>? OnHPUpdate;

    /// <summary>Called with the new attack.</summary>
    public Action<long>? OnAttackUpdate;

    /// <summary>Called when the size of the magazine has changed, with the one before.</summary>
    public Action<long>? OnBulletNumUpdate;

    public Action? OnMoveSpeedUpdate;
    public Action? OnExceptionUpdate;

    // Called with the number of points by which a shield has grown
    public Action<long>? Shield_ValueAction;
    public Action<long>? Absorb_ValueAction;
    public Action<long>? SuitAbsorb_ValueAction;

    public EntityAttributeBase()
    {
    }

    /// <summary>The numbers that a character starts with.</summary>
    public EntityAttributeBase(int charID)
    {
        mCharID = charID;
        if (LocalModelManager.Instance.Character_Char.GetBeanById(charID) is not { } row)
        {
            Debug.LogErrorOnce($"There is no character {charID}: it fights without strength.");
            return;
        }

        Excute("MoveSpeed", row.Speed);
        Excute("HPMax", row.HP);
        Excute("RotateSpeed", row.RotateSpeed);
        Excute("BodyHit", row.BodyAttack);
    }

    /// <summary>The health that each hit brings, with all percentages.</summary>
    public long HitVampireResult { get; private set; }

    /// <summary>The health that each kill brings, with all percentages.</summary>
    public long KillVampireResult { get; private set; }

    /// <summary>The most health before any percentage.</summary>
    public long GetHPBase() => HPValue.ValueCount;

    public long GetCurMaxHP() => HPValue.Value;

    /// <summary>Called with each change of the most health. It could alter the change, but does not.</summary>
    public long OnHPRecover(long value) => value;

    public void UpdateHitVampireResult() => HitVampireResult = GetVampireHealth(HitVampire, HitVampirePercent, HitVampireAddPercent);

    public void UpdateKillVampireResult() => KillVampireResult = GetVampireHealth(KillVampire, KillVampirePercent, KillVampireAddPercent);

    /// <summary>How many kinds of abnormal states lie on the fighter.</summary>
    public int ExceptionNum()
    {
        var kinds = 0;
        foreach (var count in ExceptionCount)
            kinds += count.Enable ? 1 : 0;
        return kinds;
    }

    /// <summary>Uses up one revival, if one is left. Returns whether there was one.</summary>
    public bool GetCanReborn()
    {
        if (!RebornCount.Enable)
            return false;
        RebornCount.UpdateValueCount(-1);
        return true;
    }

    [ForScripts]
    public void Reborn_Refresh_Count(int useCount) => RebornCount.UpdateValueCount(-useCount);

    private long GetVampireHealth(ValueBase flat, ValueFloatBase percent, ValueFloatBase addPercent) =>
        (long)MathF.Floor((percent.Value * GetHPBase() + flat.Value) * (addPercent.Value + 1));

    private static ValueBase[] MakeValues(int count)
    {
        var values = new ValueBase[count];
        for (var i = 0; i < count; i++)
            values[i] = new();
        return values;
    }
}
