using System.Numerics;
using Com.Manager;
using Qel.Util;

namespace Game.Battle;

/// <summary>How a bullet moves. Headings are in degrees, 0 up the screen.</summary>
public partial class BulletBase
{
    /// <summary>The farthest that anything flies from the middle of the room.</summary>
    private const float Farthest = 30;

    /// <summary>Turns and spins are given for a frame of this rate.</summary>
    private const float FrameRate = 60;

    /// <summary>How far a bullet flies until it is itself: with the growing shot it begins larger and stronger.</summary>
    private const float GrownUntil = 5;

    /// <summary>The kinds of flight, as rows write them.</summary>
    private const int Straight = 0, StraightByRay = 1, Lob = 2, Fall = 3, LoopAndChase = 4;

    private float bulletScale;

    /// <summary>Whether it may move, and hit whom it meets.</summary>
    public bool bMoveEnable { get; set; }

    /// <summary>Units flown.</summary>
    public float CurrentDistance { get; set; }

    /// <summary>How far it flies; -1 for as far as it can.</summary>
    public float Distance { get; set; }

    /// <summary>Units a second.</summary>
    public float Speed { get; set; }

    public float mSpeedRatio { get; protected set; }

    /// <summary>A factor on the speed in place of all others; 1 for none.</summary>
    public float BoundarySpeedRatio { get; set; }

    /// <summary>How far it comes in this frame.</summary>
    public float FrameDistance => Speed * mSpeedRatio * Updater.delta;

    /// <summary>Frames of the usual rate that pass in this one, for what turns by so much a frame.</summary>
    protected static float Frames => Updater.delta * FrameRate;

    protected int BallisiicType { get; private set; }

    /// <summary>Whether its object turns to where it flies.</summary>
    protected bool bFlyRotate { get; set; } = true;

    /// <summary>Flies over cells as a fighter walks over them: more up the screen than across.</summary>
    protected virtual bool bZScale => false;

    /// <summary>Whether its shooter has fallen, and its row says that it ends with him.</summary>
    protected bool DiesWithShooter => m_Data?.bDeadDestroy == true && m_Entity is not null && !IsAlive(m_Entity);

    /// <summary>Where it flies, in degrees; after a change <see cref="UpdateMoveDirection"/>.</summary>
    public float bulletAngle { get; protected set; }

    protected float moveX { get; private set; }

    protected float moveY { get; private set; }

    protected Vector3 moveDirection { get; private set; }

    /// <summary>Where it was fired, on the ground.</summary>
    protected Vector3 StartPosition { get; private set; }

    protected float StartPositionY { get; private set; }

    protected Vector3 OrgStartPosition { get; private set; }

    /// <summary>The angles at which it was fired.</summary>
    protected Vector3 mEulerAngles { get; private set; }

    public void UpdateMoveDirection()
    {
        moveDirection = GetMoveDirection(bulletAngle);
        moveX = moveDirection.X;
        moveY = moveDirection.Z;
        if (bFlyRotate)
            Transform.EulerAngles = Transform.EulerAngles with { Y = Utils.getAngle(moveX, moveY) };
    }

    public Vector3 GetMoveDirection(float angle) => new(MathQel.Sin(angle), 0, MathQel.Cos(angle) * (bZScale ? GameLogic.RoomScaleZ : 1));

    public void SetBallisiicType(int type) => BallisiicType = type;

    /// <summary>Flies one step.</summary>
    protected virtual void OnUpdate(float interpolation)
    {
        if (m_Data is null)
            return;
        if (DiesWithShooter)
            overDistance();
        if (!bMoveEnable)
            return;
        switch (BallisiicType)
        {
            case Straight: BulletStraight(interpolation); break;
            case StraightByRay: BulletRayCast(); break;
            case Lob: BulletParabola(); break;
            case Fall: BulletHorizontal(); break;
            case LoopAndChase: BulletParabolaFollow(); break;
        }
    }

    protected virtual void OnMove(float interpolation) => OnDoMove(OnMoveDis(FrameDistance));

    /// <summary>Changes the length of a step.</summary>
    protected virtual float OnMoveDis(float dis) => dis;

    protected void OnDoMove(float dis)
    {
        Transform.Position += moveDirection * dis;
        CurrentDistance += dis;
    }

    /// <summary>A step as a fighter would walk it: more up the screen than across.</summary>
    protected void MoveAcrossCells(float dis)
    {
        Transform.Position += new Vector3(moveX, 0, moveY * GameLogic.RoomScaleZ) * dis;
        CurrentDistance += dis;
    }

    /// <summary>Ends the flight when it has come as far as it can.</summary>
    protected void EndAtDistance()
    {
        if (Distance >= 0 && CurrentDistance >= Distance)
            overDistance();
    }

    private void BulletStraight(float interpolation)
    {
        OnMove(interpolation);
        EndAtDistance();
    }

    private void BulletRayCast()
    {
        OnDoMove(FrameDistance);
        EndAtDistance();
    }

    /// <summary>What each flight begins with.</summary>
    private void ResetFlight()
    {
        BallisiicType = m_BulletConf is { Ballistic: not -1 } row ? row.Ballistic : m_Data?.Ballistic ?? 0;
        hasLookedForTarget = false;
        Target = null;
        TargetPosition = Vector3.Zero;
        mTrackTarget = null;
        hasLooped = false;
        trackTargetCurveSpeed = 0;
        BoundarySpeedRatio = 1;
        mSpeedRatio = 1;
        CurrentDistance = 0;
        PosFromStart2Target = UsualDistance;
        bMoveEnable = true;
        bulletScale = 1;
        loopPosition = Vector3.Zero;
        finalPosition = Vector3.Zero;
        Speed = (m_Data?.Speed ?? 0) * (m_Entity?.m_EntityData.BulletSpeed ?? 1);
        Distance = m_Data?.Distance ?? -1;
        mEulerAngles = Transform.EulerAngles;
        bulletAngle = mEulerAngles.Y;
        UpdateMoveDirection();
        OrgStartPosition = Transform.Position;
        StartPosition = OrgStartPosition with { Y = 0 };
        StartPositionY = OrgStartPosition.Y;
    }

    /// <summary>Skills of the hero slow down what is shot at it.</summary>
    private void UpdateSpeedRatio()
    {
        if (m_Entity is not null && GameLogic.IsSameTeam(m_Entity, GameLogic.Self))
            return;
        mSpeedRatio = BoundarySpeedRatio != 1 ? BoundarySpeedRatio : GameLogic.Self?.m_EntityData.GetBulletSpeedRatio(this) ?? 1;
        SpeedRatioOther();
    }

    private void SpeedRatioOther()
    {
        const string Slow = "SkillAlone9004023", SlowByBuff = "SkillAlone9004080", Factor = "bulletSpeed";
        const int SlowBuff = 9005;
        if (GameLogic.Self?.m_EntityData is not { } hero || !m_Entity.Exists())
            return;
        var factor = hero.GetArgs<float>(Slow, Factor);
        if (factor > 0 && m_Entity.HaveBuff(SlowBuff))
            mSpeedRatio *= factor;
        var buff = hero.GetArgs<int>(SlowByBuff, "deBuffID");
        var factorByBuff = hero.GetArgs<float>(SlowByBuff, Factor);
        if (buff != 0 && factorByBuff > 0 && m_Entity.HaveBuff(buff))
            mSpeedRatio *= factorByBuff;
    }

    private void UpdateScale()
    {
        const float Until = 7;
        if (!bInit || m_Entity?.m_EntityData.GetBulletScale() != true || CurrentDistance > Until)
            return;
        var scale = 1 + 0.5f * Math.Max(0, GrownUntil - CurrentDistance) / GrownUntil;
        // The damage has the factor of this moment, not that of all moments before.
        mBulletTransmit?.AddAttackRatio(scale / bulletScale);
        bulletScale = scale;
        Transform.LocalScale = new(scale);
    }

    private void CheckFar()
    {
        var position = Transform.Position;
        var isFar = MathF.Abs(position.X) > Farthest || MathF.Abs(position.Z) > Farthest;
        if (bInit && isFar && GameLogic.Release.Game.RoomState == RoomState.Runing)
            overDistance();
    }
}
