using ClientLogic.GameCommon;
using Game.Battle;
using Game.Save;
using LocalServer;
using Screens.Shared;
using TableTool;

namespace Benchmarks;

/// <summary>Where a player fights: a stage of a mode, or a battle beside them.</summary>
/// <param name="Week">The part of the mode to which the stage belongs; in the realm it is the dream.</param>
public sealed record Destination(STATION_TYPE Mode, int Week, int Stage)
{
    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>The first day on which one can fight there.</summary>
    public int Day => Mode switch
    {
        STATION_TYPE.FESTIVAL => FirstDay(GameEvent.KiteRun),
        STATION_TYPE.SEASON => FirstDay(SeasonEdition.A.Play),
        STATION_TYPE.SEASON2 => FirstDay(SeasonEdition.B.Play),
        STATION_TYPE.IMMORTAL => FirstDay(SeasonEdition.A.Eve),
        STATION_TYPE.GUARD_TRIBE => FirstDay(GameEvent.Attack),
        STATION_TYPE.GUARD_TRIBE2 => FirstDay(GameEvent.Attack2),
        _ => 1,
    };

    /// <summary>Whether the hero has come there.</summary>
    public bool IsReached => GameLogic.Hold.BattleData is var battle
        && (Activity is null ? (battle.Station, battle.Level_CurrentStage) == (Mode, Stage) : battle.ActiveID == Stage);

    /// <summary>The row of a battle beside the modes; null for a stage.</summary>
    private Stage_Level_activity? Activity => Mode == STATION_TYPE.NORMAL ? Tables.Stage_Level_activity.GetBeanById(Stage) : null;

    /// <param name="name">
    /// The number of the stage or activity. The hero road has the numbers of the chapters, and the realm those of its dreams: "ELITE:5",
    /// "SECRET:2".
    /// </param>
    public static Destination Parse(string name)
    {
        var parts = name.Split(':');
        var stage = int.Parse(parts[^1]);
        var mode = parts is [var word, _] ? Enum.Parse<STATION_TYPE>(word) : STATION_TYPE.NORMAL;
        if (mode == STATION_TYPE.SECRET)
            return new(mode, stage, Tables.Gods_Punish.GetBeanById(stage)!.StageID);
        if (Tables.Stage_Level_activity.GetBeanById(stage) is not null)
            return new(mode, Week: 0, stage);
        var week = Tables.CarnivalWeeks.GetAllBeans()
            .First(row => row.StationType >= (int)mode && Math.Max(1, row.BeginStageIndex) <= stage && stage <= row.MaxStage);
        return new((STATION_TYPE)week.StationType, week.WeekID, stage);
    }

    /// <summary>Opens it to a player, with all that lies before it.</summary>
    public void OpenFor(Character player)
    {
        if (Activity is { } activity)
        {
            player.Progress.Level = Math.Max(player.Progress.Level, activity.LevelCondition);
            return;
        }

        var run = player.Run;
        var mode = (int)Mode;
        for (var week = 0; week <= Week; week++)
            run.AddWeeksInfo(mode, week);
        run.SetMaxWeeks(mode, Week);
        run.SetCurWeeks(mode, Week);
        run.GetCurWeeksInfo(mode).CurStage = Stage;
        run.GuardTribe.JoinTimes = run.GuardTribe.GetJoinRewardTimes = 0;
    }

    /// <summary>Begins the battle as its page at home does.</summary>
    public bool Begin() => Activity is null ? new ModeStart(Mode) { Keys = 0 }.Begin(Stage) : GameLogic.PlayBattle_Activity(Stage);

    /// <summary>How strong everybody is in a room, 1 in the first chapter.</summary>
    public double StrengthIn(int room) => StrengthBy(Activity is null
        ? Tables.Stage_Level_stagechapter.GetStageLevelMapAttributes(Stage, room)
        : Tables.Stage_Level_activitylevel.GetBeanById($"{Stage}{room:D3}")?.MapAttributes);

    /// <summary>How strong everybody is where traps have these attributes.</summary>
    public static double StrengthBy(IReadOnlyList<string>? traps) =>
        1 + Goods_goods.GetGoodDatas(traps).Sum(static change => change.value) / 10000;

    private static int FirstDay([IdOf("EventCalendar")] int id) => Tables.EventCalendar.GetBeanById(id)!.FromDay;
}
