using System.Numerics;

namespace Game.Battle;

/// <summary>Lets the fighter leap forward after a warning. The fighter hurts whoever it touches on the way, and then shoots.</summary>
public abstract class JumpWeapon([IdOf("Weapon_weapon")] int sprintWeapon, float distance) : WarnedDash(sprintWeapon, distance)
{
    [IdOf("Curve_curve", Use = "height")] private const int HeightCurve = 100025;
    private const float JumpHeight = 3;

    private Curve? curve;

    /// <summary>Sets the distance to that of the target, if there is one.</summary>
    /// <param name="offset">How far beyond the target it lands.</param>
    protected void AutoDistance(float offset, bool auto)
    {
        if (auto && m_Entity.m_HatredTarget is { } target)
            distance = Vector3.Distance(m_Entity.position, target.position) + offset;
    }

    protected override void OnInstall()
    {
        curve = LocalModelManager.Instance.Curve_curve.GetCurve(HeightCurve);
        base.OnInstall();
    }

    protected override void OnUnInstall()
    {
        base.OnUnInstall();
        m_Entity.PutOnGround(); // the weapon may be taken from a fighter in the air
    }

    /// <summary>Moves along the ground before it lifts the fighter, so that what stops a walk also stops the leap.</summary>
    protected override void Move(Vector3 step)
    {
        m_Entity.SetPosition(m_Entity.position with { Y = 0 });
        base.Move(step);
        m_Entity.SetPosition(m_Entity.position with { Y = JumpHeight * (curve?.Evaluate(percent) ?? 0) });
    }
}
