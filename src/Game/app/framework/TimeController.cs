using System.Globalization;

/// <summary>The numbers of events that change the time.</summary>
public enum EventDefine
{
    TimeScale = 35,
}

/// <summary>
/// Slows the game down or speeds it up for a while. The whole game and single hits each have one wish in force; a weaker one
/// does not replace a stronger one, and both multiply.
/// </summary>
public sealed class TimeController : Common.Singleton<TimeController>
{
    private readonly TimeScaleChanger globleChanger = new(), hitChanger = new();
    private float pauseValue = 1;

    public TimeController() => ComponentUpdate.Creat(Update, nameof(TimeController));

    /// <param name="time">Real seconds; 0 until it is taken back.</param>
    /// <returns>False when a stronger wish is in force.</returns>
    public bool ChangeTimeScale(float time, float scale, int priority)
    {
        var isChanged = globleChanger.Start(time, scale, priority);
        Apply();
        return isChanged;
    }

    /// <inheritdoc cref="ChangeTimeScale"/>
    public void AddHitTimeScaleChange(float time, float scale, int priority)
    {
        hitChanger.Start(time, scale, priority);
        Apply();
    }

    public void PauseTime(bool pause)
    {
        pauseValue = pause ? 0 : 1;
        Apply();
    }

    public void RecoverTimeScale()
    {
        globleChanger.Recover();
        hitChanger.Recover();
        Apply();
    }

    /// <summary>The whole game has its usual speed again, but only a wish as strong as the last one changes it.</summary>
    public void RocoverGlobeScale()
    {
        globleChanger.currentScale = 1;
        Apply();
    }

    public float CalculeteScale() => globleChanger.currentScale * hitChanger.currentScale * pauseValue;

    /// <summary>The event carries seconds and speed.</summary>
    public void OnTimeScale(EventDefine eveID, object[] param)
    {
        if (eveID != EventDefine.TimeScale || param is not [var time, var scale])
            return;
        globleChanger.Recover();
        ChangeTimeScale(Convert.ToSingle(time, CultureInfo.InvariantCulture), Convert.ToSingle(scale, CultureInfo.InvariantCulture), 1);
    }

    /// <summary>The framework has started. Nothing has to be done.</summary>
    public void Register()
    {
    }

    private void Update()
    {
        if (globleChanger.currentScale == 1 && hitChanger.currentScale == 1)
            return;
        globleChanger.Update();
        hitChanger.Update();
        Apply();
    }

    private void Apply() => GameTime.Scale = CalculeteScale();

    /// <summary>One wish at a time.</summary>
    public sealed class TimeScaleChanger
    {
        private int _priority;
        private float keeptime;
        private double startTime;

        public float currentScale { get; set; } = 1;

        public bool Start(float time, float scale, int priority)
        {
            if (priority < _priority)
                return false;
            currentScale = scale;
            keeptime = time;
            startTime = GameTime.Real;
            _priority = priority;
            return true;
        }

        public void Recover() => (_priority, currentScale) = (0, 1);

        public void Update()
        {
            if (currentScale != 1 && keeptime > 0 && GameTime.Real - startTime >= keeptime)
                Recover();
        }
    }
}
