namespace Screens.Shared;

/// <summary>Checks the room in the player's bag before he claims or buys something.</summary>
public static class BagRoom
{
    /// <summary>Whether rewards fit into the bag. If they don't, the player is told.</summary>
    public static bool CheckFor(params IEnumerable<LocalSave.RewardData> rewards)
    {
        if (Save.HasRoomFor(rewards))
            return true;
        TellOfFullBag();
        return false;
    }

    /// <summary>
    /// Those gifts that fit into the bag together. Money always does, also behind a thing for which there is no room. If something does not
    /// fit, the player is told.
    /// </summary>
    public static List<T> Fitting<T>(IReadOnlyList<T> gifts, Func<T, IEnumerable<LocalSave.RewardData>> contentsOf)
    {
        var fitting = new List<T>();
        var rewards = new List<LocalSave.RewardData>();
        foreach (var gift in gifts)
        {
            if (!Save.HasRoomFor([.. rewards, .. contentsOf(gift)]))
                continue;
            rewards.AddRange(contentsOf(gift));
            fitting.Add(gift);
        }

        if (fitting.Count < gifts.Count)
            TellOfFullBag();
        return fitting;
    }

    private static void TellOfFullBag() => WindowUI.Ask(new() { content = Text("背包已满"), isShowCanel = false });
}
