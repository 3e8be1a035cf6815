using ClientLogic.Data;
using Game.App;

namespace Game.Save;

/// <summary>What follows from the tribe's buildings: which are open, what makes something, and what can be raised.</summary>
public sealed class Village(LocalSave save)
{
    private const int SeasonJourney = 27, DefenceJourney = 10099;

    public BuildList RowOf(int type, int level) =>
        LocalModelManager.Instance.BuildList.GetBuildDictByType(type).GetValueOrDefault(level) ?? new();

    /// <summary>Whether a building makes something by itself at its level.</summary>
    public bool IsWorking(int type) => RowOf(type, save.GetBuildData(type).Level).RewardCycleTime > 0;

    public bool CanBuild(BuildList building) =>
        save.GetLevel() >= building.PlayerLevel && !IsClosed(building.BuildType) && IsReached(building.BuildType);

    public bool IsClosed(int type) => type == Building.SecretCave;

    /// <summary>Whether a building can come. Some wait for progress, and some for their tutorial.</summary>
    public bool IsReached(int type) => type switch
    {
        Building.Lookout => HasDefenceJourney(),
        Building.HuntingGround => save.GetLevel() < 10 || save.GetForgeGuide() > 0,
        Building.PetHouse => HasChapterFive(),
        Building.HeroTower => HasHeroRoad() && (save.GetLevel() < 5 || save.GetForgeGuide() > 0),
        Building.Workshop => HasFourthJourney(),
        Building.Realm => HasSecondJourney() && (save.GetLevel() <= 19 || save.GetBabyGuide() > 1),
        Building.SeasonSquare => HasFifthJourney(),
        _ => true,
    };

    public bool HasHeroRoad() => IsBehind(0, GameConfig.GetHeroModeStage());

    public bool HasChapterFive() => IsBehind(GameConfig.GetOpenWeeks(), GameConfig.GetOpenStageFive());

    public bool HasSecondJourney() => BestWeek.WeeksID > GameConfig.GetOpenWeeks();

    public bool HasFourthJourney() => IsBehind(GameConfig.GetOpenFourWeeks(), GameConfig.GetOpenStageTwo());

    public bool HasFifthJourney() => BestWeek.WeeksID >= GameConfig.GetValue<int>(SeasonJourney);

    public bool HasDefenceJourney()
    {
        var journey = GameConfig.GetValue<int>(DefenceJourney);
        return journey >= 0 && save.RunData.GetMaxWeeks(HeroRoad.Mode) >= journey;
    }

    /// <summary>False also for a building that has no next level.</summary>
    public bool CanPayFor(BuildListInfo building) => RowOf(building.BuildType, building.Level) is { BuildType: >= 0 } next
        && next.LevelUpConsumeSet.All(cost => save.CurrencyData[cost.Key] >= cost.Value);

    /// <summary>Whether the player and the other buildings are far enough.</summary>
    public bool CanRaise(BuildListInfo building)
    {
        var row = RowOf(building.BuildType, building.Level);
        return save.GetLevel() >= row.PlayerLevel && row.BuildLevelUpCond.All(need =>
        {
            var other = save.GetBuildData(need.Key);
            return other.BuildType == need.Key && other.Level >= need.Value;
        });
    }

    /// <summary>Whether the player can pay for one more point of some talent.</summary>
    public bool CanRaiseTalent() => save.Talents.Sorted().Exists(card => card.data is { } talent
        && card.level < talent.LevelLimit && save.Talents.Has(card.CardID)
        && save.userInfo.Show_TalentKey >= TalentRules.PointPrice(talent, card.level));

    /// <summary>A building whose next level is ready, or can be begun.</summary>
    public bool CanGoOn(BuildListInfo building)
    {
        if (building.Level >= LocalModelManager.Instance.BuildList.GetBuildMaxLevel(building.BuildType))
            return false;
        if (building.LevelUpTime > 0)
            return TimeAPI.GetTime() >= building.LevelUpTime;
        return building.Level > 0 && CanPayFor(building) && CanRaise(building);
    }

    public bool Has(int type) => !IsClosed(type) && save.GetBuildData(type).Level > 0;

    /// <summary>By how much the pass raises what buildings give.</summary>
    public float PassBonus() => 1 + GameConfig.GetPassPrivilege(Privilege.Harvest) / 10000f;

    private DWeeksInfo BestWeek => save.RunData.GetWeeksMaxInfo(Station.Story);

    private bool IsBehind(int week, int stage)
    {
        var best = BestWeek;
        return best.WeeksID > week || best.WeeksID == week && best.CurStage > stage;
    }
}
