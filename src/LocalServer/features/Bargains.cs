using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What traders, gods and springs sell to a hero in the rooms of a chapter. For a destiny key he can also get new doors.</summary>
internal static class Bargains
{
    private const int WholeShare = 10_000; // shares are given in ten-thousandths
    private const int MaxSurcharge = 1000;
    private const int MaxOffers = 6;
    private const int MaxDrinks = 3; // in one room

    /// <summary>The kind of spring whose water turns into that of another one.</summary>
    private const int ChangingSpring = 13;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BEHAVIOR_RANDOM_DOOR, r =>
        {
            CheckRoom(r);
            Sell(r, Currency.DestinyKeys, 1);
            r.Answer(GAME_BEHAVIOR_RANDOM_DOOR);
        });
        on.Command(GAME_BEHAVIOR_MYSTIC_SHOP_ITEM_ID, Offer);
        on.Command(GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM, Buy);
        on.Command(GAME_BEHAVIOR_OBLATION_DEDUCTION, r =>
        {
            CheckRoom(r);
            var wish = r.Server.Rules.God_Wish.GetBeanById(r.Number(1))
                ?? throw new Refusal(RefusalCode.Closed, $"there is no wish {r.Raw(1)}");
            Sell(r, Currency.Offerings, Price(r, wish.NeedCoins, 3));
            r.Answer(GAME_BEHAVIOR_OBLATION_DEDUCTION, wish.ID);
        });
        on.Command(GAME_BEHAVIOR_GOD_SPRING_OBLATION, Drink);
        on.Command(GAME_BEHAVIOR_OBLATION_NOT_SKILL, TakeFarewellGift);
    }

    /// <summary>Takes a price and counts the purchase. By the count a client that has missed the answer knows that it has paid.</summary>
    public static void Sell(Request r, int currency, int price)
    {
        r.Pay(currency, price);
        var count = ++r.Player.Settings.CustomData[PlayerSlot.PaidOrders];
        r.Answer(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.PaidOrders, count, 0);
    }

    public static void CheckRoom(Request r)
    {
        if (r.Player.Journey is not { IsRunning: true, Room: >= 0 })
            throw new Refusal(RefusalCode.Argument, "the hero is in no room");
    }

    /// <summary>Gives offerings to a hero whom the god of a room has nothing left to teach.</summary>
    private static void TakeFarewellGift(Request r)
    {
        CheckRoom(r);
        var run = r.Player.Run;
        var gift = r.Server.Constant(Tuning.FarewellGift);
        if (r.Player.Memory.GiftRoom == r.Player.Journey.Room)
            throw new Refusal(RefusalCode.Taken, "the god of this room has given what he had");
        r.Player.Memory.GiftRoom = r.Player.Journey.Room;
        run.OblationNotSkill++;
        r.Earn(Currency.Offerings, gift);
        r.AnswerValues(GAME_BEHAVIOR_OBLATION_NOT_SKILL, run.OblationNotSkill, gift);
    }

    /// <summary>Notes the goods that the client has drawn for the trader. That happens once in a room.</summary>
    private static void Offer(Request r)
    {
        CheckRoom(r);
        var memory = r.Player.Memory;
        if (memory.OfferRoom == r.Player.Journey.Room)
            throw new Refusal(RefusalCode.Taken, "the trader of this room has shown what he has");
        memory.OfferRoom = r.Player.Journey.Room;
        memory.Offers.CleanUp();
        for (byte slot = 0; slot < MaxOffers; slot++)
        {
            var offer = r.Number((byte)(slot + 2), min: -1);
            if (r.Server.Rules.Shop_MysticShop.GetBeanById(offer) is { } row && row.Stage.Contains(r.Player.Run.RunStage))
                memory.Offers.Set(slot, row.ID);
        }
    }

    private static void Buy(Request r)
    {
        CheckRoom(r);
        var offers = r.Player.Memory.Offers;
        var id = r.Number(1);
        var slot = Array.IndexOf(offers.ToArray(), id);
        var isTraderHere = r.Player.Memory.OfferRoom == r.Player.Journey.Room;
        if (slot < 0 || !isTraderHere || r.Server.Rules.Shop_MysticShop.GetBeanById(id) is not { Price: > 0 } row)
            throw new Refusal(RefusalCode.SoldOut, $"the trader has no {id}");
        Sell(r, row.PriceType, row.PriceIn(r.Player.Run.RunIsElite));
        var type = row.ProductType == Rewards.Money ? Rewards.Money : Rewards.Item;
        var itemGuid = r.Give([new(type, row.ProductId, row.ProductNum)])[0];
        offers.Set((byte)slot, -1);
        r.AnswerValues(GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM, (long)itemGuid);
    }

    private static void Drink(Request r)
    {
        CheckRoom(r);
        var springs = r.Server.Rules.God_Spring;
        var spring = springs.GetBeanById(r.Number(1));
        var price = r.Number(2);
        if (spring is null || !spring.NeedCoins.TryGetValue(price, out var coins))
            throw new Refusal(RefusalCode.Closed, $"there is no spring {r.Raw(1)}/{price}");
        var memory = r.Player.Memory;
        var room = r.Player.Journey.Room;
        memory.Springs = memory.SpringRoom == room ? memory.Springs + 1 : 1;
        memory.SpringRoom = room;
        if (memory.Springs > MaxDrinks)
            throw new Refusal(RefusalCode.SoldOut, $"the hero has drunk {MaxDrinks} times in this room");
        Sell(r, Currency.Offerings, spring.GroupID == God_Spring.ForLife ? 0 : Price(r, coins, 3));

        // A changing spring brings what another one would bring. The client has drawn which one.
        var changes = spring.GroupID == ChangingSpring;
        var other = changes ? r.Number(5, min: -1) : -1;
        var otherPrice = changes ? r.Number(6, min: -1) : -1;
        var otherSpring = springs.GetBeanById(other);
        var gift = otherSpring ?? spring;
        var number = otherSpring is null ? price : otherPrice;
        if (gift.Currency > 0 && gift.ServerReward.TryGetValue(number, out var amount))
        {
            var percent = r.Server.Rules.Gods_PunishReward.GetSpringFactor(r.Player.Run.RunIsElite, r.Player.Run.GodPunishValue);
            r.Earn(gift.Currency, amount * percent / 100);
        }

        r.Answer(GAME_BEHAVIOR_GOD_SPRING_OBLATION, spring.ID, price, 0, 0, other, otherPrice);
    }

    /// <summary>
    /// The price that the hero has to pay. His skills make it lower, and greedy gods make it higher. The client says by how much, but at
    /// least half of the price is always taken.
    /// </summary>
    private static int Price(Request r, int coins, byte argument)
    {
        var share = r.Number(argument, max: 2 * WholeShare);
        var change = r.Number((byte)(argument + 1), min: -coins, max: MaxSurcharge);
        return (int)Math.Max((long)share * coins / WholeShare + change, Math.Max((coins + 1) / 2, 1));
    }
}
