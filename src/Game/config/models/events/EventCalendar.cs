namespace TableTool;

/// <summary>
/// The days on which an event is open. The calendar of each player begins with day 1, so nobody starts in the middle of an event.
/// </summary>
[TableRow]
public sealed partial class EventCalendar
{
    public int ID = -1; // event
    public int FromDay = -1;
    public int Days = -1;
    public int EveryDays = -1; // begins again after so many days, -1 never
    public int Weekend = -1; // in place of the length above: open from Friday to Sunday, in odd (1) or even (2) weeks
    [Costs] public DBCKeyValue[]? Leftovers; // items that become gold at the end, each with its price in gold

    private const uint Friday = 4, WeekendDays = 3;

    /// <summary>The first day of the event that is open today, and the day after its last; null when it is closed.</summary>
    /// <param name="firstDay">Day 1 of the player. All days are counted from 1970.</param>
    /// <param name="today">The day in question.</param>
    public (uint From, uint To)? OpenDaysOn(uint firstDay, uint today)
    {
        var lastOpenDays = LastOpenDays(firstDay, today);
        return today < lastOpenDays?.To ? lastOpenDays : null;
    }

    /// <summary>The first day of the event when it was last open, and the day after its last, even if it is over.</summary>
    /// <inheritdoc cref="OpenDaysOn"/>
    public (uint From, uint To)? LastOpenDays(uint firstDay, uint today)
    {
        if (Weekend > 0)
        {
            // Day 0 was a Thursday; weeks begin on Mondays.
            var weekday = (today + 3) % 7;
            var friday = today - (weekday + 7 - Friday) % 7;
            var week = (friday + 3) / 7;
            if (week % 2 != Weekend % 2)
                friday -= 7;
            return friday + 1 >= firstDay + FromDay ? (friday, friday + WeekendDays) : null;
        }

        var daysSinceStart = (int)(today - firstDay) + 1 - FromDay;
        if (daysSinceStart < 0 || FromDay < 1)
            return null;
        var from = today - (uint)(EveryDays > 0 ? daysSinceStart % EveryDays : daysSinceStart);
        return (from, from + (uint)Days);
    }
}
