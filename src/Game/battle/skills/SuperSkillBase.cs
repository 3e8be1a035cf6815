using Engine;

namespace Game.Battle;

/// <summary>What the hero does on a double tap.</summary>
[Family]
public partial class SuperSkillBase
{
    // LATER: super skills and their masteries.
    public void Init(EntityHero hero)
    {
    }

    public void DeInit()
    {
    }

    public bool CanUseSkill() => false;

    public void UseSkill()
    {
    }
}
