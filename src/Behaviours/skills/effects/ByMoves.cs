using Game.Save;

namespace Game.Battle;

// Skills that depend on how the fighter moves, or on time

/// <summary>Less damage while the fighter stands still.</summary>
public sealed class SkillAlone3003 : SkillAloneBase
{
    private const int ShieldEffect = 3100013;

    protected override void OnInstall()
    {
        var reduction = (long)GetArgNumber(0);
        var setSafer = Switch(sign =>
        {
            Data.ExcuteAttributes("DamageResist%", sign * reduction);
            RemoveEffect();
            if (sign > 0)
                m_Entity.PlayEffect(ShieldEffect, onLoaded: loaded => effect = loaded);
        });
        On(fighter => ref fighter.OnMoveEvent, isMoving => setSafer(!isMoving));
        // In a battle that is taken up again the fighter stands still from the beginning.
        if (LocalSave.Instance.Resumption.CheckOffer())
            setSafer(true);
    }
}

/// <summary>The fighter is fast, except for some seconds after each hit that it takes.</summary>
public sealed class SkillAlone1009568 : SkillAloneBase
{
    private const string Icon = "Att_MoveSpeed";

    private Sequence? recoveryTimer;

    protected override void OnInstall()
    {
        var setFast = Switch($"MoveSpeed% + {ValueHelper.ConvertToString(RolledNumbers().first)}");
        var setIcon = Switch(sign =>
        {
            if (sign > 0)
                m_Entity.AddUIBuffEffect(Icon);
            else
                m_Entity.RemoveUIBuffEffect(Icon);
        });
        SetRunning(true);
        On(fighter => ref fighter.OnHitted, (_, _, hit) =>
        {
            if (hit.before_hit >= 0)
                return;
            SetRunning(false);
            recoveryTimer?.Kill();
            recoveryTimer = After(GetFloat("breaktime", 5), () => SetRunning(true));
        });

        void SetRunning(bool on)
        {
            setFast(on);
            setIcon(on);
        }
    }
}

/// <summary>Changes an attribute for the first seconds in each room.</summary>
public sealed class SkillAlone1084 : SkillAloneBase
{
    private const int GlowEffect = 1000926;

    protected override void OnInstall()
    {
        if (!HasTwoArgs())
            return;
        var seconds = GetArgNumber(0);
        var setStronger = Showing(GlowEffect, Switch(m_SkillData.Args![1]));
        OnNextRoom(_ =>
        {
            setStronger(true);
            After(seconds, () => setStronger(false));
        });
    }
}
