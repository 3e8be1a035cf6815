using Qel.Util;

namespace Game.Battle;

/// <summary>Does something every "delaytime" seconds while the fighter lives.</summary>
/// <param name="defaultTime">The seconds for skills that have no such number.</param>
public abstract class SkillAloneTime(float defaultTime = 10) : SkillAloneBase
{
    private long clockId;

    protected float delaytime { get; set; }

    protected abstract void OnAttack();

    protected override void OnInitData() => delaytime = GetFloat("delaytime", defaultTime);

    protected override void OnInstall()
    {
        AtEnd(() => TimeClock.Unregister(clockId));
        Register(delaytime);
    }

    /// <summary>Starts the clock anew with other seconds.</summary>
    protected void Register(float seconds)
    {
        TimeClock.Unregister(clockId);
        clockId = TimeClock.Register(ClassName, seconds, OnTime);
    }

    private void OnTime()
    {
        if (m_Entity.IsAlive())
            OnAttack();
    }
}
