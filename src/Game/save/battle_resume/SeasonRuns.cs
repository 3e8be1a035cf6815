namespace Game.Save;

/// <summary>Which features a season's runs have, and which of the two seasons is on.</summary>
public sealed class SeasonRuns(LocalSave save)
{
    // Rows of the table Config_config
    private const int Turntable = 10045, VideoRevival = 10046, VideoSkills = 10047, FirstSeasonWithNewSkill = 10093;

    public bool HasTurntable => Has(Turntable);

    public bool HasVideoRevival => Has(VideoRevival);

    public bool HasVideoSkills => Has(VideoSkills);

    /// <summary>Whether the season has a skill of its own, as later ones do.</summary>
    public bool HasNewSkill
    {
        get
        {
            if (SeasonEdition.Of(save.IsHeroMode()) is not { } season)
                return false;
            var times = LocalModelManager.Instance.Season.GetBeanById(season.Row)?.SeasonTimes ?? -1;
            return times >= 0 && times >= LocalSave.GameConfigValue(FirstSeasonWithNewSkill);
        }
    }

    /// <summary>Which of the two seasons that take turns is on: 1 or 2.</summary>
    public int SeasonNumber
    {
        get
        {
            var isFirst = save.IsCarnivalOpen(GameEvent.SeasonEve) || save.IsCarnivalOpen(GameEvent.Season)
                || save.IsCarnivalOpen(GameEvent.SeasonPreparation);
            return isFirst ? 1 : 2;
        }
    }

    /// <summary>Whether a run has something that a setting switches off in seasons. Other modes always have it.</summary>
    private bool Has([IdOf("Config_config")] int setting) => !save.IsSeaSonModel() || LocalSave.GameConfigValue(setting) == 1;
}
