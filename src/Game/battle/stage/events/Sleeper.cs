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

    /// <param name="Waits">The name under which the doors wake it.</param>
    /// <param name="Opens">The effect with which it wakes; 0 for none.</param>
    /// <param name="Glows">The one that stays; 0 for none.</param>
    /// <param name="Sign">What is written where it is.</param>
    public sealed record Kind(string Waits, [IdOf("Fx_fx")] int Opens, GuideArrowCtrl.Target Sign, [IdOf("Fx_fx")] int Glows = 0);

    /// <summary>The hero can come to him.</summary>
    public bool IsAwake { get; private set; }

    protected override void SelfAwake()
    {
        IsAwake = false;
        ani = SceneObject.GetComponent<ClipPlayer>();
        ani?.Play("Idle");
        reveal.Await(kind.Waits, SceneObject, Awaken, OnReveal);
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

    /// <summary>The room is won, and it is about to wake.</summary>
    protected virtual bool OnReveal() => true;

    protected virtual void OnAwake()
    {
    }

    /// <summary>The run remembers that it was there.</summary>
    protected static bool Keep(Action<LocalSave.BattleInBase> change)
    {
        if (LocalSave.Instance.BattleIn is { } run)
        {
            change(run);
            run.Refresh();
        }

        return true;
    }

    private void Awaken()
    {
        IsAwake = true;
        SetWorks(true);
        ani?.CrossFade("Opened", 0.2f);
        if (kind.Opens > 0)
            GameLogic.PlayEffect(kind.Opens, Transform.Position);
        if (kind.Glows > 0)
            glow.ShowInRoom(GameLogic.PlayEffect(kind.Glows, Transform.Position));
        sign ??= SceneObject.AddComponent<GuideArrowCtrl>();
        sign.index = kind.Sign;
        sign.Enabled = false;
        sign.Enabled = true;
        OnAwake();
    }
}
