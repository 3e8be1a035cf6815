using Engine;
using Game.Battle;
using static Game.Battle.EntityAttributeBase;

namespace Battle.Tests;

/// <summary>The numbers of a fighter, and the texts that change them.</summary>
public sealed class AttributeTests : IDisposable
{
    private readonly EntityAttributeBase fighter = new();

    public AttributeTests() => Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;

    public void Dispose() => Singletons.Reset();

    [Theory]
    [InlineData(-500, -1000)]
    [InlineData(-2000, -3000)]
    [InlineData(-5000, -5000)]
    [InlineData(-20000, -7500)]
    [InlineData(2000, 2000)]
    public void Slows_come_together_but_never_stop_a_fighter(long sum, long percent)
    {
        var speed = new ValueMoveSpeedBase(100);
        speed.UpdateValuePercent(sum);
        Assert.Equal(percent, speed.ValuePercent);
        speed.UpdateValuePercent(-sum);
        Assert.Equal(100, speed.Value);
    }

    [Theory]
    [InlineData(-300, -300)]
    [InlineData(100, 91)]
    [InlineData(5000, 2999)]
    [InlineData(20000, 5828)]
    public void Resistance_lets_some_damage_through(long sum, long percent)
    {
        var resistance = new ValueFloatDamageBase();
        resistance.UpdateValuePercent(sum);
        Assert.Equal((percent, percent / 10000f), (resistance.ValuePercent, resistance.Value));
    }

    [Theory]
    [InlineData(25000, 2.5f, 25000)]
    [InlineData(30000, 2.6667f, 26666)]
    [InlineData(-15000, -1, -10000)]
    public void Attack_speed_grows_slower_the_faster_it_is(long sum, float value, long whole)
    {
        var speed = new ValueFloatAttackSpeed(0, sum);
        Assert.Equal(value, speed.Value, 0.0001f);
        Assert.Equal(whole, speed.ValueLong);
    }

    [Fact]
    public void Factors_multiply_and_are_taken_back_in_any_order()
    {
        var factor = new ValueMult();
        long[] after = [3000, 1500, -3000, -1500];
        Assert.Equal([13000L, 14950, 11500, 10000], after.Select(change =>
        {
            factor.UpdateValue(change);
            return factor.ValueLong;
        }));
    }

    [Fact]
    public void A_layered_number_adds_the_flat_part_after_the_percentage()
    {
        fighter.Excute("Attack + 100");
        fighter.Excute("AttackInit% + 50");
        fighter.Excute("Attack% + 20");
        fighter.Excute("AttackAbs + 20");
        fighter.Excute("AttackAbs% + 10");
        Assert.Equal(220, fighter.AttackValue.Value);
    }

    [Theory]
    [InlineData("Attack% + 20.55")]
    [InlineData("MissRate% + 10")]
    [InlineData("AttackModify% + 20")]
    [InlineData("MoveSpeed% - 30")]
    [InlineData("ExceptionCount + 3")]
    [InlineData("HitVampire + 7")]
    [InlineData("ArrowEjectMax + 2")]
    public void What_a_text_gives_it_takes_back(string text)
    {
        foreach (var name in (string[])["Attack + 100", "HPMax + 100", "MoveSpeed + 100"])
            fighter.Excute(name);
        var before = Look(fighter);
        Assert.True(fighter.Excute(text));
        Assert.NotEqual(before, Look(fighter));
        Assert.True(fighter.Excute(text, isAdd: false));
        Assert.Equal(before, Look(fighter));
    }

    [Theory]
    [InlineData("attack% + 20")]
    [InlineData("Attack%  + 20")]
    [InlineData("Attack% + many")]
    public void An_unknown_or_malformed_text_changes_nothing(string text)
    {
        var before = Look(fighter);
        Assert.False(fighter.Excute(text));
        Assert.Equal(before, Look(fighter));
    }

    [Fact]
    public void Dodges_are_tried_one_after_the_other_up_to_a_half()
    {
        fighter.Excute("MissRate% + 10");
        fighter.Excute("MissRate% + 20");
        Assert.Equal(0.28f, fighter.MissRate.Value, 0.0001f);
        fighter.Excute("MissRate% - 30");
        fighter.Excute("MissRate% - 10");
        Assert.Equal(0.2f, fighter.MissRate.Value, 0.0001f);
        fighter.Excute("MissRate% + 70");
        Assert.Equal(0.5f, fighter.MissRate.Value);
    }

    [Fact]
    public void The_highest_chance_to_finish_a_monster_stays()
    {
        fighter.Excute("KillMonsterLessHP% + 30");
        fighter.Excute("KillMonsterLessHP% + 20");
        fighter.Excute("KillMonsterLessHP% - 30");
        Assert.Equal(0.3f, fighter.KillMonsterLessHP.Value);
    }

    [Fact]
    public void A_change_of_the_most_health_says_what_it_was_and_whether_it_heals()
    {
        var told = new List<(long, bool)>();
        fighter.OnHPUpdate += (before, only) => told.Add((before, only));
        fighter.Excute("HPMax% + 10");
        fighter.Excute("HPMax + 1000");
        fighter.Excute("OnlyHPMax + 100");
        Assert.Equal([(1, false), (0, false), (1100, true)], told);
    }

    [Fact]
    public void Health_for_hits_follows_the_most_health()
    {
        fighter.Excute("HitVampire% + 5");
        fighter.Excute("HitVampire + 10");
        fighter.Excute("HitVampireAdd% + 50");
        fighter.Excute("HPMax + 1000");
        Assert.Equal(90, fighter.HitVampireResult);
    }

    [Theory]
    [InlineData(-120, 0, 0, 30)]
    [InlineData(-200, -50, 0, 0)]
    [InlineData(30, 30, 100, 50)]
    public void Shields_are_emptied_one_after_the_other(long damage, long left, long first, long second)
    {
        fighter.UpdateDamageAbsorptionShield(DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_2, 100);
        fighter.UpdateDamageAbsorptionShield(DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_1, 50);
        Assert.Equal(left, fighter.ShieldAbsorptionDamageOnce(damage));
        Assert.Equal((first, second), (fighter.DamageAbsorptionShield[0].Value, fighter.DamageAbsorptionShield[1].Value));
    }

    [Fact]
    public void The_hero_takes_the_results_of_the_sheet_into_battle()
    {
        foreach (var text in (string[])
        [
            "HPMax + 1000", "HPMax% + 50", "Attack + 100", "Attack% + 20", "CritRate% + 8", "MissRate% + 10", "BulletForward + 1",
        ])
            fighter.Excute(text);
        var hero = new EntityAttributeBase();
        fighter.AttributeTo(hero, 0);
        Assert.Equal((1500, 120, 0.08f, 0.1f),
            (hero.HPValue.Value, hero.AttackValue.Value, hero.CritRate.Value, MathF.Round(hero.MissRate.Value, 4)));
        // Bullets are a matter of the battle.
        Assert.Equal(1, hero.Bullet_Forward.Value);
        fighter.AttributeTo(hero, 5000);
        Assert.Equal(5000, hero.HPValue.Value);
    }

    [Theory]
    [InlineData("CritValue%", "150")]
    [InlineData("BodyScale%", "100")]
    [InlineData("AttackModify%", "100")]
    [InlineData("HPMax", "0")]
    [InlineData("Attack%", "")]
    [InlineData("Nonsense", "")]
    public void Numbers_are_shown_as_players_read_them(string name, string shown) => Assert.Equal(shown, fighter.GetAttrValue(name));

    [Fact]
    public void A_range_is_drawn_only_while_it_counts()
    {
        var range = new ValueRange(1, 5, 2);
        Assert.Equal(5, range.Value);
        range.UpdateCount(-1);
        Assert.Equal(0, range.Value);
    }

    private static string Look(EntityAttributeBase a) => string.Join(' ',
        a.AttackValue.Value, a.AttackValue.ValuePercent, a.HPValue.Value, a.MissRate.Value,
        a.AttackModify.ValueLong, a.MoveSpeed.Value, a.ExceptionNum(), a.HitVampireResult, a.ArrowEject.Max);
}
