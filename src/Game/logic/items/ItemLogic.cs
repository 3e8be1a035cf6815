using ClientLogic.Common;
using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.Save;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace ClientLogic.Logic;

/// <summary>The player's items: equipment, bag, produce and bank, and what he has bought in shops.</summary>
public sealed partial class ItemLogic : ClientLogicBase
{
    private readonly DItemBox bagBox = new(300);
    private readonly DItemBox produceBox = new(100);
    private readonly PlayerBankBoxAll bankBox = new();
    private readonly PlayerEquipBoxAll equipBox = new();
    private readonly DItemBox?[] allBoxList;
    private readonly Refresh badgeRefresh = new(1, static () => LocalSave.Instance.Badges.Refresh());

    public ItemLogic() => allBoxList = [null, equipBox.EquipBoxInfo, bagBox, produceBox, bankBox.BankBox];

    /// <summary>How another player looks, as the server told last.</summary>
    public PDOtherPlayerInfoResult OtherPlayer { get; } = new();

    public PlayerEquipBoxAll GetPlayerEquipBox() => equipBox;

    public PlayerBankBoxAll GetPlayerBankBox() => bankBox;

    /// <summary>A box by its <see cref="ITEM_BOX_TYPE"/>; null when there is none.</summary>
    public DItemBox? GetItemBox(int boxType) => (uint)boxType < (uint)allBoxList.Length ? allBoxList[boxType] : null;

    public override void Init()
    {
        var events = GetMainPlayer().GetEventBox();
        events.AddEventHandler((uint)MAX_PLAYER_EVENT.ON_RESET_DAILY, (_, _, _, _) => shops.OnDailyReset());
        events.AddEventHandler((uint)MAX_PLAYER_EVENT.ON_ENTER_SCENE_FIRST,
            (_, _, _, _) => OnGetItemBox_Request((int)ITEM_BOX_TYPE.IB_PRODUCE));
    }

    public override void CleanUp()
    {
        foreach (var box in allBoxList)
            box?.CleanUp();
        foreach (var notice in notices)
            notice.CleanUp();
        shops.CleanUp();
    }

    public override void HeartBeat(uint tick) => badgeRefresh.Step();

    /// <summary>Updates the badges soon, at most once a second.</summary>
    public void UpdateRedChange() => badgeRefresh.Schedule();

    protected override void RegisterPacketEventList()
    {
        RegisterPacketEvent<PDAddItem>(PE_ITEM_ADD_SC, OnAddItem);
        RegisterPacketEvent<PDUpdateItem>(PE_ITEM_UPDATE_SC, OnItemUpdate);
        RegisterPacketEvent<PDGetBagResult>(PE_GET_BAG_RESULT_SC, GetBagOnResult);
        RegisterPacketEvent<PDGetEquipBoxResult>(PE_GET_EQUIP_BOX_RESULT_SC, GetEquipBoxOnResult);
        RegisterPacketEvent<PDGetProduceResult>(PE_GET_PRODUCE_RESULT_SC, GetProduceOnResult);
        RegisterPacketEvent<PDBankBoxResult>(PE_GET_PLAYER_BANK_RESULT_SC, GetBankBoxOnResult);
        RegisterPacketEvent<PDMergeItemResult>(PE_ITEM_MERGE_RESULT_SC, ItemMergeOnResult);
        RegisterPacketEvent<PDSwapItemResult>(PE_ITEM_SWAP_RESULT_SC, ItemSwapOnResult);
        RegisterPacketEvent<PDDeleteItemResult>(PE_ITEM_DELETE_RESULT_SC, ItemDeleteOnResult);
        RegisterPacketEvent<PDOtherPlayerInfoResult>(PE_GET_OTHER_PLAYER_INFO_RESULT_SC, OnOtherPlayerInfoOnResult);
        RegisterPacketEvent<PDItemRewardNoticeResult>(PE_ITEM_REWARD_NOTICE_RESULT_SC, OnRewardItemMessageOnResult);
        RegisterPacketEvent<PDShopItemBox>(PE_SHOP_ITEM_BOX_SC, OnShopItemBox);
        RegisterPacketEvent<PDRandShop>(PE_RAND_SHOP_SC, OnRandShopOnResult);
        RegisterPacketEvent<PDShopItem>(PE_SHOP_ITEM_SC, OnShopItem);
    }
}
