namespace Game.Ui;

/// <summary>A bar on the only button of a window that just tells something. When it has run out, it presses the button.</summary>
public sealed class PassingBar : ProgressCtrl
{
    private Sequence? passing;

    public void Run(float seconds)
    {
        Stop();
        SceneObject.SetActive(true);
        passing = Tweens.New().InRealTime().EndWith(this)
            .Change(seconds, progress => Value = 1 - progress, Ease.Linear)
            .Call(() => SceneObject.GetComponentInParent<ButtonCtrl>()?.Press());
    }

    /// <summary>Lets the window stay until the player leaves it.</summary>
    public void Stop()
    {
        passing?.Kill();
        SceneObject.SetActive(false);
    }
}
