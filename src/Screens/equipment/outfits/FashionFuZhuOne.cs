using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// A place for an outfit that helps without being worn. It shows the outfit, a plus if the place is empty, or a lock with its price.
/// </summary>
public sealed partial class FashionFuZhuOne : Component
{
    [View] private ButtonCtrl selectBtn = null!;
    [View] private Image Image_Icon = null!, AddImg = null!;
    [View] private Label nameText = null!, slotIndexText = null!, unlockNumText = null!;
    [View] private SceneObject lockItem = null!;

    /// <summary>Where light shines behind the outfit.</summary>
    [View] public Transform SelectEffectTran { get; private set; } = null!;

    private Action? onSelect, beforeShop;
    private bool isUnlocked = true;

    public int SlotIndex { get; private set; }

    /// <summary>The outfit in this place; 0 for none.</summary>
    [ForScripts]
    public int SelectID { get; private set; }

    private List<LocalSave.RewardData> Price => Tables.FashionSlot.GetBeanById(SlotIndex)?.MatCondSET.Costs() ?? [];

    /// <param name="onSelect">Runs when an open place is pressed.</param>
    /// <param name="onShop">Runs before the player goes to buy diamonds.</param>
    public void Init(int slotIndex, Action onSelect, Action onShop)
    {
        SlotIndex = slotIndex;
        this.onSelect = onSelect;
        beforeShop = onShop;
        slotIndexText.Text = AttributeTexts.Numbered("辅助", slotIndex + 1);
    }

    public void SelectItem(int id)
    {
        if (!isUnlocked)
            return;
        SelectID = id;
        if (Tables.Fashion_fashion.GetBeanById(id) is { } row)
            RefreshSelectUI(row);
        else
            RefreshDefaultUI();
    }

    [ForScripts]
    public bool IsSelect() => SelectID > 0;

    [ForScripts]
    public void Deselect() => SelectItem(0);

    [ForScripts]
    public void SetClickCall(Action action) => onSelect = action;

    public void SetUnlock()
    {
        isUnlocked = true;
        lockItem.SetActive(false);
        SelectItem(0);
    }

    public void SetLock()
    {
        SelectItem(0);
        isUnlocked = false;
        AddImg.SceneObject.SetActive(false);
        lockItem.SetActive(true);
        unlockNumText.Text = Prices.Write(Price);
    }

    public void DoUnlock() =>
        ShopWay.AskToPay(Price, "是否消耗%s1解锁时装槽位？", Unlock, beforeShop);

    private void Unlock()
    {
        Debug.Log($"~~~~~~~~Fashion_UnLockSlot       {SlotIndex}     ");
        Save.base_lg.Fashion_UnLockSlot(SlotIndex);
    }

    private void RefreshSelectUI(Fashion_fashion row)
    {
        AddImg.SceneObject.SetActive(false);
        Image_Icon.SceneObject.SetActive(true);
        SpriteManager.GetEquip(row.Icon ?? "", Image_Icon);
        nameText.Text = Text(row.Name ?? "");
    }

    /// <summary>Shows that the place is empty.</summary>
    private void RefreshDefaultUI()
    {
        AddImg.SceneObject.SetActive(true);
        Image_Icon.SceneObject.SetActive(false);
        nameText.Text = "";
    }

    protected override void Awake() => selectBtn.onClick = () =>
    {
        if (isUnlocked)
            onSelect?.Invoke();
        else
            DoUnlock();
    };
}
