using Game.Save;

namespace TableTool;

/// <summary>What a drop gives: up to five groups, each with its chance, of which one entry drops by weight; or a fixed list.</summary>
[TableRow]
public sealed partial class Drop_Drop
{
    public int DropID = -1;
    public string? Notes;
    public int DropType = -1; // 1 groups, 2 fixed
    public string[]? Prob; // chance of each group, of 10,000
    [Numbered(1, 5)] public string[]?[] Rand = []; // "type,id,min,max,weight"
    public string[]? Fixed; // "type,id,count"

    private List<DropRandOne>? groups;
    private List<DropSaveOneData>? all;

    public List<DropRandOne> Groups =>
        groups ??= [.. (Prob ?? []).Zip(Rand, (chance, texts) => new DropRandOne(ChanceOf(chance), Read(texts)))];

    /// <summary>The things of the fixed list, all of which drop.</summary>
    public List<DropSaveOneData> All => all ??= Read(Fixed);

    /// <summary>Draws the rewards of this drop.</summary>
    /// <param name="draw">Gives a random number from its first argument up to and with its second.</param>
    public IEnumerable<LocalSave.RewardData> Open(Func<int, int, int> draw)
    {
        foreach (var entry in All)
            yield return entry.Reward(draw(entry.min, entry.max));
        foreach (var group in Groups)
            if (draw(1, 10_000) <= group.RandomPercent && group.PickEntry(draw) is { } entry)
                yield return entry.Reward(draw(entry.min, entry.max));
    }

    private static List<DropSaveOneData> Read(string[]? texts) => [.. (texts ?? []).Select(DropSaveOneData.Read)];

    /// <summary>"50%" is written by some authors, and counts as 50 of 10,000.</summary>
    private static int ChanceOf(string text) => int.TryParse(text.TrimEnd('%'), out var chance) ? chance : 0;
}

/// <summary>A group of things of which at most one drops. Which one is drawn by weight.</summary>
/// <param name="RandomPercent">How often anything drops, of 10,000.</param>
public sealed record DropRandOne(int RandomPercent, List<DropSaveOneData> list)
{
    public int weight { get; } = list.Sum(entry => entry.weight);

    public DropSaveOneData? PickEntry(Func<int, int, int> draw)
    {
        var weightLeft = draw(1, weight);
        foreach (var entry in list)
        {
            weightLeft -= entry.weight;
            if (weightLeft <= 0)
                return entry;
        }

        return null;
    }
}

/// <summary>One thing that can drop.</summary>
/// <param name="type">A <see cref="PropType"/>.</param>
public readonly record struct DropSaveOneData(int type, int id, int min, int max, int weight)
{
    /// <summary>Reads "type,id,count" or "type,id,min,max,weight"; anything else drops nothing.</summary>
    public static DropSaveOneData Read(string text)
    {
        var numbers = Array.ConvertAll(text.Split(','), part => int.TryParse(part, out var number) ? number : 0);
        return numbers switch
        {
            [var type, var id, var count] => new(type, id, count, count, weight: 0),
            [var type, var id, var min, var max, var weight] => new(type, id, min, max, weight),
            _ => default,
        };
    }

    /// <summary>Makes a reward of the thing, with the numbers that purse and bag use.</summary>
    public LocalSave.RewardData Reward(int count) => (PropType)type switch
    {
        PropType.eEquip => new(0, id, count),
        PropType.eCurrency => new(type, Currency.PlaceOf((CurrencyType)id), count),
        _ => new(type, id, count),
    };
}
