using ClientLogic.Data;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;

namespace LocalServer;

/// <summary>Revives a fallen hero, for diamonds, for a potion or for a video.</summary>
internal static class Revivals
{
    /// <summary>A second request within this time is a double tap: no hero falls again so soon.</summary>
    private const uint DoubleTapSeconds = 2;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BEHAVIOR_RELIVE, PayWithDiamonds);
        on.Command(GAME_BEHAVIOR_PASSPORT_FREE_REVIVE, PayWithVideoOrPotion);
    }

    /// <summary>
    /// Counts a revival for a video, if the connection was lost after the player had watched it. The client sees by the new count that the
    /// hero is revived.
    /// </summary>
    public static void PrepareEntry(GameServer server, Character player)
    {
        if (player is not { Memory.SeenVideo: VideoFor.Revival, Journey.IsRunning: true })
            return;
        player.Memory.SeenVideo = -1;
        CountFreeRevival(player.Run);
        Achievements.Count(server, player, session: null, Deed.Revival, amount: 1, isTotal: false);
    }

    private static void PayWithDiamonds(Request request)
    {
        Revive(request);
        var priceRow = Tuning.FirstRevivalPrice + request.Player.Run.PayReviveCount;
        if (request.Server.Rules.Config_config.GetBeanById(priceRow) is null)
            throw new Refusal(RefusalCode.SoldOut, $"the hero got up {request.Player.Run.PayReviveCount} times");
        request.Pay(Currency.Diamonds, request.Server.Constant(priceRow));
        request.Player.Run.PayReviveCount++;
        request.Answer(GAME_BEHAVIOR_RELIVE);
    }

    /// <summary>Revives the hero for a video or for a potion.</summary>
    private static void PayWithVideoOrPotion(Request request)
    {
        var run = request.Player.Run;
        var isFree = request.FlagArgument(1);
        Revive(request, alsoOutsideRuns: !isFree);
        if (isFree)
        {
            request.SpendVideo(VideoFor.Revival);
            CountFreeRevival(run);
        }
        else
        {
            if (run.ItemReviveCount >= request.Server.Constant(Tuning.MaxPotions))
                throw new Refusal(RefusalCode.SoldOut, $"{run.ItemReviveCount} potions were drunk in this battle");
            Goods.Take(request, request.Server.Constant(Tuning.Potion), request.Server.Constant(Tuning.PotionsPerRevival));
            run.ItemReviveCount++;
        }

        request.Answer(GAME_BEHAVIOR_PASSPORT_FREE_REVIVE, isFree ? 1 : 0);
    }

    /// <summary>Counts a free revival. It also raises the price of the next one.</summary>
    private static void CountFreeRevival(DPlayerGameRunData run)
    {
        run.FreeReviveCount++;
        run.PayReviveCount++;
    }

    /// <summary>Revives the hero, and refuses a double tap.</summary>
    /// <param name="alsoOutsideRuns">
    /// Whether the hero may also be in a challenge or a treasure stage. The server is not told when those begin.
    /// </param>
    private static void Revive(Request request, bool alsoOutsideRuns = false)
    {
        var memory = request.Player.Memory;
        var isInBattle = request.Player.Journey.IsRunning || alsoOutsideRuns;
        var isDoubleTap = request.Server.Now - memory.Revived < DoubleTapSeconds;
        if (!isInBattle || isDoubleTap)
            throw new Refusal(RefusalCode.Argument, "nobody has fallen");
        memory.Revived = request.Server.Now;
        request.Count(Deed.Revival);
    }
}
