using Screens.Shared;
using Screens.Shop;

namespace Screens.Rewards;

/// <summary>The two chests in the shop.</summary>
public sealed partial class ShopOneDiamondBox : ShopOneBase
{
    [View] private Label Text_Title = null!;
    [View] private List<ShopItemDiamondBoxBase> mList = null!;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("宝物");
        mList.ForEach(static chest => chest.OnLanguageChange());
    }

    public override void UpdateNet() => mList.ForEach(static chest => chest.UpdateBox());

    protected override void OnInit(int id)
    {
        mList.ForEach(static chest => chest.Init());
        OnLanguageChange();
    }

    protected override void OnDeinit() => mList.ForEach(static chest => chest.Deinit());
}

public sealed class ShopItemDiamondBoxNormal()
    : ShopItemDiamondBoxBase(ChestKind.Wicker, "shopui_diamondbox_title_normal", "shopui_diamondbox_content_normal");

public sealed class ShopItemDiamondBoxLarge()
    : ShopItemDiamondBoxBase(ChestKind.Oak, "shopui_diamondbox_title_large", "shopui_diamondbox_content_large");

/// <summary>A chest in the shop, with the price of a draw and the time until the next free one.</summary>
public abstract partial class ShopItemDiamondBoxBase(ChestKind chest, [TextId] string title, [TextId] string content) : Component
{
    private const int LastGuideStep = 2; // of the tutorial

    [View] private Label Text_Content = null!, Text_Title = null!, Text_BoxContent = null!,
        Text_Free = null!, Text_Extra = null!, BigRewardCountText = null!;
    [View] private ButtonCtrl Button_Get = null!;
    [View] private Transform Shine = null!;
    [View] private GoldTextCtrl mGoldCtrl = null!;
    [View] private RedNodeCtrl mRedCtrl = null!;
    [View] private CountDownCtrl mCountDownCtrl = null!;
    [View] private SceneObject extraparent = null!, KeyIcon = null!;

    private readonly EffectLoader shine = new();
    private readonly Countdown clock = new();

    /// <summary>Whether the tutorial ends at this chest, which is the smaller one.</summary>
    private bool IsGuided => chest == ChestKind.Wicker;

    public void Init()
    {
        if (IsGuided)
            Save.mGuideData.CheckDiamondBox(SceneObject, LastGuideStep - 1);
        shine.PlayUIEffect(chest.ShineEffect, Shine);
        UpdateBox();
    }

    public void Deinit()
    {
        clock.Stop();
        shine.StopLoad();
    }

    public void OnLanguageChange()
    {
        Text_Title.Text = Text(title);
        Text_BoxContent.Text = Text(content);
        Text_Free.Text = Text("祈祷");
        Text_Content.Text = Text("商店_抽一次");
        UpdateBox();
    }

    public void UpdateBox()
    {
        var keys = chest.KeyCount;
        var isFree = chest.IsFree;
        var isForDiamonds = keys < 1 && !isFree;
        extraparent.SetActive(!isForDiamonds);
        KeyIcon.SetActive(!isFree);
        mGoldCtrl.SceneObject.SetActive(isForDiamonds);
        Text_Content.SceneObject.SetActive(isForDiamonds);
        Text_Extra.Text = isFree ? Text("免费") : $"{keys}/1";
        mGoldCtrl.SetPrice(Currency.Diamonds, chest.Row.SinglePrice(ChestKind.Journey, drawnToday: 0));
        UpdateBoxTime();
        ShowBadge();
        BigRewardCountText.Text = chest.LegendText;
    }

    protected override void Awake()
    {
        Button_Get.SetDepondNet(true);
        Button_Get.onClick = () =>
        {
            SoundManager.Instance?.PlayOnce(Sounds.Page);
            if (IsGuided)
                Save.mGuideData.SetIndex(LastGuideStep);
            chest.Open(onChanged: UpdateBox, onClosed: UpdateIfShown);
        };
    }

    /// <summary>Boxes can have been claimed in the chest's window, which may close together with this one.</summary>
    private void UpdateIfShown()
    {
        if (SceneObject.ActiveInHierarchy)
            UpdateBox();
    }

    /// <summary>Counts down to the next free draw or the next video, whichever comes first.</summary>
    private void UpdateBoxTime()
    {
        clock.Stop();
        var secondsToFreeDraw = Save.Chests.SecondsToFreeDraw((int)chest.Type);
        var secondsToVideo = Save.Videos.SecondsUntilNext(chest.VideoId);
        var isVideoFirst = secondsToVideo > 0 && secondsToVideo < secondsToFreeDraw;
        mCountDownCtrl.Show(isClock: !chest.IsFree && secondsToVideo != 0 && !isVideoFirst, isVideoFirst);
        if (chest.IsFree)
        {
            mCountDownCtrl.SetTextFree();
            return;
        }

        if (secondsToVideo == 0)
            mCountDownCtrl.SetVideoFree();
        clock.Start(isVideoFirst ? secondsToVideo : secondsToFreeDraw, secondsLeft =>
        {
            // A video that waits keeps its sign until the draw is free.
            if (secondsToVideo != 0)
                mCountDownCtrl.Refresh(secondsLeft);
        }, UpdateBox);
    }

    private void ShowBadge()
    {
        var isDue = chest.IsDue;
        mRedCtrl.SetType(isDue ? RedNodeType.eWarning : RedNodeType.eRedCount);
        mRedCtrl.Value = isDue ? 1 : chest.KeyCount;
    }
}
