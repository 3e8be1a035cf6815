using System.Globalization;

public sealed partial class TimeController
{
    /// <param name="time">Real seconds; 0 until it is taken back.</param>
    /// <returns>False when a stronger wish is in force.</returns>
    public bool ChangeTimeScale(float time, float scale, int priority)
    {
        var isChanged = globalChanger.Start(time, scale, priority);
        ApplyScale();
        return isChanged;
    }

    /// <inheritdoc cref="ChangeTimeScale"/>
    public void AddHitTimeScaleChange(float time, float scale, int priority)
    {
        hitChanger.Start(time, scale, priority);
        ApplyScale();
    }

    public void PauseTime(bool pause)
    {
        pauseValue = pause ? 0 : 1;
        ApplyScale();
    }

    public void RecoverTimeScale()
    {
        globalChanger.Recover();
        hitChanger.Recover();
        ApplyScale();
    }

    /// <summary>The whole game has its usual speed again, but only a wish as strong as the last one changes it.</summary>
    public void RocoverGlobeScale()
    {
        globalChanger.currentScale = 1;
        ApplyScale();
    }

    /// <summary>The event carries seconds and speed.</summary>
    public void OnTimeScale(EventDefine eveID, object[] param)
    {
        if (eveID != EventDefine.TimeScale || param is not [var time, var scale])
            return;
        globalChanger.Recover();
        ChangeTimeScale(Convert.ToSingle(time, CultureInfo.InvariantCulture), Convert.ToSingle(scale, CultureInfo.InvariantCulture), 1);
    }

    /// <summary>The framework has started. Nothing has to be done.</summary>
    public void Register()
    {
    }
}
