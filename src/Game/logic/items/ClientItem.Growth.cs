namespace ClientLogic.Logic;

/// <summary>The item's qualities as properties, and its growth. Items grow in the slots in which they are worn, so by itself none has any.</summary>
public sealed partial class ClientItem
{
    public uint ItemID => GetItemID();

    public ulong GuiID => GetItemGUID();

    public int StackNum => GetStackNum();

    public string Name => GetName();

    public byte Quality => GetQuality();

    public int IconID => GetItemIcon();

    public string? Comment => GetItemComment();

    public int ProvideExp => GetItemExp();

    public int ProvidePro => GetItemPro();

    public int StarLevel => GetStarLevel();

    /// <summary>As the screens that ask it understand it: there is an item.</summary>
    public bool bEmpty => IsValid();

    /// <summary>A view of nothing.</summary>
    public static ClientItem GetClientItem() => new();

    /// <summary>The type cannot be told from the number alone.</summary>
    public static byte GetType(uint item_id) => Any;

    public byte GetStarLevel() => 0;

    public int GetStarExp() => 0;

    public bool IsLock(int idx, int nowtime = -1) => false;

    public int GetEquipSlotLevel(byte box_type, int slot) => 0;

    public float GetEquipSlotLevelFactor(int slot) => 0;

    public int GetFighting(byte rote_type, bool is_use_equip_lv) => GetFighting_BaseProp(rote_type, is_use_equip_lv) + GetFighting_ExtProp();

    public int GetFighting_BaseProp(byte rote_type, bool is_use_equip_lv) => 0;

    public int GetFighting_ExtProp() => 0;

    public int GetItemPro() => 0;

    public int GetItemNeedPro(int star) => 0;

    public int GetItemNeedCoin(int star) => 0;
}
