using Engine;

namespace Game.Battle;

public static partial class GameLogic
{
    /// <summary>Set while a battle runs.</summary>
    public static bool InGame => State.mInGame;

    /// <summary>Windows that open over a battle pause it; it goes on when the last of them has closed.</summary>
    public static bool Paused => State.bPause > 0;

    /// <summary>While set, nothing hurts the hero: between two rooms.</summary>
    public static bool PausedDmg => State.bPauseDmg > 0;

    public static void SetPause(bool pause)
    {
        // One resume too many must not swallow the next pause.
        State.bPause = Math.Max(0, State.bPause + (pause ? 1 : -1));
        GameTime.Scale = Paused ? 0 : 1;
        // LATER: the sounds stand still with the battle
    }

    public static void ResetPause()
    {
        State.bPause = 0;
        GameTime.Scale = 1;
    }

    public static void SetPauseDmg(bool pause) => State.bPauseDmg = pause ? 1 : -1;
}
