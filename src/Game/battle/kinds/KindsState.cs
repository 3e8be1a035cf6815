namespace Game.Battle;

/// <summary>What all fighters and sticks of one game share.</summary>
internal sealed class KindsState
{
    public static KindsState Current => Singletons.Get<KindsState>();

    public EntityHeroAI? HeroAI { get; set; }

    /// <summary>Set while the skills of cards do not cool down.</summary>
    public bool SkillsRest { get; set; }

    public Action? DoubleClick { get; set; }

    public Action<JoyData, bool>? TouchStart { get; set; }

    public Action<JoyData, bool>? Touching { get; set; }

    public Action<JoyData, bool>? TouchEnd { get; set; }
}
