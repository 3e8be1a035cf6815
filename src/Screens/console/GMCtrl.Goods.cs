/*
 * Fills the right-hand list with commands that ask the server for currencies, items, pets,
 * buildings and stored numbers. Most menus hand rows or pairs of label and command to
 * FillRightList. Item menus filter one table through ListItems and end in AddEquip, while
 * currencies end in GiveCurrency or, for diamonds, in AddDiamond. The input field is read when a
 * button is pressed, not when the list is built, so one list serves for many amounts.
 */
using ClientLogic.GameCommon;

namespace Screens.Console;

// Commands that give currencies, items and pets, raise buildings, and change the numbers that the server stores for the client.
public sealed partial class GMCtrl
{
    /// <summary>
    /// One row makes one button, in this order. The amount is what GiveCurrency passes to
    /// GetInputValue; the row for diamonds does not use it, since AddDiamond has a default of its
    /// own.
    /// </summary>
    private static readonly (string Label, int Currency, int Amount)[] currencies =
    [
        ("体力", Currency.Stamina, 1000),
        ("石币", Currency.Gold, 1000),
        ("珍珠", Currency.Diamonds, 1000),
        ("锻造石", Currency.ForgeKeys, 1000),
        ("天赋石", Currency.TalentKeys, 1000),
        ("装备精华", Currency.Stardust, 1000),
        ("兽粮", Currency.PetFood, 1000),
        ("木材", Currency.WoodKeys, 1000),
        ("石料", Currency.StoneKeys, 1000),
        ("祭品", Currency.Offerings, 1000),
        ("祈祷积分", Currency.ChestPoints, 80),
        ("宠物钥匙", Currency.PetDraws, 80),
        ("勇士勋章", Currency.CourageMedals, 80),
        ("酋长勋章", Currency.ChiefMedals, 80),
        ("节日货币1", Currency.KitePaper, 80),
        ("节日货币2", Currency.KiteBamboo, 80),
        ("节日货币3", Currency.KiteString, 80),
        ("节日积分", Currency.FestivalPoints, 80),
        ("收集珍珠", Currency.Pearls, 80),
        ("赛季前夕积分", Currency.SeasonLoot, 80),
        ("兽魂", Currency.SoulLights, 80),
        ("战功", Currency.Merit, 80),
        ("精魄", Currency.Supplies, 80),
        ("名望", Currency.Renown, 80),
        ("美食", Currency.Cookies, 80),
    ];

    /// <summary>Gives as many diamonds as the field says. A 1 after a comma makes them count as bought for money.</summary>
    public void AddDiamond()
    {
        var words = GetInputValueList(',');
        // The second number counts only when there are exactly two: "500,1" gives 500 with a 1,
        // "500" gives 500 with a 0. If the first is no number, 1000 are given.
        var isPaid = words.Length == 2 ? Number(words[1]) ?? 0 : 0;
        Server.Item_GMCreateCurrenty(0, Number(words[0]) ?? 1000, Currency.Diamonds, isPaid);
    }

    public void AddRewardKeyNormal() => GiveCurrency(Currency.SmallDraws, 0);

    public void AddRewardKeyLarge() => GiveCurrency(Currency.GreatDraws, 0);

    public void AddDestinyKey() => GiveCurrency(Currency.DestinyKeys, 1000);

    public void CreateCurrencyList() => FillRightList(currencies, static row => row.Label, row =>
    {
        // Diamonds go their own way because only AddDiamond reads the second number.
        if (row.Currency == Currency.Diamonds)
            AddDiamond();
        else
            GiveCurrency(row.Currency, row.Amount);
    });

    /// <summary>
    /// The numbers are values of PropType, by which CreateEquip filters the table of items.
    /// </summary>
    public void CreateItemMenue() => FillRightList(
        ("卷轴", () => CreateEquip(1)), ("宝石", () => CreateEquip(2)), ("图纸钥匙", () => CreateEquip(4)), ("宝箱", () => CreateEquip(5)),
        ("时装", () => CreateEquip(9)), ("翅膀", () => CreateEquip(10)), ("头像", () => CreateEquip(11)), ("装扮", () => CreateEquip(12)));

    public void CreateEquip(int kind) => ListItems(row => row.PropType == kind, Label);

    public void CreateEquipsMenu() => FillRightList(
        ("添加装备", AddTyped), ("武器", () => CreateEquipList(0)), ("头盔", () => CreateEquipList(1)),
        ("盔甲", () => CreateEquipList(2)), ("手套", () => CreateEquipList(3)), ("裤子", () => CreateEquipList(4)),
        ("鞋子", () => CreateEquipList(5)), ("戒指", () => CreateEquipList(6)), ("饰品", () => CreateEquipList(7)));

    public void CreateEquipList(int slot)
    {
        // For slot -1 the list that is already shown stays as it is.
        if (slot != -1)
            ListItems(row => row.IsEquipment && row.Position == slot, Label);
    }

    /// <summary>
    /// The field supplies the count here, not the item, so callers must know the item already.
    /// </summary>
    public void AddEquip(int item) => Server.Item_GMCreateItem(item, GetInputValue(1), 0);

    public void CreateBabyMenue() => FillRightList(("宠物材料", CreateBabyItem), ("宠物能力升阶", CreateBabyStarUp));

    public void CreateBabyItem() => ListItems(static row => row.PropType == 3, NameOf);

    /// <summary>
    /// The table has to exist, as there is no check for null. A row without a BabyID is listed and
    /// sent as -1.
    /// </summary>
    public void CreateBabyStarUp() => FillRightList(LogicClientConfig.Instance.GetTable("Character_Baby")!.AllData,
        static row => $"{row.GetInt("BabyID", -1)}\n{Text(row.GetString("Name") ?? "")}", row => AddBaby(row.GetInt("BabyID", -1)));

    public void AddBaby(int pet) => Server.Baby_BuyGMSetStar(pet, GetInputValue(1));

    public void CreateViewVideo()
    {
        // Without this table the list on the screen is left unchanged.
        if (LogicClientConfig.Instance.GetTable("ViewVideo") is { } videos)
            FillRightList(videos.AllData.Select(static row => row.GetInt("ID", -1)), static video => Text($"广告_{video}_名称"), static video =>
            {
                // The id of the current music is sent only with the melody video; the others send
                // -1.
                var melody = Save.base_lg.GetMainPlayer().GetGameRunData().MusicData.CurMusicID;
                Server.ViewVideoEnd(video, video == VideoFor.Melody ? melody : -1);
            });
    }

    public void CreateBuildList() => FillRightList(
        ("开启建筑", () => Server.Player_BuildOpenBuild(GetInputValue(0))),
        ("建筑升级", () => Server.Player_BuildListLevelUp(GetInputValue(0))),
        ("获取建筑奖励", () => Server.Player_BuildListGetReward(GetInputValue(0))),
        ("烹饪", () => Server.Item_CookingProduction(GetInputValue(0))),
        ("使用烹饪", () => Server.Item_CookingUse(GetInputValue(0))),
        ("随机商品", () => Server.Shop_RandShopRefresh(shopID: 1, GetInputValue(0) == 1, isVideo: false)),
        ("购买商品", () => Server.Shop_RandShopBuyItem(GetInputValue(0), buyNum: 1, shopRandIndex: 1)));

    /// <summary>Lists the numbers that the server stores for the client. A click on one replaces it by the number in the field.</summary>
    public void CreateCustomData()
    {
        ClearRightList();
        // Enum names can share a value, so Distinct keeps one entry for each. The range check
        // keeps Label inside the array: with 100 stored numbers, only slots 0 to 99 are listed.
        var slots = Enum.GetValues<CUSTOM_DATA_LIST_DEFINE>().Distinct()
            .Where(static slot => (int)slot >= 0 && (int)slot < Save.CustomData.Length).Order();
        foreach (var slot in slots)
            AddValue(Label(slot), () =>
            {
                // Without a number in the field nothing is sent, and the press only refreshes the
                // label.
                if (Number(inputText.Text) is { } value)
                    Server.UpdateCustomData((int)slot, value, resetsDaily: true);
                // Built after the update, so that it shows what is stored by then.
                return Label(slot);
            });
        UpdateRight();
    }

    private static string NameOf(Equip_equip row) => Text(row.Name ?? "");

    private static string Label(Equip_equip row) => $"{NameOf(row)}[品质:{row.Quality}]";

    private static string Label(CUSTOM_DATA_LIST_DEFINE slot) => $"{slot}{(int)slot}\n value:{Save.CustomData[(int)slot]}";

    private void GiveCurrency(int currency, int amount) => Server.Item_GMCreateCurrenty(0, GetInputValue(amount), currency, realCharge: 0);

    /// <summary>
    /// The common path of the item menus: the filter picks the rows, and a press gives the row's
    /// item with the count read at that moment.
    /// </summary>
    private void ListItems(Func<Equip_equip, bool> isOffered, Func<Equip_equip, string> label) =>
        FillRightList(Tables.Equip_equip.GetAllBeans().Where(isOffered), label, row => AddEquip(row.Id));

    /// <summary>Gives the item whose number is typed in the field, and empties the field.</summary>
    private void AddTyped()
    {
        if (Number(inputText.Text) is not { } item)
            return;
        // Emptied before AddEquip, which reads the field for the count. Otherwise the item's
        // number would be taken as the count too: typing 40005 would ask for 40005 pieces.
        inputText.Text = "";
        AddEquip(item);
    }
}
