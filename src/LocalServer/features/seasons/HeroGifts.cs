using ClientLogic.NetPacket;
using Game.Save;
using TableTool;

namespace LocalServer;

/// <summary>The hero road thanks for chapters that were won in this round. Its gifts come by letter, as soon as they are earned.</summary>
internal static class HeroGifts
{
    /// <summary>A chapter was won for the first time.</summary>
    /// <param name="next">The one behind it.</param>
    public static void Win(Request r, int next)
    {
        var run = r.Player.Run;
        var rows = r.Server.Rules.CarnivalGameReward;
        if (!r.Player.Events.IsOpen(GameEvent.HeroRoad))
            return;
        var step = Array.IndexOf(HeroRoad.Steps, run.WinHeroChapter(next));
        if (step < 0)
            return;
        run.CarnivalGameRewardFlag[step] = true;
        if (rows.GetRewardConf(0, Math.Min(run.EliteWeeks, rows.GetAllBeans().Count - 1)) is { } row)
            Letters.ThankHero(r, new[] { row.Reward0, row.Reward1, row.Reward2, row.Reward3 }[step].Rewards());
        r.Answer(PDWorldClientToClientSC.CMD_DEFINE.CMD_CARNIVAL_GAME_REWARD, step);
    }
}
