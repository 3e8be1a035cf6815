using Game.App;
using Screens.Equipment;
using Screens.Home;
using Screens.Pets;
using Help = (System.Func<bool> IsUseful, Screens.Shared.NextStep Step);

namespace Screens.Shared;

/// <summary>A suggestion that makes the player stronger at once, with the way to where he can follow it.</summary>
/// <param name="Words">The text id of the suggestion.</param>
/// <param name="Button">The text id of what the button says.</param>
public sealed record NextStep(string Words, Action GoThere, string Button = "前往")
{
    private const int MythicQuality = 6;

    /// <summary>Pages of the workshop.</summary>
    private const int AncientForge = 1, BrightGemBench = 5;

    /// <summary>Suggestions for a player who cannot improve a piece of equipment any more.</summary>
    private static readonly Help[] equipmentHelps =
    [
        (static () => Save.Equip_GetCanWearCount() || Save.Upgrades.HasBetterItem(), ToEquipment("再战_穿戴", CharUICtrl.pageState.Wear)),
        (static () => Save.Chests.HasFreeDraw((int)LocalSave.TimeBoxType.BoxChoose_DiamondLarge)
            || Save.Chests.HasFreeDraw((int)LocalSave.TimeBoxType.BoxChoose_DiamondNormal),
            ToWindow("再战_免费抽奖", WindowID.WindowID_BoxChoose)),
        (static () => Save.Furnaces.IsDone(), ToEquipment("再战_锻造好了", CharUICtrl.pageState.Forge)),
        (static () => Save.Village.Has(Building.Forge) && Save.Furnaces.CanWork(), ToBuilding("再战_锻造", Building.Forge)),
    ];

    private static readonly Help levelHelp =
        (static () => Save.Badges.PlacesToRaise() > 0, ToEquipment("再战_升级", CharUICtrl.pageState.LevelUp));

    private static readonly Help gemHelp =
        (static () => Save.Upgrades.CanInsertGem(), ToEquipment("再战_宝石", CharUICtrl.pageState.Wear));

    /// <summary>All suggestions, the most helpful first.</summary>
    private static readonly Help[] helps =
    [
        equipmentHelps[0],
        (static () => Save.Village.Has(Building.PetHouse) && Save.PetCare.CanTakeAnyAlong(),
            new("再战_宠物空位", static () => PetPages.OpenTab(PetPages.LineUpTab))),
        (static () => Save.Badges.HasChapterBox(), new("再战_宝箱", static () =>
        {
            Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, (int)PAGE_TYPE.WORD);
            WindowUI.ShowWindow(WindowID.WindowID_LayerBox);
        })),
        (static () => Save.Upgrades.CanRaiseAnyStar(), ToStars("再战_升星")),
        (static () => Save.Upgrades is { KnowsStars: true, StardustPouches: not null }, ToStars("再战_星尘袋")),
        (static () => EquipDecomposeUICtrl.HasManySpares, ToWindow("再战_分解", WindowID.WindowID_EquipDecompose)),
        (static () => Save.Village.Has(Building.TalentAltar) && Save.Village.CanRaiseTalent(),
            ToBuilding("再战_天赋", Building.TalentAltar)),
        (static () => Save.Village.Has(Building.PetHouse) && Save.PetCare.HasPetNews(), ToPage("再战_宠物", PAGE_TYPE.PET)),
        gemHelp,
        (static () => Save.Badges.HasOutfitNews(), ToEquipment("再战_时装", CharUICtrl.pageState.Fashion)),
        levelHelp,
        .. equipmentHelps[1..],
    ];

    /// <summary>The most helpful suggestion now; null if there is none.</summary>
    public static NextStep? Best => First(helps);

    /// <summary>The most helpful suggestion for who has raised all places as far as he can; null if there is none.</summary>
    public static NextStep? BestAfterLevels => First(Array.FindAll(helps, static help => help != levelHelp));

    /// <summary>The most helpful suggestion for who looks at his equipment, and wears the best that he has; null if there is none.</summary>
    public static NextStep? BestBesideGear => First(Array.FindAll(helps, static help => help != equipmentHelps[0] && help != gemHelp));

    /// <summary>Leads to the snail, who sells jars of gems.</summary>
    public static NextStep Gems { get; } = ToWindow("再战_宝石罐", WindowID.WindowID_SpecialShop);

    /// <summary>Leads to the artisan, who makes bright gems out of great ones; null before the player may go there.</summary>
    public static NextStep? BrightGems => ToWorkshop("再战_多彩宝石", Tuning.BrightJourney, BrightGemBench);

    /// <summary>
    /// Suggests how to get a better piece of equipment than one that has all its stars. The great chest only helps up to mythic quality.
    /// Null if there is nothing better.
    /// </summary>
    public static NextStep? BetterThan(LocalSave.EquipOne piece)
    {
        if (First(equipmentHelps) is { } step)
            return step;
        if (piece.Quality < MythicQuality)
            return ToWindow("再战_橡木箱", WindowID.WindowID_BoxChoose);
        var canBecomeBetter = AncientTexts.EquipCanForgeElder(piece.EquipID, AncientTexts.ForgingRecipe, AncientTexts.PromotionRecipe);
        return canBecomeBetter ? ToWorkshop("再战_远古", Tuning.AncientJourney, AncientForge) : null;
    }

    /// <summary>Opens the window for stars with the piece that should get the next one.</summary>
    public static void OpenNextStar()
    {
        if (Save.Upgrades.PieceForNextStar() is { } piece)
            WindowUI.ShowWindow(WindowID.WindowID_EquipStarUpNew, new StarUpModuleProxy(new() { one = piece, ditem = piece.DItemData }));
    }

    private static NextStep? First(Help[] candidates) => Array.Find(candidates, static candidate => candidate.IsUseful()).Step;

    private static NextStep ToPage(string words, PAGE_TYPE page, QuestGotoProxy? tab = null) => new(words, () =>
    {
        WindowUI.CloseWindow(WindowID.WindowID_TribeInfo); // it would lie over the page, and forgets the tab when it closes
        if (tab is not null)
            Mvc.Patterns.Facade.Instance.RegisterProxy(tab);
        Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, (int)page);
    });

    private static NextStep ToEquipment(string words, CharUICtrl.pageState tab) =>
        ToPage(words, PAGE_TYPE.EQUIP, new(new() { ChildIndex = (int)tab }));

    /// <summary>Leads to the hero, and from there to the next star.</summary>
    private static NextStep ToStars(string words)
    {
        var page = ToPage(words, PAGE_TYPE.EQUIP);
        return new(words, () =>
        {
            page.GoThere();
            OpenNextStar();
        });
    }

    private static NextStep ToWindow(string words, WindowID window) => new(words, () => WindowUI.ShowWindow(window));

    /// <summary>Leads to a page of the workshop; null before the player has come far enough on the hero road.</summary>
    private static NextStep? ToWorkshop(string words, [IdOf("Config_config")] int journeyRow, int page)
    {
        if (!Save.Village.Has(Building.Workshop) || Save.RunData.GetMaxWeeks(HeroRoad.Mode) < GameConfig.GetValue<int>(journeyRow))
            return null;
        return new(words, () => WindowUI.ShowWindow(WindowID.WindowID_DaGongJiang, new QuestGotoProxy(new() { ChildIndex = page })));
    }

    private static NextStep ToBuilding(string words, int building) => new(words, () =>
    {
        WindowUI.CloseWindow(WindowID.WindowID_TribeInfo); // it may show another building
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = building, mTabIndex = -1 }));
    });
}
