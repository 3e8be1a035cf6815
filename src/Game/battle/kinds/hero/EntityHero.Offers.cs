// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>The skills among which the player chooses in a room, drawn one by one from those of a god.</summary>
public partial class EntityHero
{
    /// <summary>Set by whoever begins a new offer, together with clearing <see cref = "skillGrouplist"/>.</summary>
    public bool NeedLoadSkillList { get; set; } = default !;
    /// <summary>Groups that are in this offer already: one skill of each.</summary>
    public List<int> skillGrouplist { get; } = default !;
    /// <summary>How many were drawn since the battle began.</summary>
    public int GetRandom9SkillCount { get; private set; } = default !;

    /// <summary>The next skill of an offer; 0 when none is left. A quality of 0 or more takes only such skills.</summary>
    public int GetRandom9Skill(int type, int quality) => throw new System.NotImplementedException();
    /// <summary>Takes out what the hero has, what excludes it, and other forms of it.</summary>
    public void RemoveLearnedSkill() => throw new System.NotImplementedException();
    public void RemoveSkillByGroup() => throw new System.NotImplementedException();
    public List<int> GetSkillByQuality(List<int> SkillList, int quality) => throw new System.NotImplementedException();
    /// <summary>Whether a god has anything left for the hero.</summary>
    public bool CanLearnGodSkill(int type) => throw new System.NotImplementedException();
}
