using Game.Ui;

namespace Game.Battle;

/// <summary>Opens a window whenever the hero comes near.</summary>
public sealed class EventNormalWindowCtrl : Component, IContacts
{
    private const float OpenDelay = 0.3f;

    private GoodsEventEmojiCtrl? bubble;

    public WindowID windowID { get; set; }

    protected override void Awake() => bubble = SceneObject.GetComponentInChildren<GoodsEventEmojiCtrl>(alsoInactive: true);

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
