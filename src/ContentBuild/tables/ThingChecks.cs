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
/// Finds things that the player gets and cannot use, and things that are shown or asked for and come from nowhere. A thing is an item
/// or a currency. Most columns tell by their attributes what they hold: a reward, a price, or numbers of items.
/// </summary>
internal sealed class ThingChecks(LocalModelManager tables)
{
    // The kinds of things, as rewards number them.
    private const int Item = 0, Money = 1;

    /// <summary>The row of DropRewardChance that holds what the forge makes.</summary>
    private const int ForgeRow = 3;

    // ProductTypes of the stalls, and of the trader.
    private const int StallMoney = 1, StallPearls = 12;
    private const int TraderMoney = 1;

    /// <summary>The PayType of outfits that cannot be bought.</summary>
    private const int WonInEvent = 2;

    /// <summary>Things that no price in a table takes. Behind each stands what takes it.</summary>
    private static readonly HashSet<(int, int)> usefulByRules =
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

    /// <summary>Things that no table gives. Behind each stands where it comes from.</summary>
    private static readonly HashSet<(int, int)> obtainableByRules =
    [
        (Money, ShellCoins), // good casts in the bay
        (Money, PetPoints), // each draw from the pets' basket
        (Item, 71004), (Item, 71005), // the bay opens its boxes at once: these are their pictures
        (Item, 82001), (Item, 82101), // everybody's portrait and frame from the start
        (Item, 40004), (Item, 81001), // no longer sold, but some players still have these two
    ];

    /// <summary>Columns that are marked as prices, though players cannot buy anything for them.</summary>
    private static readonly HashSet<(string, string)> unofferedCosts =
    [
        ("EventCalendar", "Leftovers"), // what is left when an event is over
        ("Equip_equipSlot", "PayConsumeSet"), // no window offers this way to a socket
    ];

    /// <summary>Columns that are marked as rewards and only show them: a drop or another column gives what they show.</summary>
    private static readonly HashSet<(string, string)> onlyShown =
    [
        ("Treasure", "RID"), ("BabyBoxDropChance", "Reward"), ("PreciseGift", "ShowReward1"),
    ];

    /// <summary>Tables whose rewards a player gets only once.</summary>
    private static readonly HashSet<string> oneTimeTables =
        ["Achieve", "ArtizanHandbook", "BabyAchieve", "ChapterReward", "Gods_PunishReward"];

    // Columns with the numbers of items that the player gets and spends. All others show or make them.
    private static readonly HashSet<(string, string)> givingColumns = [("Shop", "ItemID"), ("Character_BabyShop", "Equip_equipID1")];
    private static readonly HashSet<(string, string)> takingColumns =
        [("Equip_equip", "UpgradeNeed"), ("Smith", "ConsumeItem"), ("Fashion", "ItemID"), ("Character_BabyShop", "Equip_equipID2")];

    /// <summary>All places that give something to the player.</summary>
    private readonly List<Mention> gifts = [];

    /// <summary>All places that show or ask for something, which the player must be able to get.</summary>
    private readonly List<Mention> wishes = [];

    /// <summary>The things that the player can get.</summary>
    private readonly HashSet<(int, int)> obtainableThings = [.. obtainableByRules];

    /// <summary>The things for which the player has a use.</summary>
    private readonly HashSet<(int, int)> usefulThings = [.. usefulByRules];

    private readonly HashSet<int> openedDrops = [], unpackedItems = [];

    public IEnumerable<TableFault> Run()
    {
        foreach (var table in tables.Store.GetTableNames().Select(tables.Store.GetTable).OfType<ConfigTable>())
            Read(table);
        ReadUnmarkedGifts();
        ReadUnmarkedWishes();
        ReadUnmarkedUses();
        OpenDrops();
        // What was just found can hold or make further things.
        while (TryAddObtainable())
        {
        }

        var obtainableSeries = tables.Equip_equip.GetAllBeans().Where(piece => obtainableThings.Contains((Item, piece.Id)))
            .Select(static piece => piece.GroupID).ToHashSet();
        return
        [
            .. from gift in gifts
               where !usefulThings.Contains(gift.Thing)
               select gift.Fault($"Nothing takes {Describe(gift.Thing)}: whoever gets some has no use for it."),
            .. from wish in wishes
               where !obtainableThings.Contains(wish.Thing)
               select wish.Fault($"Nothing gives {Describe(wish.Thing)}."),
            .. Each(tables.Equip_equip, "Id", item =>
                obtainableThings.Contains((Item, item.Id)) || (item.IsEquipment && obtainableSeries.Contains(item.GroupID))
                    ? null
                    : "Nothing gives this, nor anything of its series."),
            .. LateFaults(),
        ];
    }

    private int LastJourney =>
        tables.CarnivalWeeks.GetAllBeans().Where(static row => row.StationType == Station.Story).Max(static row => row.WeekID);

    /// <summary>Finds things whose use comes too late for every player.</summary>
    private IEnumerable<TableFault> LateFaults() =>
    [
        .. Each(tables.Equip_equip, "NewItemID", piece =>
            piece.StageUpID > 0 && piece.StepLevel > LastJourney + tables.Config_config.GetValue<int>(Tuning.JourneysAhead)
                ? "No journey is late enough for this stage."
                : null),
        .. Each(tables.FestivalShop, "CarnivalID", offer =>
            GivesBlessing(offer) && !SeasonEdition.All.Any(season => season.Play == offer.CarnivalID)
                ? "Blessings are of use only while their season is played."
                : null),
        .. Each(tables.Fashion_fashion, "ComsumeLevelUp", outfit =>
            outfit.PayType == WonInEvent && CostsItsParcel(outfit) && IsGivenOnce(outfit.ItemID)
                ? "The parcel comes once, and unlocks the outfit: nobody has another one for its promotion."
                : null),
    ];

    private bool GivesBlessing(FestivalShop offer) =>
        offer.RewardList.Rewards().Exists(reward => reward.type == Item && IsSeasonBlessing(reward.id));

    /// <summary>Whether the promotion of an outfit costs the item that unlocks it.</summary>
    private static bool CostsItsParcel(Fashion_fashion outfit) =>
        outfit.QualityCosts.Costs().Exists(price => (price.type, price.id) == (Item, outfit.ItemID));

    private bool IsGivenOnce(int item) =>
        gifts.FindAll(gift => gift.Thing == (Item, item)).TrueForAll(static gift => oneTimeTables.Contains(gift.Table));

    private static string Describe((int Kind, int Id) thing) => $"{(thing.Kind == Money ? "currency" : "item")} {thing.Id}";

    /// <summary>Whether a row is switched off, so that players never meet what it holds.</summary>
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
        if (header.valueType == ConfigDataType.SET)
            ReadEntries(table, row, header.valueName);
        if (field.GetCustomAttribute<IdOfAttribute>()?.Table == "Equip_equip")
            ReadItems(table, row, header.valueName, CellChecks.NumbersIn(row, header.valueName, field));
    }

    /// <summary>Reads the rewards and prices in a cell.</summary>
    private void ReadEntries(string table, RowData row, string column)
    {
        var entries = row.GetDBCList(column);
        var rewards = onlyShown.Contains((table, column)) ? wishes : gifts;
        foreach (var reward in entries.Rewards())
            rewards.Add(new((reward.type, reward.id), table, row, column));
        if (unofferedCosts.Contains((table, column)))
            return;
        foreach (var price in entries.Costs())
            AddPrice(new((price.type, price.id), table, row, column));
    }

    /// <summary>Reads a cell with numbers of items.</summary>
    private void ReadItems(string table, RowData row, string column, IEnumerable<int> items)
    {
        foreach (var item in items.Where(static id => id > 0))
        {
            var mention = new Mention((Item, item), table, row, column);
            if (takingColumns.Contains((table, column)))
                AddPrice(mention);
            else if (givingColumns.Contains((table, column)))
                gifts.Add(mention);
            else
                wishes.Add(mention);
        }
    }

    /// <summary>Adds a price: the player has a use for what it takes, and must be able to get it.</summary>
    private void AddPrice(Mention price)
    {
        usefulThings.Add(price.Thing);
        wishes.Add(price);
    }

    /// <summary>Gifts in columns that have no attribute for them.</summary>
    private void ReadUnmarkedGifts()
    {
        AddMentions(gifts, tables.Shop_MysticShop, "ProductId",
            static ware => [(ware.ProductType == TraderMoney ? Money : Item, ware.ProductId)]);
        AddMentions(gifts, tables.Shop_Shop, "ProductId", static ware =>
            ware.ProductType is StallMoney or StallPearls ? [(Money, ware.ProductId)] : []);
        AddMentions(gifts, tables.Charge_First, "Drop",
            day => tables.Charge_First.GetGifts(day.ID).Select(static gift => (gift.type, gift.id)));
        AddMentions(gifts, tables.DropRewardChance, "RewardChance1", static forge =>
            forge.ID == ForgeRow
                ? forge.RewardChance.SelectMany(static journey => journey ?? []).Select(static piece => (Item, piece.KeyInt))
                : []);
        AddMentions(gifts, tables.Stage_Level_activity, "Reward", activity =>
            Activities.AllPrizes(tables, activity).Select(static prize => (prize.type, prize.id)));
        AddMentions(gifts, tables.Formula, "RewardItemList", static recipe => recipe.Reward is { } product ? [(Item, product.Item)] : []);
    }

    /// <summary>Things that are shown or asked for in columns that have no attribute for them.</summary>
    private void ReadUnmarkedWishes()
    {
        AddMentions(wishes, tables.Shop, "Currency", static ware => [(Money, ware.Currency)]);
        AddMentions(wishes, tables.Shop_MysticShop, "PriceType", static ware => [(Money, ware.PriceType)]);
        AddMentions(wishes, tables.Shop_Shop, "PriceType", static ware => ware.PriceType > 0 ? [(Money, ware.PriceType)] : []);
        AddMentions(wishes, tables.Season, "RewardSet", season =>
            (season.RewardSet ?? []).SelectMany(rewards => (rewards.IntArray ?? []).Select(id => (Item, ItemFor(rewards.KeyStr, id)))));
    }

    /// <summary>Items that are of use by themselves, or for a rule that no price shows.</summary>
    private void ReadUnmarkedUses()
    {
        usefulThings.UnionWith(tables.Config_config.GetAllBeans().Where(static constant => constant.Table == "Equip_equip")
            .Select(static constant => (Item, (int)constant.Value)));
        usefulThings.UnionWith(tables.Character_Baby.GetAllBeans().Select(static pet => (Item, pet.UnlockCostItemID)));
        usefulThings.UnionWith(tables.Equip_equip.GetAllBeans().Where(IsUsefulByItself).Select(static item => (Item, item.Id)));
    }

    private bool IsUsefulByItself(Equip_equip item) =>
        (EquipType)item.PropType is EquipType.eEquip or EquipType.eGem or EquipType.eRewardBox or EquipType.eBuildGains
            || IsSeasonBlessing(item.Id);

    private bool IsSeasonBlessing(int item) =>
        tables.SeasonAddition.GetBeanById(item) is not null || tables.SeasonAddition2.GetBeanById(item) is not null;

    /// <summary>Adds what the game itself drops. Drops in boxes wait until the player can have the box.</summary>
    private void OpenDrops()
    {
        var boxDrops = tables.Equip_equip.GetAllBeans().SelectMany(static item => item.BoxDropID ?? [])
            .Select(static drop => drop.IntValue).ToHashSet();
        foreach (var drop in tables.Drop_Drop.GetBeanKeyList())
            if (!boxDrops.Contains(drop))
                OpenDrop(drop);
    }

    /// <summary>The item that brings an outfit, a pet, a portrait or the first piece of a set.</summary>
    /// <param name="kind">The word before the id, such as "[宠物]" for a pet.</param>
    private int ItemFor(string? kind, int id) => kind switch
    {
        "[时装]" => tables.Fashion_fashion.GetBeanById(id)?.ItemID,
        "[套装]" => tables.Equip_equipSult.GetBeanById(id)?.ItemIDSet?[0].IntValue,
        "[宠物]" => tables.Character_Baby.GetBeanById(id)?.UnlockCostItemID,
        _ => tables.Head.GetBeanById(id)?.ConsumeSet.Costs()[0].id,
    } ?? 0;

    /// <summary>Adds the things in each row of a table to the gifts or the wishes.</summary>
    private static void AddMentions<T>(List<Mention> list, LocalModel<T, int> model, string column,
        Func<T, IEnumerable<(int, int)>> thingsOf) where T : LocalBean<int>, ITableRow, new()
    {
        foreach (var (bean, row) in model.GetAllBeans().Zip(model.Rows))
            list.AddRange(thingsOf(bean).Select(thing => new Mention(thing, model.Filename, row, column)));
    }

    /// <summary>Adds all that a drop can bring to the gifts.</summary>
    private void OpenDrop(int drop)
    {
        if (!openedDrops.Add(drop) || tables.Drop_Drop.GetBeanById(drop) is not { } dropBean)
            return;
        var row = tables.Store.GetRow("Drop_Drop", drop)!;
        var column = dropBean.All.Count > 0 ? "Fixed" : "Rand1";
        foreach (var entry in dropBean.All.Concat(dropBean.Groups.SelectMany(static group => group.list)))
        {
            var gift = entry.Reward(1);
            gifts.Add(new((gift.type, gift.id), "Drop_Drop", row, column));
        }
    }

    /// <summary>Adds what the player can find in, or make of, the things that he can get.</summary>
    /// <returns>Whether any of that is new.</returns>
    private bool TryAddObtainable()
    {
        var countsBefore = (gifts.Count, obtainableThings.Count);
        obtainableThings.UnionWith(gifts.Select(static gift => gift.Thing));
        foreach (var (item, row) in tables.Equip_equip.GetAllBeans().Zip(tables.Equip_equip.Rows))
            if (obtainableThings.Contains((Item, item.Id)) && unpackedItems.Add(item.Id))
                Unpack(item, row);
        foreach (var recipe in tables.ItemCompound.GetAllBeans())
            if (CanBeMade(recipe))
                obtainableThings.Add((Item, recipe.MainItemID));
        // A player who buys an outfit again gets the parcel that promotes it.
        obtainableThings.UnionWith(tables.Fashion_fashion.GetAllBeans().Where(static outfit => outfit.PayType != WonInEvent)
            .Select(static outfit => (Item, outfit.ItemID)));
        return countsBefore != (gifts.Count, obtainableThings.Count);
    }

    /// <summary>Adds what an item becomes with its next stage, and what the player finds in it.</summary>
    private void Unpack(Equip_equip item, RowData row)
    {
        if (item.StageUpID > 0)
            obtainableThings.Add((Item, item.StageUpID));
        var choices = item.Choices;
        gifts.AddRange(choices.Select(choice => new Mention((Item, choice.Item), "Equip_equip", row, "ExtParamSet")));
        // A box from which the player chooses has no drops.
        if (choices.Count > 0)
            return;
        foreach (var drop in item.BoxDropID ?? [])
            OpenDrop(drop.IntValue);
    }

    private bool CanBeMade(ItemCompound recipe)
    {
        var price = recipe.MaterialSet.Costs();
        if (price.Count == 0 || !price.TrueForAll(cost => cost.type == Money || obtainableThings.Contains((cost.type, cost.id))))
            return false;
        var pieces = recipe.SrcMaterialItemID ?? [];
        return pieces.Length == 0 || pieces.Any(piece => obtainableThings.Contains((Item, piece.IntValue)));
    }

    /// <summary>A place in a table that gives, shows or asks for a thing.</summary>
    private sealed record Mention((int Kind, int Id) Thing, string Table, RowData Row, string Column)
    {
        public TableFault Fault(string text) => new(Table, Row, Column, text);
    }
}
