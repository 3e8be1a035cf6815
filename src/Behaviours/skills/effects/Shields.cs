using Game.Save;

namespace Game.Battle;

// Skills that protect or heal the fighter in need, most of them a limited number of times in each room

/// <summary>A shield that absorbs damage for some seconds.</summary>
/// <param name="kind">The kind of the shield: the damage that is left is counted for each kind.</param>
public abstract class TimedShield(DAMAGE_ABSORPTION_SHELID_TYPE kind) : SkillAloneBase
{
    private Sequence? shieldEnd;
    private bool isUp;

    /// <summary>The effects of the shield, and of its end; 0 for none.</summary>
    protected abstract (int Shield, int Break) Effects { get; }

    protected abstract float Seconds { get; }

    protected override void OnInstall()
    {
        On(fighter => ref fighter.OnShieldAbsorption, (_, taken) =>
        {
            if (taken > 0 && Data.GetDamageAbsorptionShieldValue((int)kind) < 1)
                Break();
        });
        AtEnd(Break);
    }

    /// <summary>Gives the fighter a new shield in place of the old one.</summary>
    protected void Give(long shieldValue)
    {
        Data.RemoveDamageAbsorptionShield((int)kind);
        Data.UpdateDamageAbsorptionShield((int)kind, shieldValue);
        shieldEnd?.Kill();
        shieldEnd = After(Seconds, Break);
        isUp = true;
        ShowLastingEffect(Effects.Shield);
    }

    private void Break()
    {
        if (!isUp)
            return;
        isUp = false;
        shieldEnd?.Kill();
        Data.RemoveDamageAbsorptionShield((int)kind);
        RemoveEffect();
        if (Effects.Break != 0)
            m_Entity.PlayEffect(Effects.Break);
    }
}

/// <summary>The first hit by a boss in each room gives the fighter a shield.</summary>
public sealed class SkillAlone1009579() : TimedShield(DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_1)
{
    protected override (int Shield, int Break) Effects => (10008388, 10008389);

    protected override float Seconds => GetFloat("holdtime", 10);

    protected override void OnInstall()
    {
        base.OnInstall();
        var value = (long)(RolledNumbers().first / 100 * Data.attribute.HPValue.ValueCount);
        var isGiven = false;
        OnNextRoom(_ => isGiven = false);
        On(fighter => ref fighter.OnHitted, (source, _, hit) =>
        {
            if (isGiven || hit.before_hit >= 0 || !source.Exists() || !source.IsBoos)
                return;
            isGiven = true;
            Give(value);
        });
    }
}

/// <summary>
/// The fighter gets a shield each time its health comes into another quarter, except the best one. A battle that is taken up again knows
/// the last quarter.
/// </summary>
public sealed class SkillAlone1009612() : TimedShield(DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_3)
{
    private const string QuarterKey = "SkillAlone1009612_HpState";

    protected override (int Shield, int Break) Effects => (GetInt("effectID", 3500202), GetInt("breakEffectID"));

    protected override float Seconds => GetFloat("holdTime", 10);

    protected override void OnInstall()
    {
        base.OnInstall();
        AtEnd(() => LocalSave.Instance.Notes.Forget(QuarterKey));
        On(fighter => ref fighter.OnChangeHPAction, (_, _, _, _) =>
        {
            if (m_Entity.GetIsDead())
                return;
            var quarter = QuarterOf((float)Data.CurrentHP / Data.MaxHP);
            if (quarter == LocalSave.Instance.Notes[QuarterKey])
                return;
            LocalSave.Instance.Notes[QuarterKey] = quarter;
            if (quarter != 0 && CanHit())
                Give((long)(RolledNumbers().first / 100 * Data.MaxHP));
        });
    }

    /// <summary>3 for the worst quarter, 0 for the best.</summary>
    private int QuarterOf(float healthFraction)
    {
        if (healthFraction <= GetFloat("hpThreshold3", 0.25f))
            return 3;
        if (healthFraction <= GetFloat("hpThreshold2", 0.5f))
            return 2;
        return healthFraction <= GetFloat("hpThreshold1", 0.75f) ? 1 : 0;
    }
}

/// <summary>A hit may heal the fighter when it is badly hurt, but only a number of times in each room.</summary>
public sealed class SkillAlone1009603 : SkillAloneBase
{
    private const string UsedKey = "SkillAlone1009603_RoomLimit";
    private const int HealEffect = 3500176;

    private static int HealCount
    {
        get => LocalSave.Instance.Notes[UsedKey];
        set => LocalSave.Instance.Notes[UsedKey] = value;
    }

    protected override void OnInstall()
    {
        var (chance, healPercent, _) = RolledNumbers();
        OnNewRoom(_ => HealCount = 0);
        On(fighter => ref fighter.OnChangeHPAction, (_, _, _, change) =>
        {
            var isHurt = (float)Data.CurrentHP / Data.MaxHP < GetFloat("hpPecent", 0.4f);
            if (change >= 0 || m_Entity.GetIsDead() || HealCount >= GetInt("roomLimit", 1) || !isHurt)
                return;
            if (!GetRatioIntResult((int)chance) || !CanHit())
                return;
            var amount = (long)(healPercent / 100 * Data.MaxHP) - Data.CurrentHP;
            if (amount < 1)
                return;
            HealCount++;
            m_Entity.PlayEffect(HealEffect);
            GameLogic.ModifyAttributes(m_Entity, $"HPRecoverFixed + {amount}", undo: false, force: false);
        });
    }
}

/// <summary>A kill of certain monsters heals a part of the missing health.</summary>
public sealed class SkillAlone1009604 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var healingMonsters = GetStr("unDeadIDStr").Split(';', StringSplitOptions.RemoveEmptyEntries);
        On(fighter => ref fighter.OnKillTarget, dead =>
        {
            if (dead.IsSelf || m_Entity.GetIsDead() || !healingMonsters.Contains(dead.GetCurCharID().ToString()))
                return;
            var amount = GetFloat("recoverPecent", 1) / 100 * (Data.MaxHP - Data.CurrentHP);
            if (amount > 0)
                GameLogic.ModifyAttributes(m_Entity,
                    $"HPRecoverFixed + {ValueHelper.ConvertToString(Math.Max(1, amount))}", undo: false, force: false);
        });
    }
}

/// <summary>
/// A shield rises once in a room, when nothing has hurt the fighter for some seconds. A battle that is taken up again has what is left of
/// it.
/// </summary>
public sealed class SkillAlone1009300 : SkillAloneAbsorbValueBase
{
    private const string LeftKey = "Absorb_CurrentHitValue", RoomKey = "SkillAlone1009300_LastWorkRoom",
        UsedKey = "SkillAlone1009300_Work";

    private Sequence? riseTimer;
    private bool isUp;

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInitData()
    {
    }

    protected override void OnInstall()
    {
        AtEnd(Fall);
        OnNextRoom(room =>
        {
            if (Save.Notes[RoomKey] == room.RoomID)
                return;
            // A shield that is up stays up, also when the game is closed here.
            SaveNumber(LeftKey, isUp ? (int)Data.GetAbsorb_CurrentHitValue() : 0);
            SaveNumber(RoomKey, room.RoomID);
            SaveNumber(UsedKey, 0);
            RestartRiseTimer();
        });
        On(fighter => ref fighter.OnHitted, (_, hp, _) =>
        {
            if (!isUp && (hp < 0 || Data.GetAbsorb_CurrentHitValue() == 0))
                RestartRiseTimer();
        });
        On(fighter => ref fighter.OnShieldAbsorption, (_, _) =>
        {
            if (!isUp || Data.GetAbsorb_CurrentHitValue() > 0)
                return;
            Fall();
            RestartRiseTimer();
        });
        RestartRiseTimer();
    }

    /// <summary>Begins the wait for the shield anew, as after each hit.</summary>
    private void RestartRiseTimer()
    {
        riseTimer?.Kill();
        if (!isUp)
            riseTimer = After(RolledNumbers(GetFloat("time", 5)).first, Rise);
    }

    private void Rise()
    {
        if (m_Entity.GetIsDead())
        {
            RestartRiseTimer();
            return;
        }

        var shieldLeft = Save.Notes[LeftKey];
        if (isUp || (Save.Notes[UsedKey] != 0 && shieldLeft <= 0))
            return;
        isUp = true;
        value = shieldLeft >= 1 ? shieldLeft : (long)(RolledNumbers(second: GetHiratio(50)).second / 100 * Data.CurrentHP);
        AddAbsorb();
        ResetAbsorbHitValue();
        if (shieldLeft < 1)
            SaveNumber(UsedKey, 1);
        ShowLastingEffect(GetInt("effectid", 1000941));
    }

    private void Fall()
    {
        if (!isUp)
            return;
        isUp = false;
        DelAbsorb();
        ResetAbsorbHitValue();
        RemoveEffect();
    }

    private static void SaveNumber(string key, int number) => Save.Notes[key] = number;
}

/// <summary>The fighter is stronger in each room until its first hit, which hurts more.</summary>
public sealed class SkillAlone1009500 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var (attackPercent, extraDamagePercent, _) = RolledNumbers(100, GetHiratio(0.5f));
        var setStronger = Switch($"Attack% + {ValueHelper.ConvertToString(attackPercent)}");
        var setShown = Switch(sign =>
        {
            RemoveEffect();
            if (sign > 0)
                ShowLastingEffect(GetInt("effectid", 1000943));
        });
        SetUnhurt(true);
        OnNextRoom(_ => SetUnhurt(true));
        On(fighter => ref fighter.OnHitted, (_, hp, _) =>
        {
            if (hp < 0)
                SetUnhurt(false);
        });
        AtEnd(() => SetEntityDataArgs("hitratio", 0f, replace: true));

        void SetUnhurt(bool on)
        {
            setStronger(on);
            setShown(on);
            if (on)
                SetEntityDataArgs("hitratio", extraDamagePercent / 100, replace: true);
        }
    }
}

/// <summary>The first hit of each attacker in a room is weaker, and frightens the attacker.</summary>
public sealed class SkillAlone1009535 : SkillAloneBase
{
    private readonly HashSet<uint> attackers = [];

    protected override void OnInstall()
    {
        var reduction = RolledNumbers(GetFloat("damageReductionPencent", 50)).first / 100;
        OnNextRoom(_ => attackers.Clear());
        AtEnd(() => SetEntityDataArgs("DamageReductionVal", 0f, replace: true));
        On(fighter => ref fighter.OnHitted, (source, _, _) =>
        {
            if (!source.Exists() || source.IsSelf || !attackers.Add(source.ObjID))
                return;
            SetEntityDataArgs("DamageReductionVal", reduction, replace: true);
            if (!source.GetIsDead())
                GameLogic.SendBuff(source, m_Entity, GetBuffID(1077));
        });
    }
}
