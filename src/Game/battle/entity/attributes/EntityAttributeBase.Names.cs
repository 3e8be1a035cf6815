/*
 * Maps each attribute name to a pair of functions, one that applies a number to a fighter and one
 * that gives the text for it. The table is static and holds no fighter; the functions get the
 * attributes to work on with each call. Amount and Percentage build their entries through Change,
 * while the other builders serve numbers with layers, ranges or extra events. They change the
 * number first and only then refresh dependent results or raise events. A percent sign in a name
 * doesn't decide the builder: "DamageDeepPercent%" changes an amount. A name entered twice raises
 * no error; the later entry wins.
 */
using System.Collections.Frozen;

namespace Game.Battle;

/// <summary>The names in attribute texts: the number that each changes, the event that it raises, and what the player reads.</summary>
public sealed partial class EntityAttributeBase
{
    // In the lambdas, a stands for the attributes of the fighter and v for the number in the text.
    private static readonly FrozenDictionary<string, Name> names = new Dictionary<string, Name>
    {
        ["AbsorbDamage"] = Amount(a => a.AbsorbDamage, (a, v) => a.Absorb_ValueAction?.Invoke(v)),
        ["AddShieldAbsorbValue"] = Amount(a => a.ShieldAbsorbValue),
        ["AddShieldAbsorbValue%"] = Percentage(a => a.ShieldAbsorbValuePercent),
        ["AddShieldValue"] = Amount(a => a.Shield, (a, v) => a.Shield_ValueAction?.Invoke(v)),
        ["AngelRecover2Rate%"] = Percentage(a => a.AngelR2Rate),
        ["ArrowEjectCount"] = Range(a => a.ArrowEject, (range, v) => range.UpdateCount(v)),
        ["ArrowEjectMax"] = Range(a => a.ArrowEject, (range, v) => range.UpdateMax(v)),
        ["ArrowEjectMin"] = Range(a => a.ArrowEject, (range, v) => range.UpdateMin(v)),
        ["ArrowTrack"] = Amount(a => a.ArrowTrack),
        ["Att_Fire_Add"] = Amount(a => a.Att_Fire_Add),
        ["Att_Fire_Add%"] = Percentage(a => a.Att_Fire_AddPercent),
        ["Att_Fire_Resist"] = Amount(a => a.Att_Fire_Resist),
        ["Att_Fire_Resist%"] = Percentage(a => a.Att_Fire_ResistPercent),
        ["Att_Poison_Add"] = Amount(a => a.Att_Poison_Add),
        ["Att_Poison_Add%"] = Percentage(a => a.Att_Poison_AddPercent),
        ["Att_Poison_Resist"] = Amount(a => a.Att_Poison_Resist),
        ["Att_Poison_Resist%"] = Percentage(a => a.Att_Poison_ResistPercent),
        ["Attack"] = Amount(a => a.AttackValue),
        ["Attack%"] = Attack((attack, v) => attack.UpdateValuePercent(v)),
        ["AttackAbs"] = Attack((attack, v) => attack.UpdateValueCountAbs(v)),
        ["AttackAbs%"] = Attack((attack, v) => attack.UpdateValuePercentAbs(v)),
        ["AttackInit%"] = Attack((attack, v) => attack.UpdateValueCountInitPercent(v)),
        ["AttackModify%"] = new((a, v) => a.AttackModify.UpdateValue((long)v), a => Percent(a.AttackModify.Value)),
        ["AttackSpeed%"] = Percentage(a => a.AttackSpeed),
        ["AttackValue%"] = Percentage(a => a.Attack_Value),
        ["BabyCountAttack%"] = Percentage(a => a.BabyCountAttack),
        ["BabyCountAttackSpeed%"] = Percentage(a => a.BabyCountAttackSpeed),
        ["BlockRate%"] = Percentage(a => a.BlockRate),
        ["BodyHit"] = Amount(a => a.BodyHit),
        ["BodyHit%"] = Percentage(a => a.BodyHit).ShownAs(a => Percent(a.BodyHit.Value)),
        ["BodyHitInit%"] = new((a, v) => a.BodyHit.UpdateValueCountInitPercent((long)v)),
        ["BodyHittedReduce"] = Amount(a => a.BodyHittedCount),
        ["BodyHittedReduce%"] = Percentage(a => a.BodyHitted),
        ["BodyScale%"] = Percentage(a => a.BodyScale).ShownAs(a => ((long)(a.BodyScale.Value * 100)).ToString()),
        ["BulletBackward"] = Amount(a => a.Bullet_Backward),
        ["BulletContinue"] = Amount(a => a.Bullet_Continue),
        ["BulletForSide"] = Amount(a => a.Bullet_ForSide),
        ["BulletForward"] = Amount(a => a.Bullet_Forward),
        ["BulletForwardLight"] = Amount(a => a.Bullet_ForwardLight),
        ["BulletMax"] = Magazine((magazine, v) => magazine.UpdateValueCount(v)).ShownAs(a => a.BulletValue.Text),
        ["BulletMax%"] = Magazine((magazine, v) => magazine.UpdateValuePercent(v)),
        ["BulletReduce"] = Amount(a => a.BulletDefCount),
        ["BulletReduce%"] = Percentage(a => a.BulletDef),
        ["BulletScatter"] = Amount(a => a.Bullet_Scatter),
        ["BulletSide"] = Amount(a => a.Bullet_Side),
        ["ByCritRate%"] = Percentage(a => a.ByCritRate),
        ["ByCritValue%"] = Percentage(a => a.ByCritValue),
        ["CritAddHP%"] = Percentage(a => a.CritAddHP),
        ["CritDefRate%"] = Percentage(a => a.CritDefRate),
        ["CritRate%"] = Percentage(a => a.CritRate),
        ["CritSuperRate%"] = Percentage(a => a.CritSuperRate),
        ["CritSuperValue%"] = Percentage(a => a.CritSuperValue),
        ["CritValue%"] = Percentage(a => a.CritValue),
        ["DamageDeepPercent%"] = Amount(a => a.DamageDeepPercent),
        ["DamageResist%"] = Percentage(a => a.Damage_Resistance),
        ["DeductDiscount"] = Amount(a => a.DeductDiscount),
        ["DeductDiscount%"] = Percentage(a => a.DeductDiscountPct).WithoutText,
        ["Defence"] = Amount(a => a.DefenceValue),
        ["Defence%"] = Percentage(a => a.DefenceValue).WithoutText,
        ["DistanceAttackValue%"] = Percentage(a => a.DistanceAttackValuePercent),
        ["DistanceAttackValueDis"] = Amount(a => a.DistanceAttackValueDis),
        ["DizzyDelay"] = Amount(a => a.Monster_DizzyDelay),
        ["EnemyNumPercent%"] = Amount(a => a.EnemyNumPercent),
        ["EquipAttack%"] = Percentage(a => a.EquipAttackPercent).WithoutText,
        ["EquipBodyHittedReduce%"] = Percentage(a => a.EquipBodyHittedReducePercent).WithoutText,
        ["EquipBulletReduce%"] = Percentage(a => a.EquipBulletReducePercent).WithoutText,
        ["EquipDrop%"] = Percentage(a => a.EquipDrop),
        ["EquipMaxHP%"] = Percentage(a => a.EquipMaxHPPercent).WithoutText,
        ["ExceptionCount"] = new((a, v) => a.CountException((long)v)),
        ["ExpGet%"] = Percentage(a => a.ExpGet),
        ["ExtraSkill"] = Amount(a => a.ExtraSkill),
        ["FindTargetPercent%"] = Percentage(a => a.FindTargetPercent),
        ["FireBuffTime"] = Amount(a => a.FireBuffTime),
        ["FixAttackDistance"] = new((a, v) => a.FixAttackDistance.UpdateValueCount((long)(v * HundredPercent))),
        ["ForgedStonePercent%"] = Amount(a => a.ForgedStonePercent),
        ["GainAnimalPercent%"] = Amount(a => a.GainAnimalPercent),
        ["GainOblationPercent%"] = Amount(a => a.GainOblationPercent),
        ["GainOblationPercent2%"] = Amount(a => a.GainOblationPercent2),
        ["GainStonePercent%"] = Amount(a => a.GainStonePercent),
        ["GainTalentPercent%"] = Amount(a => a.GainTalentPercent),
        ["GodSpearBuffTime"] = Amount(a => a.GodSpearBuffTime),
        ["GodSpearPercent%"] = Percentage(a => a.GodSpearPercent),
        ["GoldDrop%"] = Percentage(a => a.Monster_GoldDrop).ShownAs(a => a.Monster_GoldDrop.Value.ToString()),
        ["HeadShot%"] = Percentage(a => a.HeadShot),
        ["HitBack%"] = Percentage(a => a.HitBack),
        ["HitFromBoss%"] = Percentage(a => a.HitFromBoss),
        ["HitFromFly%"] = Percentage(a => a.HitFromFly),
        ["HitFromNear"] = Amount(a => a.HitFromNear).ShownAs(a => a.HitFromNear.Value.ToString()),
        ["HitRate%"] = Percentage(a => a.HitRate),
        ["HitToBoss"] = Amount(a => a.HitToBoss),
        ["HitToBoss%"] = Percentage(a => a.HitToBossPercent),
        ["HitToElite"] = Amount(a => a.HitToElite).WithoutText,
        ["HitToElite%"] = Percentage(a => a.HitToElitePercent).WithoutText,
        ["HitToFar"] = Amount(a => a.HitToFar),
        ["HitToFar%"] = Percentage(a => a.HitToFarPercent),
        ["HitToFly"] = Amount(a => a.HitToFly),
        ["HitToFly%"] = Percentage(a => a.HitToFlyPercent),
        ["HitToGround"] = Amount(a => a.HitToGround),
        ["HitToGround%"] = Percentage(a => a.HitToGroundPercent),
        ["HitToNear"] = Amount(a => a.HitToNear),
        ["HitToNear%"] = Percentage(a => a.HitToNearPercent),
        ["HitToOnlyBoss"] = Amount(a => a.HitToOnlyBoss).WithoutText,
        ["HitToOnlyBoss%"] = Percentage(a => a.HitToOnlyBossPercent).WithoutText,
        ["HitVampire"] = Amount(a => a.HitVampire, (a, _) => a.UpdateHitVampireResult()),
        ["HitVampire%"] = Amount(a => a.HitVampirePercent, (a, _) => a.UpdateHitVampireResult()),
        ["HitVampireAdd%"] = Amount(a => a.HitVampireAddPercent, (a, _) => a.UpdateHitVampireResult()),
        ["HP2AttackSpeed%"] = Percentage(a => a.HP2AttackSpeed),
        ["HP2HPAdd%"] = Percentage(a => a.HP2HPAddPercent),
        ["HP2Miss%"] = Percentage(a => a.HP2Miss),
        ["HPAdd"] = Amount(a => a.HPAdd),
        ["HPAdd%"] = Percentage(a => a.HPAddPercent),
        ["HPDrop%"] = Percentage(a => a.Monster_HPDrop).ShownAs(a => a.Monster_HPDrop.Value.ToString()),
        ["HPMax"] = Health((hp, v) => hp.UpdateValueCount(v)).ShownAs(a => a.HPValue.Text),
        ["HPMax%"] = Health((hp, v) => hp.UpdateValuePercent(v), minBefore: 1),
        ["HPMaxAbs"] = Health((hp, v) => hp.UpdateValueCountAbs(v)),
        ["HPMaxAbs%"] = Health((hp, v) => hp.UpdateValuePercentAbs(v)),
        ["HPMaxInit%"] = Health((hp, v) => hp.UpdateValueCountInitPercent(v), minBefore: 1),
        ["InfirmityBuffTime"] = Amount(a => a.InfirmityBuffTime),
        ["InfirmityCritPercent%"] = Percentage(a => a.InfirmityCritPercent),
        ["InfirmityPercent%"] = Percentage(a => a.InfirmityPercent),
        ["InjuryReduction%"] = Amount(a => a.InjuryReductionValue).WithoutText,
        ["KillBossShield"] = Amount(a => a.KillBossShield),
        ["KillBossShield%"] = Percentage(a => a.KillBossShieldPercent),
        ["KillMonsterLessHP%"] = HighestPercentage(a => a.KillMonsterLessHP),
        ["KillMonsterLessHPRatio%"] = HighestPercentage(a => a.KillMonsterLessHPRatio),
        ["KillVampire"] = Amount(a => a.KillVampire, (a, _) => a.UpdateKillVampireResult()),
        ["KillVampire%"] = Amount(a => a.KillVampirePercent, (a, _) => a.UpdateKillVampireResult()),
        ["KillVampireAdd%"] = Amount(a => a.KillVampireAddPercent, (a, _) => a.UpdateKillVampireResult()),
        ["MainBulletDmgPercent%"] = Percentage(a => a.MainBulletDmgPercent),
        ["MissRate%"] = new((a, v) => a.MissRate.UpdateValue((long)v), a => Percent(a.MissRate.Value)),
        ["MonsterExp%"] = Percentage(a => a.Monster_ExpPercent),
        ["MoveSpeed"] = Amount(a => a.MoveSpeed, (a, _) => a.OnMoveSpeedUpdate?.Invoke()),
        ["MoveSpeed%"] = Percentage(a => a.MoveSpeed, (a, _) => a.OnMoveSpeedUpdate?.Invoke()).WithoutText,
        ["OnlyHPMax"] = Health((hp, v) => hp.UpdateValueCount(v), keepsHealth: true),
        ["OnlyHPMax%"] = Health((hp, v) => hp.UpdateValuePercent(v), keepsHealth: true),
        ["PoisonBuffTime"] = Amount(a => a.PoisonBuffTime),
        ["RebornCount"] = Amount(a => a.RebornCount),
        ["RebornHP"] = Amount(a => a.RebornHP),
        ["RebornHP%"] = Percentage(a => a.RebornHPPercent),
        ["ReboundHit"] = Amount(a => a.ReboundHit),
        ["ReboundHit%"] = Percentage(a => a.ReboundHit).ShownAs(a => Percent(a.ReboundHit.Value)),
        ["ReboundTarget%"] = Percentage(a => a.ReboundTargetPercent),
        ["ReboundWall"] = Range(a => a.ReboundWall, (range, v) => range.UpdateCount(v)),
        ["ReboundWallMax"] = Range(a => a.ReboundWall, (range, v) => range.UpdateMax(v)),
        ["ReboundWallMin"] = Range(a => a.ReboundWall, (range, v) => range.UpdateMin(v)),
        ["RotateSpeed"] = Amount(a => a.RotateSpeed),
        ["RotateSpeed%"] = Percentage(a => a.RotateSpeed).ShownAs(a => Percent(a.RotateSpeed.Value)),
        ["StaticReduce%"] = Percentage(a => a.StaticReducePercent),
        ["SuitAbsorbDamage"] = Amount(a => a.SuitAbsorbDamage, (a, v) => a.SuitAbsorb_ValueAction?.Invoke(v)),
        ["SunBombBuffTime"] = Amount(a => a.SunBombBuffTime),
        ["SurfMoveSpeed"] = Amount(a => a.SurfMoveSpeed, (a, _) => a.OnMoveSpeedUpdate?.Invoke()),
        ["TrapDamageDeepPercent%"] = Amount(a => a.TrapDamageDeepPercent),
        ["TrapHit%"] = new((_, _) => { }),
        ["TrapHittedReduce"] = Amount(a => a.TrapDefCount),
        ["TrapHittedReduce%"] = Percentage(a => a.TrapDef),
        ["WeaponRoundBackAttack%"] = Percentage(a => a.WeaponRoundBackAttackPercent),
        ["WitchForgedStonePercent%"] = Amount(a => a.WitchForgedStonePercent),
        ["WitchGainAnimalPercent%"] = Amount(a => a.WitchGainAnimalPercent),
        ["WitchGainOblationPercent%"] = Amount(a => a.WitchGainOblationPercent),
        ["WitchGainStonePercent%"] = Amount(a => a.WitchGainStonePercent),
        ["WitchGainTalentPercent%"] = Amount(a => a.WitchGainTalentPercent),
        ["WizardShowNum"] = Amount(a => a.WizardShowNum),
    }.ToFrozenDictionary();

    /// <param name="Apply">Changes the attribute by the number in a text; a percentage comes in ten-thousandths.</param>
    /// <param name="Show">Gives what the player reads; null where that is nothing.</param>
    private sealed record Name(Action<EntityAttributeBase, float> Apply, Func<EntityAttributeBase, string>? Show = null)
    {
        /// <summary>
        /// Gives a copy with the same Apply, so the number still changes but the player reads
        /// nothing. It is needed after Amount and Percentage, which attach a text by themselves.
        /// </summary>
        public Name WithoutText => this with { Show = null };

        /// <summary>
        /// Replaces the text and keeps Apply. It serves numbers whose own Text has the wrong form,
        /// such as the percentage of BodyHit, and builders that attach no text, such as Magazine
        /// and Health.
        /// </summary>
        public Name ShownAs(Func<EntityAttributeBase, string> show) => this with { Show = show };
    }

    /// <summary>A name whose texts change the amount of a number.</summary>
    private static Name Amount(Func<EntityAttributeBase, Number> getNumber, Action<EntityAttributeBase, long>? onChanged = null) =>
        Change(getNumber, (number, v) => number.UpdateValueCount(v), onChanged);

    /// <summary>A name whose texts change the percentage of a number.</summary>
    private static Name Percentage(Func<EntityAttributeBase, Number> getNumber, Action<EntityAttributeBase, long>? onChanged = null) =>
        Change(getNumber, (number, v) => number.UpdateValuePercent(v), onChanged);

    /// <summary>
    /// Common ground of Amount and Percentage. The number is looked up through getNumber on every
    /// call, so one entry works for all fighters. The text is the number's result after all
    /// changes, not the change itself: if AttackValue has an amount of 100 at 20 per cent, "Attack"
    /// with 30 makes it 130 at 20 per cent, and the player reads 156.
    /// </summary>
    private static Name Change(
        Func<EntityAttributeBase, Number> getNumber, Action<Number, long> change, Action<EntityAttributeBase, long>? onChanged) => new(
        (a, v) =>
        {
            // The cast cuts towards zero, so 12.7 counts as 12 and -12.7 as -12. Percentages don't
            // suffer from this down to a hundredth of a per cent, since 25 per cent comes in as
            // 2500. The change also works out the new result, ready for the next step.
            change(getNumber(a), (long)v);
            // Runs after the change because some callbacks work out results that depend on it,
            // such as UpdateHitVampireResult. The callback gets the change, not the new result:
            // "AddShieldValue" with 50 hands 50 to its listeners, however large the shield has
            // become. Null means that nothing else has to follow.
            onChanged?.Invoke(a, (long)v);
        },
        a => getNumber(a).Text);

    /// <summary>
    /// Each name changes just one of Count, Min and Max, chosen by the function passed in, and
    /// fractions are cut off because ranges hold whole numbers. The text comes from Value, so it is
    /// a fresh draw on each read, and "0" as long as Count is not above 0. With Count 1, Min 2 and
    /// Max 4 it asks GameLogic.Random for a number with the arguments 2 and 5.
    /// </summary>
    private static Name Range(Func<EntityAttributeBase, ValueRange> getRange, Action<ValueRange, int> change) =>
        new((a, v) => change(getRange(a), (int)v), a => getRange(a).Value.ToString());

    /// <summary>A name of whose texts only the highest percentage counts.</summary>
    private static Name HighestPercentage(Func<EntityAttributeBase, ValueFloatBase> getNumber) => new(
        (a, v) =>
        {
            // Replaces the percentage instead of adding to it, and only if the new one is strictly
            // higher: 500, then 300, then 800 leaves 500, 500 and 800. InitValuePercent also sets
            // the amount to 0. A negative number leaves a percentage of 0 or more as it is, so the
            // effect can't be taken back by applying its opposite.
            if ((long)v > getNumber(a).ValuePercent)
                getNumber(a).InitValuePercent((long)v);
        },
        a => getNumber(a).Text);

    /// <summary>
    /// Takes a ValueBaseEx so that the names can reach its separate layers, and attaches no text.
    /// An amount of 100 with "AttackInit%" at 1000 gives 110, "Attack%" at 5000 raises that to 165,
    /// "AttackAbs" adds 35 for 200, and "AttackAbs%" at 1000 raises the whole to 220. The order in
    /// which the texts are applied makes no difference, as each layer keeps its own sum.
    /// </summary>
    private static Name Attack(Action<ValueBaseEx, long> change) => new((a, v) =>
    {
        change(a.AttackValue, (long)v);
        // Listeners get the new result here, not the change, so this has to come after the number
        // is updated.
        a.OnAttackUpdate?.Invoke(a.AttackValue.Value);
    });

    /// <summary>
    /// Changes the amount or the percentage of BulletValue and attaches no text, which "BulletMax"
    /// adds for itself.
    /// </summary>
    private static Name Magazine(Action<ValueBase, long> change) => new((a, v) =>
    {
        // Has to be read before the change, which overwrites Value.
        var sizeBefore = a.BulletValue.Value;
        change(a.BulletValue, (long)v);
        // Listeners get the old size and can read the new one from BulletValue. With 20 bullets
        // and 25 per cent more, they are handed 20 while BulletValue is already 25.
        a.OnBulletNumUpdate?.Invoke(sizeBefore);
    });

    /// <summary>A name whose texts change the most health.</summary>
    /// <param name="minBefore">The least that the most health before the change counts as.</param>
    /// <param name="keepsHealth">Whether the fighter keeps the health that it has.</param>
    private static Name Health(Action<ValueBaseEx, long> change, long minBefore = long.MinValue, bool keepsHealth = false) => new((a, v) =>
    {
        // Taken before the change, since the old result is gone afterwards. The default of
        // minBefore leaves it untouched; with 1, an old value of 0 or less is reported as 1. This
        // affects only what the event reports, not HPValue itself.
        var maxBefore = Math.Max(minBefore, a.HPValue.Value);
        // What OnHPRecover returns is applied, not the number in the text. It gets that number in
        // the unit of the name, so an amount for "HPMax" but ten-thousandths for "HPMax%".
        change(a.HPValue, a.OnHPRecover((long)v));
        // Both vampire results are refreshed after health has changed and before the event, so
        // that listeners don't find old ones.
        a.UpdateHitVampireResult();
        a.UpdateKillVampireResult();
        // Comes last, when HPValue already holds the new maximum; the old one is passed along so
        // that listeners can compare the two. keepsHealth is true for "OnlyHPMax" and "OnlyHPMax%"
        // and is merely handed on here, so treating the fighter's present health accordingly is up
        // to the listeners.
        a.OnHPUpdate?.Invoke(maxBefore, keepsHealth);
    });
}
