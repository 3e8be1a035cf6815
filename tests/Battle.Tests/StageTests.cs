using Engine;
using Engine.Models;
using Game.App;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Battle.Tests;

/// <summary>Rooms, built as a run builds them.</summary>
public sealed class StageTests : BattleTest
{
    public StageTests() => LocalSave.Instance.BattleIn_Init();

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    [Fact]
    public void Each_look_of_a_stage_has_its_colours()
    {
        var chapters = LocalModelManager.Instance.Stage_Level_stagechapter.GetAllBeans().Select(static row => row.StyleSequence);
        var activities = LocalModelManager.Instance.Stage_Level_activity.GetAllBeans().Select(static row => row.StyleSequence);
        foreach (var look in chapters.Concat(activities).SelectMany(static looks => looks ?? []).Distinct())
            RoomLooks.UseLookTemplate(look, size: 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_free_cell_of_each_map_can_be_reached_from_the_entrance_and_so_can_the_doors()
    {
        var faults = new List<string>();
        foreach (var map in LocalModelManager.Instance.Level_map.GetAllBeans().Select(static row => row.MapID).Distinct().ToList())
        {
            Build(map);
            var reached = Reach(new(Map.width / 2, Map.height - 1));
            for (var x = 0; x < Map.width; x++)
                for (var y = 0; y < Map.height; y++)
                    if (Map.IsEmpty(x, y) && !reached.Contains(new(x, y)))
                        faults.Add($"map {map}: no way to column {x + 1} of row {y + 1}");
            for (var i = -1; i <= 1; i++)
                foreach (var (x, y) in ((int, int)[])[(Map.width / 2 + i, 0), (0, Map.height / 2 + i), (Map.width - 1, Map.height / 2 + i)])
                    if (!Map.IsEmpty(x, y))
                        faults.Add($"map {map}: something stands before a door, in column {x + 1} of row {y + 1}");
            Map.ClearCurrentyGoods();
            GameLogic.Release.Entity.MonstersClear();
        }

        Assert.Empty(faults);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Saws_go_to_and_fro_also_when_they_were_in_an_earlier_room()
    {
        var left = Map.GetWorldPositionUnscale(1, 6).X;
        var right = 0f;
        for (var room = 0; room < 2; room++)
        {
            Build(11012);
            left = Map.GetWorldPositionUnscale(1, 6).X;
            right = Map.GetWorldPositionUnscale(11, 6).X;
            var saw = Map.mGoodsList.Find(item => item.Name.EndsWith("saw"))!.Transform;
            var least = float.MaxValue;
            var most = float.MinValue;
            for (var frame = 0; frame < 500; frame++)
            {
                Run(1);
                least = Math.Min(least, saw.LocalPosition.X);
                most = Math.Max(most, saw.LocalPosition.X);
            }

            Assert.InRange(least, left - 0.1f, left + 0.1f);
            Assert.InRange(most, right - 0.1f, right + 0.1f);
            Map.ClearCurrentyGoods();
        }

        Assert.Empty(Errors);
    }

    [Fact]
    public void Places_and_cells_are_the_same_thing_twice()
    {
        Build(11012);
        for (var x = 0; x < Map.width; x++)
            for (var y = 0; y < Map.height; y++)
                Assert.Equal(new RoomCell(x, y), Map.GetRoomXY(Map.GetWorldPosition(x, y)));
        Assert.Equal(new RoomCell(0, 0), Map.GetRoomXY(-99, 99));
        Assert.Equal(new RoomCell(Map.width - 1, Map.height - 1), Map.GetRoomXY(99, -99));
    }

    [Fact]
    public void An_open_door_leads_on_and_closing_it_closes_the_sides_too()
    {
        Build(11001);
        var face = Map.mRoomCtrl!;
        face.OpenLeftRightDoor(true, false);
        face.OpenDoor(true);
        Assert.Equal((true, true, false), Open());
        face.OpenDoor(false);
        Assert.Equal((false, false, false), Open());
        var gate = face.SceneObject.Find("WallUp/gate")!.GetComponentInChildren<ClipPlayer>(alsoInactive: true)!;
        Assert.False(gate.IsPlaying("Open"), "the next room is seen with a door that still swings shut");

        (bool, bool, bool) Open() => (Is("door"), Is("leftdoor"), Is("rightdoor"));

        bool Is(string door) => face.SceneObject.Find("Collider/" + door) is { ActiveSelf: true, Tag: "Map_Door" };
    }

    [Fact]
    public void Spikes_hurt_whoever_stands_on_them_once_a_second()
    {
        var hero = Ground.AddHero();
        Build(11010);
        var full = hero.m_EntityData.CurrentHP;
        hero.SetPosition(Map.GetWorldPosition(5, 7));
        Run(60);
        Assert.Equal(full, hero.m_EntityData.CurrentHP);

        hero.SetPosition(Map.GetWorldPosition(3, 5));
        Run(150);
        Assert.Equal(full - 3 * GameConfig.MapGood.GetTrapHit, hero.m_EntityData.CurrentHP);
    }

    [Fact]
    public void A_heart_heals_the_hero_who_steps_on_it_and_coins_fly_to_him()
    {
        var hero = Ground.AddHero();
        Build(11001);
        hero.SetPosition(new(0, 0, 0));
        hero.OnReduceHP(hero, -200, null, false);
        var hurt = hero.m_EntityData.CurrentHP;
        Drop("1001", new(2.5f, 0, 0), null);
        Drop("2001", new(2.5f, 0, 0), 25);
        Run(120);
        Assert.Equal("Game/Food/1001", string.Join(" ", Map.mFoodsList.Select(food => food.Name)));
        Assert.Equal(hurt, hero.m_EntityData.CurrentHP);

        hero.SetPosition(new(2.5f, 0, 0));
        Run(120);
        Assert.Empty(Map.mFoodsList);
        Assert.True(hero.m_EntityData.CurrentHP > hurt);
    }

    [Fact]
    public void What_has_fallen_lies_for_as_long_as_the_player_has_set()
    {
        Singletons.Get<SettingsStore>().Set(StickSettings.AbsorbDelayString, 900);
        var hero = Ground.AddHero();
        Build(11001);
        hero.SetPosition(new(0, 0, 0));
        Drop("2001", new(0.5f, 0, 0), 25);
        Run(85); // it hops for 0.67 s
        Assert.Single(Map.mFoodsList);
        Run(80);
        Assert.Empty(Map.mFoodsList);
    }

    [Fact]
    public void Another_map_is_drawn_for_one_that_is_missing()
    {
        const int Existing = 11001, Missing = 999999;
        var rooms = new RoomGenerateLevel();
        rooms.AddUsedTmx(Existing);
        Assert.Equal(Existing, rooms.RandomTmx([Existing, Missing]));
        Assert.Equal(-1, rooms.RandomTmx([]));
    }

    [Fact]
    public void The_book_of_skills_is_opened_once_by_the_hero_s_touch()
    {
        var hero = Ground.AddHero();
        Build(11001);
        hero.SetPosition(new(0, 0, 0));
        Map.CreateDropGood(9001);
        var book = Map.mGoodsList.Single(item => item.Name == "Game/Goods/9001");
        Run(60);
        Assert.Contains(book, Map.mGoodsList);

        hero.SetPosition(book.Transform.Position);
        Run(10);
        Assert.True(book.GetComponent<EventWindowCtrl>()!.SceneObject.ActiveInHierarchy);
        Run(40);
        Assert.DoesNotContain("Game/Goods/9001", string.Join(" ", Map.mGoodsList.Select(item => item.Name)));
    }

    /// <summary>All cells to which one can walk.</summary>
    private static HashSet<RoomCell> Reach(RoomCell start)
    {
        var reached = new HashSet<RoomCell>();
        var next = new Queue<RoomCell>([start]);
        while (next.TryDequeue(out var cell))
            if (Map.IsEmpty(cell) && reached.Add(cell))
                foreach (var (x, y) in ((int, int)[])[(-1, 0), (1, 0), (0, -1), (0, 1)])
                    next.Enqueue(new(cell.x + x, cell.y + y));
        return reached;
    }

    private static void Drop(string food, System.Numerics.Vector3 position, object? payload) => Map.CreateFood("Game/Food/"
        + food, created =>
    {
        var pickup = created.GetComponent<FoodBase>()!;
        pickup.Init(payload);
        pickup.SetEndPosition(position, position);
    });
}
