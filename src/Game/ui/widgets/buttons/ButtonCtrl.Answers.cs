using Engine.Ui;
using Game.Save;

namespace Game.Ui;

/// <summary>A press that asks the server: its button waits for the answer, and grows pale when that takes long. Until then a second tap does nothing.</summary>
public partial class ButtonCtrl
{
    private const float PaleAfter = 0.15f, Pale = 0.5f;
    private const int MostQuestions = 3;

    private bool isWaiting;

    public override bool IsUsable => !isWaiting && base.IsUsable;

    /// <summary>The button whose press the game deals with now; null when something happens by itself.</summary>
    internal static ButtonCtrl? Pressed => Singletons.Get<Finger>().On;

    /// <summary>Does the work of the button, as a click would.</summary>
    public void Press()
    {
        if (onClick is not null)
            Press(onClick);
    }

    private void Press(Action action)
    {
        if (isWaiting)
            return;
        var (finger, server) = (Singletons.Get<Finger>(), LogicClient.GetSingleton());
        var (before, sent) = (finger.On, server.Sent);
        finger.On = this;
        try
        {
            action();
        }
        finally
        {
            finger.On = before;
        }

        if (server.Sent != sent)
            Asking(MostQuestions).AwaitAnswer();
    }

    /// <summary>The answer to a question has closed it: then it is the button that led there which has asked.</summary>
    /// <param name="questions">So many may have followed each other. Windows can also lead to each other in a circle.</param>
    private ButtonCtrl Asking(int questions) =>
        questions > 0 && WindowCacheData.Around(this) is { IsOpen: false, Opener: { } opener } && opener.Exists() ? opener.Asking(questions - 1) : this;

    private void AwaitAnswer()
    {
        isWaiting = true;
        var fading = Tweens.After(PaleAfter, () => SetAlpha(Pale)).RealTime();
        LocalSave.Instance.base_lg.WhenAnswered(() =>
        {
            isWaiting = false;
            if (fading.IsAlive)
                fading.Kill();
            else
                SetAlpha(1);
        });
    }

    private void SetAlpha(float alpha)
    {
        if (this.Exists())
            SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = alpha;
    }

    private sealed class Finger
    {
        public ButtonCtrl? On { get; set; }
    }
}
