using System.Collections;
using System.Reflection;
using ClientLogic.GameCommon;
using Game.Battle;
using TableTool;

namespace Screens.Tests;

/// <summary>
/// A room that has something of its own: a column of its row that others leave empty, monsters that come otherwise, or a thing on its map.
/// </summary>
/// <param name="Room">Its row in the table Scene.</param>
/// <param name="Monsters">Of the table LevelMonsterMain; 0 when the room has an arrangement of its own.</param>
public sealed record RoomKind(int Room, int Map, int Monsters, string Traits)
{
    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>What is to be seen of a mode: all modes together have every kind of room, each at least some.</summary>
    public static List<RoomKind> Of(STATION_TYPE mode)
    {
        const int Fewest = 2, Most = 4; // two rooms of a stage of ten for each
        var modes = Tables.Level_main.GetAllBeans()
            .Where(static row => row.ChildID > 0 && row.StageType != 3 && row.StationType != (int)STATION_TYPE.TRAINING)
            .GroupBy(static row => row.StationType)
            .ToDictionary(static rows => rows.Key,
                static rows => (Rooms: rows.SelectMany(Forms).DistinctBy(static form => form.Traits).ToList(),
                    Chosen: new List<RoomKind>()));
        var met = new HashSet<string>();
        for (var isNew = true; isNew;)
        {
            isNew = false;
            foreach (var (rooms, chosen) in modes.Values)
            {
                var best = rooms.Except(chosen).MaxBy(form => form.All.Count(trait => !met.Contains(trait)));
                if (best is null || chosen.Count >= Most || chosen.Count >= Fewest && best.All.All(met.Contains))
                    continue;
                chosen.Add(best);
                met.UnionWith(best.All);
                isNew = true;
            }
        }

        return modes[(int)mode].Chosen;
    }

    /// <summary>Leaves nothing of it to chance.</summary>
    public void Pin()
    {
        var row = Tables.Level_main.GetBeanById(Room)!;
        row.StartMapID = Map;
        row.EndMapID = Map;
        if (Monsters > 0)
        {
            row.RanStartID = Monsters;
            row.RanEndID = Monsters;
        }
        row.LightRoomIDRate = 100;
        foreach (var race in row.HuntingType ?? [])
            race.IntValue = 100;
    }

    public override string ToString() => $"row {Room}, map {Map}, monsters {Monsters}";

    private string[] All => Traits.Split(' ');

    private static IEnumerable<RoomKind> Forms(Level_main row)
    {
        var rowTraits = Set(row).Concat((row.GoodsConfig ?? []).Select(static thing => $"{MapCreator.GetGoodType(thing.KeyInt)}")).ToList();
        var monsters = row.RanStartID > 0
            ? Enumerable.Range(row.RanStartID, row.RanEndID - row.RanStartID + 1)
                .Where(id => Tables.Level_monsterMain.GetBeanById(id) is not null)
            : [0];
        return from map in Enumerable.Range(row.StartMapID, row.EndMapID - row.StartMapID + 1)
               let cells = Tables.Level_map.GetMapList(map)
               where cells is not null
               from id in monsters
               let traits = rowTraits.Concat(cells.SelectMany(static line => line.Column).Distinct()
                   .Select(static cell => $"{MapCreator.GetGoodType(cell)}"))
                   .Concat(id > 0 ? Comings(Tables.Level_monsterMain.GetBeanById(id)!) : [])
               select new RoomKind(row.ID, map, id, string.Join(' ', traits.Distinct().Order()));
    }

    /// <summary>Waves have a time, too, and are not a room that is won by staying alive.</summary>
    private static IEnumerable<string> Comings(Level_monsterMain row) =>
        Set(row).Append(row.Wave > 0 ? "Waves" : row.SurvialTime > 0 ? "Clock" : "AtOnce");

    /// <summary>The columns in which a row says something.</summary>
    private static IEnumerable<string> Set(object row) =>
        from column in row.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
        where column.GetValue(row) is int and > 0 or ICollection { Count: > 0 }
        select column.Name;
}
