using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>Skills that last for some doors only. Then they end, or change into others.</summary>
public sealed class DoorSkills(LocalSave save)
{
    private const string GoodMemorySkill = "SkillAlone9000340";

    /// <summary>How many doors a skill lasts; 0 for ever.</summary>
    public static int DoorsOf(Skill_skill? skill)
    {
        var doors = skill?.CondRoomNum ?? 0;
        if (doors < 1 || skill!.SkillType != SkillGiver.WizardSkill)
            return doors;
        var extraDoors = GameLogic.Self?.m_EntityData.GetArgs<int>(GoodMemorySkill, "num") ?? 0;
        return doors + extraDoors;
    }

    /// <summary>Gives the hero a skill that the server has sent.</summary>
    /// <param name="nextSkill">What it changes into; 0 for nothing.</param>
    public void Give(int skill, int level, int nextSkill)
    {
        if (skill > 0)
            StartCounting(skill, nextSkill);
        if (save.BattleIn is not { } run)
            return;
        run.skillids[skill] = level;
        run.Refresh();
    }

    /// <summary>Begins to count the doors that a skill has left, if it does not last for ever.</summary>
    public void StartCounting(int skill, int nextSkill)
    {
        if (save.BattleIn is not { } run || DoorsOf(RowOf(skill)) <= 0)
            return;
        if (nextSkill > 0 && !run.WizardSkill2List.Contains(nextSkill))
            run.WizardSkill2List.Add(nextSkill);
        // A skill that is given again lasts for as many doors as a new one, but keeps its first successor.
        run.specskillids[skill] = 0;
        run.specskillidsnew.TryAdd(skill, nextSkill);
        Notice.Send(NotifyConst.Update_Wizard_Skill);
        run.Refresh();
    }

    /// <summary>Counts a door that has opened.</summary>
    public void CountDoor()
    {
        if (save.BattleIn is not { } run)
            return;
        foreach (var skill in run.specskillids.Keys.ToArray())
            run.specskillids[skill]++;
        run.Refresh();
        foreach (var (skill, passedDoors) in run.specskillids.Reverse().ToArray())
            if (RowOf(skill) is { } row && passedDoors >= DoorsOf(row))
                ReplaceSkill(skill);
    }

    /// <summary>Takes a skill from the hero, and gives him the one that follows it.</summary>
    public void ReplaceSkill(int skill)
    {
        if (save.BattleIn is not { } run)
            return;
        run.specskillids.Remove(skill);
        if (!run.specskillidsnew.TryGetValue(skill, out var nextSkill) || GameLogic.Self is not { } hero)
            return;
        hero.RemoveSkill(skill);
        hero.RemoveLearnSkill(skill);
        if (nextSkill > 0)
            hero.AddSkill(nextSkill);
        run.Refresh();
    }

    private static Skill_skill? RowOf(int skill) => LocalModelManager.Instance.Skill_skill.GetBeanById(skill);
}
