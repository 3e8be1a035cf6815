using ClientLogic.Data;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Interfaces;
using Mvc.Patterns;

namespace Screens.Equipment;

/// <summary>Equipment gets stars, and after the last one it becomes the next piece of its series.</summary>
public sealed partial class EquipStarUpNewUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, mEquipText = null!, mBagText = null!, EquipStarUpText = null!;
    [View] private ButtonCtrl mCloseBtn = null!;
    [View] private Toggle mEquipToggle = null!, mBagToggle = null!;
    [View] private StarUpEquipOneInfinity mSlotInfinity = null!, mBagInfinity = null!;

    private List<DItem> items = [];
    private LocalSave.EquipOne? mSelectEquip;
    private ulong StarUpGUID, StageUpGUID, mStageUpItemGUID;

    private static LocalSave Save => LocalSave.Instance;

    private bool IsBag => mBagToggle.IsOn;

    private DItemBox Box => IsBag ? Save.mEquip.equipbag_box : Save.mEquip.equipsuit_box;

    private StarUpEquipOneInfinity List => IsBag ? mBagInfinity : mSlotInfinity;

    public override void OnLanguageChange()
    {
        (TitleText.Text, mEquipText.Text, mBagText.Text) = (Text("增强"), Text("已装备"), Text("背包"));
        (EquipStarUpText.Text, StarUpPrevBtnText.Text) = (Text("升星"), Text("预览"));
        CreatrAttribute(0);
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (!bOpened || notification.Body is not DItem item)
            return;
        switch (notification.Name)
        {
            case NotifyConst.Equip_StarUp_OnCall:
                GameLogic.AttributeChangeTips();
                StarUpGUID = item.ItemGUID;
                Follow(item, 1);
                break;
            case NotifyConst.Equip_StageUp_OnCall when mStageUpItemGUID != 0:
                GameLogic.AttributeChangeTips();
                StageUpGUID = item.ItemGUID;
                Follow(item, 2);
                break;
            case NotifyConst.Remove_Gem_OnCall:
                List.Refresh();
                Say("宝石已卸下");
                break;
        }
    }

    protected override void OnInit()
    {
        ClosePanelAction = mCloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_EquipStarUpNew);
        ToggleAddOnValueChange(mEquipToggle, ShowPage);
        ToggleAddOnValueChange(mBagToggle, ShowPage);
        (StarUpBtn.onClick, StarUpPrevBtn.onClick) = (Upgrade, Preview);
        mExpProgress.text?.SceneObject.SetActive(false); // the window has a larger one
        // LATER: the tabs of sockets and of recasts
        Singletons.Get<Templates>().Load("UIPanel/MainUI/StarUp/EquipItemOne", cell =>
        {
            GameTools.SetParentNormal(cell, SceneObject);
            foreach (var list in (StarUpEquipOneInfinity[])[mSlotInfinity, mBagInfinity])
            {
                (list.copyItem, list.updatecallback) = (cell, Fill);
                list.Init(0);
            }

            GetEquipList();
        });
    }

    protected override void OnOpen()
    {
        WindowUI.CloseWindow(WindowID.WindowID_Currency);
        if (Facade.Instance.RetrieveProxy(StarUpModuleProxy.NAME)?.Data is StarUpModuleProxy.Transfer given)
            mSelectEquip = given.one;
        (mSelectEquip is { IsWear: false } ? mBagToggle : mEquipToggle).IsOn = true;
        GetEquipList();
        if (IsBag)
            mBagInfinity.ScrollToItem(Math.Max(0, items.FindIndex(item => item.ItemGUID == mSelectEquip?.ItemGUID)));
        CreatrAttribute(0);
    }

    protected override void OnClose()
    {
        items = [];
        mSelectEquip = null;
        StarUpGUID = StageUpGUID = mStageUpItemGUID = 0;
        expEffect.StopLoad();
        // Other screens show what has changed.
        Notice.Send(NotifyConst.Equip_StageUp_OnCall);
        WindowUI.ShowWindow(WindowID.WindowID_Currency);
    }

    private void ShowPage(bool on)
    {
        if (on && bOpened)
            GetEquipList();
    }

    /// <summary>Builds the list anew: all places with what is worn there, or the equipment in the bag, the best first.</summary>
    private void GetEquipList()
    {
        mSlotInfinity.SceneObject.SetActive(!IsBag);
        mBagInfinity.SceneObject.SetActive(IsBag);
        items = IsBag
            ? [.. from item in Save.GetHaveEquips(false)
                  let row = LocalModelManager.Instance.Equip_equip.GetBeanById((int)item.ItemID)
                  orderby row.Quality descending, row.SubQuality descending, row.StepLevel descending
                  select item]
            : Save.mEquip.GetWearEquips2();
        List.SetItemCount(items.Count);
    }

    private void Fill(int index, StarUpEquipOne cell)
    {
        if (items.ElementAtOrDefault(index) is not { } item)
            return;
        cell.SceneObject.Name = $"Item{index}";
        if (!item.IsValid())
        {
            cell.InitEquipBg(index);
            return;
        }

        cell.InitData(Save.GetEquipOneByDitem(item, !IsBag), item.ItemGUID == mSelectEquip?.ItemGUID);
        cell.OnClickCall = () => Select(item);
        if (item.ItemGUID == StarUpGUID)
            cell.PlayStarUpEffect();
        else if (item.ItemGUID == StageUpGUID)
            cell.PlayStageUpEffect();
        else
            return;
        StarUpGUID = StageUpGUID = 0;
    }

    private void Select(DItem item)
    {
        if (item.ItemGUID == mSelectEquip?.ItemGUID)
            return;
        mSelectEquip = Save.GetEquipOneByDitem(item, !IsBag);
        CreatrAttribute(0);
        List.Refresh();
    }

    /// <summary>The server has changed the chosen piece.</summary>
    private void Follow(DItem item, int flash)
    {
        mSelectEquip = Save.GetEquipOneByDitem(item, Save.mEquip.equipsuit_box.GetPosNum(item.ItemGUID) >= 0);
        List.Refresh();
        expEffect.PlayUIEffect(UpgradeEffect, mExpEffectTran);
        CreatrAttribute(flash);
    }

    private static void Say(string id) => WindowUI.ShowWindow(WindowID.WindowID_PopWindow,
        new PopWindowProxy(new() { title = Text("UICommon_Tip"), content = Text(id), isShowCanel = false, LayerNum = 240 }));

    private static string Text(string id, params ReadOnlySpan<object?> args) => LanguageManager.Instance.GetLanguageByTID(id, args);
}
