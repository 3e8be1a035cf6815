using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>The codes that bring a gift, once for each player. Letters of the neighbours mention them.</summary>
internal static class GiftCodes
{
    /// <summary>The code for which the client shows a success.</summary>
    private const RefusalCode Success = (RefusalCode)3100;

    /// <summary>
    /// New codes must be added at the end: the records of players name the codes that they have used by their places here.
    /// </summary>
    private static readonly (string Code, RewardData Gift)[] allCodes =
    [
        ("PORRIDGE", new(Rewards.Money, Currency.Stamina, 10)),
        ("MOLEHILL", new(Rewards.Money, Currency.Diamonds, 30)),
        ("CHESTNUT", new(Rewards.Money, Currency.Gold, 1000)),
    ];

    public static void Register(HandlerTable on) => on.Command(CMD_USE_INVATE_CODE, Redeem);

    private static void Redeem(Request request)
    {
        var index = Array.FindIndex(allCodes, code => code.Code.Equals(request.Text.Trim(), StringComparison.OrdinalIgnoreCase));
        if (index < 0)
            throw new Refusal(RefusalCode.CodeUnknown, $"nobody has given out the code '{request.Text}'");
        var usedFlag = 1 << index;
        if ((request.Player.Progress.GiftCodes & usedFlag) != 0)
            throw new Refusal(RefusalCode.CodeUsed, $"the code '{request.Text}' was used");
        request.Player.Progress.GiftCodes |= usedFlag;
        request.GiveWithMessage([allCodes[index].Gift]);
        request.Session.Refuse(Success);
    }
}
