namespace TableTool;

public sealed partial class Stage_Level_stagechapterModel
{
    /// <summary>
    /// The last chapter of a week. From then on <see cref="GetMaxChapter_Hero"/> gives it, too, and windows that list all chapters end there:
    /// only a script may want that.
    /// </summary>
    public int GetWeekMaxChapter(int type, int week)
    {
        var lastChapter = Tables.CarnivalWeeks.GetConf(type, week)?.MaxStage ?? GetMaxChapter_Hero();
        maxChapter = lastChapter;
        return lastChapter;
    }

    public int GetAllMaxLevel() => GetAllMaxLevel(Tables.Battle.Stage);

    public int GetStartLevel() => GetAllMaxLevel() + 1;

    public bool IsMaxLevel(int room) => IsMaxLevel(Tables.Battle.Stage, room);

    public string? GetBgSoundID(int chapter) => GetBeanByChapter(chapter)?.BgSoundID;

    public int GetTiledID(int chapter) => GetBeanByChapter(chapter)?.TiledID ?? -1;

    public int GetEquipDropID(int chapter) => GetBeanByChapter(chapter)?.EquipDropID ?? -1;

    public int GetEquipDropRate(int chapter) => GetBeanByChapter(chapter)?.EquipProb ?? 0;

    /// <summary>Monsters and bosses of a chapter drop what their own rows say, and its rooms come from other tables.</summary>
    public int GetMonsterDropID() => 0;

    /// <inheritdoc cref="GetMonsterDropID"/>
    public int GetBossDropID() => 0;

    /// <inheritdoc cref="GetMonsterDropID"/>
    public string GetStartTmx() => "";

    public float GetGoldRate() => GetCurrentStageLevel()?.GoldRate ?? 1;

    public float GetScoreRate() => GetCurrentStageLevel()?.IntegralRate ?? 1;

    /// <summary>The experience of the run so far.</summary>
    public int GetExp() =>
        Tables.Battle.GameMode == BattleView.LevelMode && GetCurrentStageLevel() is { } chapter
            ? chapter.ExpBase + Tables.Battle.Layer * chapter.ExpAdd : 0;

    public int waveroom_get_monsterwave() => WaveArg(0);

    public int waveroom_get_monsterwave_time() => WaveArg(1);

    public int waveroom_get_bosswave() => WaveArg(2);

    public int waveroom_get_bosswave_time() => WaveArg(3);

    public int get_wave_num(int week, int chapter, int room) =>
        Tables.Level_main.GetMapWaveNum(Tables.Player.HeroMode, week, chapter, room);

    public bool is_wave_room(int week, int chapter, int room) => get_wave_num(week, chapter, room) > 0;

    /// <summary>The look of the best chapter that the player reached this week.</summary>
    public string GetStyleString()
    {
        if (Tables.Player.RunData is not { } run || run.GetWeeksMaxInfo(run.RunIsElite) is not { CurStage: >= 0 } week)
            return FirstStyle;
        var chapter = Math.Min(GetWeekMaxChapter(run.RunIsElite, week.WeeksID), week.CurStage);
        return GetBeanByChapter(chapter)?.StyleSequence is [var first, ..] ? first : FirstStyle;
    }

    private int WaveArg(int index) => GetCurrentStageLevel()?.GameArgs?.ElementAtOrDefault(index) ?? 0;
}
