using Game.Battle;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>A panel over a window with the details of one skill. The back key closes the panel before the window.</summary>
public sealed partial class SkillDetails : Component
{
    [View] private ButtonCtrl mRuleClose = null!;
    [View] private Label mSkillNameText = null!, mSkillDescText = null!, mSkillGodText = null!, qualityText = null!;
    [View] private SceneObject mSkillItemTran = null!;

    private PauseUISkillIconCtrl? skillIconCtrl;

    private static LanguageManager Texts => LanguageManager.Instance;

    private static Skill_skillModel Skills => Tables.Skill_skill;

    private Sheet Panel => field ??= new(SceneObject, mRuleClose);

    public void Show(int skill, int index) => Show(skill, index, giver: null);

    /// <summary>Shows the details of a skill.</summary>
    /// <param name="giver">Who grants the skill, as a text; null to name the gods who teach it.</param>
    /// <param name="description">What the skill does, as a text; null to describe it at the level that the hero has.</param>
    public void Show(int skill, int index, string? giver, string? description = null)
    {
        Panel.Open();
        var row = Skills.GetBeanById(skill);
        var level = GameLogic.Self?.GetSkillLevel(skill, defaultLevel: 1) ?? 1;
        mSkillNameText.Text = Texts.GetSkillName(skill);
        mSkillDescText.Text = description ?? Describe(skill, row, level);
        mSkillGodText.Text = giver ?? GodsOf(skill, row);
        qualityText.Text = row is { Quality: > 0 }
            ? $"<color=#{SkillItemCtrl.qualitycolor.ElementAtOrDefault(row.Quality)}>{Text("SkillQuality" + row.Quality)}</color>"
            : "";
        skillIconCtrl ??= UIResourceCreator.Instance.Get<PauseUISkillIconCtrl>("UIPanel/PauseUI/SkillLearnOne", mSkillItemTran.Transform);
        skillIconCtrl?.Init(skill, index);
        skillIconCtrl?.SetSkillBtnEnable(false);
    }

    public void Close() => Panel.Close();

    private static string Describe(int skill, Skill_skill? row, int level)
    {
        var description = Texts.GetSkillDesc(skill, new LevelTexts(row?.DescTexts, lowestLevel: 1).TextsAt(level) ?? []);
        return row?.ArgsComText.GetValueOrDefault(level) is [var first, ..]
            ? description + "\n" + Texts.GetSkillComText(skill) + Texts.GetLanguageText(first)
            : description;
    }

    /// <summary>
    /// Names the gods that teach a skill. Some skills are taught by no god; a few of these have a text of their own instead.
    /// </summary>
    private static string GodsOf(int skill, Skill_skill? row)
    {
        if (row is not { SkillType: > 0 })
            return Texts.IshaveStrByID($"技能类型{skill}") ? Text($"技能类型{skill}") : "";
        var otherSkills = row.TrueID > 0 ? Skills.GetEqualSkill(row.TrueID).Where(other => other != skill) : [];
        var gods = otherSkills.Select(Skills.GetSkillType).Prepend(row.SkillType);
        var names = gods.Select(static god => Text($"技能类型{god}"));
        return string.Join('&', Texts.IsNeedRightToLeft ? names.Reverse() : names);
    }
}
