namespace Game.Battle;

/// <summary>What all sticks of one game share, and the AI that holds them in place of the player.</summary>
internal sealed class StickState
{
    public static StickState Current => Singletons.Get<StickState>();

    public EntityHeroAI? HeroAI { get; set; }

    /// <summary>Set while the skills of cards do not cool down.</summary>
    public bool SkillsRest { get; set; }

    public Action? DoubleClick { get; set; }

    public Action<JoyData, bool>? TouchStart { get; set; }

    public Action<JoyData, bool>? Touching { get; set; }

    public Action<JoyData, bool>? TouchEnd { get; set; }
}
