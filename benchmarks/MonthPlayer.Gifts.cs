namespace Benchmarks;

/// <summary>Whether he uses what he is given on the day on which it comes.</summary>
internal sealed partial class MonthPlayer
{
    private const int OfPets = 3; // kind of things: footprints and ribbons, which are there to be collected

    /// <summary>What is to be a treat each time.</summary>
    private static readonly string[] treats = ["chests", "way", "song"];

    /// <summary>The things that have come today, and how many lay there then.</summary>
    private readonly List<(string Treat, ulong Thing, int Count)> gifts = [];

    private readonly HashSet<ulong> takenApart = [];
    private readonly Dictionary<string, (int Used, int All)> uses = [];

    /// <summary>For each kind of treat how much of it was used at once.</summary>
    public string Uses => string.Join(", ", uses.Select(static treat => $"{treat.Key} {treat.Value.Used / (double)treat.Value.All:P0}"));

    private Dictionary<ulong, int> CountThings() => Things(Bag).Where(entry => Row(entry.Item)?.PropType != OfPets)
        .ToDictionary(static entry => (ulong)entry.Item.ItemGUID, static entry => entry.Item.StackCount);

    private void NoteGifts(string treat, Dictionary<ulong, int> before) =>
        gifts.AddRange(CountThings().Where(thing => thing.Value > before.GetValueOrDefault(thing.Key))
            .Select(thing => (treat, thing.Key, thing.Value)));

    private void CountUse(string treat, bool isUsed)
    {
        var (used, all) = uses.GetValueOrDefault(treat);
        uses[treat] = (used + (isUsed ? 1 : 0), all + 1);
    }

    /// <summary>In the evening: what lies there as it came was of no use, nor was what he has taken apart.</summary>
    private void LookBack()
    {
        var left = CountThings();
        foreach (var (treat, thing, count) in gifts)
            CountUse(treat, !takenApart.Contains(thing) && left.GetValueOrDefault(thing) < count);
        gifts.Clear();
        takenApart.Clear();
    }
}
