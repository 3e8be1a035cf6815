using Screens.Shared;

namespace Screens.Defence;

/// <summary>Booty, and what the tribe wants to see before it hands it out.</summary>
public sealed partial class BuLuoCaptureItem : ShopRow
{
    private const int Truce = 2;

    [View] private SceneObject LockObj = null!;
    [View] private Label LockText = null!;

    public override void Show(FestivalShop offer)
    {
        base.Show(offer);
        LockText.Text = LockOf(offer) ?? "";
        LockObj.SetActive(LockText.Text.Length > 0);
        if (LockObj.ActiveSelf)
            DuiHuanBtn.SetEnable(false);
    }

    /// <summary>Why it cannot be had yet; null when it can.</summary>
    internal static string? LockOf(FestivalShop offer)
    {
        var needs = offer.NeedWeek ?? [];
        if (needs.FirstOrDefault(static need => need.KeyStr == "[部落名望]") is { } renown && renown.GetArg(1, 0) is var level && Save.GetRenownLevelFlag() < level)
            return Text("%s1名望：%s2", Text($"哨站名称_{renown.GetArg(0, 0)}"), Text($"哨站名望等级_{level}"));
        if (needs.FirstOrDefault(static need => need.KeyStr == "[哨站天数]") is not { } day)
            return null;
        if (Save.RunData.GuardTribe.ProcessType == Truce)
            return Text("已结束");
        return AttackDays.OpensIn(offer.CarnivalID, day.IntValue) is > 0 and var seconds ? Text("%s1后可购买", Save.UpdateTimeText(seconds, true)) : null;
    }

    /// <summary>Boxes show first what may be in them.</summary>
    protected override void Buy(FestivalShop offer)
    {
        if (offer.RewardList.Rewards() is [{ type: 0 } box, ..] && LocalSave.EquipOne.IsNeedTreasure(box.id))
            WindowUI.ShowWindow(WindowID.WindowID_BuLuoBoxUI, new EquipInfoModuleProxy(new() { one = new() { EquipID = box.id }, BuyBuLuoShopID = offer.ID, BuLuoBoxNowBuyCount = Save.GetFestivalShopBought(offer.ID) }));
        else
            base.Buy(offer);
    }
}

public sealed class BuLuoCaptureInfinity : InfinityBase<BuLuoCaptureItem>;

/// <summary>Merit buys what the attackers left behind.</summary>
public sealed partial class BuLuoCaptureCode() : DefencePage("战功兑换", slogan: "战功兑换文字描述")
{
    [View] private Label GoldNumText = null!;
    [View] private BuLuoCaptureInfinity mInfinity = null!;
    [View] private SceneObject CaptureCopyItem = null!;

    private List<FestivalShop> offers = [];

    /// <summary>The order stays until the page is opened again.</summary>
    protected override void Show(bool isOpening)
    {
        if (isOpening)
            offers = ShopRow.Offers(Edition.Spoils, Edition.Event);
        GoldNumText.Text = Text("货币图标大小", Save.CurrencyData[Currency.Merit], Currency.Merit, 36);
        mInfinity.Show(CaptureCopyItem, offers, static (row, offer) => row.Show(offer), isOpening);
    }
}
