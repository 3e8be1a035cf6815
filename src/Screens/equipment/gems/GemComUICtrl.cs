using Mvc.Patterns;
using Screens.Shared;
using Screens.Tribe;
using OpenType = Game.Ui.GemUIModuleProxy.OpenType;

namespace Screens.Equipment;

/// <summary>The page that merges several gems of a kind into a greater one. Below, it lists the gems in the bag.</summary>
[Window(WindowID.WindowID_GemComPanel, "gemcomuipanel", IsPop = false)]
public sealed partial class GemComUICtrl : TribeBaseCtrl
{
    private const int GrowEffect = 10008052;

    private static readonly string[] sortTexts = ["EquipUI_Sort_Position", "EquipUI_Sort_Quality"], kindNames = ["红宝石", "绿宝石", "蓝宝石"];

    [View] private NextStepRow Source = null!;
    [View]
    private Label Text_Title = null!, Text_Combine = null!, ChooseText = null!, BagTitle = null!, EmptyText = null!, Text_Sort = null!,
        Level_Text = null!, Gem_Name = null!, Equip_Atr = null!, Cloth_Atr = null!, Other_Atr = null!, ComTitleText = null!,
        RedGemText = null!, GreenGemText = null!, BlueGemText = null!;
    [View] private Image Bg_Img = null!, Gem_Img = null!;
    [View] private Button Red_Btn = null!, Green_Btn = null!, Blue_Btn = null!;
    [View] private ButtonCtrl Button_Combine = null!, Button_Sort = null!, mComClose = null!;
    [View] private SceneObject MatLayoytGroup = null!, mComParentTran = null!, ComItemTran = null!;
    [View] private GemCostOne MatCopyItem = null!;
    [View] private GemComOneCtrl copyitems = null!;
    [View] private GemComInfinity mInfinity = null!;
    [View] private List<RedNodeCtrl> mRedsList = null!;

    private readonly EffectLoader growEffect = new();
    private CopiedCells<GemCostOne> costs = null!;
    private CopiedCells<GemComOneCtrl> choices = null!;
    private List<LocalSave.EquipOne> ownedGems = [];
    private int chosenGemID = -1, sortOrder;

    private static ItemCompoundModel Recipes => Tables.ItemCompound;

    private ItemCompound? Recipe => Recipes.GetBeanById(chosenGemID);

    /// <summary>Shows the gem again after the player's currencies have changed.</summary>
    public void UpdatePanelInfo() => ShowGem(shines: false);

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        Text_Title.Text = Text("宝石合成");
        Text_Combine.Text = Text("合成");
        ChooseText.Text = Text("请选择你要合成的宝石");
        BagTitle.Text = Text("宝石");
        EmptyText.Text = Text("暂无宝石");
        RedGemText.Text = Text(kindNames[0]);
        GreenGemText.Text = Text(kindNames[1]);
        BlueGemText.Text = Text(kindNames[2]);
        ShowGem(shines: false);
        ShowBag();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name is not (NotifyConst.CurrencyNum_Change_OnCall or NotifyConst.Tribe_RedNode_Update_OnCall))
            return;
        UpdatePanelInfo();
        ShowBag();
    }

    protected override void OnInit()
    {
        costs = new(MatCopyItem, MatLayoytGroup);
        choices = new(copyitems, ComItemTran);
        mInfinity.copyItem = copyitems.SceneObject;
        mInfinity.updatecallback = FillCell;
        mInfinity.Init(0);
        foreach (var (kind, button) in new[] { Red_Btn, Green_Btn, Blue_Btn }.Index())
            button.Click = () => OpenChooser(kind + 1);
        mComClose.onClick = CloseChooser;
        Button_Combine.onClick = Combine;
        Button_Sort.IsSwitch = true;
        Button_Sort.onClick = () =>
        {
            sortOrder = 1 - sortOrder;
            ShowBag();
        };
    }

    protected override void OnOpen()
    {
        Facade.Instance.RegisterProxy(new GemUIModuleProxy(new() { type = OpenType.eCompose, Comback = OnGemMade }));
        CloseChooser();
        ShowFirst(Recipes.GetGemListByType(1));
        ShowBag();
    }

    protected override void OnClose()
    {
        Facade.Instance.RemoveProxy(GemUIModuleProxy.NAME);
        CloseChooser();
        growEffect.StopLoad();
    }

    private static bool IsOpen(ItemCompound recipe) => Save.GetBuildData(Building.Forge).Level >= recipe.LockBuildLv;

    private void ShowFirst(List<ItemCompound> recipes)
    {
        chosenGemID = recipes is [var first, ..] ? first.MainItemID : -1;
        ShowGem(shines: false);
    }

    private void OnGemMade()
    {
        SoundManager.Instance?.PlayUI(Sounds.GemGrows);
        growEffect.PlayUIEffect(GrowEffect, Bg_Img.Transform);
        ShowGem(shines: true);
        ShowBag();
    }

    private void ShowGem(bool shines)
    {
        foreach (var (kind, red) in mRedsList.Index())
            UpdateRedNode(red, Save.Upgrades.CanCombineGems(kind + 1), RedNodeType.eWarning);
        if (Recipe is not { } recipe)
            return;
        var gem = new LocalSave.EquipOne { EquipID = chosenGemID };
        gem.GetIcon(Gem_Img);
        SpriteManager.GetCharUI($"CharUI_Quality{gem.Quality}", Bg_Img);
        Gem_Name.Text = gem.NameOnlyString;
        Level_Text.Text = GemComOneCtrl.LevelOf(chosenGemID).ToString();
        foreach (var (index, label) in new[] { Equip_Atr, Cloth_Atr, Other_Atr }.Index())
            label.Text = Tables.Gem_gem.GetGemAttributes(chosenGemID, index + 1, showTitle: true).FirstOrDefault() ?? "";
        var price = recipe.MaterialSet.Costs();
        costs.Show([.. price.Index()], (cell, cost) => cell.Init(cost.Item, cost.Index == 0, shines));
        Button_Combine.SetEnable(IsOpen(recipe) && HasNeededGems(recipe) && Purchase.CanPay(price), price);
    }

    /// <summary>Whether the player has all items that a recipe needs. Missing currency can be bought on the way.</summary>
    private static bool HasNeededGems(ItemCompound recipe) =>
        Save.Missing(recipe.MaterialSet.Costs()).TrueForAll(static cost => cost.type == (int)PropType.eCurrency);

    private void Combine()
    {
        if (Recipe is { MaterialID: > 0 } recipe && IsOpen(recipe) && HasNeededGems(recipe))
            Purchase.RunWhenCovered(recipe.MaterialSet.Costs(),
                () => Save.base_lg.Item_ItemCompound(chosenGemID),
                static () => Save.Packs.Open(Tuning.MaterialPack));
    }

    /// <summary>Lists the gems that the forge can make, and the first one that it cannot make yet.</summary>
    private void OpenChooser(int kind)
    {
        mComParentTran.SetActive(true);
        RemoveAllEscapeAction();
        AddEscapeAction(CloseChooser);
        ComTitleText.Text = Text(kindNames[kind - 1]);
        var recipes = Recipes.GetGemListByType(kind);
        ShowFirst(recipes);
        choices.Show([.. recipes.Where(IsOpen), .. recipes.Where(static recipe => !IsOpen(recipe)).Take(1)], (cell, recipe) =>
        {
            cell.Init(recipe.MainItemID, -1, !IsOpen(recipe));
            cell.OnClickEvent = () => Choose(recipe);
        });
    }

    private void CloseChooser()
    {
        mComParentTran.SetActive(false);
        RemoveAllEscapeAction();
    }

    private void Choose(ItemCompound recipe)
    {
        if (!IsOpen(recipe))
        {
            WindowUI.Ask(new()
            {
                title = Text("合成条件"),
                content = Text("建筑%s1级可合成%s2", recipe.LockBuildLv, LocalSave.EquipOne.GetNameOnlyString(recipe.MainItemID)),
                isShowCanel = false,
            });
            return;
        }

        chosenGemID = recipe.MainItemID;
        CloseChooser();
        ShowGem(shines: false);
    }

    private void ShowBag()
    {
        var gems = Save.GetProps((int)EquipType.eGem, withWorn: false).Select(static item => Save.GetEquipOneByDitem(item, isWear: false))
            .Where(static gem => gem.data is { } row && !GemTexts.IsBright(row));
        var sorted = sortOrder == 0
            ? gems.OrderBy(static gem => gem.Type).ThenByDescending(static gem => gem.data!.StepLevel)
            : gems.OrderByDescending(static gem => gem.data!.StepLevel).ThenBy(static gem => gem.Type);
        ownedGems = [.. sorted.ThenByDescending(static gem => gem.EquipID)];
        Text_Sort.Text = Text(sortTexts[sortOrder]);
        EmptyText.SceneObject.SetActive(ownedGems.Count == 0);
        Source.Show(ownedGems.Count == 0 ? NextStep.Gems : null, static next => next());
        mInfinity.SetItemCount(ownedGems.Count);
    }

    private void FillCell(int index, GemComOneCtrl cell)
    {
        if (ownedGems.ElementAtOrDefault(index) is not { } gem)
            return;
        cell.Init(gem.EquipID, gem.Count, isLocked: false);
        cell.OnClickEvent = () => LocalSave.RewardData.OfItem(gem.EquipID).Explain();
    }
}
