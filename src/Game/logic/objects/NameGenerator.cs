namespace ClientLogic.Common;

/// <summary>Names that are never the same, also when several threads ask: a prefix with a number that grows.</summary>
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
