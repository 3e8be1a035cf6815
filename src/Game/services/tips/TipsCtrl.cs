using System.Numerics;
using Engine.Ui;
using Game.Battle;
using Game.Ui;

namespace Game.Services;

/// <summary>A card with a title and a text. It slides in, stays for about three seconds of the battle, and slides out.</summary>
public sealed partial class TipsCtrl : Component, IUpdate
{
    private const float SlideDistance = 60;
    private const float StaySeconds = 2.8f;
    private const float SlideSeconds = 0.2f;

    /// <summary>Units a second when it makes room for the sign of a door that opens.</summary>
    private const float MoveSpeed = 900;

    [View] public Label Title = null!;
    [View] public Label Text = null!;
    [View] public CanvasGroup Group = null!;

    private Sequence? motion;
    private BattleText notice = null!;
    private Vector3 usualPosition;
    private Action showNext = static () => { };

    public bool IsShown => SceneObject.ActiveSelf;

    /// <summary>Shows the card with a new text.</summary>
    /// <param name="onReadyForNext">Called when the next card may come.</param>
    public void Init(string title, string text, Action onReadyForNext)
    {
        Title.Text = title;
        Text.Text = text;
        showNext = onReadyForNext;
        SetProgress(0);
        SceneObject.SetActive(true);
        Transform.LocalPosition = usualPosition with { Y = FindHeight() };
        SoundManager.Instance?.PlayUI(Sounds.Tip);
        motion?.Kill();
        motion = Tweens.New().EndWith(this).Change(SlideSeconds, SetProgress).Wait(StaySeconds).Call(Leave);
    }

    private static bool IsWindowOpen => WindowUI.mAllList is [.., not (WindowID.WindowID_Battle or WindowID.WindowID_GuideChat)];

    /// <summary>Whether something is announced, or a rival speaks.</summary>
    private bool IsSignShown => notice.IsAnnouncing || WindowUI.IsWindowOpened(WindowID.WindowID_SeasonModel);

    /// <summary>Hides the card while a window lies over the battle: it would cover the window's words. After a sign it comes anew.</summary>
    public void Update()
    {
        if (IsSignShown)
            motion?.Restart();
        var isHidden = GameLogic.Paused || IsWindowOpen || IsSignShown;
        Transform.LocalScale = new(isHidden ? 0 : 1);
        var way = FindHeight() - Transform.LocalPosition.Y;
        var longestWay = isHidden ? float.MaxValue : MoveSpeed * GameTime.Delta;
        Transform.LocalPosition += new Vector3(0, Math.Clamp(way, -longestWay, longestWay), 0);
    }

    /// <summary>Sends the card away before its time. The next one comes at once.</summary>
    public void PlayMiss()
    {
        motion?.Kill();
        motion = SlideOut().Call(() => SceneObject.SetActive(false));
        showNext();
    }

    protected override void Awake()
    {
        usualPosition = Transform.LocalPosition;
        notice = BattleText.KeepClear(Group.SceneObject, TextRank.Card);
    }

    private float FindHeight() =>
        usualPosition.Y - notice.FindDrop(new(usualPosition.X, usualPosition.Y), ((RectTransform)Transform).Size);

    private void Leave() => motion = SlideOut().Call(() =>
    {
        SceneObject.SetActive(false);
        showNext();
    });

    private Sequence SlideOut() => Tweens.New().EndWith(this).Change(SlideSeconds, progress => SetProgress(1 - progress));

    private void SetProgress(float progress)
    {
        Group.Alpha = progress;
        Group.Transform.LocalPosition = new Vector3(0, SlideDistance * (1 - progress), 0);
    }
}
