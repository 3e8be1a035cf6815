namespace Common;

/// <summary>Numbers for one owner's requests. After the last one they begin again, without those that mean "none".</summary>
public sealed partial class IDGenerator
{
    private int intCurrent = int.MinValue;

    public int GeneratIntID() => intCurrent = intCurrent switch
    {
        int.MaxValue => int.MinValue + 1,
        -2 => 1,
        _ => intCurrent + 1,
    };
}
