using Game.Save;

namespace Game.Battle;

/// <summary>
/// The skills of a fighter: those that it has learned, those of its kind, and those from pets, equipment and artifacts. Each
/// collection has rules of its own.
/// </summary>
public abstract partial class EntityBase
{
    private const int OnceInARunRow = 10013; // the row of Config_config that lists skills which are given once in a run
    private const int RebornSkill = 1000305;

    private readonly Dictionary<int, SkillBase> stackedSkills = [];
    private readonly Dictionary<int, SkillBase> autoSkills = [];
    private readonly List<SkillBase> skillsAttributeList = [];
    private readonly List<int> skillIDs = [];

    /// <summary>Copies of stacked skills beyond the first of each number. They cannot be removed one by one.</summary>
    private readonly List<SkillBase> furtherSkills = [];

    /// <summary>Learned skills by their number.</summary>
    public Dictionary<int, SkillBase> skillsList { get; } = [];

    /// <summary>The kinds that the hero may be made to forget.</summary>
    public List<int> RemoveSkillType { get; } = [1, 2, 3, 4, 5, 6, 11, 12, 17];

    public int GetSkillLevel(int skillID, int defaultLevel) => GetSkill(skillID)?.mSkillLevel ?? defaultLevel;

    public SkillBase? GetSkill(int skillID) => skillsList.GetValueOrDefault(skillID);

    public bool IsSkillActive(int skillID) => skillsList.ContainsKey(skillID);

    /// <summary>The stacked skill of that number that can be taken back.</summary>
    public SkillBase? GetStackedSkill(int skillID) => stackedSkills.GetValueOrDefault(skillID);

    /// <summary>The effect of a learned skill that has the given class; null when there is none.</summary>
    public T? TryGetEffect<T>(int skillID) where T : class => GetSkill(skillID)?.TryGetEffect<T>();

    /// <summary>The learned skills in their order, always up to date.</summary>
    public List<int> GetSkillList() => skillIDs;

    /// <summary>Learns a skill. The player's fighters learn by a battle command, which also remembers it.</summary>
    public void AddSkill([IdOf("Skill_skill")] int skillId, int level = 1, int newSkillID = -1, params object[] args)
    {
        if (IsSelf)
            LocalSave.Instance.base_lg.AI_AILearningSkill(ObjID, skillId, level, newSkillID);
        else
            AddSkillInternal(skillId, level, args);
    }

    /// <summary>Learns what a battle command says.</summary>
    public void AddServerSkill([IdOf("Skill_skill")] int skillId, int skillLevel, int newSkillID, params object[] args)
    {
        AddSkillInternal(skillId, skillLevel, args);
        if (IsSelf)
            LocalSave.Instance.DoorSkills.Give(skillId, skillLevel, newSkillID);
    }

    /// <summary>Gives back a skill that the fighter had when the battle was interrupted.</summary>
    public void BattleInInitSkill([IdOf("Skill_skill")] int skillId, int skillLevel) => AddSkillInternal(skillId, skillLevel);

    /// <summary>Learns a skill, or changes its level if the fighter knows it already.</summary>
    public void AddSkillInternal([IdOf("Skill_skill")] int skillId, int skillLevel, params object[] args)
    {
        if (GetSkill(skillId) is { } learned)
        {
            learned.UpdateSkillLevel(skillLevel);
        }
        else if (NewSkill(skillId, skillLevel, args) is { } skill)
        {
            skillsList[skillId] = skill;
            skillIDs.Add(skillId);
        }
    }

    /// <summary>Learns a skill that its kind or the stage gives, each only once.</summary>
    public void AddSkillAuto([IdOf("Skill_skill")] int skillId, int skillLevel, params object[] args)
    {
        if (!autoSkills.ContainsKey(skillId) && NewSkill(skillId, skillLevel, args) is { } skill)
            autoSkills[skillId] = skill;
    }

    public void AddSkillAttribute([IdOf("Skill_skill")] int skillId, int skillLevel, params object[] args)
    {
        if (NewSkill(skillId, skillLevel, args) is { } skill)
            skillsAttributeList.Add(skill);
    }

    /// <summary>Adds a skill that stacks: it acts as many times as it was given.</summary>
    public void AddSkillOverLying([IdOf("Skill_skill")] int skillId, int skillLevel, params object[] args)
    {
        if (NewSkill(skillId, skillLevel, args) is { } skill)
            AddStackedSkill(skillId, skill);
    }

    /// <summary>Learns what a pet gives. Some skills are given only once in a run.</summary>
    public void AddSkillBaby([IdOf("Skill_skill")] int skillId, int skillLevel, params object[] args)
    {
        if (LocalModelManager.Instance.Skill_skill.GetBeanById(skillId) is not null && !NeedFilterSkill(skillId))
            AddSkillOverLying(skillId, skillLevel, args);
    }

    public void RemoveSkillOverLying(int skillID)
    {
        if (stackedSkills.Remove(skillID, out var skill))
            skill.Uninstall();
    }

    public void RemoveSkill(int skillId)
    {
        LocalSave.Instance.BattleIn?.RemoveSkill(skillId);
        if (!skillsList.Remove(skillId, out var skill))
            return;
        skill.Forget();
        skillIDs.Remove(skillId);
    }

    /// <summary>The learned skills that the hero may be made to forget.</summary>
    public List<int> CanRemoveSkillList()
    {
        return [.. skillIDs.Where(CanForget)];

        bool CanForget(int id) =>
            LocalModelManager.Instance.Skill_skill.GetBeanById(id) is { } row
                && RemoveSkillType.Contains(row.SkillType) && !FilterSkill(id);
    }

    /// <summary>Whether the hero must keep a skill: the one that has revived him cannot be traded for another.</summary>
    public bool FilterSkill(int skillID) => skillID == RebornSkill && LocalSave.Instance.BattleIn?.RebornRatioalive == true;

    /// <summary>Notes a skill that is given only once in a run. Returns whether it was given before, and must not be given again.</summary>
    public bool NeedFilterSkill(int skillId)
    {
        if (LocalSave.Instance.BattleIn?.mFilterSkill is not { } givenSkills
            || !LocalModelManager.Instance.Config_config.GetValueList(OnceInARunRow).Contains(skillId))
            return false;
        if (givenSkills.Contains(skillId))
            return true;
        givenSkills.Add(skillId);
        return false;
    }

    /// <summary>Called when the fighter's abnormal states have changed. Bosses show them at the big health bar.</summary>
    public void UpdateException()
    {
        if (IsBoos && !bDivide && !bCall)
            GameLogic.Hold.BattleData.UpdateExceptionNum(m_EntityData.attribute.ExceptionNum());
        else
            m_HPSlider?.UpdateException();
    }

    /// <param name="removeBattle">Whether the record of the battle forgets the skills too.</param>
    public void UnInstallAllSkills(bool removeBattle)
    {
        if (removeBattle)
            foreach (var id in skillsList.Keys.Concat(autoSkills.Keys))
                LocalSave.Instance.BattleIn?.RemoveSkill(id);
        var artifacts = ArtizanSkillDict.Values.SelectMany(skills => skills).Except(stackedSkills.Values);
        SkillBase[] allSkills =
        [
            .. skillsList.Values, .. autoSkills.Values, .. stackedSkills.Values, .. furtherSkills,
            .. skillsAttributeList, .. artifacts,
        ];
        skillsList.Clear();
        skillIDs.Clear();
        autoSkills.Clear();
        stackedSkills.Clear();
        furtherSkills.Clear();
        skillsAttributeList.Clear();
        ArtizanSkillDict.Clear();
        foreach (var skill in allSkills)
            Engine.Guard.Call(skill, static s => s.Uninstall());
    }

    private SkillBase? NewSkill([IdOf("Skill_skill")] int id, int level, object[] args)
    {
        if (LocalModelManager.Instance.Skill_skill.GetBeanById(id) is not { } row)
            return null;
        var skill = new SkillBase();
        skill.Install(this, row, level, args);
        return skill;
    }

    private void AddStackedSkill(int id, SkillBase skill)
    {
        if (!stackedSkills.TryAdd(id, skill))
            furtherSkills.Add(skill);
    }
}
