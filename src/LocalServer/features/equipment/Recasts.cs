using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using Game.Save;
using TableTool;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Recasts. Good equipment has properties that are drawn by chance, and ancient equipment has further ones. A recast draws new properties,
/// and then the player chooses between them and the old ones. The server remembers only the last recast of normal and of ancient
/// properties.
/// </summary>
internal static class Recasts
{
    private const int MaxProperties = 3;
    private const int MaxAncientProperties = 2;
    private const byte None = byte.MaxValue;

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_GET_EQUIP_RECOIN, Recast);
        on.Command(Command.CMD_GET_ELDER_EQUIP_RECOIN, RecastAncient);
        on.Command(Command.CMD_EQUIP_RECOIN_SAVE, FinishRecast);
        on.Command(Command.CMD_ELDER_EQUIP_RECOIN_SAVE, FinishAncientRecast);
    }

    /// <summary>Draws the properties of a new piece.</summary>
    public static void DrawProperties(Request request, Equip_equip row, DItem item)
    {
        DrawProperties(request.Player, RangesOf(row), item.CommonProp, MaxProperties);
        var ancient = new EquipCommonProp();
        DrawProperties(request.Player, AncientRangesOf(request, row), ancient, MaxAncientProperties);
        for (var i = 0; i < MaxAncientProperties; i++)
            item.ExtProp.SetPropertyValue(i, ancient.IDList[i], ancient.ValList[i], isPercent: 0);
    }

    /// <summary>
    /// Adds an ancient property to a piece. If all its places are taken, one of its ancient properties becomes greater instead.
    /// </summary>
    public static void AddAncientProperty(Request request, DItem item)
    {
        var ownIds = item.ExtProp.IDList.GetBuf();
        var values = item.ExtProp.ValList;
        var freeSlot = Array.IndexOf(ownIds, None);
        var pool = AncientRangesOf(request, request.RowOf(item)).Where(CanBeDrawn).ToList();
        if (pool.Count == 0)
            return;
        var drawnRange = request.Player.TakeRandom(pool);
        var slot = freeSlot >= 0 ? freeSlot : Array.IndexOf(ownIds, (byte)drawnRange.KeyInt);
        var min = freeSlot >= 0 ? drawnRange.IntArray![0] : values[slot] + 1;
        item.ExtProp.SetPropertyValue(slot, (byte)drawnRange.KeyInt, request.Player.Draw(min, drawnRange.IntArray![1]), isPercent: 0);

        bool CanBeDrawn(DBCKeyValue range)
        {
            if (range.IntArray is not [_, var max, ..])
                return false;
            var index = Array.IndexOf(ownIds, (byte)range.KeyInt);
            return freeSlot >= 0 ? index < 0 : index >= 0 && values[index] < max;
        }
    }

    /// <summary>
    /// Raises the properties of a piece to the least that its present kind can have. Call it when the kind has changed. If the old kind had
    /// no properties, they are drawn now.
    /// </summary>
    /// <returns>Whether a property has changed.</returns>
    public static bool RaiseToMinimum(Character player, Equip_equip row, DItem item)
    {
        var properties = item.CommonProp;
        var ranges = RangesOf(row);
        var hasChanged = false;
        if (ranges.Length > 0 && properties.IDList[0] == None)
        {
            DrawProperties(player, ranges, properties, MaxProperties);
            return true;
        }

        foreach (var range in ranges)
        {
            var index = Array.IndexOf(properties.IDList.GetBuf(), (byte)range.KeyInt);
            if (index < 0 || range.IntArray is not [var min, _, ..] || properties.ValList[index] >= min)
                continue;
            properties.ValList[index] = min;
            hasChanged = true;
        }

        return hasChanged;
    }

    private static void Recast(Request request)
    {
        Journeys.CheckReached(request, Tuning.RecastJourney);
        var item = request.Item();
        var run = request.Player.Run;
        var row = request.RowOf(item);
        var ranges = RangesOf(row);
        var isFree = ranges.Length > 0 && TryUseFreeRecast(request, row.Quality);
        run.EquipRecoinPropItemGUID = DrawRecast(request, item, ranges, isFree ? null : row.RePropertyConsumeSet, run.EquipRecoinProp);
        request.Answer(Result.CMD_GET_EQUIP_RECOIN,
            [request.RawArgument(0), request.RawArgument(1), run.BabyData.BabyEquipMythTimes,
                run.BabyData.BabyEquipSuitTimes, .. ToNumbers(run.EquipRecoinProp)]);
    }

    private static void RecastAncient(Request request)
    {
        Artisan.CheckBuilt(request);
        var item = request.Item();
        var run = request.Player.Run;
        run.EquipExtRecoinPropItemGUID = DrawRecast(request, item, AncientRangesOf(request, request.RowOf(item)),
            request.RowOf(item).ExtRePropertyConsumeSet, run.EquipExtRecoinProp);
        request.Answer(Result.CMD_GET_ELDER_EQUIP_RECOIN,
            [request.RawArgument(0), request.RawArgument(1), .. ToNumbers(run.EquipExtRecoinProp)]);
    }

    /// <summary>Ends a recast: the piece gets the new properties, or keeps its old ones.</summary>
    private static void FinishRecast(Request request)
    {
        var item = request.Item();
        var run = request.Player.Run;
        var isAccepted = request.FlagArgument(2);
        if (isAccepted)
        {
            CheckWasRecast(item, run.EquipRecoinPropItemGUID);
            item.CommonProp.CopyFrom(run.EquipRecoinProp);
        }

        run.EquipRecoinProp.CleanUp();
        run.EquipRecoinPropItemGUID = -1;
        request.Answer(Result.CMD_EQUIP_RECOIN_SAVE, request.RawArgument(0), request.RawArgument(1), isAccepted ? 1 : 0);
        // The piece may have been promoted since it was recast.
        if (isAccepted && RaiseToMinimum(request.Player, request.RowOf(item), item))
            Goods.SendSlot(request, (int)request.RawArgument(0), (int)request.RawArgument(1), item);
    }

    /// <summary>Ends a recast of ancient properties: the piece gets the new one that the player chose, or keeps its old ones.</summary>
    private static void FinishAncientRecast(Request request)
    {
        var item = request.Item();
        var run = request.Player.Run;
        var isAccepted = request.FlagArgument(2);
        var newProperties = run.EquipExtRecoinProp;
        var chosenIndex = 0;
        var slot = 0;
        if (isAccepted)
        {
            CheckWasRecast(item, run.EquipExtRecoinPropItemGUID);
            var drawnCount = (int)ToNumbers(newProperties).First();
            chosenIndex = request.Argument(3, max: drawnCount - 1);
            var attributes = request.Server.Rules.ElderEquipAttribute.GetBeanById(request.RowOf(item).ElderAttrID)!;
            slot = attributes.SlotFor(newProperties.IDList[chosenIndex], item.ExtProp);
            item.ExtProp.SetPropertyValue(slot, newProperties.IDList[chosenIndex], newProperties.ValList[chosenIndex], isPercent: 0);
        }

        newProperties.CleanUp();
        run.EquipExtRecoinPropItemGUID = -1;
        request.Answer(Result.CMD_ELDER_EQUIP_RECOIN_SAVE, request.RawArgument(0),
            request.RawArgument(1), isAccepted ? 1 : 0, chosenIndex, 0, 0, 0, slot);
    }

    private static DBCKeyValue[] RangesOf(Equip_equip row) => row.RePropertyPoolID is null ? [] : row.RandomAttributes ?? [];

    private static DBCKeyValue[] AncientRangesOf(Request request, Equip_equip row) =>
        request.Server.Rules.Store.GetRow("ElderEquipAttribute", row.ElderAttrID)?.GetDBCList("RandomAttribute") ?? [];

    /// <summary>Draws up to <paramref name="max"/> different properties, and their values.</summary>
    /// <param name="ranges">The properties that the piece can have, each with its least and its greatest value.</param>
    private static void DrawProperties(Character player, DBCKeyValue[] ranges, EquipCommonProp properties, int max)
    {
        properties.CleanUp();
        var pool = ranges.Where(range => range.IntArray is [_, _, ..]).ToList();
        for (var i = 0; i < max && pool.Count > 0; i++)
        {
            var range = player.TakeRandom(pool);
            properties.SetPropertyValue(i, (byte)range.KeyInt, player.Draw(range.IntArray![0], range.IntArray[1]), isPercent: 0);
        }
    }

    /// <summary>Pays for a recast, and draws its properties.</summary>
    /// <returns>The number of the item.</returns>
    private static long DrawRecast(Request request, DItem item, DBCKeyValue[] ranges, DBCKeyValue[]? price, EquipCommonProp properties)
    {
        if (ranges.Length == 0)
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} cannot be recast");
        request.Pay(price.Costs());
        DrawProperties(request.Player, ranges, properties, MaxProperties);
        item.RecoinNum++;
        return (long)item.ItemGUID;
    }

    /// <summary>Uses up one of the free recasts that the souls of pets give each day.</summary>
    /// <returns>Whether there was one.</returns>
    private static bool TryUseFreeRecast(Request request, int quality)
    {
        var pets = request.Player.Run.BabyData;
        var isMyth = quality % 2 == 0;
        var usedRecasts = isMyth ? pets.BabyEquipMythTimes : pets.BabyEquipSuitTimes;
        if (new PetSouls(request.Server.Rules, pets).HomeBonusOf(PetSouls.FreeRecastSkill(quality)) <= usedRecasts)
            return false;
        if (isMyth)
            pets.BabyEquipMythTimes++;
        else
            pets.BabyEquipSuitTimes++;
        return true;
    }

    /// <summary>
    /// Writes properties as numbers for the client: first their count, then each with its id in the upper half and its value below.
    /// </summary>
    private static IEnumerable<long> ToNumbers(EquipCommonProp properties)
    {
        var drawn = properties.IDList.GetBuf().TakeWhile(id => id != None)
            .Select((id, i) => (long)id << 32 | (uint)properties.ValList[i]).ToList();
        return drawn.Prepend(drawn.Count);
    }

    /// <summary>Refuses unless the last recast was one of this item.</summary>
    private static void CheckWasRecast(DItem item, long recastItem)
    {
        if (recastItem != (long)item.ItemGUID)
            throw new Refusal(RefusalCode.Item, $"no recast of item {item.ItemID} is open");
    }
}
