using Screens.Shared;

namespace Screens.Defence;

/// <summary>Packs that come by cart while the tribe is attacked, one after another.</summary>
public sealed class BuLuoGiftCode : WareTab
{
    internal static Offer? Now => Offer.Of(Save.GetNowBuLuoGiftID());

    protected override EventPage About => new((DefenceEdition.Now ?? DefenceEdition.First).Battle, "守卫部落礼包", Rules: "部落礼包规则");

    protected override Ware? Ware => Now;
}

/// <summary>A box for supplies, and one that opens by itself once there is enough merit.</summary>
public sealed partial class BuLuoGongXunCode : WareTab
{
    [View] private Label BoxRewardText = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private ButtonCtrl mRewardBoxBtn = null!;
    [View] private RedNodeCtrl mRewardBoxRed = null!;

    protected override EventPage About => new(Edition.Battle, "战功豪礼", "功勋豪礼广告语", "部落功勋豪礼规则");

    protected override Ware? Ware => Of(Edition.Gifts);

    private static DefenceEdition Edition => DefenceEdition.Now ?? DefenceEdition.First;

    private static FestivalWare? Box => Of(Edition.Supplies);

    protected override void OnInit()
    {
        base.OnInit();
        mRewardBoxBtn.onClick = static () =>
        {
            if (Box is not { } box)
                return;
            if (box is { CanBuy: true, Price.IsShort: false })
                box.Take();
            else
                box.Rewards[0].Tell();
        };
    }

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        if (Box is not { Rewards: [var gift, ..] } box || box.Row.ConsumeSet.Costs() is not [var price, ..])
            return;
        BoxRewardText.Text = gift.Name();
        (mProgress.max, mProgress.current) = (price.count, (int)Math.Min(price.count, Save.CurrencyData[price.id]));
        mRewardBoxBtn.SetEnable(box.Left != 0);
        mRewardBoxRed.SetType(RedNodeType.eWarning);
        mRewardBoxRed.SetValue(box is { CanBuy: true, Price.IsShort: false });
    }

    private static FestivalWare? Of(int shop) => Tables.FestivalShop.GetAllBeans().Find(row => row.ShopType == shop) is { } row ? new(row) : null;
}
