using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>A fighter that imitates a player: it does not hold the stick quite steadily, and stops to shoot.</summary>
public sealed class EntityHeroAI : EntityBase
{
    private const int FallSound = 5000004;

    private AIBase? aiBase;
    private JoyData joyData;
    private (int X, int Y) lastCell;
    private int lastColumn, lastRow;

    // Where the stick points, and how long the fighter walks before it stops to shoot
    private float stickAngle, moveStartTime, maxMoveSeconds;

    // By how much the stick turns in each frame, and for how long
    private float turnPerFrame, turnStartTime, maxTurnSeconds;
    private bool hasStopped;

    /// <summary>The newest fighter of this kind in the battle.</summary>
    [ForScripts]
    public static EntityHeroAI? mHeroAI => StickState.Current.HeroAI;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl!;

    private (int X, int Y) Cell
    {
        get
        {
            var cell = Map.GetRoomXY(position);
            return (cell.x, cell.y);
        }
    }

    public override void StartInit()
    {
        InitWeapon(m_Data!.WeaponID);
        lastColumn = Map.width - 1;
        lastRow = Map.height - 1;
        RandomMove();
        m_Weapon?.OnAttackStartEndAction += OnAttackStartEnd;
        aiBase = AIBase.Create("AIHero")!;
        aiBase.SetEntity(this);
        aiBase.Init(ignoreTimeScale: false);
    }

    public override void OnInitBefore() => SetEntityType(EntityType.Soldier);

    public override void OnInit()
    {
        base.OnInit();
        StickState.Current.HeroAI = this;
        GameLogic.Release.Entity.Add(this);
        m_MoveCtrl = new MoveControl();
        m_AttackCtrl = new AIHeroAttackControl();
        m_MoveCtrl.Init(this);
        m_AttackCtrl.Init(this);
        m_EntityData.HittedInterval = 0;
        m_AttackCtrl.SetRotate(0);
        joyData = new() { name = ConstString.MoveJoy, action = AnimationCtrlBase.Run };
    }

    public override void OnDeInitLogic()
    {
        DeInitAI();
        base.OnDeInitLogic();
    }

    public override void InitCharacter() => m_EntityData.Init(this, m_Data!.CharID);

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        m_AttackCtrl?.UpdateProgress();
        UpdateMove();
    }

    public override void UpdateFixed(float delta) => m_MoveCtrl?.UpdateProgress(delta);

    public void DeInitAI()
    {
        aiBase?.DeInit();
        aiBase = null;
    }

    [ForScripts]
    public void FellGround() => SoundManager.Instance?.PlayAtPos(FallSound, position);

    /// <summary>
    /// Chooses a new direction, away from the edges at which the fighter stands. The draws are part of the battle's seed.
    /// </summary>
    public void RandomMove()
    {
        if (Updater.AliveTime - moveStartTime >= maxMoveSeconds)
        {
            moveStartTime = Updater.AliveTime;
            var isLongWalk = GameLogic.Random(0, 100) >= 80;
            maxMoveSeconds = isLongWalk ? GameLogic.Random(0.6f, 1f) : GameLogic.Random(0.3f, 0.6f);
        }

        var (x, y) = Cell;
        var (from, to) = GetAnglesAwayFromEdges(isLeft: x == 0, isRight: x == lastColumn, isFront: y == 0, isBack: y == lastRow);
        stickAngle = GameLogic.Random((float)from, to);
    }

    public void UpdateMove()
    {
        if (Updater.AliveTime - moveStartTime > maxMoveSeconds)
        {
            if (!hasStopped)
                m_MoveCtrl?.OnMoveEnd();
            hasStopped = true;
            return;
        }

        CheckJoyMove();
        RandomJoyAngle();
        stickAngle += turnPerFrame;
        joyData.UpdateDirectionByAngle(stickAngle);
        m_MoveCtrl?.OnMoving(joyData, isServer: false);
    }

    /// <summary>Chooses a new direction when the fighter has just reached an edge.</summary>
    public void CheckJoyMove()
    {
        var cell = Cell;
        var previousCell = lastCell;
        lastCell = cell;
        var isAtNewSide = (cell.X == 0 && previousCell.X >= 1) || (cell.X == lastColumn && previousCell.X < lastColumn);
        var isAtNewEnd = (cell.Y == 0 && previousCell.Y > 0) || (cell.Y == lastRow && previousCell.Y < lastRow);
        if (isAtNewSide || isAtNewEnd)
            RandomMove();
    }

    /// <summary>Chooses how the stick turns next: three times in ten it does, else it is held steadily for a moment.</summary>
    public void RandomJoyAngle()
    {
        if (Updater.AliveTime - turnStartTime <= maxTurnSeconds)
            return;
        if (GameLogic.Random(0, 100) > 69)
            RandomAngleAndTime(out turnPerFrame, out maxTurnSeconds);
        else
        {
            turnPerFrame = 0;
            maxTurnSeconds = GameLogic.Random(0f, 0.5f);
        }

        turnStartTime = Updater.AliveTime;
    }

    public static void RandomAngleAndTime(out float angle, out float seconds)
    {
        var isStrong = GameLogic.Random(0, 100) > 59;
        angle = isStrong ? GameLogic.Random(2f, 4f) : GameLogic.Random(0.5f, 1.5f);
        angle *= MathQel.RandomSymbol();
        seconds = GameLogic.Random(0f, isStrong ? 0.15f : 0.2f);
    }

    public void OnAttackStartEnd()
    {
        m_MoveCtrl?.OnMoveStart(joyData, isServer: false);
        RandomMove();
        hasStopped = false;
    }

    /// <summary>The range of headings, in degrees, that lead away from the edges at which the fighter stands.</summary>
    private static (int From, int To) GetAnglesAwayFromEdges(bool isLeft, bool isRight, bool isFront, bool isBack)
    {
        if (isLeft && isFront)
            return (90, 180);
        if (isLeft)
            return (0, isBack ? 90 : 180);
        if (isRight && isFront)
            return (180, 270);
        if (isRight)
            return (isBack ? 270 : 180, 360);
        if (isBack)
            return (-90, 90);
        return isFront ? (90, 270) : (0, 360);
    }
}
