using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.Save;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Plans for the furnaces: the mixtures that villagers and the player have used, with what they became. The player can keep plans for rare
/// items.
/// </summary>
internal static class SmithPlans
{
    /// <summary>The lowest quality of an item whose plan the player can keep.</summary>
    private const int MinQuality = 5;

    private const int ChaptersOfJourney = 8;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA, Keep);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA_DEL, Forget);
    }

    /// <summary>Tells a player who logs in all plans, and which of them he keeps.</summary>
    public static void SendPlans(GameServer server, Session session, Character player)
    {
        SendAllPlans(server, session, player);
        foreach (var plan in player.Plans.Kept.AsSpan())
            if (plan.UID > 0)
                session.SendResult(CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_SMITH_INFO, plan.UID);
    }

    /// <summary>Tells a player all plans. Each day the villagers have others.</summary>
    public static void SendAllPlans(GameServer server, Session session, Character player) =>
        session.SendPacket<PDSmithListBox>(GAME_PACKET_LIST.PE_GET_SMITH_FORMULA_SC, answer =>
        {
            answer.UpdateTime = (int)server.Now;
            foreach (var plan in AllPlans(server, player))
                answer.SmithFormulaData.TotalFormulatData.Add(plan);
        });

    /// <summary>
    /// Adds a plan for the mixture that a furnace has just finished. If there are too many, it replaces the oldest of the player's own
    /// plans.
    /// </summary>
    public static void AddPlan(Request request, SmithProcessData furnace)
    {
        var madePlans = request.Player.Plans.Made;
        var plan = new SmithInfo
        {
            UID = furnace.UID,
            ItemID = furnace.ItemID,
            ItemNum = furnace.ItemNum,
            CreateTime = (int)request.Server.Now,
            CharGUID = request.Player.Id,
        };
        plan.CharName.SetString(request.Player.Name);
        plan.MatList.CopyFrom(furnace.SmithMatNum);
        if (madePlans.GetValidNum() == madePlans.GetMaxNum())
            madePlans.Remove(madePlans.ToArray().MinBy(static candidate => candidate.CreateTime)!);
        madePlans.Add(plan);
        SendAllPlans(request.Server, request.Session, request.Player);
    }

    private static void Keep(Request request)
    {
        var planNumber = request.RawArgument(1);
        var keptPlans = request.Player.Plans.Kept;
        if (AllPlans(request.Server, request.Player).FirstOrDefault(candidate => candidate.UID == planNumber) is not { } plan)
            throw new Refusal(RefusalCode.Argument, $"nobody has made {planNumber}");
        if (request.Server.Rules.Equip_equip.GetBeanById(plan.ItemID) is not { Quality: >= MinQuality })
            throw new Refusal(RefusalCode.Item, $"{plan.ItemID} is not worth a note");
        if (keptPlans.Find(plan) >= 0 || keptPlans.Add(plan) < 0)
            throw new Refusal(RefusalCode.Highest, $"{planNumber} is kept already, or there are too many");
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA, planNumber);
    }

    private static void Forget(Request request)
    {
        var planNumber = request.RawArgument(1);
        if (request.Player.Plans.Kept.FirstOrNull(candidate => candidate.UID == planNumber) is not { } plan)
            throw new Refusal(RefusalCode.Argument, $"{planNumber} is not kept");
        request.Player.Plans.Kept.Remove(plan);
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA_DEL, planNumber);
    }

    private static IEnumerable<SmithInfo> AllPlans(GameServer server, Character player) =>
        Enumerable.Range(0, Villagers.Names.Count).Select(villager => PlanOf(server, villager)).OfType<SmithInfo>()
            .Concat(player.Plans.Made.ToArray()).Concat(player.Plans.Kept.ToArray())
            .Where(static plan => plan.UID > 0).DistinctBy(static plan => plan.UID);

    /// <summary>
    /// Invents the plan of a villager. It is for one of the rarest items that furnaces make in his journey out of his favourite material.
    /// </summary>
    private static SmithInfo? PlanOf(GameServer server, int villager)
    {
        const int MinAmount = 30;
        var materialCount = FurnaceRules.Materials.Length;
        var material = villager % materialCount;
        var stage = Math.Clamp(1 + (int)Villagers.WonChapters(server, villager) / ChaptersOfJourney, 1, FurnaceRules.LastStage);
        var pieces = FurnaceRules.ItemChances(server.Rules, stage).FindAll(entry => FurnaceRules.MaterialOf(server.Rules, entry.Item) == material);
        if (pieces.Count == 0)
            return null;
        var lowestChance = pieces.Min(static entry => entry.Chance);
        var rarestPieces = pieces.FindAll(entry => entry.Chance == lowestChance);
        var plan = new SmithInfo
        {
            UID = Villagers.IdOf(villager) + 1000 * stage,
            ItemID = rarestPieces[villager / materialCount % rarestPieces.Count].Item,
            ItemNum = 1,
            CharGUID = Villagers.IdOf(villager),
            CreateTime = (int)(server.Now / TimeOfDay.Day * TimeOfDay.Day) - villager * TimeOfDay.Hour,
        };
        plan.CharName.SetString(Villagers.Names[villager]);
        for (byte index = 0; index < materialCount; index++)
            plan.MatList.Set(index, index == material ? MinAmount * (3 + villager % 5) : MinAmount);
        return plan;
    }
}
