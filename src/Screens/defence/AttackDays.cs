namespace Screens.Defence;

/// <summary>Counts the days of a wave of attacks on the tribe. A wave lasts several days.</summary>
public static class AttackDays
{
    /// <summary>Seconds until the wave of a battle event is over; below 1 when nobody attacks.</summary>
    public static int SecondsLeft([IdOf("EventCalendar")] int eventID) =>
        CurrentDay(eventID) is { } today ? SecondsUntilDay(today.Days - today.Day) : -1;

    /// <summary>Seconds until a day of the wave begins, from which on some goods are sold; below 1 when the day has come.</summary>
    /// <param name="needDayIndex">The day, counted from 1.</param>
    public static int GetShaoZhanNeedTime(int needDayIndex, [IdOf("EventCalendar")] int carnivalID) =>
        CurrentDay(carnivalID) is { } today && today.Day < needDayIndex - 1 ? SecondsUntilDay(needDayIndex - 1 - today.Day) : -1;

    private static int SecondsUntilDay(int days) => (int)(days * TimeAPI.Day - TimeAPI.GetTime() % TimeAPI.Day);

    /// <summary>The current day of the wave, counted from 0, and how many days it has; null when nobody attacks.</summary>
    private static (int Day, int Days)? CurrentDay([IdOf("EventCalendar")] int eventID)
    {
        long now = TimeAPI.GetTime();
        if (Save.carnival_lg.FindCarnivalStatus((ushort)eventID) is not { } status || now < status.ActiveTime || now > status.CloseTime)
            return null;
        return DefenceEdition.WaveOf(Tables, Save.GetServerOpenTime(), status.ActiveTime, now);
    }
}
