using System.Numerics;
using Engine;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Battle.Tests;

/// <summary>Rooms with rules of their own.</summary>
public sealed class SpecialRoomTests : BattleTest
{
    private const string Gauge = "WonderfulValue";

    public SpecialRoomTests() => LocalSave.Instance.BattleIn_Init();

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    [Theory]
    [InlineData(20, 25, 45)]
    [InlineData(90, 25, 15)]
    [InlineData(90, 150, 140)]
    [InlineData(50, -30, 20)]
    [InlineData(10, -30, 0)]
    [InlineData(70, -100, 0)]
    public void The_gauge_of_wonder_begins_anew_when_it_is_full_and_never_falls_below_nothing(int before, int change, int after)
    {
        LocalSave.Instance.BettleIn_SaveCommonBattleValue(Gauge, before, cover: true);
        var data = new WonderfulFightData();
        if (change > 0)
            data.AddWonderfulValue(change, showTip: false);
        else
            data.SubtractWonderfulValue(-change);
        Assert.Equal(after, LocalSave.Instance.BettleIn_GetCommonBattleValue(Gauge, -1));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_last_god_wakes_up_in_the_second_journey(int journey, bool isAwake)
    {
        LocalSave.Instance.RunData.SetMaxWeeks(0, journey);
        Assert.Equal((isAwake, isAwake), (LocalModelManager.Instance.RoomConfig.IsCanLearnMing(), Ground.AddHero().CanLearnGodSkill(17)));
    }

    [Fact]
    public void A_spring_wakes_where_it_lies_once_the_doors_open()
    {
        Build(11001);
        SceneObject? spring = null;
        Map.CreateGood(9031, 3, 5, made => spring = made);
        var position = spring!.Transform.Position;
        var host = spring.GetComponent<EventSpringCtrl>()!;
        Assert.False(host.IsAwake);
        var doors = (Game.Ui.SleeperTransfer)Mvc.Patterns.Facade.Instance.RetrieveProxy("EventSpringProxy0")!.Data!;
        doors.Openback!();
        Run(120);
        Assert.True(host.IsAwake);
        Assert.Equal(position, spring.Transform.Position);
    }

    /// <summary>A room full of stones, one with water and one with crates.</summary>
    [Theory]
    [InlineData(14808)]
    [InlineData(16007)]
    [InlineData(15505)]
    public void Prizes_and_gifts_lie_where_the_hero_can_take_them(int map)
    {
        Build(map);
        for (var x = 0; x < Map.width; x++)
            for (var y = 0; y < Map.height; y++)
            {
                var prize = Map.GetPrizeCell(Map.GetWorldPosition(x, y));
                Assert.Equal(0, Map.GetFindPathRect()![prize.x, prize.y]);
                Map.CreateGoodExtra(9051, x, y);
                var gift = Map.GetRoomXY(Map.mGoodsList[^1].Transform.LocalPosition * new Vector3(1, 1, GameLogic.RoomScaleZ));
                Assert.Equal(0, Map.GetFindPathRect()![gift.x, gift.y]);
            }
    }

    [Fact]
    public void Bombs_endanger_their_row_and_column_until_they_are_gone()
    {
        Build(11001);
        var x = Map.width / 2;
        var y = Map.height / 2;
        var free = Map.Bomberman_is_danger(x, y);
        Map.Bomberman_Use(Map.GetWorldPosition(x, y), 2);
        Assert.False(Map.Bomberman_is_empty(Map.GetWorldPosition(x, y)));
        Assert.True(Map.Bomberman_is_danger(x + 2, y) && Map.Bomberman_is_danger(x, y - 2));
        var (safeX, safeY) = Map.Bomberman_get_safe_near(Map.GetWorldPosition(x, y));
        Assert.False(Map.Bomberman_is_danger(safeX, safeY));
        Map.Bomberman_Cache(Map.GetWorldPosition(x, y));
        Assert.Equal(free, Map.Bomberman_is_danger(x, y));
    }

    [Fact]
    public void A_hero_who_stands_still_lays_bombs_and_a_mouse_runs_from_them()
    {
        Build(11001);
        var hero = Ground.AddHero(0, 0);
        hero.m_AttackCtrl!.SetCanAttack(false);
        var mouse = Ground.Add(3106, 2, 0)!;
        EntityBase[] others = [Ground.Add(3003, 0, 3)!, Ground.Add(3003, 0, -3)!];
        var ring = new AttackCtrl_Bomberman();
        ring.Init(hero);
        ring.OnMove(false);
        for (var i = 0; i < 40; i++)
        {
            ring.Update();
            Run(1);
        }

        Assert.False(Map.Bomberman_is_empty(hero.position));
        Run(50);
        Assert.False(Map.Bomberman_is_danger(Map.GetRoomXY(mouse.position)));
        Run(60);
        Assert.True(Map.Bomberman_is_empty(hero.position));
        Assert.Equal(mouse.m_EntityData.MaxHP, mouse.m_EntityData.CurrentHP);
        Assert.All(others, static monster => Assert.True(monster.m_EntityData.CurrentHP < monster.m_EntityData.MaxHP));
        ring.DeInit();
        Assert.Empty(Errors);
    }
}
