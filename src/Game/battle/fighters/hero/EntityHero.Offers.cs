using Game.Save;

namespace Game.Battle;

/// <summary>Draws the skills among which the player can choose in a room.</summary>
public partial class EntityHero
{
    private readonly List<int> offerableSkills = [];

    /// <summary>Whether the next draw begins a new offer. Clear <see cref="skillGrouplist"/> when you set this.</summary>
    public bool NeedLoadSkillList { get; set; } = true;

    /// <summary>The groups of the skills in this offer. Each group comes only once.</summary>
    public List<int> skillGrouplist { get; } = [];

    /// <summary>Skills that the player has just refused. They come again only when nothing else is left.</summary>
    public List<int> RefusedSkills { get; } = [];

    /// <summary>How many skills were drawn since the battle began.</summary>
    public int GetRandom9SkillCount { get; private set; }

    private static Skill_skillModel Skills => LocalModelManager.Instance.Skill_skill;

    private static bool IsMulchAwake => Save.Progress.HasReachedJourney(Tuning.MulchJourney);

    /// <summary>
    /// Draws the next skill of an offer; 0 when none is left. With a quality of 0 or more only skills of that quality count.
    /// </summary>
    public int GetRandom9Skill(int type, int quality)
    {
        var learned = GetLearnedSkills();
        if (NeedLoadSkillList)
            LoadOffer(type);
        RemoveSkillByGroup();
        offerableSkills.RemoveAll(id => !Skills.CanLearned(id, learned));
        GetRandom9SkillCount++;
        var candidates = quality < 0 ? offerableSkills : GetSkillByQuality(offerableSkills, quality);
        if (candidates.FindAll(id => !RefusedSkills.Contains(id)) is { Count: > 0 } others)
            candidates = others;
        if (candidates.Count == 0)
            return 0;
        var index = type == SkillGiver.SkillUpgrade ? GetRandom9SkillCount % candidates.Count : GameRandom.Range(0, candidates.Count);
        var skill = candidates[index];
        offerableSkills.Remove(skill);
        if (Skills.GetBeanById(skill) is { SkillGroup: >= 0 } row)
            skillGrouplist.Add(row.SkillGroup);
        return skill;
    }

    /// <summary>Takes out the skills that the hero cannot learn any more.</summary>
    public void RemoveLearnedSkill()
    {
        var blocked = GetBlockedSkills();
        offerableSkills.RemoveAll(blocked.Contains);
    }

    public void RemoveSkillByGroup() =>
        offerableSkills.RemoveAll(id => Skills.GetBeanById(id) is { SkillGroup: >= 0 } row && skillGrouplist.Contains(row.SkillGroup));

    public List<int> GetSkillByQuality(List<int> skillList, int quality) =>
        skillList.FindAll(id => Skills.GetBeanById(id)?.Quality == quality && Save.BattleIn?.WizardSkill2List.Contains(id) != true);

    /// <summary>Whether a skill is new to the hero, and works with his weapon and his other skills.</summary>
    public bool CanGain([IdOf("Skill_skill")] int skillID) => CanGain(skillID, GetBlockedSkills(), GetLearnedSkills());

    private static bool CanGain([IdOf("Skill_skill")] int skillID, HashSet<int> blocked, Dictionary<int, bool> learned) =>
        Skills.GetBeanById(skillID) is { } row && Skills.IsAllowed(row)
            && !blocked.Contains(skillID) && Skills.CanLearned(skillID, learned);

    /// <summary>Whether a god has a skill left that the hero can learn.</summary>
    public bool CanLearnGodSkill(int type)
    {
        if (type == SkillGiver.Mulch && !IsMulchAwake)
            return false;
        var learned = GetLearnedSkills();
        var blocked = GetBlockedSkills();
        return Skills.GetSkillListByType(type).Exists(id =>
        {
            if (blocked.Contains(id) || Skills.GetBeanById(id) is not { } row)
                return false;
            var hasGroup = row.SkillGroup >= 0 && skillGrouplist.Contains(row.SkillGroup);
            return !hasGroup && Skills.CanLearned(id, learned);
        });
    }

    private void LoadOffer(int type)
    {
        NeedLoadSkillList = false;
        offerableSkills.Clear();
        if (type == SkillGiver.SkillUpgrade)
        {
            offerableSkills.AddRange(Skills.GetAllNextSkill(learnedSkills));
            return;
        }

        offerableSkills.AddRange(Skills.GetSkillListByType(type));
        RemoveLearnedSkill();
        if (type == SkillGiver.Wizard)
            RemoveLongBurdens();
    }

    /// <summary>Takes out burdens of the wizard that last longer than the gift behind them would.</summary>
    private void RemoveLongBurdens()
    {
        var roomsLeft = (Run.mModeData?.GetMaxLayer() ?? 0) - GameLogic.Release.Mode.GetCurrentRoomID();
        offerableSkills.RemoveAll(id => DoorSkills.DoorsOf(Skills.GetBeanById(id)) * 2 > roomsLeft);
    }

    /// <summary>The learned skills in the form that the table asks for.</summary>
    private Dictionary<int, bool> GetLearnedSkills()
    {
        var learned = new Dictionary<int, bool>();
        foreach (var id in GetSkillList())
            learned[id] = true;
        return learned;
    }

    /// <summary>The skills that cannot be offered: learned ones, other forms of these, and skills that they exclude.</summary>
    private HashSet<int> GetBlockedSkills()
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
