using ClientLogic.Common.ConfigBase;
using ClientLogic.NetPacket;
using Game.Save;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>Stands in for the store of a platform. Orders are paid with market leaves, never with money.</summary>
internal static class Stall
{
    private const byte StallService = 250;

    /// <summary>Commands of the service: they ask for the price of an order, place the order, or buy gold.</summary>
    private const byte TellPrice = 1, PlaceOrder = 2, BuyGold = 3;

    /// <summary>Kinds of orders. All others are goods that the stall always sells.</summary>
    private const int OfferOrder = 0, PackOrder = 1, OutfitOrder = 2;

    public static void Register(HandlerTable on) => on.PacketFromPlayer<PDNpcService>(PE_NPC_SERVICE_CS, Serve);

    private static void Serve(Request request, PDNpcService command)
    {
        if (command.ServiceType == LocalSave.FeatService)
        {
            Feats.Claim(request, command);
            return;
        }

        if (command.ServiceType == HarvestRules.Service)
        {
            Harvest.Empty(request);
            return;
        }

        if (command is { ServiceType: StallService, CmdID: BuyGold })
        {
            SellGold(request, command.CmdArg[0]);
            return;
        }

        if (command.ServiceType != StallService || command.CmdID is not (TellPrice or PlaceOrder))
            throw new Refusal(RefusalCode.Closed, $"there is no service {command.ServiceType}/{command.CmdID}");
        var order = CreateOrder(request, command);
        // Goods that cost nothing are handed out at once, even if the client only asks for the price.
        if (command.CmdID == TellPrice && order.Price > 0)
            SendPrice(request, command, order);
        else
            FillOrder(request, order, command.CmdStrArg.GetString());
    }

    /// <summary>Tells what the goods cost and how many leaves the player has.</summary>
    private static void SendPrice(Request request, PDNpcService command, StallOrder order) =>
        request.Session.SendPacket<PDNpcServiceResult>(PE_NPC_SERVICE_RESULT_SC, answer =>
        {
            answer.CopyFrom(command);
            answer.SetArg_INT64(5, order.Price);
            answer.SetArg_INT64(6, Leaves.CountLeaves(request));
        });

    private static StallOrder CreateOrder(Request request, PDNpcService command)
    {
        var product = command.CmdArg[0];
        var choice = command.CmdArg[1];
        var renewal = command.CmdArg[2];
        var gift = command.CmdArg[3];
        var kind = command.CmdArg[4];
        return kind switch
        {
            PackOrder => Packs.CreateOrder(request, renewal, gift, choice),
            OfferOrder => Offers.CreateOrder(request, gift),
            OutfitOrder => Fashions.CreateOrder(request, product),
            _ => StallGoods.CreateOrder(request, product),
        };
    }

    /// <param name="missingGold">How much gold the player lacks; 0 for the small amount that is always offered.</param>
    private static void SellGold(Request request, long missingGold)
    {
        var rates = new GoldRates(request.Server.Rules, request.Player.Run);
        var (amount, price) = missingGold == 0 ? (rates.SmallGold, GoldRates.SmallPrice) : (missingGold, rates.GetNeedDiamond(missingGold));
        if (amount is < 1 or > int.MaxValue || price is < 1 or > int.MaxValue)
            throw new Refusal(RefusalCode.Argument, $"nobody sells {missingGold} gold");
        request.Pay(Currency.Diamonds, (int)price);
        request.Credit(Currency.Gold, (int)amount);
        request.Count(Deed.StallBargain);
    }

    /// <summary>Takes the price and hands the goods out. An order that comes twice, as after a lost connection, is refused.</summary>
    private static void FillOrder(Request request, StallOrder order, string orderNumber)
    {
        var orders = request.Player.Progress.Orders;
        if (!long.TryParse(orderNumber, out var id) || id == 0 || orders.Find(id) >= 0)
            throw new Refusal(RefusalCode.Taken, $"order {orderNumber} was filled");
        // The newest order stands first; the oldest one is forgotten.
        for (var i = orders.GetSize() - 1; i > 0; i--)
            orders[i] = orders[i - 1];
        orders[0] = id;
        Leaves.Pay(request, order.Price);
        order.Give(request);
        Payments.Count(request, order.Price, order.Cubes);
    }
}

/// <summary>Something that the stall can sell to this player now.</summary>
/// <param name="Price">The price in leaves.</param>
/// <param name="ExtraGoods">What comes with any payment: glow cubes for some events.</param>
/// <param name="Give">Hands the goods to the player.</param>
internal sealed record StallOrder(int Price, DBCKeyValue[]? ExtraGoods, Action<Request> Give)
{
    private const string CubesKey = "[能量值]";

    /// <summary>How many glow cubes come with the payment.</summary>
    public int Cubes => ExtraGoods?.FirstOrDefault(static entry => entry.KeyStr == CubesKey)?.IntValue ?? 0;
}
