namespace ClientLogic.Common;

/// <summary>Makes unique names from a prefix and a growing number. Several threads may ask at once.</summary>
[ForScripts]
public sealed class NameGenerator(string prefix)
{
    private readonly Lock padlock = new();
    private ulong nextNumber = 1;

    public string Generate()
    {
        lock (padlock)
        {
            var name = prefix + nextNumber;
            nextNumber++;
            return name;
        }
    }

    public void Reset() => SetNext(0);

    public void SetNext(ulong number)
    {
        lock (padlock)
            nextNumber = number;
    }

    public ulong GetNext()
    {
        lock (padlock)
            return nextNumber;
    }
}
