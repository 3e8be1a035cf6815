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
public sealed partial class BattleState
{
    public int bPause;
    public bool mInGame;
    public EGameState GameState;

    public HoldManager? Hold;
    public ReleaseManager? Release;
    public int BulletID;

    /// <summary>What belongs to the running battle.</summary>
    public FightState Fight = new();

    public int mBeforeWidth = -1;
    public SelfAttributeData? SelfAttribute, Sheet, LastSheet;
    public Sequence? mStartGameSeq;

    public XRandom nRandom { get; } = new();
}
