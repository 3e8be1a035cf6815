using ClientLogic.Data;
using ClientLogic.NetPacket;
using TableTool;

namespace LocalServer;

/// <summary>Opens and closes events. Their days are counted for each player, from his own first day.</summary>
internal static class Calendar
{
    /// <summary>The client knows the events below this number. All others are only used by the server.</summary>
    private const int KnownEvents = 128;

    /// <summary>
    /// Opens and closes the events of a player for his present day. Each run of an event begins once, even if he comes later.
    /// </summary>
    /// <param name="lastDay">
    /// The day on which the player was here before. Events that have begun and ended since then leave him nothing, but they still clear the
    /// records of the run before them.
    /// </param>
    /// <param name="session">The connection by which the player is told; null while he is away.</param>
    public static void UpdateEvents(GameServer server, Character player, uint lastDay, Session? session = null)
    {
        if (player.Progress.FirstDay == 0)
            player.Progress.FirstDay = player.Progress.Day;
        var opened = player.Events.Opened;
        var changed = new List<(EventCalendar Row, uint Before)>();
        var changesInTime = new List<(uint Time, bool IsBegin, Action Do)>();
        foreach (var row in server.Rules.EventCalendar.GetAllBeans())
        {
            // The beginnings of the run that is open in the player's records, and of the one for his present day; 0 for none.
            var recordedOpening = opened[row.ID];
            var currentOpening = OpeningTime(row, player);
            if (recordedOpening != currentOpening)
            {
                changed.Add((row, recordedOpening));
                if (recordedOpening > 0)
                    EndRun(row, recordedOpening);
                if (currentOpening > 0)
                    BeginRun(row, currentOpening);
            }

            var lastRun = row.LastOpenDays(player.Progress.FirstDay, player.Progress.Day);
            if (currentOpening == 0 && lastRun is { } missed && missed.From > lastDay && lastDay >= player.Progress.FirstDay)
                SkipRun(row, missed.From * TimeOfDay.Day, missed.To * TimeOfDay.Day);
        }

        // Some events share their records, so everything happens in the order of time, ends before beginnings.
        foreach (var change in changesInTime.OrderBy(static change => change.Time).ThenBy(static change => change.IsBegin))
            change.Do();
        if (session is not null)
            SendChanges(session, player, changed);

        void EndRun(EventCalendar row, uint opening) => changesInTime.Add((ClosingTime(row, player, opening), false, () =>
        {
            EventStarts.End(new(server, player, session, row.ID, opening));
            opened[row.ID] = 0;
        }));

        void BeginRun(EventCalendar row, uint opening) => changesInTime.Add((opening, true, () =>
        {
            opened[row.ID] = opening;
            EventStarts.Begin(new(server, player, session, row.ID, opening));
        }));

        // Clears the records for a run that has begun and ended while the player was away.
        void SkipRun(EventCalendar row, uint from, uint to)
        {
            var run = new EventRun(server, player, session, row.ID, from);
            changesInTime.Add((from, true, () => EventStarts.ClearLastRun(run)));
            changesInTime.Add((to, false, () => EventStarts.Close(run)));
        }
    }

    /// <summary>Writes the state of all events that the client knows.</summary>
    public static void Describe(PDCarnivalStatusList answer, GameServer server, Character player)
    {
        for (var id = 0; id < KnownEvents; id++)
        {
            var row = server.Rules.EventCalendar.GetBeanById(id);
            answer.StatusList.Update(id, row is null ? new() : Describe(row, player, player.Events.Opened[id]));
        }
    }

    /// <summary>
    /// Whether another event that began when this run ended is open on the player's present day, even if its beginning has not been handled
    /// yet. A later run of that event does not count.
    /// </summary>
    public static bool IsFollowedToday(EventRun run, [IdOf("EventCalendar")] int next)
    {
        var events = run.Server.Rules.EventCalendar;
        return events.GetBeanById(run.Event) is { } row && events.GetBeanById(next) is { } nextRow
            && OpeningTime(nextRow, run.Player) == ClosingTime(row, run.Player, run.OpenedAt);
    }

    /// <summary>When a run of an event ends.</summary>
    /// <param name="opened">When the run began.</param>
    public static uint ClosingTime(EventCalendar row, Character player, uint opened) =>
        (row.OpenDaysOn(player.Progress.FirstDay, opened / TimeOfDay.Day)?.To ?? 0) * TimeOfDay.Day;

    private static void SendChanges(Session session, Character player, List<(EventCalendar Row, uint Before)> changed)
    {
        foreach (var (row, before) in changed.Where(static change => change.Row.ID < KnownEvents))
            session.SendPacket<PDCarnivalStatus>(GAME_PACKET_LIST.PE_CARNIVAL_STATUS_SC, answer =>
            {
                answer.OldStatus.CopyFrom(Describe(row, player, before));
                answer.NewStatus.CopyFrom(Describe(row, player, player.Events.Opened[row.ID]));
            });
    }

    private static uint OpeningTime(EventCalendar row, Character player) =>
        (row.OpenDaysOn(player.Progress.FirstDay, player.Progress.Day)?.From ?? 0) * TimeOfDay.Day;

    private static CarnivalStatus Describe(EventCalendar row, Character player, uint opened)
    {
        var status = new CarnivalStatus();
        if (opened == 0)
            return status;
        status.CarnivalID.CopyFrom(EventRun.KeyOf(row.ID, opened));
        status.ActiveTime = opened;
        status.CloseTime = ClosingTime(row, player, opened);
        status.StatusFlag[CarnivalStatus.STATUS_FLAG_LIST.IS_ACTIVE] = true;
        return status;
    }
}
