using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>A fighter that steers itself like a player: it walks in short strokes with an unsteady thumb, and stops to shoot.</summary>
public sealed class EntityHeroAI : EntityBase
{
    private const int FallSound = 5000004;

    private AIBase? aiBase;
    private JoyData joyData;
    private (int X, int Y) lastCell;
    private int lastColumn, lastRow;
    private float moveStartAngle, moveTime, nextMoveMaxTime;
    private float joyMoveAngle, joyTime, joyMoveMaxTime;
    private bool isAttack;

    /// <summary>The hero of the battle who plays by himself; the last one when there are several.</summary>
    [ForScripts]
    public static EntityHeroAI? mHeroAI => StickState.Current.HeroAI;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl!;

    public override void StartInit()
    {
        InitWeapon(m_Data!.WeaponID);
        lastColumn = Map.width - 1;
        lastRow = Map.height - 1;
        RandomMove();
        m_Weapon?.OnAttackStartEndAction += OnAttackStartEnd;
        aiBase = AIBase.Create("AIHero")!;
        aiBase.SetEntity(this);
        aiBase.Init(false);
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

    public override void UpdateProcess(float delta)
    {
        base.UpdateProcess(delta);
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

    /// <summary>Chooses a new way, always away from the edge at which it stands. The draws are part of the battle's seed.</summary>
    public void RandomMove()
    {
        if (Updater.AliveTime - moveTime >= nextMoveMaxTime)
        {
            moveTime = Updater.AliveTime;
            nextMoveMaxTime = GameLogic.Random(0, 100) >= 80 ? GameLogic.Random(0.6f, 1f) : GameLogic.Random(0.3f, 0.6f);
        }

        var (x, y) = Cell;
        var (from, to) = (x == 0, x == lastColumn, y == 0, y == lastRow) switch
        {
            (true, _, true, _) => (90, 180),
            (true, _, _, true) => (0, 90),
            (true, _, _, _) => (0, 180),
            (_, true, true, _) => (180, 270),
            (_, true, _, true) => (270, 360),
            (_, true, _, _) => (180, 360),
            (_, _, _, true) => (-90, 90),
            (_, _, true, _) => (90, 270),
            _ => (0, 360),
        };
        moveStartAngle = GameLogic.Random((float)from, to);
    }

    public void UpdateMove()
    {
        if (Updater.AliveTime - moveTime > nextMoveMaxTime)
        {
            if (!isAttack)
                m_MoveCtrl?.OnMoveEnd();
            isAttack = true;
            return;
        }

        CheckJoyMove();
        RandomJoyAngle();
        moveStartAngle += joyMoveAngle;
        joyData.UpdateDirectionByAngle(moveStartAngle);
        m_MoveCtrl?.OnMoving(joyData, false);
    }

    /// <summary>Turns round when it has just come to an edge.</summary>
    public void CheckJoyMove()
    {
        var now = Cell;
        var before = lastCell;
        lastCell = now;
        var isAtNewSide = (now.X == 0 && before.X >= 1) || (now.X == lastColumn && before.X < lastColumn);
        var isAtNewEnd = (now.Y == 0 && before.Y > 0) || (now.Y == lastRow && before.Y < lastRow);
        if (isAtNewSide || isAtNewEnd)
            RandomMove();
    }

    public void RandomJoyAngle()
    {
        if (Updater.AliveTime - joyTime <= joyMoveMaxTime)
            return;
        if (GameLogic.Random(0, 100) > 69)
            RandomAngleAndTime(out joyMoveAngle, out joyMoveMaxTime);
        else
        {
            joyMoveAngle = 0;
            joyMoveMaxTime = GameLogic.Random(0f, 0.5f);
        }
        joyTime = Updater.AliveTime;
    }

    public static void RandomAngleAndTime(out float angle, out float time)
    {
        var strong = GameLogic.Random(0, 100) > 59;
        angle = strong ? GameLogic.Random(2f, 4f) : GameLogic.Random(0.5f, 1.5f);
        angle *= MathQel.RandomSymbol();
        time = GameLogic.Random(0f, strong ? 0.15f : 0.2f);
    }

    public void OnAttackStartEnd()
    {
        m_MoveCtrl?.OnMoveStart(joyData, false);
        RandomMove();
        isAttack = false;
    }

    private (int X, int Y) Cell
    {
        get
        {
            var cell = Map.GetRoomXY(position);
            return (cell.x, cell.y);
        }
    }
}
