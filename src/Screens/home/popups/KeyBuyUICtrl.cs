using Game.App;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>Sells keys for diamonds, a limited number of times a day, each time at a higher price.</summary>
[Window(WindowID.WindowID_KeyBuy, "KeyBuyUIPanel")]
[Listens(NotifyConst.On_KeyBuy_OnCall, NotifyConst.OnReset_Daily_OnCall)]
public sealed partial class KeyBuyUICtrl : MediatorCtrlBase
{
    private const int OfferRow = 301;
    private const int IconSize = 30;
    private const int NoParameter = -1; // this video needs none
    private const string DontAskKey = "Ingore_BuyTiLi_Tips";

    [View] private Label Text_Title = null!, NotFreeTiLiCount = null!, NotFreeBuyCount = null!;
    [View] private GoldTextCtrl NotFreeGoldText = null!;
    [View] private ButtonCtrl NotFreeBuyBtn = null!, CloseBtn = null!, Button_Shadow = null!;
    [View] private SceneObject VideoParent = null!;
    [View] private Label VideoTiLiCount = null!, VideoBuyCount = null!, VideoGoldText = null!, SkipTipsText = null!, ComingText = null!;
    [View] private ButtonCtrl VideoBuyBtn = null!;

    private static Shop_Shop? Row => Tables.Shop_Shop.GetBeanById(OfferRow);

    private static int PurchasesLeft =>
        (Row?.BuyCount ?? 0) + GameConfig.GetPassPrivilege(Privilege.StaminaPurchases) - Save.RunData.VigourCount;

    /// <summary>The price of the next purchase in diamonds; -1 when there is none.</summary>
    private static int Price => Row?.OtherPrice.EntryAt(Save.RunData.VigourCount)?.IntValue ?? -1;

    /// <summary>How many keys a video brings.</summary>
    private static int KeysForVideo => Math.Max(0, Tables.ViewVideo.GetBeanById(VideoFor.Stamina)?.RewardValue ?? 0);

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.On_KeyBuy_OnCall)
            WindowUI.CloseWindow(WindowID_KeyBuy);
        else if (notification.Name is NotifyConst.OnReset_Daily_OnCall or NotifyConst.PUB_UI_UPDATE_CURRENCY)
            ShowOffers();
    }

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("key_buy_title");
        VideoGoldText.Text = Text("免费获得");
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Shadow.onClick = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID_KeyBuy);
        NotFreeBuyBtn.onClick = Buy;
        VideoBuyBtn.onClick = WatchVideo;
    }

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(Sounds.Open);
        Save.base_lg.LoadRewardVideoAD(VideoFor.Stamina, NoParameter);
        ShowOffers();
        mSequencePool.EachSecond(ShowAdvice);
    }

    /// <summary>Says what many keys are good for. Who has few may well go to bed, and reads what the next day brings.</summary>
    private void ShowAdvice()
    {
        if (Save.IsKeyMax())
            ComingText.Text = Text("钥匙充足", Save.GetKey() / GameConfig.GetModeLevelKey());
        else
            ComingText.Text = Save.Arrivals.Sentence is { Length: > 0 } coming ? coming : Text("货币描述1");
    }

    private void ShowOffers()
    {
        ShowVideo();
        ShowAdvice();
        NotFreeTiLiCount.Text = $"x{GameConfig.GetMaxKeyCount(isDefaultValue: true)}";
        NotFreeGoldText.SetPrice(Currency.Diamonds, Price);
        NotFreeBuyCount.Text = PurchasesLeft < 1 ? Text("今日购买次数已用完") : Text("今日剩余购买次数", PurchasesLeft);
        NotFreeBuyBtn.SetEnable(PurchasesLeft > 0);
    }

    private void Buy()
    {
        if (Row is null || PurchasesLeft < 1)
            return;
        if (Save.Purse.Diamonds() < Price)
        {
            WindowUI.CloseWindow(WindowID_KeyBuy);
            WindowUI.ShowShopSingle(ShopSingleProxy.SingleType.eDiamond);
            return;
        }

        var keys = GameConfig.GetValue<int>(Tuning.FullStamina);
        if (!GameConfig.IsShowAllLang)
        {
            SendPurchase(keys);
            return;
        }

        var priceText = Text("货币图标大小", Price, Currency.Diamonds, IconSize);
        var keysText = Text("货币图标大小", keys, Currency.Stamina, IconSize);
        WindowUI.AskUnlessSilenced(new()
        {
            content = Text("是否花费%s1，购买%s2？", priceText, keysText),
            callback = () => SendPurchase(keys),
            IngoreStr = DontAskKey,
        });
    }

    private static void SendPurchase(int keys)
    {
        Save.Purse.ForgetAwaited();
        Save.Purse.AwaitGain(new(Currency.Stamina, keys.ToString(), default));
        Save.base_lg.Charge_Exchange(OfferRow, isFree: false, isViewVideo: false);
    }

    private void ShowVideo()
    {
        var (videosLeft, dailyLimit) = Save.Videos.DailyCounts(VideoFor.Stamina);
        VideoParent.SetActive(dailyLimit > 0);
        SkipTipsText.Text = dailyLimit > 0 ? Save.Videos.SkipText() : "";
        VideoTiLiCount.Text = $"x{KeysForVideo}";
        VideoBuyCount.Text = videosLeft < 1 ? Text("今日广告次数已用完") : Text("今日剩余购买次数", videosLeft);
        VideoBuyBtn.SetGray(videosLeft > 0); // who presses it is told why
    }

    private static void WatchVideo()
    {
        if (Save.Videos.DailyCounts(VideoFor.Stamina).Left < 1)
        {
            TipsUIManager.Instance.ShowByTID("今日广告次数已使用完");
            return;
        }

        Save.base_lg.ViewVideoStart(VideoFor.Stamina, NoParameter);
    }
}
