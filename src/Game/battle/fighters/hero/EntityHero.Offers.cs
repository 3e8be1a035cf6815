namespace Game.Battle;

/// <summary>The skills among which the player chooses in a room, drawn one by one from those of a god.</summary>
public partial class EntityHero
{
    private readonly List<int> offerableSkills = [];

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
        offerableSkills.RemoveAll(id => !Skills.CanLearned(id, learned));
        GetRandom9SkillCount++;
        var candidates = quality < 0 ? offerableSkills : GetSkillByQuality(offerableSkills, quality);
        if (candidates.Count == 0)
            return 0;
        var index = type == SkillGiver.Better ? GetRandom9SkillCount % candidates.Count : GameRandom.Range(0, candidates.Count);
        var skill = candidates[index];
        offerableSkills.Remove(skill);
        if (Skills.GetBeanById(skill) is { SkillGroup: >= 0 } row)
            skillGrouplist.Add(row.SkillGroup);
        return skill;
    }

    /// <summary>Takes out what the hero has, what excludes it, and other forms of it.</summary>
    public void RemoveLearnedSkill()
    {
        var blocked = Blocked();
        offerableSkills.RemoveAll(blocked.Contains);
    }

    public void RemoveSkillByGroup() =>
        offerableSkills.RemoveAll(id => Skills.GetBeanById(id) is { SkillGroup: >= 0 } row && skillGrouplist.Contains(row.SkillGroup));

    public List<int> GetSkillByQuality(List<int> skillList, int quality) =>
        skillList.FindAll(id => Skills.GetBeanById(id)?.Quality == quality && Save.BattleIn?.WizardSkill2List.Contains(id) != true);

    /// <summary>Whether a god has anything left for the hero.</summary>
    public bool CanLearnGodSkill(int type)
    {
        if (type == SkillGiver.Mulch && !IsMulchAwake)
            return false;
        var learned = Installed();
        var blocked = Blocked();
        return Skills.GetSkillListByType(type).Exists(id =>
        {
            if (blocked.Contains(id) || Skills.GetBeanById(id) is not { } row)
                return false;
            var hasGroup = row.SkillGroup >= 0 && skillGrouplist.Contains(row.SkillGroup);
            return !hasGroup && Skills.CanLearned(id, learned);
        });
    }

    private static bool IsMulchAwake =>
        Save.RunData.GetMaxWeeks(Station.Story) >= LocalModelManager.Instance.Config_config.GetValue<int>(Tuning.MulchWakes) - 1;

    private void LoadOffer(int type)
    {
        NeedLoadSkillList = false;
        offerableSkills.Clear();
        if (type == SkillGiver.Better)
        {
            offerableSkills.AddRange(Skills.GetAllNextSkill(learnedSkills));
            return;
        }

        offerableSkills.AddRange(Skills.GetSkillListByType(type));
        RemoveLearnedSkill();
    }

    /// <summary>The skills that the hero has.</summary>
    private Dictionary<int, bool> Installed()
    {
        var learned = new Dictionary<int, bool>();
        foreach (var id in GetSkillList())
            learned[id] = true;
        return learned;
    }

    /// <summary>The skills that he has, what they exclude, and other forms of them.</summary>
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
