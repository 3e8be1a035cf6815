using Game.Services;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>An object in a room that opens a window when the hero touches it. Its template names the window.</summary>
public abstract class EventWindowBase : Component, IContacts
{
    private const int AppearEffect = 6000001;
    private const float OpenDelay = 0.3f;

    protected const float AppearSeconds = 0.2f;

    private SphereCollider? sphere;
    private GoodsEventEmojiCtrl? bubble;

    public WindowID windowID { get; set; }

    protected SequencePool sequences { get; } = new();

    /// <summary>Whether touching the object does nothing.</summary>
    protected bool bEvent { get; set; }

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected SceneObject? shadow { get; private set; }

    /// <summary>Cancels all steps that still wait.</summary>
    public void KillSequence() => sequences.Clear();

    /// <summary>Called when something touches the object.</summary>
    public void Enter(SceneObject other)
    {
        if (!bEvent && GameLogic.Release.Entity.IsSelfObject(other))
            OnEnter();
    }

    protected override void OnEnable()
    {
        sphere = SceneObject.GetComponent<SphereCollider>();
        shadow = SceneObject.Find("child/shadow");
        bubble = SceneObject.GetComponentInChildren<GoodsEventEmojiCtrl>(alsoInactive: true);
        SetTouchable(false);
        shadow?.SetActive(true);
        SelfAwake();
        if (windowID == WindowID.WindowID_EventBlackShop)
            SdkManager.send_event_mysteries("APPEAR", shoptype: 0, index: 0, [], coins: 0, gems: 0, result: "", reason: "");
    }

    /// <summary>Lets the object appear. Then it can be touched.</summary>
    protected virtual void SelfAwake() => sequences.Get().Wait(AppearSeconds).Call(() =>
    {
        SetTouchable(true);
        Appear();
    });

    protected void Appear() => GameLogic.PlayEffect(AppearEffect, Transform.Position);

    protected override void OnDisable() => KillSequence();

    /// <summary>Opens the window, a moment after the touch. The bubble over the object reacts first.</summary>
    protected abstract void OpenWindow();

    protected virtual void OnEnter()
    {
        bubble?.Near();
        KillSequence();
        sequences.Get().Wait(OpenDelay).Call(() =>
        {
            // A dare's clock may have ended the battle since the touch.
            if (!WindowUI.IsWindowOpened(WindowID.WindowID_GameOver))
                OpenWindow();
        });
    }

    /// <summary>Opens the object's own window. The room goes on when that closes, or at once if it cannot open.</summary>
    protected void ShowOwnWindow()
    {
        if (!WindowUI.ShowWindow(windowID))
            TryCreateEventsProxy.Arguments?.Callback?.Invoke();
    }

    /// <summary>Removes the object with all others of its kind.</summary>
    protected void Miss()
    {
        if (this.Exists())
            Map.TryOtherEvents(SceneObject);
    }

    void IContacts.OnContactEnter(Collider ownBody, Collider other) => Enter(other.SceneObject);

    void IContacts.OnContactExit(Collider ownBody, Collider other)
    {
    }

    protected void SetTouchable(bool isTouchable)
    {
        bEvent = !isTouchable;
        SetCollider(isTouchable);
    }

    protected void SetCollider(bool isOn) => sphere?.Enabled = isOn;
}
