namespace Screens.Shared;

/// <summary>Checks the room in the player's bag before he claims or buys something.</summary>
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
