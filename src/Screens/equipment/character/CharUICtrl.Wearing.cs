namespace Screens.Equipment;

/// <summary>Items fly to their places and are worn there.</summary>
public sealed partial class CharUICtrl
{
    private readonly WearFlight flight = new();
    private EquipOneCtrl? clickEquip;

    /// <summary>Whether the player has asked to wear an item before the cell that flies was loaded.</summary>
    private bool wearsSoon;

    /// <summary>The information window says: wear it, or take it off.</summary>
    public void WearCallBack() => WornPlaces.WearOrTakeOff(clickEquip, OnClickWear, OnClickUnwear);

    public void OnClickUnwear()
    {
        if (clickEquip?.equipdata is not { } equip || !WornPlaces.HasBagRoom())
            return;
        Save.EquipUnwear(equip.WearIndex);
        SoundManager.Instance?.PlayUI(Sounds.Tip);
    }

    public void OnClickWear()
    {
        if (flight.State != UIState.eNormal || clickEquip?.equipdata is not { Position: >= 0 } equip
            || mEquipBGList.Find(slot => slot.index == equip.Position) is not { } target)
            return;
        if (flight.Cell is not { } flying)
        {
            wearsSoon = true;
            return;
        }

        wearsSoon = false;
        SoundManager.Instance?.PlayUI(Sounds.Tip);
        var from = clickEquip.Transform.Position;
        target.Unwear(from);
        ChangeState(UIState.eEmptyWearing, false);
        flight.Lay(equip, from);
        Tweens.New().Wear(flying, equip, from, target, CellScale).Call(() => ChangeState(UIState.eNormal, true));
    }

    /// <summary>Called when a place is pressed.</summary>
    public void OnClickWearAdd(int index)
    {
        if (mEquipBGList.Find(place => place.index == index) is not { } slot)
            return;
        if (IsOfPlaces)
            ChooseSlot(index);
        else if (slot.GetIsWear() && flight.State == UIState.eNormal && slot.ctrl is { } cell)
            UpdateChooseEquip(cell);
    }

    /// <param name="force">Also in the middle of a flight.</param>
    public void ChangeState(UIState next, bool force) => flight.Change(next, force);

    private void InitWears()
    {
        foreach (var slot in mEquipBGList)
            slot.SetClick(OnClickWearAdd);
        flight.Load(window.Transform, () =>
        {
            if (wearsSoon)
                OnClickWear();
        });
    }
}
