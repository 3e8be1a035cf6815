using TableTool;

namespace LocalServer;

/// <summary>The equipment that a chapter gives: first some that everyone gets, then by chance.</summary>
internal static class Finds
{
    private const int Equipment = 3;

    /// <summary>As rewards of a battle: type 0 is an item, 1 a currency.</summary>
    public static IEnumerable<(int Type, int Id, int Count)> Draw(Request r, int firstStep)
    {
        var (rules, player) = (r.Server.Rules, r.Player);
        var step = rules.Drop_FakeDrop.GetBeanById(firstStep);
        var before = player.Progress.Finds++;
        // Each step holds for so many finds; the last one leads to itself.
        while (step is not null && before >= step.RandNum && step.JumpDrop != step.ID)
        {
            before -= step.RandNum;
            step = rules.Drop_FakeDrop.GetBeanById(step.JumpDrop);
        }

        return step is null || rules.Drop_Drop.GetBeanById(step.DropID) is not { } drop ? [] : Open(player, drop);
    }

    private static IEnumerable<(int Type, int Id, int Count)> Open(Character player, Drop_Drop drop)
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

    private static (int, int, int) One(Character player, DropEntry entry) =>
        (entry.type == Equipment ? 0 : entry.type, entry.id, player.Draw(entry.min, entry.max));
}
