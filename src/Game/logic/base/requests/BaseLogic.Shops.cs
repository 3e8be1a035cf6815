using ClientLogic.NetPacket;
using Game.Services;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Buying for game money, and drawing from boxes.</summary>
public sealed partial class BaseLogic
{
    /// <summary>The boxes that can be drawn from.</summary>
    private const int SmallChest = 0, GreatChest = 1, PetBox = 2, FestivalWishes = 3;

    /// <summary>How a draw from a box is paid: a single one by the first three or by a video, several at once by the others.</summary>
    private const int FreeDraw = 0, ForKey = 1, ForDiamonds = 2, FiveAtOnce = 3, TenAtOnce = 4, TenDrawsForKeys = 5, ForVideo = 6;

    public void Charge_Exchange(int exchangeID, bool isFree, bool isViewVideo) =>
        Request(CMD_CHARGE_EXCHANGE, exchangeID, Flag(isFree), Flag(isViewVideo));

    public void Lottery2_GetRewardBox() => Items.RequestForPage(() => Request(CMD_GET_LOTTERY2_EXP_BOX));

    /// <summary>Draws from a box.</summary>
    public void Charge_Wishing(int box, int payment, int lotteryTimes)
    {
        Items.RequestForPage(() => Request(CMD_CHARGE_WISHING, box, payment, lotteryTimes),
            box == PetBox ? ITEM_NOTICE_TYPE.INT_LOTTERY_BABY_REWARD : ITEM_NOTICE_TYPE.INT_OFFFINE_RWARD);
        if (box == PetBox)
            SoundManager.Instance?.PlayUI(Sounds.Whistle);
    }
}
