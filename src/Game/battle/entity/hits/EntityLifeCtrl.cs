using System.Numerics;
using System.Runtime.CompilerServices;

namespace Game.Battle;

/// <summary>
/// Turns one hit on a fighter into a change of its health: whether it lands, what it is worth, what skills add and shields take,
/// and what the player sees and hears of it.
/// </summary>
public sealed partial class EntityLifeCtrl : EntityCtrlBase
{
    /// <summary>A boss whom no single hit kills at once.</summary>
    private const int ToughBoss = 5080;

    private const int HealEffect = 1000307;
    private const string BadDaySkill = "SkillAlone9002015";

    private EntityData Data => m_Entity.m_EntityData;

    public override void OnStart(List<EBattleAction> actIds) =>
        actIds.AddRange([EBattleAction.EBattle_Action_Hitted_Once,
            EBattleAction.EBattle_Action_Dead_Before, EBattleAction.EBattle_Action_Dead]);

    public override void ExcuteCommend<T>(EBattleAction id, in T action)
    {
        if (id == EBattleAction.EBattle_Action_Hitted_Once && typeof(T) == typeof(HitStruct))
            OnEntityHittedOnce(Unsafe.As<T, HitStruct>(ref Unsafe.AsRef(in action)));
        else if (id == EBattleAction.EBattle_Action_Dead_Before)
            OnEntityDeadBefore();
    }

    /// <summary>Deals with a hit: all that happens before health is lost.</summary>
    public void OnEntityHittedOnce(HitStruct data)
    {
        if (!CanBeHit(data) || TrySpendProtection(data))
            return;
        var bullet = data.bulletdata?.bullet is { } flying && flying.Exists() ? flying : null;
        var reaction = m_Entity.GetHittedData(data.bulletdata?.weapon?.bThroughEntity == true, bullet?.Transform.EulerAngles.Y ?? 0);
        data.before_hit = DamageWithCurse(data);
        if (!TryCalculateDamage(ref data, reaction))
            return;
        var source = data.source.Exists() ? data.source : null;

        long shieldBefore = 0;
        long shieldCost = 0;
        long savedPoints = 0;
        if (data.real_hit < 0)
        {
            ShowReaction(data, reaction, bullet);
            CountHitInChallenge(data);
            data.real_hit = DamageWithWeaknesses(data, source);
            shieldBefore = Data.GetShield_CurrentHitValue();
            shieldCost = CalculateShieldCost(data, source);
            // A shield that takes more than the hit is worth does not heal.
            data.real_hit = Math.Min(0, data.real_hit + Data.GetShieldHitValue(shieldCost, ref savedPoints));
            m_Entity.OnHitted?.Invoke(data.source, data.real_hit, data);
            SendRebound(data, source);
        }

        RaiseHitEvents(data, source, bullet);
        data.real_hit = AddMoreRealHit(data);
        var isTakenByShield = shieldCost >= 1 && shieldBefore >= 1;
        if (!isTakenByShield)
            AddMoreRealFixedHit(ref data, shieldCost);
        if (!Absorb(ref data))
            ShowDamage(data, isTakenByShield, savedPoints - shieldCost);

        if (data.real_hit < 0)
            m_Entity.LastHarm = (IsFromGround(data) ? HitSourceType.eTrap : data.sourcetype, data.element);
        if (data.buffid < 1)
            m_Entity.OnReduceHP(data.source, data.real_hit, data.bulletdata);
        else if (!m_Entity.GetIsDead()) // whoever heard of this hit may have killed the fighter meanwhile, and nobody dies twice
            m_Entity.ChangeHPMust(data.source, data.real_hit);
    }

    /// <summary>The eye of a whirlpool and a jet of frost let the fighter hurt himself.</summary>
    private bool IsFromGround(in HitStruct data) =>
        data is { sourcetype: HitSourceType.eBuff, element: EElementType.eNone } && data.source == m_Entity;

    /// <summary>Keeps what some buffs did to the dead fighter, for skills that ask for it later.</summary>
    public void OnEntityDeadBefore()
    {
        if (Data.GetArgs<float>("BuffAlone6000", "hitratio") > 0)
            Data.SetArgs("BuffAlone6000", "isCurse", true, replace: true);
        if (Data.GetArgs<int>("BuffAlone1056", "buffCount") > 0)
            Data.SetArgs("BuffAlone1056", "isBleed", true, replace: true);
        var eggCount = Data.GetArgs<int>("BuffAlone6011", "buffCount");
        if (eggCount > 0)
            Data.SetArgs("BuffAlone6011", "HaveCount", eggCount, replace: false);
        m_Entity.DeadBefore();
    }

    [ForScripts]
    public void OnEntityDead()
    {
    }

    private static T? HeroArgs<T>(string className, string key) => GameLogic.GetEntityDataArgs<T>(className, key);

    private static long Scaled(long value, float factor) => (long)(factor * value);

    private bool CanBeHit(in HitStruct data)
    {
        var target = m_Entity;
        if (!target.Exists() || (GameLogic.PausedDmg && target == GameLogic.Self && data.before_hit < 0))
            return false;
        return !target.GetIsDead() && target.Type != EntityType.Baby && !target.VirtualEntity;
    }

    /// <summary>Spends a charge or a buff that takes one hit whole; false when there is none.</summary>
    private bool TrySpendProtection(in HitStruct data) => Data.GetCanShieldCount(data) || IsProtectBuff(data);

    /// <summary>The hit with the curse that makes all damage to the hero worse. Buffs that heal are not changed.</summary>
    private long DamageWithCurse(in HitStruct data)
    {
        if (data.source == GameLogic.Self || m_Entity != GameLogic.Self || data.before_hit >= 0)
            return data.before_hit;
        var ratio = HeroArgs<float>(BadDaySkill, "hitratio");
        return ratio == 0 || IsHealingBuff(data.buffid) ? data.before_hit : Scaled(data.before_hit, 1 + ratio);
    }

    private static bool IsHealingBuff(int buffID)
    {
        if (buffID <= 0 || LocalModelManager.Instance.Buff_alone.GetBeanById(buffID) is not { } row)
            return false;
        foreach (var effect in row.GetEffectListByLevel(skillLevel: 1) ?? [])
            if (row.GetGoodDataEvery(effect)?.hittype == "HPRecoverBase%")
                return true;
        return false;
    }

    /// <summary>Fills in the real damage; false when the hit does nothing.</summary>
    private bool TryCalculateDamage(ref HitStruct data, HittedData reaction)
    {
        if (data.type == HitType.Rebound || data.before_hit >= 0)
        {
            data.real_hit = data.before_hit;
        }
        else
        {
            if (!reaction.GetCanHitted())
                return false;
            if (data.sourcetype is HitSourceType.eBullet or HitSourceType.eBullet2)
                CalculateBulletDamage(ref data, reaction);
            else if (data.sourcetype is HitSourceType.eTrap or HitSourceType.eBody or HitSourceType.eBuff or HitSourceType.eSkill)
                data = Data.GetHurt(data);
            // Who was missed is not hurt by the bonus either.
            var otherHit = data.type == HitType.Miss ? data.other_hit : AddMoreOtherHit(data);
            if (otherHit < data.other_hit)
            {
                data.real_hit = data.real_hit + otherHit - data.other_hit;
                data.other_hit = otherHit;
            }
        }

        if (data.real_hit != 0)
            return true;
        if (data.type == HitType.Miss)
            GameLogic.CreateHPChanger(data.source, m_Entity, data);
        return false;
    }

    /// <summary>The damage of a bullet, which may kill at once.</summary>
    private void CalculateBulletDamage(ref HitStruct data, HittedData reaction)
    {
        var source = data.source.Exists() ? data.source : null;
        data.before_hit = source is null
            ? Scaled(data.before_hit, reaction.hitratio)
            : DamageWithRangeBonus(reaction.hitratio * data.before_hit, source);
        data = Data.GetHurt(data);
        if (data.type == HitType.Rebound)
            return;
        if (IsKilledAtOnce(source) && m_Entity.ClassID != ToughBoss)
        {
            data.real_hit = -Data.MaxHP;
            data.type = PlaySickleEffect(data) ? HitType.Empty : HitType.HeadShot;
        }

        source?.m_EntityData.ExcuteHitAdd();
    }

    /// <summary>The damage with the bonuses for hits from near and from afar.</summary>
    private long DamageWithRangeBonus(float value, EntityBase source)
    {
        var attacker = source.m_EntityData;
        var distance = Vector3.Distance(m_Entity.position, source.position);
        var nearRange = attacker.attribute.DistanceAttackValueDis.Value;
        if (nearRange > 0 && distance / nearRange < 1)
            value *= (1 - distance / nearRange) * attacker.attribute.DistanceAttackValuePercent.Value + 1;
        var farRange = attacker.GetDistanceFarDamageHighRange();
        var ratio = attacker.GetmDistanceFarDamageRatio();
        return (long)(farRange > 0 && ratio > 0 && distance > farRange ? value * ratio : value);
    }

    private bool IsKilledAtOnce(EntityBase? source)
    {
        if (Data.GetHeadShot())
            return true;
        if (source is null)
            return false;
        var attacker = source.m_EntityData.attribute;
        var isWeak = Data.GetHPPercent() < attacker.KillMonsterLessHP.Value;
        return isWeak && GameLogic.Random(0f, 1f) < attacker.KillMonsterLessHPRatio.Value;
    }

    /// <summary>
    /// Lets a bullet push the fighter, as the rows of its weapon and of the fighter say. Other blows, and those on armour, only show on its body.
    /// </summary>
    private void ShowReaction(in HitStruct data, HittedData reaction, BulletBase? bullet)
    {
        if (data.sourcetype == HitSourceType.eBullet && bullet is not null && data.bulletdata?.weapon is { } weapon)
        {
            reaction.AddBackRatio(weapon.BackRatio);
            reaction.AddBackRatio(m_Entity.m_Data!.BackRatio);
            reaction.SetBullet(bullet);
            reaction.hittype = data.type;
            if (m_Entity.SetHitted(reaction, force: false))
                return;
        }

        if (IsDirect(data))
            m_Entity.ShowBlow(data.type);
    }

    /// <summary>Counts the hits on the player's fighters in each room, for challenges that allow only some.</summary>
    private void CountHitInChallenge(in HitStruct data)
    {
        if (data.sourcetype is HitSourceType.eBullet or HitSourceType.eTrap or HitSourceType.eBody
            && m_Entity.IsSelf && GameLogic.Hold.BattleData.Challenge_ismainchallenge())
            GameLogic.Hold.BattleData.AddHittedCount(GameLogic.Release.Mode!.RoomGenerate!.GetCurrentRoomID());
    }

    /// <summary>The damage with what weaknesses of the target and the player's attributes add.</summary>
    private long DamageWithWeaknesses(in HitStruct data, EntityBase? source)
    {
        var value = data.real_hit;
        var attacker = source?.m_EntityData;
        if (Data.GetIsInfirmity() && attacker is not null)
        {
            value = Increased(value, attacker.attribute.InfirmityPercent.Value);
            if (data.type == HitType.Crit)
                value = Increased(value, attacker.attribute.InfirmityCritPercent.Value);
        }

        if (Data.GetIsGodSpear())
        {
            var infirmity = Data.attribute.InfirmityPercent.Value;
            if (infirmity > 0)
                value = Scaled(value, infirmity);
            var spear = attacker?.attribute.GodSpearPercent.Value ?? 0;
            if (spear > 0)
                value = Scaled(value, spear);
        }

        if (source is not null && source == GameLogic.Self)
        {
            if (Data.attribute.ExceptionNum() >= 2)
                value = Increased(value, GameLogic.SelfAttribute.ExceptionDmgPercent.Value);
            value = Increased(value, GameLogic.SelfAttribute.GodNumDmgPercent.Value * GameLogic.Self.GetGodListNum());
        }

        var isUnhurt = Data.CurrentHP == Data.MaxHP;
        return attacker is not null && isUnhurt ? Increased(value, attacker.GetInitDamageValueIncRatio()) : value;
    }

    private static long Increased(long value, float ratio) => ratio > 0 ? Scaled(value, 1 + ratio) : value;

    /// <summary>What the hit costs a shield.</summary>
    private long CalculateShieldCost(in HitStruct data, EntityBase? source)
    {
        var cost = -data.real_hit;
        if (source is null)
            return cost;
        if (data.type == HitType.Crit)
        {
            CheckBabySkillCrit(data);
            cost = Increased(cost, source.m_EntityData.GetShieldValueIncRatio());
        }

        return Increased(cost, source.m_EntityData.GetAllDmgShieldValueIncRatio());
    }

    /// <summary>Throws a part of the damage back at the attacker.</summary>
    private void SendRebound(HitStruct data, EntityBase? source)
    {
        if (source is null || data.real_hit >= 0 || data.type == HitType.Rebound
            || data.sourcetype is not (HitSourceType.eBullet or HitSourceType.eBody))
            return;
        var reflectedDamage = Math.Max(0, Data.attribute.ReboundHit.Value);
        if (!source.IsBoos)
            reflectedDamage += (long)(Math.Max(0, Data.attribute.ReboundTargetPercent.Value) * source.m_EntityData.MaxHP);
        if (reflectedDamage <= 0)
            return;
        data.before_hit = -reflectedDamage;
        GameLogic.SendHit_Rebound(source, m_Entity, data, data.skillType);
    }

    /// <summary>
    /// Lets the absorbing shields take what they can of the damage; true when the numbers that they show replace that of the hit.
    /// </summary>
    private bool Absorb(ref HitStruct data)
    {
        data.real_hit = Scaled(data.real_hit, 1 - Data.attribute.InjuryReductionValue.Value / (float)EntityAttributeBase.HundredPercent);
        if (data.real_hit >= 0)
            return false;
        var damage = data.real_hit;
        data.real_hit = Data.ShieldAbsorptionDamageOnce(damage);
        var shieldedDamage = data.real_hit - damage;
        long absorbed = 0;
        long suitAbsorbed = 0;
        if (m_Entity == GameLogic.Self)
        {
            absorbed = Data.GetAbsorbHitValue(-data.real_hit);
            data.real_hit += absorbed;
            suitAbsorbed = Data.GetSuitAbsorbHitValue(-data.real_hit);
            data.real_hit += suitAbsorbed;
        }

        m_Entity.OnShieldAbsorption?.Invoke(data, shieldedDamage);
        ShowAbsorbed(data, shieldedDamage);
        ShowAbsorbed(data, absorbed > 0 ? absorbed : suitAbsorbed);
        return absorbed > 0 || suitAbsorbed > 0;
    }

    private void ShowAbsorbed(HitStruct data, long amount)
    {
        if (amount <= 0)
            return;
        data.real_hit = -amount;
        GameLogic.CreateHPChanger(data.source, m_Entity, data);
    }

    /// <summary>Shows the number of the hit, or what it cost the shield.</summary>
    private void ShowDamage(HitStruct data, bool isTakenByShield, long shieldDamage)
    {
        var isHealing = data.real_hit > 0 && GameLogic.Hold.BattleData.Challenge_RecoverHP();
        if (isTakenByShield)
        {
            data.real_hit = shieldDamage;
            data.real_hit = AddMoreRealHit(data);
            AddMoreRealFixedHit(ref data, -shieldDamage);
        }
        else if (data.real_hit >= 0 && !isHealing)
        {
            return;
        }

        GameLogic.CreateHPChanger(data.source, m_Entity, data);
        if (isHealing)
            m_Entity.PlayEffect(HealEffect);
    }
}
