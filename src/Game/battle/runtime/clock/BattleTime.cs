namespace Game.Battle;

/// <summary>
/// What time it is in battle. One game frame goes through these steps:
/// <list type="number">
/// <item>input: the stick's commands are carried out at once</item>
/// <item>the fixed step: fighters move, the camera follows, then bodies learn whom they touch</item>
/// <item>the server's answers and the logic modules; the last of them is <see cref="LockStepLogic"/>: bullets and things on the
/// floor, then fighters</item>
/// <item>the hub <see cref="Qel.Util.Updater"/>: AI, attacks, buffs</item>
/// <item>tweens, then clips and what hangs on bodies</item>
/// </list>
/// While the battle is paused only the first step, answers and what asked for real time go on.
/// </summary>
public static class BattleTime
{
    /// <summary>Seconds that pass in this frame; 0 while paused, fewer in slow motion.</summary>
    public static float Delta => GameTime.Delta;

    /// <summary>Seconds since the start that were not paused.</summary>
    public static float Now => GameTime.Now;

    /// <summary>Set while a battle goes on.</summary>
    public static bool Runs => GameLogic.InGame && !GameLogic.Paused && GameTime.Scale > 0;
}
