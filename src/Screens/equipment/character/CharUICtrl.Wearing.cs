namespace Screens.Equipment;

/// <summary>Puts items on and takes them off. An item flies to its place.</summary>
public sealed partial class CharUICtrl
{
    /// <summary>How many more pieces the bag must have before the player is asked about all of them.</summary>
    private const int MinPiecesForOffer = 2;

    private readonly WearFlight flight = new();
    private EquipOneCtrl? clickedCell;
    private LocalSave.EquipOne? clickedItem; // the cell may show another item by the time the player decides

    /// <summary>Set when the player puts on an item before the flying cell is loaded. The item flies once the cell is there.</summary>
    private bool wearsWhenLoaded;

    private int strengthBefore;

    /// <summary>Whether the player has decided since he came here whether he wants to wear all better pieces at once.</summary>
    private bool hasDecidedOnAll;

    /// <summary>Called by the window that describes an item: puts the item on, or takes it off.</summary>
    public void WearCallBack() => WornPlaces.WearOrTakeOff(clickedItem, WearFirst, OnClickUnwear);

    public void OnClickUnwear()
    {
        if (clickedItem is not { } equip || !WornPlaces.CheckBagRoom())
            return;
        Save.EquipUnwear(equip.WearIndex);
        SoundManager.Instance?.PlayUI(Sounds.Tip);
    }

    public void OnClickWear()
    {
        if (flight.State != UIState.eNormal || clickedCell is null || clickedItem is not { Position: >= 0 } equip
            || mEquipBGList.Find(slot => slot.index == equip.Position) is not { } target)
            return;
        if (flight.Cell is not { } flying)
        {
            wearsWhenLoaded = true;
            return;
        }

        wearsWhenLoaded = false;
        SoundManager.Instance?.PlayUI(Sounds.Tip);
        var startPosition = clickedCell.Transform.Position;
        target.Unwear(startPosition);
        ChangeState(UIState.eEmptyWearing, isForced: false);
        flight.PlaceAt(equip, startPosition);
        Tweens.New().Wear(flying, equip, startPosition, target, CellScale).Call(() =>
        {
            ChangeState(UIState.eNormal, isForced: true);
            Tweens.After(PowerUpdateCtrl.AnswerSeconds, () =>
            {
                if (!OffersOthers())
                    ShowNewStrength();
            });
        });
    }

    /// <summary>Called when a place is pressed.</summary>
    public void OnClickWearAdd(int index)
    {
        if (mEquipBGList.Find(place => place.index == index) is not { } slot)
            return;
        if (IsPlaceTab)
            ChooseSlot(index);
        else if (slot.GetIsWear() && flight.State == UIState.eNormal && slot.ctrl is { } cell)
            UpdateChooseEquip(cell);
    }

    /// <param name="isForced">Whether the state also changes in the middle of a flight.</param>
    public void ChangeState(UIState newState, bool isForced) => flight.TryChangeState(newState, isForced);

    private void WearFirst()
    {
        strengthBefore = Save.Equipment().Strength;
        OnClickWear();
    }

    private void FollowAdviceToWear()
    {
        if (flight.State != UIState.eNormal)
            return;
        strengthBefore = Save.Equipment().Strength;
        WearAllBetter();
    }

    /// <summary>Puts on all that makes the hero stronger.</summary>
    private void WearAllBetter()
    {
        Advice.Show(step: null, static _ => { }); // asking twice would take the pieces off again
        clickedCell = null;
        foreach (var piece in Save.Upgrades.PlanOutfit())
        {
            var equip = Save.GetEquipOneByDitem(piece, isWear: false);
            Save.EquipWear(equip, equip.Position);
        }

        SoundManager.Instance?.PlayUI(Sounds.Tip);
        ShowNewStrength();
    }

    /// <summary>If several other pieces are better than what is worn too, asks the player whether he wants to wear them all.</summary>
    private bool OffersOthers()
    {
        var isFirstPiece = Save.mEquip.GetWearEquips().Count <= 1; // a lesson still shows him around
        var wantsWeaker = Save.Equipment().Strength < strengthBefore;
        if (!IsOpen || hasDecidedOnAll || isFirstPiece || wantsWeaker)
            return false;
        var otherCount = Save.Upgrades.PlanOutfit().Count;
        if (otherCount < MinPiecesForOffer)
            return false;
        hasDecidedOnAll = true;
        Questions.Ask(Text("全部穿上更好的装备？", otherCount), WearAllBetter, ShowNewStrength);
        return true;
    }

    private void ShowNewStrength() => PowerUpdateCtrl.ShowChange(strengthBefore, mHeroCtrl.Cheer);

    private void InitWears()
    {
        foreach (var slot in mEquipBGList)
            slot.SetClick(OnClickWearAdd);
        flight.Load(window.Transform, () =>
        {
            if (wearsWhenLoaded)
                OnClickWear();
        });
    }
}
