using ClientLogic.Data;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>
/// Equipment that a furnace makes out of a mixture of stone, wood and forge stones. The amounts decide what it can become. The furnace
/// works for some time, and charcoal ends that at once.
/// </summary>
internal static class Mixtures
{
    /// <summary>Where the amounts begin among the arguments of the request.</summary>
    private const int FirstAmountArgument = 3;

    private const int MaxAmount = 999;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_SMITH_GET_REWARD, EmptyFurnace);
        on.Command(GMAE_BUILD_LIST_OPTION_BUILD_SPEED_FINAL, SpeedUp);
    }

    /// <summary>
    /// Whether the request is for a mixture, and not for equipment out of tinder. Both have the same command. With tinder this argument is
    /// a flag, which is never above 1; here it is the first amount.
    /// </summary>
    public static bool IsMixture(Request request) => request.Argument(FirstAmountArgument) > 1;

    public static void BeginMixing(Request request, int id, SmithProcessData furnace)
    {
        var recipes = request.Server.Rules.Smith_smith;
        var amounts = new int[FurnaceRules.Materials.Length];
        for (var i = 0; i < amounts.Length; i++)
            amounts[i] = request.Argument((byte)(FirstAmountArgument + i), max: MaxAmount);
        if (recipes.GetSmithByNum(amounts.Sum()) is not { } recipe || !recipe.IsFilledBy(amounts) || recipes.GetBeanById(1) is not { } fuel)
            throw new Refusal(RefusalCode.Argument, $"no furnace works with {string.Join(", ", amounts)}");
        Goods.Take(request, fuel.ConsumeItem, fuel.ConsumeItemNum);
        foreach (var (material, amount) in FurnaceRules.Materials.Zip(amounts))
            request.Pay(material, amount);

        furnace.UID = (long)Goods.NewItemNumber(request);
        furnace.CreateTime = (int)request.Server.Now;
        furnace.Duration = recipe.Seconds;
        furnace.ItemID = DrawItem(request, furnace.IsLock, amounts);
        furnace.ItemNum = 1;
        for (byte index = 0; index < amounts.Length; index++)
            furnace.SmithMatNum.Set(index, amounts[index]);
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_SMITH_MAKE_START, furnace.UID, furnace.CreateTime,
            furnace.ItemID, furnace.ItemNum, furnace.Duration, -1, -1, 0, id);
    }

    private static void EmptyFurnace(Request request)
    {
        request.ExpectArgument(1, Building.Forge);
        var (id, furnace) = FindFurnace(request, 2);
        if (furnace.UID < 1 || furnace.CreateTime + (long)furnace.Duration > request.Server.Now)
            throw new Refusal(RefusalCode.TooEarly, $"furnace {id} has nothing to give");
        Goods.Give(request, furnace.ItemID, furnace.ItemNum);
        SmithPlans.AddPlan(request, furnace);
        furnace.CleanUpData();
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_SMITH_GET_REWARD, id);
    }

    private static void SpeedUp(Request request)
    {
        var (id, furnace) = FindFurnace(request, 1);
        if (furnace.UID < 1 || furnace.CreateTime + (long)furnace.Duration <= request.Server.Now)
            throw new Refusal(RefusalCode.Argument, $"furnace {id} is not at work");
        Goods.Take(request, Fuel.Charcoal, 1);
        furnace.Duration = 0; // also ends the work for a client whose clock is a second late
        request.AnswerValues(GMAE_BUILD_LIST_OPTION_BUILD_SPEED_FINAL, id, furnace.Duration);
    }

    /// <summary>Draws what a mixture becomes.</summary>
    private static int DrawItem(Request request, int stage, int[] amounts)
    {
        var chances = FurnaceRules.ItemChances(request.Server.Rules, stage, amounts);
        return Enumerable.Range(0, FurnaceRules.TriesFor(amounts)).Select(_ => Smithy.DrawItem(request, chances))
            .MaxBy(item => request.Server.Rules.Equip_equip.GetBeanById(item)?.Quality);
    }

    private static (int Id, SmithProcessData Furnace) FindFurnace(Request request, byte argument)
    {
        var furnaces = request.Player.Run.ProcessBox.ProcessList;
        var id = request.Argument(argument, max: furnaces.GetMaxNum() - 1);
        return (id, furnaces[id]);
    }
}
