using Game.Save;

namespace Game.Battle;

// Effects that depend on how the fighter moves, and on time.

/// <summary>Less damage while the fighter stands still.</summary>
public sealed class SkillAlone3003 : SkillAloneBase
{
    private const int Shield = 3100013;

    protected override void OnInstall()
    {
        var less = (long)Number(0);
        var safer = Switch(sign =>
        {
            Data.ExcuteAttributes("DamageResist%", sign * less);
            RemoveEffect();
            if (sign > 0)
                m_Entity.PlayEffect(Shield, onLoaded: shown => effect = shown);
        });
        On(fighter => ref fighter.OnMoveEvent, moves => safer(!moves));
        // Whoever takes the battle up again stands as he stood.
        if (LocalSave.Instance.Resumption.IsDue())
            safer(true);
    }
}

/// <summary>Fast, until a hit breaks the fighter's stride for some seconds.</summary>
public sealed class SkillAlone1009568 : SkillAloneBase
{
    private const string Icon = "Att_MoveSpeed";

    private Sequence? seq;

    protected override void OnInstall()
    {
        var fast = Switch($"MoveSpeed% + {ValueHelper.ConvertToString(Rolled().first)}");
        var icon = Switch(sign =>
        {
            if (sign > 0)
                m_Entity.AddUIBuffEffect(Icon);
            else
                m_Entity.RemoveUIBuffEffect(Icon);
        });
        Run(true);
        On(fighter => ref fighter.OnHitted, (_, _, hit) =>
        {
            if (hit.before_hit >= 0)
                return;
            Run(false);
            seq?.Kill();
            seq = After(GetFloat("breaktime", 5), () => Run(true));
        });

        void Run(bool on)
        {
            fast(on);
            icon(on);
        }
    }
}

/// <summary>An attribute for the first seconds in each room.</summary>
public sealed class SkillAlone1084 : SkillAloneBase
{
    protected override void OnInstall()
    {
        if (!HasTwoArgs())
            return;
        var stronger = Switch(m_SkillData.Args![1]);
        OnNextRoom(_ =>
        {
            stronger(true);
            After(Number(0), () => stronger(false));
        });
    }
}
