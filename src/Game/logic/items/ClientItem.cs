using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace ClientLogic.Logic;

/// <summary>An item together with its row in the tables. When either is missing, its values are empty.</summary>
public sealed partial class ClientItem
{
    private readonly DItem? item;
    private readonly RowData? row;

    public ClientItem()
    {
    }

    public ClientItem(DItem? ditem)
    {
        if (ditem?.IsValid() != true)
            return;
        item = ditem;
        row = LogicClientConfig.Instance.GetRow("Equip_equip", (int)ditem.ItemID);
    }

    /// <summary>The box for items of a kind. It is always the bag.</summary>
    public static byte GetDefaultBoxType(uint itemID) => (byte)ITEM_BOX_TYPE.IB_BAG;
}
