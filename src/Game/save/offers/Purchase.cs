using Game.Services;

namespace Game.Save;

/// <summary>The one way to something that costs: what is short for it is offered first.</summary>
public static class Purchase
{
    /// <summary>Whether a press can lead there: nothing is short, or the shop sells all of it.</summary>
    public static bool CanPay(IEnumerable<LocalSave.RewardData> costs)
    {
        var missing = Save.Missing(costs);
        return missing.Count == 0 || Save.Shortage.PlanFor(missing).Count > 0;
    }

    /// <summary>Acts, at once or when the player has bought what is short.</summary>
    /// <param name="costs">All that the act costs.</param>
    /// <param name="act">Sends the request that the costs are for.</param>
    /// <param name="orElse">Something is short that the shop lacks. Without it the player hears just that.</param>
    public static void Then(IEnumerable<LocalSave.RewardData> costs, Action act, Action? orElse = null)
    {
        List<LocalSave.RewardData> all = [.. costs];
        var missing = Save.Missing(all);
        if (missing.Count == 0)
            act();
        else if (Save.Shortage.PlanFor(missing) is { Count: > 0 } plan)
            Save.Shortage.Ask(plan, all, act, -1, 0);
        else if (orElse is not null)
            orElse();
        else
            TipsUIManager.Instance.ShowByTID("货币不足");
    }

    private static LocalSave Save => LocalSave.Instance;
}
