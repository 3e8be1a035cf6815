using ClientLogic.GameCommon;
using Game.Battle;
using Game.Save;
using Presses;
using Screens.Shared;
using TableTool;

namespace Battles;

/// <summary>One way to fight, begun as its page at home begins it.</summary>
/// <param name="Steps">What the player does then.</param>
/// <param name="Patience">Seconds after which the battle has begun, if it can.</param>
public sealed record Mode(string Name, Func<bool> Begin, string? Steps = null, int Patience = 4)
{
    /// <summary>Those that the client knows, each with its first battle.</summary>
    public static IReadOnlyList<Mode> All() => [.. Enum.GetValues<STATION_TYPE>().Select(Of), .. Activities().Select(Of)];

    /// <summary>Makes a player to whom all of them are open, and whom no battle changes.</summary>
    public static void Open(LocalServer.Character player, LocalServer.GameServer server)
    {
        Players.Grow(player, journeys: 1, money: 100_000);
        var dream = server.Rules.Gods_Punish.GetAllBeans()[0].ID;
        player.Run.AddWeeksInfo((int)STATION_TYPE.SECRET, dream);
        player.Run.SetCurWeeks((int)STATION_TYPE.SECRET, dream);
    }

    public override string ToString() => Name;

    private static IEnumerable<Stage_Level_activity> Activities() =>
        LocalModelManager.Instance.Stage_Level_activity.GetAllBeans()
            .Where(static row => row.Type != (int)GameMode.eLevel).DistinctBy(static row => row.Type);

    public static Mode Of(STATION_TYPE mode) => new($"{mode}", () =>
    {
        var week = LocalSave.Instance.RunData.GetCurWeeks((int)mode);
        var stage = mode == STATION_TYPE.SECRET
            ? LocalModelManager.Instance.Gods_Punish.GetBeanById(week)?.StageID
            : LocalModelManager.Instance.CarnivalWeeks.GetConf((int)mode, week)?.BeginStageIndex;
        return new ModeStart(mode) { Keys = 0 }.Begin(Math.Max(1, stage ?? 1));
    });

    public static Mode Of(Stage_Level_activity row) => row.ID == Stage_Level_activity.MatchId
        ? new($"{(GameMode)row.Type}", static () => true, "click Button_Match", 20)
        : new($"{(GameMode)row.Type}", () =>
        {
            if (row.IsChallenge)
                LocalSave.Instance.mChallengeData.ChallengeID = row.ID;
            return GameLogic.PlayBattle_Activity(row.ID);
        });
}
