/*
 * Keeps a player's achievement records in step with the "Achieve" table. A record goes from
 * Ongoing to Complete to Taken. Deeds raise its counters through Count, UpdateState compares them
 * with the goals, and HandIn pays the reward and adds the follower. Changes from Count and HandIn
 * go out through SendAchievement, which refreshes the state first, while a request for the whole
 * list runs BeginChains before it is answered.
 */
using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>Achievements form chains. When the player has taken the reward of one, the next begins and takes over its counters.</summary>
internal static class Achievements
{
    private const byte Ongoing = (byte)ACHIEVE_STATE.AS_ONGOING,
        Complete = (byte)ACHIEVE_STATE.AS_COMPLETE, Taken = (byte)ACHIEVE_STATE.AS_SUBMIT;

    public static void Register(HandlerTable on)
    {
        on.PacketFromPlayer<PDGetAchieve>(PE_GET_ACHIEVE_CS, (request, _) =>
        {
            BeginChains(request.Server, request.Player);
            request.Session.SendPacket<PDGetAchieveResult>(PE_GET_ACHIEVE_RESULT_SC,
                answer => answer.AchieveBox.CopyFrom(request.Player.Achievements));
        });
        on.PacketFromPlayer<PDAchieveSubmit>(PE_ACHIEVE_SUBMIT_CS, HandIn);
    }

    /// <inheritdoc cref="Goals.Count(Request, Deed, int, bool, int)"/>
    public static void Count(GameServer server, Character player, Session? session, Deed deed, int amount, bool isTotal)
    {
        var achievements = player.Achievements.AchieveList;
        for (var index = 0; index < achievements.GetSize(); index++)
        {
            var achievement = achievements[index];
            // Complete records go on counting until they are handed in, because HandIn copies
            // their counters to the follower.
            if (achievement.State is not (Ongoing or Complete) || FindRow(server, achievement.AchieveID) is not { } row)
                continue;
            var counters = row.CountersOf(deed);
            if (counters.Count == 0)
                continue;
            // The limit is int.MaxValue and not the achievement's own goal, so that progress
            // beyond this goal is kept for later ones.
            foreach (var counter in counters)
                achievement.AchieveFlag[counter] = (int)Goals.Advance(achievement.AchieveFlag[counter], amount, isTotal, int.MaxValue);
            SendAchievement(player, session, index, row);
        }
    }

    /// <summary>Begins the first achievement of each chain.</summary>
    public static void BeginChains(GameServer server, Character player)
    {
        var rows = server.Rules.Store.GetTable("Achieve")?.AllData.ToList() ?? [];
        // IDs that no row names as its next are the heads of chains. With rows 1 to 2, 2 to 3 and
        // 3 without a next, the set is {2, 3, -1}, so 1 alone is a head.
        var followers = rows.Select(row => row.GetInt("NextAchieveID", -1)).ToHashSet();
        foreach (var id in rows.Select(row => row.FirstInt).Where(id => !followers.Contains(id)))
            if (player.Achievements.GetAchieve((ushort)id) is { } achievement && !achievement.IsValid())
                player.Achievements.AchieveList.Add(new AchieveInfo { AchieveID = (ushort)id, State = Ongoing });
        // An update may have lowered the goals, and the player may have nothing left to do that would count.
        foreach (var achievement in player.Achievements.AchieveList.AsSpan())
            if (FindRow(server, achievement.AchieveID) is { } row)
                UpdateState(achievement, row);
    }

    private static void HandIn(Request request, PDAchieveSubmit body)
    {
        var achievements = request.Player.Achievements.AchieveList;
        var index = achievements.Find(new AchieveInfo { AchieveID = body.AchieveID });
        // An unknown ID, a missing row and an unreached goal share one refusal. The index is
        // tested first, since the list is read with it.
        if (index < 0 || FindRow(request.Server, body.AchieveID) is not { } row || achievements[index].State == Ongoing)
            throw new Refusal(RefusalCode.NotDone, $"achievement {body.AchieveID} is not reached");
        if (achievements[index].State == Taken)
            throw new Refusal(RefusalCode.Taken, $"the reward of achievement {body.AchieveID} was taken");
        // The state changes after the payment, so if this call throws, the achievement can still
        // be handed in.
        request.GiveWithMessage(Rewards.Read(row.GetDBCList("AwardSet")));
        achievements[index].State = Taken;
        SendAchievement(request.Player, request.Session, index, row);

        var nextID = row.GetInt("NextAchieveID", -1);
        if (FindRow(request.Server, nextID) is not { } nextRow)
            return;
        var follower = new AchieveInfo { AchieveID = (ushort)nextID, State = Ongoing };
        // With 10 counted and a follower that needs 8 on the same counter, SendAchievement marks
        // the follower as Complete at once.
        follower.AchieveFlag.CopyFrom(achievements[index].AchieveFlag);
        var addedIndex = achievements.Add(follower);
        if (addedIndex >= 0)
            SendAchievement(request.Player, request.Session, addedIndex, nextRow);
    }

    /// <summary>Marks an achievement as complete when all its goals are reached.</summary>
    private static void UpdateState(AchieveInfo achievement, RowData row)
    {
        // KeyInt picks the counter and the first argument is the count it must reach. A row
        // without goals completes at once. Complete and Taken never fall back here, even if a goal
        // rises.
        if (achievement.State == Ongoing
            && Array.TrueForAll(row.GetDBCList("CompleteSet") ?? [], goal => achievement.AchieveFlag[goal.KeyInt] >= goal.GetArg(0, 0)))
            achievement.State = Complete;
    }

    private static void SendAchievement(Character player, Session? session, int index, RowData row)
    {
        var achievement = player.Achievements.AchieveList[index];
        // This runs even without a session, so the state also advances when there is nobody to
        // send it to.
        UpdateState(achievement, row);
        session?.SendPacket<PDAchieveUpdate>(PE_ACHIEVE_UPDATE_SC, answer =>
        {
            answer.Index = (ushort)index;
            answer.Info.CopyFrom(achievement);
        });
    }

    private static RowData? FindRow(GameServer server, int achievement) => server.Rules.Store.GetRow("Achieve", achievement);
}
