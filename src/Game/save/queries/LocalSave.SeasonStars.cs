using Game.App;

namespace Game.Save;

/// <summary>The stars of a season, which make its monsters stronger once its islands are known.</summary>
public sealed partial class LocalSave
{
    /// <summary>From its second or a later coming on, a season has stars for those who have cleared its last chapter.</summary>
    public bool IsCanOpenSaiJiStar(int mode) => SeasonEdition.Of(mode) is { } season
        && LocalModelManager.Instance.Season.GetBeanById(season.Row) is { SeasonTimes: >= 0 and var times }
        && times >= GameConfig.GetValue<int>(Tuning.StarSeason) && LocalModelManager.Instance.CarnivalWeeks.IsAllWon(RunData, mode);
}
