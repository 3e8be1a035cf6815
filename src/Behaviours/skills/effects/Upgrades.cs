using Game.Save;

namespace Game.Battle;

// Upgrades that do more than publish numbers: they also tell the upgraded skill, or change a table row.

// Enemies take more damage: the first skill counts for those below a share of their health, the other one for those above it.
public sealed class SkillAlone1007900() : HealthLimitBonus(hpPercent: 30, hitRatio: 40);
public sealed class SkillAlone1009100() : HealthLimitBonus(hpPercent: 75, hitRatio: 40);

/// <summary>
/// The hero hits enemies harder on one side of a limit of their health. An item rolls the limit and the bonus, both in per cent.
/// </summary>
public abstract class HealthLimitBonus(float hpPercent, float hitRatio) : SkillAloneBase
{
    protected override void OnInstall()
    {
        var (healthPercent, extraPercent, _) = RolledNumbers(GetFloat("hppercent", hpPercent), GetFloat("hitratio", hitRatio));
        Publish("hppercent", healthPercent / 100, fighter: m_Entity);
        Publish("hitratio", extraPercent / 100, fighter: m_Entity);
    }
}

/// <summary>Poison spreads from enemy to enemy.</summary>
public sealed class SkillAlone1000802 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Hold(() => Data.PoisonRange = GetRange(), () => Data.PoisonRange = 0);
        Publish("time", GetFloat("time"));
    }
}

/// <summary>After some strikes of <see cref="SkillAlone1000304"/> comes a larger one.</summary>
public sealed class SkillAlone1009588 : SkillAloneBase
{
    private const string HuskSlamSkill = "SkillAlone1000304";

    protected override void OnInstall()
    {
        var attackInterval = GetInt("attacknum", 5);
        AtEnd(() => m_Entity.HideSkillIcon(m_SkillData.SkillID));
        Publish("skillid", m_SkillData.SkillID, fighter: m_Entity);
        Publish("attacknum", attackInterval, fighter: m_Entity);
        Publish("effecid", GetInt("effecid", 3500137), fighter: m_Entity);
        Publish("size", GetFloat("size", 2), fighter: m_Entity);
        var shownSkillId = Data.GetArgs<int>(HuskSlamSkill, "skillid");
        if (shownSkillId >= 1)
            m_Entity.ShowSkillCount(shownSkillId, 0, attackInterval);
    }
}

/// <summary>The strikes of <see cref="SkillAlone1000304"/> also push enemies away.</summary>
public sealed class SkillAlone1009590 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("isLearn", 1, fighter: m_Entity);
        Publish("backtatio", GetFloat("backtatio"), fighter: m_Entity);
    }
}

/// <summary>Makes the moths of <see cref="SkillAlone1000805"/> larger and stronger, and tells that skill when this ends.</summary>
public sealed class SkillAlone1009591 : SkillAloneBase
{
    private const int NightMothsSkill = 1000805;

    protected override void OnInstall()
    {
        AtEnd(() => m_Entity.OnSkillAction?.Invoke(NightMothsSkill));
        Publish("size", GetFloat("size", 2), fighter: m_Entity);
        Publish("hitRatio", RolledNumbers().first / 100, fighter: m_Entity);
    }
}

/// <summary>Each hit of a sweep of <see cref="SkillAlone1000921"/> makes the next sweep stronger.</summary>
public sealed class SkillAlone1009608 : SkillAloneBase
{
    private const int CleanSweepSkill = 1009608;

    protected override void OnInstall()
    {
        AtEnd(() => m_Entity.HideSkillIcon(CleanSweepSkill));
        Publish("MaxNum", GetInt("maxNum", 5));
        Publish("DeepDamagePecent", RolledNumbers().first / 100);
    }
}

/// <summary>The bolts of <see cref="SkillAlone1000201"/> also fall by themselves.</summary>
public sealed class SkillAlone1009613 : SkillAloneBase
{
    private const int IdleThunderSkill = 1009613;

    protected override void OnInstall()
    {
        AtEnd(NotifySkills);
        Publish("attackTime", RolledNumbers().first);
        Publish("attackRange", GetFloat("attackRange", 10));
        NotifySkills();
    }

    private void NotifySkills() => m_Entity.OnSkillAction?.Invoke(IdleThunderSkill);
}

/// <summary>Makes a buff stronger, and lets it last longer for everybody.</summary>
public sealed class SkillAlone1009589 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("hitratio", RolledNumbers().first / 100, fighter: m_Entity);
        if (LocalModelManager.Instance.Buff_alone.GetBeanById(GetBuffID(9020)) is not { } harmedBuff)
            return;
        var timeBefore = harmedBuff.Time;
        Hold(() => harmedBuff.Time = GetInt("time", 6000), () => harmedBuff.Time = timeBefore);
    }
}

/// <summary>Makes the fighter's hits on shields harder.</summary>
public sealed class SkillAlone1009592 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var bonus = RolledNumbers().first / 100;
        Hold(sign => Data.Modify_AllDmgShieldValueIncRatio(sign * bonus));
    }
}

/// <summary>Saw blades stay longer. The hero's hits are harder on enemies that a blade has marked.</summary>
public sealed class SkillAlone1009622 : SkillAloneBase
{
    private const int SawMark = 9075;

    protected override void OnInstall()
    {
        var bonus = RolledNumbers().first / 100;
        Publish("hitratio", bonus, replace: true);
        Publish("time", GetFloat("time", 1), replace: true);
        Hold(sign => GameLogic.Self?.m_EntityData.AddTargetBuffID2MoreAttack(SawMark, sign * bonus));
    }
}

/// <summary>Enemies that <see cref="SkillAlone1000202"/> strikes neither walk nor attack for a while.</summary>
public sealed class SkillAlone1009626 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("time", RolledNumbers().first * 1000, replace: true);
        Publish("debuffid", 9074, replace: true);
    }
}

/// <summary>The hero's health makes his hits harder, by a part for each kind of weapon.</summary>
public sealed class SkillAlone1021013 : SkillAloneBase
{
    protected override void OnInstall() =>
        Publish("hitratio", GetFloat($"hitratio{LocalSave.Instance.Equipment().WeaponKind}", 0.1f), fighter: m_Entity);
}

/// <summary>The moths of <see cref="SkillAlone1000805"/> call a helper when they touch an enemy.</summary>
public sealed class SkillAlone1021021 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("charid", GetInt("charid", 1825), fighter: m_Entity);
        Publish("time", GetFloat("time", 10), fighter: m_Entity);
        Publish("hitratio", 1f, fighter: m_Entity);
        Publish("maxnum", GetInt("maxnum", 5), fighter: m_Entity);
    }
}

/// <summary>The hero's hits are harder on enemies that have a certain buff.</summary>
public sealed class SkillAlone4100005 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var harmedBuff = GetInt("time", 10007000); // The row keeps the buff's id under "time".
        var bonusRatio = GetHiratio(0.5f);
        Hold(sign => GameLogic.Self?.m_EntityData.AddTargetBuffID2MoreAttack(harmedBuff, sign * bonusRatio));
    }
}

/// <summary>Bullets mark their target. The mark counts further hits, and bursts at its end.</summary>
public sealed class SkillAlone4100008 : SkillAloneBase
{
    private const int MarkBuff = 1021034;

    protected override void OnInstall()
    {
        Publish("hitratio", GetHiratio(0.2f), replace: true);
        Publish("buffRatio", GetFloat("buffRatio", 0.1f), replace: true);
        Publish("max", GetInt("max", 10), replace: true);
        On(fighter => ref fighter.OnHitTarget, OnHitTarget);
    }

    private void OnHitTarget(EntityBase target, long hp, HitStruct data)
    {
        if (target.IsSelf || target.GetIsDead() || target.GetBuffCount(MarkBuff) > 0)
            return;
        if (IsBulletAttack(data.bulletdata) && Data.mLastBullet?.IsSpecialBullet() == false)
            GameLogic.SendBuff(target, m_Entity, MarkBuff, mSkillLevel);
    }
}

/// <summary>Marked enemies leave a thunder cloud when they die.</summary>
public sealed class SkillAlone4100012 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Hold(() => SetEntityDataArgs("isLearn", true, replace: true), () => SetEntityDataArgs("isLearn", false, replace: true));
        Publish("hitratio", GetHiratio(1), replace: true);
        Publish("time", GetFloat("time", 3), replace: true);
        Publish("range", GetRange(6), replace: true);
        Publish("buffid", GetBuffID(1021035), replace: true);
    }
}
