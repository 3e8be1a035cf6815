using Engine.Models;
using Game.Ui;

namespace Game.Battle;

/// <summary>Opens a window whenever the hero comes near.</summary>
public sealed class EventNormalWindowCtrl : Component, IContacts
{
    private const float OpenDelay = 0.3f;

    private GoodsEventEmojiCtrl? bubble;

    public WindowID windowID { get; set; }

    /// <summary>The clip with which such objects disappear. Backwards, it lets this one appear.</summary>
    public string MissAction { get; set; } = "Event_Angel_Miss";

    protected override void Awake()
    {
        bubble = SceneObject.GetComponentInChildren<GoodsEventEmojiCtrl>(alsoInactive: true);
        var clips = SceneObject.GetComponent<ClipPlayer>();
        if (clips?[MissAction] is not { } appearance)
            return;
        appearance.Speed = -1;
        clips.Play(MissAction);
    }

    void IContacts.OnContactEnter(Collider ownBody, Collider other)
    {
        if (!GameLogic.Release.Entity.IsSelfObject(other.SceneObject))
            return;
        bubble?.Near();
        GameLogic.Release.MapCreatorCtrl.After(OpenDelay, () =>
        {
            if (this.Exists())
                WindowUI.ShowWindow(windowID);
        });
    }

    void IContacts.OnContactExit(Collider ownBody, Collider other)
    {
        if (GameLogic.Release.Entity.IsSelfObject(other.SceneObject))
            bubble?.Far();
    }
}
