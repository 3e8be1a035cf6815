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
    public int bPause, bPauseDmg;
    public bool mInGame;
    public EGameState GameState;

    /// <summary>Set while the enemies' bullets are cleaned up: none is handed out.</summary>
    public bool IsBulletRecycle;

    public HoldManager? Hold;
    public ReleaseManager? Release;
    public int BulletID;

    /// <summary>How two monsters of fire and ice agree on a skill that they use together; -1 for none.</summary>
    public float IceFitSkillTime, FireFitSkillTime;
    public int IceFirFitSkillID = -1, CanUseFireFitSkill;

    public int AzureDragonMarkCount;
    public int mBeforeWidth = -1;
    public SelfAttributeData? SelfAttribute, Sheet, LastSheet;
    public Sequence? mStartGameSeq;

    public XRandom nRandom { get; } = new();
}
