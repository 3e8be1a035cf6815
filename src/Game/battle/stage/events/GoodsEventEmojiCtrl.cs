using System.Numerics;
using Engine.Ui;
using Game.Services;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>The bubble above a thing that waits in a room: it names who left it, and calls out when the hero comes near.</summary>
public sealed class GoodsEventEmojiCtrl : Component, ILateUpdate
{
    private const float Above = 70;
    private const float Jump = 0.25f, JumpScale = 1.5f;

    private SceneObject? plate;
    private Label? text;

    /// <summary>The text id of who waits here whatever room it is; null: the room says who has left this.</summary>
    public string? Name { get; set; }

    public void Near() => Say("!");

    public void Far() => Say("?");

    void ILateUpdate.LateUpdate()
    {
        if (plate.Exists())
            plate.Transform.Position = Utils.WorldToUIPoint(Transform.Position)
                + new Vector3(0, Above * GameLogic.Height / GameLogic.DesignHeight, 0);
    }

    protected override void OnEnable()
    {
        if (!plate.Exists())
            plate = UIResourceCreator.Instance.Get<SceneObject>("Game/UI/EventEmoji", GameNode.m_HP);
        text = plate?.GetComponentInChildren<Label>();
        plate?.SetActive(true);
        // A guest that only sleeps here was not chosen with the room.
        var isGuest = SceneObject.GetComponentInParent<Sleeper>() is not null;
        var room = isGuest ? null : LocalModelManager.Instance.RoomConfig.GetBeanById(GameLogic.Release.MapCreatorCtrl?.mRoomChildID ?? -1);
        text?.Text = (Name ?? room?.Name) is { } name ? LanguageManager.Instance.GetLanguageByTID(name) : "?";
        ((ILateUpdate)this).LateUpdate();
    }

    protected override void OnDisable()
    {
        if (plate.Exists())
            plate.SetActive(false);
    }

    private void Say(string word)
    {
        if (plate is not { } bubble || text is null)
            return;
        text.Text = word;
        Tweens.New().Change(Jump, part =>
        {
            if (bubble.Exists())
                bubble.Transform.LocalScale = new(float.Lerp(JumpScale, 1, part));
        });
    }
}
