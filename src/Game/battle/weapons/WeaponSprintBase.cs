using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Its fighter dashes forward while it strikes.</summary>
public abstract class WeaponSprintBase : WeaponBase
{
    private bool bStart;
    private float starttime, percentbefore;
    private Vector3 way;

    /// <summary>How far it dashes.</summary>
    protected float distance { get; set; } = 2;

    /// <summary>Seconds before it dashes.</summary>
    protected float delaytime { get; set; } = 0.4f;

    /// <summary>Seconds that it takes.</summary>
    protected float updatetime { get; set; } = 0.1f;

    /// <summary>Whose damage a touch deals meanwhile; 0 for the body's own.</summary>
    protected int SprintWeaponID { get; set; }

    protected override void OnInstall()
    {
        bStart = false;
        EachFrame(OnUpdate);
        OnAttackStartStartAction = OnAttackStartStart;
        OnAttackStartEndAction = OnAttackStartEnd;
    }

    /// <summary>A step of the dash, with its length.</summary>
    protected virtual void OnUpdateMove(float currentdis)
    {
    }

    private void OnAttackStartStart()
    {
        (bStart, percentbefore, starttime) = (true, 0, Updater.AliveTime + delaytime);
        m_Entity.SprintWeaponID = SprintWeaponID;
        way = Utils.GetDirection(m_Entity.eulerAngles.Y) * distance;
    }

    private void OnAttackStartEnd()
    {
        bStart = false;
        m_Entity.SprintWeaponID = 0;
    }

    private void OnUpdate(float delta)
    {
        if (!bStart || Updater.AliveTime < starttime || !m_Entity.Exists())
            return;
        var percent = MathQel.Clamp01((Updater.AliveTime - starttime) / updatetime);
        var step = way * (percent - percentbefore);
        percentbefore = percent;
        m_Entity.SetPositionBy(step);
        OnUpdateMove(step.Length());
        if (percent == 1)
            bStart = false;
    }
}
