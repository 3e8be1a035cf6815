using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>An item together with its row in the tables.</summary>
public sealed class ClientItem
{
    /// <summary>Everything belongs into the bag.</summary>
    public static byte GetDefaultBoxType(uint item_id) => (byte)ITEM_BOX_TYPE.IB_BAG;
}
