/*
 * Works out the state from claims and idle time at each read.
 */
namespace Com.Res;

public sealed partial class EngineObjectInstance
{
    public STATE State
    {
        get
        {
            if (ClamCount > 0)
                return STATE.USING;
            // With Delay 10, Idle 9 gives DELAY_TIMING and 10 gives WAIT_DELETE.
            return Idle < Delay ? STATE.DELAY_TIMING : STATE.WAIT_DELETE;
        }
    }

    public bool IsInDelay => State is STATE.DELAY_TIMING or STATE.WAIT_DELETE;

    public bool IsWaitDelete => State == STATE.WAIT_DELETE;
}
