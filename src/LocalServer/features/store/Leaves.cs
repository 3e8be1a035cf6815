using Game.Services;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Market leaves, which the stall takes in place of money. Each account gets the same number; none can be bought.</summary>
internal static class Leaves
{
    private const int FirstLeaves = 30;

    /// <summary>Gives an account its purse when it comes for the first time, and notes for the client how many leaves are in it.</summary>
    public static void PrepareEntry(GameServer server, string account, Character player)
    {
        FillPurse(server, account, player.Progress);
        player.Settings.CustomData[PlayerSlot.Leaves] = CountLeaves(server, account, player);
    }

    /// <summary>Tells the client how many leaves there are now.</summary>
    public static void SendCount(GameServer server, Session session, Character player)
    {
        var leaves = CountLeaves(server, session.Account!, player);
        player.Settings.CustomData[PlayerSlot.Leaves] = leaves;
        session.SendResult(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.Leaves, leaves, 0);
    }

    private static void FillPurse(GameServer server, string account, Progress progress)
    {
        if (server.Store.Find<long>("select count(*) from purse where account = $account", ("$account", account)) > 0)
            return;
        // In earlier versions each character had its own.
        if (progress.LeavesDay > 0)
            SetLeaves(server, account, progress.Leaves, progress.LeavesDay);
        else
            SetLeaves(server, account, FirstLeaves, progress.FirstDay);
    }

    /// <summary>How many leaves the account has today.</summary>
    public static int CountLeaves(Request request) => CountLeaves(request.Server, request.Session.Account!, request.Player);

    private static int CountLeaves(GameServer server, string account, Character player)
    {
        var (leaves, day) = server.Store.List("select leaves, day from purse where account = $account",
            static row => (row.GetInt32(0), row.GetInt64(1)), ("$account", account))[0];
        var daysAway = Math.Max(player.Progress.Day - day, 0);
        var limit = Math.Max(LeafStore.MaxLeaves, leaves);
        return (int)Math.Min(limit, leaves + LeafStore.LeavesPerDay * daysAway);
    }

    public static void Pay(Request request, int price)
    {
        var leaves = CountLeaves(request);
        if (leaves < price)
            throw new Refusal(RefusalCode.Currency, $"{price} leaves are asked for, {leaves} are there");
        SetLeaves(request.Server, request.Session.Account!, leaves - price, request.Player.Progress.Day);
        SendCount(request.Server, request.Session, request.Player);
    }

    /// <summary>
    /// Corrects purses that were last filled on a later day, while the clock was wrong. Otherwise they would get no new leaves until that
    /// day.
    /// </summary>
    public static void CorrectLaterDays(GameServer server, uint today) =>
        server.Store.Run("update purse set day = $today where day > $today", ("$today", (long)today));

    private static void SetLeaves(GameServer server, string account, int leaves, uint day) =>
        server.Store.Run("replace into purse(account, leaves, day) values($account, $leaves, $day)",
            ("$account", account), ("$leaves", leaves), ("$day", (long)day));
}
