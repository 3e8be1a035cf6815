using ClientLogic.Data;
using Game.Battle;

namespace Screens.Equipment;

/// <summary>Takes the skill out of a piece of equipment, which makes it an artifact. The piece is lost.</summary>
public sealed partial class ArtifactPage
{
    private const int PageEffectId = 10008277, ChosenEffectId = 10008276, PaidEffectId = 10008275;
    private const int FlightEffectId = 10008265, DoneEffectId = 10008266;
    private const int Bag = 2; // a box of items
    private const float CellScale = 0.81f;
    private const string RestColor = "C9383F";
    private const string KeepGiftSetting = "Not_ReplaceEquipSkill_Tips";

    [View] private Label TiQuSkillInfo = null!, TiQuText = null!, EmptyText = null!;
    [View] private ButtonCtrl TiQuBtn = null!;
    [View] private RectTransform TuoWuiEffectTran = null!, EquipMatTran = null!, ClickIcon = null!;
    [View] private SceneObject EquipMatLock = null!;
    [View] private List<RectTransform> TiQuNeedMatTranList = null!;
    [View] private EquipInfinity mEquipInfinity = null!;

    private readonly EffectLoader pageEffect = new(), chosenEffect = new(), doneEffect = new();
    private readonly AnchorEffects paidEffects = new(PaidEffectId), flightEffects = new(FlightEffectId);
    private readonly List<StarUpCostOne> costCells = [];
    private List<DItem> listedPieces = [];
    private DItem? chosenPiece;
    private EquipOneCtrl? artifactCell;

    /// <summary>Whether the artifact that the player already has keeps its skill. Then the piece is not used up.</summary>
    private bool isGiftKept;

    /// <summary>Shows the workbench with nothing on it, and the pieces to choose from.</summary>
    public void InitTiQuParent()
    {
        pageEffect.PlayUIEffect(PageEffectId, TuoWuiEffectTran, playSound: false);
        InitTiQuNeedMat(null);
        ShowCandidates();
    }

    /// <summary>Puts a piece on the workbench, and shows its skill and what it costs to take that out.</summary>
    /// <param name="item">The piece; null to clear the workbench.</param>
    public void InitTiQuNeedMat(DItem? item)
    {
        chosenPiece = item;
        var artifact = item is null ? null : Artifacts.HeldBy(Pieces.RowOf(item));
        var costs = artifact?.ConsumeMatSet.Costs() ?? [];
        TiQuBtn.SceneObject.SetActive(artifact is not null);
        TiQuSkillInfo.Transform.Parent!.SceneObject.SetActive(artifact is not null);
        TiQuSkillInfo.Text = artifact is null ? "" : Artifacts.Describe(artifact.ID, item!.ItemID, item.Skills);
        EquipMatLock.SetActive(artifact is null);
        artifactCell?.SceneObject.SetActive(artifact is not null);
        ShowCosts(costs);
        ShowWhetherPayable();
        if (artifact is null)
        {
            HideTakingOut();
            return;
        }

        SoundManager.Instance?.PlayUI(Sounds.PutIn);
        if (artifactCell is { } cell)
        {
            cell.Init(Save.GetEquipOneByDitem(item!, isWear: false));
            cell.OnClickEvent = _ => ArtisanPage.ShowPiece(item!, putIn: null);
        }

        chosenEffect.PlayUIEffect(ChosenEffectId, TuoWuiEffectTran);
        paidEffects.Show(TiQuNeedMatTranList.Take(costs.Count));
    }

    /// <summary>
    /// The pieces from which an artifact can be taken, the best first. Pieces with gems are left out until their gems are removed.
    /// </summary>
    private static List<DItem> PiecesWithArtifact() =>
        [.. Pieces.BagItems.Where(static item => Artifacts.HeldBy(Pieces.RowOf(item)) is not null && !HasGems(item)).BestFirst()];

    private static bool HasGems(DItem item) =>
        Enumerable.Range(0, item.ItemSlots.OpenSlotNum).Any(socket => item.ItemSlots.ItemIDList[socket] is not (0 or uint.MaxValue));

    private void InitTakingOut()
    {
        TiQuBtn.onClick = TakeOut;
        UIResourceCreator.Instance.GetEquip(EquipMatTran, cell =>
        {
            artifactCell = cell;
            cell?.SceneObject.SetActive(chosenPiece is not null);
        });
        UIResourceCreator.Instance.GetEquip(Transform, cell =>
        {
            if (cell is null)
                return;
            cell.Transform.LocalScale = new(CellScale);
            mEquipInfinity.copyItem = cell.SceneObject;
            mEquipInfinity.updatecallback = FillCandidate;
            mEquipInfinity.Init(0);
            ShowCandidates();
        });
    }

    private void ShowCandidates()
    {
        listedPieces = PiecesWithArtifact();
        mEquipInfinity.SetItemCount(listedPieces.Count);
        // If there is no such piece, the rules tell the player what to look for.
        EmptyText.Text = Text("大工匠规则描述");
        EmptyText.SceneObject.SetActive(listedPieces.Count == 0);
    }

    private void FillCandidate(int index, EquipOneCtrl cell)
    {
        if (listedPieces.ElementAtOrDefault(index) is not { } item)
            return;
        cell.SceneObject.Name = $"Item{index}";
        cell.Init(Save.GetEquipOneByDitem(item, isWear: false));
        MarkChosen(cell, item == chosenPiece);
        cell.OnClickEvent = _ =>
        {
            if (item != chosenPiece)
                ArtisanPage.ShowPiece(item, () =>
                {
                    InitTiQuNeedMat(item);
                    mEquipInfinity.Refresh();
                });
        };
    }

    /// <summary>Moves the frame to the cell of the piece that lies on the workbench. There is only one frame for all cells.</summary>
    private void MarkChosen(EquipOneCtrl cell, bool isChosen)
    {
        if (isChosen)
        {
            GameTools.SetParentNormal(ClickIcon, cell.Transform);
            ClickIcon.SetAsFirstSibling();
        }

        if (ClickIcon.Parent == cell.Transform)
            ClickIcon.SceneObject.SetActive(isChosen);
    }

    private void ShowCosts(List<LocalSave.RewardData> costs)
    {
        while (costCells.Count < costs.Count)
        {
            var anchor = TiQuNeedMatTranList[costCells.Count].SceneObject;
            costCells.Add(SlotUpMatCopy.SceneObject.Copy(anchor).GetComponent<StarUpCostOne>()!);
        }

        foreach (var (index, cell) in costCells.Index())
        {
            cell.SceneObject.SetActive(index < costs.Count);
            ((RectTransform)cell.Transform).AnchoredPosition = default;
            if (index < costs.Count)
                cell.InitData(costs[index]);
        }
    }

    private void ShowWhetherPayable()
    {
        var shownCells = costCells.FindAll(static cell => cell.SceneObject.ActiveSelf);
        shownCells.ForEach(static cell => cell.Refresh());
        TiQuBtn.SetEnable(shownCells.TrueForAll(static cell => cell.IsCovered));
    }

    private void TakeOut()
    {
        if (chosenPiece is not { } item || !item.IsValid())
            return;
        if (Artifacts.HeldBy(Pieces.RowOf(item)) is not { } artifact)
            return;
        if (item.Locker.IsLock(Pieces.PlayersLock))
            Questions.Ask(Text("装备已锁定，是否解锁？"), () => Save.base_lg.Item_IsLock((long)item.ItemGUID, isLock: false, Pieces.PlayersLock));
        else if (Save.Workshop.SlotAt(artifact.EquipSlot).Level == 0)
            Questions.ShowMessage(Text($"请先解锁神器槽位{artifact.EquipSlot}"));
        else
            AskToTakeGift(item, artifact);
    }

    private void AskToTakeGift(DItem item, Artizan artifact)
    {
        var isOwned = Artifacts.IsOwned(artifact.ID);
        var gift = Artifacts.Describe(artifact.ID, item.ItemID, item.Skills);
        if (Save.Workshop.IsResting(artifact.ID))
            gift += "\n\n" + AttributeTexts.GetStringColor(Text("神器将休息"), RestColor);
        var piece = new LocalSave.EquipOne { EquipID = (int)item.ItemID };
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow2, new PopWindow2Proxy(new()
        {
            title = Text("UICommon_Tip"),
            LongDescStr = isOwned ? Text("是否覆盖神器？", Artifacts.Describe(artifact.ID), gift) : Text("是否提取神器？", gift),
            IngoreStr = isOwned ? KeepGiftSetting : "",
            GouXuanTextStr = isOwned ? Text("是否保留已拥有神赐技能？") : "",
            OnClickCall = () =>
            {
                isGiftKept = isOwned && Singletons.Get<SettingsStore>().GetInt(KeepGiftSetting) == 1;
                if (isGiftKept)
                {
                    Send();
                    return;
                }

                var name = AttributeTexts.GetStringColor($"[{piece.NameOnlyString}]", piece.qualityColor.Hex);
                Pieces.UseUp([item], Text("是否提%s1的神赐技能？", name), UsualQuestion.WithCountdown, Send);
            },
        }));

        void Send()
        {
            Save.base_lg.Artizan_GetEquipSkill(Bag, Save.mEquip.equipbag_box.GetPosNum(item.ItemGUID), artifact.ID, isGiftKept);
            ServerWait.HoldPresses(SceneObject); // the piece stays on the workbench until its skill is out
        }
    }

    /// <summary>Called when the skill was taken out. Lets the price fly to the piece, and then updates the page.</summary>
    private void OnTakenOut()
    {
        UpdateBadges();
        if (isGiftKept)
        {
            TipsUIManager.Instance.ShowByTID("神器保留提示");
            return;
        }

        var cells = costCells.Where(static cell => cell.SceneObject.ActiveSelf).Select(static cell => cell.Transform.Parent!).ToList();
        if (tab != ArtisanTab.TakeOut || cells.Count == 0)
        {
            OpenShenQiEquipParent(playAttrEffect: false);
            return;
        }

        SoundManager.Instance?.PlayUI(Sounds.Extract);
        paidEffects.Show(cells);
        chosenEffect.PlayUIEffect(ChosenEffectId, TuoWuiEffectTran);
        flightEffects.Fly(cells, EquipMatTran, mSequencePool);
        mSequencePool.Get().Wait(EffectSeconds).Call(() =>
        {
            OpenShenQiEquipParent(playAttrEffect: false);
            doneEffect.PlayUIEffect(DoneEffectId, TuoWuiEffectTran);
        });
    }

    private void HideTakingOut()
    {
        chosenEffect.StopLoad();
        doneEffect.StopLoad();
        paidEffects.Hide();
        flightEffects.Hide();
    }

    private void CloseTakingOut()
    {
        HideTakingOut();
        pageEffect.StopLoad();
        chosenPiece = null;
    }
}
