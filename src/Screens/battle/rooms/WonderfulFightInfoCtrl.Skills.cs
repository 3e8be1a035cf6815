/*
 * Handles two requests that share one view, its cells and the start button: GiveSkill draws a
 * skill and teaches it, AskForSkillToRemove lets the player pick one to lose. Both call Show
 * first, because it resets the close button, and then set their own handler on the start button.
 * The cells and the list of drawable skills are kept from one opening to the next, so each request
 * has to set up again what it relies on.
 */
using Game.App;
using Game.Battle;

namespace Screens.Battle;

/// <summary>The skills of wonder: the hero gets one when the gauge is full, and may have to give one away.</summary>
public sealed partial class WonderfulFightInfoCtrl
{
    /// <summary>The skill that the hero always gets last.</summary>
    private const int LastSkill = 9900099;

    /// <summary>
    /// The last place belongs to LastSkill, so at most four skills come from the random draw.
    /// </summary>
    private const int MaxSkills = 5;

    [View] private Label Text_State01Title = null!, Text_State02Title = null!, Text_State02Des = null!;
    [View] private WonderfulSkillItem qiyuitem = null!;

    /// <summary>
    /// Grows to the longest list shown so far and never shrinks; surplus cells are hidden.
    /// </summary>
    private readonly List<WonderfulSkillItem> skillCells = [];
    private readonly List<int> drawableSkills = [];
    private WonderfulSkillItem? chosenCell;

    private void GiveSkill()
    {
        SoundManager.Instance?.PlayUI(Sounds.News);
        Show(Text("获得奇遇"), State01, canClose: true, hasButton: true);
        var skill = DrawSkill();
        if (skill < 1 || Hero is not { } hero)
            return;
        Text_State01Title.Text = Text("你已经获得以下奇遇");
        ShowDescription(skill);
        hero.LearnSkill(skill, skillLevel: 1, isAdded: true);
        Save.BattleIn?.Learn(skill, 1);
        ShowCells([skill], canSelect: false);
        Button_Start.SetEnable(true);
        // Replaces the handler that Show gave the close button, so that both buttons also send the
        // update.
        Button_Close.onClick = Button_Start.onClick = static () =>
        {
            CloseWindow();
            Notice.Send(NotifyConst.On_UpdateWonderfulInfo);
        };
        // Counted after LearnSkill, so that the new skill can be the one that reaches the limit.
        if (hero.GetWonderfulSkillCount() >= MaxSkills)
            Save.Notes["WonderfulValue"] = 100;
    }

    /// <summary>Draws the next skill; -1 when there is none.</summary>
    private int DrawSkill()
    {
        // With 0 to 3 skills the draw is random, with 4 it gives LastSkill, and from 5 on -1.
        var learnedCount = Hero?.GetWonderfulSkillCount() ?? 0;
        FillSkillPool(learnedCount);
        if (learnedCount >= MaxSkills)
            return -1;
        if (learnedCount == MaxSkills - 1)
            return LastSkill;
        return drawableSkills.Count == 0 ? -1 : drawableSkills[GameRandom.Range(0, drawableSkills.Count)];
    }

    /// <summary>Fills the list from which skills are drawn, without those that the hero has. It is refilled once it is empty.</summary>
    private void FillSkillPool(int count)
    {
        // A hero without skills starts with a full list, whatever earlier draws left in it.
        if (count == 0 || drawableSkills.Count == 0)
        {
            drawableSkills.Clear();
            drawableSkills.AddRange(Tables.Skill_skill.GetSkillListByType(EntityHero.WonderfulSkill).Where(static id => id != LastSkill));
        }

        // Also needed after a refill. A drawn skill leaves the list here at the next draw, and if
        // the hero gives it away, it can return only with a refill.
        drawableSkills.RemoveAll(static id => Hero?.IsSkillActive(id) == true);
    }

    private void AskForSkillToRemove()
    {
        SoundManager.Instance?.PlayUI(Sounds.News);
        var skills = Hero?.GetWonderfulSkills() ?? [];
        // Who has no skill to give away can close the window, and owes none later.
        var owesSkill = skills.Count > 0;
        Save.Notes["RemoveWonderfulSkill"] = owesSkill ? 1 : 0;
        Show(Text("清除奇遇"), State01, canClose: !owesSkill, hasButton: true);
        Text_State01Title.Text = Text("请选择你要清除的奇遇");
        Text_State02Title.Text = "";
        Text_State02Des.Text = Text("未选择需要驱散的诡计");
        // The cells are reused, so an old choice would otherwise still count in RemoveChosenSkill.
        chosenCell = null;
        ShowCells(skills, canSelect: !skills.Contains(LastSkill));
        // Select enables the button as soon as a cell is chosen.
        Button_Start.SetEnable(false);
        Button_Start.onClick = RemoveChosenSkill;
    }

    private void RemoveChosenSkill()
    {
        if (chosenCell is not { SkillID: var skill })
            return;
        Save.Notes["RemoveWonderfulSkill"] = 0;
        if (Hero is { } hero)
            Map.RemoveWonderfulSkill(hero, skill);
        CloseWindow();
        SoundManager.Instance?.PlayUI(Sounds.News);
    }

    /// <summary>
    /// The first cell is the template from the window. For three skills two copies are added; if
    /// one skill follows, the copies are only hidden.
    /// </summary>
    private void ShowCells(List<int> skills, bool canSelect)
    {
        if (skillCells.Count == 0)
            skillCells.Add(qiyuitem);
        while (skillCells.Count < skills.Count)
            skillCells.Add(qiyuitem.SceneObject.Copy(qiyuitem.Transform.Parent!.SceneObject).GetComponent<WonderfulSkillItem>()!);
        for (var i = 0; i < skillCells.Count; i++)
        {
            skillCells[i].OnClick = Select;
            skillCells[i].SceneObject.SetActive(i < skills.Count);
            if (i < skills.Count)
                skillCells[i].Init(skills[i], canSelect);
        }
    }

    private void Select(WonderfulSkillItem item)
    {
        // The old mark goes first, so that a second click on the same cell leaves it marked.
        chosenCell?.SetSelect(false);
        chosenCell = item;
        item.SetSelect(true);
        Button_Start.SetEnable(true);
        ShowDescription(item.SkillID);
        SoundManager.Instance?.PlayOnce(Sounds.Page);
    }

    private void ShowDescription(int skill)
    {
        Text_State02Title.Text = LanguageManager.Instance.GetSkillName(skill);
        Text_State02Des.Text = LanguageManager.Instance.GetSkillContent(skill);
    }
}
