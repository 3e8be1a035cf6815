namespace Game.Battle;

public sealed partial class EntityAttributeBase
{
    /// <summary>Writes all numbers to the log, for those who balance the game.</summary>
    public void DebugValue()
    {
        Say("生命值 : ", HPValue.Value);
        Say("生命回复增加值：", HPAdd.Value);
        Say("生命回复% : ", HPAddPercent.Value);
        Say("子弹值 : ", BulletValue.Value);
        Say("攻击力 : ", AttackValue.Value);
        Say("防御力 : ", DefenceValue.Value);
        Say("移动速度 : ", MoveSpeed.Value);
        Say("伤害加成% : ", Attack_Value.Value);
        Say("伤害减免% : ", Damage_Resistance.Value);
        Say("命中率 : ", HitRate.Value);
        Say("闪避率 : ", MissRate.Value);
        Say("暴击率 : ", CritRate.Value);
        Say("抗暴击率 : ", CritDefRate.Value);
        Say("格挡率 : ", BlockRate.Value);
        Say("暴击伤害% : ", CritValue.Value);
        Say("攻击速度% : ", AttackSpeed.Value);
        Say("命中吸血 : ", HitVampireResult);
        Say("击杀吸血 : ", KillVampireResult);
        Say("陷阱伤害减免% : ", TrapDef.Value);
        Say("飞行单位伤害减免% : ", HitFromFly.Value);
        Say("对飞行单位伤害% : ", HitToFlyPercent.Value);
        Say("对飞行单位伤害数值 : ", HitToFly.Value);
        Say("Boss伤害减免% : ", HitFromBoss.Value);
        Say("对Boss伤害加成% : ", HitToBossPercent.Value);
        Say("对Boss伤害加成数值 : ", HitToBoss.Value);
        Say("对OnlyBoss伤害加成% : ", HitToOnlyBossPercent.Value);
        Say("对OnlyBoss伤害加成数值 : ", HitToOnlyBoss.Value);
        Say("对Elite伤害加成% : ", HitToElitePercent.Value);
        Say("对Elite伤害加成数值 : ", HitToElite.Value);
        Say("碰撞减伤% : ", BodyHitted.Value);
        Say("秒杀小怪% : ", HeadShot.Value);
        Say("反弹伤害% : ", ReboundHit.Value);
        Say("反弹伤害敌方% : ", ReboundTargetPercent.Value);
        Say("攻击修正% : ", AttackModify.Value);
        Say("额外技能 : ", ExtraSkill.Value);
        Say("经验获取% : ", ExpGet.Value);
        Say("复活次数 : ", RebornCount.Value);
        Say("击退系数% : ", HitBack.Value);
        Say("碰撞伤害 : ", BodyHit.Value);
        Say("体积% : ", BodyScale.Value);
        Say("转头速率 : ", RotateSpeed.Value);
        Say("超级暴击率% : ", CritSuperRate.Value);
        Say("超级暴击伤害% : ", CritSuperValue.Value);
        Say("被暴击暴击率% : ", ByCritRate.Value);
        Say("暴击对虚弱怪物加成% : ", InfirmityCritPercent.Value);
        Say("对虚弱怪物加成% : ", InfirmityPercent.Value);
        Say("增加虚弱时间 : ", InfirmityBuffTime.Value);
        Say("攻击距离修正% : ", FindTargetPercent.Value);
        Say("战神之矛伤害加成% : ", GodSpearPercent.Value);
        Say("战神之矛时间加长% : ", GodSpearBuffTime.Value);
        Say("伤害加深% : ", DamageDeepPercent.Value);
        Say("陷阱伤害加深% : ", TrapDamageDeepPercent.Value);
        Say("敌人增加数量% : ", EnemyNumPercent.Value);
        Say("祭品% : ", GainOblationPercent.Value);
        Say("祭品2% : ", GainOblationPercent2.Value);
        Say("石币% : ", GainStonePercent.Value);
        Say("天赋石% : ", GainTalentPercent.Value);
        Say("兽粮% : ", GainAnimalPercent.Value);
        Say("锻造石% : ", ForgedStonePercent.Value);
        Say("巫师祭品加成% : ", WitchGainOblationPercent.Value);
        Say("巫师石币加成% : ", WitchGainStonePercent.Value);
        Say("巫师天赋石加成% : ", WitchGainTalentPercent.Value);
        Say("巫师兽粮加成% : ", WitchGainAnimalPercent.Value);
        Say("巫师锻造石% : ", WitchForgedStonePercent.Value);
        for (var i = 0; i < ExceptionCount.Length; i++)
            Say($"异常状态数量{i}: ", ExceptionCount[i].Value);
        Say("巫师出现次数 : ", WizardShowNum.Value);
        Say("大力奇迹% : ", MainBulletDmgPercent.Value);
        Say("攻击距离 : ", FixAttackDistance.Value);
    }

    private static void Say(string label, float value) => Debugger.Log(label + value);

    private static void Say(string label, long value) => Debugger.Log(label + value);
}
