namespace ClientLogic.Data;

/// <summary>The weeks of each mode. Both editions of the season share one list, and so do those of the defence.</summary>
public sealed partial class DPlayerGameRunData
{
    private readonly DWeeksInfo probe = new();

    /// <summary>
    /// The week with which the running defence of the tribe began: it holds until the battle is over, also when the
    /// player's own week changes. The game tells it; -1 when there is none.
    /// </summary>
    public Func<int> RunningGuardWeek { get; set; } = static () => -1;

    /// <summary>The weeks of a mode with chapters; a new, empty list for other modes.</summary>
    [ForScripts]
    public CustomArray<DWeeksInfo> GetWeekList(int mode) =>
        Station.IsChapter(mode) ? WeekListOf(mode)! : new CustomArray<DWeeksInfo>(12);

    /// <summary>The record of a week, which the caller may change; a new one, which belongs to no list, when there is none.</summary>
    public DWeeksInfo GetWeeksInfo(int mode, int weekID)
    {
        if (WeekListOf(mode) is not { } list)
            return new DWeeksInfo();
        var index = IndexOfWeek(list, weekID);
        return index < 0 ? new DWeeksInfo { WeeksID = weekID } : list[index];
    }

    public DWeeksInfo GetWeeksMaxInfo(int mode) =>
        HasWeeks(mode) ? GetWeeksInfo(mode, GetMaxWeeks(mode)) : new DWeeksInfo();

    public DWeeksInfo GetCurWeeksInfo(int mode) =>
        HasWeeks(mode) ? GetWeeksInfo(mode, GetCurWeeks(mode)) : new DWeeksInfo();

    public int GetMaxWeeks(int mode) => mode switch
    {
        Station.Story => MaxWeeks,
        Station.HeroRoad => EliteMaxWeeks,
        Station.Endless => 0,
        Station.Season or Station.Season2 => ActivityMaxWeeks,
        Station.Defence or Station.Defence2 => GuardTribe.MaxWeekID,
        _ => -1,
    };

    public int GetCurWeeks(int mode) => mode switch
    {
        Station.Story => CurWeeks,
        Station.HeroRoad => EliteCurWeeks,
        Station.Realm => CurSecretWeeks,
        Station.Endless or Station.Immortal or Station.Training => 0,
        Station.Season or Station.Season2 => CurActivityWeeks,
        Station.Defence or Station.Defence2 => CurrentGuardWeek(),
        _ => -1,
    };

    /// <summary>Adds a week to its mode, and returns its index in the list; -1 when it is there already or the list is full.</summary>
    public int AddWeeksInfo(int mode, int weekID)
    {
        if (WeekListOf(mode) is not { } list || IndexOfWeek(list, weekID) >= 0)
            return -1;
        return list.Add(new DWeeksInfo { WeeksID = weekID });
    }

    public void SetCurWeeks(int mode, int weekID)
    {
        switch (mode)
        {
            case Station.Story: CurWeeks = weekID; break;
            case Station.HeroRoad: EliteCurWeeks = weekID; break;
            case Station.Realm: CurSecretWeeks = weekID; break;
            case Station.Season or Station.Season2: CurActivityWeeks = weekID; break;
            case Station.Defence or Station.Defence2: GuardTribe.CurWeekID = (byte)weekID; break;
        }
    }

    public void SetMaxWeeks(int mode, int weekID)
    {
        switch (mode)
        {
            case Station.Story: MaxWeeks = weekID; break;
            case Station.HeroRoad: EliteMaxWeeks = weekID; break;
            case Station.Season or Station.Season2: ActivityMaxWeeks = weekID; break;
            case Station.Defence or Station.Defence2: GuardTribe.MaxWeekID = (byte)weekID; break;
        }
    }

    private static bool HasWeeks(int mode) => Station.IsChapter(mode) || Station.IsSeason(mode);

    private int CurrentGuardWeek()
    {
        var running = RunningGuardWeek();
        return running >= 0 ? running : GuardTribe.CurWeekID;
    }

    private CustomArray<DWeeksInfo>? WeekListOf(int mode) => mode switch
    {
        Station.Story => WeeksList,
        Station.HeroRoad => EliteWeeksList,
        Station.Realm => SecretList,
        Station.Season or Station.Season2 => ActivityWeekList,
        _ => null,
    };

    private int IndexOfWeek(CustomArray<DWeeksInfo> list, int week)
    {
        probe.WeeksID = week;
        return list.Find(probe);
    }
}
