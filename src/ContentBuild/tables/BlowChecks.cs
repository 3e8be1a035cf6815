using ClientLogic.GameCommon;
using TableTool;

namespace ContentBuild;

/// <summary>
/// Finds rooms in which one ordinary shot or touch takes more than a third of a full life. The strength of a room counts for all who can
/// stand there, and not only for the one for whom it was chosen.
/// </summary>
internal static class BlowChecks
{
    /// <summary>
    /// The hardest shot that a hero bears three times, by the Attack of its weapon, in the first chapter. Chance makes some
    /// shots stronger than others.
    /// </summary>
    private const double HardestShot = 310;

    /// <summary>The same for who touches the hero, by his BodyAttack.</summary>
    private const double HardestTouch = 390;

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
                var fighters = rooms[(chapter, room)].SelectMany(place => Fighters(tables, place)).ToList();
                Check("shot", "AttackInit%", HardestShot, fighter => tables.Weapon_weapon.GetBeanById(fighter.WeaponID)?.Attack ?? 0);
                Check("touch", "BodyHitInit%", HardestTouch, static fighter => fighter.BodyAttack);

                void Check(string blow, string attribute, double most, Func<Character_Char, int> attackOf)
                {
                    if (fighters.MaxBy(attackOf) is not { } hardest)
                        return;
                    var attack = attackOf(hardest);
                    var heroStrength = FactorOf(row.MapAttributes, "TrapHit%");
                    if (attack * FactorOf(row.Attributes, attribute) / heroStrength > most)
                        faults.Add(new(stage.Filename, cells, nameof(row.Attributes),
                            $"A {blow} of {hardest.CharID} takes more than a third of a full life: {attribute} can be "
                            + $"{Math.Floor((most / attack * heroStrength - 1) * 100)} at most."));
                }
            }
        }

        return faults;
    }

    /// <summary>Those who can come into a room. Its boss is not among them: he announces what he does, and may strike harder.</summary>
    private static IEnumerable<Character_Char> Fighters(LocalModelManager tables, Level_main room) =>
        from number in TableRules.Numbers(room.RanStartID, room.RanEndID)
        let row = tables.Level_monsterMain.GetBeanById(number)
        where row is not null
        from monster in (int[])[row.M1, row.M2, row.M3, row.M4]
        let fighter = tables.Character_Char.GetBeanById(monster)
        where fighter is not null
        select fighter;

    /// <summary>By how much an attribute is multiplied.</summary>
    private static double FactorOf(string[]? texts, string attribute) =>
        1 + Goods_goods.GetGoodDatas(texts).Where(change => change.goodType == attribute).Sum(static change => change.value) / 10000.0;
}
