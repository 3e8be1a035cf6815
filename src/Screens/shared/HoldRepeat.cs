namespace Screens.Shared;

/// <summary>Repeats the action of a button while the player holds it.</summary>
public sealed class HoldRepeat : Component, IPointerDown, IPointerUp, IUpdate
{
    /// <summary>After how many repetitions the pause between them gets shorter.</summary>
    private const int RepeatsPerPace = 10;

    /// <summary>By how many seconds the pause gets shorter each time. This is also the shortest pause.</summary>
    private const float PaceStepSeconds = 0.05f;

    private Func<bool> step = static () => false;
    private float pauseSeconds, secondsLeft;
    private bool isDown, hasRepeated, speedsUp;
    private int repeatCount;

    /// <param name="pauseSeconds">Seconds between two repetitions.</param>
    /// <param name="step">The action. Returns false when there is nothing more to do.</param>
    /// <param name="speedsUp">Whether the pauses get shorter the longer the button is held.</param>
    public static void Bind(ButtonCtrl button, float pauseSeconds, Func<bool> step, bool speedsUp = false)
    {
        var repeat = button.SceneObject.GetOrAddComponent<HoldRepeat>();
        repeat.pauseSeconds = pauseSeconds;
        repeat.step = step;
        repeat.speedsUp = speedsUp;
        button.onClick = () =>
        {
            // The end of a long press is no press of its own: the player lets go when he sees the number that he wants.
            if (!repeat.hasRepeated)
                step();
        };
    }

    public void OnPointerDown(PointerEvent e)
    {
        isDown = true;
        hasRepeated = false;
        secondsLeft = pauseSeconds;
        repeatCount = 0;
    }

    public void OnPointerUp(PointerEvent e) => isDown = false;

    public void Update()
    {
        if (!isDown)
            return;
        secondsLeft -= GameTime.RealDelta;
        if (secondsLeft > 0)
            return;
        repeatCount++;
        var paceSteps = repeatCount / RepeatsPerPace;
        secondsLeft = speedsUp ? Math.Max(PaceStepSeconds, pauseSeconds - paceSteps * PaceStepSeconds) : pauseSeconds;
        hasRepeated = true;
        isDown = step();
    }

    protected override void OnDisable() => isDown = false;
}
