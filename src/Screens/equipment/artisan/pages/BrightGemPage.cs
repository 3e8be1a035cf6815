using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>The page that turns a great gem into a bright one, which has a skill of its own.</summary>
public sealed partial class BrightGemPage : ArtisanPage
{
    private const int BrightGemRecipe = 3; // a type of recipes
    private const int PageEffect = 10008277, PaidEffect = 10008275, FlightEffect = 10008265, DoneEffect = 10009136;

    [View] private ElderForgeCostOne Main = null!;
    [View] private Label ColorfulGemName = null!, GemSkillText = null!;
    [View] private SceneObject GemSkillScroll = null!;

    private readonly AnchorEffects paidEffects = new(PaidEffect), flightEffects = new(FlightEffect);
    private DItem? chosenGem;

    protected override WorkKind Kind { get; } = new("升级", "暂未获得任何道具！", "多彩宝石合成规则说明文字", 0) { AirEffect = PageEffect };

    protected override IEnumerable<DItem?> ListedItems => Pieces.BagItems.Where(static item => RecipeOf(item) is not null)
        .OrderBy(static item => !HasMaterialsFor(item))
        .ThenByDescending(static item => Pieces.RowOf(item)!.StepLevel)
        .ThenBy(static item => Pieces.RowOf(item)!.Type);

    protected override bool CanWork => chosenGem is not null && HasMaterialsFor(chosenGem);

    protected override Transform? NextPlace => chosenGem is null ? Main.Transform.Parent : null;

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        var madeGemId = notification.SkillLevel; // the notification has no other place for the id
        if (notification.Name != NotifyConst.On_ItemCompound_OnCall || madeGemId < 1)
            return;
        SoundManager.Instance?.PlayUI(Sounds.GemShines);
        flightEffects.Fly(CostPlaces, Main.Transform.Parent!, mSequencePool);
        var result = new EquipInfoModuleProxy.Transfer
        {
            one = new() { EquipID = madeGemId },
            type = EquipInfoModuleProxy.InfoType.eClickInfo,
        };
        StartResultSteps()
            .Wait(0.5f).Call(() => PlayDoneEffect(DoneEffect, ReadyEffectTran))
            .Wait(1).Call(() => ShowResult(result));
    }

    protected override void Clear() => chosenGem = null;

    protected override void DrawBench()
    {
        var recipe = chosenGem is null ? null : RecipeOf(chosenGem);
        ShowCosts(recipe?.MaterialSet.Costs() ?? []);
        GemSkillScroll.SetActive(recipe is not null);
        paidEffects.Hide();
        if (recipe is null || Tables.Equip_equip.GetBeanById(recipe.MainItemID) is not { } madeGem)
        {
            Write(ColorfulGemName, "");
            Main.Hide();
            return;
        }

        Main.InitData2(LocalSave.RewardData.OfItem((int)chosenGem!.ItemID, 1), isGray: false);
        Write(ColorfulGemName, LocalSave.EquipOne.GetNameOnlyString(madeGem.Id));
        GemSkillText.Text = GemTexts.GetColorfulGemAttrStr(madeGem, Pieces.RowOf(chosenGem)!);
        SoundManager.Instance?.PlayUI(Sounds.PutIn);
        paidEffects.Show(CostPlaces);
    }

    protected override void FillCell(DItem item, RecastEquipOne cell)
    {
        cell.InitData(Save.GetEquipOneByDitem(item, isWear: false), item == chosenGem, !HasMaterialsFor(item));
        cell.OnClickCall = () =>
        {
            if (item == chosenGem)
                return;
            chosenGem = item;
            Redraw();
        };
    }

    protected override void Work()
    {
        if (chosenGem is { } gem && RecipeOf(gem) is { } recipe)
            Questions.AskWithCountdown(Text("是否升级多彩宝石？"),
                () => BeginWork(() => Save.base_lg.Item_ItemCompound(recipe.MainItemID, (long)gem.ItemGUID)));
    }

    /// <summary>A gem of which a recipe uses up none must be there all the same.</summary>
    private static bool HasMaterialsFor(DItem gem) =>
        RecipeOf(gem)?.MaterialSet.Costs() is { } costs && Save.Missing(costs).Count == 0
        && costs.TrueForAll(static cost => cost.IsCurrency() || Save.OwnedCount(cost) > 0);

    private static ItemCompound? RecipeOf(DItem gem) =>
        Tables.ItemCompound.GetAllBeans()
            .FindLast(recipe => recipe is { Type: BrightGemRecipe, SrcMaterialItemID: [var source, ..] } && source.IntValue == gem.ItemID);
}
