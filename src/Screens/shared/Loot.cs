namespace Screens.Shared;

/// <summary>How things that may be won are listed.</summary>
public static class Loot
{
    /// <summary>Equipment before other items, and those before money; the best of each comes first.</summary>
    public static List<LocalSave.RewardData> BestFirst(this IEnumerable<LocalSave.RewardData> things) =>
    [
        .. things.Select(static thing => (Thing: thing, Row: thing.type == 0 ? Row(thing.id) : null))
            .OrderBy(static one => one.Thing.type != 0).ThenBy(static one => one.Row is null ? one.Thing.id : 0)
            .ThenBy(static one => one.Row?.PropType != 0).ThenByDescending(static one => one.Row?.Quality)
            .ThenByDescending(static one => Worn(one.Row)?.StepLevel).ThenBy(static one => Worn(one.Row)?.Position).ThenBy(static one => Worn(one.Row)?.Type)
            .Select(static one => one.Thing),
    ];

    /// <summary>From 0 for the plainest.</summary>
    public static int Quality(this LocalSave.RewardData thing) => thing.type == 0 ? Row(thing.id)?.Quality ?? 0 : Tables.Currency_Info.GetBeanById(thing.id)?.Quality ?? 0;

    public static int Quality(this DropData drop) => drop.Thing().Quality();

    /// <summary>What was drawn, as rewards are written.</summary>
    public static LocalSave.RewardData Thing(this DropData drop) => new(drop.type == PropType.eEquip ? 0 : (int)drop.type, drop.id, drop.count);

    public static DropData Drop(this LocalSave.RewardData thing) => new(thing.type == 0 ? PropType.eEquip : (PropType)thing.type, thing.id, thing.count);

    /// <summary>What the server's last gift was made of.</summary>
    public static List<LocalSave.RewardData> Noticed() =>
        [.. Save.item_lg.GetNoticeItem(0).ClientItemList.Select(static thing => new LocalSave.RewardData(thing.DataType, (int)thing.ItemID, thing.ItemNum))];

    private static Equip_equip? Row(int item) => Tables.Equip_equip.GetBeanById(item);

    private static Equip_equip? Worn(Equip_equip? row) => row is { PropType: 0 } ? row : null;
}
