using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>Picking items by what they are.</summary>
public sealed partial class ClientItem
{
    /// <summary>Everything belongs into the bag.</summary>
    public static byte GetDefaultBoxType(uint itemID) => (byte)ITEM_BOX_TYPE.IB_BAG;
}
