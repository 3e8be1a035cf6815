using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The painter's picture. The player pays with a pot of colour for each stroke, and some strokes finish a part of the picture. By chance a
/// stroke counts for several.
/// </summary>
internal static class Painting
{
    /// <summary>The chance that a stroke counts for several.</summary>
    private const int MasterPercent = 10;

    /// <summary>The highest number of strokes that a single one can count for.</summary>
    private const int MaxStrokes = 3;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_FEED_FOOD, Paint);
        on.Command(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_CUR_BUY, BuyGoldenLane);
    }

    private static void Paint(Request request)
    {
        var picture = request.Player.Vip.DyingPassport;
        var patches = request.Server.Rules.DyinglPassport;
        if (!request.Player.Events.IsOpen(GameEvent.Colours) || patches.GetBeanById(picture.Level) is not { Exp_2: > 0 })
            throw new Refusal(RefusalCode.Closed, "there is nothing to paint now");
        request.Pay((patches.GetBeanById(0)?.ConsumeSet).Costs());
        var strokes = request.Player.Draw(1, 100) <= MasterPercent ? request.Player.Draw(2, MaxStrokes) : 1;
        picture.Exp += strokes;
        while (patches.GetBeanById(picture.Level) is { Exp_2: > 0 } patch && picture.Exp >= patch.Exp_2)
        {
            picture.Exp -= patch.Exp_2;
            picture.Level++;
        }

        request.Answer(CMD_SMALL_FESTIVAL_PASSPORT_ADD_EXP_AND_LV, picture.Exp, picture.Level);
        request.AnswerValues(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_FEED_FOOD, 0, 0, strokes);
    }

    /// <summary>Sells the second lane of gifts, which the picture has besides the free one.</summary>
    private static void BuyGoldenLane(Request request)
    {
        var picture = request.Player.Vip.DyingPassport;
        var lane = request.Server.Rules.DyinglPassport.GetBeanById(0);
        if (lane is not { CurIsOpen: 1, CurMoneyNum: > 0 } || !request.Player.Events.IsOpen(GameEvent.Colours))
            throw new Refusal(RefusalCode.Closed, "the golden lane of the picture is not for sale");
        if (picture.CurBuyTime > 0)
            throw new Refusal(RefusalCode.Taken, "the golden lane of the picture is open");
        request.Pay(Currency.Diamonds, lane.CurMoneyNum);
        picture.CurBuyTime = (int)request.Server.Now;
        request.AnswerValues(GAME_BUILD_LIST_OPTION_SMALL_FESTIVAL_PASSPORT_CUR_BUY, 0, picture.CurBuyTime);
    }
}
