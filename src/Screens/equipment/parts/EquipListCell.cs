namespace Screens.Equipment;

/// <summary>A cell in a list of items that can be upgraded or taken apart. It shows an item, or an empty place.</summary>
public abstract partial class EquipListCell : Component
{
    /// <summary>The dark and the light bronze in which the icon of an empty place is drawn.</summary>
    private static readonly (Color, Color) emptyPlaceTint =
        (new(0xA1 / 255f, 0x7B / 255f, 0x56 / 255f), new(0xE2 / 255f, 0xC3 / 255f, 0x96 / 255f));

    [View] protected ButtonCtrl mBtn = null!;
    [View] protected Image Image_BG = null!;
    [View] private Image Image_Icon = null!, ElderImg = null!;
    [View(Optional = true)] private Image? Image_Type, Image_QualityGold;
    [View]
    private SceneObject LevelObj = null!, StarObj = null!, Choose = null!,
        LockObj = null!, GemParentTran = null!, GemCopyItem = null!;
    [View] private Label LevelText = null!, StarNumText = null!, mNumText = null!;
    [View] private RedNodeCtrl mStarUpRed = null!;

    private readonly List<SceneObject> gemCells = [];

    public LocalSave.EquipOne? mEquipOne { get; private set; }

    /// <summary>Runs when the cell is pressed.</summary>
    public Action? OnClickCall { get; set; }

    public void SetChoose(bool isChosen) => Choose.SetActive(isChosen);

    /// <summary>Hides the red mark, since the window that shows the list has one mark for all cells.</summary>
    public void UpdateStarUpRed()
    {
        mStarUpRed.SetType(RedNodeType.eWarning);
        mStarUpRed.Value = 0;
    }

    /// <summary>Shows the empty place of a piece.</summary>
    public virtual void InitEquipBg(int wearIndex)
    {
        Empty();
        SpriteManager.GetCharUI("EquipPlace", Image_BG);
        SpriteManager.GetCharUI($"equip_type_{wearIndex}", Image_Icon);
        Image_Icon.Tint = emptyPlaceTint;
    }

    protected void Init(LocalSave.EquipOne equip, bool isSelected)
    {
        mEquipOne = equip;
        var isEquipment = equip.PropType == (int)EquipType.eEquip;
        var stage = equip.data?.StepLevel ?? 0;
        var star = equip.DItemData?.Star ?? 0;
        SpriteManager.GetCharUI($"CharUI_Quality{equip.Quality}", Image_BG);
        equip.GetIcon(Image_Icon);
        Image_Icon.SceneObject.SetActive(true);
        Image_Icon.Tint = null;
        Image_BG.Color = Color.White;
        LevelText.Text = stage.ToString();
        StarNumText.Text = star.ToString();
        Image_Type?.SceneObject.SetActive(isEquipment);
        equip.GetTypeIcon(Image_Type, onLoaded: null);
        Image_QualityGold?.SceneObject.SetActive(equip.ShowQualityGoldImage);
        LevelObj.SetActive(isEquipment ? stage > 0 : ShowsLevelOf(equip));
        StarObj.SetActive(isEquipment && star > 0);
        mNumText.Text = !isEquipment && equip.Count >= 2 ? $"x{equip.Count}" : "";
        SetChoose(isSelected);
        LockObj.SetActive(equip.DItemData is { } item && item.IsValid() && item.Locker.IsLock(Pieces.PlayersLock) && ShowsLockOf(equip));
        ElderImg.SceneObject.SetActive(isEquipment && equip.Quality is 8 or 9); // the ancient qualities
        SpriteManager.GetAncientMark(equip.EquipID, ElderImg);
        ShowSockets(isEquipment ? equip : null);
        UpdateStarUpRed();
        mBtn.SetEnable(true);
    }

    protected void Empty()
    {
        mEquipOne = null;
        OnClickCall = null;
        Image_BG.Color = Color.White;
        mNumText.Text = "";
        foreach (var part in (SceneObject?[])
        [
            Image_Type?.SceneObject, Image_QualityGold?.SceneObject, LevelObj, StarObj, Choose, LockObj, ElderImg.SceneObject,
        ])
            part?.SetActive(false);
        Image_Icon.SceneObject.SetActive(true);
        ShowSockets(null);
        UpdateStarUpRed();
        mBtn.Interactable = false;
    }

    protected void HideIcon() => Image_Icon.SceneObject.SetActive(false);

    protected abstract bool ShowsLevelOf(LocalSave.EquipOne item);

    protected abstract bool ShowsLockOf(LocalSave.EquipOne item);

    protected override void Awake() => mBtn.onClick = () => OnClickCall?.Invoke();

    private void ShowSockets(LocalSave.EquipOne? equip)
    {
        var count = equip?.OpenSoltNum ?? 0;
        while (gemCells.Count < count)
            gemCells.Add(GemCopyItem.Copy(GemParentTran));
        foreach (var (index, socket) in gemCells.Index())
        {
            socket.SetActive(index < count);
            if (index >= count || socket.Find("Icon")?.GetComponent<Image>() is not { } icon)
                continue;
            var id = equip!.GemList?[index] ?? 0;
            var gem = id is 0 or uint.MaxValue ? null : Tables.Equip_equip.GetBeanById((int)id);
            icon.SceneObject.SetActive(gem is not null);
            if (gem is not null)
                SpriteManager.GetEquip(gem.EquipIcon, icon);
        }
    }
}
