namespace ClientLogic.Data;

/// <summary>The locks of an item. Lock 1 is the one that the player sets; lock 16 ends by itself.</summary>
[DataRecord]
public sealed partial class ItemLocker
{
    private const int LockCount = 18;
    private const int TimedLockIndex = 16;

    [Wire] public readonly CustomBitArray LockFlag = new(LockCount);
    [Wire] public readonly CArray<uint> LockTimeout = new(1, uint.MaxValue); // server time at which lock 16 ends

    public bool IsLock(int lockIndex, int now) =>
        LockFlag[lockIndex] && (lockIndex != TimedLockIndex || LockTimeout[0] >= (uint)now);

    /// <summary>Whether a lock holds, whatever the time. The timed lock counts only if it has no end.</summary>
    public bool IsLock(int lockIndex) => IsLock(lockIndex, int.MaxValue);

    /// <summary>Sets a lock. If it holds already, its end stays as it was. Returns false when there is no such lock.</summary>
    public bool Lock(int lockIndex, uint lockTimeout, uint now)
    {
        if (lockIndex is < 0 or >= LockCount)
            return false;
        if (IsLock(lockIndex, (int)now))
            return true;
        if (lockIndex == TimedLockIndex)
            LockTimeout[0] = lockTimeout;
        LockFlag[lockIndex] = true;
        return true;
    }

    public void UnLock(int lockIndex) => LockFlag[lockIndex] = false;

    [ForScripts]
    public bool Compare(ItemLocker source) => LockFlag.Compare(source.LockFlag) && LockTimeout.Compare(source.LockTimeout);
}
