namespace Common;

/// <summary>Numbers for one owner's requests. After the last one they begin again, without those that mean "none".</summary>
public sealed class IDGenerator
{
    private uint uintCurrent;
    private int intCurrent = int.MinValue;

    public uint GenerateUintID() => uintCurrent = uintCurrent == uint.MaxValue ? 1 : uintCurrent + 1;

    public void ResetUintID() => uintCurrent = 0;

    public int GeneratIntID() => intCurrent = intCurrent switch
    {
        int.MaxValue => int.MinValue + 1,
        -2 => 1,
        _ => intCurrent + 1,
    };

    public void ResetIntID() => intCurrent = 0;
}
