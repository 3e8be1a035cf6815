namespace Screens.Equipment;

/// <summary>A slot for a piece that is merged with others. While it is empty, it shows what belongs there.</summary>
public sealed partial class EquipCombineChooseOne : Component
{
    [View] private ButtonCtrl mButton = null!;
    [View] private SceneObject child = null!, mMask = null!;
    [View] private Image Image_BG = null!;

    private EquipOneCtrl? mEquip;

    public Action<EquipCombineChooseOne>? OnButtonClick { get; set; }

    /// <summary>The cell of the list whose piece lies here.</summary>
    public EquipCombineOne? mEquipChoose { get; private set; }

    public LocalSave.EquipOne? mEquipData { get; private set; }

    public int mIndex { get; private set; }

    public void Init(int index, LocalSave.EquipOne one)
    {
        (mIndex, mEquipData) = (index, one);
        SpriteManager.GetCharUI($"equip_type_{one.Position}", Image_BG);
        ShowMask(true);
    }

    public void ShowMask(bool show)
    {
        mMask.SetActive(show);
        child.SetActive(!show);
    }

    public void Set_Choose_Equip(EquipCombineOne one)
    {
        (mEquipData, mEquipChoose) = (one.mData, one);
        mEquip?.Init(one.mData);
        mEquip?.SetButtonEnable(false);
        ShowMask(false);
    }

    public void Clear()
    {
        mEquipChoose?.SetChoose(null);
        mEquipChoose = null;
        ShowMask(true);
    }

    protected override void Awake()
    {
        mButton.onClick = () => OnButtonClick?.Invoke(this);
        UIResourceCreator.Instance.GetEquip(child.Transform, cell =>
        {
            mEquip = cell;
            cell?.GetCanvasGroup().BlocksTouches = false;
            if (mEquipChoose is { } chosen)
                Set_Choose_Equip(chosen);
        });
    }
}
