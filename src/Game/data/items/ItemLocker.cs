namespace ClientLogic.Data;

/// <summary>The locks of an item. Lock 1 is the one that the player sets; lock 16 ends by itself.</summary>
[DataRecord]
public sealed partial class ItemLocker
{
    [Wire] public readonly CustomBitArray LockFlag = new(LockNum);
    [Wire] public readonly CArray<uint> LockTimeout = new(1, uint.MaxValue); // server time at which lock 16 ends

    private const int LockNum = 18;
    private const int TimedLock = 16;

    public bool IsLock(int idx, int nowtime) => LockFlag[idx] && (idx != TimedLock || LockTimeout[0] >= (uint)nowtime);

    /// <summary>Without a time the timed lock counts only when it never ends.</summary>
    public bool IsLock(int idx) => IsLock(idx, int.MaxValue);

    /// <summary>False for a lock that does not exist. One that holds already keeps its end.</summary>
    public bool Lock(int idx, uint locktimeout, uint now)
    {
        if (idx is < 0 or >= LockNum)
            return false;
        if (IsLock(idx, (int)now))
            return true;
        if (idx == TimedLock)
            LockTimeout[0] = locktimeout;
        LockFlag[idx] = true;
        return true;
    }

    public void UnLock(int idx) => LockFlag[idx] = false;

    [ForScripts]
    public bool Compare(ItemLocker src) => LockFlag.Compare(src.LockFlag) && LockTimeout.Compare(src.LockTimeout);
}
