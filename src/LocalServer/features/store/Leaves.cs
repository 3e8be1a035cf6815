namespace LocalServer;

/// <summary>What the stall takes in place of money: each account gets the same, and none can be bought.</summary>
internal static class Leaves
{
    private const int First = 30, EachDay = 7, Most = 100;

    /// <summary>An account that comes for the first time gets its purse.</summary>
    public static void Prepare(GameServer server, string account, Progress old)
    {
        if (server.Store.Find<long>("select count(*) from purse where account = $account", ("$account", account)) > 0)
            return;
        // In earlier versions each character had its own.
        if (old.LeavesDay > 0)
            Keep(server, account, old.Leaves, old.LeavesDay);
        else
            Keep(server, account, First, old.FirstDay);
    }

    /// <summary>How many the account has today.</summary>
    public static int Gather(Request r)
    {
        var (leaves, day) = r.Server.Store.List("select leaves, day from purse where account = $account",
            static row => (row.GetInt32(0), row.GetInt64(1)), ("$account", r.Session.Account!))[0];
        return (int)Math.Min(Math.Max(Most, leaves), leaves + EachDay * Math.Max(r.Player.Progress.Day - day, 0));
    }

    public static void Pay(Request r, int price)
    {
        var leaves = Gather(r);
        if (leaves < price)
            throw new Refusal(RefusalCode.Currency, $"{price} leaves are asked for, {leaves} are there");
        Keep(r.Server, r.Session.Account!, leaves - price, r.Player.Progress.Day);
    }

    /// <summary>Leaves that came on a day that is still to be came today: tomorrow there are new ones.</summary>
    public static void Forget(GameServer server, uint today) =>
        server.Store.Run("update purse set day = $today where day > $today", ("$today", (long)today));

    private static void Keep(GameServer server, string account, int leaves, uint day) =>
        server.Store.Run("replace into purse(account, leaves, day) values($account, $leaves, $day)",
            ("$account", account), ("$leaves", leaves), ("$day", (long)day));
}
