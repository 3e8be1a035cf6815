namespace Screens.Equipment;

/// <summary>The three places for artifacts, and the list of artifacts for the chosen place.</summary>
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

    private const float TipsShiftX = 164;

    private readonly Dictionary<int, GongJiangSlotOne> slotCells = [];
    private List<int> listedArtifacts = [];
    private int slotIndex;

    /// <param name="showRemove">Whether the places have buttons that take an artifact off.</param>
    public void InitSlotShenQiItem(bool showRemove)
    {
        for (var slot = 0; slot < SlotOneTranList.Count; slot++)
        {
            if (!slotCells.TryGetValue(slot, out var cell))
            {
                cell = SlotCopyItem.SceneObject.Copy(SlotOneTranList[slot].SceneObject).GetComponent<GongJiangSlotOne>()!;
                slotCells[slot] = cell;
                ((RectTransform)cell.Transform).AnchoredPosition = default;
                cell.OnClickAction = ChooseSlot;
                cell.OnClickLockAction = TurnToStrengthening;
            }

            cell.SceneObject.SetActive(true);
            cell.Init(slot, showRemove);
            cell.SetCheckShow(slot == slotIndex);
        }

        ShowSlotTipsDesc();
    }

    /// <summary>Lists the artifacts of the chosen place.</summary>
    public void InitWearParent()
    {
        listedArtifacts = ArtifactsFor(slotIndex);
        mItemInfinity.SetItemCount(listedArtifacts.Count);
    }

    /// <summary>Shows what an artifact does. If the player has it, he can put it on or take it off here.</summary>
    public void ShowShenQiInfoParent(int artifactID)
    {
        if (Tables.Artizan.GetBeanById(artifactID) is not { } row)
            return;
        ShenQiInfoParent.SetActive(true);
        AddEscapeAction(CloseInfo);
        SoundManager.Instance?.PlayUI(Sounds.Open);
        Artifacts.ShowIcon(artifactID, InfoIcon);
        SpriteManager.GetCharUI($"CharUI_Quality{Artifacts.QualityOf(artifactID)}", InfoQuality);
        InfoTitleText.Text = Artifacts.NameOf(artifactID);
        InfoDescText.Text = DescribeOwned(artifactID);
        InfoTitleText.Color = LocalSave.QualityColors(Artifacts.QualityOf(artifactID));
        var isWorn = Artifacts.IsWorn(artifactID);
        InfoWearBtn.SceneObject.SetActive(Artifacts.IsOwned(artifactID) && Save.Workshop.SlotAt(row.EquipSlot).Level > 0);
        InfoWearBtnText.Text = Text(isWorn ? "卸下" : "穿戴");
        InfoWearBtn.IsSwitch = true;
        InfoWearBtn.onClick = () =>
        {
            if (isWorn)
                Save.base_lg.Artizan_ArtizanUninstallGodSkill(row.EquipSlot);
            else
                Save.base_lg.Artizan_ArtizanUseGodSkill(artifactID);
        };
    }

    /// <summary>Shows what the artifact in the chosen place does.</summary>
    public void ShowSlotTipsDesc()
    {
        var slot = Save.Workshop.SlotAt(slotIndex);
        SlotTipsText.Text = slot is { Level: > 0, SlotUseID: not ushort.MaxValue } ? DescribeOwned(slot.SlotUseID) : "";
        SlotTipsObj.SetActive(SlotTipsText.Text.Length > 0);
        SlotTipsArrow.AnchoredPosition =
            SlotTipsArrow.AnchoredPosition with { X = SlotOneTranList[slotIndex].AnchoredPosition.X - TipsShiftX };
    }

    private static string DescribeOwned(int artifactID)
    {
        var description = Artifacts.Describe(artifactID);
        return Artifacts.IsWorn(artifactID) && Save.Workshop.IsResting(artifactID) ? $"{description}\n{Text("神器休息中")}" : description;
    }

    private static List<int> ArtifactsFor(int slotIndex) =>
        [.. Tables.Artizan.GetAllBeans().Where(artifact => artifact.EquipSlot == slotIndex).Select(static artifact => artifact.ID)];

    private void InitSlots()
    {
        SlotCopyItem.SceneObject.SetActive(false);
        mItemInfinity.copyItem = mItemCopyItem.SceneObject;
        mItemInfinity.updatecallback = (index, cell) =>
        {
            if (index >= listedArtifacts.Count)
                return;
            cell.Init(listedArtifacts[index]);
            cell.OnShowInfoAction = ShowShenQiInfoParent;
        };
        mItemInfinity.Init(0);
        InfoBgCloseBtn.Click = InfoCloseBtn.onClick = CloseInfo;
    }

    private void CloseInfo()
    {
        ShenQiInfoParent.SetActive(false);
        RemoveEscapeAction(CloseInfo);
    }

    private void ChooseSlot(int slot)
    {
        if (slot == slotIndex || !Artifacts.IsOpen(slot))
            return;
        slotIndex = slot;
        stageMarks.HideTaken();
        SoundManager.Instance?.PlayOnce(Sounds.Page);
        OpenShenQiEquipParent(playAttrEffect: false);
    }

    /// <summary>Turns to the tab that strengthens places, because a locked place is unlocked there.</summary>
    private void TurnToStrengthening(int slot)
    {
        if (tab == ArtisanTab.Wear && Artifacts.IsOpen(slot))
            StrongToggle.IsOn = true;
    }
}
