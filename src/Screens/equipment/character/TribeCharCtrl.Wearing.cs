using System.Numerics;
using Game.Battle;

namespace Screens.Equipment;

/// <summary>Items fly to their places. One that fits anywhere waits until the player picks a place.</summary>
public sealed partial class TribeCharCtrl
{
    private const float Lift = 0.5f, Lowest = 350, Highest = 1080;

    [View] private Transform wearctrlpos = null!;

    private readonly WearFlight flight = new();
    private EquipOneCtrl? clickEquip;

    /// <summary>A place is pressed.</summary>
    public void OnClickWearAdd(int index)
    {
        if (mPageIndex != pageState.Wear)
            ChoosePlace(index);
        else if (flight.State == UIState.eWear && Place(index) is { } picked && flight.Cell is { equipdata: { } waiting } cell)
            Fly(waiting, picked, cell.Transform.Position, UIState.eWearing);
        else if (flight.State == UIState.eNormal && Place(index) is { equipdata: not null, ctrl: { } worn })
            UpdateChooseEquip(worn);
    }

    /// <summary>The player wants to know more about an item.</summary>
    public void UpdateChooseEquip(EquipOneCtrl cell)
    {
        GameLogic.Hold.Guide.mEquip.CurrentOver(1);
        clickEquip = cell;
        OnClickInfo();
    }

    /// <summary>The information window has changed the item.</summary>
    public void UpgradeCallBack()
    {
        UpdateAttribute();
        UpdateEquipsList();
        foreach (var place in mEquipBGList)
            place.UpdateBGShow((int)mPageIndex);
    }

    public void OnClickInfo()
    {
        if (!GetScrolling() && clickEquip?.equipdata is { } equip)
            WindowUI.ShowWindow(WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(new() { one = equip, updatecallback = UpgradeCallBack, wearcallback = WearCallBack }));
    }

    /// <summary>The information window says: wear it, or take it off.</summary>
    public void WearCallBack() => WornPlaces.WearOrTakeOff(clickEquip, OnClickWear, OnClickUnwear);

    public void OnClickWear()
    {
        if (clickEquip?.equipdata is not { } equip || flight.Cell is not { } flying)
            return;
        var from = clickEquip.Transform.Position;
        if (equip.Position >= 0)
        {
            if (Place(equip.Position) is { } place)
                Fly(equip, place, from, UIState.eEmptyWearing);
            return;
        }

        flight.Lay(equip, from);
        ChangeState(UIState.eWear, false);
        mSequencePool.Get().Change(Lift, part => flying.Transform.Position = Vector3.Lerp(from, wearctrlpos.Position, part));
    }

    public void OnClickUnwear()
    {
        if (clickEquip?.equipdata is not { } equip || Place(equip.WearIndex) is not { } place || !WornPlaces.HasBagRoom())
            return;
        place.Unwear(wearctrlpos.Position, static worn => Save.EquipUnwear(worn?.WearIndex ?? -1));
        place.MissAdd();
        SoundManager.Instance?.PlayUI(Sounds.Tip);
    }

    /// <param name="force">Also in the middle of a flight.</param>
    public void ChangeState(UIState next, bool force)
    {
        if (!flight.Change(next, force))
            return;
        foreach (var place in mEquipBGList)
        {
            place.ShowAdd(next == UIState.eWear);
            place.SetButtonEnable(next == UIState.eWear || place.GetIsWear() || mPageIndex != pageState.Wear);
        }
    }

    public bool GetScrolling() => mScrollRectBase.Velocity.LengthSquared() >= 1e-10f;

    /// <summary>A press beside everything puts back what waits for a place.</summary>
    private void OnClickScrollView()
    {
        if (flight.State == UIState.eWear)
            ChangeState(UIState.eNormal, false);
    }

    private void Fly(LocalSave.EquipOne equip, EquipBGCtrl place, Vector3 from, UIState how)
    {
        if (flight.Cell is not { } flying || flight.State is UIState.eWearing or UIState.eEmptyWearing)
            return;
        SoundManager.Instance?.PlayUI(Sounds.Tip);
        place.Unwear(wearctrlpos.Position);
        ChangeState(how, false);
        flight.Lay(equip, from);
        mSequencePool.Get().Wear(flying, equip, from, place, 1).Call(() => ChangeState(UIState.eNormal, true));
    }
}
