namespace LocalServer;

/// <summary>What the acorn pass makes easier for who has bought it.</summary>
internal static class Privileges
{
    /// <summary>How much more there is of something; 0 without the pass.</summary>
    public static int Privilege(this Request r, int row) =>
        r.Player.Vip.Passport.BuyTime >= 1 ? r.Server.Rules.Store.GetRow("CardPrivilege", row)?.GetInt("ServerBaseAttr", 0) ?? 0 : 0;
}
