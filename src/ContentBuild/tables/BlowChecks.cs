using ClientLogic.GameCommon;
using TableTool;

namespace ContentBuild;

/// <summary>
/// Finds rooms in which one ordinary shot takes more than a third of a full life. The strength of a room counts for all who can stand there,
/// and not only for the one for whom it was chosen.
/// </summary>
internal static class BlowChecks
{
    /// <summary>
    /// The hardest shot that a hero bears three times, by the Attack of its weapon, in the first chapter. Chance makes some
    /// shots stronger than others.
    /// </summary>
    private const double HardestShot = 310;

    public static IEnumerable<TableFault> Run(LocalModelManager tables)
    {
        var rooms = tables.Level_main.GetAllBeans().Where(static room => room.StationType == Station.Story)
            .ToLookup(static room => (room.StageID, room.ChildID));
        var faults = new List<TableFault>();
        for (var chapter = 1; tables.GetStageLevelChapter(chapter) is { } stage; chapter++)
        {
            var room = 0;
            foreach (var (row, cells) in stage.GetAllBeans().Zip(stage.Rows))
            {
                room++;
                var strength = FactorOf(row.Attributes, "AttackInit%") / FactorOf(row.MapAttributes, "TrapHit%");
                var hardest = rooms[(chapter, room)].SelectMany(place => Shots(tables, place)).DefaultIfEmpty().MaxBy(static shot => shot.Attack);
                if (hardest.Attack * strength > HardestShot)
                    faults.Add(new(stage.Filename, cells, nameof(row.Attributes),
                        $"A shot of {hardest.Monster} takes more than a third of a full life: AttackInit% can be "
                        + $"{Math.Floor((HardestShot / hardest.Attack * FactorOf(row.MapAttributes, "TrapHit%") - 1) * 100)} at most."));
            }
        }

        return faults;
    }

    /// <summary>The weapons of those who can come into a room. Bosses announce what they do.</summary>
    private static IEnumerable<(int Monster, int Attack)> Shots(LocalModelManager tables, Level_main room) =>
        from number in Enumerable.Range(room.RanStartID, Math.Max(0, room.RanEndID - room.RanStartID + 1))
        let row = tables.Level_monsterMain.GetBeanById(number)
        where row is not null
        from monster in (int[])[row.M1, row.M2, row.M3, row.M4]
        let fighter = tables.Character_Char.GetBeanById(monster)
        where fighter is not null
        select (monster, tables.Weapon_weapon.GetBeanById(fighter.WeaponID)?.Attack ?? 0);

    /// <summary>By how much an attribute is multiplied.</summary>
    private static double FactorOf(string[]? texts, string attribute) =>
        1 + Goods_goods.GetGoodDatas(texts).Where(change => change.goodType == attribute).Sum(static change => change.value) / 10000.0;
}
