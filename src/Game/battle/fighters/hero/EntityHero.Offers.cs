namespace Game.Battle;

/// <summary>The skills among which the player chooses in a room, drawn one by one from those of a god.</summary>
public partial class EntityHero
{
    private readonly List<int> ranSkillList = [];

    /// <summary>Set by whoever begins a new offer, together with clearing <see cref="skillGrouplist"/>.</summary>
    public bool NeedLoadSkillList { get; set; } = true;

    /// <summary>Groups that are in this offer already: one skill of each.</summary>
    public List<int> skillGrouplist { get; } = [];

    /// <summary>How many were drawn since the battle began.</summary>
    public int GetRandom9SkillCount { get; private set; }

    private static Skill_skillModel Skills => LocalModelManager.Instance.Skill_skill;

    /// <summary>The next skill of an offer; 0 when none is left. A quality of 0 or more takes only such skills.</summary>
    public int GetRandom9Skill(int type, int quality)
    {
        var learned = Installed();
        if (NeedLoadSkillList)
            LoadOffer(type);
        RemoveSkillByGroup();
        ranSkillList.RemoveAll(id => !Skills.CanLearned(id, learned));
        GetRandom9SkillCount++;
        var candidates = quality < 0 ? ranSkillList : GetSkillByQuality(ranSkillList, quality);
        if (candidates.Count == 0)
            return 0;
        var skill = candidates[type == SkillGiver.Better ? GetRandom9SkillCount % candidates.Count : GameRandom.Range(0, candidates.Count)];
        ranSkillList.Remove(skill);
        if (Skills.GetBeanById(skill) is { SkillGroup: >= 0 and var group })
            skillGrouplist.Add(group);
        return skill;
    }

    /// <summary>Takes out what the hero has, what excludes it, and other forms of it.</summary>
    public void RemoveLearnedSkill()
    {
        var blocked = Blocked();
        ranSkillList.RemoveAll(blocked.Contains);
    }

    public void RemoveSkillByGroup() =>
        ranSkillList.RemoveAll(id => Skills.GetBeanById(id) is { SkillGroup: >= 0 and var group } && skillGrouplist.Contains(group));

    public List<int> GetSkillByQuality(List<int> skillList, int quality) =>
        skillList.FindAll(id => Skills.GetBeanById(id)?.Quality == quality && Save.BattleIn?.WizardSkill2List.Contains(id) != true);

    /// <summary>Whether a god has anything left for the hero.</summary>
    public bool CanLearnGodSkill(int type)
    {
        if (type == SkillGiver.Mulch
            && Save.RunData.GetMaxWeeks(Station.Story) < LocalModelManager.Instance.Config_config.GetValue<int>(Tuning.MulchWakes) - 1)
            return false;
        var learned = Installed();
        var blocked = Blocked();
        return Skills.GetSkillListByType(type).Exists(id => !blocked.Contains(id)
            && Skills.GetBeanById(id) is { } row
            && (row.SkillGroup < 0 || !skillGrouplist.Contains(row.SkillGroup)) && Skills.CanLearned(id, learned));
    }

    private void LoadOffer(int type)
    {
        NeedLoadSkillList = false;
        ranSkillList.Clear();
        if (type == SkillGiver.Better)
        {
            ranSkillList.AddRange(Skills.GetAllNextSkill(learnSkillList));
            return;
        }

        ranSkillList.AddRange(Skills.GetSkillListByType(type));
        RemoveLearnedSkill();
    }

    private Dictionary<int, bool> Installed()
    {
        var learned = new Dictionary<int, bool>();
        foreach (var id in GetSkillList())
            learned[id] = true;
        return learned;
    }

    private HashSet<int> Blocked()
    {
        var blocked = new HashSet<int>();
        foreach (var id in GetSkillList())
        {
            blocked.Add(id);
            if (Skills.GetBeanById(id) is not { } row)
                continue;
            blocked.UnionWith(row.RefuseSkills);
            if (row.TrueID > 0)
                blocked.UnionWith(Skills.GetEqualSkill(row.TrueID));
        }

        return blocked;
    }
}
