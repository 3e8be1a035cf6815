using Engine.Models;
using Game.Save;

namespace Game.Battle;

/// <summary>
/// Somebody who sleeps as long as the room is fought over. Once the doors are open, the hero can come to him again and again.
/// </summary>
public abstract class Sleeper(Sleeper.Kind kind) : EventWindowBase
{
    private readonly Reveal reveal = new();
    private readonly OwnEffect glow = new();
    private ClipPlayer? ani;
    private GuideArrowCtrl? sign;

    /// <param name="Name">The name under which the doors wake him.</param>
    /// <param name="WakeEffect">Shown once, as he wakes; 0 for none.</param>
    /// <param name="Sign">What is written where he is.</param>
    /// <param name="Glow">The effect that stays around him; 0 for none.</param>
    public sealed record Kind(string Name, [IdOf("Fx_fx")] int WakeEffect, GuideArrowCtrl.Target Sign, [IdOf("Fx_fx")] int Glow = 0);

    /// <summary>Whether the hero can come to him.</summary>
    public bool IsAwake { get; private set; }

    protected override void SelfAwake()
    {
        IsAwake = false;
        ani = SceneObject.GetComponent<ClipPlayer>();
        ani?.Play("Idle");
        reveal.Await(kind.Name, SceneObject, Awaken, () =>
        {
            OnReveal();
            return true;
        });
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
        glow.End();
        sign?.Enabled = false;
    }

    /// <summary>The room is won, and he is about to wake.</summary>
    protected virtual void OnReveal()
    {
    }

    protected virtual void OnAwake()
    {
    }

    /// <summary>Changes what the run remembers of him.</summary>
    protected static void ChangeRun(Action<LocalSave.BattleInBase> change)
    {
        if (LocalSave.Instance.BattleIn is not { } run)
            return;
        change(run);
        run.Refresh();
    }

    private void Awaken()
    {
        IsAwake = true;
        SetTouchable(true);
        ani?.CrossFade("Opened", 0.2f);
        if (kind.WakeEffect > 0)
            GameLogic.PlayEffect(kind.WakeEffect, Transform.Position);
        if (kind.Glow > 0)
            glow.ShowInRoom(GameLogic.PlayEffect(kind.Glow, Transform.Position));
        sign ??= SceneObject.AddComponent<GuideArrowCtrl>();
        sign.index = kind.Sign;
        // It reads what it says when it is switched on.
        sign.Enabled = false;
        sign.Enabled = true;
        OnAwake();
    }
}
