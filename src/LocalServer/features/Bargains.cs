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
        on.Command(GAME_BEHAVIOR_RANDOM_DOOR, request =>
        {
            CheckInRoom(request);
            TakePayment(request, Currency.DestinyKeys, 1);
            Talents.CountUsedThread(request.Player);
            request.Answer(GAME_BEHAVIOR_RANDOM_DOOR);
        });
        on.Command(GAME_BEHAVIOR_MYSTIC_SHOP_ITEM_ID, NoteOffers);
        on.Command(GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM, Buy);
        on.Command(GAME_BEHAVIOR_OBLATION_DEDUCTION, request =>
        {
            CheckInRoom(request);
            var wish = request.Server.Rules.God_Wish.GetBeanById(request.Argument(1))
                ?? throw new Refusal(RefusalCode.Closed, $"there is no wish {request.RawArgument(1)}");
            TakePayment(request, Currency.Offerings, PriceOf(request, wish.NeedCoins, shareArgument: 3));
            request.Answer(GAME_BEHAVIOR_OBLATION_DEDUCTION, wish.ID);
        });
        on.Command(GAME_BEHAVIOR_GOD_SPRING_OBLATION, Drink);
        on.Command(GAME_BEHAVIOR_OBLATION_NOT_SKILL, TakeFarewellGift);
    }

    /// <summary>Takes a price and counts the purchase. By the count a client that has missed the answer knows that it has paid.</summary>
    public static void TakePayment(Request request, int currency, int price)
    {
        request.Pay(currency, price);
        var count = ++request.Player.Settings.CustomData[PlayerSlot.PaidOrders];
        request.Answer(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.PaidOrders, count, 0);
    }

    public static void CheckInRoom(Request request)
    {
        if (request.Player.Journey is not { IsRunning: true, Room: >= 0 })
            throw new Refusal(RefusalCode.Argument, "the hero is in no room");
    }

    /// <summary>Gives offerings to the hero, when the god of a room has nothing left to teach him.</summary>
    private static void TakeFarewellGift(Request request)
    {
        CheckInRoom(request);
        var run = request.Player.Run;
        var gift = request.Server.Constant(Tuning.FarewellGift);
        if (request.Player.Memory.GiftRoom == request.Player.Journey.Room)
            throw new Refusal(RefusalCode.Taken, "the god of this room has given what he had");
        request.Player.Memory.GiftRoom = request.Player.Journey.Room;
        run.OblationNotSkill++;
        request.Credit(Currency.Offerings, gift);
        request.AnswerValues(GAME_BEHAVIOR_OBLATION_NOT_SKILL, run.OblationNotSkill, gift);
    }

    /// <summary>Notes the goods that the client has drawn for the trader. That happens once in a room.</summary>
    private static void NoteOffers(Request request)
    {
        CheckInRoom(request);
        var memory = request.Player.Memory;
        if (memory.OfferRoom == request.Player.Journey.Room)
            throw new Refusal(RefusalCode.Taken, "the trader of this room has shown what he has");
        memory.OfferRoom = request.Player.Journey.Room;
        memory.Offers.CleanUp();
        for (byte slot = 0; slot < MaxOffers; slot++)
        {
            var offer = request.Argument((byte)(slot + 2), min: -1);
            if (request.Server.Rules.Shop_MysticShop.GetBeanById(offer) is { } row && row.Stage.Contains(request.Player.Run.RunStage))
                memory.Offers.Set(slot, row.ID);
        }
    }

    private static void Buy(Request request)
    {
        CheckInRoom(request);
        var offers = request.Player.Memory.Offers;
        var id = request.Argument(1);
        var slot = Array.IndexOf(offers.ToArray(), id);
        var isTraderHere = request.Player.Memory.OfferRoom == request.Player.Journey.Room;
        if (slot < 0 || !isTraderHere || request.Server.Rules.Shop_MysticShop.GetBeanById(id) is not { Price: > 0 } row)
            throw new Refusal(RefusalCode.SoldOut, $"the trader has no {id}");
        TakePayment(request, row.PriceType, row.PriceIn(request.Player.Run.RunIsElite));
        var type = row.ProductType == Rewards.Money ? Rewards.Money : Rewards.Item;
        var itemGuid = request.Give([new(type, row.ProductId, row.ProductNum)])[0];
        offers.Set((byte)slot, -1);
        request.AnswerValues(GAME_BEHAVIOR_MYSTIC_SHOP_BUY_ITEM, (long)itemGuid);
    }

    /// <summary>Lets the hero drink from a spring for offerings. Some springs also give him a currency.</summary>
    private static void Drink(Request request)
    {
        CheckInRoom(request);
        var springs = request.Server.Rules.God_Spring;
        var spring = springs.GetBeanById(request.Argument(1));
        var priceKey = request.Argument(2);
        if (spring is null || !spring.NeedCoins.TryGetValue(priceKey, out var coins))
            throw new Refusal(RefusalCode.Closed, $"there is no spring {request.RawArgument(1)}/{priceKey}");
        var memory = request.Player.Memory;
        var room = request.Player.Journey.Room;
        memory.Springs = memory.SpringRoom == room ? memory.Springs + 1 : 1;
        memory.SpringRoom = room;
        if (memory.Springs > MaxDrinks)
            throw new Refusal(RefusalCode.SoldOut, $"the hero has drunk {MaxDrinks} times in this room");
        var isPaidWithLife = spring.GroupID == God_Spring.PaidWithLife;
        TakePayment(request, Currency.Offerings, isPaidWithLife ? 0 : PriceOf(request, coins, shareArgument: 3));

        // A changing spring brings what another one would bring. The client has drawn which one.
        var isChanging = spring.GroupID == ChangingSpring;
        var otherID = isChanging ? request.Argument(5, min: -1) : -1;
        var otherPriceKey = isChanging ? request.Argument(6, min: -1) : -1;
        var otherSpring = springs.GetBeanById(otherID);
        var gift = otherSpring ?? spring;
        var giftPriceKey = otherSpring is null ? priceKey : otherPriceKey;
        if (gift.Currency > 0 && gift.ServerReward.TryGetValue(giftPriceKey, out var amount))
        {
            var percent = request.Server.Rules.Gods_PunishReward.GetSpringFactor(request.Player.Run.RunIsElite,
                request.Player.Run.GodPunishValue);
            request.Credit(gift.Currency, amount * percent / 100);
        }

        request.Answer(GAME_BEHAVIOR_GOD_SPRING_OBLATION, spring.ID, priceKey, 0, 0, otherID, otherPriceKey);
    }

    /// <summary>
    /// The price that the hero has to pay. His skills make it lower, and greedy gods make it higher. The client says by how much, but at
    /// least half of the price is always taken.
    /// </summary>
    /// <param name="shareArgument">
    /// The argument of the request with the share of the price that the hero pays. The next one has the coins that are added or taken off.
    /// </param>
    private static int PriceOf(Request request, int coins, byte shareArgument)
    {
        var share = request.Argument(shareArgument, max: 2 * WholeShare);
        var change = request.Argument((byte)(shareArgument + 1), min: -coins, max: MaxSurcharge);
        var price = (long)share * coins / WholeShare + change;
        var minPrice = Math.Max((coins + 1) / 2, 1);
        return (int)Math.Max(price, minPrice);
    }
}
