using ClientLogic.Common.ConfigBase;
using ClientLogic.NetPacket;
using Game.Save;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>
/// Stands in for the store of a platform. It says what an order costs,
/// and takes market leaves for it: no money ever leaves anybody's purse.
/// </summary>
internal static class Stall
{
    private const byte Service = 250;

    /// <summary>Commands of the service: they ask for the price of an order, place the order, or buy gold.</summary>
    private const byte Price = 1, Pay = 2, Gold = 3;

    /// <summary>Kinds of orders. All others are goods that the stall always sells.</summary>
    private const int Offer = 0, Pack = 1, Outfit = 2;

    public static void Register(HandlerTable on) => on.Player<PDNpcService>(PE_NPC_SERVICE_CS, Serve);

    private static void Serve(Request request, PDNpcService packet)
    {
        if (packet.ServiceType == LocalSave.FeatService)
        {
            Feats.Claim(request, packet);
            return;
        }

        if (packet.ServiceType == HarvestRules.Service)
        {
            Harvest.Empty(request);
            return;
        }

        if (packet is { ServiceType: Service, CmdID: Gold })
        {
            SellGold(request, packet.CmdArg[0]);
            return;
        }

        if (packet.ServiceType != Service || packet.CmdID is not (Price or Pay))
            throw new Refusal(RefusalCode.Closed, $"there is no service {packet.ServiceType}/{packet.CmdID}");
        var order = Find(request, packet);
        if (packet.CmdID == Price && order.Price > 0)
            TellPrice(request, packet, order);
        else
            Sell(request, order, packet.CmdStrArg.GetString());
    }

    /// <summary>Tells what the goods cost and how many leaves the player has.</summary>
    private static void TellPrice(Request request, PDNpcService packet, StallOrder order) =>
        request.Session.Tell<PDNpcServiceResult>(PE_NPC_SERVICE_RESULT_SC, answer =>
        {
            answer.CopyFrom(packet);
            answer.SetArg_INT64(5, order.Price);
            answer.SetArg_INT64(6, Leaves.LeavesOfToday(request));
        });

    private static StallOrder Find(Request request, PDNpcService packet)
    {
        var product = packet.CmdArg[0];
        var extra = packet.CmdArg[1];
        var renewal = packet.CmdArg[2];
        var gift = packet.CmdArg[3];
        var kind = packet.CmdArg[4];
        return kind switch
        {
            Pack => Packs.Order(request, renewal, gift, extra),
            Offer => Offers.Order(request, gift),
            Outfit => Fashions.Order(request, product),
            _ => StallGoods.Order(request, product),
        };
    }

    /// <param name="gold">What the player is short of; 0 for the small offer.</param>
    private static void SellGold(Request request, long gold)
    {
        var rates = new GoldRates(request.Server.Rules, request.Player.Run);
        var (amount, price) = gold == 0 ? (rates.SmallGold, GoldRates.SmallPrice) : (gold, rates.GetNeedDiamond(gold));
        if (amount is < 1 or > int.MaxValue || price is < 1 or > int.MaxValue)
            throw new Refusal(RefusalCode.Argument, $"nobody sells {gold} gold");
        request.Pay(Currency.Diamonds, (int)price);
        request.Credit(Currency.Gold, (int)amount);
    }

    /// <summary>Takes the price and hands the goods out. An order that comes twice, as after a lost connection, is refused.</summary>
    private static void Sell(Request request, StallOrder order, string number)
    {
        var orders = request.Player.Progress.Orders;
        if (!long.TryParse(number, out var id) || id == 0 || orders.Find(id) >= 0)
            throw new Refusal(RefusalCode.Taken, $"order {number} was filled");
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
/// <param name="Other">What comes with any payment: glow cubes for some events.</param>
/// <param name="Give">Hands the goods to the player.</param>
internal sealed record StallOrder(int Price, DBCKeyValue[]? Other, Action<Request> Give)
{
    public int Cubes => Other?.FirstOrDefault(static entry => entry.KeyStr == "[能量值]")?.IntValue ?? 0;
}
