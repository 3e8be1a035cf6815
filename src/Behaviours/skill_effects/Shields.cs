using Game.Save;

namespace Game.Battle;

// What protects and heals in need, and knows from which room it comes.

/// <summary>Absorbs damage for some seconds, and is seen until it breaks.</summary>
/// <param name="kind">Whose shield it is: each kind has a store of its own.</param>
public abstract class TimedShield(DAMAGE_ABSORPTION_SHELID_TYPE kind) : SkillAloneBase
{
    private Sequence? ends;
    private bool holds;

    /// <summary>What shows it, and what shows when it is gone; 0 for nothing.</summary>
    protected abstract (int Shield, int Break) Look { get; }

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

    /// <summary>A new one takes the place of the old one.</summary>
    protected void Give(long value)
    {
        Data.RemoveDamageAbsorptionShield((int)kind);
        Data.UpdateDamageAbsorptionShield((int)kind, value);
        ends?.Kill();
        ends = After(Seconds, Break);
        holds = true;
        KeepEffect(Look.Shield);
    }

    private void Break()
    {
        if (!holds)
            return;
        holds = false;
        ends?.Kill();
        Data.RemoveDamageAbsorptionShield((int)kind);
        RemoveEffect();
        if (Look.Break != 0)
            m_Entity.PlayEffect(Look.Break);
    }
}

/// <summary>The first hit by a boss in each room brings a shield.</summary>
public sealed class SkillAlone1009579() : TimedShield(DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_1)
{
    protected override (int Shield, int Break) Look => (10008388, 10008389);

    protected override float Seconds => GetFloat("holdtime", 10);

    protected override void OnInstall()
    {
        base.OnInstall();
        var value = (long)(Rolled().first / 100 * Data.attribute.HPValue.ValueCount);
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
/// Each time when the fighter's health comes into another quarter it has a new one. A battle that is taken up again knows the last quarter.
/// </summary>
public sealed class SkillAlone1009612() : TimedShield(DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_3)
{
    private const string Band = "SkillAlone1009612_HpState";

    protected override (int Shield, int Break) Look => (GetInt("effectID", 3500202), GetInt("breakEffectID"));

    protected override float Seconds => GetFloat("holdTime", 10);

    protected override void OnInstall()
    {
        base.OnInstall();
        AtEnd(() => LocalSave.Instance.Notes.Forget(Band));
        On(fighter => ref fighter.OnChangeHPAction, (_, _, _, _) =>
        {
            if (m_Entity.GetIsDead())
                return;
            var band = BandOf((float)Data.CurrentHP / Data.MaxHP);
            if (band == LocalSave.Instance.Notes[Band])
                return;
            LocalSave.Instance.Notes[Band] = band;
            if (band != 0 && CanHit())
                Give((long)(Rolled().first / 100 * Data.MaxHP));
        });
    }

    /// <summary>3 for the worst quarter, 0 for the best.</summary>
    private int BandOf(float part)
    {
        if (part <= GetFloat("hpThreshold3", 0.25f))
            return 3;
        if (part <= GetFloat("hpThreshold2", 0.5f))
            return 2;
        return part <= GetFloat("hpThreshold1", 0.75f) ? 1 : 0;
    }
}

/// <summary>A wound may heal the badly hurt fighter, but only so often in a room.</summary>
public sealed class SkillAlone1009603 : SkillAloneBase
{
    private const string Used = "SkillAlone1009603_RoomLimit";
    private const int Heals = 3500176;

    private static int WorkCount
    {
        get => LocalSave.Instance.Notes[Used];
        set => LocalSave.Instance.Notes[Used] = value;
    }

    protected override void OnInstall()
    {
        var (chance, part, _) = Rolled();
        OnNewRoom(_ => WorkCount = 0);
        On(fighter => ref fighter.OnChangeHPAction, (_, _, _, change) =>
        {
            var isHurt = (float)Data.CurrentHP / Data.MaxHP < GetFloat("hpPecent", 0.4f);
            if (change >= 0 || m_Entity.GetIsDead() || WorkCount >= GetInt("roomLimit", 1) || !isHurt)
                return;
            if (!GetRatioIntResult((int)chance) || !CanHit())
                return;
            var amount = (long)(part / 100 * Data.MaxHP) - Data.CurrentHP;
            if (amount < 1)
                return;
            WorkCount++;
            m_Entity.PlayEffect(Heals);
            GameLogic.ModifyAttributes(m_Entity, $"HPRecoverFixed + {amount}", false, false);
        });
    }
}

/// <summary>A kill of certain monsters heals a part of the missing health.</summary>
public sealed class SkillAlone1009604 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var restless = GetStr("unDeadIDStr").Split(';', StringSplitOptions.RemoveEmptyEntries);
        On(fighter => ref fighter.OnKillTarget, dead =>
        {
            if (dead.IsSelf || m_Entity.GetIsDead() || !restless.Contains(dead.GetCurCharID().ToString()))
                return;
            var amount = GetFloat("recoverPecent", 1) / 100 * (Data.MaxHP - Data.CurrentHP);
            if (amount > 0)
                GameLogic.ModifyAttributes(m_Entity, $"HPRecoverFixed + {ValueHelper.ConvertToString(Math.Max(1, amount))}", false, false);
        });
    }
}

/// <summary>
/// A shield rises once in a room, when nothing has hurt the fighter for some seconds. A battle that is taken up again has the rest of it.
/// </summary>
public sealed class SkillAlone1009300 : SkillAloneAbsorbValueBase
{
    private const string Left = "Absorb_CurrentHitValue", Room = "SkillAlone1009300_LastWorkRoom", Work = "SkillAlone1009300_Work";

    private Sequence? rises;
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
            if (Save.Notes[Room] == room.RoomID)
                return;
            Keep(Left, 0);
            Keep(Room, room.RoomID);
            Keep(Work, 0);
            Wait();
        });
        On(fighter => ref fighter.OnHitted, (_, hp, _) =>
        {
            if (!isUp && (hp < 0 || Data.GetAbsorb_CurrentHitValue() == 0))
                Wait();
        });
        On(fighter => ref fighter.OnShieldAbsorption, (_, _) =>
        {
            if (!isUp || Data.GetAbsorb_CurrentHitValue() > 0)
                return;
            Fall();
            Wait();
        });
        Wait();
    }

    /// <summary>Lets it wait from the beginning, after each hit.</summary>
    private void Wait()
    {
        rises?.Kill();
        if (!isUp)
            rises = After(Rolled(GetFloat("time", 5)).first, Rise);
    }

    private void Rise()
    {
        if (m_Entity.GetIsDead())
        {
            Wait();
            return;
        }

        var left = Save.Notes[Left];
        if (isUp || (Save.Notes[Work] != 0 && left <= 0))
            return;
        isUp = true;
        value = left >= 1 ? left : (long)(Rolled(0, GetHiratio(50)).second / 100 * Data.CurrentHP);
        AddAbsorb();
        ResetAbsorbHitValue();
        Keep(Work, 1);
        KeepEffect(GetInt("effectid", 1000941));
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

    private static void Keep(string key, int number) => Save.Notes[key] = number;
}

/// <summary>Stronger in each room until the first hit, which hurts more.</summary>
public sealed class SkillAlone1009500 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var (attack, more, _) = Rolled(100, GetHiratio(0.5f));
        var stands = Switch($"Attack% + {ValueHelper.ConvertToString(attack)}");
        var shown = Switch(sign =>
        {
            RemoveEffect();
            if (sign > 0)
                KeepEffect(GetInt("effectid", 1000943));
        });
        Stand(true);
        OnNextRoom(_ => Stand(true));
        On(fighter => ref fighter.OnHitted, (_, hp, _) =>
        {
            if (hp < 0)
                Stand(false);
        });
        AtEnd(() => SetEntityDataArgs("hitratio", 0f, true));

        void Stand(bool on)
        {
            stands(on);
            shown(on);
            if (on)
                SetEntityDataArgs("hitratio", more / 100, true);
        }
    }
}

/// <summary>The first hit of each attacker in a room is weaker, and costs him his courage.</summary>
public sealed class SkillAlone1009535 : SkillAloneBase
{
    private readonly HashSet<uint> attackers = [];

    protected override void OnInstall()
    {
        var less = Rolled(GetFloat("damageReductionPencent", 50)).first / 100;
        OnNextRoom(_ => attackers.Clear());
        AtEnd(() => SetEntityDataArgs("DamageReductionVal", 0f, true));
        On(fighter => ref fighter.OnHitted, (source, _, _) =>
        {
            if (!source.Exists() || source.IsSelf || !attackers.Add(source.ObjID))
                return;
            SetEntityDataArgs("DamageReductionVal", less, true);
            if (!source.GetIsDead())
                GameLogic.SendBuff(source, m_Entity, GetBuffID(1077), 1, 0);
        });
    }
}
