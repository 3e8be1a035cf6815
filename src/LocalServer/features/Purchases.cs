using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What the game itself sells for diamonds: keys, some times a day and each time dearer.</summary>
internal static class Purchases
{
    private const int Keys = 3;

    public static void Register(HandlerTable on) => on.Command(Ask.CMD_CHARGE_EXCHANGE, r =>
    {
        var offer = r.Number(0, 0, int.MaxValue);
        if (r.Flag(1) || r.Flag(2))
            throw new Refusal(RefusalCode.Argument, "nothing is given for free or for a video");
        if (r.Server.Rules.Shop_Shop.GetBeanById(offer) is not { ShopType: Keys } row)
            throw new Refusal(RefusalCode.Argument, $"offer {offer} is not sold");
        var run = r.Player.Run;
        if (run.VigourCount >= row.BuyCount || row.OtherPrice?.FirstOrDefault(price => price.KeyInt == run.VigourCount) is not { } price)
            throw new Refusal(RefusalCode.Argument, $"offer {offer} was bought {run.VigourCount} times today");
        r.Pay(row.PriceType, price.IntValue);
        run.VigourCount++;
        r.Earn(row.ProductId, row.ProductNum);
        r.Answer(Told.CMD_CHARGE_EXCHANGE, offer, 0, 0);
    });
}
