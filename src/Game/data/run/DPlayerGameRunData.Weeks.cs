
namespace ClientLogic.Data;

/// <summary>
/// The weeks of each mode: 0 normal, 1 elite, 2 the secret realm, 4 and 5 the season (one list for both editions),
/// 8 and 9 the defence of the tribe.
/// </summary>
public sealed partial class DPlayerGameRunData
{
    private readonly DWeeksInfo probe = new();

    /// <summary>
    /// The week with which the running defence of the tribe began: it holds until the battle is over, also when the
    /// player's own week changes. The game tells it; -1 when there is none.
    /// </summary>
    public Func<int> RunningGuardWeek { get; set; } = static () => -1;

    /// <summary>An empty list for a mode without one of its own.</summary>
    [ForScripts]
    public CustomArray<DWeeksInfo> GetWeekList(int is_elite) => Station.IsChapter(is_elite) ? Weeks(is_elite)! : new CustomArray<DWeeksInfo>(12);

    /// <summary>The week itself, so that changes stay; or a new record that belongs to no list.</summary>
    public DWeeksInfo GetWeeksInfo(int is_elite, int cur_weeks)
    {
        if (Weeks(is_elite) is not { } list)
            return new DWeeksInfo();
        var index = Find(list, cur_weeks);
        return index < 0 ? new DWeeksInfo { WeeksID = cur_weeks } : list[index];
    }

    public DWeeksInfo GetWeeksMaxInfo(int is_elite) =>
        Station.IsChapter(is_elite) || Station.IsSeason(is_elite) ? GetWeeksInfo(is_elite, GetMaxWeeks(is_elite)) : new DWeeksInfo();

    public DWeeksInfo GetCurWeeksInfo(int is_elite) =>
        Station.IsChapter(is_elite) || Station.IsSeason(is_elite) ? GetWeeksInfo(is_elite, GetCurWeeks(is_elite)) : new DWeeksInfo();

    public int GetMaxWeeks(int is_elite) => is_elite switch
    {
        0 => MaxWeeks,
        1 => EliteMaxWeeks,
        3 => 0,
        4 or 5 => ActivityMaxWeeks,
        8 or 9 => GuardTribe.MaxWeekID,
        _ => -1,
    };

    public int GetCurWeeks(int is_elite) => is_elite switch
    {
        0 => CurWeeks,
        1 => EliteCurWeeks,
        2 => CurSecretWeeks,
        3 or 6 or 7 => 0,
        4 or 5 => CurActivityWeeks,
        8 or 9 => RunningGuardWeek() is >= 0 and var week ? week : GuardTribe.CurWeekID,
        _ => -1,
    };

    /// <summary>The place of the new week in its list; -1 when it is there already or the list is full.</summary>
    public int AddWeeksInfo(int is_elite, int new_weeks) =>
        Weeks(is_elite) is { } list && Find(list, new_weeks) < 0 ? list.Add(new DWeeksInfo { WeeksID = new_weeks }) : -1;

    public void SetCurWeeks(int is_elite, int cur_weeks)
    {
        switch (is_elite)
        {
            case 0: CurWeeks = cur_weeks; break;
            case 1: EliteCurWeeks = cur_weeks; break;
            case 2: CurSecretWeeks = cur_weeks; break;
            case 4 or 5: CurActivityWeeks = cur_weeks; break;
            case 8 or 9: GuardTribe.CurWeekID = (byte)cur_weeks; break;
        }
    }

    public void SetMaxWeeks(int is_elite, int cur_weeks)
    {
        switch (is_elite)
        {
            case 0: MaxWeeks = cur_weeks; break;
            case 1: EliteMaxWeeks = cur_weeks; break;
            case 4 or 5: ActivityMaxWeeks = cur_weeks; break;
            case 8 or 9: GuardTribe.MaxWeekID = (byte)cur_weeks; break;
        }
    }

    private CustomArray<DWeeksInfo>? Weeks(int is_elite) => is_elite switch
    {
        0 => WeeksList,
        1 => EliteWeeksList,
        2 => SecretList,
        4 or 5 => ActivityWeekList,
        _ => null,
    };

    private int Find(CustomArray<DWeeksInfo> list, int week)
    {
        probe.WeeksID = week;
        return list.Find(probe);
    }
}
