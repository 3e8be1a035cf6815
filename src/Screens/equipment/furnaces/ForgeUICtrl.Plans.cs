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

    private static LocalSave.RewardData TinderCost => Furnaces.LeastMixture[0];

    private List<int> MixedAmounts => [.. materialCells.Shown.Select(static cell => cell.GetInPutNum())];

    private void InitMaterials()
    {
        materialCells = new(matitems);
        ForgeCloseBtn.onClick = ShowFurnaces;
        ForgeBtn.onClick = TryForge;
        PlanBtn.onClick = ShowPlans;
        DrawBtn.onClick = static () => TinderCost.Explain();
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
        DrawBtn.SceneObject.SetActive(TinderCost.count > 0);
        new LocalSave.EquipOne { EquipID = TinderCost.id }.GetIcon(DrawIcon);
    }

    /// <summary>Shows what the furnace is likely to make of the amounts, how long it will work, and whether it can be lit.</summary>
    private void ShowOutcome()
    {
        var amounts = MixedAmounts;
        var stage = Save.Furnaces.ByPlace.GetValueOrDefault(plannedFurnace)?.IsLock ?? 0;
        foreach (var (cell, chance) in materialCells.Shown.Zip(FurnaceRules.MaterialChances(Tables, stage, amounts)))
            cell.ShowChance(chance);
        var recipe = Tables.Smith_smith.GetSmithByNum(amounts.Sum());
        var hint = Text("锻造说明", FurnaceRules.MaterialForAnotherTry, 2 * FurnaceRules.MaterialForAnotherTry);
        ForgeTipsDesc.Text = $"{hint}\n{AttributeTexts.Labelled(Text("锻造时间"), Amounts.Clock(recipe?.Seconds ?? 0))}";
        var count = $"{Save.OwnedCount(TinderCost)}/{TinderCost.count}";
        DrawNum.Text = Save.IsCovered(TinderCost) ? count : AttributeTexts.GetStringColor(count, MissingColor);
        ForgeBtn.SetGray(FindObstacle() is null); // who presses it is told what is missing
    }

    private void TryForge()
    {
        if (FindObstacle() is { } obstacle)
        {
            TipsUIManager.Instance.Show(obstacle);
            return;
        }

        SoundManager.Instance?.PlayUI(Sounds.Forge);
        Save.base_lg.Item_BuildSmithMakeStart(plannedFurnace, MixedAmounts);
    }

    /// <summary>Tells what is missing to light the furnace; null if nothing is.</summary>
    private string? FindObstacle()
    {
        if (!Save.IsCovered(TinderCost))
            return Text("缺少火种");
        var missingMaterial = materialCells.Shown.Zip(MinAmounts?.LeastAmounts ?? [])
            .FirstOrDefault(static pair => !pair.First.IsEnough() || pair.First.GetInPutNum() < pair.Second).First;
        if (missingMaterial is not null)
            return AttributeTexts.Join(Text("缺少"), missingMaterial.Name);
        var amounts = MixedAmounts;
        return Tables.Smith_smith.GetSmithByNum(amounts.Sum())?.IsFilledBy(amounts) == true ? null : Text("材料不足");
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
