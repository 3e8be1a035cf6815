using Game.Ui;

namespace Game.Battle;

/// <summary>Opens its window each time the hero comes to it, and stays.</summary>
public sealed class EventNormalWindowCtrl : Component, IContacts
{
    private const float Opening = 0.3f;

    private GoodsEventEmojiCtrl? bubble;

    public WindowID windowID { get; set; }

    protected override void Awake() => bubble = SceneObject.GetComponentInChildren<GoodsEventEmojiCtrl>(alsoInactive: true);

    void IContacts.OnContactEnter(Collider own, Collider other)
    {
        if (!GameLogic.Release.Entity.IsSelfObject(other.SceneObject))
            return;
        bubble?.Near();
        GameLogic.Release.MapCreatorCtrl.After(Opening, () =>
        {
            if (this.Exists())
                WindowUI.ShowWindow(windowID);
        });
    }

    void IContacts.OnContactExit(Collider own, Collider other)
    {
        if (GameLogic.Release.Entity.IsSelfObject(other.SceneObject))
            bubble?.Far();
    }
}
