using ClientLogic.Data;
using ClientLogic.NetPacket;
using TableTool;

namespace LocalServer;

/// <summary>Opens and closes events, on the days that each player has lived through.</summary>
internal static class Calendar
{
    /// <summary>Clients know no other events. What lies beyond only the server counts.</summary>
    private const int KnownEvents = 128;

    /// <summary>Brings a player's events to his day. Each run begins once, whether he is here or comes later.</summary>
    /// <param name="server">Whose time it is.</param>
    /// <param name="player">Whose days they are.</param>
    /// <param name="last">The day on which he was here before. What began and ended since
    /// then has left no trace, but nothing of the run before it is left either.</param>
    /// <param name="session">Set while he is in the world: then he hears of it.</param>
    public static void Turn(GameServer server, Character player, uint last, Session? session = null)
    {
        if (player.Progress.FirstDay == 0)
            player.Progress.FirstDay = player.Progress.Day;
        var opened = player.Events.Opened;
        var changed = new List<(EventCalendar Row, uint Before)>();
        var turns = new List<(uint Time, bool IsBegin, Action Do)>();
        foreach (var row in server.Rules.EventCalendar.GetAllBeans())
        {
            // When the run began that the player knows of, and the one of his day; 0 for none.
            var before = opened[row.ID];
            var now = Opening(row, player);
            var run = row.LastRun(player.Progress.FirstDay, player.Progress.Day);
            if (before != now)
                changed.Add((row, before));
            if (before > 0 && before != now)
                turns.Add((Closing(row, player, before), false, () =>
                {
                    EventStarts.End(new(server, player, session, row.ID, before));
                    opened[row.ID] = 0;
                }));
            if (now > 0 && before != now)
                turns.Add((now, true, () =>
                {
                    opened[row.ID] = now;
                    EventStarts.Begin(new(server, player, session, row.ID, now));
                }));
            else if (now == 0 && run is { } missed && missed.From > last && last >= player.Progress.FirstDay)
                Miss(row, missed.From * TimeOfDay.Day, missed.To * TimeOfDay.Day);
        }

        // Editions take turns with the same records, so all happens in the order in which he would have seen it.
        foreach (var turn in turns.OrderBy(static turn => turn.Time).ThenBy(static turn => turn.IsBegin))
            turn.Do();
        foreach (var (row, before) in changed.Where(static change => change.Row.ID < KnownEvents))
            session?.Tell<PDCarnivalStatus>(GAME_PACKET_LIST.PE_CARNIVAL_STATUS_SC, r =>
            {
                r.OldStatus.CopyFrom(Describe(row, player, before));
                r.NewStatus.CopyFrom(Describe(row, player, opened[row.ID]));
            });

        // A run that began and ended while he was away.
        void Miss(EventCalendar row, uint from, uint to)
        {
            var run = new EventRun(server, player, session, row.ID, from);
            turns.Add((from, true, () => EventStarts.Renew(run)));
            turns.Add((to, false, () => EventStarts.Close(run)));
        }
    }

    /// <summary>The state of all events, each at its own place.</summary>
    public static void Describe(PDCarnivalStatusList r, GameServer server, Character player)
    {
        for (var id = 0; id < KnownEvents; id++)
        {
            var row = server.Rules.EventCalendar.GetBeanById(id);
            r.StatusList.Update(id, row is null ? new() : Describe(row, player, player.Events.Opened[id]));
        }
    }

    /// <summary>Whether an event belongs to the player's day, also while the calendar still turns.</summary>
    public static bool IsOfToday(EventRun run, [IdOf("EventCalendar")] int id) =>
        run.Server.Rules.EventCalendar.GetBeanById(id) is { } row && Opening(row, run.Player) > 0;

    private static uint Opening(EventCalendar row, Character player) =>
        (row.RunOn(player.Progress.FirstDay, player.Progress.Day)?.From ?? 0) * TimeOfDay.Day;

    /// <summary>When a run ends.</summary>
    /// <param name="opened">When it began.</param>
    public static uint Closing(EventCalendar row, Character player, uint opened) =>
        (row.RunOn(player.Progress.FirstDay, opened / TimeOfDay.Day)?.To ?? 0) * TimeOfDay.Day;

    private static CarnivalStatus Describe(EventCalendar row, Character player, uint opened)
    {
        var status = new CarnivalStatus();
        if (opened == 0)
            return status;
        status.CarnivalID.CopyFrom(EventRun.KeyOf(row.ID, opened));
        status.ActiveTime = opened;
        status.CloseTime = Closing(row, player, opened);
        status.StatusFlag[CarnivalStatus.IS_ACTIVE] = true;
        return status;
    }
}
