using ClientLogic.Data;

namespace Game.Save;

/// <summary>Draws for nothing from the chests of the shop, and the stall that changes its goods.</summary>
public sealed class Chests(LocalSave save)
{
    private const byte SpecialShop = 1;

    /// <summary>When the normal and the large diamond box were last opened free.</summary>
    public int SmallDrawTime, GreatDrawTime;

    public void InitSmall(int time) => SmallDrawTime = time;

    public void InitGreat(int time) => GreatDrawTime = time;

    /// <summary>A player who has never seen its goods gets the first free.</summary>
    public void FillStall()
    {
        if (save.item_lg.GetPlayerDBShopBox().RandShopList.IsEmpty())
            AskForGoods(SpecialShop, true);
    }

    /// <summary>What the shop has now; an empty record before its first goods.</summary>
    public RandShopInfo Stall() => save.item_lg.GetPlayerDBShopBox().FindRandShop(SpecialShop);

    /// <summary>Asks for new goods.</summary>
    public void AskForGoods(int shop, bool free) => save.base_lg.Shop_RandShopRefresh(shop, free, false);

    /// <summary>When a diamond box was last opened free.</summary>
    public int LastFreeDraw(int type) => (LocalSave.TimeBoxType)type switch
    {
        LocalSave.TimeBoxType.BoxChoose_DiamondLarge => GreatDrawTime,
        LocalSave.TimeBoxType.BoxChoose_DiamondNormal => SmallDrawTime,
        _ => 0,
    };

    /// <summary>Minutes from one free draw to the next; null for a box that there is not.</summary>
    public static int? MinutesBetween(int type) => (LocalSave.TimeBoxType)type switch
    {
        LocalSave.TimeBoxType.BoxChoose_DiamondLarge => LocalModelManager.Instance.Box_SilverBox.GetBeanById(1)?.Time,
        LocalSave.TimeBoxType.BoxChoose_DiamondNormal => LocalModelManager.Instance.Box_SilverNormalBox.GetBeanById(1)?.Time,
        _ => null,
    };

    /// <summary>Whether a free draw is ready.</summary>
    public bool HasFreeDraw(int type) => MinutesBetween(type) is { } minutes && TimeAPI.GetTime() >= LastFreeDraw(type) + minutes * 60L;

    /// <summary>Seconds until a diamond box can be opened free again.</summary>
    public int SecondsToFreeDraw(int type) =>
        MinutesBetween(type) is { } minutes ? (int)Math.Max(0, LastFreeDraw(type) + minutes * 60L - TimeAPI.GetTime()) : 0;
}
