using Game.Save;

namespace Game.Battle;

/// <summary>
/// What a fighter can do: skills that it learned, that its kind has, that its pets, equipment and artifacts give. Each collection
/// has rules of its own; what a skill does is its own matter.
/// </summary>
public abstract partial class EntityBase
{
    private const int OnceInARun = 10013; // row of Config_config

    private readonly Dictionary<int, SkillBase> stackedSkills = [];
    private readonly Dictionary<int, SkillBase> autoSkills = [];
    private readonly List<SkillBase> skillsAttributeList = [];
    private readonly List<int> skillIDs = [];

    /// <summary>Stacked skills without an entry: only the first of each number can be taken back.</summary>
    private readonly List<SkillBase> furtherSkills = [];

    /// <summary>Learned skills by their number.</summary>
    public Dictionary<int, SkillBase> skillsList { get; } = [];

    /// <summary>The kinds that the hero may be made to forget.</summary>
    public List<int> RemoveSkillType { get; } = [1, 2, 3, 4, 5, 6, 11, 12, 17];

    public int GetSkillLevel(int skillID, int defineLevel) => GetSkill(skillID)?.mSkillLevel ?? defineLevel;

    public SkillBase? GetSkill(int skillID) => skillsList.GetValueOrDefault(skillID);

    public bool IsSkillActive(int skillID) => skillsList.ContainsKey(skillID);

    /// <summary>The stacked skill of that number that can be taken back.</summary>
    public SkillBase? GetSkillOverLying(int skillID) => stackedSkills.GetValueOrDefault(skillID);

    /// <summary>What a learned skill has of one class.</summary>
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

    public void BattleInInitSkill([IdOf("Skill_skill")] int skillId, int skillLv) => AddSkillInternal(skillId, skillLv);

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

    /// <summary>Learns what its kind or the stage gives it, once each.</summary>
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

    /// <summary>A skill that stacks: each time it is given, it works once more.</summary>
    public void AddSkillOverLying([IdOf("Skill_skill")] int skillId, int skillLevel, params object[] args)
    {
        if (NewSkill(skillId, skillLevel, args) is { } skill)
            Stack(skillId, skill);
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
        skill.Uninstall();
        skillIDs.Remove(skillId);
    }

    /// <summary>What the hero may be made to forget.</summary>
    public List<int> CanRemoveSkillList() =>
        [.. skillIDs.Where(id => LocalModelManager.Instance.Skill_skill.GetBeanById(id) is { } row
            && RemoveSkillType.Contains(row.SkillType) && !FilterSkill(id))];

    /// <summary>Whether a skill must stay: a promise of another life cannot be given back.</summary>
    public bool FilterSkill(int skillID) => skillID == 1000305 && LocalSave.Instance.BattleIn?.RebornRatioalive == true;

    /// <summary>Skills that work once in a run: true from the second time on.</summary>
    public bool NeedFilterSkill(int skillId)
    {
        if (LocalSave.Instance.BattleIn?.mFilterSkill is not { } given
            || !LocalModelManager.Instance.Config_config.GetValueList(OnceInARun).Contains(skillId))
            return false;
        if (given.Contains(skillId))
            return true;
        given.Add(skillId);
        return false;
    }

    /// <summary>Called when its abnormal states have changed: bosses show them at the big bar.</summary>
    public void UpdateException()
    {
        if (IsBoos && !bDivide && !bCall)
            GameLogic.Hold.BattleData.UpdateExceptionNum(m_EntityData.attribute.ExceptionNum());
        else
            m_HPSlider?.UpdateException();
    }

    /// <param name="removeBattle">An interrupted battle forgets them too.</param>
    public void UnInstallAllSkills(bool removeBattle)
    {
        if (removeBattle)
            foreach (var id in skillsList.Keys.Concat(autoSkills.Keys))
                LocalSave.Instance.BattleIn?.RemoveSkill(id);
        var artifacts = ArtizanSkillDict.Values.SelectMany(skills => skills).Except(stackedSkills.Values);
        SkillBase[] all =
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
        foreach (var skill in all)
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

    private void Stack(int id, SkillBase skill)
    {
        if (!stackedSkills.TryAdd(id, skill))
            furtherSkills.Add(skill);
    }
}
