using ClientLogic.NetPacket;
using TableTool;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What the stall always sells: diamonds, cards, passes and the two funds.</summary>
internal static class StallGoods
{
    private const int ForLeaves = 2, ShopOrder = 0;
    private const int Diamonds = 1, WeekCard = 2, MonthCard = 3, SmallCard = 13, ChoiceCard = 11;
    private const int Pass = 4, Blossom = 5, Trail = 6, HighTrail = 7, Baking = 8, Seed = 9, Thanks = 10, Pearls = 12;

    public static StallOrder Order(Request r, long product)
    {
        if (product is < 0 or > int.MaxValue
            || r.Server.Rules.Shop_Shop.GetBeanById((int)product) is not { ShopType: ForLeaves, RealPrice: > 0 } row)
            throw new Refusal(RefusalCode.Closed, $"the stall does not sell {product}");
        var give = GiverOf(r, row) ?? throw new Refusal(RefusalCode.Closed, $"product {row.ID} cannot be bought now");
        return new((int)row.RealPrice, row.OtherReward, buyer =>
        {
            // The screen lets what comes now fly.
            buyer.Answer(CMD_CHARGE_PAYING, ShopOrder, row.ID);
            give();
            // The bonus of a first purchase flies on the screen as long as its bit is clear.
            if (row.Position is >= 0 and var bit && !buyer.Player.Vip.ChargedFlag[bit])
            {
                buyer.Player.Vip.ChargedFlag[bit] = true;
                buyer.Session.Tell<PDChargedFlag>(PE_CHARGED_FLAG_SC, a => a.ChargedFlag.CopyFrom(buyer.Player.Vip.ChargedFlag));
            }

            buyer.Count(Deed.StallBargain);
        });
    }

    /// <summary>First purchases bring their extra once a month. The client tells so whoever has had one.</summary>
    public static void BeginMonth(Character player, Session? session)
    {
        if (!player.Vip.ChargedFlag.GetData().AsSpan().ContainsAnyExcept((byte)0))
            return;
        player.Vip.ChargedFlag.CleanUp();
        player.Settings.CustomData[PlayerSlot.StallIsReset] = 1;
        session?.Tell<PDChargedFlag>(PE_CHARGED_FLAG_SC);
        session?.Result(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.StallIsReset, 1, 0);
    }

    /// <summary>Null for what the player has, or what belongs to an event that is closed.</summary>
    private static Action? GiverOf(Request r, Shop_Shop row)
    {
        var vip = r.Player.Vip;
        var now = (int)r.Server.Now;
        return row.ProductType switch
        {
            Diamonds => () =>
            {
                r.Earn(row.ProductId, row.ProductNum);
                if (!vip.ChargedFlag[row.Position])
                    r.Give(row.FirstReward.Rewards());
            },
            WeekCard or MonthCard or SmallCard or ChoiceCard =>
                Card(r, row, row.ProductType switch
                {
                    WeekCard => PaidCard.Week,
                    MonthCard => PaidCard.Diamond,
                    SmallCard => PaidCard.Little,
                    _ => PaidCard.FirstOwn + row.SubProductType,
                }),
            Pass when vip.Passport.IsValid() && vip.Passport.BuyTime < 1 => () =>
            {
                vip.Passport.BuyTime = now;
                vip.Passport.BuyCount++;
                r.Answer(CMD_CHARGE_PASSPORT, now);
            },
            Blossom or Trail when r.Player.Events.IsOpen(GameEvent.Trail) && vip.SmallFestPassport.BuyTime < 1 =>
                () => r.Answer(CMD_CHARGE_SMALL_FESTIVAL_PASSPORT, vip.SmallFestPassport.BuyTime = now),
            HighTrail when r.Player.Events.IsOpen(GameEvent.HighTrail) && vip.Passport2.BuyTime < 1 =>
                () => r.Answer(CMD_CHARGE_PASSPORT2, vip.Passport2.BuyTime = now),
            Baking when r.Player.Events.IsOpen(GameEvent.BakeOff) && vip.PassportFineFood.BuyTime < 1 =>
                () => r.Answer(CMD_CHARGE_PASSPORT_FINE_FOOD, vip.PassportFineFood.BuyTime = now),
            Seed when r.Player.Welfare.Fund.BuyTime < 1 => () => r.Answer(CMD_CHARGE_FUND_BUY, r.Player.Welfare.Fund.BuyTime = now),
            Thanks when r.Player.Welfare.Feedback.BuyTime < 1 =>
                () => r.Answer(CMD_CHARGE_FEEDBACK_BUY, r.Player.Welfare.Feedback.BuyTime = now),
            Pearls when Pearl(r, row) => () =>
            {
                var pearls = r.Player.Run.CollectPearl;
                pearls.BuyPeralIndex = pearls.PearlIndex++;
                r.Give(row.FirstReward.Rewards());
                r.Answer(CMD_CHARGE_COLLECT_PEARL_BUY, 0, pearls.PearlIndex, pearls.BuyPeralIndex);
            },
            _ => null,
        };
    }

    private static Action? Card(Request r, Shop_Shop row, int kind)
    {
        var card = r.Player.Vip.MonthCardList[kind];
        if (card.IsValidTime(kind, r.Server.Now))
            return null;
        return () =>
        {
            card.CleanUp();
            card.ActiveTime = r.Server.Now;
            r.Give(row.FirstReward.Rewards());
            r.Session.Tell<PDMonthCard>(PE_MONTH_CARD_SC, a =>
            {
                a.MonthCardType = (byte)kind;
                a.IsBuy = 1;
                a.CardInfo.CopyFrom(card);
            });
        };
    }

    /// <summary>One box after the other, each once its pearls are found.</summary>
    private static bool Pearl(Request r, Shop_Shop row) => row.SubProductType == r.Player.Run.CollectPearl.PearlIndex
        && r.Server.Rules.CollectPearl.GetBeanById(1) is { IsOpen: 1, ScoreRewardList: { } boxes }
        && Array.Find(boxes, box => box.KeyInt == row.SubProductType) is { } need
        && r.Player.Purse.GetAmount(Currency.Pearls) >= Math.Max(need.IntValue, 1);
}
