namespace LocalServer;

/// <summary>What the acorn pass adds for players who have bought it.</summary>
internal static class Privileges
{
    /// <summary>How much a privilege of the pass adds; 0 without the pass.</summary>
    public static int PrivilegeBonus(this Request request, int row) =>
        request.Player.Vip.Passport.BuyTime >= 1
            ? request.Server.Rules.Store.GetRow("CardPrivilege", row)?.GetInt("ServerBaseAttr", 0) ?? 0
            : 0;
}
