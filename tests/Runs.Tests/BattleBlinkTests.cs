using Films;
using Game.Battle;

namespace Screens.Tests;

/// <summary>A sample of what ./bench blinks battles looks for in all modes.</summary>
public sealed class BattleBlinkTests : RunTest
{
    [Fact]
    public void Nothing_is_seen_for_a_moment_only_when_a_boss_comes_and_the_hero_loses_to_him()
    {
        const int bossRoom = 5, skill = 1000001;
        SetOff();
        using var watch = new BattleWatch();
        Leap(bossRoom);
        Play("run 1"); // he aims at the boss as it comes
        Hero.m_AttackCtrl!.SetCanAttack(false);
        GameLogic.Release.Mode.CreateGoods(Map.GetWorldPosition(0, 0), [new(FoodType.eSkill, skill)], radius: 1);
        Play("run 2");
        Assert.True(Foes() > 0);
        Hero.OnReduceHP(null, -2 * Hero.m_EntityData.MaxHP, null, isTimeOff: false);
        Play("run 4\nclick BattleReborn/Button_Close\nwait GameOver 10\nrun 2");
        Assert.Empty(watch.Faults);
    }
}
