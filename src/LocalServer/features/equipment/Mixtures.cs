using ClientLogic.Data;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>Furnaces that take their time: what the player puts in decides what comes out, and charcoal hurries them.</summary>
internal static class Mixtures
{
    private const int FirstAmount = 3, Most = 999, MoreForAnotherTry = 150, MostTries = 3;
    private const int Stone = 0, Wood = 1, ForgeStones = 2;

    private static readonly int[] materials = [Currency.StoneKeys, Currency.WoodKeys, Currency.ForgeKeys];

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_SMITH_GET_REWARD, Empty);
        on.Command(GMAE_BUILD_LIST_OPTION_BUILD_SPEED_FINAL, Hurry);
    }

    /// <summary>
    /// Whether the player mixes materials, and not tinder: where the forge on the island sends a flag, the hero's page sends the first
    /// amount.
    /// </summary>
    public static bool IsMixture(Request r) => r.Raw(FirstAmount) > 1;

    public static void Begin(Request r, int id, SmithProcessData furnace)
    {
        var rules = r.Server.Rules.Smith_smith;
        var amounts = new int[materials.Length];
        for (var i = 0; i < amounts.Length; i++)
            amounts[i] = r.Number((byte)(FirstAmount + i), 0, Most);
        if (rules.GetSmithByNum(amounts.Sum()) is not { } recipe || !recipe.Takes(amounts) || rules.GetBeanById(1) is not { } fuel)
            throw new Refusal(RefusalCode.Argument, $"no furnace works with {string.Join(", ", amounts)}");
        Goods.Take(r, fuel.ConsumeItem, fuel.ConsumeItemNum);
        foreach (var (material, amount) in materials.Zip(amounts))
            r.Pay(material, amount);

        furnace.UID = (long)Goods.NewNumber(r);
        furnace.CreateTime = (int)r.Server.Now;
        furnace.Duration = recipe.Seconds;
        furnace.ItemID = Make(r, furnace.IsLock, amounts);
        furnace.ItemNum = 1;
        for (byte index = 0; index < amounts.Length; index++)
            furnace.SmithMatNum.Set(index, amounts[index]);
        r.Answer(GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START, furnace.UID, furnace.CreateTime,
            furnace.ItemID, furnace.ItemNum, furnace.Duration, -1, -1, 0, id);
    }

    /// <summary>Weapons are of wood, rings and amulets of forge stones, all else of stone.</summary>
    public static int MaterialOf(GameServer server, int item) =>
        server.Rules.Equip_equip.GetBeanById(item)?.Position switch
        {
            WornPlace.Weapon => Wood,
            WornPlace.Ring or WornPlace.Amulet => ForgeStones,
            _ => Stone,
        };

    private static void Empty(Request r)
    {
        r.Number(1, Building.Forge, Building.Forge);
        var (id, furnace) = Furnace(r, 2);
        if (furnace.UID < 1 || furnace.CreateTime + (long)furnace.Duration > r.Server.Now)
            throw new Refusal(RefusalCode.TooEarly, $"furnace {id} has nothing to give");
        Goods.Give(r, furnace.ItemID, furnace.ItemNum);
        SmithPlans.WriteDown(r, furnace);
        furnace.CleanUpData();
        r.Answer(GAME_BUILD_LIST_OPTION_BUILD_SMITH_GET_REWARD, id);
    }

    private static void Hurry(Request r)
    {
        var (id, furnace) = Furnace(r, 1);
        if (furnace.UID < 1 || furnace.CreateTime + (long)furnace.Duration <= r.Server.Now)
            throw new Refusal(RefusalCode.Argument, $"furnace {id} is not at work");
        Goods.Take(r, Fuel.Charcoal, 1);
        furnace.Duration = Math.Max(0, (int)r.Server.Now - furnace.CreateTime);
        r.Answer(GMAE_BUILD_LIST_OPTION_BUILD_SPEED_FINAL, id, 0, 0, 0, 0, furnace.Duration);
    }

    /// <summary>The more of a material, the likelier what is made of it. Who puts in much gets the best of several.</summary>
    private static int Make(Request r, int stage, int[] amounts)
    {
        var chances = Smithy.Chances(r.Server, stage)
            .ConvertAll(entry => entry with { Chance = entry.Chance * amounts[MaterialOf(r.Server, entry.Item)] });
        var tries = Math.Min(1 + amounts.Sum() / MoreForAnotherTry, MostTries);
        return Enumerable.Range(0, tries).Select(_ => Smithy.Draw(r, chances))
            .MaxBy(item => r.Server.Rules.Equip_equip.GetBeanById(item)?.Quality);
    }

    private static (int Id, SmithProcessData Furnace) Furnace(Request r, byte argument)
    {
        var furnaces = r.Player.Run.ProcessBox.ProcessList;
        var id = r.Number(argument, 0, furnaces.GetMaxNum() - 1);
        return (id, furnaces[id]);
    }
}
