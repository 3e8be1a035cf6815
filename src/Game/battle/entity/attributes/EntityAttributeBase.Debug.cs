/*
 * Logs one line for each listed number, as a label joined to the current result, and changes
 * nothing. What appears is the result after percentages, so an amount of 100 at 20 per cent shows
 * as 120 and the parts behind it can't be told from the log. DebugValue sends each line through
 * one of two LogValue overloads, which the compiler picks by the type of the value. A new
 * attribute shows up here only once it gets its own line.
 */
namespace Game.Battle;

public sealed partial class EntityAttributeBase
{
    /// <summary>Writes all numbers to the log, for those who balance the game.</summary>
    public void DebugValue()
    {
        LogValue("生命值 : ", HPValue.Value);
        LogValue("生命回复增加值：", HPAdd.Value);
        LogValue("生命回复% : ", HPAddPercent.Value);
        LogValue("子弹值 : ", BulletValue.Value);
        LogValue("攻击力 : ", AttackValue.Value);
        LogValue("防御力 : ", DefenceValue.Value);
        LogValue("移动速度 : ", MoveSpeed.Value);
        // Rates are logged as factors, although the label has a percent sign: a bonus of 25 per
        // cent, kept as 2500, appears as 0.25.
        LogValue("伤害加成% : ", Attack_Value.Value);
        LogValue("伤害减免% : ", Damage_Resistance.Value);
        LogValue("命中率 : ", HitRate.Value);
        // Worked out from the list of chances on each read, so it reflects the chances held at
        // this moment.
        LogValue("闪避率 : ", MissRate.Value);
        LogValue("暴击率 : ", CritRate.Value);
        LogValue("抗暴击率 : ", CritDefRate.Value);
        LogValue("格挡率 : ", BlockRate.Value);
        LogValue("暴击伤害% : ", CritValue.Value);
        LogValue("攻击速度% : ", AttackSpeed.Value);
        // This is the combined result that UpdateHitVampireResult refreshes, not the HitVampire
        // amount alone.
        LogValue("命中吸血 : ", HitVampireResult);
        LogValue("击杀吸血 : ", KillVampireResult);
        LogValue("陷阱伤害减免% : ", TrapDef.Value);
        LogValue("飞行单位伤害减免% : ", HitFromFly.Value);
        LogValue("对飞行单位伤害% : ", HitToFlyPercent.Value);
        LogValue("对飞行单位伤害数值 : ", HitToFly.Value);
        LogValue("Boss伤害减免% : ", HitFromBoss.Value);
        LogValue("对Boss伤害加成% : ", HitToBossPercent.Value);
        LogValue("对Boss伤害加成数值 : ", HitToBoss.Value);
        LogValue("对OnlyBoss伤害加成% : ", HitToOnlyBossPercent.Value);
        LogValue("对OnlyBoss伤害加成数值 : ", HitToOnlyBoss.Value);
        LogValue("对Elite伤害加成% : ", HitToElitePercent.Value);
        LogValue("对Elite伤害加成数值 : ", HitToElite.Value);
        LogValue("碰撞减伤% : ", BodyHitted.Value);
        LogValue("秒杀小怪% : ", HeadShot.Value);
        LogValue("反弹伤害% : ", ReboundHit.Value);
        LogValue("反弹伤害敌方% : ", ReboundTargetPercent.Value);
        // A multiplier whose neutral value is 1: after a single change of 2000 from the neutral
        // 10000 it logs 1.2, not 0.2.
        LogValue("攻击修正% : ", AttackModify.Value);
        LogValue("额外技能 : ", ExtraSkill.Value);
        LogValue("经验获取% : ", ExpGet.Value);
        LogValue("复活次数 : ", RebornCount.Value);
        LogValue("击退系数% : ", HitBack.Value);
        LogValue("碰撞伤害 : ", BodyHit.Value);
        LogValue("体积% : ", BodyScale.Value);
        LogValue("转头速率 : ", RotateSpeed.Value);
        LogValue("超级暴击率% : ", CritSuperRate.Value);
        LogValue("超级暴击伤害% : ", CritSuperValue.Value);
        LogValue("被暴击暴击率% : ", ByCritRate.Value);
        LogValue("暴击对虚弱怪物加成% : ", InfirmityCritPercent.Value);
        LogValue("对虚弱怪物加成% : ", InfirmityPercent.Value);
        LogValue("增加虚弱时间 : ", InfirmityBuffTime.Value);
        LogValue("攻击距离修正% : ", FindTargetPercent.Value);
        LogValue("战神之矛伤害加成% : ", GodSpearPercent.Value);
        LogValue("战神之矛时间加长% : ", GodSpearBuffTime.Value);
        LogValue("伤害加深% : ", DamageDeepPercent.Value);
        LogValue("陷阱伤害加深% : ", TrapDamageDeepPercent.Value);
        LogValue("敌人增加数量% : ", EnemyNumPercent.Value);
        LogValue("祭品% : ", GainOblationPercent.Value);
        LogValue("祭品2% : ", GainOblationPercent2.Value);
        LogValue("石币% : ", GainStonePercent.Value);
        LogValue("天赋石% : ", GainTalentPercent.Value);
        LogValue("兽粮% : ", GainAnimalPercent.Value);
        LogValue("锻造石% : ", ForgedStonePercent.Value);
        LogValue("巫师祭品加成% : ", WitchGainOblationPercent.Value);
        LogValue("巫师石币加成% : ", WitchGainStonePercent.Value);
        LogValue("巫师天赋石加成% : ", WitchGainTalentPercent.Value);
        LogValue("巫师兽粮加成% : ", WitchGainAnimalPercent.Value);
        LogValue("巫师锻造石% : ", WitchForgedStonePercent.Value);
        // The loop follows the length of the array, and the index in the label is the only thing
        // that tells the entries apart, counting from 0.
        for (var i = 0; i < ExceptionCount.Length; i++)
            LogValue($"异常状态数量{i}: ", ExceptionCount[i].Value);
        LogValue("巫师出现次数 : ", WizardShowNum.Value);
        LogValue("大力奇迹% : ", MainBulletDmgPercent.Value);
        LogValue("攻击距离 : ", FixAttackDistance.Value);
    }

    /// <summary>
    /// The number is formatted with the current culture, which decides the decimal sign.
    /// </summary>
    private static void LogValue(string label, float value) => Debugger.Log(label + value);

    /// <summary>
    /// Without this overload a long would turn into a float without a warning, and large values
    /// would lose digits: 16777217 would become 16777216.
    /// </summary>
    private static void LogValue(string label, long value) => Debugger.Log(label + value);
}
