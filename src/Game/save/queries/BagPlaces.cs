using ClientLogic.Data;
using static Game.Save.LocalSave;

namespace Game.Save;

/// <summary>Whether a bag has room. The server gives by this rule, and windows check it before they ask for something.</summary>
public static class BagPlaces
{
    /// <summary>
    /// Whether rewards fit into a bag. Each piece of equipment needs a place of its own. An item that stacks needs one only when the bag
    /// has none of it. Currencies and blessings need none.
    /// </summary>
    public static bool HasRoomFor(this DItemBox bag, LocalModelManager tables, params IEnumerable<RewardData> rewards)
    {
        var neededPlaces = 0;
        var newStacks = new HashSet<int>();
        foreach (var reward in rewards)
        {
            if (reward.type == (int)PropType.eCurrency || reward.count <= 0)
                continue;
            if (tables.Equip_equip.GetBeanById(reward.id) is not { } row || SeasonEdition.BlessingFlagOf(tables, reward.id) is not null)
                continue;
            if (!row.IsStack)
                neededPlaces += reward.count;
            else if (bag.GetItemCount((uint)reward.id) == 0 && newStacks.Add(reward.id))
                neededPlaces++;
        }

        return neededPlaces <= bag.GetIdleNum();
    }
}
