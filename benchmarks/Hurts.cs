namespace Benchmarks;

/// <summary>What took life from all heroes who went through a stage in one way, as <see cref="MonthFighter"/> has told it.</summary>
public sealed class Hurts
{
    private readonly Dictionary<int, int> visits;
    private readonly Dictionary<(int Room, string Kind), double> presence;

    public Hurts(ILookup<string, string[]> lines, string stage, string way)
    {
        visits = Lines(MonthBench.Room).CountBy(static visit => int.Parse(visit[1])).ToDictionary();
        presence = Lines(MonthBench.Presence).GroupBy(static foe => (int.Parse(foe[1]), foe[2]), static foe => double.Parse(foe[3]))
            .ToDictionary(static foe => foe.Key, static foe => foe.Sum());
        Blows = Lines(MonthBench.Hurt).GroupBy(static hurt => (int.Parse(hurt[1]), hurt[2])).ToDictionary(static hurt => hurt.Key,
            static hurt => (hurt.Sum(static visit => double.Parse(visit[3])), hurt.Sum(static visit => int.Parse(visit[4]))));

        IEnumerable<string[]> Lines(string kind) => lines[way + kind].Where(line => line[0] == stage);
    }

    /// <summary>Per cent of a full life, and how many blows took them, by room and by whose blow it was.</summary>
    public Dictionary<(int Room, string Who), (double Lost, int Count)> Blows { get; }

    public double PerVisit((int Room, string Who) blow) => Ratio(Blows.GetValueOrDefault(blow).Lost, visits.GetValueOrDefault(blow.Room));

    public double PerBlow((int Room, string Who) blow) => Ratio(Blows.GetValueOrDefault(blow).Lost, Blows.GetValueOrDefault(blow).Count);

    public double PerTenSeconds((int Room, string Who) blow) =>
        Ratio(10 * Blows.GetValueOrDefault(blow).Lost, presence.GetValueOrDefault((blow.Room, blow.Who.Split(',')[0])));

    private static double Ratio(double sum, double count) => count > 0 ? sum / count : 0;
}
