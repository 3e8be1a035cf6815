using System.Numerics;
using Engine.Ui;
using Game.Battle;

namespace Game.Services;

/// <summary>A card with a title and a text that slides in, stays for three seconds of the battle and leaves.</summary>
public sealed partial class TipsCtrl : Component, IUpdate
{
    private const float Slide = 60;
    private const float StayTime = 2.8f;
    private const float MoveTime = 0.2f;

    [View] public Label Title = null!;
    [View] public Label Text = null!;
    [View] public CanvasGroup Group = null!;

    private Sequence? seq;
    private Action next = static () => { };

    public bool IsShown => SceneObject.ActiveSelf;

    /// <summary>Shows the card, and says when the next one may come.</summary>
    public void Init(string title, string text, Action canShowNext)
    {
        Title.Text = title;
        Text.Text = text;
        next = canShowNext;
        SceneObject.SetActive(true);
        SoundManager.Instance?.PlayUI(Sounds.Tip);
        seq?.Kill();
        seq = Tweens.New().With(this).Change(MoveTime, Place).Wait(StayTime).Call(Leave);
    }

    /// <summary>While the battle stands still the card waits, and would lie over the window that holds it.</summary>
    public void Update() => Transform.LocalScale = new(GameLogic.Paused ? 0 : 1);

    /// <summary>Sends the card away before its time.</summary>
    public void PlayMiss()
    {
        seq?.Kill();
        Leave();
    }

    private void Leave()
    {
        seq = Tweens.New().With(this).Change(MoveTime, part => Place(1 - part)).Call(() => SceneObject.SetActive(false));
        next();
    }

    private void Place(float part)
    {
        Group.Alpha = part;
        Group.Transform.LocalPosition = new Vector3(0, Slide * (1 - part), 0);
    }
}
