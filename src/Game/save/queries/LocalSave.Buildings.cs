using ClientLogic.Data;
using Game.App;

namespace Game.Save;

/// <summary>The tribe's buildings and talents: what there is, what opens when, and what can be raised.</summary>
public sealed partial class LocalSave
{
    /// <summary>The player's talents by their group.</summary>
    public Dictionary<int, DPlayerTalentInfo> TalentDataList { get; } = [];

    /// <summary>A building of the player; an empty record when it is not built.</summary>
    public BuildListInfo GetBuildData(int type)
    {
        if (type >= 0)
            foreach (var building in RunData.BuildList.AsSpan())
                if (building.BuildType == type)
                    return building;
        return new();
    }

    public BuildList GetBuildInfo(int type, int level) => LocalModelManager.Instance.BuildList.GetBuildDictByType(type).GetValueOrDefault(level) ?? new();

    /// <summary>Whether a building makes something by itself at its level.</summary>
    public bool IsWorking(int type) => GetBuildInfo(type, GetBuildData(type).Level).RewardCycleTime > 0;

    public bool GetUnlockBuild(BuildList building) =>
        GetLevel() >= building.PlayerLevel && !IsUnOpenBuild(building.BuildType) && GuideUnlockBuild(building.BuildType);

    public bool IsUnOpenBuild(int type) => type == Building.SecretCave;

    /// <summary>Some buildings wait for progress, and some for their tutorial.</summary>
    public bool GuideUnlockBuild(int type) => type switch
    {
        1 => IsUnlockBuLuoBuild(),
        5 => GetLevel() < 10 || GetForgeGuide() > 0,
        6 => IsUnlockStageFive(),
        9 => IsUnlockStageOne() && (GetLevel() < 5 || GetForgeGuide() > 0),
        10 => IsUnlockWeeksFour(),
        12 => IsUnlockWeeksTwo() && (GetLevel() <= 19 || GetBabyGuide() > 1),
        14 => IsUnlockWeeksFive(),
        _ => true,
    };

    public bool IsUnlockStageOne() => IsBehind(0, GameConfig.GetHeroModeStage());

    public bool IsUnlockStageFive() => IsBehind(GameConfig.GetOpenWeeks(), GameConfig.GetOpenStageFive());

    public bool IsUnlockWeeksTwo() => BestWeek.WeeksID > GameConfig.GetOpenWeeks();

    public bool IsUnlockWeeksFour() => IsBehind(GameConfig.GetOpenFourWeeks(), GameConfig.GetOpenStageTwo());

    public bool IsUnlockWeeksFive() => BestWeek.WeeksID >= GameConfig.GetValue<int>(27);

    public bool IsUnlockBuLuoBuild() => GameConfig.GetValue<int>(10099) is >= 0 and var week && RunData.GetMaxWeeks(1) >= week;

    public int GetForgeGuide() => CustomData[PlayerSlot.ForgeLesson];

    public int GetBabyGuide() => CustomData[PlayerSlot.PetLesson];

    /// <summary>False also for a building that has no next level.</summary>
    public bool BuildGoldEnough(BuildListInfo building) => GetBuildInfo(building.BuildType, building.Level) is { BuildType: >= 0 } next
        && next.LevelUpConsumeSet.All(cost => CurrencyData[cost.Key] >= cost.Value);

    /// <summary>Whether the player and the other buildings are far enough.</summary>
    public bool BuildCanLevelup(BuildListInfo building) => GetBuildInfo(building.BuildType, building.Level) is var row && GetLevel() >= row.PlayerLevel && row.BuildLevelUpCond
        .All(need => GetBuildData(need.Key) is var other && other.BuildType == need.Key && other.Level >= need.Value);

    public void InitTalentData(DPlayerGameRunData run)
    {
        TalentDataList.Clear();
        foreach (var talent in run.TalentData.AsSpan())
            TalentDataList.TryAdd(talent.GroupID, talent);
        userInfo.Show_UsedKey = run.UseTalentPoint;
        Modify_ShowTalentKey(0, add: false);
    }

    /// <summary>Whether the player can pay for one more point of some talent.</summary>
    public bool IsTaneltCanUp() => GetCardsList().Exists(card => card.data is { } talent && card.level < talent.LevelLimit && Card_HaveLevel(card.CardID)
        && userInfo.Show_TalentKey >= TalentRules.PointPrice(talent, card.level));

    private DWeeksInfo BestWeek => RunData.GetWeeksMaxInfo(0);

    private bool IsBehind(int week, int stage) => BestWeek is var best && (best.WeeksID > week || best.WeeksID == week && best.CurStage > stage);
}
