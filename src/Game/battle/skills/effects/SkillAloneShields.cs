using Game.Services;

namespace Game.Battle;

/// <summary>Protects the fighter from a number of hits. A shield shows while some are left.</summary>
public abstract class SkillAloneShieldCountBase : SkillAloneBase
{
    private const int ShieldEffect = 10007037;

    public void ResetShieldCount() => Data.ResetShieldCount();

    protected override void OnInstall()
    {
        var count = Amount;
        On<Action<long>>(fighter => ref fighter.Shield_CountAction, OnShieldCount);
        Hold(sign => Data.AddShieldCount(sign * count));
    }

    private void OnShieldCount(long shieldsLeft)
    {
        if (shieldsLeft == 0)
            RemoveEffect();
        else if (shieldsLeft > 0 && effect is null && IsInit)
            ShowShield();
    }

    private void ShowShield()
    {
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(ShieldEffect) is not { Path: { } path } row)
        {
            SdkManager.CrashReport(ClassName, $"PlayEffect[{ShieldEffect}] is null.");
            return;
        }

        EffectGet(path, shield =>
        {
            effect = shield;
            GameTools.SetParentNormal(shield, m_Entity.m_Body?.EffectMask);
            GameLogic.PlayEffectSound(row.SoundID, shield.Transform.Position);
        });
    }
}

/// <summary>Takes an amount of damage before the fighter is hurt. Each subclass keeps the amount in another attribute.</summary>
/// <param name="attribute">The attribute that holds the amount.</param>
public abstract class SkillAloneGuardBase(string attribute, string logFormat) : SkillAloneBase
{
    private bool isAdded;

    protected long value { get; set; }

    protected override void OnInitData() => value = Amount;

    /// <summary>Gives the amount or takes it back. Doing either twice changes nothing.</summary>
    protected void Excute(bool isGiven)
    {
        if (isAdded == isGiven)
            return;
        isAdded = isGiven;
        Data.ExcuteAttributes(attribute, isGiven ? value : -value);
        Debug.LogFormat(logFormat, isGiven, value);
    }
}

/// <summary>Gives the fighter a shield that takes an amount of damage.</summary>
public abstract class SkillAloneShieldValueBase() : SkillAloneGuardBase("AddShieldValue", "ExcuteShield:{0},shieldvalue:{1}")
{
    /// <summary>Restores the shield, for example in a new room.</summary>
    public void ResetShieldHitValue() => Data.ResetShieldHitValue();

    protected override void OnInstall() => Hold(AddShield, DelShield);

    protected virtual void AddShield() => Excute(isGiven: true);

    protected virtual void DelShield() => Excute(isGiven: false);
}

/// <summary>Gives the fighter an amount of damage that it absorbs.</summary>
public abstract class SkillAloneAbsorbValueBase(string attribute = "AbsorbDamage")
    : SkillAloneGuardBase(attribute, "ExcuteAbsorb:{0},absorbvalue:{1}")
{
    /// <summary>Restores the shield.</summary>
    public virtual void ResetAbsorbHitValue() => Data.ResetAbsorbHitValue();

    protected override void OnInstall() => Hold(AddAbsorb, DelAbsorb);

    protected virtual void AddAbsorb() => Excute(isGiven: true);

    protected virtual void DelAbsorb() => Excute(isGiven: false);
}

public abstract class SkillAloneSuitAbsorbValueBase() : SkillAloneAbsorbValueBase("SuitAbsorbDamage")
{
    public override void ResetAbsorbHitValue() => Data.ResetSuitAbsorbHitValue();
}
