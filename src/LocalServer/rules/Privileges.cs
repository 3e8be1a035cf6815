namespace LocalServer;

/// <summary>What the acorn pass adds for players who have bought it.</summary>
internal static class Privileges
{
    private const int WholeShare = 10_000; // shares are given in ten-thousandths

    /// <summary>How much a privilege of the pass adds; 0 without the pass.</summary>
    public static int PrivilegeBonus(this Request request, int row) =>
        request.Player.Vip.Passport.BuyTime >= 1
            ? request.Server.Rules.Store.GetRow("CardPrivilege", row)?.GetInt("ServerBaseAttr", 0) ?? 0
            : 0;

    /// <summary>How much the pass adds to a harvest of some amount.</summary>
    public static int HarvestBonus(this Request request, int amount) =>
        request.Player.DivideFairly((long)amount * request.PrivilegeBonus(Privilege.Harvest), WholeShare);
}
