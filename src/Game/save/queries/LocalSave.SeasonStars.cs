using Game.App;

namespace Game.Save;

/// <summary>The star levels of a season: its chapters again, with stronger monsters.</summary>
public sealed partial class LocalSave
{
    /// <summary>Whether the season of a mode has star levels, and the player has won all its chapters, which opens them.</summary>
    public bool IsCanOpenSaiJiStar(int mode)
    {
        if (SeasonEdition.Of(mode) is not { } season)
            return false;
        var times = LocalModelManager.Instance.Season.GetBeanById(season.Row)?.SeasonTimes ?? -1;
        return times >= 0 && times >= GameConfig.GetValue<int>(Tuning.StarSeason)
            && LocalModelManager.Instance.CarnivalWeeks.IsAllWon(RunData, mode);
    }
}
