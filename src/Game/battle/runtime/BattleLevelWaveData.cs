namespace Game.Battle;

/// <summary>What the screen shows of the waves of monsters in a room.</summary>
public sealed class BattleLevelWaveData
{
    public bool showui;
    public int currentwave, maxwave;
    public int lasttime; // seconds until the next
    public int skillSurvialTime, sceneTableSurvialTime; // seconds to survive, by a skill and by the room
    public bool isTimeMode, isSurvialTime;

    public bool isSkillSurvialTime => skillSurvialTime > 0;

    public bool isSceneTableSurvialTime => sceneTableSurvialTime > 0;

    [ForScripts]
    public bool is_last_wave => currentwave >= maxwave;
}

/// <summary>The waves on the screen now. Monsters leave more in later ones.</summary>
public sealed class ShownWaves
{
    public int nowwave, maxwave;
    public bool havewave;

    /// <summary>A room that has a clock but no waves gives the full share.</summary>
    public float Factor => havewave && maxwave > 0 ? (float)nowwave / maxwave : 1;
}
