namespace Game.Battle;

/// <summary>
/// The time of the battle. Each frame of the game goes through these steps:
/// <list type="number">
/// <item>input: the stick's commands are carried out at once</item>
/// <item>the fixed step: fighters move, the camera follows, then touches are reported</item>
/// <item>the server's answers and the logic modules; the last of them is <see cref="LockStepLogic"/>: bullets and things on the
/// floor, then fighters</item>
/// <item>the hub <see cref="Qel.Util.Updater"/>: AI, attacks, buffs</item>
/// <item>tweens, then clips and what hangs on bodies</item>
/// </list>
/// While the battle is paused, only input, the server's answers and what runs in real time go on.
/// </summary>
public static class BattleTime
{
    /// <summary>Seconds that pass in this frame; 0 while paused, fewer in slow motion.</summary>
    public static float Delta => GameTime.Delta;

    /// <summary>Seconds since the game started, without pauses.</summary>
    public static float Now => GameTime.Now;

    /// <summary>Whether a battle runs and is not paused.</summary>
    public static bool IsRunning => GameLogic.InGame && !GameLogic.Paused && GameTime.Scale > 0;
}
