using Engine;
using Game.Battle;

namespace Battle.Tests;

/// <summary>Areas that stay for a while.</summary>
public sealed class AreaTests : BattleTest
{
    private readonly EntityHero hero;
    private readonly EntityBase enemy;

    public AreaTests()
    {
        hero = Ground.AddHero();
        hero.ChangeWeapon(NoWeapon);
        enemy = Ground.Add(3003, 3, 3)!;
        Run(2);
    }

    [Fact]
    public void Who_stays_in_a_fire_is_hit_at_its_rhythm_and_no_more_outside()
    {
        var area = Make(hero);
        area.checkPlayer = false;
        area.SetTriggerType(BulletTriggerType.BulletTriggerType_1);
        area.SetEntityBeforehit(-1, true);
        area.SetHitTime(0.5f, first_hit: false);
        area.EnaleAutoDestroy(false);
        var hits = 0;
        area.SetAttackAction(_ => hits++);
        Run(100);
        Assert.Equal(3, hits);
        area.Transform.Position = new(-8, 0, 0);
        Run(100);
        Assert.Equal(3, hits);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void A_warned_attack_strikes_only_who_is_still_there(bool leaves, int expected)
    {
        var area = Make(enemy);
        area.Transform.Position = hero.position;
        area.SetEntityBeforehit(-1, true);
        var hits = 0;
        area.SetAttackAction(_ => hits++);
        Run(60);
        if (leaves)
            hero.SetPosition(new(-4, 0, 5));
        Run(60);
        Assert.Equal(expected, hits);
        Run(60);
        Assert.False(area.Exists());
    }

    private static BulletTriggerCtrl Make(EntityBase maker)
    {
        var thing = new SceneObject("area");
        thing.Transform.Position = new(3, 0, 3);
        thing.AddComponent(new SphereCollider { Radius = 1, IsTrigger = true });
        var area = thing.AddComponent<BulletTriggerCtrl>();
        area.Init(maker, 1, 0);
        return area;
    }
}
