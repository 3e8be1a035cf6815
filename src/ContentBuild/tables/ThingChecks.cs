using System.Reflection;
using ClientLogic.Common.ConfigBase;
using ClientLogic.GameCommon;
using Game.Battle;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.Currency;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>
/// Whatever is sold, dropped or given is taken by something, and whatever is described, shown or asked for is given by something.
/// Cells say themselves what they hold: rewards and prices are marked, and columns name the table of their numbers.
/// </summary>
internal sealed class ThingChecks(LocalModelManager tables)
{
    private const int Item = 0, Money = 1;
    private const int Worn = 0, Gem = 2, Box = 5, Hours = 8; // PropTypes that are of use by themselves
    private const int Forge = 3; // a row of DropRewardChance
    private const int StallMoney = 1, StallPearls = 12, TraderMoney = 1; // ProductTypes
    private const int Won = 2; // a PayType

    /// <summary>What no price in a table takes, and what does.</summary>
    private static readonly HashSet<(int, int)> takenByRules =
    [
        (Money, Stamina), // a battle
        (Money, SmallDraws), // the wicker chest
        (Money, GreatDraws), // the oak chest
        (Money, PetDraws), // the pets' basket
        (Money, TalentKeys), // talents
        (Money, DestinyKeys), // another god, or another room behind a door
        (Money, FestivalPoints), // the boxes of a festival
        (Money, SeasonLoot), // the boxes of an eve
        (Money, OpeningPoints), // the list of the opening days
        (Money, Renown), // the gifts of a defence
        (Item, Fuel.Charcoal), // a furnace at work
    ];

    /// <summary>What no table gives, and where it comes from.</summary>
    private static readonly HashSet<(int, int)> givenByRules =
    [
        (Money, ShellCoins), // good casts in the bay
        (Money, PetPoints), // each draw from the pets' basket
        (Item, 71004), // the bay opens its boxes at once: these are their pictures
        (Item, 71005),
        (Item, 82001), // everybody's portrait and frame from the start
        (Item, 82101),
        (Item, 40004), // sold once, and still of worth to who has some
        (Item, 81001),
    ];

    /// <summary>Marked as prices, and taken from nobody who wants something for it.</summary>
    private static readonly HashSet<(string, string)> noUse =
    [
        ("EventCalendar", "Leftovers"), // what is left when an event is over
        ("Equip_equipSlot", "PayConsumeSet"), // no window offers this way to a socket
    ];

    /// <summary>Marked as rewards, and only told: a drop or another column gives them.</summary>
    private static readonly HashSet<(string, string)> told =
    [
        ("Treasure", "RID"), ("BabyBoxDropChance", "Reward"), ("PreciseGift", "ShowReward1"),
    ];

    /// <summary>What these tables give comes once in a player's life.</summary>
    private static readonly HashSet<string> once = ["Achieve", "ArtizanHandbook", "BabyAchieve", "ChapterReward", "Gods_PunishReward"];

    // Columns with the numbers of items that the player gets, spends and makes. All others show them.
    private static readonly HashSet<(string, string)> giving = [("Shop", "ItemID"), ("Character_BabyShop", "Equip_equipID1")];
    private static readonly HashSet<(string, string)> taking =
        [("Equip_equip", "UpgradeNeed"), ("Smith", "ConsumeItem"), ("Fashion", "ItemID"), ("Character_BabyShop", "Equip_equipID2")];
    private static readonly HashSet<(string, string)> making = [("ItemCompound", "MainItemID"), ("Equip_equip", "NewItemID")];

    private readonly List<Mention> gifts = [], wishes = [];
    private readonly HashSet<(int, int)> had = [.. givenByRules], taken = [.. takenByRules];
    private readonly HashSet<int> opened = [], unpacked = [];

    public IEnumerable<TableFault> Run()
    {
        foreach (var table in tables.Store.GetTableNames().Select(tables.Store.GetTable).OfType<ConfigTable>())
            Read(table);
        ReadOthers();
        while (FindMore())
        {
        }

        var series = tables.Equip_equip.GetAllBeans().Where(piece => had.Contains((Item, piece.Id)))
            .Select(static piece => piece.GroupID).ToHashSet();
        return
        [
            .. from gift in gifts
               where !taken.Contains(gift.Thing)
               select gift.Fault($"Nothing takes {Name(gift.Thing)}: whoever gets some has no use for it."),
            .. from wish in wishes
               where !had.Contains(wish.Thing)
               select wish.Fault($"Nothing gives {Name(wish.Thing)}."),
            .. Each(tables.Equip_equip, "Id", item =>
                had.Contains((Item, item.Id)) || (item.PropType == Worn && series.Contains(item.GroupID))
                    ? null
                    : "Nothing gives this, nor anything of its series."),
            .. Late(),
        ];
    }

    private int LastJourney =>
        tables.CarnivalWeeks.GetAllBeans().Where(static week => week.StationType == Station.Story).Max(static week => week.WeekID);

    /// <summary>What there is a use for, and never in time.</summary>
    private IEnumerable<TableFault> Late() =>
    [
        .. Each(tables.Equip_equip, "NewItemID", piece =>
            piece.StageUpID > 0 && piece.StepLevel > LastJourney + tables.Config_config.GetValue<int>(Tuning.EarlierStages)
                ? "No journey is late enough for this stage."
                : null),
        .. Each(tables.FestivalShop, "CarnivalID", offer =>
            GivesBlessing(offer) && !SeasonEdition.All.Any(season => season.Play == offer.CarnivalID)
                ? "Blessings are of use only while their season is played."
                : null),
        .. Each(tables.Fashion_fashion, "ComsumeLevelUp", outfit =>
            outfit.PayType == Won && NeedsItsParcel(outfit) && ComesOnce(outfit.ItemID)
                ? "The parcel comes once, and unlocks the outfit: nobody has another one for its promotion."
                : null),
    ];

    private bool GivesBlessing(FestivalShop offer) =>
        offer.RewardList.Rewards().Exists(reward => reward.type == Item && SeasonBlessing(reward.id));

    private static bool NeedsItsParcel(Fashion_fashion outfit) =>
        outfit.QualityCosts.Costs().Exists(price => (price.type, price.id) == (Item, outfit.ItemID));

    private bool ComesOnce(int item) =>
        gifts.FindAll(gift => gift.Thing == (Item, item)).TrueForAll(static gift => once.Contains(gift.Table));

    private static string Name((int Kind, int Id) thing) => $"{(thing.Kind == Money ? "currency" : "item")} {thing.Id}";

    private static bool IsClosed(RowData row) => row.GetInt("IsOpen", 1) == 0 || row.GetInt("IsShow", 1) == 0;

    private void Read(ConfigTable table)
    {
        if (RowSchema.Find(table.name) is not { } schema)
            return;
        foreach (var header in table.ColHeader)
            if (schema.Columns.GetValueOrDefault(header.valueName) is { } field)
                foreach (var row in table.AllData.Where(static row => !IsClosed(row)))
                    Read(table.name, row, header, field);
    }

    private void Read(string table, RowData row, ValueInfo header, FieldInfo field)
    {
        var column = (table, header.valueName);
        if (header.valueType == ConfigDataType.SET)
        {
            foreach (var gift in row.GetDBCList(header.valueName).Rewards())
                (told.Contains(column) ? wishes : gifts).Add(new((gift.type, gift.id), table, row, header.valueName));
            foreach (var price in noUse.Contains(column) ? [] : row.GetDBCList(header.valueName).Costs())
                Take((price.type, price.id), table, row, header.valueName);
        }

        if (field.GetCustomAttribute<IdOfAttribute>()?.Table != "Equip_equip" || making.Contains(column))
            return;
        foreach (var item in CellChecks.NumbersIn(row, header.valueName, field).Where(static id => id > 0))
            if (taking.Contains(column))
                Take((Item, item), table, row, header.valueName);
            else
                (giving.Contains(column) ? gifts : wishes).Add(new((Item, item), table, row, header.valueName));
    }

    private void Take((int, int) thing, string table, RowData row, string column)
    {
        taken.Add(thing);
        wishes.Add(new(thing, table, row, column));
    }

    /// <summary>What says in ways of its own what it holds, asks for or shows.</summary>
    private void ReadOthers()
    {
        Note(gifts, tables.Shop_MysticShop, "ProductId", static ware => [(ware.ProductType == TraderMoney ? Money : Item, ware.ProductId)]);
        Note(gifts, tables.Shop_Shop, "ProductId", static ware =>
            ware.ProductType is StallMoney or StallPearls ? [(Money, ware.ProductId)] : []);
        Note(gifts, tables.Charge_First, "Drop", day => tables.Charge_First.GetGifts(day.ID).Select(static gift => (gift.type, gift.id)));
        Note(gifts, tables.DropRewardChance, "RewardChance1", static forge =>
            forge.ID == Forge
                ? forge.RewardChance.SelectMany(static journey => journey ?? []).Select(static piece => (Item, piece.KeyInt))
                : []);
        Note(gifts, tables.Stage_Level_activity, "Reward", activity =>
            Activities.Prizes(tables, activity).Select(static prize => (prize.type, prize.id)));
        Note(gifts, tables.Formula, "RewardItemList", static recipe => recipe.Reward is { } made ? [(Item, made.Item)] : []);
        Note(wishes, tables.Shop, "Currency", static ware => [(Money, ware.Currency)]);
        Note(wishes, tables.Shop_MysticShop, "PriceType", static ware => [(Money, ware.PriceType)]);
        Note(wishes, tables.Shop_Shop, "PriceType", static ware => ware.PriceType > 0 ? [(Money, ware.PriceType)] : []);
        Note(wishes, tables.Season, "RewardSet", season =>
            (season.RewardSet ?? []).Select(shown => (Item, ItemBehind(shown.KeyStr, shown.GetArg(0, 0)))));
        taken.UnionWith(tables.Config_config.GetAllBeans().Where(static constant => constant.Table == "Equip_equip")
            .Select(static constant => (Item, (int)constant.Value)));
        taken.UnionWith(tables.Character_Baby.GetAllBeans().Select(static pet => (Item, pet.UnlockCostItemID)));
        taken.UnionWith(tables.Equip_equip.GetAllBeans()
            .Where(item => item.PropType is Worn or Gem or Box or Hours || SeasonBlessing(item.Id))
            .Select(static item => (Item, item.Id)));

        // Boxes are opened by who has them, all other drops by the game.
        var boxed = tables.Equip_equip.GetAllBeans().SelectMany(static item => item.BoxDropID ?? [])
            .Select(static drop => drop.IntValue).ToHashSet();
        foreach (var drop in tables.Drop_Drop.GetBeanKeyList().Where(drop => !boxed.Contains(drop)))
            Open(drop);
    }

    private bool SeasonBlessing(int item) =>
        tables.SeasonAddition.GetBeanById(item) is not null || tables.SeasonAddition2.GetBeanById(item) is not null;

    /// <summary>What brings the player a look, a pet or the first piece of a set.</summary>
    private int ItemBehind(string? kind, int id) => kind switch
    {
        "[时装]" => tables.Fashion_fashion.GetBeanById(id)?.ItemID,
        "[套装]" => tables.Equip_equipSult.GetBeanById(id)?.ItemIDSet?[0].IntValue,
        "[宠物]" => tables.Character_Baby.GetBeanById(id)?.UnlockCostItemID,
        _ => tables.Head.GetBeanById(id)?.ConsumeSet.Costs()[0].id,
    } ?? 0;

    private static void Note<T>(List<Mention> list, LocalModel<T, int> model, string column,
        Func<T, IEnumerable<(int, int)>> things) where T : LocalBean<int>, ITableRow, new()
    {
        foreach (var (bean, row) in model.GetAllBeans().Zip(model.Rows))
            list.AddRange(things(bean).Select(thing => new Mention(thing, model.Filename, row, column)));
    }

    private void Open(int drop)
    {
        if (!opened.Add(drop) || tables.Drop_Drop.GetBeanById(drop) is not { } found)
            return;
        var row = tables.Store.GetRow("Drop_Drop", drop)!;
        var column = found.All.Count > 0 ? "Fixed" : "Rand1";
        foreach (var entry in found.All.Concat(found.Groups.SelectMany(static group => group.list)))
        {
            var gift = entry.Reward(1);
            gifts.Add(new((gift.type, gift.id), "Drop_Drop", row, column));
        }
    }

    /// <summary>What the player makes of the things that he can have. False when that is all.</summary>
    private bool FindMore()
    {
        var before = (gifts.Count, had.Count);
        had.UnionWith(gifts.Select(static gift => gift.Thing));
        foreach (var (item, row) in tables.Equip_equip.GetAllBeans().Zip(tables.Equip_equip.Rows)
            .Where(pair => had.Contains((Item, pair.First.Id)) && unpacked.Add(pair.First.Id)))
        {
            if (item.StageUpID > 0)
                had.Add((Item, item.StageUpID));
            if (item.Choices is { Count: > 0 } choices)
                gifts.AddRange(choices.Select(choice => new Mention((Item, choice.Item), "Equip_equip", row, "ExtParamSet")));
            else
                foreach (var drop in item.BoxDropID ?? [])
                    Open(drop.IntValue);
        }

        foreach (var recipe in tables.ItemCompound.GetAllBeans())
            if (CanBeMade(recipe))
                had.Add((Item, recipe.MainItemID));
        // A player who buys an outfit again gets the parcel that promotes it.
        had.UnionWith(tables.Fashion_fashion.GetAllBeans().Where(static outfit => outfit.PayType != Won)
            .Select(static outfit => (Item, outfit.ItemID)));
        return before != (gifts.Count, had.Count);
    }

    private bool CanBeMade(ItemCompound recipe)
    {
        var price = recipe.MaterialSet.Costs();
        if (price.Count == 0 || !price.TrueForAll(cost => cost.type == Money || had.Contains((cost.type, cost.id))))
            return false;
        var pieces = recipe.SrcMaterialItemID ?? [];
        return pieces.Length == 0 || pieces.Any(piece => had.Contains((Item, piece.IntValue)));
    }

    /// <summary>Where a thing is given or asked for.</summary>
    private sealed record Mention((int Kind, int Id) Thing, string Table, RowData Row, string Column)
    {
        public TableFault Fault(string text) => new(Table, Row, Column, text);
    }
}
