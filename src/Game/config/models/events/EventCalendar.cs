namespace TableTool;

/// <summary>
/// When an event is open. Each player has a calendar of his own, which begins with day 1, so nobody comes into the middle.
/// </summary>
[TableRow]
public sealed partial class EventCalendar
{
    public int ID = -1; // event
    public int FromDay = -1;
    public int Days = -1;
    public int EveryDays = -1; // begins again after so many days, -1 never
    public int Weekend = -1; // instead: Friday to Sunday of 1 odd, 2 even weeks
    [Costs] public DBCKeyValue[]? Leftovers; // what turns into gold at its end: the thing, and the gold for each

    private const uint Friday = 4, WeekendDays = 3;

    /// <summary>The run that goes on today, from its first day to the one after the last; null when the event is closed.</summary>
    /// <param name="firstDay">Day 1 of the player. All days are counted from 1970.</param>
    /// <param name="today">The day in question.</param>
    public (uint From, uint To)? RunOn(uint firstDay, uint today)
    {
        var last = LastRun(firstDay, today);
        return today < last?.To ? last : null;
    }

    /// <summary>The run that has begun last, whether it goes on or is over.</summary>
    /// <inheritdoc cref="RunOn"/>
    public (uint From, uint To)? LastRun(uint firstDay, uint today)
    {
        if (Weekend > 0)
        {
            // Day 0 was a Thursday; weeks begin on Mondays.
            var friday = today - (today + 3 + 7 - Friday) % 7;
            if ((friday + 3) / 7 % 2 != Weekend % 2)
                friday -= 7;
            return (friday, friday + WeekendDays);
        }

        var since = (int)(today - firstDay) + 1 - FromDay;
        if (since < 0 || FromDay < 1)
            return null;
        var from = today - (uint)(EveryDays > 0 ? since % EveryDays : since);
        return (from, from + (uint)Days);
    }
}
