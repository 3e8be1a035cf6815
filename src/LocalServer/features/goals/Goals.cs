using ClientLogic.Logic;

namespace LocalServer;

/// <summary>What a player does counts for his quests, his achievements and what events ask for.</summary>
internal static class Goals
{
    /// <summary>Begins the quests of a new day, and counts the day as a login.</summary>
    /// <param name="lastDay">The day on which the player was here before.</param>
    public static void BeginDay(GameServer server, Character player, Session? session, uint lastDay)
    {
        EventQuests.BeginDay(server, player, session, TimeOfDay.WeekOf(lastDay) != TimeOfDay.WeekOf(player.Progress.Day));
        Achievements.BeginChains(server, player);
        Quests.BeginDay(server, player);
        foreach (var deed in DeedLimits.FinishedDeeds(server, player))
            EventQuests.Count(server, player, session, deed, int.MaxValue, isTotal: true, subject: -1);
        Quests.Count(server, player, session, Deed.Login, amount: 1, isTotal: false);
        Achievements.Count(server, player, session, Deed.Login, amount: 1, isTotal: false);
        if (session is not null)
            Quests.SendQuests(session, player);
    }

    /// <summary>Counts a deed for the player's quests and achievements, and for events.</summary>
    /// <param name="request">The request that led to it.</param>
    /// <param name="deed">What was done.</param>
    /// <param name="amount">How often, or how much.</param>
    /// <param name="isTotal">Whether the amount is the new total, and not what has been added.</param>
    /// <param name="subject">The currency or the chest. Deeds in a battle always count for its chapter.</param>
    public static void Count(this Request request, Deed deed, int amount = 1, bool isTotal = false, int subject = -1)
    {
        Quests.Count(request.Server, request.Player, request.Session, deed, amount, isTotal);
        Achievements.Count(request.Server, request.Player, request.Session, deed, amount, isTotal);
        var isOver = DeedLimits.IsOver(request.Server, request.Player, deed); // nothing is left to do: quests for it are done
        if (deed.IsInBattle())
            subject = request.Player.Run.RunStage;
        EventQuests.Count(request.Server, request.Player, request.Session,
            deed, isOver ? int.MaxValue : amount, isTotal || isOver, subject);
    }

    /// <inheritdoc cref="Count(Request, Deed, int, bool, int)"/>
    public static void Count(this Request request, QUEST_HOOK_EVENT deed, int amount = 1, bool isTotal = false, int subject = -1) =>
        request.Count((Deed)deed, amount, isTotal, subject);

    /// <summary>The value of a counter after a deed. It never falls, and stops at the limit that its record can hold.</summary>
    public static long Advance(long counter, int amount, bool isTotal, int limit) =>
        Math.Min(isTotal ? Math.Max(amount, counter) : counter + amount, limit);
}
