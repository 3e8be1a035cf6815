using Engine.Ui;

namespace Game.Ui;

/// <summary>
/// A bar on the only button of a window that just tells something. When it has run out, it presses the button. It stands still while
/// another window lies over the button: nobody can read what is below.
/// </summary>
public sealed class PassingBar : ProgressCtrl, IUpdate
{
    private readonly Pointers pointers = Singletons.Get<Pointers>();
    private float seconds;

    public void Run(float seconds)
    {
        this.seconds = seconds;
        Value = 1;
        SceneObject.SetActive(true);
    }

    /// <summary>Lets the window stay until the player leaves it.</summary>
    public void Stop() => SceneObject.SetActive(false);

    public void Update()
    {
        var button = SceneObject.GetComponentInParent<ButtonCtrl>()!;
        if (!pointers.Reaches(button.SceneObject))
            return;
        Value -= GameTime.RealDelta / seconds;
        if (Value > 0)
            return;
        Stop();
        // The window may put something over itself before it goes.
        pointers.Uncover(SceneObject.GetComponentInParent<MediatorCtrlBase>()!.SceneObject);
        button.Press();
    }
}
