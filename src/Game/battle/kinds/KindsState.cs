// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>What all fighters and sticks of one game share.</summary>
internal sealed class KindsState
{
    public static KindsState Current => throw new System.NotImplementedException();
    public EntityHeroAI? HeroAI { get; set; } = default !;
    /// <summary>Set while the skills of cards do not cool down.</summary>
    public bool SkillsRest { get; set; } = default !;
    public Action? DoubleClick { get; set; } = default !;
    public Action<JoyData, bool>? TouchStart { get; set; } = default !;
    public Action<JoyData, bool>? Touching { get; set; } = default !;
    public Action<JoyData, bool>? TouchEnd { get; set; } = default !;
}
