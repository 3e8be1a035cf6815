using Game.App;
using Screens.Shared;

namespace Screens.Passes;

/// <summary>The sheet that sells the elite pass.</summary>
public sealed partial class JingYingUICtrl
{
    private const int ProductRow = 151, WarningDaysRow = 152; // of the configuration
    private const int CardEffect = 10008196;

    [View] private SceneObject BuyCardParent = null!, EnergyParent = null!, DisCountObj = null!, BuyCardEffectTran = null!;
    [View] private ButtonCtrl BuyCardCloseBtn = null!, BuyCardCloseBtn2 = null!, BuyBtn = null!;
    [View] private Label BuyCardTitle = null!, AccessText = null!, BuyCardTips = null!, BuyBtnText = null!;

    private readonly EffectLoader cardLight = new();
    private readonly EnergyTag energy = new();
    private Sheet cardSheet = null!;

    private static Shop_Shop? Offer => Tables.Shop_Shop.GetBeanById(Tables.Config_config.GetValue<int>(ProductRow));

    private static string Price => Offer is { } offer ? PriceTag.Of(offer).CurrentText : "";

    private void InitCard()
    {
        cardSheet = new(BuyCardParent, BuyCardCloseBtn2) { Closed = cardLight.StopLoad };
        BuyCardCloseBtn.onClick = cardSheet.Close;
        UnLockBtn.onClick = () =>
        {
            cardSheet.Open();
            cardLight.PlayUIEffect(CardEffect, BuyCardEffectTran.Transform);
        };
        BuyBtn.onClick = Buy;
    }

    private void CloseCard() => cardSheet.Close();

    private void WriteCard()
    {
        BuyCardTitle.Text = Text("精英通行证");
        AccessText.Text = Text("精英通行证权限说明",
            GameConfig.PrivilegeOf(Privilege.FreeHunts), GameConfig.PrivilegeOf(Privilege.Renewals),
            GameConfig.PrivilegeOf(Privilege.Stamina), GameConfig.PrivilegeOf(Privilege.StaminaPurchases),
            GameConfig.PrivilegeOf(Privilege.Harvest) / 100); // from ten-thousandths to per cent
        BuyCardTips.Text = Text("精英通行证购买提示");
        ShowCard();
    }

    private void ShowCard()
    {
        var isBought = PassKind.Elite.HasPaidLane;
        UnLockText.Text = Text(isBought ? "已开通" : "启用");
        BuyBtn.SetEnable(!isBought);
        BuyBtnText.Text = isBought ? Text("已开通") : Price;
        DisCountObj.SetActive(!isBought && Save.Packs.HasFallenPrice(Tables.Config_config.GetValue<int>(ProductRow)));
        energy.Show(EnergyParent, isBought ? null : Offer?.OtherReward);
        if (isBought)
            cardSheet.Close();
    }

    /// <summary>Buys the pass. If the pass ends soon, the player is warned and asked first.</summary>
    private static void Buy()
    {
        if (PassKind.Elite.HasPaidLane || Offer is not { } offer)
            return;
        if (SecondsLeft >= Tables.Config_config.GetValue<int>(WarningDaysRow) * TimeAPI.Day)
            BuyCard();
        else
            Ask(Text("通行证重置时间提示", Amounts.TimeLeft(SecondsLeft)), BuyCard);

        void BuyCard() => Save.OnCharge(offer.ID, (int)Com.Define.UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE);
    }
}
