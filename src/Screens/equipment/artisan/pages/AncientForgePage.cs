using ClientLogic.Data;
using ClientLogic.Logic;

namespace Screens.Equipment;

/// <summary>
/// The page that makes equipment ancient. This uses up other pieces for the same place. Resin can stand in for one of them.
/// </summary>
public sealed partial class AncientForgePage : ArtisanPage
{
    private const int MaterialsRow = 10056; // in Config_config
    private const int MaterialTab = 2;
    private const int DoneEffect = 10009024, ReadyEffect = 10009025;
    private const string StandInSetting = "IsUseReplaceToElderForge";

    [View] private ElderForgeCostOne Main = null!;
    [View] private List<ElderForgeCostOne> Parts = null!;
    [View] private Label ChildForgeTipsText = null!, UseReplaceText = null!;
    [View] private Button UseReplaceBtn = null!;
    [View] private Image UseReplaceImg = null!;

    private readonly DItem?[] chosenParts = new DItem?[2];
    private readonly Dictionary<ItemCompound, int> ownedByRecipe = [];
    private DItem? chosenItem;
    private bool isChosenWorn;

    protected override WorkKind Kind { get; } = new("锻造", "暂未获得符合条件的材料！", "远古装备锻造说明文字", ReadyEffect)
    {
        Tabs = ["已装备", "背包", "材料"],
    };

    protected override IEnumerable<DItem?> ListedItems => Tab switch
    {
        Bag => PiecesToChoose(),
        Worn when chosenItem is null =>
            Save.mEquip.GetWearEquips2().Select(static item => item.IsValid() && RecipeOf(item) is not null ? item : null),
        Worn => [],
        _ => Pieces.BagItems.Where(static item => Tables.Config_config.GetValueList(MaterialsRow).Contains((int)item.ItemID)),
    };

    protected override bool CanWork => Recipe is { } recipe && Save.Missing(CostsOf(recipe)).Count == 0
        && FreeSlotsOf(recipe).All(slot => chosenParts[slot] is not null);

    protected override Transform? NextPlace
    {
        get
        {
            if (Recipe is not { } recipe)
                return Main.Transform.Parent;
            var freePlaces = FreeSlotsOf(recipe).Where(slot => chosenParts[slot] is null);
            return freePlaces.Select(slot => Parts[slot].Transform.Parent).FirstOrDefault();
        }
    }

    protected override IEnumerable<Transform> CostPlaces
    {
        get
        {
            var usesStandIn = Recipe is { } recipe && FreeSlotsOf(recipe).Count() < recipe.Substitutes.Count();
            return usesStandIn ? [.. base.CostPlaces, Parts[^1].Transform.Parent!] : base.CostPlaces;
        }
    }

    private static ItemCompoundModel Recipes => Tables.ItemCompound;

    private static bool IsUsingStandIns => Singletons.Get<SettingsStore>().GetInt(StandInSetting) == 1;

    private ItemCompound? Recipe => chosenItem is { } main ? RecipeOf(main) : null;

    public override void OnLanguageChange()
    {
        ChildForgeTipsText.Text = Text("该装备将作为材料被消耗");
        UseReplaceText.Text = Text("远古锻造替换勾选");
        base.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        if (notification.Name != NotifyConst.On_ItemCompound_OnCall || chosenItem is not { } main)
            return;
        SoundManager.Instance?.PlayUI(Sounds.Forged);
        PlayDoneEffect(DoneEffect, ReadyEffectTran);
        var result = ItemInfo(main);
        result.IsElderForgeBack = true;
        StartResultSteps().Wait(1.5f).Call(HideWhatWasUsedUp).Wait(0.5f).Call(() => ShowResult(result));
    }

    /// <summary>Whether the player has the other pieces that a piece needs.</summary>
    public bool IsForgeHaveEnough(DItem item)
    {
        if (RecipeOf(item) is not { } recipe)
            return false;
        if (!ownedByRecipe.TryGetValue(recipe, out var owned))
        {
            owned = Save.mEquip.GetHaveEquips(withWorn: true).Count(piece => TakesPiece(recipe, piece));
            ownedByRecipe[recipe] = owned;
        }

        var otherCount = TakesPiece(recipe, item) ? owned - 1 : owned;
        return otherCount >= FreeSlotsOf(recipe).Count();
    }

    protected override void OnInit()
    {
        base.OnInit();
        Main.ClickAction = () =>
        {
            Clear();
            Redraw();
        };
        foreach (var (slot, part) in Parts.Index())
            part.ClickAction = () =>
            {
                chosenParts[slot] = null;
                Redraw();
            };
        UseReplaceBtn.Click = () =>
        {
            Singletons.Get<SettingsStore>().Set(StandInSetting, IsUsingStandIns ? 0 : 1);
            if (Recipe?.Substitutes.Any(static item => item > 0) == true)
                RedrawWith(Parts[^1].Transform.Parent!, isMain: false);
            else
                Redraw();
        };
    }

    protected override void Clear()
    {
        chosenItem = null;
        isChosenWorn = false;
        Array.Clear(chosenParts);
    }

    protected override void DrawBench()
    {
        ownedByRecipe.Clear();
        UseReplaceImg.SceneObject.SetActive(IsUsingStandIns);
        Parts.ForEach(static part => part.Hide());
        ChildForgeTipsText.SceneObject.SetActive(Recipe is null || FreeSlotsOf(Recipe).Any());
        ShowCosts(Recipe is null ? [] : CostsOf(Recipe));
        if (chosenItem is not { } main || Recipe is not { } recipe)
        {
            Main.Hide();
            return;
        }

        Main.InitData(main, isChosenWorn);
        foreach (var (slot, needed) in (recipe.ChildMaterialItemID ?? []).Index())
        {
            var standIn = StandInAt(recipe, slot);
            if (standIn > 0)
            {
                chosenParts[slot] = null;
                Parts[slot].InitData2(LocalSave.RewardData.OfItem(standIn, 1), isGray: false, $"{Save.GetPropByID(standIn)?.Count ?? 0}/1");
            }
            else if (chosenParts[slot] is { } chosen)
                Parts[slot].InitData(chosen, isWear: false);
            else
                Parts[slot].InitData2(LocalSave.RewardData.OfItem(needed.IntValue, 1), isGray: true);
        }
    }

    protected override void FillCell(DItem item, RecastEquipOne cell)
    {
        var isStandIn = IsStandIn(item);
        var isPiece = Tab != MaterialTab && !isStandIn;
        var isChosen = isStandIn ? IsUsingStandIns && chosenItem is not null : chosenParts.Contains(item);
        var lacksOthers = isPiece && chosenItem is null && !IsForgeHaveEnough(item);
        cell.InitData(Save.GetEquipOneByDitem(item, Tab == Worn), isChosen, lacksOthers);
        cell.OnClickCall = () =>
        {
            if (!chosenParts.Contains(item))
                ShowPiece(item, isPiece ? () => PutIn(item) : null);
        };
    }

    protected override void Work()
    {
        if (chosenItem is not { } main || Recipe is not { } recipe)
            return;
        var question = Text("是否将%s1锻造为远古神话装备？", ColoredName((int)main.ItemID));
        // Several series become the same ancient piece, so a spear may become a bow.
        if (recipe.Type == AncientTexts.ForgingRecipe)
            question += '\n' + Text("锻造后变为%s1", ColoredName(recipe.MainItemID));
        Pieces.UseUp([.. chosenParts.OfType<DItem>()], question, UsualQuestion.WithCountdown, () => BeginWork(() =>
            Save.base_lg.Item_ItemCompound(recipe.MainItemID, (long)main.ItemGUID, PartGUIDAt(recipe, 0), PartGUIDAt(recipe, 1))));
    }

    private static string ColoredName(int itemID)
    {
        var piece = new LocalSave.EquipOne { EquipID = itemID };
        return AttributeTexts.GetStringColor($"[{piece.NameOnlyString}]", piece.qualityColor.Hex);
    }

    private static ItemCompound? RecipeOf(DItem item) => Pieces.RowOf(item) is { } row ? Recipes.GetAncientRecipe(row) : null;

    private static bool TakesPiece(ItemCompound recipe, DItem item) => Recipes.IsListed(recipe.ChildMaterialItemID, Pieces.RowOf(item)!);

    private static bool IsStandIn(DItem item) =>
        Recipes.GetAllBeans().Exists(recipe => Recipes.IsAncient(recipe) && recipe.Substitutes.Contains((int)item.ItemID));

    /// <summary>The id of the item that stands in for one of the pieces that a recipe uses up; 0 for none.</summary>
    private static int StandInAt(ItemCompound recipe, int slot) => IsUsingStandIns ? recipe.Substitutes.ElementAtOrDefault(slot) : 0;

    /// <summary>The places of a recipe that the player has to fill with pieces.</summary>
    private static IEnumerable<int> FreeSlotsOf(ItemCompound recipe) =>
        Enumerable.Range(0, recipe.ChildMaterialItemID?.Length ?? 0).Where(slot => StandInAt(recipe, slot) == 0);

    /// <summary>What a recipe costs. Resin can be a part of the price and also stand in for a piece: then it is counted together.</summary>
    private static List<LocalSave.RewardData> CostsOf(ItemCompound recipe)
    {
        var standIns = recipe.Substitutes.Where(static item => IsUsingStandIns && item > 0);
        return [.. LocalSave.Sum([.. recipe.MaterialSet.Costs(), .. standIns.Select(static item => LocalSave.RewardData.OfItem(item, 1))])];
    }

    /// <summary>
    /// The pieces in the bag that the player can choose now. At first, these are the pieces that can become ancient; those for which he
    /// has all the other pieces come first. Once one of them is chosen, these are the pieces that it can use up.
    /// </summary>
    private IEnumerable<DItem> PiecesToChoose()
    {
        var items = Pieces.BagItems.Where(item => item != chosenItem && (IsStandIn(item) || CanBeChosen(item)));
        return items.OrderBy(static item => !IsStandIn(item)).ThenBy(item => chosenItem is null && !IsForgeHaveEnough(item)).ThenByBest();

        bool CanBeChosen(DItem item) => Recipe is { } recipe ? TakesPiece(recipe, item) : RecipeOf(item) is not null;
    }

    private void HideWhatWasUsedUp()
    {
        Parts.ForEach(static part => part.Hide());
        ShowCosts([]);
    }

    private void PutIn(DItem item)
    {
        if (Recipe is { } recipe)
        {
            List<int> slots = [.. FreeSlotsOf(recipe)];
            // When all places are full, the last one gets the new piece.
            var target = slots.FirstOrDefault(slot => chosenParts[slot] is null, slots[^1]);
            chosenParts[target] = item;
            RedrawWith(Parts[target].Transform.Parent!, isMain: false);
            return;
        }

        chosenItem = item;
        isChosenWorn = Tab == Worn;
        SelectTab(Bag);
        RedrawWith(Main.Transform.Parent!, isMain: true);
    }

    /// <summary>The unique number of the item that fills a place; NoItem for none.</summary>
    private long PartGUIDAt(ItemCompound recipe, int slot)
    {
        var standIn = StandInAt(recipe, slot);
        var guid = standIn > 0 ? Save.GetPropByID(standIn)?.ItemGUID : chosenParts[slot]?.ItemGUID;
        return (long?)guid ?? BaseLogic.NoItem;
    }
}
