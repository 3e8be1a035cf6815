using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>Where items belong by their kind.</summary>
public sealed partial class ClientItem
{
    /// <summary>The box for items of a kind. It is always the bag.</summary>
    public static byte GetDefaultBoxType(uint itemID) => (byte)ITEM_BOX_TYPE.IB_BAG;
}
