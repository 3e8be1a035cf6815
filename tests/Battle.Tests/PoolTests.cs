using Engine;
using Game.Battle;
using Lives;

namespace Battle.Tests;

/// <summary>Bullets, effects and fighters that are used again.</summary>
public sealed class PoolTests : BattleTest
{
    [Fact]
    public void A_bullet_goes_back_to_where_it_came_from_whoever_returns_it()
    {
        SceneObject? first = null, second = null;
        GameLogic.PlayerBulletGet(1000, bullet => first = bullet);
        GameLogic.BulletCache(1001, first);
        Assert.False(first!.ActiveSelf);
        GameLogic.BulletGet(1001, bullet => Assert.NotSame(first, bullet));
        GameLogic.PlayerBulletGet(1000, bullet => second = bullet);
        Assert.Same(first, second);
        Assert.True(second!.ActiveSelf);
    }

    [Fact]
    public void A_bullet_that_many_fire_looks_like_who_fires_it_and_changes_without_garbage()
    {
        const int Shared = 1205;
        var postbee = AddIdle(-2, 5, 3033);
        var imp = AddIdle(2, 5, 3034);
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal((true, false), Fire(postbee));
            Assert.Equal((false, true), Fire(imp));
        }

        Littering(30, _ => Fire(imp));
        Assert.InRange(Littering(100, i => Fire(i % 2 == 0 ? postbee : imp)), 0, 1);

        static (bool Letter, bool Drop) Fire(EntityBase shooter)
        {
            var bullet = GameLogic.Release.Bullet.CreateBullet(shooter, Shared, shooter.position, 0)!;
            var shown = (IsShown(bullet, "letter"), IsShown(bullet, "1205"));
            bullet.DeInit();
            return shown;
        }

        static bool IsShown(BulletBase bullet, string model) => bullet.SceneObject.Find(model)?.ActiveSelf == true;
    }

    [Fact]
    public void A_weapon_without_a_recipe_fires_a_plain_capsule()
    {
        GameLogic.BulletGet(987654, bullet =>
        {
            var body = bullet.GetComponent<CapsuleCollider>()!;
            Assert.Equal((0.15f, 8f, true), (body.Radius, body.Height, body.IsTrigger));
            Assert.NotNull(bullet.GetComponent<BulletBase>());
            Assert.Equal(LayerManager.Bullet, bullet.Layer);
        });
    }

    [Fact]
    public void Bullets_that_nobody_fires_for_minutes_are_let_go()
    {
        var manager = GameLogic.Release.Bullet;
        var bullets = Enumerable.Range(0, 12).Select(_ => manager.Take(1001)).ToList();
        foreach (var bullet in bullets)
            manager.Cache(1001, bullet);
        manager.Cache(1001, bullets[0]);
        GameTime.Scale = 400;
        Run(60 * 170 / 400);
        Assert.Equal(12, bullets.Count(bullet => bullet.Exists()));
        Run(60 * 30 / 400 + 2);
        Assert.Equal(5, bullets.Count(bullet => bullet.Exists()));
        Run(60 * 720 / 400);
        Assert.Equal(3, bullets.Count(bullet => bullet.Exists()));
    }

    [Fact]
    public void Effects_of_a_room_are_taken_back_with_it()
    {
        var room = GameLogic.Release.MapEffect;
        var used = room.Get("Game/Effects/hit", null);
        var idle = room.Get("Game/Effects/hit", null);
        GameLogic.EffectCache(idle);
        Assert.False(room.check_is_map_effect(idle));
        room.Clear();
        Assert.False(room.check_is_map_effect(used) || used.ActiveSelf);
        Assert.Same(idle, room.Get("Game/Effects/hit", null));
        GameLogic.EffectCache(used); // by an owner who did not know
        Assert.NotSame(used, GameLogic.Release.Effect.Take("Game/Effects/hit", parent: null, active: true));
    }

    /// <summary>Monsters who fell as frogs leave fewer bodies behind than there are monsters.</summary>
    [Fact]
    public void A_monster_that_is_used_again_moves_in_a_new_body_too()
    {
        var first = AddIdle(3, 3);
        var model = first.GetBodyString(first.CurModelID);
        first.DeInit();
        Run(2);
        GameLogic.EntityGet(model, static body => body.Destroy());
        Assert.True(AddIdle(3, 3).m_AniCtrl!.HaveAnimation(AnimationCtrlBase.Idle));
    }

    [Fact]
    public void A_body_that_was_put_away_in_mid_fall_stands_on_the_ground_in_its_next_life()
    {
        var first = AddIdle(3, 3);
        var body = first.Child;
        first.SetPosition(new(3, 2, 3));
        first.PutOnGround();
        Run(1);
        first.DeInit();
        var second = AddIdle(3, 3);
        Assert.Same(body, second.Child);
        Run(1);
        Assert.Equal(0, second.Child!.Transform.Position.Y);
    }

    /// <summary>
    /// The first moments of all bullets, effects, fighters, things and pickups that the tables name, and the whole lives of some.
    /// <c>./bench lives</c> takes the whole lives of all.
    /// </summary>
    [Fact]
    public void What_comes_out_of_a_pool_lives_as_if_it_were_new()
    {
        const int Every = 24, Moments = 90;
        var all = SecondLives.All();
        List<string> faults =
        [
            .. SecondLives.Differences(all, Moments),
            .. SecondLives.Differences([.. all.Where(static (_, i) => i % Every == 0)]),
        ];
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
