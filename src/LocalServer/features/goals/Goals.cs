using ClientLogic.Logic;

namespace LocalServer;

/// <summary>What a player does counts for his quests, his achievements and what events ask for.</summary>
internal static class Goals
{
    /// <summary>A day begins with new quests, and counts itself.</summary>
    /// <param name="last">The day on which the player was here before.</param>
    public static void BeginDay(GameServer server, Character player, Session? session, uint last)
    {
        EventQuests.BeginDay(server, player, session, TimeOfDay.Week(last) != TimeOfDay.Week(player.Progress.Day));
        Achievements.Begin(server, player);
        Quests.BeginDay(server, player);
        foreach (var deed in LastSteps.Over(server, player))
            EventQuests.Count(server, player, session, deed, int.MaxValue, isTotal: true, what: -1);
        Quests.Count(server, player, session, Deed.Login, 1, isTotal: false);
        Achievements.Count(server, player, session, Deed.Login, 1, isTotal: false);
        if (session is not null)
            Quests.Tell(session, player);
    }

    /// <summary>Something has happened that many times; or with <paramref name="isTotal"/> it stands at this number now.</summary>
    /// <param name="r">The request that led to it.</param>
    /// <param name="deed">What was done.</param>
    /// <param name="amount">How often, or how much.</param>
    /// <param name="isTotal">Set: the amount is all there is.</param>
    /// <param name="what">The currency or the chest; in a battle it is its chapter.</param>
    public static void Count(this Request r, Deed deed, int amount = 1, bool isTotal = false, int what = -1)
    {
        Quests.Count(r.Server, r.Player, r.Session, deed, amount, isTotal);
        Achievements.Count(r.Server, r.Player, r.Session, deed, amount, isTotal);
        var isLast = LastSteps.IsOver(r.Server, r.Player, deed); // then nobody can be asked for more
        if (deed.IsInBattle())
            what = r.Player.Run.RunStage;
        EventQuests.Count(r.Server, r.Player, r.Session, deed, isLast ? int.MaxValue : amount, isTotal || isLast, what);
    }

    /// <inheritdoc cref="Count(Request, Deed, int, bool, int)"/>
    public static void Count(this Request r, QUEST_HOOK_EVENT deed, int amount = 1, bool isTotal = false, int what = -1) =>
        r.Count((Deed)deed, amount, isTotal, what);

    /// <summary>Where a counter stands after a deed; none goes back, and none beyond what its record can hold.</summary>
    public static long Move(long counter, int amount, bool isTotal, int most) =>
        Math.Min(isTotal ? Math.Max(amount, counter) : counter + amount, most);
}
