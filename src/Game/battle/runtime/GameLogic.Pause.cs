using Game.Services;

namespace Game.Battle;

public static partial class GameLogic
{
    /// <summary>
    /// Whether the battle is paused. Each window that opens over it adds a pause, so it goes on when the last of them has closed.
    /// </summary>
    public static bool Paused => State.bPause > 0;

    /// <summary>Whether nothing can hurt the hero, as between two rooms.</summary>
    public static bool PausedDmg => State.Fight.PausedDmg;

    public static void SetPause(bool pause)
    {
        // One resume too many must not swallow the next pause.
        SetPauseCount(Math.Max(0, State.bPause + (pause ? 1 : -1)));
    }

    /// <summary>Lets time pass more slowly, or as usual (1). A paused battle stands still.</summary>
    public static void SetSpeed(float speed)
    {
        if (!Paused)
            GameTime.Scale = speed;
    }

    public static void ResetPause() => SetPauseCount(0);

    /// <summary>Sets whether nothing hurts the hero, as when a room is won.</summary>
    public static void SetPauseDmg(bool pause)
    {
        State.Fight.PausedDmg = pause;
        if (!pause)
            return;
        SkillAloneAttrGoodBase.EndThoseOfEnemies();
        Release.Bullet.EndThoseOfEnemies();
    }

    private static void SetPauseCount(int count)
    {
        State.bPause = count;
        GameTime.Scale = Paused ? 0 : 1;
        SoundManager.Instance?.SetPauseAll(Paused);
    }
}
