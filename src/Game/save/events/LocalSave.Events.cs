using ClientLogic.Data;

namespace Game.Save;

/// <summary>What the windows of all events ask: how long they last, and what waits in them.</summary>
public sealed partial class LocalSave
{
    /// <summary>Whether an event of the server runs.</summary>
    public bool IsCarnivalOpen([IdOf("EventCalendar")] int id) => carnival_lg?.FindCarnivalStatus((ushort)id)?.StatusFlag[CarnivalStatus.IS_ACTIVE] == true;

    /// <summary>Seconds until an event closes; -1 once it has.</summary>
    public int GetCarnivalLeftTime([IdOf("EventCalendar")] ushort carnival_id) =>
        carnival_lg.FindCarnivalStatus(carnival_id) is { } status && TimeAPI.GetTime() < status.CloseTime ? (int)(status.CloseTime - TimeAPI.GetTime()) : -1;

    /// <summary>How many whole days an event has been open.</summary>
    public int EventDay([IdOf("EventCalendar")] int carnival_id) => BadgeChecks.CarnivalDay(carnival_lg.FindCarnivalStatus((ushort)carnival_id));

    public int PointsOf(ScoreBoxes boxes) => boxes.Points?.Invoke(RunData) ?? (int)Math.Clamp(CurrencyData.ElementAtOrDefault(boxes.Currency), 0, int.MaxValue);

    /// <summary>Whether one of the boxes can be taken.</summary>
    public bool HasScoreBox(ScoreBoxes boxes) => LocalModelManager.Instance.FestivalScore.GetBeanById(boxes.Type) is { ScoreRewardList: { } steps } && steps.Any(step => CanTake(boxes, step));

    /// <summary>Whether a box is reached, not taken, and its time not over.</summary>
    public bool CanTake(ScoreBoxes boxes, DBCKeyValue step) => PointsOf(boxes) >= step.IntValue && !boxes.IsTaken(RunData, step.KeyInt) && CanClaim(boxes);

    private bool CanClaim(ScoreBoxes boxes)
    {
        var end = LocalModelManager.Instance.FestivalScore.GetBeanById(boxes.Type) is { } row ? boxes.EventOf(row) : -1;
        var isOpen = end < 1 || GetCarnivalLeftTime((ushort)end) > 0;
        return boxes.Claims > 0 ? !isOpen && GetCarnivalLeftTime((ushort)boxes.Claims) > 0 : isOpen;
    }

    /// <inheritdoc cref="QuestSource.HasReward"/>
    public bool HasQuestReward(QuestSource source, int day = -1, int type = -1) =>
        GetCarnivalLeftTime((ushort)source.Event) > 0 && source.HasReward(RunData, EventDay(source.Event), day, type);
}
