using System.Numerics;
using Com.Manager;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// How a bullet moves. Its row says which way it flies: 0 straight, 1 straight and tested by a ray, 2 in an arc, 3 down from where it
/// begins, 4 in a curve and then after its target. Headings are in degrees, 0 up the screen.
/// </summary>
public partial class BulletBase
{
    /// <summary>The farthest that anything flies from the middle of the room.</summary>
    private const float Farthest = 30;

    /// <summary>Turns and spins are given for a frame of this rate.</summary>
    private const float FrameRate = 60;

    /// <summary>With the growing shot a bullet begins larger and stronger, and is itself after so many units.</summary>
    private const float GrownUntil = 5;

    private float bulletscale = 1;

    /// <summary>It may move, and hit whom it meets.</summary>
    public bool bMoveEnable { get; set; } = true;

    /// <summary>Units flown.</summary>
    public float CurrentDistance { get; set; }

    /// <summary>How far it flies; -1 for as far as it can.</summary>
    public float Distance { get; set; }

    /// <summary>Units a second.</summary>
    public float Speed { get; set; }

    public float mSpeedRatio { get; protected set; } = 1;

    /// <summary>A factor on the speed in place of all others; 1 for none.</summary>
    public float BoundarySpeedRatio { get; set; } = 1;

    /// <summary>How far it comes in this frame.</summary>
    public float FrameDistance => Speed * mSpeedRatio * Updater.delta;

    /// <summary>Frames of the usual rate that pass in this one, for what turns by so much a frame.</summary>
    protected static float Frames => Updater.delta * FrameRate;

    protected int BallisiicType { get; private set; }

    /// <summary>Its object turns with its flight.</summary>
    protected bool bFlyRotate { get; set; } = true;

    /// <summary>Flies over cells as a fighter walks over them: more up the screen than across.</summary>
    protected virtual bool bZScale => false;

    /// <summary>Its shooter has fallen, and its row says that it ends with him.</summary>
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

    /// <summary>One step of its flight.</summary>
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
            case 0: BulletStraight(interpolation); break;
            case 1: BulletRayCast(); break;
            case 2: BulletParabola(); break;
            case 3: BulletHorizontal(); break;
            case 4: BulletParabolaFollow(); break;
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

    private void ResetFlight()
    {
        BallisiicType = m_BulletConf is { Ballistic: not -1 } row ? row.Ballistic : m_Data?.Ballistic ?? 0;
        getTrackTarget = false;
        Target = null;
        TargetPosition = Vector3.Zero;
        mTrackTarget = null;
        targetTargetStage = 0;
        trackTargetCurveSpeed = 0;
        BoundarySpeedRatio = 1;
        mSpeedRatio = 1;
        CurrentDistance = 0;
        PosFromStart2Target = UsualDistance;
        bMoveEnable = true;
        bulletscale = 1;
        parabolaPosition = Vector3.Zero;
        posEndPosition = Vector3.Zero;
        catapultAlpha = 0;
        catapultScale = 0;
        catapultDirection = Vector3.Zero;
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
        if (hero.GetArgs<float>(Slow, Factor) is > 0 and var slow && m_Entity.HaveBuff(SlowBuff))
            mSpeedRatio *= slow;
        if (hero.GetArgs<int>(SlowByBuff, "deBuffID") is not 0 and var buff && m_Entity.HaveBuff(buff)
            && hero.GetArgs<float>(SlowByBuff, Factor) is > 0 and var slower)
            mSpeedRatio *= slower;
    }

    private void UpdateScale()
    {
        const float Until = 7;
        if (!bInit || m_Entity?.m_EntityData.GetBulletScale() != true || CurrentDistance > Until)
            return;
        var scale = 1 + 0.5f * Math.Max(0, GrownUntil - CurrentDistance) / GrownUntil;
        // The damage has the factor of this moment, not that of all moments before.
        mBulletTransmit?.AddAttackRatio(scale / bulletscale);
        bulletscale = scale;
        Transform.LocalScale = new(scale);
    }

    private void CheckFar()
    {
        var at = Transform.Position;
        if (bInit && (MathF.Abs(at.X) > Farthest || MathF.Abs(at.Z) > Farthest) && GameLogic.Release.Game.RoomState == RoomState.Runing)
            overDistance();
    }
}
