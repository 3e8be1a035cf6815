using Game.App;
using Qel.Util;

namespace Game.Battle;

/// <summary>The steps of a buff. "Attack% - 500/20" is a step: it hits with a fifth of the giver's attack, twice a second.</summary>
public partial class BuffAloneBase
{
    // The kinds of steps, which say what the number of the step is a part of
    public const string Hit_Fixed = "FixedDamage", Hit_AttackPercent = "Attack%",
        Hit_AttackBasePercent = "AttackBase%", BodyHitPercent = "BodyHit%";
    public const string Hit_HPMaxFrom = "SourceHPMax%", Hit_HPFrom = "SourceHP%", Hit_HPMaxTo = "TargetHPMax%", Hit_HPTo = "TargetHP%";
    public const string HPRecover = "HPRecover", RecoverHPPercent = "HPRecover%", RecoverHPBasePercent = "HPRecoverBase%";

    /// <summary>Steps that are repeated while the buff lasts.</summary>
    private readonly List<BuffData> effects = [];

    /// <summary>Steps that are not repeated.</summary>
    private readonly List<BuffData> onceSteps = [];

    /// <summary>Steps of earlier uses, to be used again.</summary>
    private readonly Stack<BuffData> idleSteps = [];

    /// <summary>Whether <see cref="ExcuteAllDamage"/> was called for this buff.</summary>
    public bool GetIsExcuteAllDamage { get; private set; }

    /// <summary>The seconds between two runs of the last step.</summary>
    protected float BuffUpdatetime { get; private set; }

    /// <summary>Runs each repeated step once more, at once.</summary>
    public void ExcuteAllDamage()
    {
        GetIsExcuteAllDamage = true;
        if (isEnd)
            return;
        // A step may end the buff, and all steps with it.
        for (var i = 0; i < effects.Count; i++)
            DoExcuteBuff(effects[i]);
    }

    public bool DoExcuteBuff(BuffData data)
    {
        ExcuteBuff(data);
        return true;
    }

    /// <summary>May change a step before it is used, or look at it.</summary>
    protected virtual void OnBuffData(BuffData? buffData)
    {
    }

    /// <summary>May change the number of a step.</summary>
    protected virtual float OnDataValue(float value) => value;

    /// <summary>May change the health that a step is worth; below 0 for damage.</summary>
    protected virtual float OnValue(float value) => value;

    /// <summary>Called before a step hurts or heals.</summary>
    protected virtual void OnExcuteBuffs(EntityBase? target, string attribute, float value, int skillType)
    {
    }

    /// <summary>Called after a step has hit the fighter.</summary>
    protected virtual void OnHitEntity(EntityBase? entity)
    {
    }

    /// <summary>Does one step, which hurts or heals the fighter.</summary>
    protected virtual void ExcuteBuff(BuffData data)
    {
        if (GetAmount(data.hittype, OnDataValue(data.value)) is not { } amount)
            return;
        var value = ExcuteElement(OnValue(amount));
        if (SourceType == HitSourceType.eTrap)
            value = (long)value - GameConfig.MapGood.GetTrapHit;
        if (MathF.Abs(value) < 1 || !m_Entity.Exists())
            return;
        var isBlow = value < 0 && data.updatetime == 0;
        if (isBlow)
        {
            m_Entity.ShowBlow(HitType.Normal);
            m_Entity.PlayHittedSound();
        }

        var attribute = buff_data.Attribute ?? "";
        OnExcuteBuffs(m_Target, attribute, value, mSkillType);
        if (SourceType == HitSourceType.eTrap)
            Data.ExcuteBuffsTrap(m_Target, BuffID, attribute, value, mSkillType);
        else
            Data.ExcuteBuffs(m_Target, BuffID, attribute, value, mSkillType);
        OnHitEntity(m_Target);
    }

    /// <summary>The value with the giver's bonuses for fire or poison. Damage is below 0.</summary>
    protected float ExcuteElement(float value)
    {
        if (m_Target?.m_EntityData.attribute is not { } giver)
            return value;
        return buff_data.Attribute switch
        {
            "Att_Fire" => (value - giver.Att_Fire_Add.Value) * (1 + giver.Att_Fire_AddPercent.Value),
            "Att_Poison" => (value - giver.Att_Poison_Add.Value) * (1 + giver.Att_Poison_AddPercent.Value),
            _ => value,
        };
    }

    /// <summary>Makes a copy of a step, which will be repeated after one period.</summary>
    private BuffData? PrepareStep(BuffData? step)
    {
        step = step?.Copy(idleSteps.TryPop(out var idle) ? idle : null);
        if (step is not null)
        {
            var canLastLonger = buff_data.AttrName is "GodSpearBuffTime" or "FireBuffTime" or "PoisonBuffTime" or "SunBombBuffTime";
            if (step.updatetime > 0 && canLastLonger)
                step.updatetime += ExtraMilliseconds / 1000;
            step.current_time = Updater.AliveTime;
            BuffUpdatetime = step.updatetime;
        }

        OnBuffData(step);
        return step;
    }

    /// <summary>The health that a step takes or gives; null for a kind that does neither.</summary>
    private float? GetAmount(string type, float value)
    {
        var giver = m_Target?.m_EntityData;
        return type switch
        {
            Hit_Fixed or HPRecover => value,
            Hit_AttackPercent => value * GetAttackOf(m_Target),
            Hit_AttackBasePercent => value * (giver?.attribute.AttackValue.ValueCount ?? 0),
            BodyHitPercent => value * (giver?.GetBodyHit() ?? 0),
            Hit_HPMaxFrom => value * (giver?.MaxHP ?? 0),
            Hit_HPFrom => value * (giver?.CurrentHP ?? 0),
            Hit_HPMaxTo or RecoverHPPercent => value * Data.MaxHP,
            Hit_HPTo => value * Data.CurrentHP,
            RecoverHPBasePercent => value * Data.attribute.HPValue.ValueCount,
            _ => null,
        };
    }

    /// <summary>The attack of the giver, or the damage of its touch if it has no other attack.</summary>
    private static float GetAttackOf(EntityBase? giver)
    {
        if (giver?.m_EntityData is not { } data)
            return 0;
        var attack = data.GetAttackBase(giver.m_Weapon?.m_Data is null ? 0 : data.GetWeaponAttack());
        return attack != 0 ? attack : data.GetBodyHit();
    }

    private void RunFirstSteps()
    {
        if (!buff_data.IsFirstEffect)
            return;
        if (buff_data.Attribute == "Att_Thunder")
        {
            ExecuteThunder();
            return;
        }

        foreach (var template in buff_data.GetSteps(mSkillLevel))
            if (PrepareStep(template) is { } step)
                ExcuteBuff(step);
    }

    private void PrepareSteps()
    {
        foreach (var template in buff_data.GetSteps(mSkillLevel))
            if (PrepareStep(template) is { } step)
                (step.updatetime > 0 ? effects : onceSteps).Add(step);
    }

    private void EndSteps()
    {
        foreach (var step in effects)
            idleSteps.Push(step);
        foreach (var step in onceSteps)
            idleSteps.Push(step);
        effects.Clear();
        onceSteps.Clear();
    }

    /// <summary>Runs the steps that are due, each at most once in a frame.</summary>
    private void RunSteps()
    {
        for (var i = 0; i < effects.Count; i++)
        {
            var step = effects[i];
            if (Updater.AliveTime - step.current_time < step.updatetime)
                continue;
            ExcuteBuff(step);
            step.current_time += step.updatetime;
            step.hurtCount++;
        }
    }
}
