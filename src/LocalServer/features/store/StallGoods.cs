using ClientLogic.NetPacket;
using Game.Save;
using TableTool;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What the stall always sells: diamonds, cards, passes and the two funds.</summary>
internal static class StallGoods
{
    /// <summary>The shop whose goods are sold for leaves.</summary>
    public const int ForLeaves = 2;

    private const int ShopOrder = 0;

    /// <summary>The kinds of products that are cards.</summary>
    public const int WeekCard = 2, MonthCard = 3, SmallCard = 13, ChoiceCard = 11;

    /// <summary>The kinds of products that are no cards.</summary>
    private const int Diamonds = 1, Pass = 4, Blossom = 5, Trail = 6, HighTrail = 7, Baking = 8, Seed = 9, Thanks = 10, Pearls = 12;

    public static StallOrder CreateOrder(Request request, long product)
    {
        if (product is < 0 or > int.MaxValue
            || request.Server.Rules.Shop_Shop.GetBeanById((int)product) is not { ShopType: ForLeaves, RealPrice: > 0 } row)
            throw new Refusal(RefusalCode.Closed, $"the stall does not sell {product}");
        var give = GiverOf(request, row) ?? throw new Refusal(RefusalCode.Closed, $"product {row.ID} cannot be bought now");
        return new((int)row.RealPrice, row.OtherReward, buyer =>
        {
            // The client shows the goods that follow this answer as they fly to the player.
            buyer.Answer(CMD_CHARGE_PAYING, ShopOrder, row.ID);
            give();
            // Set after the goods were given: while the bit is clear, the client also shows the bonus of a first purchase. Only diamonds
            // have such a bonus. In the next month the client announces that it is back.
            var charged = buyer.Player.Vip.ChargedFlag;
            if (row.ProductType == Diamonds && !charged[row.Position])
            {
                charged[row.Position] = true;
                buyer.Session.SendPacket<PDChargedFlag>(PE_CHARGED_FLAG_SC, answer => answer.ChargedFlag.CopyFrom(charged));
            }

            buyer.Count(Deed.StallBargain);
        });
    }

    /// <summary>Lets first purchases bring their bonus again. The client announces it to players who have had one before.</summary>
    public static void BeginMonth(Character player, Session? session)
    {
        if (!player.Vip.ChargedFlag.GetData().AsSpan().ContainsAnyExcept((byte)0))
            return;
        player.Vip.ChargedFlag.CleanUp();
        player.Settings.CustomData[PlayerSlot.StallIsReset] = 1;
        session?.SendPacket<PDChargedFlag>(PE_CHARGED_FLAG_SC);
        session?.SendResult(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.StallIsReset, 1, 0);
    }

    /// <summary>The method that hands a product out; null when the player has it already, or when its event is closed.</summary>
    private static Action? GiverOf(Request request, Shop_Shop row)
    {
        var vip = request.Player.Vip;
        var events = request.Player.Events;
        var welfare = request.Player.Welfare;
        var now = (int)request.Server.Now;
        return row.ProductType switch
        {
            Diamonds => () => GiveDiamonds(request, row),
            WeekCard => CardGiver(request, row, PaidCard.Week),
            MonthCard => CardGiver(request, row, PaidCard.Diamond),
            SmallCard => CardGiver(request, row, PaidCard.Little),
            ChoiceCard => CardGiver(request, row, PaidCard.FirstChoice + row.SubProductType),
            Pass when vip.Passport.IsValid() && vip.Passport.BuyTime < 1 => BeginPassport,
            Blossom or Trail when events.IsOpen(GameEvent.Trail) && vip.SmallFestPassport.BuyTime < 1 =>
                () => Begin(ref vip.SmallFestPassport.BuyTime, CMD_CHARGE_SMALL_FESTIVAL_PASSPORT),
            HighTrail when events.IsOpen(GameEvent.HighTrail) && vip.Passport2.BuyTime < 1 =>
                () => Begin(ref vip.Passport2.BuyTime, CMD_CHARGE_PASSPORT2),
            Baking when events.IsOpen(GameEvent.BakeOff) && vip.PassportFineFood.BuyTime < 1 =>
                () => Begin(ref vip.PassportFineFood.BuyTime, CMD_CHARGE_PASSPORT_FINE_FOOD),
            Seed when welfare.Fund.BuyTime < 1 => () => Begin(ref welfare.Fund.BuyTime, CMD_CHARGE_FUND_BUY),
            Thanks when welfare.Feedback.BuyTime < 1 => () => Begin(ref welfare.Feedback.BuyTime, CMD_CHARGE_FEEDBACK_BUY),
            Pearls when IsNextPearlBox(request, row) => () => GivePearlBox(request, row),
            _ => null,
        };

        void BeginPassport()
        {
            vip.Passport.BuyCount++;
            Begin(ref vip.Passport.BuyTime, CMD_CHARGE_PASSPORT);
        }

        void Begin(ref int buyTime, PDWorldClientToClientSC.CMD_DEFINE answer)
        {
            buyTime = now;
            request.Answer(answer, now);
        }
    }

    /// <summary>Gives a heap of diamonds. The bonus of the first purchase is part of the same sum, for both fly to the purse together.</summary>
    private static void GiveDiamonds(Request request, Shop_Shop row)
    {
        List<LocalSave.RewardData> diamonds = [LocalSave.RewardData.OfCurrency(row.ProductId, row.ProductNum)];
        if (!request.Player.Vip.ChargedFlag[row.Position])
            diamonds.AddRange(row.FirstReward.Rewards());
        request.Give(diamonds.Merged());
    }

    private static void GivePearlBox(Request request, Shop_Shop row)
    {
        var pearls = request.Player.Run.CollectPearl;
        pearls.BuyPeralIndex = pearls.PearlIndex;
        pearls.PearlIndex++;
        request.Give(row.FirstReward.Rewards());
        request.Answer(CMD_CHARGE_COLLECT_PEARL_BUY, 0, pearls.PearlIndex, pearls.BuyPeralIndex);
    }

    /// <summary>The method that hands a card out; null while the player still has one of its kind.</summary>
    private static Action? CardGiver(Request request, Shop_Shop row, int kind)
    {
        var card = request.Player.Vip.MonthCardList[kind];
        if (card.IsValidTime(kind, request.Server.Now))
            return null;
        return () =>
        {
            card.CleanUp();
            card.ActiveTime = request.Server.Now;
            request.Give(row.FirstReward.Rewards());
            request.Session.SendPacket<PDMonthCard>(PE_MONTH_CARD_SC, answer =>
            {
                answer.MonthCardType = (byte)kind;
                answer.IsBuy = 1;
                answer.CardInfo.CopyFrom(card);
            });
        };
    }

    /// <summary>
    /// Whether a box of pearls can be bought now. They are sold one after another, each when the player has found its pearls.
    /// </summary>
    private static bool IsNextPearlBox(Request request, Shop_Shop row)
    {
        if (row.SubProductType != request.Player.Run.CollectPearl.PearlIndex
            || request.Server.Rules.CollectPearl.GetBeanById(1) is not { IsOpen: 1, ScoreRewardList: { } boxes })
            return false;
        var nextBox = Array.Find(boxes, box => box.KeyInt == row.SubProductType);
        return nextBox is not null && request.Player.Purse.GetAmount(Currency.Pearls) >= Math.Max(nextBox.IntValue, 1);
    }
}
