using Screens.Shared;

namespace Screens.Seasons;

/// <summary>
/// A page that two tabs of a season share. One shows two stalls, one for each kind of the season's medals. The other lists the blessings
/// that the player has found and can activate.
/// </summary>
public partial class SaiJiDuiHuanCode : SeasonPage
{
    [View] private SceneObject DuiHunBtnParent = null!, CurrencyParent = null!, DuiHuanCopyItem = null!;
    [View] private Toggle DuiHunBtn1 = null!, DuiHunBtn2 = null!;
    [View] private Label DuiHunBtnText1 = null!, DuiHunBtnText2 = null!, CurrNumText1 = null!,
        CurrNumText2 = null!, AdditionDescText = null!, ChangeTipText = null!;
    [View] private Image DuiHunImg1 = null!, DuiHunImg2 = null!, CurrencyIcon1 = null!, CurrencyIcon2 = null!;
    [View] private SaiJiDuiHuanInfinity mDuiHuanInfinity = null!;

    private int shop;

    /// <summary>Whether the blessings are shown, and not the stalls.</summary>
    public bool ShowsBlessings { get; set; }

    /// <summary>The blessing that was just activated, whose row plays an effect once; -1 for none.</summary>
    public int NowEnabledID { get; set; } = -1;

    protected override EventPage PageInfo => new(Edition.Season);

    private bool IsOffSeason => Edition.Phase is not (SeasonPhase.Played or SeasonPhase.Eve);

    private List<FestivalShop> ExchangeOffers => OpenOffers(Edition.ExchangeShop);

    private List<FestivalShop> BlessingOffers => OpenOffers(Edition.BlessingShop);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        DuiHunBtnText1.Text = Text("勇士徽章兑换");
        DuiHunBtnText2.Text = Text("酋长徽章兑换");
        AdditionDescText.Text = ShowsBlessings ? Text("赛季祝福文字描述") : "";
        ChangeTipText.Text = IsOffSeason ? Text("休赛结束后清空") : "";
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.On_SaiJiAdditionUpdate_OnCall)
            NowEnabledID = notification.Body is int blessingID and > 0 ? blessingID : -1;
        base.OnHandleNotification(notification);
    }

    protected override void OnInit()
    {
        base.OnInit();
        DuiHunBtn1.ValueChanged = isOn => SwitchShop(isOn, Edition.ExchangeShop);
        DuiHunBtn2.ValueChanged = isOn => SwitchShop(isOn, Edition.BlessingShop);
        ShowMedal(Currency.CourageMedals, DuiHunImg1, CurrencyIcon1);
        ShowMedal(Currency.ChiefMedals, DuiHunImg2, CurrencyIcon2);
    }

    protected override void OnOpen()
    {
        DuiHunBtnParent.SetActive(!ShowsBlessings);
        CurrencyParent.SetActive(!ShowsBlessings);
        DuiHunBtn1.SceneObject.SetActive(ExchangeOffers.Count > 0);
        DuiHunBtn2.SceneObject.SetActive(BlessingOffers.Count > 0);
        shop = ExchangeOffers.Count > 0 ? Edition.ExchangeShop : Edition.BlessingShop;
        DuiHunBtn1.SetQuietly(shop == Edition.ExchangeShop);
        DuiHunBtn2.SetQuietly(shop != Edition.ExchangeShop);
        base.OnOpen();
    }

    protected override void OnClose()
    {
        base.OnClose();
        NowEnabledID = -1;
    }

    protected override void Fill(bool isOpening)
    {
        if (ShowsBlessings)
            ShowBlessings(isOpening);
        else
            ShowStall(isOpening);
    }

    private static void ShowMedal(int medal, params ReadOnlySpan<Image> pictures)
    {
        foreach (var picture in pictures)
            SpriteManager.GetUICommon(Tables.Currency_Info.GetBeanById(medal)?.Icon ?? "", picture);
    }

    private void ShowStall(bool scrollsToTop)
    {
        CurrNumText1.Text = Save.CurrencyData[Currency.CourageMedals].ToString();
        CurrNumText2.Text = Save.CurrencyData[Currency.ChiefMedals].ToString();
        mDuiHuanInfinity.Show(DuiHuanCopyItem, OpenOffers(shop), (row, offer) => row.Show(offer, Edition), scrollsToTop, ShopRow.IsGone);
    }

    private void ShowBlessings(bool scrollsToTop)
    {
        var newBlessingID = NowEnabledID;
        NowEnabledID = -1;
        mDuiHuanInfinity.Show(DuiHuanCopyItem, Edition.BlessingTable(Tables).GetAllBeans(), (row, blessing) =>
        {
            row.Show(blessing, isNew: blessing.ID == newBlessingID);
            newBlessingID = blessing.ID == newBlessingID ? -1 : newBlessingID;
        }, scrollsToTop, isDone: static blessing => Save.RunData.SeasonAdditionActiveFlagList[blessing.Flag]);
    }

    /// <summary>The offers of a stall whose events are open now.</summary>
    private static List<FestivalShop> OpenOffers(int shop) =>
        [.. ShopRow.Offers(shop).Where(static offer => Save.IsCarnivalOpen(offer.CarnivalID)).OrderBy(static offer => offer.IdSort)];

    private void SwitchShop(bool isOn, int newShop)
    {
        if (!isOn || shop == newShop)
            return;
        shop = newShop;
        Fill(isOpening: true);
    }
}

public sealed class SaiJiDuiHuan2Code : SaiJiDuiHuanCode;
