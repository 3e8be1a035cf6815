using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Shop;

/// <summary>
/// Free gold, which the player can collect again after some time. One kind is for everybody, one for owners of a week card, and one for
/// owners of the pass.
/// </summary>
public sealed partial class BuyStoneItem : Component
{
    private const int CardPage = 3;
    private const int CardGoldEffect = 10008187;

    [View] private Label TitleText = null!, GoldNumText = null!, TimeText = null!, FreeText = null!,
        UnLockText = null!, AdvText = null!, AdvLeftText = null!, SkipTipsText = null!;
    [View] private Image RewardIcon = null!;
    [View] private ButtonCtrl GetRewardBtn = null!, UnLockBtn = null!, AdvButton = null!;

    private readonly EffectLoader light = new();
    private Shop_Shop row = new();
    private Sequence? clock;
    private int shownTakenCount;

    private int GoldKind => row.SubProductType;

    private bool IsOpen => Save.Cards.OpensGold(GoldKind);

    private FreeGold Gifts => FreeGold.Of(Save.RunData, row, TimeAPI.GetTime());

    private int GiftsLeft => Gifts.GiftsLeft(row);

    public void InitData(Shop_Shop row)
    {
        this.row = row;
        if (GoldKind == FreeGold.ForAll)
            Save.Videos.Load(VideoFor.Gold);
        else
            light.PlayUIEffect(CardGoldEffect, RewardIcon.Transform);
        InitUI();
    }

    public void InitUI()
    {
        shownTakenCount = Gifts.Taken;
        var name = Text($"商店_金币{row.ID}");
        TitleText.Text = GoldKind switch
        {
            FreeGold.ForAll => name,
            FreeGold.ForWeekCard => $"<color=#E2B1F9>{name}</color>",
            _ => $"<color=#EABD3F>{name}</color>",
        };
        GoldNumText.Text = row.ProductNum.ToString();
        FreeText.Text = Text("免费*%s1", GiftsLeft);
        SpriteManager.GetMain($"ic_coin_{GoldKind + 1}", RewardIcon);
        UnLockText.Text = Text(GoldKind == FreeGold.ForWeekCard ? "购买福利卡解锁" : "购买远古令牌解锁");
        UnLockBtn.SceneObject.SetActive(!IsOpen);
        GetRewardBtn.SceneObject.SetActive(IsOpen);
        GetRewardBtn.SetEnable(GiftsLeft > 0);
        ShowVideoButton();
        ShowTime();
    }

    protected override void Awake()
    {
        GetRewardBtn.onClick = () => Save.base_lg.Charge_Exchange(row.ID, isFree: true, isViewVideo: false);
        AdvButton.onClick = () =>
        {
            if (Save.Videos.DailyCounts(VideoFor.Gold).Left < 1)
                TipsUIManager.Instance.Show(Text("今日广告次数已使用完"));
            else if (GiftsLeft < 1)
                TipsUIManager.Instance.Show(Text("当前免费次数不足"));
            else
                Save.base_lg.ViewVideoStart(VideoFor.Gold, row.ID);
        };
        UnLockBtn.onClick = () =>
        {
            CommonNews.ShowHomeScreen();
            WindowUI.CloseWindow(WindowID.WindowID_BuyStone);
            if (GoldKind == FreeGold.ForWeekCard)
                WindowUI.ShowWindow(WindowID.WindowID_DiscountGift, new DiscountGiftProxy(new() { PageIndex = CardPage }));
            else
                WindowUI.ShowWindow(WindowID.WindowID_JingYingUI);
        };
    }

    protected override void OnEnable() => clock = Tweens.New().InRealTime().Wait(1).Call(ShowTime).Loop();

    protected override void OnDisable()
    {
        clock?.Kill();
        light.StopLoad();
    }

    /// <summary>Shows the button that doubles the gold for a video. Only the gold for everybody has it.</summary>
    private void ShowVideoButton()
    {
        var videos = GoldKind == FreeGold.ForAll ? Save.Videos.DailyCounts(VideoFor.Gold) : default;
        AdvButton.SceneObject.SetActive(videos.Times > 0);
        AdvButton.SetGray(videos.Left > 0 && GiftsLeft > 0);
        AdvText.Text = Text("双倍");
        AdvLeftText.Text = videos.Times > 0 ? Text("今日双倍次数：%s1", videos.Left) : "";
        SkipTipsText.Text = videos.Times > 0 ? Save.Videos.SkipText() : "";
    }

    /// <summary>Shows how long it takes until the next gift can be collected.</summary>
    private void ShowTime()
    {
        if (row.ID < 0)
            return;
        var gifts = Gifts;
        var nextGiftTime = gifts.WaitingSince + (long)row.RefreshTime;
        var waitText = gifts.Taken == 0 ? Text("累计次数已满") : Amounts.Clock(nextGiftTime - TimeAPI.GetTime());
        TimeText.Text = IsOpen ? waitText : "";
        if (gifts.Taken != shownTakenCount)
            InitUI();
    }
}

/// <summary>Lists all gold that the player can collect for free.</summary>
[Window(WindowID.WindowID_BuyStone, "Shop/BuyStonepanel")]
[Listens(Buy_Stone_OnCall, OnReset_Daily_OnCall, Passport_Carnival_Reset_OnCall)]
public sealed partial class BuyStoneUICtrl : MediatorCtrlBase
{
    private const int GoldShopType = 1; // a kind of shops

    [View] private Label TitleText = null!;
    [View] private ButtonCtrl mCloseBtn = null!;
    [View] private SceneObject mItemParent = null!;
    [View] private BuyStoneItem CardCopyItem = null!;

    private CopiedCells<BuyStoneItem> cells = null!;

    public override void OnLanguageChange() => TitleText.Text = Text("石币领取");

    public override void OnHandleNotification(INotification notification)
    {
        foreach (var cell in cells.Shown)
            cell.InitUI();
    }

    protected override void OnInit()
    {
        ClosePanelAction = mCloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_BuyStone);
        cells = new(CardCopyItem, mItemParent);
    }

    protected override void OnOpen()
    {
        var hasPass = Save.base_lg.GetVipBox().Passport.IsValid();
        var gifts = Tables.Shop_Shop.GetAllBeans()
            .FindAll(row => row is { ShopType: GoldShopType, RefreshTime: > 0 } && (row.SubProductType != FreeGold.ForPass || hasPass));
        cells.Show(gifts, static (cell, row) => cell.InitData(row));
    }
}
