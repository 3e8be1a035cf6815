using System.Reflection;
using System.Text.RegularExpressions;
using ClientLogic;
using ClientLogic.Common.ConfigBase;
using ClientLogic.GameCommon;
using Code;
using Engine;
using Game.Battle;
using Game.Services;

namespace Tables.Tests;

/// <summary>Sounds that nobody would ever hear.</summary>
public sealed partial class HeardSoundTests : TableTest
{
    /// <summary>The bells of the temple. Only the lowest is named.</summary>
    private const int Notes = 7;

    [Fact]
    public void Each_sound_is_named_by_a_cell_a_film_or_code()
    {
        Start();
        HashSet<int> named = [.. NumbersInCode(), .. NumbersInTables(), .. NumbersInFilms(), .. Enumerable.Range(Sounds.FirstNote, Notes)];

        Assert.Equal("",
            string.Join('\n',
                Models.Sound_sound.GetAllBeans().Where(row => !named.Contains(row.ID))
                    .Select(static row => $"Nothing plays {row.ID}, {row.Stem}: name it where it belongs, or take it out.")));
    }

    /// <summary>At home the kind of a weapon tells how it sounds, and in a battle its row.</summary>
    [Fact]
    public void The_heros_weapon_sounds_the_same_at_home_and_in_battle()
    {
        const int HomeSounds = 200;
        Start();
        var weapons = Models.Equip_equip.GetAllBeans().Where(static row => row is { IsEquipment: true, Position: WornPlace.Weapon }).ToList();
        Assert.NotEmpty(weapons);
        Assert.All(weapons, weapon =>
        {
            var atHome = Models.Config_config.GetValue<int>(HomeSounds + weapon.Type);
            var inBattle = Models.Weapon_weapon.GetBeanById(weapon.EquiModelID)!.CreateSoundID;
            Assert.Equal(Models.Sound_sound.GetBeanById(atHome)!.Stem, Models.Sound_sound.GetBeanById(inBattle)!.Stem);
        });
    }

    /// <summary>A hit that comes while the effect of the last one still shows plays its sound alone.</summary>
    [Fact]
    public void Every_hit_sounds_like_its_effect()
    {
        Start();
        var effects = Models.Character_Char.GetAllBeans().Select(static row => row.HittedEffectID).Where(static id => id > 0);
        Assert.All(effects.Distinct(), id =>
        {
            Assert.Equal(id, Models.Fx_fx.GetBeanById(id)!.SoundID);
            Assert.NotNull(Models.Sound_sound.GetBeanById(id));
        });
    }

    /// <summary>Two of the same at once are one that is too loud.</summary>
    [Fact]
    public void No_sound_begins_twice_in_one_moment()
    {
        Start();
        Assert.All(Models.Sound_sound.GetAllBeans().Where(static row => !row.Loop),
            static row => Assert.True(row.LoopTime > 0, $"{row.ID}, {row.Stem} needs a LoopTime"));
    }

    private static IEnumerable<int> NumbersInCode() =>
        new[] { typeof(SkillAloneBase), typeof(Behaviours.Catalogue), typeof(Screens.Catalogue) }
            .SelectMany(static type => type.Assembly.GetTypes())
            .SelectMany(static type => type.GetMembers(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
                | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .OfType<MethodBase>().SelectMany(Instructions.Of).Select(static step => step.Operand).OfType<int>();

    private static IEnumerable<int> NumbersInTables()
    {
        var store = LogicClientConfig.Instance;
        return from name in store.GetTableNames()
               where name != "Sound_sound"
               let table = store.GetTable(name)
               from column in table.ColHeader.Skip(1) // a row's own number may be that of a sound by chance
               from row in table.AllData
               from number in NumbersIn(row, column)
               select number;
    }

    private static IEnumerable<int> NumbersIn(RowData row, ValueInfo column) => column.valueType switch
    {
        ConfigDataType.INT => [row.GetInt(column.valueName, 0)],
        ConfigDataType.FLOAT => [(int)row.GetFloat(column.valueName, 0)],
        ConfigDataType.STRING => NumbersIn(row.GetString(column.valueName) ?? ""),
        _ => [],
    };

    private static IEnumerable<int> NumbersInFilms()
    {
        var content = Singletons.Get<ContentFolder>();
        return content.Paths("films").SelectMany(path => content.TryFind("films", path, out var file) ? NumbersIn(File.ReadAllText(file)) : []);
    }

    private static IEnumerable<int> NumbersIn(string text) => LongNumber().Matches(text).Select(static match => int.Parse(match.Value));

    [GeneratedRegex(@"\b\d{4,9}\b")]
    private static partial Regex LongNumber();
}
