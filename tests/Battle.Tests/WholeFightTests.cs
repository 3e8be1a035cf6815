using Engine;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>Whole fights: they can be repeated, and nothing stays behind.</summary>
public sealed class WholeFightTests : BattleTest
{
    private static readonly int[] monsters = [3001, 3002, 3003, 3006, 3007, 3011, 3012, 3020, 3034, 5001];

    [Fact]
    public void The_same_seed_gives_the_same_fight_however_fast_pictures_are_drawn()
    {
        var steady = Fight(7, static frames => Run(frames));
        var uneven = Fight(7, static frames =>
        {
            var loop = Singletons.Get<GameLoop>();
            for (var end = GameTime.FrameCount + frames; GameTime.FrameCount < end;)
                loop.Advance(Math.Min((end - GameTime.FrameCount) * (double)GameTime.FrameSeconds,
                    GameTime.FrameCount % 3 == 0 ? 0.004 : 0.05) + 1e-6);
        });
        Assert.True(steady.Count > 30);
        Assert.Equal(steady, uneven);
    }

    [Fact]
    public void A_thousand_fights_leave_nothing_behind()
    {
        // Pools grow until they have what any of these fights needs at once.
        const int First = 40;
        for (var i = 0; i < First; i++)
            Play(i);
        var before = Left();
        for (var i = 0; i < 1000; i++)
            Play(First + i);
        Assert.Equal(before, Left());
        Assert.Empty(Errors);

        static (int, int, int) Left()
        {
            Run(600);
            return (Singletons.Get<Scene>().Count, Singletons.Get<CollisionWorld>().Count, Singletons.Get<Tweens>().Count);
        }

        void Play(int seed)
        {
            var ground = SparringGround.Open(seed);
            ground.AddHero();
            for (var i = 0; i < 3; i++)
                ground.Add(monsters[(seed + i) % monsters.Length], i * 2 - 2, i);
            Run(20);
            GameLogic.Release.Entity.KillAllMonster();
            Run(seed % 20);
            ground.Close();
            Run(1);
        }
    }

    [Fact]
    public void What_monsters_leave_in_a_room_goes_after_them_and_is_whole_for_the_next()
    {
        var hero = Ground.AddHero();
        hero.ChangeWeapon(NoWeapon);
        hero.m_EntityData.ExcuteAttributes("HPMax", 2000000000);
        // As long as somebody lives, the room is not won.
        var idler = AddIdle(4, -9);
        var left = new List<string>();
        foreach (var monster in LocalModelManager.Instance.Character_Char.GetAllBeans()
            .Select(row => row.CharID).Where(id => id is > 3000 and < 6000).ToArray())
        {
            var before = Leftovers.Seen();
            Ground.Add(monster, 0, 2);
            Run(360);
            // Some fall apart into others, and some traps and shots last.
            for (var i = 0; i < 16 && (Living().Length > 0 || Lasting().Any()); i++)
            {
                foreach (var entity in Living())
                    entity.KillSelf(false);
                Run(300);
            }

            left.AddRange(Lasting().Select(leftover => $"{monster}: {leftover}\n"));

            IEnumerable<string> Lasting() => Leftovers.Seen().Except(before);
        }

        Assert.Equal("", string.Concat(left));
        Assert.Empty(Leftovers.Torn().Distinct());

        EntityBase[] Living() => [.. GameLogic.Release.Entity.GetEntities().Where(entity => entity != idler && !entity.GetIsDead())];
    }

    [Fact]
    public void What_is_missing_costs_a_line_in_the_log_and_no_fight()
    {
        var tables = LocalModelManager.Instance;
        tables.Character_Char.GetBeanById(3003)!.ModelID = "nobody";
        tables.Character_Char.GetBeanById(3006)!.WeaponID = 77777;
        tables.Character_Char.GetBeanById(3007)!.ActionAI = "AIOfNobody";
        tables.Weapon_weapon.GetBeanById(1205)!.HittedEffectID = 66666;
        tables.Weapon_weapon.GetBeanById(1205)!.ModelID = "nothing";
        var hero = Ground.AddHero();
        hero.ChangeWeapon(NoWeapon);
        hero.m_EntityData.ExcuteAttributes("HPMax + 100000");
        var health = hero.m_EntityData.CurrentHP;
        for (var i = 0; i < 3; i++)
            foreach (var monster in (ReadOnlySpan<int>)[3003, 3006, 3007])
                Ground.Add(monster, i * 2 - 2, i);
        Run(1200);
        Assert.True(hero.m_EntityData.CurrentHP < health);
        Assert.NotEmpty(Errors);
        Assert.Equal(Errors.Distinct(), Errors);
    }

    private List<string> Fight(int seed, Action<int> run)
    {
        Restart(seed);
        Ground.AddHero();
        var log = new FightLog();
        for (var i = 0; i < monsters.Length; i++)
            Ground.Add(monsters[i], i % 5 * 2 - 4, (i / 5) * 3 - 3);
        for (var i = 0; i < 10; i++)
        {
            run(60);
            log.NotePlaces();
        }

        return log.Lines;
    }
}
