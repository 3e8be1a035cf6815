using ClientLogic.Data;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Interfaces;
using Mvc.Patterns;
using static Game.Ui.EquipInfoModuleProxy;

namespace Screens.Equipment;

/// <summary>Everything about one item, and what the player can do with it.</summary>
public sealed partial class EquipInfoUICtrl : MediatorCtrlBase
{
    private const int OpenSound = 1000013;
    private const int Coloured = 3; // gems of greater types

    [View] private Canvas mCanvas = null!;
    [View] private Label mTitleCtrl = null!, Text_Quality = null!, Text_ExpInfo = null!, Text_EquipInfo = null!, Text_Info = null!, Text_Wear = null!, mStarUpText = null!;
    [View] private SceneObject equipparent = null!, attributeParent = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Mask = null!, Button_Wear = null!, mStarUpBtn = null!;
    [View] private RedNodeCtrl mStarUpRed = null!;

    private Transfer? mTransfer;
    private EquipOneCtrl? mEquipCtrl;
    private EquipAttributes attributes = null!;

    private static LocalSave Save => LocalSave.Instance;

    private LocalSave.EquipOne? Equip => mTransfer?.one;

    private DItem? Item => mTransfer?.ditem is { } item && item.IsValid() ? item : null;

    private bool IsEquip => Equip?.PropType == (int)EquipType.eEquip;

    public override void OnLanguageChange()
    {
        mStarUpText.Text = Text("增强");
        UpdateUI();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (bOpened && notification.Name is Game.App.NotifyConst.PUB_UI_UPDATE_CURRENCY or Game.App.NotifyConst.Use_ItemBox_OnCall or Game.App.NotifyConst.On_EquipLock_Update_OnCall)
            UpdateUI();
    }

    protected override void OnInit()
    {
        attributes = new(attributeParent);
        ClosePanelAction = Button_Close.onClick = Button_Mask.onClick = Leave;
        Button_Wear.onClick = Wear;
        mStarUpBtn.onClick = OpenStars;
        UIResourceCreator.Instance.GetEquip(equipparent.Transform, cell =>
        {
            mEquipCtrl = cell;
            UpdateUI();
        });
    }

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(OpenSound);
        mTransfer = Facade.Instance.RetrieveProxy(NAME)?.Data as Transfer ?? mTransfer;
        mCanvas.OverrideSorting = mTransfer is { LayerNum: >= 1 };
        mCanvas.SortingOrder = Math.Max(0, mTransfer?.LayerNum ?? 0);
        if (Equip is { } equip && Item is { } item)
            (equip.OpenSoltNum, equip.GemList, equip.DItemData) = (item.ItemSlots.OpenSlotNum, item.ItemSlots.ItemIDList, item);
        UpdateUI();
    }

    private void UpdateUI()
    {
        if (Equip is not { } equip)
            return;
        (mTitleCtrl.Text, Text_Quality.Text, Text_Info.Text) = (equip.NameOnlyString, equip.QualityString, equip.InfoString);
        Text_ExpInfo.Text = !IsEquip || equip.Position < 0 ? "" : equip.Position == 0 ? Text($"武器类型名称{equip.Type}") : Text($"装备部位名称{equip.Position}");
        Text_EquipInfo.Text = IsEquip ? Level(equip) : $"{Text("EquipUI_Count")}{Save.GetPropByID(equip.EquipID)?.Count ?? 0}";
        if (mEquipCtrl is { } cell)
        {
            cell.Init(equip);
            cell.SetButtonEnable(false);
            cell.SetCountShow(mTransfer!.IsShowCount && !IsEquip);
        }

        attributeParent.SetActive(IsEquip);
        if (IsEquip)
            attributes.Show(equip, Item, Item?.Star ?? 0);
        ShowButtons(equip);
    }

    /// <summary>The level of the place where it is worn, or would be.</summary>
    private string Level(LocalSave.EquipOne equip)
    {
        var level = mTransfer!.IsOtherPlayer ? mTransfer.OtherLevelNum : equip.IsWear ? Save.GetEquipSlotLevel(equip.WearIndex) : -1;
        return level < 0 ? "" : $"{Text("EquipUI_Level")}{level + 1}";
    }

    private void ShowButtons(LocalSave.EquipOne equip)
    {
        // LATER: buying, opening, comparing, locking and dismantling, which need windows and answers of their own
        var isOwn = IsEquip && Item is not null && mTransfer is { IsOtherPlayer: false, IsHideAllBtn: false };
        var canWear = isOwn && mTransfer is { type: InfoType.eNormal, IsShowWearParent: true, wearcallback: not null } && (equip.IsWear ? isShowWear() : IsCanWearByColorGem());
        Button_Wear.SceneObject.SetActive(canWear);
        Text_Wear.Text = Text(equip.IsWear ? "EquipUI_ButtonUnwear" : "EquipUI_ButtonWear") + (equip.IsWear ? "(GM)" : "");
        mStarUpBtn.SceneObject.SetActive(isOwn && mTransfer is { IsShowStarUpBtn: true, type: not InfoType.eBuy } && WindowUI.IsBuilt(WindowID.WindowID_EquipStarUpNew));
        UpdateRedNode(mStarUpRed, isOwn && Save.EquipCanStarUp(equip), RedNodeType.eWarning);
    }

    /// <summary>Players change what they wear; only accounts that the server marks take it off.</summary>
    private static bool isShowWear() => LocalSave.Model.AccountAuth != 0;

    /// <summary>Of each kind of coloured gems the hero wears one.</summary>
    private bool IsCanWearByColorGem()
    {
        var worn = Save.GetWearColorGemTypeList();
        return worn.Count == 0 || !Item!.ItemSlots.ItemIDList.GetBuf().Take(Item.ItemSlots.OpenSlotNum)
            .Any(gem => LocalModelManager.Instance.Equip_equip.GetBeanById((int)gem) is { Type: > Coloured } row && worn.Contains(row.Type));
    }

    private void Wear()
    {
        var wear = mTransfer?.wearcallback;
        Leave();
        wear?.Invoke();
    }

    private void OpenStars()
    {
        var arguments = new StarUpModuleProxy(new() { one = Equip, ditem = Item });
        WindowUI.CloseWindow(WindowID.WindowID_EquipInfo);
        WindowUI.ShowWindow(WindowID.WindowID_EquipStarUpNew, arguments);
    }

    private void Leave()
    {
        mTransfer?.closecallback?.Invoke();
        WindowUI.CloseWindow(WindowID.WindowID_EquipInfo);
    }

    private static string Text(string id) => LanguageManager.Instance.GetLanguageByTID(id);
}
