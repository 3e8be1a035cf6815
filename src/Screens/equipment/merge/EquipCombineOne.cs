namespace Screens.Equipment;

/// <summary>A piece in the list, which can be put into a slot of the merge.</summary>
public sealed partial class EquipCombineOne : Component
{
    private const int MergeEffect = 10008051;

    [View] private ButtonCtrl mButton = null!;
    [View] private SceneObject equiparent = null!, mLock = null!, mChoose_First = null!, mChoose_Second = null!;
    [View] private Transform EffectTran = null!;

    private readonly EffectLoader mergeEffect = new();
    private EquipOneCtrl? equip;

    public Action<EquipCombineOne>? OnButtonClick { get; set; }

    /// <summary>The slot that holds the piece; null for none.</summary>
    public EquipCombineChooseOne? mChoose { get; private set; }

    public int mIndex { get; private set; }

    public LocalSave.EquipOne mData { get; private set; } = new();

    public void Init(int index, LocalSave.EquipOne piece)
    {
        mIndex = index;
        mData = piece;
        mergeEffect.StopLoad();
        equiparent.SetActive(true);
        if (equip is null)
            UIResourceCreator.Instance.GetEquip(equiparent.Transform, cell =>
            {
                equip = cell;
                Fill();
            });
        else
            Fill();
        SetButtonEnable(true);
        SetChoose(null);
        SetLock(false);
    }

    public void SetButtonEnable(bool isEnabled) => mButton.Interactable = isEnabled;

    public void SetLock(bool isLocked) => mLock.SetActive(isLocked);

    /// <summary>Lets a piece that is used up vanish in a burst.</summary>
    public void PlayEffect()
    {
        mergeEffect.PlayUIEffect(MergeEffect, EffectTran);
        equiparent.SetActive(false);
        SetChooseNew(false);
    }

    /// <summary>Marks a piece that lies in a slot. The main piece has a mark of its own.</summary>
    public void SetChoose(EquipCombineChooseOne? slot)
    {
        mChoose = slot;
        mChoose_First.SetActive(slot is { mIndex: 0 });
        SetChooseNew(slot is { mIndex: > 0 });
    }

    public void SetChooseNew(bool isChosen) => mChoose_Second.SetActive(isChosen);

    protected override void Awake() => mButton.onClick = () => OnButtonClick?.Invoke(this);

    private void Fill()
    {
        equip?.Init(mData);
        equip?.UpdateWear();
        equip?.GetCanvasGroup().BlocksTouches = false;
    }
}

/// <summary>The list of pieces to choose from.</summary>
public sealed class EquipCombineInfinity : InfinityBase<EquipCombineOne>;
