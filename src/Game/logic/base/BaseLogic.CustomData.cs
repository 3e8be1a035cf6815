using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>The slots in which single features keep a number at the server. A slot with its flag starts at 0 each day.</summary>
public sealed partial class BaseLogic
{
    /// <summary>
    /// Asks the server to keep a value in a slot. The client's copy changes at once, except for slots that belong to the server. If the
    /// server disagrees, it sends the right value.
    /// </summary>
    /// <param name="reset">Whether the slot starts at 0 again each day.</param>
    public void UpdateCustomData(int type, int value, bool reset)
    {
        Request(PDClientToWorldClientCS.CMD_DEFINE.CMD_UPDATE_CUSTOM_DATA, type, value, Flag(reset));
        if (type >= PlayerSlot.FirstServerSlot)
            return;
        StoreCustomData(type, value, reset);
        Notice.Send(NotifyConst.Update_Custom_Data);
    }

    public void UpdateCustomData(CUSTOM_DATA_LIST_DEFINE type, int value) => UpdateCustomData((int)type, value, reset: false);

    private int CustomData(CUSTOM_DATA_LIST_DEFINE type) => GetMainPlayer().GetSetting().CustomData[(int)type];

    private void StoreCustomData(int slot, int value, bool reset)
    {
        var setting = GetMainPlayer().GetSetting();
        setting.CustomData[slot] = value;
        setting.CustomDataFlag[slot] = reset;
    }
}
