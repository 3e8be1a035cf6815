using ClientLogic.Data;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>Lets the player choose what goes into a furnace. He sets the amounts himself, or uses the recipe of another player.</summary>
public sealed partial class ForgeUICtrl
{
    private const int GoldenQuality = 5, DarkGoldenQuality = 6;
    private const string MissingColor = "D8342B";

    [View]
    private Label ForgeTitle = null!, ForgeTipsDesc = null!,
        ForgeDescText = null!, ForgeText = null!, PlanText = null!, DrawNum = null!;
    [View] private Image DrawIcon = null!;
    [View] private ButtonCtrl ForgeCloseBtn = null!, ForgeBtn = null!, PlanBtn = null!, DrawBtn = null!;
    [View] private ForgeMatItemctrl matitems = null!;

    [View] private Label PlanTitle = null!, AllText = null!, CollectText = null!, YellowText = null!, DeadColourText = null!;
    [View] private ButtonCtrl PlanCloseBtn = null!;
    [View] private Toggle AllBtn = null!, CollectBtn = null!, YellowdBtn = null!, DeadColourBtn = null!;
    [View] private ForgePlanInfinity mInfinity = null!;
    [View] private ForgePlanItemctrl planitems = null!;

    private CopiedCells<ForgeMatItemctrl> materialCells = null!;
    private List<SmithInfo> plans = [];
    private int plannedFurnace = -1;

    /// <summary>The row with the least amounts that a furnace takes.</summary>
    private static Smith_smith? MinAmounts => Tables.Smith_smith.GetBeanById(1);

    private void InitMaterials()
    {
        materialCells = new(matitems);
        ForgeCloseBtn.onClick = ShowFurnaces;
        ForgeBtn.onClick = TryForge;
        PlanBtn.onClick = ShowPlans;
        DrawBtn.onClick = static () => LocalSave.RewardData.OfItem(MinAmounts?.ConsumeItem ?? Fuel.Tinder).Explain();
    }

    private void InitPlans()
    {
        PlanCloseBtn.onClick = ShowFurnaces;
        mInfinity.copyItem = planitems.SceneObject;
        mInfinity.updatecallback = (index, cell) =>
        {
            cell.Init(plans[index]);
            cell.onUseCall = amounts =>
            {
                if (plannedFurnace >= 0)
                    ShowMaterials(plannedFurnace, amounts);
            };
        };
        mInfinity.Init(0);
        foreach (var filter in (Toggle[])[AllBtn, CollectBtn, YellowdBtn, DeadColourBtn])
            ToggleAddOnValueChange(filter, isOn =>
            {
                if (!isOn)
                    return;
                ListPlans();
                mInfinity.ScrollToItem(0);
            });
    }

    private void ShowMaterials(int index, List<int> amounts)
    {
        Show(mForgeParent);
        plannedFurnace = index;
        materialCells.Show([.. mMatTypeList.Index()], (cell, material) =>
        {
            cell.SceneObject.Name = $"Material{material.Index}";
            cell.Changed = ShowOutcome;
            cell.Init(material.Item, amounts.ElementAtOrDefault(material.Index));
        });
        ShowOutcome();
        var item = MinAmounts?.ConsumeItem ?? 0;
        var needed = MinAmounts?.ConsumeItemNum ?? 0;
        DrawBtn.SceneObject.SetActive(needed > 0);
        new LocalSave.EquipOne { EquipID = item }.GetIcon(DrawIcon);
        var count = $"{OwnedCount(item)}/{needed}";
        DrawNum.Text = OwnedCount(item) < needed ? AttributeTexts.GetStringColor(count, MissingColor) : count;
    }

    /// <summary>Shows what the furnace is likely to make of the amounts, and how long it will work.</summary>
    private void ShowOutcome()
    {
        var amounts = materialCells.Shown.Select(static cell => cell.GetInPutNum()).ToList();
        var stage = Save.Furnaces.ByPlace.GetValueOrDefault(plannedFurnace)?.IsLock ?? 0;
        foreach (var (cell, chance) in materialCells.Shown.Zip(FurnaceRules.MaterialChances(Tables, stage, amounts)))
            cell.ShowChance(chance);
        var recipe = Tables.Smith_smith.GetSmithByNum(amounts.Sum());
        var hint = Text("锻造说明", FurnaceRules.MaterialForAnotherTry, 2 * FurnaceRules.MaterialForAnotherTry);
        ForgeTipsDesc.Text = $"{hint}\n{Text("锻造时间")}: {Amounts.Clock(recipe?.Seconds ?? 0)}";
    }

    /// <summary>Lights the furnace, or tells the player what is missing.</summary>
    private void TryForge()
    {
        if (MinAmounts is not { } minimums)
            return;
        var amounts = materialCells.Shown.Select(static cell => cell.GetInPutNum()).ToList();
        int[] leastAmounts = [minimums.MatLowNum1, minimums.MatLowNum2, minimums.MatLowNum3];
        var missingMaterial = materialCells.Shown.Zip(leastAmounts)
            .FirstOrDefault(static pair => !pair.First.IsEnough() || pair.First.GetInPutNum() < pair.Second).First;
        var recipe = Tables.Smith_smith.GetSmithByNum(amounts.Sum());
        if (OwnedCount(minimums.ConsumeItem) < minimums.ConsumeItemNum)
            TipsUIManager.Instance.ShowByTID("缺少火种");
        else if (missingMaterial is not null)
            TipsUIManager.Instance.Show(AttributeTexts.Join(Text("缺少"), missingMaterial.Name));
        else if (recipe?.IsFilledBy(amounts) != true)
            TipsUIManager.Instance.ShowByTID("材料不足");
        else
        {
            SoundManager.Instance?.PlayUI(Sounds.Forge);
            Save.base_lg.Item_BuildSmithMakeStart(plannedFurnace, amounts);
        }
    }

    private void ShowPlans()
    {
        if (finishedWork >= 0)
            return;
        Show(mPlanParent);
        ListPlans();
    }

    private void ListPlans()
    {
        plans = CollectBtn.IsOn ? Save.Furnaces.OwnRecipes : Save.Furnaces.AllRecipes.FindAll(PassesFilter);
        mInfinity.SetItemCount(plans.Count);
        mInfinity.Refresh();
    }

    private bool PassesFilter(SmithInfo plan)
    {
        var quality = new LocalSave.EquipOne { EquipID = plan.ItemID }.Quality;
        if (YellowdBtn.IsOn)
            return quality == GoldenQuality;
        return !DeadColourBtn.IsOn || quality == DarkGoldenQuality;
    }
}
