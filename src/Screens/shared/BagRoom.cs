namespace Screens.Shared;

/// <summary>What is won or bought has to fit into the bag.</summary>
public static class BagRoom
{
    /// <summary>Whether rewards fit into the bag. If they don't, the player is told.</summary>
    public static bool CheckFor(params IEnumerable<LocalSave.RewardData> rewards)
    {
        if (Save.HasRoomFor(rewards))
            return true;
        WindowUI.Ask(new() { content = Text("背包已满"), isShowCanel = false });
        return false;
    }
}
