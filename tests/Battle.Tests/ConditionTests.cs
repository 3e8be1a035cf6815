/*
 * Takes every third skill whose English text names a condition and lets Conditions try whether the
 * skill works only while that condition holds.
 */
using Engine;
using Game.Services;
using TableTool;
using Trials;

namespace Battle.Tests;

public sealed class ConditionTests : IDisposable
{
    /// <summary>
    /// The singletons are shared by the whole process, so they are reset for the next test.
    /// </summary>
    public void Dispose() => Singletons.Reset();

    /// <summary>"Below half life", "In boss rooms", "While you walk". These are some of them: <c>./bench skills</c> tries all.</summary>
    [Fact]
    public void What_works_on_a_condition_works_only_then()
    {
        SkillRing.Begin(1);
        Desktop.Languages.Choose("EN");
        var texts = LocalModelManager.Instance.Skill_skill.GetAllBeans()
            .Select(static row => (row.SkillID, Text: LanguageManager.Instance.GetSkillContent(row.SkillID)))
            .Where(static skill => Conditions.AreIn(skill.Text)).Where(static (_, i) => i % 3 == 0).ToArray();
        // Without this, a filter that matches nothing would pass.
        Assert.NotEmpty(texts);
        // Comparing joined text puts all faults into one failure message.
        Assert.Equal("", string.Join('\n', from skill in texts
                                           let fault = Conditions.FaultOf(skill.SkillID, skill.Text)
                                           where fault is not null
                                           select $"{skill.SkillID} \"{skill.Text}\" {fault}"));
    }
}
