namespace ClientNet.Common;

/// <summary>Tells when a period is over. It begins when the timer is made.</summary>
public sealed partial class TickTimer
{
    private uint? started = TimeAPI.GetTick();

    public void Start(uint tick) => started = tick;

    /// <summary>Stops it.</summary>
    public void CleanUp() => started = null;

    public bool IsTimeout(uint nowTick, uint diff, bool autoReset)
    {
        if (started is not { } since || nowTick < since || nowTick - since < diff)
            return false;
        if (autoReset)
            started = nowTick;
        return true;
    }
}
