using Game.Services;

namespace Game.Battle;

public static partial class GameLogic
{
    /// <summary>Windows that open over a battle pause it; it goes on when the last of them has closed.</summary>
    public static bool Paused => State.bPause > 0;

    /// <summary>While set, nothing hurts the hero: between two rooms.</summary>
    public static bool PausedDmg => State.Fight.PausedDmg;

    public static void SetPause(bool pause)
    {
        // One resume too many must not swallow the next pause.
        CountPauses(Math.Max(0, State.bPause + (pause ? 1 : -1)));
    }

    public static void ResetPause() => CountPauses(0);

    public static void SetPauseDmg(bool pause) => State.Fight.PausedDmg = pause;

    private static void CountPauses(int count)
    {
        State.bPause = count;
        GameTime.Scale = Paused ? 0 : 1;
        SoundManager.Instance?.SetPauseAll(Paused);
    }
}
