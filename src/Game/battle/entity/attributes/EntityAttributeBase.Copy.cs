/*
 * Turns the attributes built up outside battle into the starting attributes of a fight. The two
 * lists carry results, not the amounts and percentages behind them, so earlier bonuses are folded
 * in and battle bonuses build on the whole. AttributeTo sets health first, then walks both lists,
 * made once for each object and paired by position, and last handles the numbers whose types need
 * their own copying. A plain number joins the copy by being put into one of the lists.
 */
namespace Game.Battle;

public sealed partial class EntityAttributeBase
{
    /// <summary>Fills the hero's numbers from what the player has outside battle, without raising any event.</summary>
    /// <param name="maxHP">The most health that an interrupted battle left; below 1 for a new one.</param>
    public void AttributeTo(EntityAttributeBase target, long maxHP)
    {
        target.HPValue.InitValueCount(maxHP >= 1 ? maxHP : HPValue.Value);
        // HPAddPercent is folded in here: a share of 0.25 turns 40 into 50, and the cast drops any
        // fraction.
        target.HPAdd.InitValueCount((long)((HPAddPercent.Value + 1) * HPAdd.Value));
        // An amount of 100 at 20 per cent arrives as 120 at 0, so 10 per cent gained in battle
        // gives 132. Zip pairs by position, so the arrays that end the list need equal lengths in
        // both objects.
        foreach (var (from, to) in Amounts(this).Zip(Amounts(target)))
            to.InitValueCount(from.ValueLong);
        // The result becomes the percentage and the amount becomes 0, so on a plain rate 2500 and
        // a later 500 add up to 3000.
        foreach (var (from, to) in Rates(this).Zip(Rates(target)))
            to.InitValuePercent(from.ValueLong);
        target.MissRate.InitValue(MissRate);
        target.HitVampire.InitValueCount(HitVampireResult);
        // The result is kept apart from the number and must be worked out after it. Health changes
        // call this too, so HPValue has to be set before.
        target.UpdateHitVampireResult();
        target.KillVampire.InitValueCount(KillVampireResult);
        target.UpdateKillVampireResult();
        target.AttackModify.InitValue(AttackModify.ValueLong);
        // Count, Min and Max are copied rather than Value, because reading Value draws a number.
        target.ArrowEject.InitValue(ArrowEject);
        target.ReboundWall.InitValue(ReboundWall);
        target.CritAddHP.InitValue(CritAddHP.ValueLong, CritAddHP.ValuePercent);
    }

    /// <summary>The numbers that are copied as an amount. Percentages in the battle raise them.</summary>
    private static Number[] Amounts(EntityAttributeBase a) =>
    [
        a.BulletValue, a.AttackValue, a.DefenceValue, a.MoveSpeed, a.TrapDefCount, a.TrapDef, a.BulletDefCount, a.BulletDef,
        a.HitFromFly, a.HitToFly, a.HitToGround, a.HitFromNear, a.HitToNear, a.HitToFar, a.HitFromBoss, a.HitToBoss,
        a.HitToOnlyBoss, a.HitToElite, a.BodyHittedCount, a.BodyHitted, a.ReboundHit, a.ExtraSkill, a.RebornCount,
        a.BodyHit, a.RotateSpeed, a.ArrowTrack, a.InfirmityBuffTime, a.DamageDeepPercent, a.TrapDamageDeepPercent,
        a.EnemyNumPercent, a.GainOblationPercent, a.GainOblationPercent2, a.GainStonePercent, a.GainTalentPercent,
        a.GainAnimalPercent, a.ForgedStonePercent, a.WitchGainOblationPercent, a.WitchGainStonePercent,
        a.WitchGainTalentPercent, a.WitchGainAnimalPercent, a.WitchForgedStonePercent, a.WizardShowNum, a.FixAttackDistance,
        a.Shield, a.AbsorbDamage, a.SuitAbsorbDamage, a.KillBossShield, a.Att_Fire_Add, a.Att_Fire_Resist, a.Att_Poison_Add,
        a.Att_Poison_Resist, a.DeductDiscount,
        .. a.ExceptionCount, .. a.DamageAbsorptionShield,
    ];

    /// <summary>The numbers that are copied as a percentage. Percentages in the battle are added to them.</summary>
    private static Rate[] Rates(EntityAttributeBase a) =>
    [
        a.Attack_Value, a.Damage_Resistance, a.HitRate, a.CritRate, a.CritDefRate, a.BlockRate, a.CritValue, a.ByCritValue,
        a.AttackSpeed, a.HitToFlyPercent, a.HitToGroundPercent, a.HitToNearPercent, a.HitToFarPercent, a.HitToBossPercent,
        a.HitToOnlyBossPercent, a.HitToElitePercent, a.HeadShot, a.ReboundTargetPercent, a.ExpGet, a.HitBack, a.BodyScale,
        a.CritSuperRate, a.CritSuperValue, a.ByCritRate, a.InfirmityCritPercent, a.AngelR2Rate, a.HP2AttackSpeed,
        a.HP2HPAddPercent, a.HP2Miss, a.BabyCountAttack, a.BabyCountAttackSpeed, a.StaticReducePercent, a.KillMonsterLessHP,
        a.KillMonsterLessHPRatio, a.KillBossShieldPercent, a.EquipDrop, a.Att_Fire_AddPercent, a.Att_Fire_ResistPercent,
        a.Att_Poison_AddPercent, a.Att_Poison_ResistPercent, a.Monster_ExpPercent, a.Monster_HPDrop, a.Monster_GoldDrop,
        a.FindTargetPercent, a.GodSpearPercent, a.MainBulletDmgPercent, a.DeductDiscountPct, a.EquipAttackPercent,
        a.EquipMaxHPPercent, a.EquipBodyHittedReducePercent, a.EquipBulletReducePercent,
    ];
}
