using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>Finds rooms that can bring nearly the same monsters as the room before them: each room is to ask for something new.</summary>
internal sealed class NeighbourChecks(LocalModelManager tables)
{
    /// <summary>How much of a room may be known from the one before it, with a little more for what division leaves.</summary>
    private const double MostShared = 2 / 3.0 + 0.001;

    private readonly ILookup<(int Mode, int Stage, int Template, int Room), Level_main> rooms =
        tables.Level_main.GetAllBeans().ToLookup(static room => (room.StationType, room.StageID, room.StageTemplate, room.ChildID));

    public IEnumerable<TableFault> Run() => Each(tables.Level_main, nameof(Level_main.RanStartID), FaultOf);

    private string? FaultOf(Level_main room)
    {
        foreach (var roomBefore in rooms[(room.StationType, room.StageID, room.StageTemplate, room.ChildID - 1)])
            foreach (var known in CrowdsOf(roomBefore))
                foreach (var crowd in CrowdsOf(room))
                    if (SharedPart(known.Monsters, crowd.Monsters) > MostShared)
                        return $"{crowd.Number} has nearly the same monsters as {known.Number}, which the room before can have.";
        return null;
    }

    private IEnumerable<Crowd> CrowdsOf(Level_main room)
    {
        var crowds = room.RanStartID > 0
            ? Numbers(room.RanStartID, room.RanEndID).Select(RandomCrowd)
            : Numbers(room.StartMonsterID, room.EndMonsterID).Select(PlacedCrowd);
        return crowds.Where(static crowd => crowd.Monsters.Count > 0);
    }

    private Crowd RandomCrowd(int number) => new(number, tables.Level_monsterMain.GetBeanById(number)?.mList ?? []);

    /// <summary>Who has a shield counts as the same monster without one.</summary>
    private Crowd PlacedCrowd(int number)
    {
        var monsters = (tables.Level_monster.GetMapList(number) ?? []).SelectMany(static row => row.Column).Where(static id => id > 0);
        return new(number, [.. monsters.Select(static id => id > Level_monster.LastUnshielded ? id - Level_monster.LastUnshielded : id)]);
    }

    private static double SharedPart(List<int> some, List<int> others) =>
        some.Distinct().Sum(kind => Math.Min(PartOf(kind, some), PartOf(kind, others)));

    private static double PartOf(int kind, List<int> monsters) => (double)monsters.Count(monster => monster == kind) / monsters.Count;

    /// <summary>Monsters who are met together, and the number under which their table lists them.</summary>
    private sealed record Crowd(int Number, List<int> Monsters);
}
