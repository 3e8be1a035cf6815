namespace Game.Save;

/// <summary>The badges of the seasons and of their building, and those of the hero road.</summary>
public sealed partial class LocalSave
{
    private const int FreeJourneys = 4;
    private const string WinStage = "[关卡通关]";

    /// <summary>Stages behind which the hero road has a reward.</summary>
    private readonly int[] mSeasonIndexList = HeroRoad.Steps;

    private bool ShowsSeasons => GameConfigValue(Tuning.HasSeasons) == 1;

    /// <summary>Whether the stage that a task waits for was won. Other conditions are the server's.</summary>
    public bool SaiJiQuestPreCheckSet(DBCKeyValue? need) => need is null || need.StrValue == WinStage && need.IntArray is [_, var mode, var week, var stage, ..]
        && RunData.GetMaxWeeks(mode) is var last && (week < last || week == last && stage < RunData.GetWeeksInfo(mode, week).CurStage);

    /// <summary>The last letter of a season waits.</summary>
    public bool IsHaveSaiJiRewardRed() => Array.Find(SeasonEdition.All, static season => season.IsOff)?.HasLetter(RunData) == true;

    /// <summary>Something of an eve waits: a task, or a box of the endless run.</summary>
    public bool IsHaveSaiJiQianXiRed([IdOf("EventCalendar")] int eve) => EveOf(eve) is { } season && (IsHaveSaiJiQianXiQuestRed(eve) || HaveForeverScoreBoxRed(season.EndlessBoxes));

    public bool IsHaveSaiJiQianXiQuestRed([IdOf("EventCalendar")] int eve) => ShowsSeasons && IsCarnivalOpen(eve) && EveOf(eve)?.HasTaskOf(SeasonEdition.EveTask) == true;

    public bool HaveForeverScoreBoxRed(int type) => type is ScoreBoxes.EveRun or ScoreBoxes.EveRun2 && HasScoreBox(ScoreBoxes.Of(type)!);

    public bool IsHaveFestivalScoreBoxRed(int type) => type is ScoreBoxes.EveLoot or ScoreBoxes.EveLoot2 && HasScoreBox(ScoreBoxes.Of(type)!);

    public bool IsHaveSaiJiBuildRed()
    {
        if (!ShowsSeasons || !GetBuildIsOpen(Building.SeasonSquare) || !IsUnlockWeeksFive())
            return false;
        if (SeasonEdition.With(static season => season.Eve) is { } eve)
            return IsHaveSaiJiQianXiRed(eve.Eve) || IsHaveFestivalScoreBoxRed(eve.LootBoxes);
        var loot = SeasonEdition.With(static season => season.EveLoot);
        if (loot is null && SeasonEdition.With(static season => season.Preparation) is not null)
            return false;
        return loot is not null && (IsHaveFestivalScoreBoxRed(loot.LootBoxes) || IsHaveQianXiRankRed((ushort)loot.EveLoot))
            || Array.Exists(SeasonEdition.All, static season => season.HasNews) || IsHaveSaiJiRewardRed();
    }

    /// <summary>A journey of the hero road that the player has not looked at. The first ones also wait for the same journey of the adventure.</summary>
    public bool HaveNewEliteZhouMu() => CustomData[PlayerSlot.SeenHeroJourney] is var seen && seen < RunData.GetMaxWeeks(1)
        && (RunData.GetMaxWeeks(0) >= FreeJourneys || seen < RunData.GetMaxWeeks(0));

    public bool CanGetSeasonReward() => mSeasonIndexList.Index().Any(reward => !RunData.CarnivalGameRewardFlag[reward.Index] && reward.Item < RunData.CurEliteStage);

    private static SeasonEdition? EveOf(int eve) => Array.Find(SeasonEdition.All, season => season.Eve == eve);
}
