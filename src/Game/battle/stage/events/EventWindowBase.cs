using Engine;
using Engine.Models;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>A thing in a room that opens a window when the hero touches it. Its template says which one.</summary>
public abstract class EventWindowBase : Component, IContacts
{
    private const int AppearEffect = 6000001;
    private const float Appearing = 0.2f, Opening = 0.3f;

    private readonly SequencePool sequences = new();
    private SphereCollider? mSphere;
    private ClipPlayer? ani;

    public WindowID windowID { get; set; }

    /// <summary>Whether touching it does nothing.</summary>
    protected bool bEvent { get; set; }

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected SceneObject? shadow { get; private set; }

    protected override void OnEnable()
    {
        mSphere = SceneObject.GetComponent<SphereCollider>();
        shadow = SceneObject.Find("child/shadow");
        ani = SceneObject.GetComponent<ClipPlayer>();
        SetWorks(false);
        shadow?.SetActive(true);
        sequences.Get().Wait(Appearing).Call(() =>
        {
            SetWorks(true);
            GameLogic.PlayEffect(AppearEffect, Transform.Position);
        });
    }

    /// <summary>What was about to happen doesn't.</summary>
    protected override void OnDisable() => sequences.Clear();

    /// <summary>The hero has touched it, and has seen that it did.</summary>
    protected abstract void OpenWindow();

    protected virtual void OnEnter()
    {
        sequences.Clear();
        sequences.Get().Wait(Opening).Call(OpenWindow);
    }

    void IContacts.OnContactEnter(Collider own, Collider other)
    {
        if (!bEvent && GameLogic.Release.Entity.IsSelfObject(other.SceneObject))
            OnEnter();
    }

    void IContacts.OnContactExit(Collider own, Collider other)
    {
    }

    private void SetWorks(bool works)
    {
        bEvent = !works;
        if (mSphere is not null)
            mSphere.Enabled = works;
    }
}
