using Screens.Shared;

namespace Screens.Defence;

/// <summary>The page with packs that are sold one after the other while the tribe is attacked.</summary>
public sealed class BuLuoGiftCode : WareTab
{
    internal static Offer? CurrentOffer => Offer.Of(Save.Offers.CurrentDefencePack);

    protected override EventPage PageInfo =>
        new((DefenceEdition.Now ?? DefenceEdition.First).Battle, "守卫部落礼包", Rules: "部落礼包规则标题", RuleText: "部落礼包规则文字描述");

    protected override Ware? Ware => CurrentOffer;

    /// <summary>Shows the pack. When the attackers have gone, the window turns to another page.</summary>
    protected override void Fill(bool isOpening)
    {
        if (DefenceEdition.Now is { IsBattleOpen: true })
            base.Fill(isOpening);
        else
            SceneObject.GetComponentInParent<EventHub>()?.OpenAsked();
    }
}

/// <summary>The page with a box for supplies, and a greater one that the player gets once he has enough merit.</summary>
public sealed partial class BuLuoGongXunCode : WareTab
{
    private const int BoxEffect = 10009125, BoughtEffect = 10009121;

    [View] private Label BoxRewardText = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private ButtonCtrl mRewardBoxBtn = null!;
    [View] private RedNodeCtrl mRewardBoxRed = null!;
    [View] private Transform BoxImg = null!;

    private readonly EffectLoader boxEffect = new(), boughtEffect = new();

    protected override EventPage PageInfo =>
        new(Edition.Battle, "战功豪礼", "功勋豪礼广告语", "部落功勋豪礼规则标题", RuleText: "部落功勋豪礼规则文字描述");

    protected override Ware? Ware => FindWare(Edition.GiftShop);

    private static DefenceEdition Edition => DefenceEdition.Now ?? DefenceEdition.First;

    private static FestivalWare? Box => FindWare(Edition.SupplyShop);

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        if (notification is not { Name: NotifyConst.On_Festival_DuiHuan_OnCall, Body: int offer })
            return;
        boughtEffect.Show(offer == FindWare(Edition.GiftShop)?.Row.ID, BoughtEffect, mCard.Transform);
    }

    protected override void OnClose()
    {
        base.OnClose();
        boxEffect.StopLoad();
        boughtEffect.StopLoad();
    }

    protected override void OnInit()
    {
        base.OnInit();
        mRewardBoxBtn.onClick = static () =>
        {
            if (Box is not { } box)
                return;
            if (box is { CanBuy: true, Price.IsTooHigh: false })
                box.Buy();
            else
                box.Rewards[0].Explain();
        };
    }

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        if (Box is not { Rewards: [var gift, ..] } box || box.Row.ConsumeSet.Costs() is not [var price, ..])
            return;
        BoxRewardText.Text = gift.NameOf();
        var merit = Save.CurrencyData[price.id];
        mProgress.Value = Math.Min(1, merit / (float)price.count);
        var isLeft = box.PurchasesLeft != 0;
        mProgress.SetText(isLeft ? Text("积分：%s1", $"{merit}/{price.count}") : Text("已领取"));
        mRewardBoxBtn.SetEnable(isLeft);
        boxEffect.Show(isLeft, BoxEffect, BoxImg, playSound: isOpening);
        mRewardBoxRed.ShowWarning(box is { CanBuy: true, Price.IsTooHigh: false });
    }

    private static FestivalWare? FindWare(int shop) => DefenceEdition.OfferOf(shop) is { } offer
        ? new(offer) { AsksBeforePaying = false, Sound = Sounds.Booty, IsEarned = true }
        : null;
}
