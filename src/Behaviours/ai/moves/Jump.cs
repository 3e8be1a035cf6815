using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Carries its fighter through the air to a place, over everything that stands there. Where somebody will be hurt by that, the ground is
/// marked.
/// </summary>
/// <param name="waitSeconds">Seconds before it leaves the ground.</param>
/// <param name="seconds">Seconds in the air.</param>
/// <param name="height">How high, in the middle of the way.</param>
/// <param name="curveID">The curve of its height; 0 for that of a thrown stone.</param>
/// <param name="turnsToDestination">Whether it turns to where it jumps.</param>
public abstract class Jump(EntityBase entity, float waitSeconds, float seconds, float height,
    [IdOf("Curve_curve", Use = "height")] int curveID = 0, bool turnsToDestination = true) : AIMoveBase(entity)
{
    /// <summary>How long most clips crouch before a leap, which tells that one comes.</summary>
    protected const float CrouchSeconds = 0.2f;

    /// <summary>So near to the hero, it comes down on him.</summary>
    private const float OnHero = 0.1f;

    private readonly LandingMark landingMark = new();
    private Vector3 start, destination;
    private float time;
    private bool hasTakenOff, hasLanded;

    protected float Seconds { get; set; } = seconds;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>How far around it the landing hurts; 0 when only its body does.</summary>
    protected virtual float Reach => 0;

    /// <summary>Where it comes down; null when there is no such place.</summary>
    protected abstract Vector3? FindEndPosition();

    /// <summary>Called when it leaves the ground.</summary>
    protected virtual void OnTakeOff()
    {
    }

    protected virtual void OnLanded() => End();

    protected override void OnInitBase()
    {
        time = 0;
        hasTakenOff = false;
        hasLanded = false;
        start = m_Entity!.position;
        if (FindEndPosition() is not { } end)
        {
            End();
            return;
        }

        destination = end;
        MarkLanding();
        if (turnsToDestination)
            m_Entity.m_AttackCtrl?.RotateHero(Utils.getAngle(destination - start));
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
    }

    protected override void OnEnd1()
    {
        landingMark.End();
        base.OnEnd1();
    }

    protected override void OnUpdate(float interpolation)
    {
        time += Updater.delta;
        if (!hasLanded && time >= waitSeconds)
            Fly();
    }

    /// <summary>
    /// A free place <paramref name="range"/> cells away from a fighter, or nearer where the room is too small for that; its own when there
    /// is none.
    /// </summary>
    protected static Vector3 PlaceBeside(EntityBase entity, int range)
    {
        Map.RandomItemSideOrNearer(entity, range, out var x, out var z);
        return new(x, 0, z);
    }

    private void MarkLanding()
    {
        var isOnHero = GameLogic.Self is { } hero && Vector3.Distance(hero.position with { Y = 0 }, destination with { Y = 0 }) < OnHero;
        if (Reach > 0 || isOnHero)
            landingMark.Show(destination, Math.Max(Reach, m_Entity!.GetCollidersSize()));
    }

    private void Fly()
    {
        if (!hasTakenOff)
            OnTakeOff();
        hasTakenOff = true;
        var progress = Seconds > 0 ? Math.Min((time - waitSeconds) / Seconds, 1) : 1;
        var curve = curveID == 0 ? null : LocalModelManager.Instance.Curve_curve.GetCurve(curveID);
        var rise = curve?.Evaluate(progress) ?? 4 * progress * (1 - progress);
        m_Entity!.SetPosition(Vector3.Lerp(start, destination, progress) + Vector3.UnitY * rise * height);
        if (progress < 1)
            return;
        hasLanded = true;
        landingMark.End();
        OnLanded();
    }
}
