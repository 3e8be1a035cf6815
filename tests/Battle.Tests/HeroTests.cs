using Game.Battle;

namespace Battle.Tests;

/// <summary>The hero comes whole into a battle.</summary>
public sealed class HeroTests : BattleTest
{
    [Fact]
    public void The_hero_stands_there_with_body_and_clips()
    {
        var hero = Ground.AddHero();
        Run(60);
        Assert.NotNull(hero.m_Body);
        Assert.True(hero.m_EntityData.CurrentHP > 0);
        Assert.Equal((LayerManager.Player, AnimationCtrlBase.Idle), (hero.SceneObject.Layer, hero.mAniCtrlBase?.GetCurStateName()));
    }
}
