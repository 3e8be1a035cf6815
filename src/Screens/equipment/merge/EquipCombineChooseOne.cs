namespace Screens.Equipment;

/// <summary>A slot for a piece that is merged. While the slot is empty, it shows what belongs there.</summary>
public sealed partial class EquipCombineChooseOne : Component
{
    [View] private ButtonCtrl mButton = null!;
    [View] private SceneObject child = null!, mMask = null!;
    [View] private Image Image_BG = null!;

    private EquipOneCtrl? equip;

    public Action<EquipCombineChooseOne>? OnButtonClick { get; set; }

    public int mIndex { get; private set; }

    public LocalSave.EquipOne? mEquipData { get; private set; }

    /// <summary>The cell that the piece came from.</summary>
    public EquipCombineOne? mEquipChoose { get; private set; }

    /// <param name="piece">A piece of the kind that belongs into the slot.</param>
    public void Init(int index, LocalSave.EquipOne piece)
    {
        mIndex = index;
        SpriteManager.GetCharUI($"equip_type_{piece.Position}", Image_BG);
        Clear();
    }

    public void ShowMask(bool isShown)
    {
        mMask.SetActive(isShown);
        child.SetActive(!isShown);
    }

    public void Set_Choose_Equip(EquipCombineOne cell)
    {
        mEquipChoose = cell;
        mEquipData = cell.mData;
        equip?.Init(cell.mData);
        ShowMask(false);
    }

    public void Clear()
    {
        // The cell may show another piece by now.
        if (mEquipChoose?.mChoose == this)
            mEquipChoose.SetChoose(null);
        mEquipChoose = null;
        mEquipData = null;
        ShowMask(true);
    }

    protected override void Awake()
    {
        mButton.onClick = () => OnButtonClick?.Invoke(this);
        UIResourceCreator.Instance.GetEquip(child.Transform, cell =>
        {
            equip = cell;
            cell?.GetCanvasGroup().BlocksTouches = false;
            if (mEquipData is not null)
                cell?.Init(mEquipData);
        });
    }
}
