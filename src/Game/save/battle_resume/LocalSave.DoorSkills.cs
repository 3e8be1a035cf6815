/*
 * Counts doors for skills with a limited life and swaps them when their time is up.
 * BattleIn_AddSkillDoor puts a skill into specskillids with 0 doors passed and notes its successor
 * in specskillidsnew; BattleIn_UpdateSkillDoor raises the counts and hands those that are due to
 * SwitchSpecSkill, which changes the skills of the hero.
 */
using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>Skills that change into others, or end, after some doors.</summary>
public sealed partial class LocalSave
{
    private const int WizardSkill = 16;

    /// <summary>The server has given the hero a skill.</summary>
    public void BattleIn_UpdateSkill(int skill, int level, int newSkill)
    {
        if (skill > 0)
            BattleIn_AddSkillDoor(skill, newSkill);
        Keep(static (run, given) => run.skillids[given.skill] = given.level, (skill, level));
    }

    public void BattleIn_AddSkillDoor(int skill, int newSkill)
    {
        if (mBattleIn is not { } run || GetExtraRoomNum(SkillRow(skill)) <= 0)
            return;
        if (newSkill > 0 && !run.WizardSkill2List.Contains(newSkill))
            run.WizardSkill2List.Add(newSkill);
        // Given again, it counts anew, but keeps its first successor.
        run.specskillids[skill] = 0;
        run.specskillidsnew.TryAdd(skill, newSkill);
        Notice.Send(NotifyConst.Update_Wizard_Skill);
        run.Refresh();
    }

    /// <summary>How many doors a skill lasts; 0 for ever.</summary>
    public int GetExtraRoomNum(Skill_skill? skill)
    {
        // A missing row counts as 0 doors and returns early, which is why skill is not null in the
        // second half. A wizard skill of 3 doors with a bonus of 2 lasts 5.
        var doors = skill?.CondRoomNum ?? 0;
        return doors < 1 || skill!.SkillType != WizardSkill ? doors : doors + (GameLogic.Self?.m_EntityData.GetArgs<int>("SkillAlone9000340", "num") ?? 0);
    }

    /// <summary>A door has opened.</summary>
    public void BattleIn_UpdateSkillDoor()
    {
        if (mBattleIn is not { } run)
            return;
        foreach (var skill in run.specskillids.Keys.ToArray())
            run.specskillids[skill]++;
        run.Refresh();
        // Runs over a copy, because SwitchSpecSkill removes entries. A skill of 3 doors starts at
        // 0 and is due when the third door makes it 3.
        foreach (var (skill, doors) in run.specskillids.Reverse().ToArray())
            if (SkillRow(skill) is { } row && doors >= GetExtraRoomNum(row))
                SwitchSpecSkill(skill);
    }

    public void SwitchSpecSkill(int skill)
    {
        if (mBattleIn is not { } run)
            return;
        // Goes first, so the skill is no longer counted even if no successor is noted. A noted
        // successor of 0 takes the skill away without a replacement.
        run.specskillids.Remove(skill);
        if (!run.specskillidsnew.TryGetValue(skill, out var next) || GameLogic.Self is not { } hero)
            return;
        hero.RemoveSkill(skill);
        hero.RemoveLearnSkill(skill);
        if (next > 0)
            hero.AddSkill(next, 1, -1);
        run.Refresh();
    }

    public void BattleIn_RemoveSkill(int skill)
    {
        mBattleIn?.skillids.Remove(skill);
        mBattleIn?.learnskills.Remove(skill);
    }

    private static Skill_skill? SkillRow(int skill) => LocalModelManager.Instance.Skill_skill.GetBeanById(skill);
}
