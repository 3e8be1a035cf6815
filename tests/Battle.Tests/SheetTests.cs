/*
 * Tests the attribute sheet that a player takes into battle: building it, taking a level out and
 * in again, and feeding it attribute texts. The sheet in the field belongs to one test only, since
 * xUnit makes a new object of the class for each. Two tests use the battle's own hero and
 * GameLogic instead, to see how sheet and fighter affect each other.
 */
using Game.Battle;

namespace Battle.Tests;

/// <summary>What the player brings into a battle.</summary>
public sealed class SheetTests : BattleTest
{
    private readonly SelfAttributeData sheet = new();

    public SheetTests() => sheet.Init(false);

    [Fact]
    public void A_sheet_that_is_built_again_says_the_same()
    {
        var (health, attack, speed) = Main();
        Assert.True(health > 600 && attack >= 100 && speed > 0);
        // A second Init must start afresh. If it added to the values already there, the health,
        // attack and speed would grow.
        sheet.Init(false);
        Assert.Equal((health, attack, speed), Main());
    }

    [Fact]
    public void A_level_is_taken_out_as_it_was_put_in()
    {
        var before = Main();
        // False takes the level's share out and true puts it back.
        sheet.HeroLevelAttrUpdate(false);
        Assert.NotEqual(before, Main());
        sheet.HeroLevelAttrUpdate(true);
        Assert.Equal(before, Main());
    }

    [Fact]
    public void Who_looks_at_the_sheet_during_a_battle_changes_nobody()
    {
        var hero = Ground.AddHero();
        Run(2);
        var health = hero.m_EntityData.CurrentHP;
        var most = hero.m_EntityData.MaxHP;
        GameLogic.SelfAttributeShow(isUI: false);
        Assert.Equal((health, most), (hero.m_EntityData.CurrentHP, hero.m_EntityData.MaxHP));
    }

    [Fact]
    public void Hearts_heal_more_whoever_brings_more_healing()
    {
        const int Heart = 1001;
        var hero = Ground.AddHero();
        Run(2);
        Assert.Equal(150, Eat());
        GameLogic.SelfAttribute.Excute("HPAdd% + 20", true);
        // The hero does not follow the changed sheet by himself, so his attributes are built again
        // before the second heart.
        hero.m_EntityData.InitAttribute();
        Assert.Equal(180, Eat());

        long Eat()
        {
            // Healing is told in thousandths of the full health. Starting from 1 keeps him alive
            // and leaves room to heal, and multiplying before the whole-number division keeps the
            // precision. With 20% more healing, 150 becomes 150 * 1.2 = 180.
            hero.m_EntityData.MaxHP = hero.m_EntityData.attribute.GetCurMaxHP();
            hero.m_EntityData.CurrentHP = 1;
            hero.GetGoodsInternal(Heart);
            return (hero.m_EntityData.CurrentHP - 1) * 1000 / hero.m_EntityData.MaxHP;
        }
    }

    [Fact]
    public void Some_texts_change_the_run_and_not_the_hero()
    {
        sheet.Excute("Global_UP_EquipAll% + 10", true);
        sheet.Excute("HpBallMaxNum + 3", true);
        // Percentages are kept as fractions, so + 10 reads as 0.1, while the plain number stays 3.
        Assert.Equal((0.1f, 3), (sheet.GetUpPercent(), sheet.HpBallMaxNum.Value));
        sheet.Excute("HpBallMaxNum + 3", false);
        Assert.Equal(0, sheet.HpBallMaxNum.Value);
        sheet.ClearBattle();
        Assert.Equal(0, sheet.GetUpPercent());
        Assert.False(sheet.Excute("Nonsense", 1));
    }

    [Fact]
    public void Texts_for_level_ups_wait_for_the_hero()
    {
        sheet.Excute("LevelUp:Attack + 5", true);
        sheet.Excute("Nonsense + 5", true);
        // Only the text with the LevelUp prefix is kept. The unknown one is dropped without an
        // exception.
        Assert.Equal(["LevelUp:Attack + 5"], sheet.levelups);
    }

    private (long, long, long) Main() =>
        (sheet.attribute.HPValue.Value, sheet.attribute.AttackValue.Value, sheet.attribute.MoveSpeed.Value);
}
