using Game.App;
using Game.Net;
using Game.Services;

namespace Game.Battle;

/// <summary>Skills that the hero learns in the battle, and attributes that grow with each level.</summary>
public partial class EntityHero
{
    private const int NeverInstalledType = 9;

    /// <summary>The types of skills that come from a god.</summary>
    private static readonly int[] godTypes = [1, 2, 3, 4, 5, 6, 12, 17];

    private readonly List<(string Name, long Value)> levelUps = [];
    private readonly Dictionary<int, int> learnedSkills = [];
    private readonly Dictionary<int, int> extraSkills = [];

    /// <summary>Called for each skill before it begins to act.</summary>
    public Action<int>? Event_OnLearnSkillBefore { get; set; }

    /// <summary>The gods from whom the hero has learned a skill.</summary>
    public HashSet<int> GodList { get; } = [];

    /// <summary>Keeps a change that every new level applies again.</summary>
    public void ExcuteLevelUpAttributes(string name, long value) => levelUps.Add((name, value));

    public void OnLevelUpEvent(int level)
    {
        foreach (var (name, value) in levelUps)
            m_EntityData.ExcuteAttributes(name, value);
    }

    public bool IsLearnSkill(int skillid) => learnedSkills.ContainsKey(skillid);

    public Dictionary<int, int> GetLearnSkill() => learnedSkills;

    public int GetLearnSkillCount() => learnedSkills.Count;

    public int GetGodListNum() => GodList.Count;

    /// <summary>Learns the chosen skill. A wizard gives a second one with it; otherwise skillid2 is 0.</summary>
    public void DoLearnSkill([IdOf("Skill_skill")] int skillid, [IdOf("Skill_skill")] int skillid2)
    {
        var level = learnedSkills.GetValueOrDefault(skillid) + 1;
        LearnSkill(skillid, level, isadd: true);
        Save.BattleIn?.Learn(skillid, level);
        if (skillid2 >= 1)
        {
            LearnSkill(skillid2, level, isadd: false);
            Notice.Send(NotifyConst.BATTLE_LEARN_WIZARD_SKILL, (skillid, skillid2));
        }
        else
            Notice.Send(NotifyConst.BATTLE_CHOOSESKILL_SKILL_CHOOSE, (skillid, level));
    }

    public void LearnSkill([IdOf("Skill_skill")] int skillid, int skillLevel, bool isadd)
    {
        AddLearnSkill(skillid, skillLevel);
        if (Run.GetMode() == GameMode.eLevel && extraSkills.Count < m_EntityData.attribute.ExtraSkill.Value)
            LearnExtraSkill(skillid, skillLevel);
        else if (isadd)
            OnLearnSkill(skillid, skillLevel);
    }

    public void AddLearnSkill(int skillid, int skillLevel)
    {
        var type = LocalModelManager.Instance.Skill_skill.GetSkillType(skillid);
        if (!learnedSkills.ContainsKey(skillid) && type > 0)
            GameLogic.Release.Mode?.RoomGenerate?.AddSkillGodList(type);
        learnedSkills[skillid] = skillLevel;
        if (godTypes.Contains(type))
            GodList.Add(type);
    }

    public void LearnExtraSkill([IdOf("Skill_skill")] int skillid, int skillLevel)
    {
        if (extraSkills.TryAdd(skillid, skillLevel))
            OnLearnSkill(skillid, skillLevel);
    }

    public void OnLearnSkill([IdOf("Skill_skill")] int skillid, int skillLv)
    {
        MatchDefenceTimeSocketCtrl.Instance.Send(MatchMessageType.eLearnSkill, skillid);
        if (LocalModelManager.Instance.Skill_skill.GetBeanById(skillid) is { SkillType: not NeverInstalledType })
        {
            Event_OnLearnSkillBefore?.Invoke(skillid);
            AddSkillInternal(skillid, skillLv);
        }

        TakeFromSlots(skillid);
    }

    public void RemoveLearnSkill(int skillid)
    {
        RemoveSkill(skillid);
        RemoveExtraSkill(skillid);
        learnedSkills.Remove(skillid);
    }

    public void RemoveExtraSkill(int skillid) => extraSkills.Remove(skillid);
}
