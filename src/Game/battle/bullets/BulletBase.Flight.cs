using System.Numerics;
using Com.Manager;
using Qel.Util;

namespace Game.Battle;

/// <summary>How a bullet moves. Headings are in degrees, 0 up the screen.</summary>
public partial class BulletBase
{
    /// <summary>The farthest that anything flies from the middle of the room.</summary>
    private const float MaxDistanceFromMiddle = 30;

    /// <summary>Rows say how far a bullet turns in a frame, at this number of frames a second.</summary>
    private const float FrameRate = 60;

    /// <summary>With one ability, bullets begin larger and stronger. After this distance they have their usual size and strength.</summary>
    private const float UsualSizeDistance = 5;

    // The kinds of flight, as rows write them
    private const int Straight = 0;
    private const int StraightByRay = 1;
    internal const int Lob = 2;
    internal const int Fall = 3;
    private const int LoopAndChase = 4;
    private const string RivalSkill = "SkillAlone9004023";
    private const string TongueTiedSkill = "SkillAlone9004080";

    private float bulletScale;

    /// <summary>Whether the bullet may move, and hit the fighters that it meets.</summary>
    public bool bMoveEnable { get; set; }

    /// <summary>How far the bullet has flown.</summary>
    public float CurrentDistance { get; set; }

    /// <summary>How far the bullet flies; -1 for as far as it can.</summary>
    public float Distance { get; set; }

    /// <summary>The speed of the bullet in units a second.</summary>
    public float Speed { get; set; }

    /// <summary>The factor on the speed in this frame.</summary>
    public float mSpeedRatio { get; protected set; }

    /// <summary>A factor on the speed in place of all others; 1 for none.</summary>
    public float BoundarySpeedRatio { get; set; }

    /// <summary>How far the bullet comes in this frame.</summary>
    public float FrameDistance => Speed * mSpeedRatio * Updater.delta;

    /// <summary>How many frames of the usual rate pass in this one, for rows that give a change per frame.</summary>
    protected static float PassedFrames => Updater.delta * FrameRate;

    /// <summary>The kind of flight, such as <see cref="Straight"/> or <see cref="Lob"/>.</summary>
    protected int BallisiicType { get; private set; }

    /// <summary>Whether the bullet's object turns to where it flies.</summary>
    protected bool bFlyRotate { get; set; } = true;

    /// <summary>Whether the bullet flies over cells as a fighter walks over them: farther up the screen than across.</summary>
    protected virtual bool bZScale => false;

    /// <summary>Whether the bullet has to end because its shooter has fallen, as its row may say.</summary>
    protected bool DiesWithShooter => m_Data?.bDeadDestroy == true && m_Entity is not null && !m_Entity.IsAlive();

    /// <summary>Where the bullet flies, in degrees. After a change <see cref="UpdateMoveDirection"/> has to be called.</summary>
    public float bulletAngle { get; protected set; }

    /// <summary>The part of <see cref="moveDirection"/> that leads across the screen.</summary>
    protected float moveX { get; private set; }

    /// <summary>The part of <see cref="moveDirection"/> that leads up the screen.</summary>
    protected float moveY { get; private set; }

    protected Vector3 moveDirection { get; private set; }

    /// <summary>The place on the ground from which the bullet was fired.</summary>
    protected Vector3 StartPosition { get; private set; }

    /// <summary>The height at which the bullet was fired.</summary>
    protected float StartPositionY { get; private set; }

    /// <summary>The place and the height at which the bullet was fired.</summary>
    protected Vector3 OrgStartPosition { get; private set; }

    /// <summary>The angles at which the bullet was fired.</summary>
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

    /// <summary>How a bullet flies: as its own row says, else as that of its weapon.</summary>
    internal static int FlightOf(Bullet_bullet? bullet, Weapon_weapon? weapon) =>
        bullet is { Ballistic: not -1 } ? bullet.Ballistic : weapon?.Ballistic ?? Straight;

    internal static Bullet_bullet? FindRow([IdOf("Weapon_weapon")] int weaponID, int bulletID)
    {
        var rows = LocalModelManager.Instance.Bullet;
        return rows.GetBeanById(weaponID) ?? rows.GetBeanById(bulletID);
    }

    /// <summary>Flies the step of one frame.</summary>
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
            case Straight: FlyStraight(interpolation); break;
            case StraightByRay: FlyByRay(); break;
            case Lob: FlyLob(); break;
            case Fall: FlyFall(); break;
            case LoopAndChase: FlyLoopAndChase(); break;
        }
    }

    protected virtual void OnMove(float interpolation) => OnDoMove(OnMoveDis(FrameDistance));

    /// <summary>Can change the length of a step.</summary>
    protected virtual float OnMoveDis(float distance) => distance;

    protected void OnDoMove(float distance)
    {
        Transform.Position += moveDirection * distance;
        CurrentDistance += distance;
    }

    /// <summary>Flies a step as a fighter would walk it: farther up the screen than across.</summary>
    protected void MoveAcrossCells(float distance)
    {
        Transform.Position += new Vector3(moveX, 0, moveY * GameLogic.RoomScaleZ) * distance;
        CurrentDistance += distance;
    }

    /// <summary>Ends the flight when the bullet has come as far as it can.</summary>
    protected void EndAtDistance()
    {
        if (Distance >= 0 && CurrentDistance >= Distance)
            overDistance();
    }

    private void FlyStraight(float interpolation)
    {
        OnMove(interpolation);
        EndAtDistance();
    }

    private void FlyByRay()
    {
        OnDoMove(FrameDistance);
        EndAtDistance();
    }

    /// <summary>Sets all values to those with which each flight begins.</summary>
    private void ResetFlight()
    {
        BallisiicType = FlightOf(m_BulletConf, m_Data);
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

    /// <summary>Slows down what is shot at the hero, as its skills say.</summary>
    private void UpdateSpeedRatio()
    {
        if (IsOfHeroSide)
            return;
        mSpeedRatio = BoundarySpeedRatio != 1 ? BoundarySpeedRatio : GameLogic.Self?.m_EntityData.GetBulletSpeedRatio(this) ?? 1;
        SlowDownByBuffs();
    }

    /// <summary>Slows down the bullets of shooters that have the buff of one of two skills, if the hero has learned the skill.</summary>
    private void SlowDownByBuffs()
    {
        const string FactorKey = "bulletSpeed";
        const int RivalBuff = 9005;
        if (GameLogic.Self?.m_EntityData is not { } hero || !m_Entity.Exists())
            return;
        var rivalFactor = hero.GetArgs<float>(RivalSkill, FactorKey);
        if (rivalFactor > 0 && m_Entity.HaveBuff(RivalBuff))
            mSpeedRatio *= rivalFactor;
        var tongueTiedBuff = hero.GetArgs<int>(TongueTiedSkill, "deBuffID");
        var tongueTiedFactor = hero.GetArgs<float>(TongueTiedSkill, FactorKey);
        if (tongueTiedBuff != 0 && tongueTiedFactor > 0 && m_Entity.HaveBuff(tongueTiedBuff))
            mSpeedRatio *= tongueTiedFactor;
    }

    /// <summary>Brings a bullet that began larger and stronger back to its usual size and strength.</summary>
    private void UpdateScale()
    {
        const float ExtraScale = 0.5f;
        const float ScaledDistance = 7;
        if (!bInit || !bMoveEnable || m_Entity?.m_EntityData.GetBulletScale() != true || CurrentDistance > ScaledDistance)
            return;
        var scale = 1 + ExtraScale * Math.Max(0, UsualSizeDistance - CurrentDistance) / UsualSizeDistance;
        // The attack already has the factor of the last frame, so it only gets the change.
        mBulletTransmit?.AddAttackRatio(scale / bulletScale);
        bulletScale = scale;
        Transform.LocalScale = new(scale);
    }

    /// <summary>Ends the flight of a bullet that has left the room far behind.</summary>
    private void CheckFar()
    {
        var position = Transform.Position;
        var isFar = MathF.Abs(position.X) > MaxDistanceFromMiddle || MathF.Abs(position.Z) > MaxDistanceFromMiddle;
        if (bInit && isFar && GameLogic.Release.Game.RoomState == RoomState.Runing)
            overDistance();
    }
}
