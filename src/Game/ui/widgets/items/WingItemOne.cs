using ClientLogic.Data;
using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>
/// The cell of a pair of wings, or of clothes from the wardrobe. It is gray while the player does not own them, and has a mark when he
/// wears them or can get them.
/// </summary>
public sealed partial class WingItemOne : Component
{
    private const int UnLockEffect = 10009053;

    [View] private ButtonCtrl mBtn = null!;
    [View] private Image Image_Icon = null!;
    [View] private SceneObject WearParent = null!, Choose = null!, mLockObj = null!;
    [View] private Label WearText = null!;
    [View(Optional = true)] private Label? NameText;
    [View] private RedNodeCtrl mRedNode = null!;

    private readonly EffectLoader unlockEffect = new();

    public int GarmentID { get; private set; } = -1;

    /// <summary>Called with the id of the wings or clothes when the cell is pressed.</summary>
    public Action<int>? OnClickCall { get; set; }

    private static LocalSave Save => LocalSave.Instance;

    public void InitData(int wingID, bool isPlayUnLock)
    {
        var head = Save.RunData.Head;
        NameText?.Text = LanguageManager.Instance.GetLanguageByTID($"翅膀名称_{wingID}");
        Show(LocalModelManager.Instance.Wing, wingID, head.HeadWingList, head.UseHeadWing, Save.Wardrobe.CanGetWing(wingID), isPlayUnLock);
    }

    public void InitYiChuData(int yiChuID, bool isPlayUnLock)
    {
        var head = Save.RunData.Head;
        NameText?.Text = LanguageManager.Instance.GetLanguageByTID($"衣橱名称_{yiChuID}");
        Show(LocalModelManager.Instance.Wardrobe, yiChuID, head.WardrobeList,
            head.UseWardrobeID, Save.Wardrobe.CanGetClothes(yiChuID), isPlayUnLock);
    }

    public void PlayUnLockEffect(bool isPlay) => unlockEffect.Show(isPlay, UnLockEffect, Image_Icon.Transform);

    public void SetChoose(int nowSelectID) => Choose.SetActive(nowSelectID >= 0 && nowSelectID == GarmentID);

    /// <param name="canUnLock">Whether the player can get the wings or clothes now.</param>
    public void SetBadge(bool canUnLock) => mRedNode.ShowWarning(canUnLock);

    public void OnLanguageChange() => WearText.Text = LanguageManager.Instance.GetLanguageByTID("已穿戴");

    public void OnClose() => unlockEffect.StopLoad();

    protected override void Awake()
    {
        mBtn.onClick = () => OnClickCall?.Invoke(GarmentID);
        Choose.SetActive(false);
        mLockObj.SetActive(false);
    }

    private void Show(LocalModel<Garment, int> table, int newID,
        CustomArray<HeadInfo> owned, ushort worn, bool canUnLock, bool playsUnLock)
    {
        GarmentID = newID;
        if (table.GetBeanById(newID) is not { } row)
            return;
        SpriteManager.GetEquip(row.Icon ?? "", Image_Icon);
        SetBadge(canUnLock);
        Image_Icon.PaintMode = Wardrobe.Owns(owned, newID) ? PaintMode.Normal : PaintMode.Gray;
        WearParent.SetActive(worn == (ushort)newID);
        PlayUnLockEffect(playsUnLock);
        OnLanguageChange();
    }
}
