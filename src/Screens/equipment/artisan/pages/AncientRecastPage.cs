using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// The page that draws new powers for ancient equipment. The player takes one of the new powers, or keeps only the old ones.
/// </summary>
public sealed partial class AncientRecastPage : ArtisanPage
{
    private const int PreviewTab = 2;
    private const int WornBox = 1, BagBox = 2;
    private const int DoneEffect = 10009020, KeptEffect = 10009021;
    private const string ReplacedColor = "b4443a";

    [View] private RecastEquipOne mRecastEquip = null!;
    [View]
    private Label RecastQualityText = null!, RecastInfoText = null!, RecastEmptyText = null!,
        RecastCostText = null!, ButtomRecastAttrText = null!, RecastSaveBtnText = null!, RecastButtomTitle = null!;
    [View] private SceneObject RecastAttrScroll = null!, ButtomRecastAttrParent = null!;
    [View] private RectTransform RecastAttrEffectTran = null!;
    [View] private RecastPowerOne RecastAttrCopyItem = null!;
    [View] private ButtonCtrl RecastSaveBtn = null!;

    private CopiedCells<RecastPowerOne> powers = null!;
    private DItem? chosenItem;
    private int chosenPower;
    private bool isGivenUp;

    protected override WorkKind Kind { get; } = new("重铸", "暂未获得任何道具！", "远古装备重铸说明文字", 0)
    {
        Tabs = ["已装备", "背包", "远古属性预览"],
    };

    protected override IEnumerable<DItem?> ListedItems => Tab == PreviewTab ? [] : AncientPieces();

    protected override string EmptyListText => Tab == PreviewTab ? "" : base.EmptyListText;

    protected override bool CanWork => chosenItem is not null && Save.Missing(Price).Count == 0;

    protected override Transform? NextPlace => null;

    /// <summary>
    /// The piece whose new powers wait for the player's decision; null if there is none, or if he no longer has the piece with him.
    /// </summary>
    private static DItem? WaitingPiece =>
        Save.mEquip.GetHaveEquips(withWorn: true).Find(static item => (long)item.ItemGUID == Save.RunData.EquipExtRecoinPropItemGUID);

    private List<LocalSave.RewardData> Price => chosenItem is { } item ? Pieces.RowOf(item)?.ExtRePropertyConsumeSet.Costs() ?? [] : [];

    /// <summary>Asks the player before he gives up new powers, so that he loses none by accident.</summary>
    /// <param name="then">Runs when the player has agreed.</param>
    /// <param name="onNo">Runs when the player has refused.</param>
    /// <returns>Whether there was nothing to ask. Then the caller goes on itself, and neither action runs.</returns>
    public bool GiveUpRecastAttr(Action then, Action? onNo = null)
    {
        if (isGivenUp || WaitingPiece is not { } item)
            return true;
        Questions.Ask(Text("是否放弃重铸属性？"), () =>
        {
            isGivenUp = true;
            Save.base_lg.ElderEquipRecoin_RecoinSave(item.Place().Box, item.Place().Slot, isSave: false, selectIndex: -1);
            then();
        }, onNo);
        return false;
    }

    public override void OnLanguageChange()
    {
        RecastSaveBtnText.Text = Text("保留");
        RecastButtomTitle.Text = Text("重铸条件");
        base.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        if (notification.Name is not (NotifyConst.Equip_Recoin_OnCall or NotifyConst.Equip_Recoin_Save_OnCall))
            return;
        chosenPower = 0;
        isGivenUp = false;
        Redraw();
        if (notification.Name == NotifyConst.Equip_Recoin_OnCall)
            PlayDoneEffect(DoneEffect, RecastAttrEffectTran);
        else if (notification.Body is true)
            PlayDoneEffect(KeptEffect, RecastInfoText.Transform);
    }

    protected override void OnInit()
    {
        base.OnInit();
        powers = new(RecastAttrCopyItem, RecastAttrScroll);
        RecastSaveBtn.onClick = () =>
        {
            if (chosenItem is { } item && item == WaitingPiece)
                Save.base_lg.ElderEquipRecoin_RecoinSave(item.Place().Box, item.Place().Slot, isSave: true, chosenPower);
        };
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        chosenItem = WaitingPiece;
        if (chosenItem is { } item)
            SelectTab(item.Place().Box == BagBox ? Bag : Worn);
    }

    protected override void Clear()
    {
        chosenItem = null;
        chosenPower = 0;
        isGivenUp = false;
    }

    protected override void DrawBench()
    {
        chosenItem ??= ListedItems.FirstOrDefault();
        var row = chosenItem is null ? null : Pieces.RowOf(chosenItem);
        ShowChosenPiece(row);
        ShowDrawnPowers(row);
        ShowPrice();
        ShowPossiblePowers(row);
    }

    protected override void FillCell(DItem item, RecastEquipOne cell)
    {
        cell.InitData(Save.GetEquipOneByDitem(item, Tab == Worn), item == chosenItem, isGray: false);
        cell.OnClickCall = () =>
        {
            if (item != chosenItem && GiveUpRecastAttr(Choose))
                Choose();
        };

        void Choose()
        {
            chosenItem = item;
            Redraw();
        }
    }

    protected override void Work()
    {
        if (chosenItem?.Place() is not { Slot: >= 0 } place)
            return;
        var waitsInStore = WaitingPiece is null && Pieces.Find(Save.RunData.EquipExtRecoinPropItemGUID) is not null;
        if (waitsInStore)
            Questions.Ask(Text("是否放弃重铸属性？"), Send);
        else
            Send();

        void Send() => BeginWork(() => Save.base_lg.ElderEquipRecoin_Recoin(place.Box, place.Slot));
    }

    /// <summary>Shows the piece with the powers that it has.</summary>
    private void ShowChosenPiece(Equip_equip? row)
    {
        if (chosenItem is not { } item || row is null)
        {
            mRecastEquip.InitEquipBg(0);
            RecastQualityText.Text = "";
            RecastInfoText.Text = Text("暂无远古装备");
            return;
        }

        var piece = Save.GetEquipOneByDitem(item, item.Place().Box == WornBox);
        mRecastEquip.InitData(piece, isSelected: false, isGray: false);
        mRecastEquip.OnClickCall = () => ShowPiece(item, putIn: null);
        RecastQualityText.Text = piece.NameOnlyString;
        RecastInfoText.Text = string.Join('\n', PowerLinesOf(item, row));
    }

    /// <summary>A line for each power of the piece. The power that the chosen new one would replace is marked.</summary>
    private List<string> PowerLinesOf(DItem item, Equip_equip row)
    {
        List<string> lines = [.. AncientTexts.GetPowerLines(item.ExtProp.IDList.GetBuf(), item.ExtProp.ValList.GetBuf(), row.ElderAttrID)];
        if (item != WaitingPiece || Tables.ElderEquipAttribute.GetBeanById(row.ElderAttrID) is not { } powerRow)
            return lines;
        var slot = powerRow.SlotFor(Save.RunData.EquipExtRecoinProp.IDList[chosenPower], item.ExtProp);
        if (slot < lines.Count)
            lines[slot] += '\n' + AttributeTexts.GetStringColor(Text("重铸替换此属性"), ReplacedColor);
        return lines;
    }

    private void ShowPrice()
    {
        RecastCostText.Text = chosenItem is null ? Text("请先选择需要重铸的装备") : "";
        ShowCosts(Price);
        RecastSaveBtn.SetEnable(chosenItem is not null && chosenItem == WaitingPiece);
    }

    /// <summary>Lists the powers that a recast can bring.</summary>
    private void ShowPossiblePowers(Equip_equip? row)
    {
        ButtomRecastAttrParent.SetActive(Tab == PreviewTab);
        ButtomRecastAttrText.Text = row is null ? Text("暂无属性预览") : string.Join('\n', AncientTexts.GetBottomRecastAttrPrev(row.ElderAttrID));
    }

    private IEnumerable<DItem?> AncientPieces() => Tab == Bag
        ? Pieces.BagItems.Where(IsAncient).BestFirst()
        : Save.mEquip.GetWearEquips2().Select(static item => item.IsValid() && IsAncient(item) ? item : null);

    /// <summary>Whether a piece has powers. Only pieces of the two ancient qualities, 8 and 9, have some.</summary>
    private static bool IsAncient(DItem item) => Pieces.RowOf(item) is { IsEquipment: true, ElderAttrID: > 0, Quality: 8 or 9 };

    /// <summary>Lists the powers that the last recast has brought, and marks the chosen one.</summary>
    private void ShowDrawnPowers(Equip_equip? row)
    {
        var drawnPowers = Save.RunData.EquipExtRecoinProp;
        List<string> lines = WaitingPiece is null
            ? []
            : [.. AncientTexts.GetPowerLines(drawnPowers.IDList.GetBuf(), drawnPowers.ValList.GetBuf(), row?.ElderAttrID ?? -1)];
        RecastEmptyText.Text = lines.Count == 0 ? Text("暂无远古重铸属性") : "";
        powers.Show([.. lines.Index()], (cell, power) => cell.Init(power.Item, power.Index == chosenPower, () =>
        {
            if (power.Index == chosenPower)
                return;
            chosenPower = power.Index;
            SoundManager.Instance?.PlayOnce(Sounds.Page);
            ShowChosenPiece(row);
            ShowDrawnPowers(row);
        }));
    }
}

/// <summary>One of the powers that a recast has brought.</summary>
public sealed partial class RecastPowerOne : Component
{
    [View] private Label Text = null!;
    [View] private SceneObject Chosen = null!;
    [View] private Button Button = null!;

    public void Init(string text, bool isChosen, Action onChosen)
    {
        Text.Text = text;
        Button.Click = onChosen;
        Chosen.SetActive(isChosen);
    }
}
