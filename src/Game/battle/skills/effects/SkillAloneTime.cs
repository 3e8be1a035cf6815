using Qel.Util;

namespace Game.Battle;

/// <summary>Acts again and again while the fighter lives, after "delaytime" seconds each.</summary>
/// <param name="defineTime">For skills that do not say how many.</param>
public abstract class SkillAloneTime(float defineTime = 10) : SkillAloneBase
{
    private long clock;

    protected float delaytime { get; set; }

    protected abstract void OnAttack();

    protected override void OnInitData() => delaytime = GetFloat("delaytime", defineTime);

    protected override void OnInstall()
    {
        AtEnd(() => TimeClock.Unregister(clock));
        Register(delaytime);
    }

    /// <summary>Begins its pause anew, from now on with another length.</summary>
    protected void Register(float delta)
    {
        TimeClock.Unregister(clock);
        clock = TimeClock.Register(ClassName, delta, OnTime);
    }

    private void OnTime()
    {
        if (m_Entity.Exists() && !m_Entity.GetIsDead())
            OnAttack();
    }
}
