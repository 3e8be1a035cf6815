using ClientLogic.Data;
using static Game.Save.LocalSave;

namespace Game.Save;

/// <summary>What a bag still takes. The server gives by this rule, and screens look at it before they ask for something.</summary>
public static class BagPlaces
{
    /// <summary>
    /// Each piece of equipment needs a place of its own, and what stacks only one for its first stack. Money and blessings need none.
    /// </summary>
    public static bool HasRoomFor(this DItemBox bag, LocalModelManager tables, params IEnumerable<RewardData> rewards)
    {
        var slots = 0;
        var stacks = new HashSet<int>();
        foreach (var reward in rewards)
        {
            if (reward is not { type: not (int)PropType.eCurrency, count: > 0 }
                || tables.Equip_equip.GetBeanById(reward.id) is not { } row
                || SeasonEdition.BlessingOf(tables, reward.id) is not null)
                continue;
            if (!row.IsStack)
                slots += reward.count;
            else if (bag.GetItemCount((uint)reward.id) == 0 && stacks.Add(reward.id))
                slots++;
        }

        return slots <= bag.GetIdleNum();
    }
}
