namespace ClientNet.Common;

/// <summary>Tells when a period is over. It runs from the start.</summary>
public sealed partial class TickTimer
{
    private uint? started = TimeAPI.GetTick();

    public void Start(uint tick) => started = tick;

    /// <summary>Stops it.</summary>
    public void CleanUp() => started = null;

    public bool IsTimeout(uint now_tick, uint diff, bool auto_reset)
    {
        if (started is not { } since || now_tick < since || now_tick - since < diff)
            return false;
        if (auto_reset)
            started = now_tick;
        return true;
    }
}
