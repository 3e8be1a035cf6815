using Game.Services;

namespace Game.Save;

/// <summary>How long events last, and whether the player can claim something in them.</summary>
public sealed class RunningEvents(LocalSave save)
{
    /// <summary>Seconds taken off the closing time, so that an event which closes at midnight shows the day before as its last.</summary>
    private const int MidnightMargin = 2;

    /// <summary>Seconds until an event closes; -1 once it has.</summary>
    public int SecondsLeft([IdOf("EventCalendar")] ushort carnivalID) =>
        save.carnival_lg.FindCarnivalStatus(carnivalID) is { } status && TimeAPI.GetTime() < status.CloseTime
            ? (int)(status.CloseTime - TimeAPI.GetTime())
            : -1;

    /// <summary>The first and the last day of an event, as the player reads them; empty while it is closed.</summary>
    public string DateText([IdOf("EventCalendar")] int carnivalID)
    {
        if (save.carnival_lg.FindCarnivalStatus((ushort)carnivalID) is not { CloseTime: > MidnightMargin } status)
            return "";
        return $"{Amounts.Date(status.ActiveTime)} - {Amounts.Date(status.CloseTime - MidnightMargin)}";
    }

    /// <summary>How many whole days an event has been open.</summary>
    public int DaysOpen([IdOf("EventCalendar")] int carnivalID) =>
        BadgeChecks.DaysOpen(save.carnival_lg.FindCarnivalStatus((ushort)carnivalID));

    /// <summary>How many points the player has for some boxes. They are counted in his record, or are a currency.</summary>
    public int PointsOf(ScoreBoxes boxes) =>
        boxes.Points is { } countPoints
            ? countPoints(save.RunData)
            : Math.Max(0, save.CurrencyData.ElementAtOrDefault(boxes.Currency));

    /// <summary>Whether one of the boxes can be taken.</summary>
    public bool HasBox(ScoreBoxes boxes)
    {
        var steps = LocalModelManager.Instance.FestivalScore.GetBeanById(boxes.Type)?.ScoreRewardList;
        return steps?.Any(step => CanTake(boxes, step)) == true;
    }

    /// <summary>Whether a box is reached, not taken, and its time not over.</summary>
    public bool CanTake(ScoreBoxes boxes, DBCKeyValue step) =>
        PointsOf(boxes) >= step.IntValue && !boxes.IsTaken(save.RunData, step.KeyInt) && CanClaim(boxes);

    /// <inheritdoc cref="QuestSource.HasReward"/>
    public bool HasQuestReward(QuestSource source, int day = -1, int type = -1) =>
        SecondsLeft((ushort)source.Event) > 0 && source.HasReward(save.RunData, DaysOpen(source.Event), day, type);

    /// <summary>Whether boxes can be claimed now: while their event is open, or in the time after it that is meant for claims.</summary>
    private bool CanClaim(ScoreBoxes boxes)
    {
        var carnivalID = LocalModelManager.Instance.FestivalScore.GetBeanById(boxes.Type) is { } row ? boxes.EventOf(row) : -1;
        var isOpen = carnivalID < 1 || SecondsLeft((ushort)carnivalID) > 0;
        if (boxes.ClaimEvent <= 0)
            return isOpen;
        return !isOpen && SecondsLeft((ushort)boxes.ClaimEvent) > 0;
    }
}
