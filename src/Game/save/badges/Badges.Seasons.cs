namespace Game.Save;

/// <summary>The badges of the seasons and of their building, and those of the hero road.</summary>
public sealed partial class Badges
{
    /// <summary>From this journey of the adventure on, all journeys of the hero road are open.</summary>
    private const int FirstFreeJourney = 4;

    /// <summary>The condition of a task that waits until a stage is won.</summary>
    private const string WinStageCondition = "[关卡通关]";

    internal bool ShowsSeasons => LocalSave.GameConfigValue(Tuning.HasSeasons) == 1;

    /// <summary>
    /// Whether the stage that a task waits for was won. All other conditions are checked by the server, and count as unmet here.
    /// </summary>
    public bool IsStageWon(DBCKeyValue? condition)
    {
        if (condition is null)
            return true;
        if (condition.StrValue != WinStageCondition || condition.IntArray is not [_, var mode, var week, var stage, ..])
            return false;
        var lastWeek = save.RunData.GetMaxWeeks(mode);
        return week < lastWeek || (week == lastWeek && stage < save.RunData.GetWeeksInfo(mode, week).CurStage);
    }

    /// <summary>Whether the last letter of a season waits.</summary>
    public bool HasSeasonLetter() => Array.Find(SeasonEdition.All, static season => season.IsInTruce)?.HasLetter(save.RunData) == true;

    /// <summary>Whether the eve of a season has a task to claim, or a box of the endless run.</summary>
    public bool HasEve([IdOf("EventCalendar")] int eve) =>
        EveOf(eve) is { } season && (HasEveTask(eve) || HasEndlessBox(season.EndlessBoxType));

    public bool HasEveTask([IdOf("EventCalendar")] int eve) =>
        ShowsSeasons && save.IsCarnivalOpen(eve) && EveOf(eve)?.HasTaskOf(SeasonEdition.EveTask) == true;

    public bool HasEndlessBox(int type) => type is ScoreBoxes.EveRun or ScoreBoxes.EveRun2 && save.Events.HasBox(ScoreBoxes.Of(type)!);

    public bool HasLootBox(int type) => type is ScoreBoxes.EveLoot or ScoreBoxes.EveLoot2 && save.Events.HasBox(ScoreBoxes.Of(type)!);

    /// <summary>Whether anything waits for the player in the season that is on, on its eve, or after it.</summary>
    public bool HasSeason()
    {
        if (!ShowsSeasons || !save.Village.Has(Building.SeasonSquare) || !save.Village.HasFifthJourney())
            return false;
        if (SeasonEdition.FindWithOpen(static season => season.Eve) is { } eve)
            return HasEve(eve.Eve) || HasLootBox(eve.LootBoxType);
        var loot = SeasonEdition.FindWithOpen(static season => season.EveLoot);
        // While a season is only announced there is nothing to claim.
        if (loot is null && SeasonEdition.FindWithOpen(static season => season.Preparation) is not null)
            return false;
        var hasLootGift = loot is not null && (HasLootBox(loot.LootBoxType) || HasEventRank((ushort)loot.EveLoot));
        return hasLootGift || Array.Exists(SeasonEdition.All, static season => season.HasNews) || HasSeasonLetter();
    }

    /// <summary>
    /// Whether the hero road has an open journey that the player has not looked at. The first ones only open with the same journey of
    /// the adventure.
    /// </summary>
    public bool HasNewHeroJourney()
    {
        var seen = save.CustomData[PlayerSlot.SeenHeroJourney];
        var journeys = save.RunData.GetMaxWeeks(Station.Story);
        return seen < save.RunData.GetMaxWeeks(HeroRoad.Mode) && (journeys >= FirstFreeJourney || seen < journeys);
    }

    public bool HasHeroRoadReward() =>
        HeroRoad.GiftSteps.Index()
            .Any(reward => !save.RunData.CarnivalGameRewardFlag[reward.Index] && reward.Item < save.RunData.CurEliteStage);

    private static SeasonEdition? EveOf(int eve) => Array.Find(SeasonEdition.All, season => season.Eve == eve);
}
