/// <summary>The numbers of events that change the time.</summary>
public enum EventDefine
{
    TimeScale = 35,
}

/// <summary>
/// Slows the game down or speeds it up for a while. Two changes can hold at the same time, one for the game as a whole and one for
/// single hits: their factors are multiplied.
/// </summary>
public sealed partial class TimeController : Common.Singleton<TimeController>
{
    private readonly TimeScaleChanger globalChanger = new();
    private readonly TimeScaleChanger hitChanger = new();
    private float pauseValue = 1;

    public TimeController() => ComponentUpdate.Creat(Update, nameof(TimeController));

    public float CalculeteScale() => globalChanger.currentScale * hitChanger.currentScale * pauseValue;

    private void Update()
    {
        if (globalChanger.currentScale == 1 && hitChanger.currentScale == 1)
            return;
        globalChanger.Update();
        hitChanger.Update();
        ApplyScale();
    }

    private void ApplyScale() => GameTime.Scale = CalculeteScale();

    /// <summary>A change of the speed of time. Another one replaces it only if its priority is at least as high.</summary>
    public sealed class TimeScaleChanger
    {
        private int priority;
        private float keepSeconds;
        private double startTime;

        public float currentScale { get; set; } = 1;

        /// <summary>Begins a change. False when the present one has a higher priority.</summary>
        /// <param name="seconds">How many seconds of real time the change lasts; 0 for until <see cref="Recover"/> is called.</param>
        [ForScripts]
        public bool Start(float seconds, float scale, int priority)
        {
            if (priority < this.priority)
                return false;
            currentScale = scale;
            keepSeconds = seconds;
            startTime = GameTime.RealNow;
            this.priority = priority;
            return true;
        }

        public void Recover()
        {
            priority = 0;
            currentScale = 1;
        }

        public void Update()
        {
            if (currentScale != 1 && keepSeconds > 0 && GameTime.RealNow - startTime >= keepSeconds)
                Recover();
        }
    }
}
