using ClientLogic.NetPacket;
using TableTool;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>What a purchase brings day by day: the gifts of cards, and those of the first purchase of all.</summary>
internal static class Gifts
{
    private const int LastFirstGift = 2, NoChoice = 0;

    /// <summary>The products that are cards, by the number of the card.</summary>
    private static readonly int[] cards = [2, 3, 13];

    public static void Register(HandlerTable on)
    {
        on.Command(Ask.CMD_SIGN_MONTH_CARD_DAY, r =>
        {
            var kind = r.Number(0, 0, cards.Length - 1);
            var (card, day) = (r.Player.Vip.MonthCardList[kind], r.Player.Vip.MonthCardList[kind].GetNextMonthCardDay(kind));
            if (day < 0 || !card.IsValidTime(kind, r.Server.Now))
                throw new Refusal(RefusalCode.Closed, $"card {kind} has no gift");
            CheckDay(r, card.LastRewardTime);
            card.DayFlag[day] = true;
            card.LastRewardTime = r.Player.Progress.Day;
            r.Give(r.Server.Rules.Shop_Shop.GetAllBeans().Find(row => row.ShopType == 2 && row.ProductType == cards[kind])!.SignRewardSet.Rewards());
            r.Session.Tell<PDMonthCard>(PE_MONTH_CARD_SC, a =>
            {
                a.MonthCardType = (byte)kind;
                a.CardInfo.CopyFrom(card);
            });
        });
        on.Command(Ask.CMD_GET_CHARGE_FIRST_REWARD, r =>
        {
            var first = r.Player.Vip.FirstCharge;
            var next = (int)first.LastFirstChargeRewardIndex + 1; // none is all ones
            if (first.FirstChargeTime == uint.MaxValue || next > LastFirstGift)
                throw new Refusal(RefusalCode.Closed, "there is no first gift to take");
            CheckDay(r, first.LastFirstChargeRewardTime);
            var choice = r.Number(0, 0, next == 0 ? 2 : NoChoice);
            (first.LastFirstChargeRewardIndex, first.LastFirstChargeRewardTime) = ((uint)next, r.Player.Progress.Day);
            if (next == 0)
                first.FirstDaySelectIndex = (byte)choice;
            r.Show(r.Server.Rules.Charge_First.GetBeanById(next + 1)!.FirstCharge[choice].Rewards());
            r.Answer(CMD_GET_CHARGE_FIRST_REWARD, next, r.Player.Progress.Day, choice);
        });
    }

    private static void CheckDay(Request r, uint last)
    {
        if (last != uint.MaxValue && last >= r.Player.Progress.Day)
            throw new Refusal(RefusalCode.TooEarly, "today's gift was taken");
    }
}
