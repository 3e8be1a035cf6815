// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Game.App;
using Game.Services;

namespace Game.Battle;
/// <summary>Skills that the hero learns in the battle, and what each new level brings.</summary>
public partial class EntityHero
{
    /// <summary>The gods that can stand in a room of the gods.</summary>
    public static IReadOnlyList<int> LimitNumSkillType { get; } = default !;
    /// <summary>Told of each skill before it begins to act.</summary>
    public Action<int>? Event_OnLearnSkillBefore { get; set; } = default !;
    /// <summary>The gods of whom the hero has learned.</summary>
    public HashSet<int> GodList { get; } = default !;

    public void LevelUp() => throw new System.NotImplementedException();
    /// <summary>Keeps a change that every new level applies again.</summary>
    public void ExcuteLevelUpAttributes(string name, long value) => throw new System.NotImplementedException();
    public void OnLevelUpEvent(int level) => throw new System.NotImplementedException();
    public bool IsLearnSkill(int skillid) => throw new System.NotImplementedException();
    public Dictionary<int, int> GetLearnSkill() => throw new System.NotImplementedException();
    public int GetLearnSkillCount() => throw new System.NotImplementedException();
    public int GetGodListNum() => throw new System.NotImplementedException();
    /// <summary>The player has chosen; a wizard's skill comes with another one behind it.</summary>
    public void DoLearnSkill(int skillid, int skillid2) => throw new System.NotImplementedException();
    public void LearnSkill(int skillid, int skill_level, bool isadd) => throw new System.NotImplementedException();
    public void AddLearnSkill(int skillid, int skill_level) => throw new System.NotImplementedException();
    public void LearnExtraSkill(int skillid, int skill_level) => throw new System.NotImplementedException();
    public void OnLearnSkill(int skillid, int skill_lv) => throw new System.NotImplementedException();
    public void RemoveLearnSkill(int skillid) => throw new System.NotImplementedException();
    public void RemoveExtraSkill(int skillid) => throw new System.NotImplementedException();
}
