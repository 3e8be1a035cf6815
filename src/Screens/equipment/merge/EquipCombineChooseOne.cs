namespace Screens.Equipment;

/// <summary>A slot for a piece that is merged with others. While it is empty, it shows what belongs there.</summary>
public sealed partial class EquipCombineChooseOne : Component
{
    [View] private ButtonCtrl mButton = null!;
    [View] private SceneObject child = null!, mMask = null!;
    [View] private Image Image_BG = null!;

    private EquipOneCtrl? mEquip;

    public Action<EquipCombineChooseOne>? OnButtonClick { get; set; }

    public int mIndex { get; private set; }

    public LocalSave.EquipOne? mEquipData { get; private set; }

    /// <summary>Where the piece lies in the list of all; -1 while there is none.</summary>
    public int ListIndex { get; set; } = -1;

    /// <param name="place">The kind of the pieces that belong here.</param>
    public void Init(int index, int place)
    {
        mIndex = index;
        SpriteManager.GetCharUI($"equip_type_{place}", Image_BG);
        Clear();
    }

    public void Set_Choose_Equip(EquipCombineOne one) => Put(one.mData, one.mIndex);

    public void Clear() => Put(null, -1);

    private void Put(LocalSave.EquipOne? one, int index)
    {
        (mEquipData, ListIndex) = (one, index);
        mMask.SetActive(one is null);
        child.SetActive(one is not null);
        if (one is not null)
            mEquip?.Init(one);
    }

    protected override void Awake()
    {
        mButton.onClick = () => OnButtonClick?.Invoke(this);
        UIResourceCreator.Instance.GetEquip(child.Transform, cell =>
        {
            mEquip = cell;
            cell?.GetCanvasGroup().BlocksTouches = false;
            Put(mEquipData, ListIndex);
        });
    }
}
