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

    /// <summary>The gods that have taught the hero a skill.</summary>
    public HashSet<int> GodList { get; } = [];

    /// <summary>Keeps a change that every new level applies again.</summary>
    public void ExcuteLevelUpAttributes(string name, long value) => levelUps.Add((name, value));

    public void OnLevelUpEvent(int level)
    {
        foreach (var (name, value) in levelUps)
            m_EntityData.ExcuteAttributes(name, value);
    }

    public bool IsLearnSkill(int skillID) => learnedSkills.ContainsKey(skillID);

    public Dictionary<int, int> GetLearnSkill() => learnedSkills;

    public int GetLearnSkillCount() => learnedSkills.Count;

    public int GetGodListNum() => GodList.Count;

    /// <summary>Learns the chosen skill, and a second one if a wizard gives it.</summary>
    /// <param name="skillID2">The wizard's skill; 0 for none.</param>
    public void DoLearnSkill([IdOf("Skill_skill")] int skillID, [IdOf("Skill_skill")] int skillID2)
    {
        var level = learnedSkills.GetValueOrDefault(skillID) + 1;
        LearnSkill(skillID, level, isAdded: true);
        Save.BattleIn?.Learn(skillID, level);
        if (skillID2 >= 1)
        {
            LearnSkill(skillID2, level, isAdded: false);
            Notice.Send(NotifyConst.BATTLE_LEARN_WIZARD_SKILL, (skillID, skillID2));
        }
        else
            Notice.Send(NotifyConst.BATTLE_CHOOSESKILL_SKILL_CHOOSE, (skillID, level));
        TellNumber(skillID);
    }

    /// <summary>What a skill that only raises a number has brought is seen nowhere else. More life tells it by itself.</summary>
    private static void TellNumber([IdOf("Skill_skill")] int skillID)
    {
        const int RaisesNumber = 9000300;
        if (LocalModelManager.Instance.Skill_skill.GetBeanById(skillID) is
            { Effects: [RaisesNumber], Args: [var change], ArgsDescText.Count: > 0 } && !change.Contains("HPMax"))
            GameLogic.AppendTextChange(
                LanguageManager.Instance.GetSkillContent(skillID), SkillAloneBase.Gold, HitType.SkillTips, interval: 1);
    }

    /// <param name="isAdded">Whether the skill begins to act. Otherwise it is only noted as learned.</param>
    public void LearnSkill([IdOf("Skill_skill")] int skillID, int skillLevel, bool isAdded)
    {
        AddLearnSkill(skillID, skillLevel);
        if (Run.GetMode() == GameMode.eLevel && extraSkills.Count < m_EntityData.attribute.ExtraSkill.Value)
            LearnExtraSkill(skillID, skillLevel);
        else if (isAdded)
            OnLearnSkill(skillID, skillLevel);
    }

    public void AddLearnSkill(int skillID, int skillLevel)
    {
        var type = LocalModelManager.Instance.Skill_skill.GetSkillType(skillID);
        if (!learnedSkills.ContainsKey(skillID) && type > 0)
            GameLogic.Release.Mode?.RoomGenerate?.AddSkillGodList(type);
        learnedSkills[skillID] = skillLevel;
        if (godTypes.Contains(type))
            GodList.Add(type);
    }

    public void LearnExtraSkill([IdOf("Skill_skill")] int skillID, int skillLevel)
    {
        if (extraSkills.TryAdd(skillID, skillLevel))
            OnLearnSkill(skillID, skillLevel);
    }

    public void OnLearnSkill([IdOf("Skill_skill")] int skillID, int skillLevel)
    {
        MatchDefenceTimeSocketCtrl.Instance.Send(MatchMessageType.eLearnSkill, skillID);
        if (LocalModelManager.Instance.Skill_skill.GetBeanById(skillID) is { SkillType: not NeverInstalledType })
        {
            Event_OnLearnSkillBefore?.Invoke(skillID);
            AddSkillInternal(skillID, skillLevel);
        }

        RemoveFromSlots(skillID);
    }

    public void RemoveLearnSkill(int skillID)
    {
        RemoveSkill(skillID);
        RemoveExtraSkill(skillID);
        learnedSkills.Remove(skillID);
    }

    public void RemoveExtraSkill(int skillID) => extraSkills.Remove(skillID);
}
