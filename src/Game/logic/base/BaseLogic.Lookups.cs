using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>Small questions about the player's things.</summary>
public sealed partial class BaseLogic
{
    private readonly Dictionary<int, int> fashionQualities = [];

    /// <summary>0 when the building does not stand.</summary>
    public int GetBuildLevel(int build_type) => FindBuilding(build_type)?.Level ?? 0;

    /// <summary>How good a fashion is: as good as the first item that brings it. -1 when none does.</summary>
    public int GetFashionQuilaty(int FashionID)
    {
        if (fashionQualities.Count == 0)
            foreach (var item in LocalModelManager.Instance.Equip_equip.GetAllBeans().Where(static item => item.Outfit > 0))
                fashionQualities.TryAdd(item.Outfit, item.Quality);
        return fashionQualities.GetValueOrDefault(FashionID, -1);
    }

    /// <summary>Which of the four stages of its week a stage is.</summary>
    public int OnStationWeekStageID(int station_type, int run_cur_weeks, int run_stage, int stage_index)
    {
        if (run_stage == -1 || GetClientConfig().GetCarnivalWeeks(station_type, run_cur_weeks) is not { } week)
            return -1;
        var isFirstWeek = station_type == 0 && run_cur_weeks == 0 && run_stage > 0;
        return Math.Clamp(run_stage - (isFirstWeek ? 1 : 0) - week.GetInt("BeginStageIndex", -1), 0, 3);
    }

    /// <summary>When the season that is played began; the largest number outside of seasons.</summary>
    public uint GetLastSeasonPassTime() =>
        Station.IsSeason(Run.RunIsElite) ? (uint)Run.GetSeasonOpenTime(Run.GetCurWeeks(Run.RunIsElite)) : uint.MaxValue;

    private BuildListInfo? FindBuilding(int build_type)
    {
        foreach (var building in Run.BuildList.AsSpan())
            if (building.BuildType == build_type)
                return building;
        return null;
    }
}
