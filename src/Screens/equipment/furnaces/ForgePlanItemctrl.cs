using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>A recipe in the list: what a player put into a furnace, and what came out.</summary>
public sealed partial class ForgePlanItemctrl : Component
{
    /// <summary>The least quality of a product whose recipe can be kept.</summary>
    public const int MinQuality = 5;

    private const int MaxKept = 30;

    [View] private Label playerName = null!, collectText = null!, UseText = null!;
    [View] private Image RewardBg = null!, RewardIcon = null!;
    [View] private SceneObject collectTips = null!;
    [View] private CostItemctrl matCopyItem = null!;
    [View] private ButtonCtrl RewardInfoBtn = null!, collectBtn = null!, UseBtn = null!;

    private CopiedCells<CostItemctrl> costs = null!;
    private SmithInfo plan = new();

    /// <summary>Runs when the player wants to use the recipe; gets the amount of each material.</summary>
    public Action<List<int>>? onUseCall { get; set; }

    private List<int> Materials =>
        [.. Enumerable.Range(0, ForgeUICtrl.mMatTypeList.Length).Select(material => plan.MatList[material])];

    private LocalSave.EquipOne Product => new() { EquipID = plan.ItemID };

    private bool IsKept => Save.Furnaces.OwnRecipes.Exists(formula => formula.UID == plan.UID);

    /// <summary>Keeps a recipe, unless the player has as many as he can keep.</summary>
    public static void Keep(long recipe)
    {
        if (Save.Furnaces.OwnRecipes.Count >= MaxKept)
            TipsUIManager.Instance.ShowByTID("收藏已达上限");
        else
            Save.base_lg.Item_BuildSmithFormula(recipe);
    }

    public void Init(SmithInfo plan)
    {
        this.plan = plan;
        playerName.Text = LanguageManager.Instance.GetPersonName(plan.CharName.GetString());
        costs.Show([.. Materials.Index()],
            static (cell, cost) => cell.Init(ForgeUICtrl.mMatTypeList[cost.Index], cost.Item, marksMissing: false));
        SpriteManager.GetCharUI($"CharUI_Quality{Product.Quality}", RewardBg);
        Product.GetIcon(RewardIcon);
        collectTips.SetActive(IsKept);
        collectText.Text = Text(IsKept ? "取消收藏" : "收藏");
        UseText.Text = Text("采用方案");
    }

    protected override void Awake()
    {
        costs = new(matCopyItem);
        RewardInfoBtn.onClick = () => LocalSave.RewardData.OfItem(plan.ItemID).Explain();
        UseBtn.onClick = () => onUseCall?.Invoke(Materials);
        collectBtn.IsSwitch = true;
        collectBtn.onClick = () =>
        {
            if (IsKept)
                Save.base_lg.Item_BuildSmithFormulaDel(plan.UID);
            else if (Product.Quality >= MinQuality)
                Keep(plan.UID);
            else
                TipsUIManager.Instance.ShowByTID("品质过低，无法收藏！");
        };
    }
}

/// <summary>The list of recipes.</summary>
public sealed class ForgePlanInfinity : InfinityBase<ForgePlanItemctrl>;
