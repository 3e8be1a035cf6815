namespace Game.Save;

/// <summary>What seasons change in a run.</summary>
public sealed class SeasonRuns(LocalSave save)
{
    // Rows of the table Config_config
    private const int Turntable = 10045, VideoRevival = 10046, VideoSkills = 10047, FirstWithNewSkill = 10093;

    public bool HasTurntable => IsOpen(Turntable);

    public bool HasVideoRevival => IsOpen(VideoRevival);

    public bool HasVideoSkills => IsOpen(VideoSkills);

    /// <summary>Later seasons have a skill of their own.</summary>
    public bool HasNewSkill
    {
        get
        {
            if (SeasonEdition.Of(save.IsHeroMode()) is not { } season)
                return false;
            var times = LocalModelManager.Instance.Season.GetBeanById(season.Row)?.SeasonTimes ?? -1;
            return times >= 0 && times >= LocalSave.GameConfigValue(FirstWithNewSkill);
        }
    }

    /// <summary>Which of the two editions of the season runs.</summary>
    public int Edition => save.IsCarnivalOpen(GameEvent.SeasonEve) || save.IsCarnivalOpen(GameEvent.Season)
        || save.IsCarnivalOpen(GameEvent.SeasonPreparation) ? 1 : 2;

    /// <summary>Other modes have it always, seasons by a setting.</summary>
    private bool IsOpen([IdOf("Config_config")] int setting) => !save.IsSeaSonModel() || LocalSave.GameConfigValue(setting) == 1;
}
