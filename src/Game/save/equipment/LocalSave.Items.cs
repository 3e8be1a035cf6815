using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.Services;
using GameProtocol;

namespace Game.Save;

/// <summary>Shortcuts to the player's items, which <see cref="EquipData"/> keeps.</summary>
public sealed partial class LocalSave
{
    internal const int WornBox = (int)ITEM_BOX_TYPE.IB_EQUIP,
        BagBox = (int)ITEM_BOX_TYPE.IB_BAG, ProduceBox = (int)ITEM_BOX_TYPE.IB_PRODUCE;

    /// <summary>How many requests for stars were sent together.</summary>
    public int equipcostnum = -1;

    /// <summary>How many of those requests the server has answered.</summary>
    public int equipcostidx = -1;

    /// <summary>Cleared while the server works on an upgrade.</summary>
    public bool EquipCanClickUp = true;

    /// <summary>The player's items.</summary>
    public EquipData mEquip { get; set; } = new();

    internal DItemBox WornItems => mEquip.equipsuit_box;

    private DItemBox Bag => mEquip.equipbag_box;

    /// <inheritdoc cref="BagPlaces.HasRoomFor"/>
    public bool HasRoomFor(params IEnumerable<RewardData> rewards) => Bag.HasRoomFor(LocalModelManager.Instance, rewards);

    public void SetEquips(CRespItemPacket? data)
    {
        if (data?.m_arrayEquipItems is { } items)
            mEquip.SetEquips(items);
    }

    public List<DItem> GetHaveEquips(bool withWorn) => mEquip.GetHaveEquips(withWorn);

    public List<DItem> GetProps(int type, bool withWorn) => mEquip.GetProps(type, withWorn);

    public EquipOne? GetPropByID(int equipID) => mEquip.GetPropByID(equipID);

    public bool Equip_GetCanWearCount() => mEquip.GetCanWearCount();

    public int Equip_GetCanUpCount() => mEquip.GetCanUpCount();

    public bool Equip_GetNewCount() => mEquip.GetNewCount();

    public void EquipWear(EquipOne? equip, int wearIndex) => mEquip.EquipWear(equip, wearIndex, isUpdate: true);

    public void EquipUnwear(int wearIndex) => mEquip.EquipUnwear(wearIndex, isUpdate: true);

    public void Equip_Remove(string uniqueID) => mEquip.RemoveEquip(uniqueID);

    public bool IsSuitMaxLevel(int index) => mEquip.IsSuitMaxLevel(index);

    public int GetEquipSlotLevel(int index) => mEquip.GetEquipSlotLevel(index);

    public int GetEquipStarLevel(int index) => mEquip.GetEquipStarLevel(index);

    public int GetSuitExpNum(int index) => mEquip.GetSuitExpNum(index);

    public List<int> AllSuitCombine(int position, List<EquipOne> chooseList) => mEquip.AllSuitCombine(position, chooseList);

    public bool Equip_can_combine(EquipOne piece) => mEquip.combine_can(piece);

    public void Equip_SetRefresh() => mEquip.bRefresh = false;

    public void Equip_AddUpdateAction(Action callback) => mEquip.mUpdateAction += callback;

    public void Equip_RemoveUpdateAction(Action callback) => mEquip.mUpdateAction -= callback;

    /// <summary>An item of the server as windows use it; an empty one for an empty slot.</summary>
    public EquipOne GetEquipOneByDitem(DItem? item, bool isWear)
    {
        if (item?.IsValid() != true)
            return new();
        return new()
        {
            UniqueID = item.ItemGUID.ToString(),
            ItemGUID = item.ItemGUID,
            EquipID = item.ItemID is 0 or uint.MaxValue ? -1 : (int)item.ItemID,
            WearIndex = isWear ? WornItems.GetPosNum(item.ItemGUID) : -1,
            bNew = item.IsNew,
            Count = item.StackCount,
            OpenSoltNum = item.ItemSlots.OpenSlotNum,
            GemList = item.ItemSlots.ItemIDList,
            DItemData = item,
        };
    }

    /// <summary>A new item, which the player does not own yet.</summary>
    public EquipOne GetNewEquipByID(int equipID, int count)
    {
        if (LocalModelManager.Instance.Equip_equip.GetBeanById(equipID) is null)
            SdkManager.CrashReport("LocalSave_Equip.GetNewEquipByID", $"Equip_equip dont have [{equipID}]");
        return new() { EquipID = equipID, Count = count };
    }

    /// <summary>Adds an item that the device itself gives.</summary>
    public void AddProp(DropData drop) => mEquip.AddEquipInternal(MakeItem(drop), isUpdate: false);

    public void Modify_drop(string text)
    {
        try
        {
            var drop = LocalModelManager.Instance.Drop_Drop.GetDropOne(text);
            if (drop.type != PropType.eCurrency)
                SdkManager.CrashReport("LocalSave_UserInfo", $"Modify_drop other : {text} is not a valid type.");
            else if (!TryGain(drop))
                SdkManager.CrashReport("LocalSave_UserInfo", $"Modify_drop currency : {text} is not a valid currency type.");
        }
        catch (Exception e) when (e is FormatException or OverflowException or IndexOutOfRangeException or ArgumentException)
        {
            SdkManager.CrashReport("LocalSave_UserInfo", $"Modify_drop : {text} is error.");
        }
    }

    internal static Equip_equip? Row(DItem? item) =>
        item?.IsValid() == true ? LocalModelManager.Instance.Equip_equip.GetBeanById((int)item.ItemID) : null;

    private bool TryGain(DropData drop)
    {
        switch ((CurrencyType)drop.id)
        {
            case CurrencyType.Gold or CurrencyType.Diamond: // the server's next message brings them
                break;
            case CurrencyType.Key:
                Modify_Key(drop.count, replace: true, update: true);
                break;
            case CurrencyType.Reborn:
                Modify_RebornCount(drop.count);
                break;
            case CurrencyType.Exp: // here it stands for revivals in a battle
                BattleIn?.FixMaxRelornCount += drop.count;
                break;
            default:
                return false;
        }

        return true;
    }

    private static EquipOne MakeItem(DropData drop)
    {
        var id = Qel.Util.Utils.GenerateUUID();
        return new() { UniqueID = id, ItemGUID = Qel.Util.Utils.StrToUlong(id), EquipID = drop.id, Count = drop.count };
    }
}
