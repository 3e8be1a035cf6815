using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Its fighter dashes forward while it strikes.</summary>
public abstract class WeaponSprintBase : WeaponBase
{
    private bool isStriking, isDashing;
    private float dashTime;
    private Vector3 dashOffset;

    /// <summary>How far it dashes.</summary>
    protected float distance { get; set; } = 2;

    /// <summary>Seconds before it dashes.</summary>
    protected float delaytime { get; set; } = 0.4f;

    /// <summary>Seconds that it takes.</summary>
    protected float updatetime { get; set; } = 0.1f;

    /// <summary>The part of the dash that is done, from 0 to 1.</summary>
    protected float percent { get; private set; }

    /// <summary>Whose damage a touch deals meanwhile; 0 for the body's own.</summary>
    [IdOf("Weapon_weapon")] protected int SprintWeaponID { get; set; }

    protected override void OnInstall()
    {
        isStriking = false;
        EachFrame(OnUpdate);
        OnAttackStartStartAction = OnAttackStartStart;
        OnAttackStartEndAction = OnAttackStartEnd;
    }

    /// <summary>A stun may have cut the dash short.</summary>
    protected override void OnUnInstall() => m_Entity.SprintWeaponID = 0;

    /// <summary>Called when it begins to dash.</summary>
    protected virtual void OnDash()
    {
    }

    /// <summary>Walls and whatever else is in the fighter's way stop it.</summary>
    protected virtual void Move(Vector3 step) => m_Entity.SetPositionBy(step);

    /// <summary>After each step of the dash, with its length.</summary>
    protected virtual void OnUpdateMove(float currentdis)
    {
    }

    protected virtual void OnAttackStartStart()
    {
        isStriking = true;
        isDashing = false;
        percent = 0;
        dashTime = Updater.AliveTime + delaytime;
        m_Entity.SprintWeaponID = SprintWeaponID;
        dashOffset = Utils.GetDirection(m_Entity.eulerAngles.Y) * distance;
    }

    protected virtual void OnAttackStartEnd()
    {
        isStriking = false;
        m_Entity.SprintWeaponID = 0;
    }

    private void OnUpdate(float delta)
    {
        if (!isStriking || Updater.AliveTime < dashTime || !m_Entity.Exists())
            return;
        if (!isDashing)
            OnDash();
        isDashing = true;
        var before = percent;
        percent = MathQel.Clamp01((Updater.AliveTime - dashTime) / updatetime);
        var step = dashOffset * (percent - before);
        Move(step);
        OnUpdateMove(step.Length());
        isStriking = percent < 1;
    }
}
