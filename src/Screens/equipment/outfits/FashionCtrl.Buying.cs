/*
 * Drives the buttons that obtain the chosen outfit, put it on and take it off. An outfit is owned,
 * unlockable by an item in the bag, or for sale, and both the drawing and the click work this out
 * anew from its level, the bag and the pay type. ShowUnlockButton draws the state; the click
 * handlers send a request at once or go through Buy, which asks before anything is paid. Nothing
 * here changes the outfit itself, so the buttons show a new state when ShowUnlockButton runs
 * again.
 */
using ClientLogic.Data;
using Com.Define;
using Game.App;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// The button that buys an outfit, puts it on and takes it off. Another button buys it a second time, which pays for its promotion.
/// </summary>
public sealed partial class FashionCtrl
{
    /// <summary>How an outfit is sold.</summary>
    private const int SoldForMoney = 0, SoldForCurrency = 1, WonInEvent = 2;

    private const int OutfitOrderKind = 2; // a kind of orders in the store

    [View] private ButtonCtrl UnLockBtn = null!, ExtraBuyBtn = null!;
    [View]
    private Label UnLockText = null!, UnLockPrice = null!, DisCountText = null!,
        ExtraPriceText = null!, ExtraBuyBtnText = null!, DisCountText2 = null!;
    [View] private RedNodeCtrl UnLockRed = null!;
    [View] private SceneObject UnLockColour = null!, DisCountObj = null!, DisCountObj2 = null!, ExtraBuyParent = null!, EnergyParent = null!;

    private readonly EnergyTag energy = new();

    /// <summary>Whether an outfit can be bought a second time, which brings what its promotion costs.</summary>
    public static bool IsFashionCanExtraBuy(int fashionID)
    {
        // An unknown id, or a QualityLevel below 2, means there is no promotion to pay for.
        if (Rows.GetBeanById(fashionID) is not { QualityLevel: >= 2 } row)
            return false;
        // With QualityLevel 2, stage 0 and the flag not set, the answer is yes. Once the flag is
        // set it is no, whatever the stage.
        return !Box.FashionBuyFlag[fashionID] && Save.Wardrobe.StageOf(fashionID) < row.QualityLevel;
    }

    /// <summary>Whether the price is marked as reduced. Only some stores do that.</summary>
    public static bool IsShowSpecialDisCount(int fashionID) =>
        Rows.GetBeanById(fashionID) is { PayType: SoldForMoney, OldPrice: > 0 } row
            && row.PriceSet2 != row.OldPrice && GameConfig.ShowsFallenPrices();

    private static List<LocalSave.RewardData> PriceOf(Fashion_fashion row)
    {
        // Entries with an amount below 1 do not count as a price, so the list can end up empty.
        var prices = row.PriceSet1.Where(static price => price.Value >= 1);
        return [.. prices.Select(static price => LocalSave.RewardData.OfCurrency(price.Key, price.Value))];
    }

    private static string EventTextOf(Fashion_fashion row) => Text("时装解锁描述3", Text($"时装解锁活动_{row.ID}"));

    private static string ProductOf(Fashion_fashion row) => row.SKUAndroid ?? "";

    private static string StorePriceText(Fashion_fashion row)
    {
        var usualPrice = Text("元", ValueHelper.ConvertToString(row.PriceSet2));
        return Prices.ColorLeaves(GameConfig.GetSkuInfo(GameConfig.GetSKUPrefix(ProductOf(row)), "qlocalePrice", usualPrice), row.PriceSet2);
    }

    /// <summary>The item in the bag that unlocks an outfit without a purchase; null for none.</summary>
    private static DItem? UnlockItemOf(Fashion_fashion row) =>
        Pieces.BagItems.FirstOrDefault(item => Pieces.RowOf(item)?.OutfitId == row.ID);

    private void ShowUnlockButton(Fashion_fashion row)
    {
        var isOwned = LevelOf(row.ID) > 0;
        // The item in the bag counts only while the outfit is not owned, so exactly one of
        // isOwned, isWon and isForSale is true.
        var isWon = !isOwned && UnlockItemOf(row) is not null;
        var isForSale = !isOwned && !isWon;
        // Only a price in currency is checked against what the player has. Outfits for money or
        // from an event count as payable, so their button stays enabled and the click leads to the
        // question or the message.
        var isPayable = row.PayType != SoldForCurrency || Save.Missing(PriceOf(row)).Count == 0;
        UnLockText.Text = Text(isOwned ? WearingText(row) : "解锁");
        UnLockColour.SetActive(!IsWorn); // nobody needs to take it off
        UnLockPrice.Text = isForSale ? SalesText(row) : "";
        UnLockBtn.SetEnable(!isForSale || isPayable, PriceOf(row));
        var hasNeverWorn = Save.CustomData[(int)ClientLogic.GameCommon.CUSTOM_DATA_LIST_DEFINE.IsWearFashion] != 1;
        // The mark on an owned outfit invites the player to wear one for the first time; it is
        // gone for all outfits once the saved entry is 1.
        var waitsForFirstWear = isOwned && !IsWorn && hasNeverWorn;
        UpdateRedNode(UnLockRed, isWon || waitsForFirstWear, RedNodeType.eWarning);
        // The "or" belongs to the pattern, so isOwned and IsFashionCanExtraBuy apply to both pay
        // types. Outfits won in an event do not get this button.
        ExtraBuyParent.SetActive(isOwned && row.PayType is SoldForMoney or SoldForCurrency && IsFashionCanExtraBuy(row.ID));
        ExtraPriceText.Text = PriceText(row);
        ExtraBuyBtn.SetEnable(isPayable, PriceOf(row));
        var isReduced = IsShowSpecialDisCount(row.ID);
        DisCountObj.SetActive(isForSale && isReduced);
        DisCountObj2.SetActive(isOwned && isReduced);
        DisCountText.Text = DisCountText2.Text = Text("折后");
        energy.Show(EnergyParent, isForSale ? row.OtherReward : null);
    }

    /// <summary>
    /// An outfit with several bodies can be taken off only while the worn body is shown. Worn in
    /// body 0 with body 1 on show, the button offers to put it on, and OnClickUnLock then sends
    /// body 1. Both methods must keep the same condition.
    /// </summary>
    private string WearingText(Fashion_fashion row)
    {
        var isTakenOff = IsWorn && (row.CharID.Count < 2 || shownBody == WornBody);
        return isTakenOff ? "卸下" : "穿戴";
    }

    /// <summary>What an outfit costs, or where it comes from.</summary>
    private static string SalesText(Fashion_fashion row) => row.PayType switch
    {
        SoldForMoney => StorePriceText(row),
        SoldForCurrency => AttributeTexts.Join(Text("消耗"), Prices.Write(PriceOf(row))),
        WonInEvent => EventTextOf(row),
        _ => "",
    };

    /// <summary>
    /// Gives the bare price, while SalesText may put words around it, because the questions set it
    /// into sentences of their own.
    /// </summary>
    private static string PriceText(Fashion_fashion row) =>
        row.PayType == SoldForMoney ? StorePriceText(row) : Prices.Write(PriceOf(row));

    private void OnClickUnLock()
    {
        if (SelectedOutfit is not { } row)
            return;
        // The order matters: an item in the bag is used up before a purchase is offered, so nobody
        // pays for an outfit already won. The last two branches are for owned outfits; one with a
        // single body sends -1 in place of a body.
        if (LevelOf(row.ID) == 0 && UnlockItemOf(row) is { } unlockItem)
            Save.base_lg.Item_UseItem((long)unlockItem.ItemGUID, itemNum: 1, selectIndex: 0);
        else if (LevelOf(row.ID) == 0)
            Buy(row, Text(row.PayType == SoldForMoney ? "时装解锁描述2" : "时装解锁描述", PriceText(row)));
        else if (row.CharID.Count > 1)
            Save.base_lg.Fashion_Use(row.ID, !IsWorn || shownBody != WornBody, shownBody);
        else
            Save.base_lg.Fashion_Use(row.ID, !IsWorn, -1);
    }

    private void OnClickExtraBuy()
    {
        if (SelectedOutfit is { PayType: SoldForMoney or SoldForCurrency } row && IsFashionCanExtraBuy(row.ID))
            Buy(row, Text("是否花费%s1，购买%s2？", PriceText(row), Text(row.Name ?? "")));
    }

    private static void Buy(Fashion_fashion row, string question)
    {
        // A currency price that the player cannot cover matches no case, so nothing happens. An
        // outfit won in an event ignores the question and shows where it comes from.
        switch (row.PayType)
        {
            case SoldForMoney:
                Questions.Ask(question, () => Pay(row));
                break;
            case SoldForCurrency when Save.Missing(PriceOf(row)).Count == 0:
                Questions.Ask(question, () => Save.base_lg.Fashion_Buy(row.ID));
                break;
            case WonInEvent:
                Questions.ShowMessage(EventTextOf(row));
                break;
        }
    }

    /// <summary>
    /// Hands the order to the scripts as a charge event. The amount is PriceSet2 from the row, not
    /// the text that the player saw in the question.
    /// </summary>
    private static void Pay(Fashion_fashion row) =>
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE, 0, row.PriceSet2,
            Text(row.Name ?? ""), row.ID, ProductOf(row), -1, -1, OutfitOrderKind);
}
