using Game.App;
using Game.Battle;
using static Game.Ui.EquipInfoModuleProxy;

namespace Screens.Equipment;

/// <summary>Chooses the buttons, which depend on the item, on where it is, and on the screen that has opened the window.</summary>
public sealed partial class EquipInfoUICtrl
{
    /// <summary>The width of the row of buttons, by their number.</summary>
    private const float OneButtonWidth = 300, TwoButtonsWidth = 480, FullWidth = 580;

    private const float ButtonHeight = 92;

    /// <summary>How much wider the best button is than each of the others.</summary>
    private const float BestButtonShare = 1.8f;

    [View]
    private ButtonCtrl Button_Wear = null!, Button_Buy = null!, Button_Lock = null!,
        mContrastBtn = null!, mStarUpBtn = null!, mDecomposeBtn = null!, ElderPrevBtn = null!;
    [View]
    private Label Text_Wear = null!, Text_Buy = null!, Text_IsMax = null!,
        mContrastText = null!, mStarUpText = null!, mDecomposeText = null!, ElderPrevBtnText = null!;
    [View] private SceneObject mButtonParent = null!;
    [View] private Image LockBtnImg = null!;
    [View] private RedNodeCtrl mStarUpRed = null!;
    [View] private GoldTextCtrl mBuyGold = null!;

    private bool IsResult => transfer.IsElderForgeBack || transfer.IsSkillShiftBack;

    private bool IsMoveBetweenBoxes => transfer.IsSwapToCangKu || transfer.IsSwapToBag;

    /// <summary>Whether the screen that has opened the window needs a single button, so that there are no others.</summary>
    private bool HasSingleAction => IsResult || IsMoveBetweenBoxes || transfer.IsFormulaReward || transfer.ElderEquipCallBack is not null;

    private bool CanLock => Kind == EquipType.eEquip && OwnedItem is not null
        && !IsResult && !IsMoveBetweenBoxes && !transfer.IsHideAllBtn && !transfer.IsOtherPlayer;

    private bool IsLocked => OwnedItem?.Locker.IsLock(Pieces.PlayersLock) == true;

    private void NameButtons()
    {
        Text_Buy.Text = Text("EquipUI_Buy");
        mStarUpText.Text = Text("增强");
        mDecomposeText.Text = Text("分解");
        ElderPrevBtnText.Text = Text("远古属性预览");
        EquipAttrText.Text = Text("装备属性");
        SultAttrText.Text = Text("套装属性");
    }

    private void ShowButtons(LocalSave.EquipOne equip)
    {
        var mainLabel = MainLabel(equip);
        Text_Wear.Text = mainLabel ?? "";
        Button_Wear.SetEnable(IsMoveBetweenBoxes || Kind != EquipType.eBuildGains || Save.Village.Has(equip.data!.WorkplaceId));
        mContrastText.Text = Text(IsResult ? "确定" : "对比");
        var isForSale = transfer is { type: InfoType.eBuy, buy_itemone: not null };
        var isUpgradable = Kind == EquipType.eEquip && OwnedItem is not null
            && !transfer.IsOtherPlayer && !transfer.IsHideAllBtn && !HasSingleAction && !isForSale;
        var count = Show(
            (Button_Wear, mainLabel is not null),
            (Button_Buy, isForSale && transfer.IsShowWearParent),
            (mContrastBtn, IsResult || CanCompare(equip)),
            (mStarUpBtn, isUpgradable && transfer.IsShowStarUpBtn),
            (mDecomposeBtn, CanDecompose(equip, isUpgradable)));
        mButtonParent.SetActive(count > 0);
        Emphasize(BestUse(equip));
        var width = count switch { 1 => OneButtonWidth, 2 => TwoButtonsWidth, _ => FullWidth };
        ((RectTransform)mButtonParent.Transform).Size = new(width, ButtonHeight);
        var canBeAncient = AncientTexts.EquipCanForgeElder(equip.EquipID, AncientTexts.ForgingRecipe, AncientTexts.PromotionRecipe);
        ElderPrevBtn.SceneObject.SetActive(canBeAncient && !IsResult);
        Text_IsMax.Text = Kind == EquipType.eEquip && equip is { IsWear: true, IsMax: true } && !transfer.IsOtherPlayer
            ? Text("已达最大等级")
            : "";
        if (isUpgradable && !equip.IsWear)
            GameLogic.Hold.Guide.mEquip.GoNext(2, Button_Wear.Transform as RectTransform,
                OnMainButton, WindowID.WindowID_EquipInfo, WindowID.WindowID_Main);
        ShowStarMark();
        ShowLock();
        if (isForSale)
            ShowPrice(transfer.buy_itemone!);
    }

    /// <summary>The button for what the player should do with the item now.</summary>
    private ButtonCtrl BestUse(LocalSave.EquipOne equip)
    {
        if (!mDecomposeBtn.SceneObject.ActiveSelf || !Button_Wear.SceneObject.ActiveSelf)
            return Array.Find([Button_Wear, mStarUpBtn, mContrastBtn], static button => button.SceneObject.ActiveSelf) ?? mDecomposeBtn;
        if (Save.Upgrades.IsBetterThanWorn(OwnedItem!))
            return Button_Wear;
        if (!IsLocked && EquipDecomposeUICtrl.IsSpare(equip))
            return mDecomposeBtn;
        return mContrastBtn.SceneObject.ActiveSelf ? mContrastBtn : Button_Wear;
    }

    /// <summary>Makes a button large and gives it its colour. The others are small and plain.</summary>
    private void Emphasize(ButtonCtrl best)
    {
        foreach (var button in (ReadOnlySpan<ButtonCtrl>)[mDecomposeBtn, mContrastBtn, mStarUpBtn, Button_Wear])
        {
            button.SceneObject.FindDeep("Best")!.SetActive(button == best);
            button.SceneObject.GetComponent<LayoutItem>()!.Flex = button == best ? BestButtonShare : 1;
        }
    }

    private void ShowPrice(IOffer offer)
    {
        mBuyGold.SetCurrencyType(Save.GetCurrencyID(offer.PriceType));
        mBuyGold.SetValue(offer.Price);
        mBuyGold.SetTextRed(Save.CurrencyData[offer.PriceType] < offer.Price);
    }

    private void ShowLock()
    {
        Button_Lock.SceneObject.SetActive(CanLock);
        SpriteManager.GetBattle(IsLocked ? "001" : "Forge20", LockBtnImg);
        mDecomposeBtn.SetEnable(!CanLock || !IsLocked);
    }

    private void ShowStarMark() => UpdateRedNode(mStarUpRed, CanStarUp(), RedNodeType.eWarning);

    private bool CanStarUp() => Kind == EquipType.eEquip && Save.Upgrades.CanRaiseStar(EquipData);

    /// <summary>The text on the main button; null when the item needs no such button.</summary>
    private string? MainLabel(LocalSave.EquipOne equip)
    {
        if (IsResult || transfer.IsFormulaReward)
            return Text("前往查看");
        if (IsMoveBetweenBoxes)
            return Text(transfer.IsSwapToCangKu ? "放入仓库" : "放入背包");
        if (Kind == EquipType.eEquip)
            return MainLabelOfEquipment(equip);
        if (!IsOwn || !transfer.IsShowWearParent)
            return null;
        return Kind switch
        {
            EquipType.eRewardBox => Text("开启"),
            EquipType.eSecretItem or EquipType.eBuildGains => Text("使用"),
            EquipType.eFashion => CanActivateFashion(equip) ? Text("激活") : null,
            _ => equip.EquipID == GameConfig.GetValue<int>(Tuning.RenameCard) ? Text("使用") : null,
        };
    }

    private string? MainLabelOfEquipment(LocalSave.EquipOne equip)
    {
        if (transfer.ElderEquipCallBack is not null)
            return Text("放入");
        if (transfer.IsHideAllBtn)
            return transfer.RemoveClickAction is null ? null : Text("EquipUI_ButtonUnwear");
        if (transfer is not { type: InfoType.eNormal, IsOtherPlayer: false, IsShowWearParent: true, wearcallback: not null })
            return null;
        if (equip.IsWear)
            return CanTakeOff() ? Text("EquipUI_ButtonUnwear") + "(GM)" : null;
        return CanWearWithItsGems() ? Text("EquipUI_ButtonWear") : null;
    }

    /// <summary>Whether the hero wears another piece in its place.</summary>
    private bool CanCompare(LocalSave.EquipOne equip)
    {
        if (Kind != EquipType.eEquip || HasSingleAction || (equip.IsWear && !transfer.IsOtherPlayer))
            return false;
        return Save.Equipment().ItemAt(equip.Position) is { EquipID: > 0 } worn && worn.ItemGUID != equip.ItemGUID;
    }

    private bool CanDecompose(LocalSave.EquipOne equip, bool isUpgradable)
    {
        if (IsBrightGem && !transfer.IsPreview && OwnedItem is not null)
            return true;
        return isUpgradable && transfer.IsShowDecomposeBtn && !equip.IsWear;
    }

    /// <summary>Whether the player can take a piece off. Only game masters can; others put on another piece.</summary>
    private static bool CanTakeOff() => LocalSave.Model.AccountAuth != 0;

    /// <summary>Whether the hero can wear the piece with its bright gems, as he can wear only one gem of each bright kind.</summary>
    private bool CanWearWithItsGems()
    {
        var worn = Save.Upgrades.WornGemKinds();
        if (worn.Count == 0 || OwnedItem is not { } item)
            return true;
        var gems = item.ItemSlots.ItemIDList.GetBuf().Take(item.ItemSlots.OpenSlotNum);
        return !gems.Select(static gem => Tables.Equip_equip.GetBeanById((int)gem))
            .Any(gem => gem is not null && GemTexts.IsBright(gem) && worn.Contains(gem.Type));
    }

    private static bool CanActivateFashion(LocalSave.EquipOne item)
    {
        var id = Save.GetTableRowData("Equip_equip", item.EquipID)?.GetSubInt("ExtParamSet", "[时装ID]", -1) ?? -1;
        return id != -1 && !Save.RunData.FashionBox.FashionList.ToArray().Any(owned => owned.Key == id && owned.Value > 0);
    }

    /// <summary>Shows or hides each button.</summary>
    /// <returns>How many buttons are shown.</returns>
    private static int Show(params ReadOnlySpan<(ButtonCtrl Button, bool IsShown)> buttons)
    {
        var count = 0;
        foreach (var (button, isShown) in buttons)
        {
            button.SceneObject.SetActive(isShown);
            if (isShown)
                count++;
        }

        return count;
    }
}
