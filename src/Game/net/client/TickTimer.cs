namespace ClientNet.Common;

/// <summary>Tells when a period is over. The first period begins when the timer is made.</summary>
public sealed partial class TickTimer
{
    private uint? started = TimeAPI.GetTick();

    public void Start(uint tick) => started = tick;

    /// <summary>Stops the timer: no period ends until it is started again.</summary>
    public void CleanUp() => started = null;

    /// <summary>Whether the period is over. With <paramref name="autoReset"/>, the next one begins then.</summary>
    public bool IsTimeout(uint nowTick, uint periodMs, bool autoReset)
    {
        if (started is not { } since || nowTick < since || nowTick - since < periodMs)
            return false;
        if (autoReset)
            started = nowTick;
        return true;
    }
}
