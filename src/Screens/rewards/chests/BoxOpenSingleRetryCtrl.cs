using Game.App;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>The large button under a chest, with the price of the next draw, and the time until a draw is free.</summary>
public sealed partial class BoxOpenSingleRetryCtrl : Component
{
    [View] private SceneObject child = null!, freeparent = null!, extraparent = null!, notfreeparent = null!, AdvParent = null!;
    [View] private ButtonCtrl Button_Retry = null!;
    [View] private Label Text_RetryFree = null!, Text_RetryExtra = null!,
        Text_RetryNotFree = null!, Text_Extra = null!, AdvLeftTimeText = null!, AdvCDText = null!;
    [View] private Image Image_Extra = null!;
    [View] private GoldTextCtrl mGoldNow = null!;
    [View] private RedNodeCtrl mRedNodeCtrl = null!;

    private readonly Countdown clock = new();
    private ChestKind chest = null!;

    public Action? onRetry { get; set; }

    /// <param name="price">What the next draw costs in diamonds.</param>
    public void Init(ChestKind chest, int price)
    {
        clock.Stop();
        this.chest = chest;
        Save.Videos.Load(chest.VideoId);
        var isFree = chest.IsFree;
        var hasVideo = chest.HasVideo;
        child.SetActive(isFree || hasVideo || chest.KeyCount > 0 || !GameConfig.ForbidShowPearlLottery());
        mRedNodeCtrl.SetType(RedNodeType.eRedCount);
        mRedNodeCtrl.Value = isFree ? 1 : 0;
        freeparent.SetActive(isFree);
        AdvParent.SetActive(hasVideo);
        extraparent.SetActive(!isFree && !hasVideo && chest.KeyCount > 0);
        notfreeparent.SetActive(!isFree && !hasVideo && chest.KeyCount < 1);
        SpriteManager.GetUICommonCurrency(chest.KeyIcon, Image_Extra);
        Text_Extra.Text = $"{chest.KeyCount}/1";
        mGoldNow.SetPrice(Currency.Diamonds, price);
        GetAdvLeftCount();
        AdvCDText.Text = "";
        if (!isFree)
            CountDown(chest, price);
    }

    /// <summary>Writes and returns how many more times a video can open the chest today.</summary>
    public int GetAdvLeftCount()
    {
        var (videosLeft, dailyLimit) = Save.Videos.DailyCounts(chest.VideoId);
        AdvLeftTimeText.Text = Text("刷新_免费", videosLeft, dailyLimit);
        return videosLeft;
    }

    [ForScripts]
    public void Show(bool isVisible) => SceneObject.SetActive(isVisible);

    public void OnClose() => clock.Stop();

    public void OnLanguageChange()
    {
        Text_RetryFree.Text = Text("商店_免费抽取");
        Text_RetryExtra.Text = Text("shopui_buy_again");
        Text_RetryNotFree.Text = Text("抽1次");
    }

    protected override void Awake()
    {
        Button_Retry.SetDepondNet(true);
        Button_Retry.onClick = () => onRetry?.Invoke();
    }

    /// <summary>Counts down to the next free draw or the next video, whichever comes first.</summary>
    private void CountDown(ChestKind chest, int price)
    {
        var secondsToFreeDraw = Save.Chests.SecondsToFreeDraw((int)chest.Type);
        var secondsToVideo = Save.Videos.SecondsUntilNext(chest.VideoId);
        var isVideoFirst = secondsToVideo > 0 && secondsToVideo < secondsToFreeDraw;
        if (!isVideoFirst && secondsToFreeDraw <= 0)
            return;
        clock.Start(isVideoFirst ? secondsToVideo : secondsToFreeDraw,
            secondsLeft =>
            {
                // Whoever can watch a video has no need to wait.
                if (!chest.HasVideo)
                    AdvCDText.Text = Text(isVideoFirst ? "广告刷新：%s1" : "免费刷新：%s1", Amounts.TimeLeft(secondsLeft, isShort: true));
            },
            () => Init(chest, price));
    }
}
