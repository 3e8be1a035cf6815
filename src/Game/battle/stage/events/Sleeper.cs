using Engine.Models;

namespace Game.Battle;

/// <summary>
/// A figure that sleeps until the doors of the room open. After that the hero can touch it as often as he wants.
/// </summary>
public abstract class Sleeper(Sleeper.Kind kind) : EventWindowBase
{
    private const float ClipBlendSeconds = 0.2f;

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
        // Whoever stands here when the figure wakes does not touch it: he sees it first, and then he can come again.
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
        OnAwake();
    }
}
