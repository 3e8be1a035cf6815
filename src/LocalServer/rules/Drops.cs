using TableTool;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>Opens what the table of drops holds.</summary>
public static class Drops
{
    public static IEnumerable<RewardData> Open(Request r, int id) =>
        r.Server.Rules.Drop_Drop.GetBeanById(id) is { } drop ? Open(r.Player, drop) : [];

    private static IEnumerable<RewardData> Open(Character player, Drop_Drop drop)
    {
        foreach (var entry in drop.All)
            yield return One(player, entry);
        foreach (var group in drop.Groups)
            if (player.Draw(1, 10_000) <= group.RandomPercent && Pick(player, group) is { } entry)
                yield return One(player, entry);
    }

    private static DropSaveOneData? Pick(Character player, DropRandOne group)
    {
        var draw = player.Draw(1, group.weight);
        foreach (var entry in group.list)
            if ((draw -= entry.weight) <= 0)
                return entry;
        return null;
    }

    private static RewardData One(Character player, DropSaveOneData entry) => entry.Reward(player.Draw(entry.min, entry.max));
}
