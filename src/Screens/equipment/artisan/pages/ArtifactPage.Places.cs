namespace Screens.Equipment;

/// <summary>The three places for artifacts, and those that fit the chosen one.</summary>
public sealed partial class ArtifactPage
{
    [View] private GongJiangSlotOne SlotCopyItem = null!;
    [View] private GongJiangItemOne mItemCopyItem = null!;
    [View] private List<RectTransform> SlotOneTranList = null!;
    [View] private GongJiangItemInfinity mItemInfinity = null!;
    [View] private SceneObject SlotTipsObj = null!, ShenQiInfoParent = null!;
    [View] private RectTransform SlotTipsArrow = null!;
    [View] private Label SlotTipsText = null!, InfoTitleText = null!, InfoDescText = null!, InfoWearBtnText = null!;
    [View] private Button InfoBgCloseBtn = null!;
    [View] private ButtonCtrl InfoCloseBtn = null!, InfoWearBtn = null!;
    [View] private Image InfoQuality = null!, InfoIcon = null!;

    private readonly Dictionary<int, GongJiangSlotOne> mSlotOneItemDict = [];
    private List<int> ArtizanIDList = [];
    private int mSlotIndex;

    /// <param name="ShowRemove">What is worn can be taken off.</param>
    public void InitSlotShenQiItem(bool ShowRemove)
    {
        for (var slot = 0; slot < SlotOneTranList.Count; slot++)
        {
            if (!mSlotOneItemDict.TryGetValue(slot, out var cell))
            {
                mSlotOneItemDict[slot] = cell = SlotCopyItem.SceneObject.Copy(SlotOneTranList[slot].SceneObject).GetComponent<GongJiangSlotOne>()!;
                ((RectTransform)cell.Transform).AnchoredPosition = default;
                (cell.OnClickAction, cell.OnClickLockAction) = (ChoosePlace, OpenLock);
            }

            cell.SceneObject.SetActive(true);
            cell.Init(slot, ShowRemove);
            cell.SetCheckShow(slot == mSlotIndex);
        }

        ShowSlotTipsDesc();
    }

    /// <summary>Lists the artifacts of the chosen place.</summary>
    public void InitWearParent()
    {
        ArtizanIDList = GetArtizanBySlot(mSlotIndex);
        mItemInfinity.SetItemCount(ArtizanIDList.Count);
        mItemInfinity.Refresh();
    }

    /// <summary>Tells what an artifact does. One that the player has can be worn from here.</summary>
    public void ShowShenQiInfoParent(int ArtizanID)
    {
        if (Tables.Artizan.GetBeanById(ArtizanID) is not { } row)
            return;
        ShenQiInfoParent.SetActive(true);
        AddEscapeAction(CloseInfo);
        SoundManager.Instance?.PlayUI(Sounds.Open);
        Artifacts.ShowIcon(ArtizanID, InfoIcon);
        SpriteManager.GetCharUI($"CharUI_Quality{Artifacts.QualityOf(ArtizanID)}", InfoQuality);
        (InfoTitleText.Text, InfoDescText.Text) = (Artifacts.NameOf(ArtizanID), Artifacts.Describe(ArtizanID));
        InfoTitleText.Color = LocalSave.QualityColors(Artifacts.QualityOf(ArtizanID));
        var isWorn = Artifacts.IsWorn(ArtizanID);
        InfoWearBtn.SceneObject.SetActive(Artifacts.IsOwned(ArtizanID) && Save.Workshop.PlaceAt(row.EquipSlot).Level > 0);
        InfoWearBtnText.Text = Text(isWorn ? "卸下" : "穿戴");
        InfoWearBtn.onClick = () =>
        {
            if (isWorn)
                Save.base_lg.Artizan_ArtizanUninstallGodSkill(row.EquipSlot);
            else
                Save.base_lg.Artizan_ArtizanUseGodSkill(ArtizanID);
        };
    }

    /// <summary>Says what the artifact of the chosen place does.</summary>
    public void ShowSlotTipsDesc()
    {
        var place = Save.Workshop.PlaceAt(mSlotIndex);
        SlotTipsText.Text = place is { Level: > 0, SlotUseID: not ushort.MaxValue } ? Artifacts.Describe(place.SlotUseID) : "";
        SlotTipsObj.SetActive(SlotTipsText.Text.Length > 0);
        SlotTipsArrow.AnchoredPosition = SlotTipsArrow.AnchoredPosition with { X = SlotOneTranList[mSlotIndex].AnchoredPosition.X - 164 };
    }

    private static List<int> GetArtizanBySlot(int SlotIndex) =>
        [.. Tables.Artizan.GetAllBeans().Where(artifact => artifact.EquipSlot == SlotIndex).Select(static artifact => artifact.ID)];

    private void InitPlaces()
    {
        SlotCopyItem.SceneObject.SetActive(false);
        (mItemInfinity.copyItem, mItemInfinity.updatecallback) = (mItemCopyItem.SceneObject, (index, cell) =>
        {
            if (index >= ArtizanIDList.Count)
                return;
            cell.Init(ArtizanIDList[index]);
            cell.OnShowInfoAction = ShowShenQiInfoParent;
        });
        mItemInfinity.Init(0);
        InfoBgCloseBtn.Click = InfoCloseBtn.onClick = CloseInfo;
    }

    private void CloseInfo()
    {
        ShenQiInfoParent.SetActive(false);
        RemoveEscapeAction(CloseInfo);
    }

    private void ChoosePlace(int slot)
    {
        if (slot == mSlotIndex || !Artifacts.IsOpen(slot))
            return;
        mSlotIndex = slot;
        marks.HideBurst();
        SoundManager.Instance?.PlayUI(Sounds.Page);
        OpenShenQiEquipParent(false);
    }

    /// <summary>A locked place is opened where places are strengthened.</summary>
    private void OpenLock(int slot)
    {
        if (tab == ArtisanTab.Wear && Artifacts.IsOpen(slot))
            StrongToggle.IsOn = true;
    }
}
