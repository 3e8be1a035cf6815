using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 809: all that the shops offer the player.</summary>
[PacketBody]
public sealed partial class PDShopItemBox
{
    [Wire] public readonly PlayerDBShopBox Box = new();
}

/// <summary>Packet 810: one offer has changed.</summary>
[PacketBody]
public sealed partial class PDShopItem
{
    [Wire] public byte CmdID; // a value of DEFINE
    [Wire] public readonly ShopItemInfo ItemInfo = new();

    public enum DEFINE
    {
        PDShopItemType_0, // a shop
        PDShopItemType_1, // the shop of a festival
    }
}

/// <summary>Packet 751: a shop with changing offers.</summary>
[PacketBody]
public sealed partial class PDRandShop
{
    [Wire] public readonly RandShopInfo ShopInfo = new();
}

/// <summary>Packet 889: the whole bank.</summary>
[PacketBody]
public partial class PDBankBoxResult
{
    [Wire] public readonly PlayerBankBoxAll BankBox = new();
}

/// <summary>The whole bank, as another type of packet.</summary>
public sealed class PDPlayerBankResult : PDBankBoxResult;

/// <summary>Packet 557: sorts a box.</summary>
[PacketBody]
public sealed partial class PDBoxItemSort
{
    [Wire] public byte BoxType = byte.MaxValue; // a value of ITEM_BOX_TYPE
}

/// <summary>Packet 730: another player, to look at.</summary>
[PacketBody]
public sealed partial class PDOtherPlayerInfoResult
{
    [Wire] public long CharGUID = -1;
    [Wire] public readonly CustomArrayByte CharName = new(101);
    [Wire] public ushort Level;
    [Wire] public readonly PlayerEquipBoxAll EquipBox = new();
    [Wire] public readonly DPlayerGameRunData RunData = new();
    // RunData is sent without its buildings, so they follow it.
    [Wire] private readonly CustomArray<BuildListInfo> buildList;
    [Wire] public readonly DPlayerSetting SettingData = new();

    public PDOtherPlayerInfoResult() => buildList = RunData.BuildList;
}
