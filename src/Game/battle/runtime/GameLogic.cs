using Com.Main;
using Game.App;

namespace Game.Battle;

/// <summary>What all parts of the battle and many windows ask for, in one place.</summary>
public static partial class GameLogic
{
    /// <summary>The depth of a cell of the room. Its width is 1.</summary>
    public const float RoomScaleZ = 1.23f;

    /// <summary>How many gods a room offers to choose from.</summary>
    public const int MaxSkillGodNum = 3;

    /// <summary>What lives as long as the game.</summary>
    public static HoldManager Hold => State.Hold ?? AppFacade.getInstance().AppGameManager.AddComponent<HoldManager>();

    /// <summary>What lives as long as a battle.</summary>
    public static ReleaseManager Release => State.Release ?? AppFacade.getInstance().AppGameManager.AddComponent<ReleaseManager>();

    public static EGameState GameState => State.GameState;

    /// <summary>Whether a battle runs. That of the hunters behind a window at home counts too.</summary>
    public static bool InGame => State.mInGame;

    /// <inheritdoc cref="FightState.IsBulletRecycle"/>
    public static bool IsBulletRecycle { get => State.Fight.IsBulletRecycle; set => State.Fight.IsBulletRecycle = value; }

    /// <inheritdoc cref="FightState.IceFitSkillTime"/>
    public static float IceFitSkillTime { get => State.Fight.IceFitSkillTime; set => State.Fight.IceFitSkillTime = value; }

    /// <inheritdoc cref="FightState.IceFitSkillTime"/>
    public static float FireFitSkillTime { get => State.Fight.FireFitSkillTime; set => State.Fight.FireFitSkillTime = value; }

    /// <inheritdoc cref="FightState.IceFitSkillTime"/>
    public static int IceFirFitSkillID { get => State.Fight.IceFirFitSkillID; set => State.Fight.IceFirFitSkillID = value; }

    /// <inheritdoc cref="FightState.IceFitSkillTime"/>
    public static int CanUseFireFitSkill { get => State.Fight.CanUseFireFitSkill; set => State.Fight.CanUseFireFitSkill = value; }

    /// <inheritdoc cref="FightState.AzureDragonMarkCount"/>
    public static int AzureDragonMarkCount { get => State.Fight.AzureDragonMarkCount; set => State.Fight.AzureDragonMarkCount = value; }

    /// <summary>The short wait after which a window starts the battle. Kept until the battle is over; null outside of battles.</summary>
    public static Sequence? mStartGameSeq { get => State.mStartGameSeq; set => State.mStartGameSeq = value; }

    private static BattleState State => Singletons.Get<BattleState>();

    public static void SetHold(HoldManager hold) => State.Hold = hold;

    public static void SetRelease(ReleaseManager release) => State.Release = release;

    /// <summary>The number of the next bullet.</summary>
    public static int GetBulletID() => State.BulletID++;

    /// <summary>Forgets what belonged to the last battle.</summary>
    internal static void ForgetFight()
    {
        KillSequences();
        State.Fight = new();
        Singletons.Drop<MapGoodData>();
        Singletons.Drop<ShownWaves>();
    }
}
