using Game.Battle;
using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>The shop of the snail. Its goods stay the same while the hero is in the room.</summary>
[Window(WindowID.WindowID_EventBlackShop, "EventBlackShopUIPanel", Layer = eInGame, State = WindowState.InBattle)]
[Listens(NotifyConst.Shop_Buy_OnCall)]
public sealed partial class EventBlackShopUICtrl() : MeetingWindow(WindowID.WindowID_EventBlackShop)
{
    private const int OpenEffect = 10008041;
    private const int MaxOffers = 6;
    private const int RowsInView = 2;

    [View] private Label Text_Title = null!, Text_Content = null!, Text_Close = null!;
    [View] private ButtonCtrl Button_Close = null!;
    [View] private ScrollRectBase mScroll = null!;
    [View] private GridLayout items = null!;
    [View] private SceneObject window = null!;

    private readonly EffectLoader openingEffect = new();
    private CopiedCells<BlackItemOnectrl>? cells;

    private static Shop_MysticShopModel ShopTable => Tables.Shop_MysticShop;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("神秘商店标题");
        Text_Content.Text = Text("神秘商店描述");
        Text_Close.Text = Text("神秘商店关闭");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.PUB_UI_UPDATE_CURRENCY)
            foreach (var cell in cells?.Shown ?? [])
                cell.UpdateCurrency();
        else if (notification.Name == NotifyConst.Shop_Buy_OnCall)
            OnBought(notification.Body as long? ?? 0);
    }

    protected override void OnInit() => ClosePanelAction = Button_Close.onClick = CloseSelf;

    protected override void OnOpen()
    {
        base.OnOpen();
        WindowUI.ShowCurrency(WindowID.WindowID_Currency);
        openingEffect.PlayUIEffect(OpenEffect, window.Transform);
        if (Save.BattleIn is not { } run)
            return;
        if (run.BlackShopIDDict.Count == 0)
            DrawOffers(run);
        if (cells is null && UIResourceCreator.Instance.GetBlackShopOne(items.Transform) is { } template)
            cells = new(template, items.SceneObject);
        cells?.Show([.. run.BlackShopIDDict], (cell, offer) =>
        {
            var (offerID, boughtItemGUID) = offer;
            if (ShopTable.GetBeanById(offerID) is { } row)
                cell.Init(row, run.BuyBlackShopIDList.Contains(offerID), boughtItemGUID);
            cell.OnClickButton = OnClickBuy;
        });
        FitHeight(run.BlackShopIDDict.Count);
    }

    protected override void OnClose()
    {
        openingEffect.StopLoad();
        WindowUI.CloseCurrency();
        base.OnClose();
    }

    private static void DrawOffers(LocalSave.BattleInBase run)
    {
        var battle = GameLogic.Hold.BattleData;
        var runData = Save.RunData;
        var offers = ShopTable.GetListByStage(battle.IsHeroMode(), runData.GetCurWeeks(runData.RunIsElite),
            battle.Level_CurrentStage, ShopTable.GetRandomShopType());
        if (offers.Count == 0)
            return;
        foreach (var offer in offers)
            run.BlackShopIDDict[offer.ID] = 0;
        run.Refresh();
        // The server is always told six ids; -1 stands for none.
        int[] ids = [.. offers.Select(static offer => offer.ID), .. Enumerable.Repeat(-1, MaxOffers)];
        Save.base_lg.Game_GameBuyMysticShopID(battle.IsHeroMode(), runData.RunStage, ids[0], ids[1], ids[2], ids[3], ids[4], ids[5]);
    }

    /// <summary>Makes the list as high as its rows, but not higher than two: the player can scroll to the others.</summary>
    private void FitHeight(int count)
    {
        var rows = (count + items.Columns - 1) / items.Columns;
        mScroll.Vertical = rows > RowsInView;
        rows = Math.Min(rows, RowsInView);
        var height = rows * (items.CellSize.Y + items.Spacing.Y) - items.Spacing.Y + items.Padding.Y + items.Padding.W;
        mScroll.Rect.Size = mScroll.Rect.Size with { Y = height };
    }

    /// <summary>Shows what the offer is before the player buys it.</summary>
    private void OnClickBuy(BlackItemOnectrl cell)
    {
        if (cell.mData is { ProductType: (int)PropType.eEquip } item)
            WindowUI.ShowWindow(WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(new()
            {
                one = new() { bNew = false, EquipID = item.ProductId, Count = item.ProductNum, WearIndex = -1 },
                type = EquipInfoModuleProxy.InfoType.eBuy,
                buy_itemone = cell,
                buy_callback = _ => Buy(cell),
            }));
        else if (cell.mData.ProductType == (int)PropType.eCurrency)
        {
            Facade.Instance.RegisterProxy(new CurrencyInfoModuleProxy(new()
            {
                buy_itemone = cell,
                buy_callback = _ => Buy(cell),
            }));
            CommonNews.ExplainCurrency(cell.mData.ProductId);
        }
    }

    private void Buy(BlackItemOnectrl cell)
    {
        if (!Save.IsCovered(new((int)PropType.eCurrency, cell.PriceType, cell.Price)))
        {
            if (cell.PriceType == Currency.Diamonds)
                WindowUI.ShowShopSingle(ShopSingleProxy.SingleType.eDiamond);
            else
                TipsUIManager.Instance.Show(ETips.Tips_GoldNotEnough); // free gold is collected at home
            return;
        }

        Save.base_lg.Game_GameBuyMysticShop(cell.mData.ID);
    }

    /// <summary>
    /// Marks the offer that was bought. The run's record tells which one, since the player may have pressed another offer meanwhile.
    /// </summary>
    private void OnBought(long guid)
    {
        SoundManager.Instance?.PlayUI(Sounds.Buy);
        var boughtOffers = Save.BattleIn?.BuyBlackShopIDList;
        var cell = cells?.Shown.FirstOrDefault(offer => !offer.IsSold && boughtOffers?.Contains(offer.mData.ID) == true);
        if (cell is null)
            return;
        cell.SetEquipGUID(guid);
        cell.Buy();
        TipsUIManager.Instance.ShowByTID("商品已购买");
    }
}
