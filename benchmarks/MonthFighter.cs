using Desktop;
using Game.Battle;
using LocalServer;

namespace Benchmarks;

/// <summary>Fights the battles of a month in the whole game: its hero is as strong as the player who lives that month, and a beginner leads him.</summary>
public sealed class MonthFighter(InnerServer server, int seed) : Traveller(server)
{
    private const int LongestFight = 900; // seconds
    private const int Keys = 1000;

    private readonly InnerServer server = server;
    private int fights;

    /// <returns>The last room that he has won.</returns>
    public int Fight(Character player, int stage)
    {
        ComeBackAs(hero =>
        {
            hero.Progress.Level = player.Progress.Level;
            hero.Run.CopyFrom(player.Run);
            hero.Buildings.List.CopyFrom(player.Buildings.List);
            hero.Equipment.CopyFrom(player.Equipment);
            hero.Purse.SetAmount(ClientLogic.GameCommon.Currency.Stamina, Keys);
            var week = hero.Run.GetCurWeeksInfo(0);
            (week.CurStage, week.StageNum) = (stage, 0);
            hero.Journey.CleanUp();
        });
        CloseNews();
        SetOff(seed * 1000 + fights++);
        if (GameLogic.Hold.BattleData.Level_CurrentStage is var entered && entered != stage)
            throw new FatalException($"the hero is in chapter {entered}, not in {stage}");
        Do($"bot {LongestFight} {ChapterPlayer.Glance}");
        Do("run 2");
        var won = server.Game.Players.Values.Single().Character!.Journey.Won;
        GoHome();
        return won;
    }
}
