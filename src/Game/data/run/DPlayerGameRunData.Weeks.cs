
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
    public CustomArray<DWeeksInfo> GetWeekList(int isElite) =>
        Station.IsChapter(isElite) ? Weeks(isElite)! : new CustomArray<DWeeksInfo>(12);

    /// <summary>The week itself, so that changes stay; or a new record that belongs to no list.</summary>
    public DWeeksInfo GetWeeksInfo(int isElite, int curWeeks)
    {
        if (Weeks(isElite) is not { } list)
            return new DWeeksInfo();
        var index = Find(list, curWeeks);
        return index < 0 ? new DWeeksInfo { WeeksID = curWeeks } : list[index];
    }

    public DWeeksInfo GetWeeksMaxInfo(int isElite) =>
        Station.IsChapter(isElite) || Station.IsSeason(isElite) ? GetWeeksInfo(isElite, GetMaxWeeks(isElite)) : new DWeeksInfo();

    public DWeeksInfo GetCurWeeksInfo(int isElite) =>
        Station.IsChapter(isElite) || Station.IsSeason(isElite) ? GetWeeksInfo(isElite, GetCurWeeks(isElite)) : new DWeeksInfo();

    public int GetMaxWeeks(int isElite) => isElite switch
    {
        0 => MaxWeeks,
        1 => EliteMaxWeeks,
        3 => 0,
        4 or 5 => ActivityMaxWeeks,
        8 or 9 => GuardTribe.MaxWeekID,
        _ => -1,
    };

    public int GetCurWeeks(int isElite) => isElite switch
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
    public int AddWeeksInfo(int isElite, int newWeeks) =>
        Weeks(isElite) is { } list && Find(list, newWeeks) < 0 ? list.Add(new DWeeksInfo { WeeksID = newWeeks }) : -1;

    public void SetCurWeeks(int isElite, int curWeeks)
    {
        switch (isElite)
        {
            case 0: CurWeeks = curWeeks; break;
            case 1: EliteCurWeeks = curWeeks; break;
            case 2: CurSecretWeeks = curWeeks; break;
            case 4 or 5: CurActivityWeeks = curWeeks; break;
            case 8 or 9: GuardTribe.CurWeekID = (byte)curWeeks; break;
        }
    }

    public void SetMaxWeeks(int isElite, int curWeeks)
    {
        switch (isElite)
        {
            case 0: MaxWeeks = curWeeks; break;
            case 1: EliteMaxWeeks = curWeeks; break;
            case 4 or 5: ActivityMaxWeeks = curWeeks; break;
            case 8 or 9: GuardTribe.MaxWeekID = (byte)curWeeks; break;
        }
    }

    private CustomArray<DWeeksInfo>? Weeks(int isElite) => isElite switch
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
