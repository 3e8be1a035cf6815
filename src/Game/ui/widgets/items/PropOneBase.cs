using Engine.Ui;

namespace Game.Ui;

/// <summary>A cell with an item or a currency, such as a reward or a cost. A tap explains it.</summary>
public abstract partial class PropOneBase : Component
{
    [View] public ButtonCtrl mButton = null!;
    [View] public Image Image_BG = null!;
    [View] public Image Image_Icon = null!;
    [View] public Image Image_Type = null!;
    [View] public Image Image_QualityGold = null!;
    [View] public Label Text_Value = null!;
    [View] public Label Text_Content = null!;
    [View] public Label mLevelText = null!;

    /// <summary>What the cell shows.</summary>
    public PropOneEquip.Transfer? data { get; private set; }

    /// <summary>Called for a tap, before the cell opens its explanation.</summary>
    public Action<PropOneBase, object?>? OnClickEvent { get; set; }

    public void SetButtonEnable(bool value) => mButton.SetEnable(value);

    public void Init(PropOneEquip.Transfer? transfer)
    {
        data = transfer;
        OnInit();
    }

    /// <summary>Shows a currency.</summary>
    /// <param name="id">Its <see cref="CurrencyType"/>.</param>
    /// <param name="newID">Its number in the player's purse, by which it is looked up and shown.</param>
    public void InitCurrency(int id, long count, int newID, bool showOwned = false, float posZ = 0) =>
        Init(new(PropType.eCurrency, new PropOneEquip.CurrencyData(id, count, newID), showOwned, posZ));

    public void InitEquip(int id, int count, bool showOwned = false, float posZ = 0) =>
        Init(new(PropType.eEquip, new PropOneEquip.EquipData(id, count), showOwned, posZ));

    public void InitProp(DropData drop)
    {
        if (drop.type == PropType.eEquip)
            InitEquip(drop.id, drop.count);
        else if (drop.type == PropType.eCurrency)
            InitCurrency(Save.LocalSave.Instance.GetCurrencyID(drop.id), drop.count, drop.id);
    }

    protected virtual void OnAwake()
    {
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnClicked()
    {
    }

    protected override void Awake()
    {
        mButton.onClick = OnClickBase;
        OnAwake();
    }

    private void OnClickBase()
    {
        OnClickEvent?.Invoke(this, data);
        OnClicked();
    }
}
