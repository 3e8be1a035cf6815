using Game.Services;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>Buying for game money, and drawing from boxes.</summary>
public sealed partial class BaseLogic
{
    private const int PetBox = 2;

    public void Charge_Exchange(int exchange_id, bool is_free, bool is_view_video) =>
        Request(CMD_CHARGE_EXCHANGE, exchange_id, Flag(is_free), Flag(is_view_video));

    public void Lottery2_GetRewardBox() => Request(CMD_GET_LOTTERY2_EXP_BOX);

    /// <summary>Draws from a box.</summary>
    public void Charge_Wishing(int lottery_type, int lottery_child_type, int lottery_times)
    {
        Request(CMD_CHARGE_WISHING, lottery_type, lottery_child_type, lottery_times);
        if (lottery_type == PetBox)
            SoundManager.Instance?.PlayUI(Sounds.Whistle);
    }
}
