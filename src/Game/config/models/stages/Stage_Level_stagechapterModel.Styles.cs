namespace TableTool;

/// <summary>How the rooms look.</summary>
public sealed partial class Stage_Level_stagechapterModel
{
    /// <summary>The look of a room of the running battle.</summary>
    public string GetStyleString(int room)
    {
        if (Tables.Player.HeroMode == Station.Realm)
            return GetBeanByChapter(Tables.Player.GodsPunishStage)?.GetStyle(room) ?? FirstStyle;
        if (Tables.Battle.GameMode == BattleView.LevelMode)
            return GetCurrentStageLevel()?.GetStyle(room) ?? FirstStyle;
        // Without looks of its own an activity has those of the chapter that lends its rooms.
        var activity = Tables.Stage_Level_activity.GetBeanById(Tables.Battle.ActiveID);
        if (activity?.StyleSequence is { Length: > 0 } styles)
            return Stage_Level_stagechapter.StyleOf(room, styles);
        var lender = int.TryParse(activity?.StandardRoom, out var chapter) ? GetBeanByChapter(chapter) : null;
        return lender?.GetStyle(room) ?? FirstStyle;
    }

    /// <summary>The number of the running room's style; 1 while there is none.</summary>
    public int GetStyleID()
    {
        if (Tables.Battle.Room == 0)
            return 1;
        return int.TryParse(GetStyleString(Tables.Battle.Room).AsSpan(0, 2), out var style) ? style : 0;
    }
}
