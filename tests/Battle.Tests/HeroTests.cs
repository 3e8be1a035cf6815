using Game.Battle;

namespace Battle.Tests;

/// <summary>What only the hero can: rise again, grow, collect.</summary>
public sealed class HeroTests : BattleTest
{
    private readonly EntityHero hero;

    public HeroTests()
    {
        hero = Ground.AddHero();
        Run(5);
    }

    [Fact]
    public void A_fallen_hero_comes_back_as_it_was()
    {
        hero.Reborn_Dead();
        hero.OnReduceHP(null, -1000000, null, false);
        Assert.True(hero.GetIsDead());
        Run(30);
        Assert.Equal(AnimationCtrlBase.Dead, hero.mAniCtrlBase!.GetCurStateName());
        Assert.False(GameLogic.Release.Game.IsJobEnable);

        hero.DoReborn(is_free: true);
        Run(30);
        Assert.Equal(hero.m_EntityData.MaxHP, hero.m_EntityData.CurrentHP);
        Assert.Equal(AnimationCtrlBase.Idle, hero.mAniCtrlBase.GetCurStateName());
        Assert.True(GameLogic.Release.Game.IsJobEnable && hero.GetColliderEnable() && hero.Coin_Absorb!.ActiveSelf);
        Clean();
    }

    [Fact]
    public void Experience_makes_levels()
    {
        hero.m_EntityData.AddExp(40);
        Run(30);
        Assert.Equal(3, hero.m_EntityData.GetLevel());
        hero.m_EntityData.AddExp(100000);
        Assert.True(hero.m_EntityData.IsMaxLevel());
        Clean();
    }

    private void Clean() => Assert.True(Errors.All(line => line.StartsWith("There is no ")), string.Join('\n', Errors));
}
