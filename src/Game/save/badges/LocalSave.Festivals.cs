namespace Game.Save;

/// <summary>What waits for the player in festivals. Of the great ones the second members are for the drums.</summary>
public sealed partial class LocalSave
{
    private const int AnyOf = -1, KeepsakeStall = 9;

    /// <summary>Whether a box of the festival can be taken.</summary>
    /// <param name="NeedID">The kind of points that opens it; -1 for any.</param>
    public bool HaveFestivalScoreBoxRed(int NeedID) => HasFestivalBox(GameEvent.Kites, NeedID, ScoreBoxes.KiteErrands, ScoreBoxes.KitePoints, ScoreBoxes.KiteWishes, ScoreBoxes.KiteRun);

    /// <inheritdoc cref="HaveFestivalScoreBoxRed"/>
    public bool HaveFestivalScoreBoxRed2(int NeedID) => HasFestivalBox(GameEvent.Drums, NeedID, ScoreBoxes.DrumErrands, ScoreBoxes.DrumPoints, ScoreBoxes.DrumWishes, ScoreBoxes.DrumRun);

    /// <summary>Whether the player's place brings something.</summary>
    public bool HaveFestivalRankRed() => IsOn(GameEvent.Kites) && HaveRankReward(RankList.Kites);

    /// <inheritdoc cref="HaveFestivalRankRed"/>
    public bool HaveFestivalRankRed2() => IsOn(GameEvent.Drums) && HaveRankReward(RankList.Drums);

    /// <summary>Whether an errand can be handed in, also on the day for claims.</summary>
    /// <param name="DayIndex">Only those of this day; -1 for any.</param>
    /// <param name="Type">Only those of a kind; -1 for any.</param>
    public bool HaveFestivalQuestRed(int DayIndex, int Type) => IsOn(GameEvent.Kites) && QuestSource.Kites.HasReward(RunData, EventDay(GameEvent.Kites), DayIndex, Type);

    /// <inheritdoc cref="HaveFestivalQuestRed"/>
    public bool HaveFestivalQuestRed2(int DayIndex, int Type) => IsOn(GameEvent.Drums) && QuestSource.Drums.HasReward(RunData, EventDay(GameEvent.Drums), DayIndex, Type);

    /// <summary>Whether the player can pay for something at the stall, and wants to hear of it.</summary>
    public bool HaveFestivalDuiHuanRed() => IsOn(GameEvent.Kites) && HasBargain(KeepsakeStall, GameEvent.Kites);

    /// <inheritdoc cref="HaveFestivalDuiHuanRed"/>
    public bool HaveFestivalDuiHuanRed2() => IsOn(GameEvent.Drums) && HasBargain(KeepsakeStall, GameEvent.Drums);

    /// <summary>What an event asks the player to spend, as far as its days have come.</summary>
    public List<int> GetTouTaoBaoLiIDList([IdOf("EventCalendar")] ushort CarnivalID) => !IsCarnivalOpen(CarnivalID) ? []
        : [.. LocalModelManager.Instance.QuestConsume.GetAllBeans().Where(quest => quest.CarnivalID == CarnivalID && quest.DelayDay <= EventDay(CarnivalID)).Select(static quest => quest.ID)];

    private bool IsOn([IdOf("EventCalendar")] int festival) => GetCarnivalLeftTime((ushort)festival) > 0;

    private bool HasFestivalBox([IdOf("EventCalendar")] int festival, int kind, params int[] kinds) =>
        IsOn(festival) && Array.Exists(kinds, type => kind == AnyOf ? HasBoxes(type) : kind == type && HasScoreBox(ScoreBoxes.Of(type)!));
}
