using Engine.Ui;
using Game.Services;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>The bubble above an object in a room. It shows a name, and "!" when the hero comes near.</summary>
public sealed class GoodsEventEmojiCtrl : Component, ILateUpdate
{
    private const float HeightAbove = 70;
    private const float JumpSeconds = 0.25f;
    private const float JumpScale = 1.5f;

    private SceneObject? plate;
    private Label? text;

    /// <summary>The text id of the name. Null shows the name of the room's host, or "?" over a figure that sleeps.</summary>
    public string? Name { get; set; }

    public void Near() => ShowText("!");

    public void Far() => ShowText("?");

    void ILateUpdate.LateUpdate()
    {
        if (!plate.Exists())
            return;
        var point = Utils.WorldToUIPoint(Transform.Position);
        point.Y += HeightAbove * GameLogic.GetFixHightScale();
        // The whole name can be read, even if the object stands at the side of the room.
        if (MathF.Abs(point.X) < Singletons.Get<UiScreen>().WindowWidth / 2 && text?.Transform.Parent is RectTransform frame)
            point = Utils.KeepOnScreen(point, frame.Size.X);
        plate.Transform.Position = point;
    }

    protected override void OnEnable()
    {
        if (!plate.Exists())
        {
            plate = UIResourceCreator.Instance.Get<SceneObject>("Game/UI/EventEmoji", GameNode.m_HP);
            plate?.AddComponent<Hanging>();
        }

        plate?.SetActive(true);
        text = plate?.GetComponentInChildren<Label>();
        if (text?.Transform.Parent is { } board)
            BattleText.KeepClear(board.SceneObject, TextRank.Name);
        // Sleepers can be in any room, so the name of its host does not fit them.
        var isSleeper = SceneObject.GetComponentInParent<Sleeper>() is not null;
        var shownName = Name ?? (isSleeper ? null : HostName());
        text?.Text = shownName is null ? "?" : LanguageManager.Instance.GetLanguageByTID(shownName);
        ((ILateUpdate)this).LateUpdate();
    }

    protected override void OnDisable()
    {
        if (plate.Exists())
            plate.SetActive(false);
    }

    /// <summary>The name of who waits for the hero: mostly the one whom the sign of the last door has shown.</summary>
    private static string? HostName()
    {
        var rooms = LocalModelManager.Instance.RoomConfig;
        var map = GameLogic.Release.MapCreatorCtrl;
        if (map?.IsWizardRoom() == true)
            return rooms.WizardConf?.Name;
        if (GameLogic.Self is { mFirstSkillType: > 0 } hero)
            return rooms.GetRoomConfigByGodType(hero.mFirstSkillType)?.Name;
        return rooms.GetBeanById(map?.mRoomChildID ?? -1)?.Name;
    }

    private void ShowText(string word)
    {
        if (plate is not { } bubble || text is null)
            return;
        text.Text = word;
        Tweens.New().Change(JumpSeconds, progress =>
        {
            if (bubble.Exists())
                bubble.Transform.LocalScale = new(float.Lerp(JumpScale, 1, progress));
        });
    }
}
