/*
 * Checks how effects are fetched, owned, timed and given back, and how their materials and timed
 * parts behave. Effects come through GameLogic or the room's MapEffect and return with EffectCache
 * or when the room is cleared, after which the same object can be handed to somebody else. Several
 * tests turn on that reuse: a former holder must not touch an effect that is now another's. Many
 * read what a callback has stored right after the call, so they need the effect to be loaded at
 * once.
 */
using System.Numerics;
using Assets.Scripts.Utility;
using Engine;
using Engine.Models;
using Engine.Ui;
using Game.Battle;

namespace Battle.Tests;

/// <summary>Effects keep their time, and do what hangs on them.</summary>
public sealed class EffectTests : BattleTest
{
    private const int Flash = 10007036;
    private const string FlashPath = "Game/Effects/flash";

    /// <summary>Whoever draws a flash may say afterwards what is to follow, also when the flash is there at once.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.2f)]
    public void A_flash_jumps_on_and_hits_each_enemy_once(float seconds)
    {
        var hero = Ground.AddHero();
        hero.ChangeWeapon(NoWeapon);
        // Three units apart, with a jump range of 4: from the first the flash reaches the second
        // but not the third, 6 units off, so it has to go from one to the next.
        var enemies = new[] { -3f, 0, 3 }.Select(x => Ground.Add(3003, x, 5)!).ToList();
        Run(2);
        var hits = new List<EntityBase>();
        foreach (var enemy in enemies)
            enemy.OnHitted += (_, _, _) => hits.Add(enemy);
        var reached = 0;
        GameLogic.EffectGet(FlashPath, effect =>
        {
            var flash = effect!.GetComponent<ThunderLineCtrl>()!;
            flash.UpdateEntity(hero, enemies[0], seconds);
            flash.SetLineCompleteCallBack((_, _) => reached++);
            // The list names those already visited, so the flash goes on to the other two. A
            // maxCount of 5 leaves room to spare, and a second hit on anyone would show.
            flash.SetAutoLineParam(Flash, range: 4, count: 1, maxCount: 5,
                baseHitRatio: 0.01f, extraHitRatioBaseCount: 0, [hero, enemies[0]]);
        }, active: true);
        Run(60);
        Assert.Equal(1, reached);
        // The order counts too. The first enemy is missing because the flash merely arrives there;
        // only the jumps after it strike.
        Assert.Equal(enemies[1..], hits);
    }

    [Fact]
    public void An_effect_is_on_the_side_of_whoever_plays_it_now()
    {
        const int Lightning = 10007015;
        var hero = Ground.AddHero();
        var enemy = Ground.Add(Turret, 0, 4)!;
        // Each round gives the effect back before the next owner plays it, so a side left over
        // from the last owner would show. The third round checks the way back to the hero.
        foreach (var (owner, isFriendly) in new (EntityBase, bool)[] { (hero, true), (enemy, false), (hero, true) })
        {
            var effect = GameLogic.PlayEffectOf(owner, Lightning, owner.position)!;
            Assert.Equal(isFriendly, effect.GetComponent<Figure>()!.IsFriendly);
            GameLogic.EffectCache(effect);
        }

        // Nobody says who has caused this one.
        Assert.False(GameLogic.PlayEffect(Lightning, enemy.position)!.GetComponent<Figure>()!.IsFriendly);
    }

    /// <summary>The mark hangs on the hero, but it is no helper that may grow faint in a crowd.</summary>
    [Fact]
    public void The_mark_on_whom_a_foe_aims_at_belongs_to_the_foe()
    {
        const int PrismOwl = 3217;
        var hero = Ground.AddHero();
        Ground.Add(PrismOwl, 0, 4);
        SceneObject? mark = null;
        for (var frame = 0; frame < 600 && mark is null; frame++)
        {
            Run(1);
            // Searched below the hero's own object, since the mark is attached to him. If none
            // appears within 600 frames, the mark stays null and the test fails.
            mark = hero.SceneObject.FindDeep("Game/Effects/lock");
        }

        Assert.False(mark!.GetComponent<Figure>()!.IsFriendly);
    }

    [Fact]
    public void Lightning_strikes_and_is_gone()
    {
        const int Lightning = 10007015;
        var from = Ground.AddHero();
        var to = Ground.Add(3003, 0, 4)!;
        var strike = GameLogic.PlayEffect(Lightning, from.position)!;
        strike.GetComponent<LightingLineCtrl>()!.Init(from.Transform, to);
        // Still there after 10 frames and gone after 40.
        Run(10);
        Assert.True(strike.ActiveSelf);
        Run(30);
        Assert.False(strike.ActiveSelf);
    }

    [Fact]
    public void The_ends_of_a_beam_shine_again_when_it_is_used_again()
    {
        GameLogic.EffectGet("Effect/Attributes/LifeLine", effect =>
        {
            var line = new BeamLine(effect!);
            line.Draw(default, Vector3.UnitX);
            line.Hide();
            // Hide switches the end piece off by itself, so drawing the line again has to switch
            // it on as well.
            Assert.False(effect!.FindDeep("end")!.ActiveSelf);
            line.Draw(default, Vector3.UnitX);
            Assert.True(effect.FindDeep("end")!.ActiveSelf);
        }, active: true);
    }

    [Fact]
    public void The_light_of_a_new_level_shines_on_while_the_skills_are_on_offer()
    {
        SceneObject? light = null;
        GameLogic.EffectGet("Game/Effects/level", effect => light = effect, active: true);
        Run(2);
        var figure = light!.GetComponent<Figure>()!;
        var age = GameTime.Now - figure.ShownAt;
        // With the scale at zero the game stands still, yet the figure's age must grow by 30 / 60
        // = 0.5 seconds.
        GameTime.Scale = 0;
        Run(30);
        Assert.Equal(age + 0.5f, GameTime.Now - figure.ShownAt, 0.05f);
    }

    [Fact]
    public void An_effect_without_a_place_on_the_body_shows_where_its_fighter_stands()
    {
        const int Blink = 9000201;
        var fighter = Ground.Add(3003, 3, 5)!;
        SceneObject? shown = null;
        fighter.PlayEffect(Blink, onLoaded: effect => shown = effect);
        Assert.Equal(fighter.position, shown!.Transform.Position);
    }

    [Fact]
    public void An_effect_goes_back_once_however_often_it_is_given_back()
    {
        var effect = new SceneObject("effect");
        var despawn = effect.AddComponent<AutoDespawn>();
        var given = 0;
        despawn.SetDespawnFunc(() => given++);
        despawn.SetDespawnTime(0.5f);
        // Half a second is 30 frames, so after 29 nothing may have happened. The 60 after that
        // would show a second return.
        Run(29);
        Assert.Equal(0, given);
        Run(60);
        Assert.Equal(1, given);
        GameLogic.EffectCache(effect);
        Assert.True(despawn.IsDisable());
    }

    [Fact]
    public void An_effect_outlasts_the_room_with_its_owner_who_never_takes_it_from_the_next()
    {
        var first = new OwnEffect();
        var next = new OwnEffect();
        var effect = first.Shown = GameLogic.Release.MapEffect.Get(FlashPath, null);
        // The first owner still holds the effect, so clearing the room must leave it on.
        GameLogic.Release.MapEffect.Clear();
        Assert.True(effect!.ActiveSelf);
        GameLogic.EffectCache(effect);
        // It was given back the line before, so the pool hands out the very same object.
        next.Shown = GameLogic.Release.Effect.Take(FlashPath, GameNode.m_PoolParent, active: true);
        Assert.Same(effect, next.Shown);
        // The first owner ends late, when the effect belongs to the next, and must not switch it
        // off.
        first.End();
        Assert.True(effect.ActiveSelf);
    }

    /// <summary>The room took it away, and it shows something else in the next.</summary>
    [Fact]
    public void What_a_weapon_shows_stays_in_its_room()
    {
        var shown = new ShownEffects(new());
        var effect = GameLogic.Release.MapEffect.Get(FlashPath, null);
        shown.Add(effect, 0.1f);
        GameLogic.Release.MapEffect.Clear();
        Assert.False(effect.ActiveSelf);
        Assert.Same(effect, GameLogic.Release.MapEffect.Get(FlashPath, null));
        // Nine frames are more than the 0.1 seconds it was to be shown, so neither the elapsed
        // time nor the Clear below may hide what the room has since handed out again.
        Run(9);
        shown.Clear();
        Assert.True(effect.ActiveSelf);
    }

    [Fact]
    public void A_flame_flickers_through_its_sheet_and_no_other_flame_with_it()
    {
        var torch = Singletons.Get<Templates>().Make("Game/Effects/torch");
        var other = Singletons.Get<Templates>().Make("Game/Effects/torch");
        // Stopped but drawn from the same template: were the material shared, the torch would move
        // this one's picture along with its own.
        other.GetComponent<SimpleUVAnimation>()!.Enabled = false;
        static Vector4 Part(SceneObject of) => of.GetComponent<Figure>()!.Materials[0][Material.MainTexture];
        var seen = new List<Vector4>();
        for (var i = 0; i < 28; i++)
        {
            Run(1);
            // Notes a part only when it changes, so the list holds the order of the pictures and
            // not their length.
            if (seen.Count == 0 || seen[^1] != Part(torch))
                seen.Add(Part(torch));
        }

        // The first two numbers are the size of the part, half the sheet each way, the last two
        // its offset. All four quarters come in turn, and then the first again.
        Assert.Equal([new(0.5f, 0.5f, 0, 0.5f), new(0.5f), new(0.5f, 0.5f, 0, 0),
            new(0.5f, 0.5f, 0.5f, 0), new(0.5f, 0.5f, 0, 0.5f)], seen);
        Assert.Equal(new(0.5f, 0.5f, 0, 0.5f), Part(other));
    }

    [Fact]
    public void An_effect_gets_materials_of_its_own_with_the_values_that_are_written_down()
    {
        Material[] shared = [new("stream", "Mobile/UV/Sine_Add"), new("spark", "Mobile/Particles/ParticleAdd")];
        var effect = new SceneObject("effect");
        var line = effect.AddComponent(new Polyline { Materials = shared });
        var streams = effect.AddComponent<SineAddBlendMaterialAttribute>();
        var sparks = effect.AddComponent<ParticleAddBlendMaterialAttribute>();
        streams.GetAllMaterials(true);
        sparks.GetAllMaterials(true);
        // Each list keeps one place for each material of the renderer and leaves null where the
        // shader is not its own, so the indexes match those of the line.
        Assert.Null(streams.rendererList[0].attributesList[1]);
        streams.rendererList[0].attributesList[0]!.BaseLayerScrollSpeedX = 3;
        sparks.rendererList[0].attributesList[1]!.AlphaCon = 1.5f;
        Run(1);
        // The 1.5 written above arrives as 1, and the next line shows that the attribute itself
        // was brought down to it.
        Assert.Equal((3, 1), (line.Materials[0]["_ScrollX"].X, line.Materials[1]["_AlphaCon"].X));
        Assert.Equal(1, sparks.rendererList[0].attributesList[1]!.AlphaCon);
        // The values go into copies, so the material that other effects start from keeps its 1.
        Assert.Equal(1, shared[0]["_ScrollX"].X);
        Assert.Empty(line.Materials.Intersect(shared));

        var frost = new Material("frost", "Mobile/Particles/ParticleBlend");
        UtilityEngineFunction.AddMaterial(line, frost);
        // A second time adds nothing: three materials remain, and one removal brings them back to
        // two.
        UtilityEngineFunction.AddMaterial(line, frost);
        Assert.Equal(["stream", "spark", "frost"], line.Materials.Select(m => m.Name));
        UtilityEngineFunction.RemoveMateria(line, frost);
        Assert.Equal(2, line.Materials.Length);
    }

    /// <summary>
    /// The part runs from 1 to 3. At 3.5 it is 2.5 past its start: Once is over, Loop has begun
    /// again at 2.5 - 2 = 0.5, and Unreset counts on to 2.5.
    /// </summary>
    [Theory]
    [InlineData(ElementPlayStyle.Once, 0.9f, null)]
    [InlineData(ElementPlayStyle.Once, 1.5f, 0.5f)]
    [InlineData(ElementPlayStyle.Once, 3.5f, null)]
    [InlineData(ElementPlayStyle.Loop, 3.5f, 0.5f)]
    [InlineData(ElementPlayStyle.Unreset, 3.5f, 2.5f)]
    public void A_part_of_an_effect_plays_at_its_place_on_the_time_line(ElementPlayStyle style, float time, float? expected)
    {
        var part = new SceneObject("part").AddComponent<Part>();
        part.startTime = 1;
        part.playTime = 2;
        part.playStyle = style;
        part.SetEnable(false);
        part.UpdateState(time);
        part.UpdatePlayingState(time);
        Assert.Equal((expected is not null, expected), (part.IsPlaying(), part.Time));
        // Winding back to before the start has to switch it off again.
        part.UpdateState(0);
        Assert.False(part.IsEnable() || part.IsPlaying());
    }

    [Fact]
    public void Of_two_equal_parts_only_one_goes()
    {
        var effect = new SceneObject("effect");
        var first = effect.AddComponent<Part>();
        var second = effect.AddComponent<Part>();
        // The parts compare as equal, so removal has to go by identity; Same then checks that the
        // right one stayed.
        Assert.Equal(first, second);
        second.DestroyNow();
        Assert.Same(first, Assert.Single(effect.Components));
    }

    /// <summary>What stands in the room does not show there.</summary>
    [Fact]
    public void A_window_draws_its_effects_by_itself_until_they_are_over()
    {
        const int Headline = 10008519;
        var window = new SceneObject("window", new RectTransform());
        SceneObject? shown = null;
        GameLogic.PlayUIEffect(Headline, window.Transform, effectGo: null, isShow: true, playSound: false, (effect, _) => shown = effect);
        Run(1);
        Assert.False(shown!.GetComponent<UiEffect>()!.IsOver);
        // Two seconds later the effect must no longer exist, not merely be hidden.
        Run(120);
        Assert.False(shown.Exists());
    }

    private sealed class Part : SpecialEffectElement
    {
        /// <summary>
        /// Null until the base class first sets a time, which tells a part that never played from
        /// one at zero.
        /// </summary>
        public float? Time { get; private set; }

        protected override void _SetCurrPlayTime(float t) => Time = t;
    }
}
