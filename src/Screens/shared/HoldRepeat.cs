namespace Screens.Shared;

/// <summary>
/// Does something again and again while a finger rests on a button. It ends when the finger goes, when the button does, or when
/// nothing more can come of it. A tap stays the button's own.
/// </summary>
public sealed class HoldRepeat : Component, IPointerDown, IPointerUp
{
    private Sequence? repeat;

    /// <summary>Seconds from one time to the next.</summary>
    public float Pause { get; private set; }

    /// <summary>Says whether it makes sense to go on.</summary>
    public Func<bool> Act { get; private set; } = static () => false;

    public static void On(ButtonCtrl button, float pause, Func<bool> act)
    {
        var hold = button.SceneObject.GetOrAddComponent<HoldRepeat>();
        (hold.Pause, hold.Act) = (pause, act);
    }

    public void OnPointerDown(PointerEvent e)
    {
        Stop();
        repeat = Tweens.New().RealTime().Wait(Pause).Call(() =>
        {
            if (!Act())
                Stop();
        }).Loop();
    }

    public void OnPointerUp(PointerEvent e) => Stop();

    protected override void OnDisable() => Stop();

    private void Stop() => repeat?.Kill();
}
