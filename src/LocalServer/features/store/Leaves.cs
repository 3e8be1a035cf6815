namespace LocalServer;

/// <summary>What the stall takes in place of money: everybody gets the same, and none can be bought.</summary>
internal static class Leaves
{
    private const int First = 30, EachDay = 7, Most = 100;

    /// <summary>How many a player has today.</summary>
    public static int Gather(Character player)
    {
        var progress = player.Progress;
        if (progress.LeavesDay == 0)
            (progress.Leaves, progress.LeavesDay) = (First, progress.Day);
        var days = progress.Day - Math.Min(progress.LeavesDay, progress.Day);
        if (days > 0)
            (progress.Leaves, progress.LeavesDay) = ((int)Math.Min(Math.Max(Most, progress.Leaves), progress.Leaves + EachDay * (long)days), progress.Day);
        return progress.Leaves;
    }

    public static void Pay(Request r, int price)
    {
        if (Gather(r.Player) < price)
            throw new Refusal(RefusalCode.Currency, $"{price} leaves are asked for, {r.Player.Progress.Leaves} are there");
        r.Player.Progress.Leaves -= price;
    }
}
