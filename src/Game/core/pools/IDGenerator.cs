namespace Common;

/// <summary>Numbers for one owner's requests. After the largest they begin again.</summary>
public sealed partial class IDGenerator
{
    private int intCurrent = int.MinValue;

    public int GeneratIntID()
    {
        intCurrent = intCurrent switch
        {
            int.MaxValue => int.MinValue + 1,
            -2 => 1, // -1 and 0 mean "none"
            _ => intCurrent + 1,
        };
        return intCurrent;
    }
}
