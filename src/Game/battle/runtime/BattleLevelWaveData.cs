namespace Game.Battle;

/// <summary>What the screen shows about the waves of monsters in a room.</summary>
public sealed class BattleLevelWaveData
{
    public bool showui;
    public int currentwave, maxwave;
    public int lasttime; // seconds until the next wave
    public int skillSurvialTime, sceneTableSurvialTime; // seconds to survive, by a skill and by the room
    public bool isTimeMode, isSurvialTime;

    public bool isSkillSurvialTime => skillSurvialTime > 0;

    public bool isSceneTableSurvialTime => sceneTableSurvialTime > 0;

    [ForScripts]
    public bool is_last_wave => currentwave >= maxwave;
}

/// <summary>The wave that the room has come to. Monsters drop more in later waves.</summary>
public sealed class ShownWaves
{
    public int nowwave, maxwave;
    public bool havewave;

    /// <summary>The part of their share that monsters drop now. In rooms without waves, that is all of it.</summary>
    public float DropFactor => havewave && maxwave > 0 ? (float)nowwave / maxwave : 1;
}
