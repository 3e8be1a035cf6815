using Screens.Shared;

namespace Screens.Events;

/// <summary>A pack with boxes of the neighbours. One box is given away with the first.</summary>
public sealed partial class KaiFuGiftItem : WareCard
{
    private const int FreeBox = 10049;

    [View] private RedNodeCtrl mBuyRed = null!;

    /// <summary>The free box comes with this one.</summary>
    public bool IsFirst { get; set; }

    protected override (string Text, bool IsOn) Face => IsFirst && Save.HasFreeOpeningBox ? (Text("免费"), true) : base.Face;

    public override void Refresh()
    {
        base.Refresh();
        mBuyRed.SetType(RedNodeType.eWarning);
        mBuyRed.SetValue(IsFirst && Save.HasFreeOpeningBox);
    }

    protected override void Buy()
    {
        if (!IsFirst || !Save.HasFreeOpeningBox)
            base.Buy();
        else if (BagRoom.HasFor(Ware!.Rewards))
            Save.base_lg.Shop_RandShopBuyItem(LocalModelManager.Instance.Config_config.GetValue<int>(FreeBox), 1, -1);
    }
}

/// <summary>Boxes of the opening days, and what lies in them.</summary>
public sealed partial class KaiFuJiFenCode : EventTab
{
    private const int Kind = 11;

    [View] private SceneObject GiftParent = null!, RewardParent = null!;
    [View] private KaiFuGiftItem GiftCopyItem = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private Label RewardDescText = null!;

    private CopiedCells<KaiFuGiftItem> packs = null!;
    private RewardCells content = null!;

    /// <summary>The event that is open: there are two editions.</summary>
    public int Edition { get; set; } = 61;

    protected override EventPage About => new(Edition, "积分宝箱标题", RuleText: "开服积分活动规则描述文字");

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RewardDescText.Text = Text("宝藏大奖预览");
    }

    protected override void OnInit()
    {
        base.OnInit();
        (packs, content) = (new(GiftCopyItem, GiftParent), new(RewardParent, RewardCopyItem));
    }

    protected override void Fill(bool isOpening)
    {
        var offers = Offer.Open(Kind);
        packs.Show([.. offers.Index()], (cell, offer) =>
        {
            cell.IsFirst = offer.Index == 0;
            cell.Show(offer.Item, () => SceneObject.GetComponentInParent<EventHub>()?.Leave());
        });
        var box = offers.SelectMany(static offer => offer.Rewards).FirstOrDefault(static thing => thing.type == 0);
        content.Show((Tables.KaiFuRewardBox.GetBeanById(box?.id ?? -1)?.RewardSet).Rewards());
    }
}
