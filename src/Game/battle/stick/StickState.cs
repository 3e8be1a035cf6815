namespace Game.Battle;

/// <summary>What all sticks of the game share, and the fighter that imitates a player.</summary>
internal sealed class StickState
{
    public static StickState Current => Singletons.Get<StickState>();

    public EntityHeroAI? HeroAI { get; set; }

    /// <summary>Whether the skills of cards do not cool down now.</summary>
    public bool AreCooldownsPaused { get; set; }

    public Action? DoubleClick { get; set; }

    /// <summary>Called when a pull begins. The second argument of these three tells whether the pull comes from the server.</summary>
    public Action<JoyData, bool>? TouchStart { get; set; }

    public Action<JoyData, bool>? Touching { get; set; }

    public Action<JoyData, bool>? TouchEnd { get; set; }
}
