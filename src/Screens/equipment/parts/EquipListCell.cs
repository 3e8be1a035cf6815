namespace Screens.Equipment;

/// <summary>An item in a list of pieces that can be upgraded or taken apart, or the empty place of one.</summary>
public abstract partial class EquipListCell : Component
{
    [View] protected ButtonCtrl mBtn = null!;
    [View] protected Image Image_BG = null!;
    [View] private Image Image_Icon = null!, ElderImg = null!;
    [View(Optional = true)] private Image? Image_Type, Image_QualityGold;
    [View]
    private SceneObject LevelObj = null!, StarObj = null!, Choose = null!,
        LockObj = null!, GemParentTran = null!, GemCopyItem = null!;
    [View] private Label LevelText = null!, StarNumText = null!, mNumText = null!;
    [View] private RedNodeCtrl mStarUpRed = null!;

    private readonly List<SceneObject> gemItemList = [];

    public LocalSave.EquipOne? mEquipOne { get; private set; }

    /// <summary>Runs when the cell is pressed.</summary>
    public Action? OnClickCall { get; set; }

    public void SetChoose(bool isChoose) => Choose.SetActive(isChoose);

    /// <summary>Clears the mark: the window that shows the list has one for all cells.</summary>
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
        Image_Icon.Tint = (new(0xA1 / 255f, 0x7B / 255f, 0x56 / 255f), new(0xE2 / 255f, 0xC3 / 255f, 0x96 / 255f));
    }

    protected void Init(LocalSave.EquipOne equipone, bool isSelect)
    {
        mEquipOne = equipone;
        var isEquipment = equipone.PropType == (int)EquipType.eEquip;
        var stage = equipone.data?.StepLevel ?? 0;
        var star = equipone.DItemData?.Star ?? 0;
        SpriteManager.GetCharUI($"CharUI_Quality{equipone.Quality}", Image_BG);
        equipone.GetIcon(Image_Icon);
        Image_Icon.SceneObject.SetActive(true);
        Image_Icon.Tint = null;
        Image_BG.Color = Color.White;
        LevelText.Text = stage.ToString();
        StarNumText.Text = star.ToString();
        Image_Type?.SceneObject.SetActive(isEquipment);
        equipone.GetTypeIcon(Image_Type, static _ => { });
        Image_QualityGold?.SceneObject.SetActive(equipone.ShowQualityGoldImage);
        LevelObj.SetActive(isEquipment ? stage > 0 : ShowsLevelOf(equipone));
        StarObj.SetActive(isEquipment && star > 0);
        mNumText.Text = !isEquipment && equipone.Count >= 2 ? $"x{equipone.Count}" : "";
        SetChoose(isSelect);
        LockObj.SetActive(equipone.DItemData is { } item && item.IsValid() && item.Locker.IsLock(Pieces.PlayersLock) && ShowsLockOf(equipone));
        ElderImg.SceneObject.SetActive(isEquipment && equipone.Quality is 8 or 9); // the ancient qualities
        SpriteManager.GetAncientMark(equipone.EquipID, ElderImg);
        ShowSockets(isEquipment ? equipone : null);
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

    protected abstract bool ShowsLevelOf(LocalSave.EquipOne other);

    protected abstract bool ShowsLockOf(LocalSave.EquipOne item);

    protected override void Awake() => mBtn.onClick = () => OnClickCall?.Invoke();

    private void ShowSockets(LocalSave.EquipOne? equip)
    {
        var count = equip?.OpenSoltNum ?? 0;
        while (gemItemList.Count < count)
            gemItemList.Add(GemCopyItem.Copy(GemParentTran));
        foreach (var (index, socket) in gemItemList.Index())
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
