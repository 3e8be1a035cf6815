using Screens.Shared;

namespace Screens.Offers;

public sealed class RecommendGoodsItem2 : WareCard;

/// <summary>After some defeats a pedlar comes by. He sells his things one by one, or the whole tray.</summary>
public sealed partial class RecommendGoodsUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, DescText = null!, LeftTimeText = null!, AllBuyBtnText = null!;
    [View] private ButtonCtrl CloseBtn = null!;
    [View] private SceneObject mItemParent = null!;
    [View] private RecommendGoodsItem2 mCopyItem3 = null!;
    [View] private WareCard AllBuyParent = null!;

    private readonly Countdown clock = new();
    private CopiedCells<RecommendGoodsItem2> cells = null!;

    private static LocalSave Save => LocalSave.Instance;

    public override void OnLanguageChange() => (TitleText.Text, DescText.Text, AllBuyBtnText.Text) = (Text("恭喜遇到了部落游商"), Text("部落游商描述"), Text("全部购买"));

    public override void OnHandleNotification(Mvc.Interfaces.INotification notification) => Show();

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = Leave;
        cells = new(mCopyItem3, mItemParent);
    }

    protected override void OnOpen()
    {
        Show();
        clock.Start(Math.Max(0, Save.PreciseGiftLeftTime4()), left => LeftTimeText.Text = Save.UpdateTimeText(left, false));
    }

    protected override void OnClose() => clock.Stop();

    private static void Leave() => WindowUI.CloseWindow(WindowID.WindowID_RecommendGoodsUI);

    private void Show()
    {
        List<Offer> tray = [.. Save.Buyer.PedlarOffers.Select(static id => Offer.Of(id)).OfType<Offer>().Where(static offer => offer.SecondsLeft > 0)];
        AllBuyParent.SceneObject.SetActive(tray.Count > 0);
        if (tray is not [.. var single, var all])
            return;
        cells.Show(single, static (cell, offer) => cell.Show(offer, Leave));
        AllBuyParent.Show(all, Leave);
    }
}
