using System.Numerics;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The skills that an island lends. A touch on one tells what it does, until the next touch anywhere.</summary>
public partial class SaiJiStageItem : IUpdate
{
    /// <summary>The range of positions for the tip about a skill, from left to right.</summary>
    private const float MinTipX = 18, MaxTipX = 180;

    /// <summary>How far the tip lies above and beside the skill.</summary>
    private const float TipOffsetY = 40, TipOffsetX = 74;

    private const float ArrowCenterX = 135, ArrowY = -96;

    [View] private SceneObject IconBgImg = null!, IconParent = null!, SkillInfoParent = null!;
    [View] private SeasonSkillItem IconCopy = null!;
    [View] private Image ArrowImg = null!, SkillIconImg = null!;
    [View] private Label SkillDescText = null!, SkillLevelText = null!, SkillNameText = null!;
    [View] private ButtonCtrl SkillInfoCloseBtn = null!;

    private CopiedCells<SeasonSkillItem> skills = null!;
    private Sheet skillSheet = null!;

    void IUpdate.Update()
    {
        if (skillSheet.IsOpen && Singletons.Get<Pointers>().IsDown)
            skillSheet.Close();
    }

    private void InitSkills()
    {
        skills = new(IconCopy, IconParent);
        skillSheet = new(SkillInfoParent, SkillInfoCloseBtn);
    }

    /// <summary>Lists the skills that the rooms of the island lend. If several lend the same one, the highest level counts.</summary>
    private void ShowSeasonSkillIcon()
    {
        var lentSkills = Tables.Level_main.GetMapList(season.Mode, weekID, stageID, stageTemplateIndex: -1)
            .SelectMany(static room => room.SeasonTID ?? [])
            .GroupBy(static skill => skill.KeyInt, static skill => skill.IntValue)
            .Select(static skill => (Skill: skill.Key, Level: skill.Max()))
            .ToList();
        IconBgImg.SetActive(lentSkills.Count > 0);
        skills.Show(lentSkills, (cell, skill) =>
        {
            cell.InitData(skill.Skill, skill.Level);
            cell.OnClickCall = ShowSkill;
        });
    }

    private void ShowSkill(int skillID, int level, Vector3 position)
    {
        skillSheet.Open();
        var x = position.X + TipOffsetX * Game.Battle.GameLogic.WidthScaleAll;
        var tipX = Math.Clamp(x, MinTipX, MaxTipX);
        SkillInfoParent.Transform.Position = new(tipX, position.Y + TipOffsetY, position.Z);
        ((RectTransform)ArrowImg.Transform).AnchoredPosition = new(x - tipX - ArrowCenterX, ArrowY);
        SkillNameText.Text = LanguageManager.Instance.GetSkillName(skillID);
        SkillLevelText.Text = Text("LV.") + level;
        SkillDescText.Text = GodSkills.Describe(skillID, level);
        SpriteManager.GetSkillIconByID(skillID, SkillIconImg);
    }
}
