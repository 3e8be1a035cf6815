using System.Numerics;
using Game.Core;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Walking on ice: speed builds up step by step, and after each turn or stop the old movement goes on as a slide that friction ends.
/// </summary>
internal sealed class IceWalk
{
    private const int SkidEffect = 3500198;

    /// <summary>Two directions that differ by no more degrees count as the same.</summary>
    private const float SameDirectionDegrees = 2;

    private EntityBase entity = null!;
    private float acceleration, friction;
    private Vector3 walkVelocity, slideVelocity;
    private SceneObject? skid;
    private bool isSkidRequested;

    public bool IsOn { get; private set; }

    public bool IsStill => MoveControl.IsZero(walkVelocity) && MoveControl.IsZero(slideVelocity);

    public void Init(EntityBase entity) => this.entity = entity;

    public void Enter(float acceleration, float friction)
    {
        this.acceleration = acceleration;
        this.friction = friction;
        IsOn = true;
    }

    public void Leave()
    {
        acceleration = 0;
        friction = 0;
        IsOn = false;
        walkVelocity = Vector3.Zero;
        slideVelocity = Vector3.Zero;
        isSkidRequested = false;
        if (skid is null)
            return;
        entity.EffectCache(skid);
        skid = null;
    }

    /// <summary>Moves on by one step, and returns the velocity of this step.</summary>
    /// <param name="wantedVelocity">Where the stick points.</param>
    /// <param name="lastVelocity">The velocity of the last step.</param>
    public Vector3 Advance(Vector3 wantedVelocity, Vector3 lastVelocity, float speed, MoveControl control)
    {
        var wasStanding = MoveControl.IsZero(lastVelocity);
        var isStanding = MoveControl.IsZero(wantedVelocity);
        var hasStarted = wasStanding && !isStanding;
        var hasStopped = !wasStanding && isStanding;
        var hasTurned = !PointAlike(lastVelocity, wantedVelocity);
        if (hasStarted || hasStopped || hasTurned)
        {
            if (!hasStarted)
                slideVelocity = control.LimitMoveSpeed(slideVelocity + walkVelocity);
            walkVelocity = Vector3.Zero;
        }

        if (!isStanding)
        {
            walkVelocity += Vector3.Normalize(wantedVelocity) * acceleration;
            if (walkVelocity.Length() > speed)
                walkVelocity = wantedVelocity;
        }

        if (!MoveControl.IsZero(slideVelocity))
            Brake();
        ShowSkid(!MoveControl.IsZero(slideVelocity));
        return walkVelocity + slideVelocity;
    }

    private void Brake()
    {
        // A fighter that does not walk has no direction that could agree with the slide.
        var slidesAhead = !MoveControl.IsZero(walkVelocity) && PointAlike(walkVelocity, slideVelocity);
        var oldSlide = slideVelocity;
        slideVelocity -= Vector3.Normalize(slideVelocity) * (friction + (slidesAhead ? acceleration : 0));
        // Friction ends the slide; it must not turn it round.
        if (Vector3.Dot(oldSlide, slideVelocity) <= 0)
            slideVelocity = Vector3.Zero;
    }

    private static bool PointAlike(Vector3 a, Vector3 b) =>
        MathF.Abs(Angles.Between(Utils.getAngle(a), Utils.getAngle(b))) <= SameDirectionDegrees;

    private void ShowSkid(bool show)
    {
        if (skid.Exists())
        {
            skid.SetActiveSelf(show);
            return;
        }

        if (!show || isSkidRequested)
            return;
        isSkidRequested = true;
        entity.PlayEffect(SkidEffect, onLoaded: effect =>
        {
            if (IsOn)
                skid = effect;
            else if (effect is not null)
                entity.EffectCache(effect);
        });
    }
}
