using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Its fighter leaps forward after a warning, and hurts whom it touches on the way; then it shoots.</summary>
public abstract class JumpWeapon(int sprintWeapon, float distance) : WeaponBase
{
    private const int TakeOff = 5100004, HeightCurve = 100025;
    private const float Height = 3, FlightTime = 0.2f;

    private Curve? curve;
    private bool bStart;
    private float starttime, percentbefore;
    private Vector3 way;

    /// <summary>How far it leaps.</summary>
    protected float distance { get; set; } = distance;

    /// <summary>Lands so far beyond the target, if there is one.</summary>
    protected void AutoDistance(float offset)
    {
        if (m_Entity.m_HatredTarget is { } target)
            distance = Vector3.Distance(m_Entity.position, target.position) + offset;
    }

    protected override void OnInstall()
    {
        curve = LocalModelManager.Instance.Curve_curve.GetCurve(HeightCurve);
        bStart = false;
        EachFrame(OnUpdate);
        OnAttackStartStartAction = Arm;
        OnAttackStartEndAction = Land;
        OnAttackEndStartAction = () => m_Entity.SprintWeaponID = 0;
    }

    protected override void OnUnInstall() => m_Entity.SprintWeaponID = 0;

    private void Arm()
    {
        var warning = (m_Data?.WarningTime ?? 0) / (m_Entity.mAniCtrlBase?.GetAnimationSpeed(AnimationCtrlBase.AttackPrev) ?? 1);
        (bStart, percentbefore, starttime) = (true, 0, Updater.AliveTime + warning);
        m_Entity.SprintWeaponID = sprintWeapon;
        way = Utils.GetDirection(m_Entity.eulerAngles.Y) * distance;
    }

    private void OnUpdate(float delta)
    {
        if (!bStart || Updater.AliveTime < starttime || !m_Entity.Exists())
            return;
        if (percentbefore == 0)
            SoundManager.Instance?.PlayAtPos(TakeOff, m_Entity.position);
        var percent = MathQel.Clamp01((Updater.AliveTime - starttime) / FlightTime);
        m_Entity.SetPositionBy(way * (percent - percentbefore));
        percentbefore = percent;
        m_Entity.SetPosition(m_Entity.position with { Y = Height * (curve?.Evaluate(percent) ?? 0) });
        bStart = percent < 1;
    }

    private void Land()
    {
        bStart = false;
        m_Entity.SetPosition(m_Entity.position with { Y = 0 });
    }
}

public class Weapon1204() : JumpWeapon(1204, 7);
