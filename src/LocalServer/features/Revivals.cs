using ClientLogic.Data;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;

namespace LocalServer;

/// <summary>Revives a fallen hero, for diamonds, for a potion or for a video.</summary>
internal static class Revivals
{
    private const int FirstPrice = 92; // a row of Config_config; the prices of further revivals follow it

    /// <summary>A second request within so many seconds is a double tap: no hero falls again so soon.</summary>
    private const uint DoubleTapSeconds = 2;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BEHAVIOR_RELIVE, PayWithDiamonds);
        on.Command(GAME_BEHAVIOR_PASSPORT_FREE_REVIVE, PayOtherwise);
    }

    /// <summary>
    /// Counts a revival for a video, if the connection was lost after the player had watched it. The client sees by the new count that the
    /// hero is revived.
    /// </summary>
    public static void Prepare(Character player)
    {
        if (player is not { Memory.SeenVideo: VideoFor.Revival, Journey.IsRunning: true })
            return;
        player.Memory.SeenVideo = -1;
        CountFree(player.Run);
    }

    private static void PayWithDiamonds(Request r)
    {
        GetUp(r);
        var price = r.Server.Constant(FirstPrice + r.Player.Run.PayReviveCount);
        if (price <= 0)
            throw new Refusal(RefusalCode.SoldOut, $"the hero got up {r.Player.Run.PayReviveCount} times");
        r.Pay(Currency.Diamonds, price);
        r.Player.Run.PayReviveCount++;
        r.Answer(GAME_BEHAVIOR_RELIVE);
    }

    /// <summary>Revives the hero for a video or for a potion.</summary>
    private static void PayOtherwise(Request r)
    {
        var run = r.Player.Run;
        var isFree = r.Flag(1);
        GetUp(r, alsoBesideRuns: !isFree);
        if (isFree)
        {
            r.SpendVideo(VideoFor.Revival);
            CountFree(run);
        }
        else
        {
            if (run.ItemReviveCount >= r.Server.Constant(Tuning.MostPotions))
                throw new Refusal(RefusalCode.SoldOut, $"{run.ItemReviveCount} potions were drunk in this battle");
            Goods.Take(r, r.Server.Constant(Tuning.Potion), r.Server.Constant(Tuning.PotionsForOne));
            run.ItemReviveCount++;
        }

        r.Answer(GAME_BEHAVIOR_PASSPORT_FREE_REVIVE, isFree ? 1 : 0);
    }

    /// <summary>Counts a free revival. It also raises the price of the next one.</summary>
    private static void CountFree(DPlayerGameRunData run)
    {
        run.FreeReviveCount++;
        run.PayReviveCount++;
    }

    /// <summary>Revives the hero, and refuses a double tap.</summary>
    /// <param name="alsoBesideRuns">Allows it in challenges and treasure stages, too, of whose start the server is not told.</param>
    private static void GetUp(Request r, bool alsoBesideRuns = false)
    {
        var memory = r.Player.Memory;
        if (!(r.Player.Journey.IsRunning || alsoBesideRuns) || r.Server.Now - memory.Revived < DoubleTapSeconds)
            throw new Refusal(RefusalCode.Argument, "nobody has fallen");
        memory.Revived = r.Server.Now;
        r.Count(Deed.Revival);
    }
}
