using System.Numerics;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The skills that an island lends. A touch on one tells what it does.</summary>
public partial class SaiJiStageItem
{
    private const float Left = 18, Right = 180, Middle = 135, Above = 40, Beside = 74;

    [View] private SceneObject IconBgImg = null!, IconParent = null!, SkillInfoParent = null!;
    [View] private SeasonSkillItem IconCopy = null!;
    [View] private Image ArrowImg = null!, SkillIconImg = null!;
    [View] private Label SkillDescText = null!, SkillLevelText = null!, SkillNameText = null!;
    [View] private ButtonCtrl SkillInfoCloseBtn = null!;

    private CopiedCells<SeasonSkillItem> skills = null!;

    private void InitSkills()
    {
        skills = new(IconCopy, IconParent);
        SkillInfoCloseBtn.onClick = HideSkill;
        HideSkill();
    }

    private void HideSkill() => SkillInfoParent.SetActive(false);

    /// <summary>Several rooms may lend the same one; the highest level counts.</summary>
    private void ShowSeasonSkillIcon()
    {
        var lent = Tables.Level_main.GetMapList(season.Mode, weekID, stageID, -1)
            .SelectMany(static room => room.SeasonTID ?? [])
            .GroupBy(static skill => skill.KeyInt, static skill => skill.IntValue)
            .Select(static skill => (Skill: skill.Key, Level: skill.Max()))
            .ToList();
        IconBgImg.SetActive(lent.Count > 0);
        skills.Show(lent, (cell, skill) =>
        {
            cell.InitData(skill.Skill, skill.Level);
            cell.OnClickCall = ShowSkill;
        });
    }

    private void ShowSkill(int skill, int level, Vector3 position)
    {
        SkillInfoParent.SetActive(true);
        var x = position.X + Beside * Game.Battle.GameLogic.WidthScaleAll;
        var bubble = Math.Clamp(x, Left, Right);
        SkillInfoParent.Transform.Position = new(bubble, position.Y + Above, position.Z);
        ((RectTransform)ArrowImg.Transform).AnchoredPosition = new(x - bubble - Middle, -96);
        SkillNameText.Text = LanguageManager.Instance.GetSkillName(skill);
        SkillLevelText.Text = Text("LV.") + level;
        SkillDescText.Text = GodSkills.Describe(skill, level);
        SpriteManager.GetSkillIconByID(skill, SkillIconImg);
    }
}
