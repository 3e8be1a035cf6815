/*
 * Counts unsigned ids from 1, skipping 0 on wrap, and restarts both counters.
 */
namespace Common;

public sealed partial class IDGenerator
{
    private uint uintCurrent;

    public uint GenerateUintID() => uintCurrent = uintCurrent == uint.MaxValue ? 1 : uintCurrent + 1;

    public void ResetUintID() => uintCurrent = 0;

    /// <summary>
    /// The next id is 1, whereas a new generator begins near int.MinValue.
    /// </summary>
    public void ResetIntID() => intCurrent = 0;
}
