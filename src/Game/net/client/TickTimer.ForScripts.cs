/*
 * Starts the timer at the current tick; Reset does the same, so it also revives a stopped timer.
 */
namespace ClientNet.Common;

public sealed partial class TickTimer
{
    public void Start() => Start(TimeAPI.GetTick());

    public void Reset() => Start();

    public bool IsStart() => started is not null;
}
