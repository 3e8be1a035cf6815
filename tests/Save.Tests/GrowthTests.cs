using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.Battle;
using TableTool;
using static Game.Battle.EntityAttributeBase;

namespace Save.Tests;

/// <summary>Each step that a player pays for gives his hero something, and takes nothing away.</summary>
public sealed class GrowthTests : SaveTest
{
    private static LocalModelManager Tables => LocalModelManager.Instance;

    private static DItemBox Places => Player.mEquip.equipsuit_box;

    private static IEnumerable<Ladder> Ladders =>
    [
        new("level of the hero", Tables.Character_Level.GetMaxLevel(), static level => Player.userInfo.Level = level),
        .. Tables.Equip_LevelUp.GetAllBeans()
            .Select(static row => new Ladder($"level of place {row.ID}", row.MaxLevel, level => Places.SetLevel(row.ID, level))),
        .. Tables.Equip_suit.GetAllBeans()
            .Select(static row => new Ladder($"stars of place {row.ID - 1}", row.MaxLevel, stars => Places.SetStar(row.ID - 1, stars))),
        .. Tables.Skill_slotout.GetAllBeans().Where(static row => row.BaseAttributes is not null)
            .Select(static row => new Ladder($"talent {row.GroupID}", row.LevelLimit, SetterOf(row))),
        .. Tables.BabySoul.GetAllBeans().Where(static row => row.Attributes is not null)
            .Select(static row => new Ladder($"soul skill {row.ID}", row.MaxLevel, SetterOf(row))),
        .. Tables.ArtizanLevel.GetAllBeans()
            .Select(static row => new Ladder($"level of artifact place {row.ID}", row.MaxLevel, SetterOf(row))),
        .. Tables.Fashion_fashion.GetAllBeans()
            .Select(static row => new Ladder($"level of outfit {row.ID}", row.BaseAttributes!.Length, SetterOf(row))),
        new("level of the camp fire", Tables.BuildList.GetBuildMaxLevel(Building.CampFire), SetterOf(Building.CampFire)),
    ];

    [Fact]
    public void Each_step_gives_more_than_the_one_before()
    {
        SetterOf(Building.Workshop)(1); // else the places for artifacts give nothing
        var faults = new List<string>();
        foreach (var ladder in Ladders)
        {
            ladder.Set(0);
            var before = Strengths();
            for (var step = 1; step <= ladder.Steps; step++)
            {
                ladder.Set(step);
                var now = Strengths();
                var changes = now.Zip(before, static (strength, old) => strength - old).ToList();
                if (changes.Max() <= 0 || changes.Min() < 0)
                    faults.Add($"{ladder.Name}: {step}");
                before = now;
            }
        }

        Assert.Empty(faults);
    }

    private static Action<int> SetterOf(Skill_slotout row)
    {
        var talent = new DPlayerTalentInfo { TalentID = row.GroupID, GroupID = row.GroupID };
        Player.TalentDataList[row.GroupID] = talent;
        return points => talent.Point = points;
    }

    private static Action<int> SetterOf(BabySoul row)
    {
        var souls = Run.BabyData.BabySoulSkillList;
        var soul = souls[souls.Add(new BabySoulSkillInfo { SkillID = (ushort)row.ID, Level = 0 })];
        return level => soul.Level = (ushort)level;
    }

    private static Action<int> SetterOf(ArtizanLevel row)
    {
        var places = Run.Artizan.UseArtizan;
        var place = places[places.Add(new ArtizanSlotData { Slot = (byte)row.ID })];
        return level => place.Level = (ushort)level;
    }

    private static Action<int> SetterOf(Fashion_fashion row)
    {
        var outfits = Run.FashionBox;
        var outfit = outfits.FashionList[outfits.FashionList.Add(new DGameKeyValue { Key = row.ID })];
        return level =>
        {
            outfits.UseFashionID = row.ID;
            outfit.Value = level;
        };
    }

    private static Action<int> SetterOf(int building)
    {
        var buildings = Run.BuildList;
        var house = buildings[buildings.Add(new BuildListInfo { BuildType = building })];
        return level => house.Level = level;
    }

    /// <summary>All numbers that the hero takes into a battle.</summary>
    private static List<double> Strengths()
    {
        var sheet = GameLogic.SelfAttributeShow(isUI: false);
        return
        [
            sheet.attribute.MissRate.Value,
            .. NumbersOf(sheet).Concat(NumbersOf(sheet.attribute)).Select(static number => number.ValueLong),
        ];
    }

    private static IEnumerable<Number> NumbersOf(object owner) =>
        owner.GetType().GetFields().Select(field => field.GetValue(owner)).OfType<Number>();

    /// <summary>Something that the player can raise.</summary>
    /// <param name="Set">Puts it on a step, from 0 to the highest.</param>
    private sealed record Ladder(string Name, int Steps, Action<int> Set);
}
