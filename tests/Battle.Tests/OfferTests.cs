using ClientLogic;
using Game.Battle;
using TableTool;

namespace Battle.Tests;

/// <summary>Who gives the hero a skill gives one that he lacks and can use.</summary>
public sealed class OfferTests : BattleTest
{
    private const int Bow = 1010101, Spear = 1010401;

    /// <summary>An arrow that only bows and crossbows have.</summary>
    private const int SkippingArrow = 1000014;

    /// <summary>He knows all that a desk or a wheel can give but one, and gets that one.</summary>
    [Theory]
    [InlineData(GameFormManager.AngelSkill, "Room_eventangelskill", Bow)]
    [InlineData(GameFormManager.DemonSkill, "Room_eventdemontext2skill", Bow)]
    [InlineData(GameFormManager.GameTurntable, "Room_eventgameturn", Bow)]
    [InlineData(GameFormManager.GameTurntable, "Room_eventgameturn", Spear)]
    public void A_gift_is_new_and_suits_his_weapon(string list, string table, int weapon)
    {
        Wear(0, weapon, []);
        var hero = Ground.AddHero();
        var gifts = LogicClientConfig.Instance.GetTable(table)!.AllData
            .ToDictionary(static row => row.GetInt("GetID", 0), static row => row.GetInt("EventID", 0));
        foreach (var skill in gifts.Keys)
            hero.DoLearnSkill(skill, 0);
        Assert.Equal(0, GameLogic.Release.Form.GetRandomID(list));
        foreach (var (skill, row) in gifts)
        {
            hero.RemoveLearnSkill(skill);
            var expected = weapon == Spear && skill == SkippingArrow ? 0 : row;
            Assert.Equal((expected, 0), (GameLogic.Release.Form.GetRandomID(list), GameLogic.Release.Form.GetRandomID(list, skill)));
            hero.DoLearnSkill(skill, 0);
        }
    }

    [Fact]
    public void Refused_skills_come_again_only_when_a_god_has_no_others_left()
    {
        const int Thunder = 1;
        var hero = Ground.AddHero();
        var other = Draw();
        hero.skillGrouplist.Clear();
        hero.NeedLoadSkillList = true;
        hero.RefusedSkills.AddRange(LocalModelManager.Instance.Skill_skill.GetSkillListByType(Thunder).Where(skill => skill != other));
        Assert.Equal(other, Draw());
        Assert.Contains(Draw(), hero.RefusedSkills);

        int Draw() => hero.GetRandom9Skill(Thunder, quality: -1);
    }

    /// <summary>These are the gods of the first chapter: of the heart, of war and of the wind.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(12)]
    public void The_first_offer_of_a_god_holds_a_card_that_changes_how_the_hero_fights(int god)
    {
        // More attack, speed or life, and shells that stop a hit.
        int[] plain = [1000001, 1000002, 1000003, 1000007, 1000021, 1000022, 1000023, 1000024, 1005, 1015, 1039, 1082, 1084];
        var hero = Ground.AddHero();
        for (var offer = 0; offer < 100; offer++)
        {
            hero.skillGrouplist.Clear();
            hero.NeedLoadSkillList = true;
            var cards = Enumerable.Range(0, 3).Select(_ => hero.GetRandom9Skill(god, quality: -1)).ToList();
            Assert.DoesNotContain(0, cards);
            Assert.Contains(cards, card => !plain.Contains(card));
        }
    }
}
