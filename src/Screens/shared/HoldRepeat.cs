
namespace Screens.Shared;

/// <summary>Does what a button does again and again while the finger stays on it.</summary>
public sealed class HoldRepeat : Component, IPointerDown, IPointerUp, IUpdate
{
    private const int RepeatsPerPace = 10;

    /// <summary>By how many seconds the pause gets shorter each time, and the shortest pause.</summary>
    private const float PaceStepSeconds = 0.05f;

    private Func<bool> step = static () => false;
    private float pause, secondsLeft;
    private bool isDown, hasRepeated, speedsUp;
    private int times;

    /// <param name="pauseSeconds">Seconds from one time to the next.</param>
    /// <param name="step">False when there is no more to do.</param>
    /// <param name="speedsUp">Whether the pauses get shorter when the finger stays for long.</param>
    public static void Bind(ButtonCtrl button, float pauseSeconds, Func<bool> step, bool speedsUp = false)
    {
        var repeat = button.SceneObject.GetOrAddComponent<HoldRepeat>();
        repeat.pause = pauseSeconds;
        repeat.step = step;
        repeat.speedsUp = speedsUp;
        button.onClick = () =>
        {
            if (!repeat.hasRepeated)
                step();
        };
    }

    public void OnPointerDown(PointerEvent e)
    {
        isDown = true;
        hasRepeated = false;
        secondsLeft = pause;
        times = 0;
    }

    public void OnPointerUp(PointerEvent e) => isDown = false;

    public void Update()
    {
        if (!isDown)
            return;
        secondsLeft -= GameTime.RealDelta;
        if (secondsLeft > 0)
            return;
        times++;
        secondsLeft = speedsUp ? Math.Max(PaceStepSeconds, pause - times / RepeatsPerPace * PaceStepSeconds) : pause;
        hasRepeated = true;
        isDown = step();
    }

    protected override void OnDisable() => isDown = false;
}
