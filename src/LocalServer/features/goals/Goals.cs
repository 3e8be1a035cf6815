using ClientLogic.Common.ConfigBase;
using ClientLogic.Logic;

namespace LocalServer;

/// <summary>
/// What a player does counts for his quests and achievements: battles begun (enter scene), rooms (enter area) and chapters won
/// (complete scene), levels reached, places raised, things worn, boxes opened (use item), chests drawn (payment item) and quests
/// handed in.
/// </summary>
internal static class Goals
{
    /// <summary>Something has happened so many times; or with <paramref name="isTotal"/> it stands at this number now.</summary>
    public static void Count(this Request r, QUEST_HOOK_EVENT deed, int amount = 1, bool isTotal = false)
    {
        Quests.Count(r, deed, amount, isTotal);
        Achievements.Count(r, deed, amount, isTotal);
    }

    /// <summary>The counters that a row wants to be moved by a deed.</summary>
    public static List<int> CountersOf(this RowData row, QUEST_HOOK_EVENT deed) =>
    [
        .. (row.GetDBCList("HookEvent") ?? []).Where(hook => hook.IntValue == (int)deed)
            .Select(hook => row.GetSubDBC("HookEventFunc", hook.KeyStr)?.GetArg(0, -1) ?? -1).Where(counter => counter >= 0),
    ];

    /// <summary>Where a counter stands after a deed; none goes back, and none beyond what its record can hold.</summary>
    public static long Move(long counter, int amount, bool isTotal, int most) => Math.Min(isTotal ? Math.Max(amount, counter) : counter + amount, most);
}
