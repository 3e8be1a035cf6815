using Engine.Ui;
using Game.Save;

namespace Game.Ui;

/// <summary>
/// A press that asks the server: what was pressed waits for the answer, and
/// grows pale when that takes long. Until then a second tap does nothing.
/// </summary>
public sealed class Answers
{
    private const float PaleAfter = 0.15f, Pale = 0.5f;
    private const int MostQuestions = 3;

    private Control? pressed;

    /// <summary>What has been pressed, as long as the game deals with it; null when something happens by itself.</summary>
    internal static Control? Pressed => Singletons.Get<Answers>().pressed;

    /// <summary>From now on all buttons, tabs and ticks wait.</summary>
    public static void Install() => Singletons.Get<PressRule>().Do = Singletons.Get<Answers>().Press;

    private void Press(Control control, Action work)
    {
        var server = LogicClient.GetSingleton();
        var before = pressed;
        var sent = server.Sent;
        pressed = control;
        try
        {
            work();
        }
        finally
        {
            pressed = before;
        }

        if (server.Sent != sent)
            Await(Asking(control, MostQuestions));
    }

    /// <summary>The answer to a question has closed it: then it is the button that led there which has asked.</summary>
    /// <param name="questions">How many may have followed each other. Windows can also lead to each other in a circle.</param>
    private static Control Asking(Control control, int questions) =>
        questions > 0 && WindowCacheData.Around(control) is { IsOpen: false, Opener: { } opener } && opener.Exists()
            ? Asking(opener, questions - 1)
            : control;

    private static void Await(Control control)
    {
        control.IsWaiting = true;
        var fading = Tweens.After(PaleAfter, () => SetAlpha(control, Pale)).RealTime();
        LocalSave.Instance.base_lg.WhenAnswered(() =>
        {
            control.IsWaiting = false;
            if (fading.IsAlive)
                fading.Kill();
            else
                SetAlpha(control, 1);
        });
    }

    private static void SetAlpha(Control control, float alpha)
    {
        if (control.Exists())
            control.SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = alpha;
    }
}
