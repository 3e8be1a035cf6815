namespace LocalServer;

/// <summary>What the acorn pass makes easier for who has bought it.</summary>
internal static class Privileges
{
    public const int Harvest = 20000, FreeHunts = 30003;

    /// <summary>How much more there is of something; 0 without the pass.</summary>
    public static int Privilege(this Request r, int row) =>
        r.Player.Vip.Passport.BuyTime >= 1 ? r.Server.Rules.Store.GetRow("CardPrivilege", row)?.GetInt("ServerBaseAttr", 0) ?? 0 : 0;
}
