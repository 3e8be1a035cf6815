using TableTool;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>Opens what the table of drops holds.</summary>
internal static class Drops
{
    private const int Money = 1, Equipment = 3;

    public static IEnumerable<RewardData> Open(Request r, int id) =>
        r.Server.Rules.Drop_Drop.GetBeanById(id) is { } drop ? Open(r.Player, drop) : [];

    private static IEnumerable<RewardData> Open(Character player, Drop_Drop drop)
    {
        foreach (var entry in drop.All)
            yield return One(player, entry);
        foreach (var (chance, entries) in drop.Groups)
            if (player.Draw(1, 10_000) <= chance && Pick(player, entries) is { } entry)
                yield return One(player, entry);
    }

    private static DropEntry? Pick(Character player, List<DropEntry> entries)
    {
        var draw = player.Draw(1, entries.Sum(entry => entry.weight));
        foreach (var entry in entries)
            if ((draw -= entry.weight) <= 0)
                return entry;
        return null;
    }

    private static RewardData One(Character player, DropEntry entry) => entry.type switch
    {
        Equipment => new(0, entry.id, player.Draw(entry.min, entry.max)),
        Money => new(Money, PlaceInPurse(entry.id), player.Draw(entry.min, entry.max)),
        _ => new(entry.type, entry.id, player.Draw(entry.min, entry.max)),
    };

    /// <summary>Drops number gold, diamonds and keys differently.</summary>
    private static int PlaceInPurse(int currency) => (CurrencyType)currency switch
    {
        CurrencyType.Gold => Currency.Gold,
        CurrencyType.Diamond => Currency.Diamonds,
        CurrencyType.Key => Currency.Stamina,
        _ => currency,
    };
}
