using Game.Services;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>A thing in a room that opens a window when the hero touches it. Its template says which one.</summary>
public abstract class EventWindowBase : Component, IContacts
{
    private const int AppearEffect = 6000001;
    private const float Opening = 0.3f;

    protected const float Appearing = 0.2f;

    private SphereCollider? sphere;
    private GoodsEventEmojiCtrl? bubble;

    public WindowID windowID { get; set; }

    protected SequencePool sequences { get; } = new();

    /// <summary>Whether touching it does nothing.</summary>
    protected bool bEvent { get; set; }

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected SceneObject? shadow { get; private set; }

    protected override void OnEnable()
    {
        sphere = SceneObject.GetComponent<SphereCollider>();
        shadow = SceneObject.Find("child/shadow");
        bubble = SceneObject.GetComponentInChildren<GoodsEventEmojiCtrl>(alsoInactive: true);
        SetTouchable(false);
        shadow?.SetActive(true);
        SelfAwake();
        if (windowID == WindowID.WindowID_EventBlackShop)
            SdkManager.send_event_mysteries("APPEAR", 0, 0, [], 0, 0, "", "");
    }

    /// <summary>Lets it come into the room; it can be touched as soon as it is there.</summary>
    protected virtual void SelfAwake() => sequences.Get().Wait(Appearing).Call(() =>
    {
        SetTouchable(true);
        Appear();
    });

    protected void Appear() => GameLogic.PlayEffect(AppearEffect, Transform.Position);

    protected override void OnDisable() => KillSequence();

    /// <summary>Calls off what was about to happen.</summary>
    public void KillSequence() => sequences.Clear();

    /// <summary>Called when something touches it.</summary>
    public void Enter(SceneObject other)
    {
        if (!bEvent && GameLogic.Release.Entity.IsSelfObject(other))
            OnEnter();
    }

    /// <summary>Comes a moment after the hero has touched it: he sees its bubble call out first.</summary>
    protected abstract void OpenWindow();

    protected virtual void OnEnter()
    {
        bubble?.Near();
        KillSequence();
        sequences.Get().Wait(Opening).Call(OpenWindow);
    }

    /// <summary>Opens its window. The room waits until that closes; without one it goes on at once.</summary>
    protected void ShowOwnWindow()
    {
        if (!WindowUI.ShowWindow(windowID))
            TryCreateEventsProxy.Given?.Callback?.Invoke();
    }

    /// <summary>Lets it go with all others of its kind: it has done its work.</summary>
    protected void Miss()
    {
        if (this.Exists())
            Map.TryOtherEvents(SceneObject);
    }

    void IContacts.OnContactEnter(Collider own, Collider other) => Enter(other.SceneObject);

    void IContacts.OnContactExit(Collider own, Collider other)
    {
    }

    protected void SetTouchable(bool isTouchable)
    {
        bEvent = !isTouchable;
        sphere?.Enabled = isTouchable;
    }
}
