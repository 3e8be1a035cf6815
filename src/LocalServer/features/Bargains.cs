using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What traders, gods and springs sell to a hero on his way through a chapter, and new doors for a destiny key.</summary>
internal static class Bargains
{
    private const int Whole = 10_000, MostAdded = 1000;
    private const int MostOffers = 6, MostSprings = 3;

    /// <summary>The kind of spring whose water turns into another.</summary>
    private const int Changing = 13;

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
            var wish = r.Server.Rules.God_Wish.GetBeanById(r.Number(1, 0, int.MaxValue))
                ?? throw new Refusal(RefusalCode.Closed, $"there is no wish {r.Raw(1)}");
            Sell(r, Currency.Offerings, Price(r, wish.NeedCoins, 3));
            r.Answer(GAME_BEHAVIOR_OBLATION_DEDUCTION, wish.ID);
        });
        on.Command(GAME_BEHAVIOR_GOD_SPRING_OBLATION, Drink);
        on.Command(GAME_BEHAVIOR_OBLATION_NOT_SKILL, TakeFarewellGift);
    }

    /// <summary>A god who has nothing left to teach gives something else.</summary>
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
        r.Answer(GAME_BEHAVIOR_OBLATION_NOT_SKILL, 0, 0, 0, 0, 0, 0, 0, run.OblationNotSkill, gift);
    }

    /// <summary>The trader has drawn his goods. He does so once in a room.</summary>
    private static void Offer(Request r)
    {
        CheckRoom(r);
        var memory = r.Player.Memory;
        if (memory.OfferRoom == r.Player.Journey.Room)
            throw new Refusal(RefusalCode.Taken, "the trader of this room has shown what he has");
        memory.OfferRoom = r.Player.Journey.Room;
        memory.Offers.CleanUp();
        for (byte slot = 0; slot < MostOffers; slot++)
        {
            var offer = r.Number((byte)(slot + 2), -1, int.MaxValue);
            if (r.Server.Rules.Shop_MysticShop.GetBeanById(offer) is { } row && row.Stage.Contains(r.Player.Run.RunStage))
                memory.Offers.Set(slot, row.ID);
        }
    }

    private static void Buy(Request r)
    {
        CheckRoom(r);
        var offers = r.Player.Memory.Offers;
        var id = r.Number(1, 0, int.MaxValue);
        var slot = Array.IndexOf(offers.ToArray(), id);
        if (slot < 0 || r.Player.Memory.OfferRoom != r.Player.Journey.Room
            || r.Server.Rules.Shop_MysticShop.GetBeanById(id) is not { Price: > 0 } row)
            throw new Refusal(RefusalCode.SoldOut, $"the trader has no {id}");
        Sell(r, row.PriceType, row.PriceIn(r.Player.Run.RunIsElite));
        var type = row.ProductType == Rewards.Money ? Rewards.Money : Rewards.Item;
        var itemGuid = r.Give([new(type, row.ProductId, row.ProductNum)])[0];
        offers.Set((byte)slot, -1);
        r.Answer(GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM, 0, 0, 0, 0, 0, 0, 0, (long)itemGuid);
    }

    private static void Drink(Request r)
    {
        CheckRoom(r);
        var springs = r.Server.Rules.God_Spring;
        var spring = springs.GetBeanById(r.Number(1, 0, int.MaxValue));
        var price = r.Number(2, 0, int.MaxValue);
        if (spring is null || !spring.NeedCoins.TryGetValue(price, out var coins))
            throw new Refusal(RefusalCode.Closed, $"there is no spring {r.Raw(1)}/{price}");
        var memory = r.Player.Memory;
        var room = r.Player.Journey.Room;
        memory.Springs = memory.SpringRoom == room ? memory.Springs + 1 : 1;
        memory.SpringRoom = room;
        if (memory.Springs > MostSprings)
            throw new Refusal(RefusalCode.SoldOut, $"the hero has drunk {MostSprings} times in this room");
        Sell(r, Currency.Offerings, spring.GroupID == God_Spring.ForLife ? 0 : Price(r, coins, 3));

        // The water of one kind turns into that of another spring.
        var changes = spring.GroupID == Changing;
        var other = changes ? r.Number(5, -1, int.MaxValue) : -1;
        var otherPrice = changes ? r.Number(6, -1, int.MaxValue) : -1;
        var (gift, number) = springs.GetBeanById(other) is { } turned ? (turned, otherPrice) : (spring, price);
        if (gift.Currency > 0 && gift.ServerReward.TryGetValue(number, out var amount))
        {
            var percent = r.Server.Rules.Gods_PunishReward.GetSpringFactor(r.Player.Run.RunIsElite, r.Player.Run.GodPunishValue);
            r.Earn(gift.Currency, amount * percent / 100);
        }

        r.Answer(GAME_BEHAVIOR_GOD_SPRING_OBLATION, spring.ID, price, 0, 0, other, otherPrice);
    }

    /// <summary>
    /// What the hero has learned makes it cheaper, and greedy gods ask for more.
    /// The client says by how much, and half the price has to be paid in any case.
    /// </summary>
    private static int Price(Request r, int coins, byte argument)
    {
        var share = r.Number(argument, 0, 2 * Whole);
        var change = r.Number((byte)(argument + 1), -coins, MostAdded);
        return (int)Math.Max((long)share * coins / Whole + change, Math.Max((coins + 1) / 2, 1));
    }

    /// <summary>Takes a price and counts it, so that a hero whose answer is lost knows that he has paid.</summary>
    public static void Sell(Request r, int currency, int price)
    {
        r.Pay(currency, price);
        var count = ++r.Player.Settings.CustomData[PlayerSlot.Bargains];
        r.Answer(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.Bargains, count, 0);
    }

    public static void CheckRoom(Request r)
    {
        if (r.Player.Journey is not { IsRunning: true, Room: >= 0 })
            throw new Refusal(RefusalCode.Argument, "the hero is in no room");
    }
}
