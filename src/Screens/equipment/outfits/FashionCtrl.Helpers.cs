using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// The page for outfits that help. If a promoted outfit is put into one of the places here, the hero has its skill without wearing it.
/// </summary>
public sealed partial class FashionCtrl
{
    private const int SlotHeroEffectId = 10009010, SlotSelectEffectId = 10009011, SlotUnlockEffectId = 10009012;
    private const int None = -1; // tells the server to empty a place

    [View] private ButtonCtrl SetFightSlotBtn = null!, CloseSlotParentBtn = null!;
    [View] private Label SetFightSlotText = null!, FashionNameText = null!, slotInfoText = null!, slotDescText = null!;
    [View] private FashionFuZhuOne FightSlotItem = null!;
    [View] private SceneObject Slots = null!;

    /// <summary>The light behind the outfit that was put into its place last.</summary>
    private readonly EffectLoader slotSelectEffect = new();

    private readonly EffectLoader slotHeroEffect = new(), slotUnlockEffect = new();
    private CopiedCells<FashionFuZhuOne> slotItems = null!;

    private bool CanHelp => IsPromoted && !IsWorn;

    /// <summary>The place of an outfit in the plan that is shown; -1 for none.</summary>
    public int GetSlotIndex(int id) => plannedOutfits.IndexOf(id);

    /// <summary>Called when the server has filled or emptied a place of the plan in use.</summary>
    public void On_FashionSlotSelect(int slotIndex, int fashionID)
    {
        if (isPlanChangeShown)
            ShowPlanWhenComplete();
        else
            ShowSlot(slotIndex, fashionID);
    }

    public void On_FashionSlotUnlock(int slotIndex)
    {
        if (CellAt(slotIndex) is not { } cell)
            return;
        cell.SetUnlock();
        slotUnlockEffect.PlayUIEffect(SlotUnlockEffectId, cell.Transform);
    }

    private FashionFuZhuOne? CellAt(int slotIndex) => slotItems.Shown.FirstOrDefault(cell => cell.SlotIndex == slotIndex);

    private void ShowSlot(int slotIndex, int fashionID)
    {
        InitPlanData();
        foreach (var cell in slotItems.Shown)
            cell.SelectItem(plannedOutfits.ElementAtOrDefault(cell.SlotIndex));
        var filledCell = fashionID > 0 && GetSlotIndex(fashionID) == slotIndex ? CellAt(slotIndex) : null;
        slotSelectEffect.Show(filledCell is not null, SlotSelectEffectId, filledCell?.SelectEffectTran);
        InitFashionList(playsEffect: false);
    }

    /// <summary>Takes the worn outfit out of its place, as it cannot help while it is worn.</summary>
    private void FreePlaceOfWornOutfit()
    {
        if (shownPlan != Save.Plans.OutfitPlan || Box.UseFashionID <= 0)
            return;
        var slot = GetSlotIndex(Box.UseFashionID);
        if (slot >= 0)
            Save.base_lg.Fashion_UnLockSlot(slot, None);
    }

    private void ShowHelperButton()
    {
        SetFightSlotBtn.SetEnable(CanHelp);
        SetFightSlotText.Text = Text(GetSlotIndex(chosenID) >= 0 ? "下阵" : "上阵");
    }

    private void ToggleHelper()
    {
        var slot = GetSlotIndex(chosenID);
        if (slot < 0)
        {
            OpenHelpers();
            return;
        }

        PutOutfit(slot, None);
        SoundManager.Instance?.PlayUI(Sounds.Paw);
    }

    private void OpenHelpers()
    {
        ShowPage(FashionShangZhenParent);
        planChangeEffect.StopLoad();
        planActivatedEffect.StopLoad();
        plans.Show(shownPlan, Save.Plans.OutfitPlan);
        mHeroCtrl.Show(false);
        ShowWornOutfit();
        ShowPlaces();
    }

    /// <summary>Shows the hero in the outfit that he wears.</summary>
    private void ShowWornOutfit()
    {
        if (Rows.GetBeanById(Math.Max(1, Box.UseFashionID)) is { } worn)
            Dress(FightSlotHeroCtrl, worn);
        slotHeroEffect.PlayUIEffect(SlotHeroEffectId, FightSlotHeroCtrl.Transform.Parent);
    }

    private void ShowPlaces()
    {
        slotSelectEffect.StopLoad();
        slotUnlockEffect.StopLoad();
        var places = Tables.FashionSlot.GetAllBeans().Select(static slot => slot.ID);
        slotItems.Show([.. places], (cell, slot) =>
        {
            cell.Init(slot, () => ChoosePlace(slot), ShowMain);
            if (Box.AsssistOpenFlag[slot])
                cell.SetUnlock();
            else
                cell.SetLock();
            cell.SelectItem(plannedOutfits.ElementAtOrDefault(slot));
        });
    }

    /// <summary>Puts the chosen outfit into a place, if it can help.</summary>
    private void ChoosePlace(int index)
    {
        var oldSlot = GetSlotIndex(chosenID);
        if (!CanHelp || oldSlot == index)
            return;
        if (oldSlot >= 0)
            PutOutfit(oldSlot, None);
        PutOutfit(index, chosenID);
    }

    /// <summary>Fills or empties a place. The server only knows the plan in use.</summary>
    private void PutOutfit(int slot, int fashionID)
    {
        if (shownPlan == Save.Plans.OutfitPlan)
        {
            Save.base_lg.Fashion_UnLockSlot(slot, fashionID);
            return;
        }

        SetFashionPlanData(slot, Math.Max(0, fashionID));
        ShowSlot(slot, fashionID);
    }
}
