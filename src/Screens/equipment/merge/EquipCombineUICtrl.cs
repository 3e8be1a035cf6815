/*
 * Lets the player fill the merge slots from a list, then raises the main piece with the summed
 * ExpNum of the others. OnOpen loads the pieces; a tap on a cell either empties its slot or flies
 * the piece to a free one, and ShowChosen then redraws guide, button and list. The slots in
 * mCombineParent are the shared state from which the cells get their marks and locks. Combine
 * works out the result, empties the slots and opens the result window, which calls InitUI when it
 * closes.
 */
using System.Numerics;
using Screens.Rewards;

namespace Screens.Equipment;

/// <summary>
/// Merges pieces of equipment: one gets better, and the others are used up. The window only shows this on copies of the pieces, and
/// does not ask the server.
/// </summary>
[Window(WindowID.WindowID_EquipCombine, "EquipCombineUIPanel", Layer = eFront, IsPop = false)]
public sealed partial class EquipCombineUICtrl : MediatorCtrlBase
{
    private const int MaxCombinCount = 5;
    private const float FlightSeconds = 0.3f, ButtonSeconds = 0.3f;

    [View] private Label Text_Title = null!, Text_Guide = null!, Text_Combine = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Combine = null!;
    [View] private EquipCombineParent mCombineParent = null!;
    [View] private EquipCombineInfinity mInfinity = null!;
    [View] private EquipCombineOne copyone = null!, mPlayOne = null!;
    [View] private SceneObject mMaskparent = null!;

    private List<LocalSave.EquipOne> pieces = [];
    private Sequence? flying;

    private bool HasMainPiece => mCombineParent.GetIndex(0) >= 0;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("EquipUI_CombineTitle");
        Text_Combine.Text = Text("EquipUI_Combine");
        ShowChosen();
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_EquipCombine);
        Button_Combine.onClick = Combine;
        mCombineParent.OnCombineDown = OnCombineDown;
        mInfinity.copyItem = copyone.SceneObject;
        mInfinity.updatecallback = UpdateChildCallBack;
        mInfinity.Init(0);
    }

    protected override void OnOpen()
    {
        SdkManager.send_event_equip_combine("show", equipment: 0, result: "", reason: "");
        pieces = Save.mEquip.GetNoGemEquips(withWorn: false);
        InitUI();
    }

    protected override void OnClose()
    {
        flying?.Kill();
        EquipCombineProxy.Arguments?.onClose?.Invoke();
    }

    private void InitUI()
    {
        mMaskparent.SetActive(false);
        mCombineParent.Show(false);
        mInfinity.SetItemCount(pieces.Count);
        ShowChosen();
    }

    private void ShowChosen()
    {
        // One piece beside the main one is enough for the button; the slots need not be full.
        // Before the first merge there are no indices at all, which also counts as empty.
        var isReady = !mCombineParent.IsEmpty();
        var step = HasMainPiece ? 1 : 0;
        if (isReady)
            step = 2;
        Text_Guide.Text = Text($"combine_guide_{step}");
        ShowCombineButton(isReady);
        mInfinity.Refresh();
    }

    private void ShowCombineButton(bool isShown)
    {
        // Read before SetActive, so that the button grows only when it was hidden and not on every
        // redraw.
        var isNew = isShown && !Button_Combine.SceneObject.ActiveSelf;
        Button_Combine.SceneObject.SetActive(isShown);
        if (isNew)
            Tweens.New().EndWith(this).Grow(Button_Combine.Transform, ButtonSeconds, Ease.OutBack);
    }

    private void UpdateChildCallBack(int index, EquipCombineOne cell)
    {
        if (pieces.ElementAtOrDefault(index) is not { } piece)
            return;
        cell.SceneObject.Name = $"Item{index}";
        cell.Init(index, piece);
        // Must follow Init, which sets the index that choose_index looks up and also clears mark
        // and lock. If slot 2 holds list index 7, the cell for 7 gets slot 2; a cell in no slot
        // gives -1, which GetChoose turns into null.
        cell.SetChoose(mCombineParent.GetChoose(mCombineParent.choose_index(cell)));
        cell.SetLock(HasMainPiece && !mCombineParent.can_choose(cell));
        cell.OnButtonClick = OnClickCell;
    }

    private void OnClickCell(EquipCombineOne cell)
    {
        if (cell.mChoose is { } slot)
        {
            OnCombineDown(slot);
        }
        else if (!HasMainPiece)
        {
            // Reserves slot 0 before the flight, so HasMainPiece is already true and ShowChosen
            // locks the pieces of other places. The slots themselves appear only on landing.
            mCombineParent.init_data(MaxCombinCount, cell);
            ShowChosen();
            Fly(cell, 0, () => mCombineParent.Init(MaxCombinCount, cell));
        }
        else if (mCombineParent.can_choose(cell) && !mCombineParent.Is_Full())
        {
            Fly(cell, mCombineParent.FindEmpty(), () => mCombineParent.ChooseOne(cell));
        }
    }

    private void Fly(EquipCombineOne cell, int slot, Action onLanded)
    {
        var from = cell.Transform.Position;
        var to = mCombineParent.GetPosition(slot);
        mMaskparent.SetActive(true);
        mPlayOne.Init(cell.mIndex, cell.mData);
        // Init enables the button again, so this has to come after it.
        mPlayOne.SetButtonEnable(false);
        flying = Tweens.New().EndWith(this);
        flying.Change(FlightSeconds, progress => mPlayOne.Transform.Position = Vector3.Lerp(from, to, progress)).Call(() =>
        {
            mMaskparent.SetActive(false);
            onLanded();
            ShowChosen();
        });
    }

    /// <summary>Takes a piece out of its slot. If it is the piece that gets better, all slots are emptied.</summary>
    private void OnCombineDown(EquipCombineChooseOne slot)
    {
        if (slot.mIndex == 0)
            mCombineParent.Show(false);
        else
            mCombineParent.down_one(slot.mIndex);
        ShowChosen();
    }

    private void Combine()
    {
        if (mCombineParent.Main is not { } main)
            return;
        SdkManager.send_event_equip_combine("click", equipment: 0, result: "", reason: "");
        // Taken before InitUI below, which empties the slots.
        var materials = mCombineParent.Materials;
        var exp = materials.Sum(static material => material.ExpNum);
        // BreakNeedExp is read anew after each QualityUp. If it stayed at 2, an exp of 5 would
        // fall to 3 and then 1, giving two steps. The check for more than 0 keeps a piece that
        // needs nothing from looping without spending exp.
        while (main is { BreakNeedExp: > 0, QualityCanUp: true } && exp >= main.BreakNeedExp)
        {
            exp -= main.BreakNeedExp;
            main.QualityUp();
        }

        SdkManager.send_event_equipment("GET", main.EquipID, count: 1,
            Save.GetEquipSlotLevel(main.WearIndex), EquipSource.EEquip_Combine, coins: 0);
        SdkManager.send_event_equip_combine("end", main.EquipID, "success", reason: "");
        var result = new EquipCombineUpProxy.Transfer { equip = main, onClose = InitUI };
        materials.ForEach(material => result.AddMatUniqueID(material.UniqueID ?? ""));
        InitUI();
        WindowUI.ShowWindow(WindowID.WindowID_EquipCombineUp, new EquipCombineUpProxy(result));
    }
}
