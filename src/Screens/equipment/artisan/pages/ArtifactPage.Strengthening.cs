using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using Qel.Util;
using Screens.Shared;
using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>
/// Raises the level of a place for artifacts. At some levels the place needs another stage first. Levels make the hero stronger,
/// and stages let the artifact last longer.
/// </summary>
public sealed partial class ArtifactPage
{
    private const int GrownEffect = 10008141, RoomsEffect = 10008267, DueEffect = 10008278;
    private const int GreenArrow = 83; // an icon
    private const string GreenColor = "2E8B1E";

    /// <summary>Where the current attributes stand: beside those of the next level, or alone.</summary>
    private const float BesideNextX = -143.2f, AloneX = 11.5f;

    private const float AloneWidth = 650.8f;

    /// <summary>The modes that differ in how many rooms an artifact lasts.</summary>
    private static readonly int[] adventureModes = [0, 1, 2, 4, 8];

    [View]
    private Label StageNumText = null!, SlotLevelNumText = null!, NeedLevelNumText = null!,
        NeedTiQuNumText = null!, LevelUpTitle = null!, LevelUptnText = null!;
    [View] private ButtonCtrl LevelUpBtn = null!;
    [View] private StarUpAttributeOne NowAttrOne = null!, NextAttrOne = null!;
    [View] private StarUpCostOne SlotUpMatCopy = null!;
    [View] private ArtisanRoomOne SlotDescCopyItem = null!;
    [View] private SceneObject SlotUpMatTran = null!, SlotDescTran = null!, SlotGemCopyItem = null!;
    [View] private RectTransform StageNumEffectTran = null!;
    [View] private List<RectTransform> SlotGemTran = null!;

    private readonly EffectLoader dueEffect = new();
    private readonly AnchorEffects roomsEffects = new(RoomsEffect);
    private CopiedCells<StarUpCostOne> costCellsOfLevel = null!;
    private CopiedCells<ArtisanRoomOne> roomRows = null!;
    private StageMarks stageMarks = null!;
    private Dictionary<string, GoodData> lastAttributes = [];

    private ArtizanLevel? SlotRow => Tables.ArtizanLevel.GetBeanById(slotIndex);

    private ArtizanSlotData Slot => Save.Workshop.SlotAt(slotIndex);

    private int? DueStage => Artifacts.DueStage(Slot, slotIndex);

    /// <summary>The costs of the next stage when it is due, else those of the next level.</summary>
    private List<LocalSave.RewardData> NextCosts =>
        DueStage is { } stage ? CostsAt(SlotRow?.Up2Set, stage) : CostsAt(SlotRow?.UpSet, Slot.Level);

    /// <summary>How many artifacts of a place the player has.</summary>
    public static int GetSlotTiQuNum(int index) =>
        OwnArtifacts.Artizan.ToArray().Count(artifact => Tables.Artizan.GetBeanById(artifact.ID)?.EquipSlot == index);

    /// <summary>Shows the chosen place with its costs and gains.</summary>
    /// <param name="flashes">Whether to highlight attributes that have grown.</param>
    public void InitSlotUpParent(bool flashes)
    {
        if (SlotRow is not { } row)
            return;
        var slot = Slot;
        var stage = DueStage;
        ShowLevel(slot, stage);
        var (button, title) = WorkTexts(slot.Level, row.MaxLevel);
        LevelUptnText.Text = Text(button);
        LevelUpTitle.Text = Text(title);
        dueEffect.Show(stage is not null, DueEffect, StageNumEffectTran, playSound: false);
        var isReady = ShowNeededArtifacts(row, stage);
        var costs = NextCosts;
        costCellsOfLevel.Show(costs, static (cell, cost) => cell.InitData(cost));
        LevelUpTitle.SceneObject.SetActive(costs.Count > 0);
        LevelUpBtn.SetEnable(stage is null
            ? slot.Level < row.MaxLevel && Purchase.CanPay(costs)
            : isReady && Save.Missing(costs).Count == 0, costs);
        ShowGains(row, slot, stage, flashes);
        roomRows.Show(adventureModes,
            (cell, mode) => cell.Init(mode, RoomsText(row, mode, slot.TopLevel, stage), mode == adventureModes[^1]));
    }

    /// <summary>Shows the level and the stages of a place, and at which level the next stage is due.</summary>
    private void ShowLevel(ArtizanSlotData slot, int? dueStage)
    {
        var stages = Artifacts.StagesOf(slotIndex);
        StageNumText.Text = Text("%s1阶", 1 + stages.Count(passed => passed <= slot.TopLevel));
        SlotLevelNumText.Text = Text("%s1级", slot.Level);
        var nextStage = stages.Find(later => later > slot.Level);
        NeedLevelNumText.Text = dueStage is null && nextStage > 0 ? Text("%s1级可升阶", nextStage) : "";
        stageMarks.InitSlotGemInfo(slotIndex, slot.TopLevel);
    }

    /// <summary>The texts for the next step: on the button, and over its costs.</summary>
    private (string Button, string Title) WorkTexts(int level, int maxLevel)
    {
        if (DueStage is not null)
            return ("升阶", "升阶消耗");
        if (level >= maxLevel)
            return ("已满级", "突破消耗");
        return level == 0 ? ("解锁", "解锁消耗") : ("升级", "升级消耗");
    }

    private static List<LocalSave.RewardData> CostsAt(DBCKeyValue[]? prices, int key) =>
        CostEntries.Costs([.. (prices ?? []).Where(entry => entry.KeyInt == key)]);

    private void InitStrengthening()
    {
        SlotUpMatCopy.SceneObject.SetActive(false);
        SlotDescCopyItem.SceneObject.SetActive(false);
        costCellsOfLevel = new(SlotUpMatCopy, SlotUpMatTran);
        roomRows = new(SlotDescCopyItem, SlotDescTran);
        stageMarks = new(SlotGemTran, SlotGemCopyItem);
        LevelUpBtn.onClick = Strengthen;
    }

    /// <summary>Shows how many artifacts of its place the next stage asks for.</summary>
    /// <returns>Whether the player has enough of them.</returns>
    private bool ShowNeededArtifacts(ArtizanLevel row, int? stage)
    {
        var needed = stage is { } next ? row.Up2Set2.EntryAt(next)?.IntValue ?? 0 : 0;
        var owned = GetSlotTiQuNum(slotIndex);
        var count = Prices.ColorPrice($"{owned}/{needed}", isCovered: owned >= needed);
        NeedTiQuNumText.Text = needed < 1 ? "" : Text($"需要解锁%s1件神赐藏品_{slotIndex}", count);
        return owned >= needed;
    }

    private void ShowGains(ArtizanLevel row, ArtizanSlotData slot, int? stage, bool flashes)
    {
        var isOpen = slot.Level > 0;
        var currentAttributes = isOpen ? SumAttributes(row, slot.Level, slot.TopLevel) : [];
        NowAttrOne.InitAttrData(currentAttributes, flashes ? lastAttributes : null, flashes ? GrownEffect : 0);
        NowAttrOne.SetDescText(isOpen ? "" : Text("槽位未解锁"));
        NextAttrOne.SceneObject.SetActive(isOpen);
        NowAttrOne.SetBgImgWidth(isOpen ? 0 : AloneWidth);
        ((RectTransform)NowAttrOne.Transform).AnchoredPosition = new(isOpen ? BesideNextX : AloneX, 0);
        var isLast = stage is null && slot.Level >= row.MaxLevel;
        NextAttrOne.InitAttrData(isLast ? [] : NextAttributes(), currentAttributes, changeEffect: -1);
        NextAttrOne.SetDescText(isLast ? Text("槽位已满级") : "");
        lastAttributes = currentAttributes;

        Dictionary<string, GoodData> NextAttributes() =>
            stage is { } due ? SumAttributes(row, slot.Level, due) : SumAttributes(row, slot.Level + 1, slot.TopLevel);
    }

    /// <summary>The attributes that a level and a stage give together, by their names.</summary>
    private static Dictionary<string, GoodData> SumAttributes(ArtizanLevel row, int level, int stage)
    {
        var sums = new Dictionary<string, GoodData>();
        foreach (var text in TextsAt(row.PropSet, level).Concat(TextsAt(row.Prop2Set, stage)))
            if (GetGoodData(text) is { } attribute && !sums.TryAdd(attribute.goodType, attribute))
                sums[attribute.goodType].value += attribute.value;
        return sums;

        static string[] TextsAt(DBCKeyValue[]? entries, int key) => Utils.ParseStringToString(entries.EntryAt(key)?.StrValue) ?? [];
    }

    private static string RoomsText(ArtizanLevel row, int mode, int topLevel, int? stage)
    {
        var currentRooms = row.RoomCount(mode, topLevel);
        var nextRooms = stage is { } nextStage ? row.RoomCount(mode, nextStage) : null;
        if (nextRooms is null || nextRooms <= (currentRooms ?? 0))
            return Write(currentRooms);
        return Write(currentRooms) + AttributeTexts.GetStringColor(Text("总图集图标", GreenArrow) + Write(nextRooms), GreenColor);

        static string Write(int? rooms) => rooms == -1 ? "<size=33>∞</size>" : $"{rooms ?? 0}";
    }

    private void Strengthen()
    {
        if (SlotRow is not { } row)
            return;
        var slot = slotIndex;
        var level = Slot.Level;
        var costs = NextCosts;
        if (DueStage is not null)
            AskToPay("槽位升阶", "是否升阶大工匠槽位", costs, () => Save.base_lg.Artizan_ArtizanLevelUpBreak(slot));
        else if (level < row.MaxLevel && costs.Count > 0)
            Purchase.RunWhenCovered(costs, () =>
            {
                if (level > 0)
                    Save.base_lg.Artizan_ArtizanLevelUp(slot, level);
                else
                    AskToPay("槽位解锁", "是否解锁大工匠槽位", costs, () => Save.base_lg.Artizan_ArtizanLevelUp(slot, 0));
            });
    }

    private static void AskToPay(string title, string question, List<LocalSave.RewardData> costs, Action onYes) =>
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow2,
            new PopWindow2Proxy(new() { title = Text(title), DescStr = Text(question), NeedMatList = costs, OnClickCall = onYes }));

    private void CelebrateStage(int stage)
    {
        roomsEffects.Show(roomRows.Shown.Select(static row => row.Transform));
        stageMarks.PlayTaken(stage);
    }

    private void HideStrengthening()
    {
        roomsEffects.Hide();
        stageMarks.HideTaken();
    }

    private void CloseStrengthening()
    {
        HideStrengthening();
        stageMarks.Hide();
        dueEffect.StopLoad();
        lastAttributes = [];
    }
}
