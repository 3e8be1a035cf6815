using Com.Main;

namespace Game.Battle;

/// <summary>The battle as all its parts and many windows see it.</summary>
public static partial class GameLogic
{
    /// <summary>How much deeper a row of cells is than wide.</summary>
    public const float RoomScaleZ = 1.23f;

    /// <summary>How many gods a room offers to choose from.</summary>
    public const int MaxSkillGodNum = 3;

    /// <summary>What lives as long as the game.</summary>
    public static HoldManager Hold => State.Hold ?? AppFacade.getInstance().AppGameManager.AddComponent<HoldManager>();

    /// <summary>What lives as long as a battle.</summary>
    public static ReleaseManager Release => State.Release ?? AppFacade.getInstance().AppGameManager.AddComponent<ReleaseManager>();

    public static EGameState GameState => State.GameState;

    /// <summary>Set while a battle runs, also that of the hunters behind a window at home.</summary>
    public static bool InGame => State.mInGame;

    public static bool IsBulletRecycle { get => State.IsBulletRecycle; set => State.IsBulletRecycle = value; }

    public static float IceFitSkillTime { get => State.IceFitSkillTime; set => State.IceFitSkillTime = value; }

    public static float FireFitSkillTime { get => State.FireFitSkillTime; set => State.FireFitSkillTime = value; }

    public static int IceFirFitSkillID { get => State.IceFirFitSkillID; set => State.IceFirFitSkillID = value; }

    public static int CanUseFireFitSkill { get => State.CanUseFireFitSkill; set => State.CanUseFireFitSkill = value; }

    public static int AzureDragonMarkCount { get => State.AzureDragonMarkCount; set => State.AzureDragonMarkCount = value; }

    /// <summary>The start of a battle by a window. It stays until the battle is over.</summary>
    public static Sequence? mStartGameSeq { get => State.mStartGameSeq; set => State.mStartGameSeq = value; }

    private static BattleState State => Singletons.Get<BattleState>();

    public static void SetHold(HoldManager hold) => State.Hold = hold;

    public static void SetRelease(ReleaseManager release) => State.Release = release;

    /// <summary>The number of the next bullet.</summary>
    public static int GetBulletID() => State.BulletID++;
}
