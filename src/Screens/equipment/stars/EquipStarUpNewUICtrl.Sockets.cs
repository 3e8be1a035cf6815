namespace Screens.Equipment;

/// <summary>Sockets are opened by luck: each attempt costs, and a failed one makes the next more likely.</summary>
public sealed partial class EquipStarUpNewUICtrl
{
    private const float Suspense = 0.7f;

    [View] private SocketRow SoltRow = null!;
    [View] private Label SoltNumText = null!, SlotLockNum = null!, SlotLockDesc = null!;

    private Sequence? attempt;
    private int LastOpenSlotNum;

    /// <summary>Off while the last attempt is still shown.</summary>
    private bool IsCanOpenSlot => attempt is not { IsAlive: true };

    private void InitOpenSoltPanel()
    {
        var (equip, open, most) = (mSelectEquip, mSelectEquip?.OpenSoltNum ?? 0, SocketRow.MostOf(mSelectEquip));
        ButtomObj.SetActive(open < most);
        SoltNumText.Text = most < 1 ? Text("史诗及以上装备可打孔") : Text("打孔数量：%s1", $"{open}/{most}");
        var luck = open < most ? Item?.ItemSlots.SlotNum ?? 0 : 0;
        (SlotLockNum.Text, SlotLockDesc.Text) = luck > 0 ? (Text("当前幸运值：%s1", luck), Text("幸运值功能描述")) : ("", "");
        if (equip is null)
            return;
        SoltRow.Show(equip);
        if (open < most)
            CreateSlotCostItem(equip);
    }

    private void CreateSlotCostItem(LocalSave.EquipOne equip)
    {
        var pool = equip.data?.ReRandSlotPool is [var first, ..] ? first.IntValue : 0;
        ShowCosts(LocalModelManager.Instance.Equip_equipSlot.GetBeanById(pool)?.GeneralConsumeSet.Costs() ?? [], "打孔条件", "打孔");
        if (StarUpDescText.Text.Length == 0)
            DescText.Text = Text("装备打孔");
    }

    private void OpenSolt()
    {
        if (!IsCanOpenSlot || Pieces.TakesGemsOut(Item!))
            return;
        LastOpenSlotNum = mSelectEquip!.OpenSoltNum;
        Save.base_lg.Item_EquipSlotReset(BoxType, Slot, true);
    }

    /// <summary>The result is held back for a moment.</summary>
    private void ShowAttempt(int open)
    {
        var most = SocketRow.MostOf(mSelectEquip);
        if (most < 1)
            return;
        expEffect.PlayUIEffect(UpgradeEffect, SoltRow.Transform);
        StarUpBtn.SetEnable(false);
        attempt = Tweens.After(Suspense, () =>
        {
            if (mstateIndex != STATE_TYPE.OpenSolt)
                return;
            attempt = null;
            CreatrAttribute(0);
            List.Refresh();
            SoltRow.PlayOpenSlotEffect(open, most, isSuccess: open > LastOpenSlotNum);
        });
    }

    private void StopEffects()
    {
        attempt?.Kill();
        attempt = null;
        SoltRow.StopEffects();
        expEffect.StopLoad();
        fullEffect.StopLoad();
        keepEffect.StopLoad();
    }
}
