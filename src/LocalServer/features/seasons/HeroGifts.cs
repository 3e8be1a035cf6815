using ClientLogic.NetPacket;
using Game.Save;
using TableTool;

namespace LocalServer;

/// <summary>The gifts for chapters that are won on the hero road. They come by letter, as soon as they are earned.</summary>
internal static class HeroGifts
{
    /// <summary>Sends the gift for a chapter that was won for the first time, if it earns one.</summary>
    /// <param name="nextChapter">The chapter after the one that was won.</param>
    public static void SendGift(Request request, int nextChapter)
    {
        var run = request.Player.Run;
        if (!request.Player.Events.IsOpen(GameEvent.HeroRoad))
            return;
        var giftIndex = Array.IndexOf(HeroRoad.GiftSteps, run.CountHeroChapter(nextChapter));
        if (giftIndex < 0)
            return;
        run.CarnivalGameRewardFlag[giftIndex] = true;
        var rows = request.Server.Rules.CarnivalGameReward;
        var week = Math.Min(run.EliteWeeks, rows.GetAllBeans().Count - 1);
        if (rows.GetRewardConf(0, week) is { } row)
        {
            var gift = giftIndex switch
            {
                0 => row.Reward0,
                1 => row.Reward1,
                2 => row.Reward2,
                _ => row.Reward3,
            };
            Letters.SendHeroThanks(request, gift.Rewards());
        }

        request.Answer(PDWorldClientToClientSC.CMD_DEFINE.CMD_CARNIVAL_GAME_REWARD, giftIndex);
    }
}
