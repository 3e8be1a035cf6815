using ClientLogic.Data;

namespace Game.Save;

/// <summary>Free draws from the diamond boxes of the shop, and the changing goods of its stall.</summary>
public sealed class Chests(LocalSave save)
{
    /// <summary>The server refuses goods that it is just bringing.</summary>
    private const int AskAgainSeconds = 10;

    private double lastAskTime = -AskAgainSeconds;

    /// <summary>When the normal diamond box was last opened free.</summary>
    public int SmallDrawTime;

    /// <summary>When the large diamond box was last opened free.</summary>
    public int GreatDrawTime;

    /// <summary>Whether the player has never had any goods, or is just entering the world again and nothing is known of them.</summary>
    private bool IsStallEmpty => save.item_lg.GetPlayerDBShopBox().RandShopList.IsEmpty();

    public void SetSmallDrawTime(int time) => SmallDrawTime = time;

    public void SetGreatDrawTime(int time) => GreatDrawTime = time;

    /// <summary>Asks for the first goods of the stall, which are free, once all is known of the player.</summary>
    public void FillStall()
    {
        if (IsStallEmpty)
            AskForFreeGoods();
    }

    /// <summary>Asks for the next goods that come to the stall by themselves, and again after some seconds if none have come.</summary>
    public void RenewStall()
    {
        if (!IsStallEmpty && GameTime.RealNow - lastAskTime >= AskAgainSeconds)
            AskForFreeGoods();
    }

    /// <summary>The present goods of the stall; an empty record before the first ones.</summary>
    public RandShopInfo CurrentGoods() => save.item_lg.GetPlayerDBShopBox().FindRandShop(Shop.SnailShop);

    /// <summary>Asks the server for new goods in a shop.</summary>
    public void AskForGoods(int shop, bool isFree) => save.base_lg.Shop_RandShopRefresh(shop, isFree, isVideo: false);

    /// <summary>When a diamond box was last opened free.</summary>
    public int LastFreeDrawTime(int type) => (LocalSave.TimeBoxType)type switch
    {
        LocalSave.TimeBoxType.BoxChoose_DiamondLarge => GreatDrawTime,
        LocalSave.TimeBoxType.BoxChoose_DiamondNormal => SmallDrawTime,
        _ => 0,
    };

    /// <summary>Minutes from one free draw to the next; null for a box without free draws.</summary>
    public static int? MinutesBetweenFreeDraws(int type) => (LocalSave.TimeBoxType)type switch
    {
        LocalSave.TimeBoxType.BoxChoose_DiamondLarge => LocalModelManager.Instance.Box_SilverBox.GetBeanById(1)?.Time,
        LocalSave.TimeBoxType.BoxChoose_DiamondNormal => LocalModelManager.Instance.Box_SilverNormalBox.GetBeanById(1)?.Time,
        _ => null,
    };

    /// <summary>Whether a free draw is ready.</summary>
    public bool HasFreeDraw(int type) =>
        MinutesBetweenFreeDraws(type) is { } minutes && TimeAPI.GetTime() >= LastFreeDrawTime(type) + minutes * 60L;

    /// <summary>Seconds until a diamond box can be opened free again.</summary>
    public int SecondsToFreeDraw(int type) =>
        MinutesBetweenFreeDraws(type) is { } minutes ? (int)Math.Max(0, LastFreeDrawTime(type) + minutes * 60L - TimeAPI.GetTime()) : 0;

    private void AskForFreeGoods()
    {
        lastAskTime = GameTime.RealNow;
        AskForGoods(Shop.SnailShop, isFree: true);
    }
}
