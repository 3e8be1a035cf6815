// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Game.Services;

namespace Game.Battle;
/// <summary>The nine skills on the turntable, drawn by weight.</summary>
public partial class EntityHero
{
    public int WeightAll { get; private set; } = default !;

    /// <summary>Leaves out what the hero has already: by its weapon, its cards and its equipment.</summary>
    public void InitSkillList() => throw new System.NotImplementedException();
    public List<int> GetSkill9() => throw new System.NotImplementedException();
    /// <summary>The first offer of a run comes from a list of its own.</summary>
    public List<int> GetFirstSkill9() => throw new System.NotImplementedException();
    public List<int>? Get9Skill() => throw new System.NotImplementedException();
    public int GetRandomSkill() => throw new System.NotImplementedException();
}
