using Game.Core;

namespace Game.Battle;

public enum EGameState
{
    Main = 0,
    Gaming = 1,
    Pause = 2,
    Over = 3,
}

/// <summary>What <see cref="GameLogic"/> holds for the whole game. Plain fields: battle code reads them many times a frame.</summary>
public sealed class BattleState
{
    public int bPause; // how many pauses hold the battle; 0 when it runs
    public bool mInGame;
    public EGameState GameState;
    public HoldManager? Hold;
    public ReleaseManager? Release;
    public int BulletID; // the number of the next bullet

    /// <summary>What belongs to the running battle.</summary>
    public FightState Fight = new();

    public int mBeforeWidth = -1; // the width of the battle's picture that was set last, in pixels
    public SelfAttributeData? SelfAttribute;
    public SelfAttributeData? Sheet, LastSheet; // the player's attributes as windows show them, now and before the last change
    public Sequence? mStartGameSeq;

    /// <summary>Logic frames since the battle began.</summary>
    public int LogicFrame;

    /// <summary>Shows the waiting texts above the hero, one after the other.</summary>
    public Sequence? mSeq;

    public XRandom nRandom { get; } = new();
}
