using System.Globalization;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Defence;

/// <summary>Sells a box for merit, and lists all that it may hold. A box is opened as soon as it is bought.</summary>
[Window(WindowID.WindowID_BuLuoBoxUI, "BaoWeiBuLuo/BuLuoBoxPanel", IsPop = false, State = WindowState.Anywhere)]
[Listens(Update_Equip_Level_Info, Use_ItemBox_OnCall, On_EquipLock_Update_OnCall)]
public sealed partial class BuLuoBoxUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Des = null!, LimitText = null!, TimeLimitText = null!, BuLuoLimitText = null!;
    [View] private ButtonCtrl Button_Close = null!;
    [View] private ButtonCtrl[] mBuyBtnList = null!;
    [View] private Label[] mBuyTextList = null!, mPriceTextList = null!;
    [View] private ScrollRectBase mInfinity = null!;
    [View] private ChanceRow mCopyItem = null!;

    private static readonly int[] buyCounts = [1, 5, 10];

    private readonly Countdown openingClock = new();
    private CopiedCells<ChanceRow> rows = null!;
    private EquipInfoModuleProxy.Transfer box = new();
    private int purchases;

    public override void OnLanguageChange()
    {
        foreach (var (index, name) in new[] { "兑换1次", "5连兑换", "10连兑换" }.Index())
            mBuyTextList[index].Text = Text(name);
    }

    protected override void OnInit()
    {
        rows = new(mCopyItem, mInfinity.Content!.SceneObject);
        ClosePanelAction = Button_Close.onClick = CloseBox;
        foreach (var (index, button) in mBuyBtnList.Index())
            button.onClick = () => Buy(buyCounts[index]);
    }

    protected override void OnOpen()
    {
        box = EquipInfoModuleProxy.Arguments ?? new();
        if (box.one is not { } item)
            return;
        Text_Title.Text = item.NameOnlyString;
        Text_Title.Color = LocalSave.QualityColors(item.Quality);
        var textKey = $"装备信息描述{item.EquipID}";
        Text_Des.Text = Text(LanguageManager.Instance.IshaveStrByID(textKey) ? textKey : "打开宝箱有几率获得以下物品：");
        var row = Tables.Treasure.GetBeanById(item.EquipID);
        rows.Show(row?.RID ?? [], (cell, entry) =>
        {
            if (new[] { entry }.Rewards() is not [var reward])
                return;
            var percent = entry.GetArg(2, 0) / (float)Math.Max(1, row!.DIVISOR);
            cell.Init(reward with { count = 0 }, percent.ToString(CultureInfo.InvariantCulture) + "%");
        });
        ShowPrices();
        if (Tables.FestivalShop.GetBeanById(box.BuyBuLuoShopID) is not { } offer)
            return;
        var secondsUntilSale = Spoils.SecondsUntil(offer);
        if (secondsUntilSale > 0)
            openingClock.Start(secondsUntilSale, _ => ShowPrices(), ShowPrices);
    }

    protected override void OnClose() => openingClock.Stop();

    private void ShowPrices()
    {
        var offer = Tables.FestivalShop.GetBeanById(box.BuyBuLuoShopID);
        var limit = offer?.RoleBuyLimit ?? 0;
        var saleTimeText = offer is null ? null : Spoils.SaleTimeText(offer);
        var isOnSale = offer is not null && saleTimeText is null && Spoils.HasRenownFor(offer);
        var purchasesLeft = limit < 1 ? int.MaxValue : limit - box.BuLuoBoxNowBuyCount;
        var leftText = purchasesLeft < 1 ? Spoils.MarkRed("0") : purchasesLeft.ToString();
        LimitText.Text = limit < 1 ? "" : Text("剩余可兑换：%s1", leftText);
        TimeLimitText.Text = saleTimeText ?? "";
        BuLuoLimitText.Text = offer is null ? "" : Spoils.RenownText(offer, showsCurrent: true) ?? "";
        foreach (var (index, count) in buyCounts.Index())
        {
            List<LocalSave.RewardData> price = [.. offer?.ConsumeSet.Costs().Select(cost => cost.Times(count)) ?? []];
            mPriceTextList[index].Text = Prices.Write(price);
            mBuyBtnList[index].SceneObject.SetActive(offer is not null && (limit < 1 || count == 1));
            mBuyBtnList[index].SetEnable(isOnSale && purchasesLeft >= count && price.TrueForAll(Save.IsCovered), price);
        }
    }

    private void Buy(int count)
    {
        if (!BagRoom.CheckFor([LocalSave.RewardData.OfItem(box.one!.EquipID, count)]))
            return;
        Save.QualityShopBuy2 = static (item, bought) =>
        {
            Save.item_lg.GetNoticeItem(0).ClientItemList.Clear();
            Save.base_lg.Item_UseItem(item, bought, selectIndex: 0);
        };
        Save.base_lg.FestivalShop_Buy(box.BuyBuLuoShopID, count);
        purchases++;
        var purchaseIndex = purchases;
        Save.base_lg.AfterAnswer(() =>
        {
            if (purchaseIndex == purchases) // else the answer to a later purchase is still to come
                Save.QualityShopBuy2 = null;
        });
        CloseBox();
    }

    private void CloseBox()
    {
        box.closecallback?.Invoke();
        WindowUI.CloseWindow(WindowID.WindowID_BuLuoBoxUI);
    }
}
