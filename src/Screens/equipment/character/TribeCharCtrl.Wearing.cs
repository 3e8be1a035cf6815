using System.Numerics;
using Game.Battle;
using Screens.Home;

namespace Screens.Equipment;

/// <summary>Items fly to their places. One that fits anywhere waits until the player picks a place.</summary>
public sealed partial class TribeCharCtrl
{
    private const int WearSound = 1000007;
    private const float Lift = 0.5f, Lowest = 350, Highest = 1080;

    [View] private Transform wearctrlpos = null!;

    private EquipOneCtrl? mClickEquip, mWearCtrl;
    private UIState state;

    public enum UIState
    {
        eNormal = 0,
        eWear = 1,
        eWearing = 2,
        eEmptyWearing = 3,
    }

    /// <summary>A place is pressed.</summary>
    public void OnClickWearAdd(int index)
    {
        if (mPageIndex != pageState.Wear)
            ChoosePlace(index);
        else if (state == UIState.eWear && Place(index) is { } picked && mWearCtrl?.equipdata is { } waiting)
            Fly(waiting, picked, mWearCtrl.Transform.Position, UIState.eWearing);
        else if (state == UIState.eNormal && Place(index) is { equipdata: not null, ctrl: { } cell })
            UpdateChooseEquip(cell);
    }

    /// <summary>The player wants to know more about an item.</summary>
    public void UpdateChooseEquip(EquipOneCtrl cell)
    {
        GameLogic.Hold.Guide.mEquip.CurrentOver(1);
        mClickEquip = cell;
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

    public void OnClickLevel() => OnClickInfo();

    public void OnClickInfo()
    {
        if (!GetScrolling() && mClickEquip?.equipdata is { } equip)
            WindowUI.ShowWindow(WindowID.WindowID_EquipInfo, new EquipInfoModuleProxy(new() { one = equip, updatecallback = UpgradeCallBack, wearcallback = WearCallBack }));
    }

    /// <summary>The information window says: wear it, or take it off.</summary>
    public void WearCallBack()
    {
        if (mClickEquip?.equipdata is not { } equip)
            return;
        if (equip.IsWear)
            OnClickUnwear();
        else
            OnClickWear();
    }

    public void OnClickWear()
    {
        if (mClickEquip?.equipdata is not { } equip || mWearCtrl is not { } flying)
            return;
        var from = mClickEquip.Transform.Position;
        if (equip.Position >= 0)
        {
            if (Place(equip.Position) is { } place)
                Fly(equip, place, from, UIState.eEmptyWearing);
            return;
        }

        Lay(flying, equip, from);
        ChangeState(UIState.eWear, false);
        mSequencePool.Get().Change(Lift, part => flying.Transform.Position = Vector3.Lerp(from, wearctrlpos.Position, part));
    }

    public void OnClickUnwear()
    {
        if (mClickEquip?.equipdata is not { } equip || Place(equip.WearIndex) is not { } place)
            return;
        if (Save.mEquip.equipbag_box.GetIdleNum() == 0)
        {
            TipsUIManager.Instance.ShowByTID("背包已满");
            return;
        }

        place.Unwear(wearctrlpos.Position, static worn => Save.EquipUnwear(worn?.WearIndex ?? -1));
        place.MissAdd();
        SoundManager.Instance?.PlayUI(WearSound);
    }

    /// <param name="force">Also in the middle of a flight.</param>
    public void ChangeState(UIState next, bool force)
    {
        if (state == next || !force && state is UIState.eEmptyWearing or UIState.eWearing)
            return;
        state = next;
        if (next == UIState.eNormal)
            mWearCtrl?.SceneObject.SetActive(false);
        foreach (var place in mEquipBGList)
        {
            place.ShowAdd(next == UIState.eWear);
            place.SetButtonEnable(next == UIState.eWear || place.GetIsWear() || mPageIndex != pageState.Wear);
        }
    }

    /// <summary>Holds the bag, and the pages around it, or lets them go.</summary>
    public void SetScrollEnable(bool value)
    {
        mScrollRectBase.UseDrag = value;
        if (mScrollRectBase.SceneObject.GetComponent<MainUIScrollRectInsideCtrl>() is { anotherScrollRect: { } pages })
            pages.UseDrag = value;
    }

    /// <summary>Brings the chosen piece to where a thumb does not cover it.</summary>
    public void UpdateChooseCardScrollView()
    {
        if (mClickEquip is not { } cell)
            return;
        var (screen, hidden) = (Singletons.Get<UiScreen>().Size.Y, mScrollRectBase.Content!.Size.Y - mScrollRectBase.Rect.Size.Y);
        var at = (cell.Transform.Position.Y / screen + 0.5f) * GameLogic.DesignHeight;
        var way = (Math.Clamp(at, Lowest, Highest) - at) * screen / GameLogic.DesignHeight;
        if (way != 0 && hidden > 0)
            mScrollRectBase.Goto(Math.Clamp(mScrollRectBase.VerticalPosition - way / hidden, 0, 1), playanimation: true);
    }

    public bool GetScrolling() => mScrollRectBase.Velocity.LengthSquared() >= 1e-10f;

    /// <summary>A press beside everything puts back what waits for a place.</summary>
    private void OnClickScrollView()
    {
        if (state == UIState.eWear)
            ChangeState(UIState.eNormal, false);
    }

    private void Fly(LocalSave.EquipOne equip, EquipBGCtrl place, Vector3 from, UIState how)
    {
        if (mWearCtrl is not { } flying || state is UIState.eWearing or UIState.eEmptyWearing)
            return;
        SoundManager.Instance?.PlayUI(WearSound);
        place.Unwear(wearctrlpos.Position);
        ChangeState(how, false);
        Lay(flying, equip, from);
        mSequencePool.Get().Wear(flying, equip, from, place, 1).Call(() => ChangeState(UIState.eNormal, true));
    }

    private static void Lay(EquipOneCtrl flying, LocalSave.EquipOne equip, Vector3 from)
    {
        flying.SceneObject.SetActive(true);
        flying.Init(equip);
        flying.SetButtonEnable(false);
        (flying.Transform.Position, flying.Transform.LocalScale) = (from, Vector3.One);
    }
}
