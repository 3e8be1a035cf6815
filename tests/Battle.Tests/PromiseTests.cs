using Engine;
using Game.Services;
using TableTool;
using Trials;

namespace Battle.Tests;

/// <summary>What the texts of skills promise comes in a fight. These are some of them: <c>./bench skills</c> tries all.</summary>
public sealed class PromiseTests : IDisposable
{
    public void Dispose() => Singletons.Reset();

    /// <summary>"Below half life", "In boss rooms", "While you walk".</summary>
    [Fact]
    public void What_works_on_a_condition_works_only_then()
    {
        SkillRing.Begin(1);
        Desktop.Languages.Choose("EN");
        var texts = LocalModelManager.Instance.Skill_skill.GetAllBeans()
            .Select(static row => (row.SkillID, Text: LanguageManager.Instance.GetSkillContent(row.SkillID)))
            .Where(static skill => Conditions.AreIn(skill.Text)).Where(static (_, i) => i % 3 == 0).ToArray();
        Assert.NotEmpty(texts);
        Assert.Equal("", string.Join('\n', from skill in texts
                                           let fault = Conditions.FaultOf(skill.SkillID, skill.Text)
                                           where fault is not null
                                           select $"{skill.SkillID} \"{skill.Text}\" {fault}"));
    }

    /// <summary>Whatever his gods teach him: a suit that only strengthens fires must light them, too.</summary>
    [Fact]
    public void Each_suit_makes_a_difference_by_itself()
    {
        const int Seeds = 6;
        SkillRing.Begin(1);
        var ring = new SkillRing([3003, 3001, 3025, 3001], 12 * SkillRing.Second, luck: 30) { Rooms = 1, HasFixedLuck = true };
        var idle = LocalModelManager.Instance.Equip_equipSult.GetAllBeans()
            .ToDictionary(static suit => suit.ID, static suit => suit.Tiers.SelectMany(suit.SkillsOf).ToArray());
        // Some need luck.
        for (var seed = 1; seed <= Seeds && idle.Count > 0; seed++)
        {
            var without = ring.Play(seed, Seeds, weapon: null, skills: []);
            foreach (var (suit, skills) in idle)
                if (!ring.Play(seed, Seeds, weapon: null, skills).IsLike(without))
                    idle.Remove(suit);
        }

        Assert.Empty(idle.Keys);
    }

    [Theory]
    [InlineData(1000202)] // answers a hit
    [InlineData(1000913)] // charges a shot, and only that one
    [InlineData(1009538)] // leaves something where somebody fell
    [InlineData(1009590)] // improves another skill
    [InlineData(1009602)] // grows with each kill
    [InlineData(1002000)] // a talent, for each new room
    [InlineData(1071)] // acts by itself
    [InlineData(9000203)] // begins when it is given
    [InlineData(9000532)] // a pet's, which looks for somebody weak
    public void A_skill_does_as_much_as_its_text_says(int skill)
    {
        const int Seeds = 3;
        SkillRing.Begin(1);
        Desktop.Languages.Choose("EN");
        var text = LanguageManager.Instance.GetSkillContent(skill);
        var first = Outfit.First(skill);
        var skills = Outfit.With(skill, first);
        var weapon = Outfit.WeaponFor(skills);
        // Some need luck.
        string? fault = "";
        for (var seed = 1; fault is not null && seed <= Seeds; seed++)
        {
            var with = SkillRing.Motley.Play(seed, Seeds, weapon, skills);
            var without = SkillRing.Motley.Play(seed, Seeds, weapon, first);
            fault = with.ChangesFrom(without).Count == 0 ? "changes nothing" : with.AmountFault(text, without);
        }

        Assert.True(fault is null, $"\"{text}\" {fault}");
    }
}
