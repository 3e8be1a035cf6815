using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>A card that describes a piece of equipment, with a button that puts it on.</summary>
public sealed partial class EquipInfoContentOne : Component
{
    private const float MinHeight = 160, MaxHeight = 640;

    [View] private SceneObject mequipparent = null!, mWearFlag = null!;
    [View] private RectTransform BgRect1 = null!;
    [View] private ColumnLayout Sections = null!;
    [View] private Label NameText = null!, ApplyText = null!, mWearFlagText = null!, EquipAttrText = null!, SultAttrText = null!;
    [View] private ButtonCtrl ApplyBtn = null!;
    [View] private SceneObject SultBtnParent = null!;
    [View] private Toggle EquipAttrToggle = null!, SultAttrToggle = null!;
    [View] private EquipSheet equipattparent = null!;
    [View] private SuitSheet SultAttrParent = null!;

    private LocalSave.EquipOne? equipData;
    private DItem? ownedItem;
    private EquipOneCtrl? equipCtrl;
    private bool isOnSale, isOtherPlayer;

    /// <summary>Runs when the player wants to wear the piece; null if the card itself shall put it on.</summary>
    public Action? wearcallback { get; set; }

    [ForScripts]
    public float GetBgHight() => BgRect1.Size.Y;

    /// <param name="isForSale">Whether the piece is on sale.</param>
    public void InitRealData(DItem? item, bool isForSale)
    {
        ownedItem = item;
        isOnSale = isForSale;
    }

    public void InitEquipData(LocalSave.EquipOne equipData, bool isOtherPlayer)
    {
        EquipAttrToggle.IsOn = true;
        this.equipData = equipData;
        this.isOtherPlayer = isOtherPlayer;
        if (equipData.IsWear && !isOtherPlayer)
        {
            ownedItem = Save.mEquip.equipsuit_box.GetItem(equipData.WearIndex);
            isOnSale = false;
            wearcallback = null;
        }

        mWearFlag.SetActive(equipData.IsWear);
        NameText.Text = equipData.NameOnlyString;
        NameText.Color = equipData.qualityColor;
        ApplyText.Text = Text("EquipUI_ButtonWear");
        mWearFlagText.Text = Text("已装备");
        EquipAttrText.Text = Text("装备属性");
        SultAttrText.Text = Text("套装属性");
        ApplyBtn.SceneObject.SetActive(!equipData.IsWear && !isOtherPlayer && !isOnSale && ownedItem is not null);
        ShowCell();
        ShowSheets();
    }

    public void OnClose() => equipData = null;

    protected override void Awake()
    {
        ApplyBtn.onClick = Wear;
        EquipAttrToggle.ValueChanged += ChangePage;
        SultAttrToggle.ValueChanged += ChangePage;
        equipattparent.TierPressed = (_, _) => SultAttrToggle.IsOn = true;
        UIResourceCreator.Instance.GetEquip(mequipparent.Transform, cell =>
        {
            equipCtrl = cell;
            ShowCell();
        });
    }

    private void ChangePage(bool isOn)
    {
        if (!isOn || equipData is null)
            return;
        SoundManager.Instance?.PlayOnce(Sounds.Page);
        ShowSheets();
    }

    private void ShowCell()
    {
        if (equipData is null || equipCtrl is not { } cell)
            return;
        cell.Init(equipData);
        cell.SetCountShow(false);
    }

    private void ShowSheets()
    {
        var equip = equipData!;
        var suit = Suits.GetSultData(equip);
        var showsSuit = suit is not null && SultAttrToggle.IsOn;
        SultBtnParent.SetActive(suit is not null);
        SultAttrParent.SceneObject.SetActive(showsSuit);
        equipattparent.SceneObject.SetActive(!showsSuit);
        if (showsSuit)
            SultAttrParent.GetSultAttr(suit!, equip.Quality, triedPiece: equip);
        else
            equipattparent.Show(equip, ownedItem,
                new() { ShowsRanges = isOnSale, ComparedPiece = equip.IsWear ? null : Save.Equipment().ItemAt(equip.Position) });
        SetHeight(equipattparent.Transform, equipattparent.PreferredLength);
        SetHeight(SultAttrParent.Transform, SultAttrParent.PreferredLength);
        BgRect1.Size = BgRect1.Size with { Y = Sections.PreferredLength };
    }

    private void Wear()
    {
        if (wearcallback is not null)
            wearcallback();
        else if (equipData is { IsWear: false } equip && !isOtherPlayer && !isOnSale)
            Save.EquipWear(equip, equip.Position);
        WindowUI.CloseWindow(WindowID.WindowID_EquipInfo);
        WindowUI.CloseWindow(WindowID.WindowID_EquipContrast);
    }

    private static void SetHeight(Transform sheet, float neededHeight) =>
        ((RectTransform)sheet).Size = ((RectTransform)sheet).Size with { Y = Math.Clamp(neededHeight, MinHeight, MaxHeight) };
}
