using Com.Define;
using Game.App;
using Game.Ui;

namespace Game.Save;

/// <summary>The offers for the player, and the calls that open their windows.</summary>
public sealed partial class LocalSave
{
    /// <summary>What offers ask about the player.</summary>
    public Buyer Buyer => new(LocalModelManager.Instance, RunData, RunData.BuildList,
        CustomData, Model.Level, Vip.FirstCharge.FirstChargeTime != uint.MaxValue,
        GetServerOpenTime(), TimeAPI.GetTime(), GameConst.BundleIdentifier);

    /// <summary>What gold costs the player.</summary>
    public GoldRates GoldRates => new(LocalModelManager.Instance, RunData);

    /// <inheritdoc cref="OpenOffers"/>
    public OpenOffers Offers => new(this);

    /// <summary>Whether the event is open in which the village thanks the player for chapters that he has won.</summary>
    public bool IsChaoZhiHuiKuiOpen()
    {
        var day = GameConfigValue(Tuning.ThanksDay);
        return day >= 0 && GameConfigValue(Tuning.ThanksJourney) >= 0
            && GetOpenDayNum() >= day - 1 && CustomData[PlayerSlot.ThanksOffered] > 0;
    }

    /// <summary>Opens the window that says that first purchases bring more again.</summary>
    public void OpenChargeResetTipsPanel() => Notice.Send(NotifyConst.Windows.StallReset);

    public void ShowForwardGift3(bool isCompareBuyCount) => ShowOffers(OpenOffers.Weekend, isCompareBuyCount);

    public void ShowGiftCardPanel(bool isCompareBuyCount, List<int>? idList = null) =>
        ShowOffers(OpenOffers.Cards, isCompareBuyCount, idList);

    internal static int GameConfigValue([IdOf("Config_config")] int id) => LocalModelManager.Instance.Config_config.GetValue<int>(id);

    private void ShowOffers(int kind, bool withoutSoldOut, List<int>? chosen = null)
    {
        var offers = chosen ?? Offers.OpenIdsOf(kind, withoutSoldOut);
        Notice.Send(NotifyConst.Windows.Offers,
            new ForwardGiftProxy.Transfer { PreciseIDList = offers, IsShowSureTips = withoutSoldOut }, kind);
    }
}
