
/*
 * Answers scripts' questions about the two editions of a season, SeasonEdition.A and
 * SeasonEdition.B, which run side by side through the same rules. Names with "New" or an ending B
 * ask edition B, their twins ask edition A. Answers for red marks first need Badges.ShowsSeasons
 * and are false without it; those about truce, eve and new week do not depend on it.
 */
namespace Game.Save;

/// <summary>Seasons by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    /// <summary>Whether something can be handed in at the small festival: a morning, or an errand.</summary>
    public bool HaveAprilFestQuestRed([IdOf("EventCalendar")] int CarnivalID, int DayIndex, int Type) =>
        Events.HasQuestReward(QuestSource.BlossomMornings with { Event = CarnivalID }, DayIndex, Type);

    public bool IsOffSeasonA() => SeasonEdition.A.IsInTruce;

    public bool IsOffSeasonB() => SeasonEdition.B.IsInTruce;

    /// <summary>
    /// The eve is an event of its own, so its id goes to the general test for open events.
    /// </summary>
    public bool IsSeasonEveA() => IsCarnivalOpen(SeasonEdition.A.Eve);

    public bool IsSeasonEveB() => IsCarnivalOpen(SeasonEdition.B.Eve);

    public bool IsSaiJiOpenNewWeek() => SeasonEdition.A.HasNewWeek;

    public bool IsNewSaiJiOpenNewWeek() => SeasonEdition.B.HasNewWeek;

    /// <inheritdoc cref="SeasonEdition.HasTask"/>
    public bool IsHaveSaiJiQuestRed(int except, SeasonEdition.TaskFilter which) =>
        Badges.ShowsSeasons && SeasonEdition.A.HasTask(except, which);

    /// <inheritdoc cref="SeasonEdition.HasTask"/>
    public bool IsHaveNewSaiJiQuestRed(int except, SeasonEdition.TaskFilter which) =>
        Badges.ShowsSeasons && SeasonEdition.B.HasTask(except, which);

    /// <inheritdoc cref="SeasonEdition.HasBox"/>
    public bool IsHaveSaiJiBoxRed(int except) => Badges.ShowsSeasons && SeasonEdition.A.HasBox(except);

    /// <inheritdoc cref="SeasonEdition.HasBox"/>
    public bool IsHaveNewSaiJiBoxRed(int except) => Badges.ShowsSeasons && SeasonEdition.B.HasBox(except);

    /// <summary>
    /// With season badges off, the edition is not asked at all.
    /// </summary>
    public bool IsHaveSaiJiRankRed() => Badges.ShowsSeasons && SeasonEdition.A.HasRankReward;

    public bool IsHaveNewSaiJiRankRed() => Badges.ShowsSeasons && SeasonEdition.B.HasRankReward;

    public bool IsHaveSaiJiAdditionRed() => Badges.ShowsSeasons && SeasonEdition.A.HasBlessing;

    public bool IsHaveNewSaiJiAdditionRed() => Badges.ShowsSeasons && SeasonEdition.B.HasBlessing;

    public bool IsHaveSaiJiQianXiBoxRed([IdOf("EventCalendar")] int eve)
    {
        // Each eve has its own set of boxes: SeasonEve2 leads to EveTasks2. Another event gives
        // null, which ends as false below. A new eve needs a line here.
        var boxes = eve switch
        {
            GameEvent.SeasonEve => ScoreBoxes.Of(ScoreBoxes.EveTasks),
            GameEvent.SeasonEve2 => ScoreBoxes.Of(ScoreBoxes.EveTasks2),
            _ => null,
        };
        // The test for null must stand before HasBox, which needs a set of boxes.
        return Badges.ShowsSeasons && boxes is not null && Events.HasBox(boxes);
    }
}
