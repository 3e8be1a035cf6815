using Screens.Shared;

namespace Screens.Events;

/// <summary>The card of a pack with boxes. In place of the first pack, a free box can be taken once.</summary>
public sealed partial class KaiFuGiftItem : WareCard
{
    [View] private RedNodeCtrl mBuyRed = null!;

    private bool isFree, isOpen;

    protected override (string Text, bool IsOn) ButtonFace =>
        isFree ? (Text("免费"), true) : (base.ButtonFace.Text, isOpen && base.ButtonFace.IsOn);

    protected override bool ShowsExtraRewards => !isFree && base.ShowsExtraRewards;

    protected override string LimitWords => isFree ? "" : base.LimitWords;

    private static int FreeBoxId => Tables.Config_config.GetValue<int>(Tuning.FreeOpeningBox);

    /// <param name="isFree">Whether the card offers the free box.</param>
    /// <param name="isOpen">Whether the event is open. Afterwards, the packs can only be looked at.</param>
    public void Show(Ware ware, bool isFree, bool isOpen, Action? leave)
    {
        this.isFree = isFree;
        this.isOpen = isOpen;
        Show(ware, leave);
        mBuyRed.ShowWarning(isFree);
    }

    protected override IEnumerable<LocalSave.RewardData> ShownRewards(Ware ware) =>
        isFree && Tables.Shop.GetBeanById(FreeBoxId) is { } row && ware.Rewards is [var box, ..]
            ? [box with { count = row.StackNum }]
            : base.ShownRewards(ware);

    protected override void Buy()
    {
        if (!isFree)
        {
            base.Buy();
            return;
        }

        if (!BagRoom.CheckFor(Ware!.Rewards))
            return;
        Save.base_lg.Shop_RandShopBuyItem(FreeBoxId, buyNum: 1, shopRandIndex: -1);
        DisableForMoment(); // a second tap would order the pack that takes the box's place
    }
}

/// <summary>The page with the boxes of the opening days, and with what they hold. The best items are shown in large pictures.</summary>
public sealed partial class KaiFuJiFenCode : EventTab
{
    private const int ShineEffect = 10008554;

    [View] private SceneObject GiftParent = null!, RewardParent = null!;
    [View] private KaiFuGiftItem GiftCopyItem = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private Label RewardDescText = null!, RewardNameText = null!;
    [View] private Image BigRewardIcon = null!;
    [View] private ButtonCtrl LeftBtn = null!, RightBtn = null!;

    private readonly EffectLoader shine = new() { IsBehind = true };
    private CopiedCells<KaiFuGiftItem> packs = null!;
    private RewardCells content = null!;
    private IReadOnlyList<LocalSave.RewardData> rewards = [];
    private string[] pictures = [];
    private int pictureIndex;

    /// <summary>The event of the boxes, which has two editions.</summary>
    [IdOf("EventCalendar")] public int BoxesEvent { get; set; } = GameEvent.OpeningDays;

    protected override EventPage PageInfo => new(BoxesEvent, "积分宝箱标题", RuleText: "开服积分活动规则描述文字");

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RewardDescText.Text = Text("宝藏大奖预览");
    }

    protected override void OnInit()
    {
        base.OnInit();
        packs = new(GiftCopyItem, GiftParent);
        content = new(RewardParent, RewardCopyItem);
        LeftBtn.onClick = () => ShowPicture(pictureIndex - 1);
        RightBtn.onClick = () => ShowPicture(pictureIndex + 1);
    }

    protected override void OnClose()
    {
        base.OnClose();
        shine.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        var offers = Offer.Open(OpenOffers.InOpeningDays);
        var hasFreeBox = Save.Badges.HasOpeningBox((ushort)BoxesEvent);
        packs.Show([.. offers.Index()], (cell, offer) =>
            cell.Show(offer.Item, hasFreeBox && offer.Index == 0, SecondsUntilEnd(BoxesEvent) > 0,
                () => SceneObject.GetComponentInParent<EventHub>()?.CloseWindow()));
        var box = offers.SelectMany(static offer => offer.Rewards).FirstOrDefault(static reward => reward.type == 0);
        var row = Tables.KaiFuRewardBox.GetBeanById(box?.id ?? -1);
        rewards = (row?.RewardSet).Rewards();
        pictures = [.. row?.RewardIconSet?.Select(static picture => picture.StrValue ?? "") ?? []];
        content.Show(rewards);
        if (isOpening)
            ShowPicture(pictureIndex < pictures.Length ? pictureIndex : 0);
    }

    private void ShowPicture(int index)
    {
        pictureIndex = index;
        LeftBtn.SceneObject.SetActive(pictures.Length > 1);
        RightBtn.SceneObject.SetActive(pictures.Length > 1);
        LeftBtn.SetEnable(index > 0);
        RightBtn.SetEnable(index < pictures.Length - 1);
        var picture = pictures.ElementAtOrDefault(index) ?? "";
        BigRewardIcon.SceneObject.SetActive(picture.Length > 0);
        RewardNameText.Text = pictures.Length > 0 ? rewards.ElementAtOrDefault(index)?.NameOf() ?? "" : "";
        shine.StopLoad();
        if (picture.Length == 0)
            return;
        SpriteManager.GetCharUI(picture, BigRewardIcon);
        shine.PlayUIEffect(ShineEffect, BigRewardIcon.Transform.Parent, playSound: false);
    }
}
