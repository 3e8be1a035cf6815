using ClientLogic.Data;
using ClientLogic.NetPacket;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>What villagers and the player himself have put into furnaces, and what he keeps of it.</summary>
internal static class SmithPlans
{
    private const int LeastQuality = 5, LastStage = 5, ChaptersOfJourney = 8;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA, Keep);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA_DEL, Forget);
    }

    /// <summary>Tells a player who enters the world of all plans, and which of them are his.</summary>
    public static void Tell(GameServer server, Session session, Character player)
    {
        TellAll(server, session, player);
        foreach (var plan in player.Plans.Kept.AsSpan())
            if (plan.UID > 0)
                session.Result(CMD_BUILD_LIST_OPTION, (int)GAME_BUILD_LIST_OPTION_BUILD_SMITH_INFO, plan.UID);
    }

    /// <summary>The oldest of the player's own plans makes room for the one that has just worked.</summary>
    public static void WriteDown(Request r, SmithProcessData furnace)
    {
        var made = r.Player.Plans.Made;
        var plan = new SmithInfo
        {
            UID = furnace.UID,
            ItemID = furnace.ItemID,
            ItemNum = furnace.ItemNum,
            CreateTime = (int)r.Server.Now,
            CharGUID = r.Player.Id,
        };
        plan.CharName.SetString(r.Player.Name);
        plan.MatList.CopyFrom(furnace.SmithMatNum);
        if (made.GetValidNum() == made.GetMaxNum())
            made.Remove(made.ToArray().MinBy(static candidate => candidate.CreateTime)!);
        made.Add(plan);
        TellAll(r.Server, r.Session, r.Player);
    }

    private static void Keep(Request r)
    {
        var number = r.Raw(1);
        var kept = r.Player.Plans.Kept;
        if (All(r.Server, r.Player).FirstOrDefault(candidate => candidate.UID == number) is not { } plan)
            throw new Refusal(RefusalCode.Argument, $"nobody has made {number}");
        if (r.Server.Rules.Equip_equip.GetBeanById(plan.ItemID) is not { Quality: >= LeastQuality })
            throw new Refusal(RefusalCode.Item, $"{plan.ItemID} is not worth a note");
        if (kept.Find(plan) >= 0 || kept.Add(plan) < 0)
            throw new Refusal(RefusalCode.Highest, $"{number} is kept already, or there are too many");
        r.Answer(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA, number);
    }

    private static void Forget(Request r)
    {
        var number = r.Raw(1);
        if (r.Player.Plans.Kept.FirstOrNull(candidate => candidate.UID == number) is not { } plan)
            throw new Refusal(RefusalCode.Argument, $"{number} is not kept");
        r.Player.Plans.Kept.Remove(plan);
        r.Answer(GAME_BUILD_LIST_OPTION_BUILD_SMITH_FORMULA_DEL, number);
    }

    private static void TellAll(GameServer server, Session session, Character player) =>
        session.Tell<PDSmithListBox>(GAME_PACKET_LIST.PE_GET_SMITH_FORMULA_SC, a =>
        {
            a.UpdateTime = (int)server.Now;
            foreach (var plan in All(server, player))
                a.SmithFormulaData.TotalFormulatData.Add(plan);
        });

    private static IEnumerable<SmithInfo> All(GameServer server, Character player) =>
        Enumerable.Range(0, Villagers.Names.Count).Select(villager => Of(server, villager)).OfType<SmithInfo>()
            .Concat(player.Plans.Made.ToArray()).Concat(player.Plans.Kept.ToArray())
            .Where(static plan => plan.UID > 0).DistinctBy(static plan => plan.UID);

    /// <summary>Each villager is proud of a rare piece that his journey and his favourite material have given him.</summary>
    private static SmithInfo? Of(GameServer server, int villager)
    {
        const int Some = 30;
        var material = villager % 3;
        var stage = Math.Clamp(1 + (int)Villagers.Chapters(server, villager) / ChaptersOfJourney, 1, LastStage);
        var pieces = Smithy.Chances(server, stage).FindAll(entry => Mixtures.MaterialOf(server, entry.Item) == material);
        if (pieces.Count == 0)
            return null;
        var least = pieces.Min(static entry => entry.Chance);
        var rare = pieces.FindAll(entry => entry.Chance == least);
        var plan = new SmithInfo
        {
            UID = Villagers.IdOf(villager) + 1000 * stage,
            ItemID = rare[villager / 3 % rare.Count].Item,
            ItemNum = 1,
            CharGUID = Villagers.IdOf(villager),
            CreateTime = (int)(server.Now / TimeOfDay.Day * TimeOfDay.Day) - villager * TimeOfDay.Hour,
        };
        plan.CharName.SetString(Villagers.Names[villager]);
        for (byte index = 0; index < 3; index++)
            plan.MatList.Set(index, index == material ? Some * (3 + villager % 5) : Some);
        return plan;
    }
}
