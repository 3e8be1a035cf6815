using System.Reflection;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Battle.Tests;

/// <summary>Whatever the code knows of rooms, rules and feats lies on some way that a player can go.</summary>
public sealed class WayTests : BattleTest
{
    private const BindingFlags OwnMembers = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>Kinds of rooms that no row makes, and what does.</summary>
    private static readonly Dictionary<string, string> drawn = new()
    {
        [nameof(MapCreator.IsWizardRoom)] = "the wizard invites the hero",
        [nameof(MapCreator.IsTreasureRoom)] = "the server lets somebody run there",
        [nameof(MapCreator.IsCollectionRoom)] = "the server hides a page",
    };

    /// <summary>Columns of rooms that nothing reads.</summary>
    private static readonly string[] unread =
    [
        nameof(Level_main.DropID), nameof(Level_main.WindRoomID), nameof(Level_main.WaveNum), nameof(Level_main.RepTimeLimit),
    ];

    private static LocalModelManager Tables => LocalModelManager.Instance;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    [Fact]
    public void Each_kind_of_room_lies_on_a_way()
    {
        var kinds = typeof(MapCreator).GetMethods(OwnMembers).Where(static ask => ask.ReturnType == typeof(bool)
            && ask.GetParameters() is [] && ask.Name.StartsWith("Is") && ask.Name.EndsWith("Room")
            || ask.Name is nameof(MapCreator.IsTrapMap) or nameof(MapCreator.IsImmortalState)
                or nameof(MapCreator.IsWonderfulFight)).ToList();
        LocalSave.Instance.BattleIn_Init();
        LocalSave.Instance.RunData.HuntingRoomIndex = 3;
        GameLogic.Hold.BattleData.SetMode(GameMode.eLevel, BattleSource.eWorld);
        Ground.AddHero();
        var met = new HashSet<string>();
        foreach (var (row, door) in Rooms())
        {
            Enter(row, door);
            met.UnionWith(kinds.Where(static kind => (bool)kind.Invoke(Map, null)!).Select(static kind => kind.Name));
            if (Map.SeasonRoomType > 0)
                met.Add($"race {Map.SeasonRoomType}");
        }

        var missing = kinds.Select(static kind => kind.Name).Append("race 1").Append("race 2").Except(met).Order().ToList();
        Assert.True(missing.SequenceEqual(drawn.Keys.Order()), string.Join(' ', missing));
    }

    [Fact]
    public void Each_column_of_a_room_is_used()
    {
        var rows = Tables.Level_main.GetAllBeans();
        Assert.Equal(unread,
            typeof(Level_main).GetFields(OwnMembers).Where(field => !rows.Exists(row => Says(field.GetValue(row))))
                .Select(static field => field.Name));
    }

    /// <summary>One class for each number that a table can name.</summary>
    [Fact]
    public void Each_rule_and_each_feat_is_asked_for()
    {
        var rules = Tables.Stage_Level_activity.GetAllBeans()
            .SelectMany(static row => row.Args ?? []).Select(static rule => rule.Split(':')[0]);
        Assert.Empty(Numbers(typeof(ChallengeModeBase)).Concat(Numbers(typeof(ChallengeConditionBase))).Except(rules));
        Assert.Empty(Numbers(typeof(AchieveConditionBase))
            .Except(Tables.Achieve_Achieve.GetAllBeans().Select(static feat => $"{feat.CondType}")));
    }

    /// <summary>Heads in the wall stand in maps. Those that keep to the waves need some.</summary>
    [Fact]
    public void Each_head_in_the_wall_is_met_where_it_can_shoot()
    {
        const string Waves = "OnWaveUpdate";
        var maps = Tables.Level_map.GetAllBeans().ToLookup(static row => row.MapID);
        foreach (var head in Tables.Character_Char.GetAllBeans().Select(static row => row.CharID)
            .Where(static id => MapCreator.GetGoodType(id) == MapCreator.MapGoodType.Tower))
        {
            var needsWaves = typeof(AI5118).Assembly.GetType($"Game.Battle.AI{head}")?.GetMethod(Waves,
                BindingFlags.Instance | BindingFlags.NonPublic) is not null;
            Assert.True(Tables.Level_main.GetAllBeans().Exists(room => Enumerable.Range(room.StartMapID,
                room.EndMapID - room.StartMapID + 1)
                .Any(map => maps[map].Any(row => row.Column.Contains(head)))
                && (!needsWaves || Tables.Level_monsterMain.GetBeanById(room.RanStartID)?.Wave > 0)), $"{head}");
        }
    }

    private static bool Says(object? value) =>
        value switch { int number => number >= 0, Array list => list.Length > 0, _ => value is not null };

    private static IEnumerable<string> Numbers(Type family) =>
        family.Assembly.GetTypes().Where(type => type.IsSubclassOf(family) && !type.IsAbstract)
            .Select(static type => string.Concat(type.Name.Where(char.IsDigit)));

    /// <summary>One room of each make, and one behind each door that a row can have.</summary>
    private static IEnumerable<(Level_main Row, int Door)> Rooms()
    {
        const int god = 2002;
        var fields = typeof(Level_main).GetFields(OwnMembers);
        var rows = Tables.Level_main.GetAllBeans();
        foreach (var row in rows.DistinctBy(row => (row.StationType, string.Join(',',
            fields.Where(field => Says(field.GetValue(row))).Select(static field => field.Name)),
            row.StartMapID / 1000, row.StartMapID == 13001, row.RanStartID is >= 601 and < 651,
            Tables.Level_monsterMain.GetBeanById(row.RanStartID) is { } group ? (group.Wave > 0, group.SurvialTime > 0) : default)))
            yield return (row, god);
        foreach (var door in rows.SelectMany(static row => (row.GoldRoomID ?? []).Concat(row.SkillRoomID ?? []))
            .SelectMany(static choice => Leaves(choice.IntValue)).Distinct().ToList())
            yield return (rows.Find(static row => row.ChildID == 9)!, door);
    }

    private static IEnumerable<int> Leaves(int choice) =>
        Tables.RoomConfig.GetBeanById(choice) is { ChildID: { Count: > 0 } children } ? children.SelectMany(Leaves) : [choice];

    private static void Enter(Level_main row, int door)
    {
        LocalSave.Instance.SetHeroMode(row.StationType);
        Tables.Level_main.ClearRanList();
        Map.ClearLevelData();
        Map.mRoomChildID = door;
        LocalSave.Instance.SetPlayerPrefs("SeasonRoom", "Type", 0);
        GameLogic.Release.Entity.MonstersClear();
        Build(row.StartMapID, row);
    }
}
