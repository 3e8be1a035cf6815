using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>
/// A figure that sleeps until the doors of the room open. After that the hero can touch it as often as he wants.
/// </summary>
public abstract class Sleeper(Sleeper.Kind kind) : EventWindowBase
{
    private const float ClipBlendSeconds = 0.2f, StepCheckSeconds = 0.2f;

    /// <summary>How far the hero is from a figure that he touches, and how far he walks at least when he means to.</summary>
    private const float Reach = 1.3f, StepLength = 0.3f;

    private readonly Reveal reveal = new();
    private readonly OwnEffect glow = new();
    private ClipPlayer? clips;
    private GuideArrowCtrl? sign;

    /// <param name="Name">The name under which the room wakes the figure.</param>
    /// <param name="WakeEffect">The effect that plays when it wakes; 0 for none.</param>
    /// <param name="Sign">What the sign that points to the figure shows.</param>
    /// <param name="GlowEffect">The effect that stays around it; 0 for none.</param>
    public sealed record Kind(string Name, [IdOf("Fx_fx")] int WakeEffect, GuideArrowCtrl.Target Sign, [IdOf("Fx_fx")] int GlowEffect = 0);

    /// <summary>Whether the figure is awake, so that the hero can touch it.</summary>
    public bool IsAwake { get; private set; }

    protected override void SelfAwake()
    {
        IsAwake = false;
        // Whoever stands here when the figure wakes does not touch it: he sees it first.
        SetCollider(true);
        clips = SceneObject.GetComponent<ClipPlayer>();
        clips?.Play("Idle");
        reveal.OpenWithDoors(kind.Name, SceneObject, WakeUp);
    }

    protected override void OnEnter()
    {
        reveal.Stop();
        base.OnEnter();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        reveal.End();
        HideSigns();
    }

    protected virtual void OnAwake()
    {
    }

    /// <summary>Lets the figure ignore touches from now on, and look like it.</summary>
    protected void FallAsleep()
    {
        IsAwake = false;
        SetTouchable(false);
        HideSigns();
        clips?.CrossFade("Idle", ClipBlendSeconds);
    }

    private void HideSigns()
    {
        glow.End();
        sign?.Enabled = false;
    }

    /// <summary>Whoever stood here already touches the figure when he stops beside it after a step, though he was never out of its reach.</summary>
    private void AwaitStep()
    {
        if (GameLogic.Self is not { } hero || !IsBeside(hero))
            return;
        var firstPosition = hero.position;
        var lastPosition = firstPosition;
        sequences.Get().Wait(StepCheckSeconds).Call(() =>
        {
            var hasStopped = hero.position == lastPosition;
            lastPosition = hero.position;
            if (hasStopped && Vector3.Distance(firstPosition, lastPosition) > StepLength && IsBeside(hero))
                Enter(hero.SceneObject);
        }).Loop();
    }

    private bool IsBeside(EntityBase hero) => Vector3.Distance(hero.position, Transform.Position) < Reach;

    private void WakeUp()
    {
        IsAwake = true;
        SetTouchable(true);
        clips?.CrossFade("Opened", ClipBlendSeconds);
        if (kind.WakeEffect > 0)
            GameLogic.PlayEffect(kind.WakeEffect, Transform.Position);
        if (kind.GlowEffect > 0)
            glow.ShowInRoom(GameLogic.PlayEffect(kind.GlowEffect, Transform.Position));
        sign ??= SceneObject.AddComponent<GuideArrowCtrl>();
        sign.index = kind.Sign;
        // The sign reads its text when it is enabled.
        sign.Enabled = false;
        sign.Enabled = true;
        AwaitStep();
        OnAwake();
    }
}
