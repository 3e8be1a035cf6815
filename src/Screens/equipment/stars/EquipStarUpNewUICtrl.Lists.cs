using ClientLogic.Data;
using Game.Battle;

namespace Screens.Equipment;

/// <summary>The two lists of equipment to choose from: the worn pieces, by place, and those in the bag, with the best first.</summary>
public sealed partial class EquipStarUpNewUICtrl
{
    [View] private Label mEquipText = null!, mBagText = null!, EmptyText = null!;
    [View] private Toggle mEquipToggle = null!, mBagToggle = null!;
    [View] private StarUpEquipOneInfinity mSlotInfinity = null!, mBagInfinity = null!;

    private List<DItem> items = [];

    /// <summary>The pieces that have just got a star or a stage, whose cells still have to play an effect; 0 for none.</summary>
    private ulong newStarGuid, newStageGuid;

    private bool IsBagShown => mBagToggle.IsOn;

    private DItemBox Box => IsBagShown ? Save.mEquip.equipbag_box : Save.mEquip.equipsuit_box;

    private StarUpEquipOneInfinity List => IsBagShown ? mBagInfinity : mSlotInfinity;

    private void InitLists()
    {
        ToggleAddOnValueChange(mEquipToggle, ShowPage);
        ToggleAddOnValueChange(mBagToggle, ShowPage);
        Singletons.Get<Templates>().Load("UIPanel/MainUI/StarUp/EquipItemOne", cell =>
        {
            GameTools.SetParentNormal(cell, SceneObject);
            foreach (var list in (StarUpEquipOneInfinity[])[mSlotInfinity, mBagInfinity])
            {
                list.copyItem = cell;
                list.updatecallback = FillCell;
                list.Init(0);
            }

            ShowEquipment();
        });
    }

    private void OpenLists()
    {
        ShowPageOfChosen();
        ShowEquipment();
        ScrollToChosen();
    }

    private void ShowPageOfChosen() => (chosenPiece is { IsWear: false } ? mBagToggle : mEquipToggle).IsOn = true;

    private void ClearLists()
    {
        items = [];
        mSlotInfinity.SetItemCount(0);
        mBagInfinity.SetItemCount(0);
        newStarGuid = newStageGuid = 0;
    }

    private void ShowPage(bool isOn)
    {
        if (isOn && bOpened)
            ShowEquipment();
    }

    private void ShowEquipment()
    {
        mSlotInfinity.SceneObject.SetActive(!IsBagShown);
        mBagInfinity.SceneObject.SetActive(IsBagShown);
        items = IsBagShown
            ? [.. from item in Save.GetHaveEquips(withWorn: false)
                  let row = Tables.Equip_equip.GetBeanById((int)item.ItemID)
                  orderby row.Quality descending, row.SubQuality descending, row.StepLevel descending
                  select item]
            : Save.mEquip.GetWearEquips2();
        List.SetItemCount(items.Count);
        EmptyText.Text = IsBagShown && items.Count == 0 ? Text("暂未获得任何道具！") : "";
    }

    /// <summary>Scrolls to the chosen piece.</summary>
    private void ScrollToChosen()
    {
        if (IsBagShown)
            mBagInfinity.ScrollToItem(Math.Max(0, items.FindIndex(item => item.ItemGUID == chosenPiece?.ItemGUID)));
    }

    /// <summary>
    /// Puts a changed piece into the place of the old one. The list is only sorted again when it is built the next time.
    /// </summary>
    private void ReplaceItem(DItem changed, ulong oldGuid)
    {
        var index = items.FindIndex(item => item.ItemGUID == oldGuid);
        if (index >= 0)
            items[index] = changed;
        List.Refresh();
    }

    private void FillCell(int index, StarUpEquipOne cell)
    {
        if (items.ElementAtOrDefault(index) is not { } item)
            return;
        cell.SceneObject.Name = $"Item{index}";
        if (!item.IsValid())
        {
            cell.InitEquipBg(index);
            return;
        }

        cell.InitData(Save.GetEquipOneByDitem(item, !IsBagShown), item.ItemGUID == chosenPiece?.ItemGUID, isStarUp: true);
        cell.OnClickCall = () => Select(item);
        if (item.ItemGUID == newStarGuid)
            cell.PlayStarUpEffect();
        else if (item.ItemGUID == newStageGuid)
            cell.PlayStageUpEffect();
        else
            return;
        newStarGuid = newStageGuid = 0;
    }

    private void Select(DItem item)
    {
        // While an attempt to open a socket is shown, the player cannot choose another piece.
        if (item.ItemGUID == chosenPiece?.ItemGUID || !CanTryAgain)
            return;
        ConfirmRecastLoss(() =>
        {
            chosenPiece = Save.GetEquipOneByDitem(item, !IsBagShown);
            CreateAttribute();
            List.Refresh();
        });
    }
}
