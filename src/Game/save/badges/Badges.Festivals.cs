namespace Game.Save;

/// <summary>Badges of the two great festivals, of kites and of drums, and what small festivals ask for.</summary>
public sealed partial class Badges
{
    /// <summary>Asks for all days, or for all kinds.</summary>
    private const int Any = -1;

    /// <summary>The stall of both festivals, as FestivalShop numbers it.</summary>
    private const int KeepsakeStall = 9;

    /// <summary>Whether a box of the festival can be taken.</summary>
    /// <param name="needID">The kind of points that opens it; -1 for any.</param>
    public bool HasKiteBox(int needID) =>
        HasFestivalBox(GameEvent.Kites, needID, ScoreBoxes.KiteErrands, ScoreBoxes.KitePoints, ScoreBoxes.KiteWishes, ScoreBoxes.KiteRun);

    /// <inheritdoc cref="HasKiteBox"/>
    public bool HasDrumBox(int needID) =>
        HasFestivalBox(GameEvent.Drums, needID, ScoreBoxes.DrumErrands, ScoreBoxes.DrumPoints, ScoreBoxes.DrumWishes, ScoreBoxes.DrumRun);

    /// <summary>Whether the reward for the player's rank in the festival waits.</summary>
    public bool HasKiteRank() => IsOn(GameEvent.Kites) && HasRankReward(RankList.Kites);

    /// <inheritdoc cref="HasKiteRank"/>
    public bool HasDrumRank() => IsOn(GameEvent.Drums) && HasRankReward(RankList.Drums);

    /// <summary>Whether the reward of an errand waits, also on the last day, when no errand can be done any more.</summary>
    /// <param name="dayIndex">Only those of this day; -1 for any.</param>
    /// <param name="type">Only those of a kind; -1 for any.</param>
    public bool HasKiteErrand(int dayIndex, int type) =>
        IsOn(GameEvent.Kites) && QuestSource.Kites.HasReward(save.RunData, save.Events.DaysOpen(GameEvent.Kites), dayIndex, type);

    /// <inheritdoc cref="HasKiteErrand"/>
    public bool HasDrumErrand(int dayIndex, int type) =>
        IsOn(GameEvent.Drums) && QuestSource.Drums.HasReward(save.RunData, save.Events.DaysOpen(GameEvent.Drums), dayIndex, type);

    /// <summary>Whether the player can pay for something at the stall, and wants badges for that.</summary>
    public bool HasKiteBargain() => IsOn(GameEvent.Kites) && HasBargain(KeepsakeStall, GameEvent.Kites);

    /// <inheritdoc cref="HasKiteBargain"/>
    public bool HasDrumBargain() => IsOn(GameEvent.Drums) && HasBargain(KeepsakeStall, GameEvent.Drums);

    /// <summary>The tasks of an event that ask the player to spend something, up to those of today.</summary>
    public List<int> SpendingTasks([IdOf("EventCalendar")] ushort carnivalID)
    {
        if (!save.IsCarnivalOpen(carnivalID))
            return [];
        var today = save.Events.DaysOpen(carnivalID);
        return [.. LocalModelManager.Instance.QuestConsume.GetAllBeans()
            .Where(quest => quest.CarnivalID == carnivalID && quest.DelayDay <= today)
            .Select(static quest => quest.ID)];
    }

    private bool IsOn([IdOf("EventCalendar")] int festival) => save.Events.SecondsLeft((ushort)festival) > 0;

    private bool HasFestivalBox([IdOf("EventCalendar")] int festival, int kind, params int[] kinds)
    {
        if (!IsOn(festival))
            return false;
        if (kind == Any)
            return Array.Exists(kinds, HasScoreBox);
        return kinds.Contains(kind) && save.Events.HasBox(ScoreBoxes.Of(kind)!);
    }
}
