namespace Screens.Shared;

/// <summary>Things that are won or bought need free places in the bag; money does not.</summary>
public static class BagRoom
{
    /// <summary>Says so when there are too few.</summary>
    public static bool HasFor(IEnumerable<LocalSave.RewardData> rewards)
    {
        if (LocalSave.Instance.mEquip.equipbag_box.GetIdleNum() >= rewards.Count(static reward => reward.type != (int)PropType.eCurrency))
            return true;
        WindowUI.Ask(new() { content = Text("背包已满"), isShowCanel = false });
        return false;
    }
}
