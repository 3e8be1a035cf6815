using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Hangs still and harmless for a moment before it flies off.</summary>
public class BulletWaitBase : BulletBase
{
    private float startTime;

    public float waitTime { get; set; } = 0.5f;

    protected bool bStart { get; private set; }

    /// <summary>Seconds until it flies.</summary>
    protected virtual float Wait => waitTime;

    public override void UpdateProcess(float interpolation)
    {
        if (!bStart && BattleTime.Now >= startTime)
        {
            bStart = true;
            OnStart();
        }

        if (bStart)
            base.UpdateProcess(interpolation);
        else
            PutShadowOnGround();
    }

    protected override void OnInit()
    {
        base.OnInit();
        bStart = false;
        startTime = BattleTime.Now + Wait;
    }

    protected virtual void OnStart()
    {
    }
}

/// <summary>Rises first, and then waits.</summary>
public class BulletUpWaitBase : BulletWaitBase
{
    public float upTime { get; set; } = 1;

    public float upHeight { get; set; } = 1;

    protected override float Wait => upTime + waitTime;

    protected override void OnInit()
    {
        base.OnInit();
        var startHeight = Transform.Position.Y;
        mSeqPool.Get().Change(upTime,
            progress => Transform.Position = Transform.Position with { Y = float.Lerp(startHeight, upHeight, progress) });
    }
}

public class Bullet7010 : BulletUpWaitBase;

/// <summary>After its wait it comes back to its shooter.</summary>
public class BulletWaitFly2Self : BulletWaitBase
{
    private const float ArriveDistance = 0.5f;

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (!bStart || !bInit)
            return;
        var toOwner = m_Entity.Exists() ? (m_Entity.position - Transform.Position) with { Y = 0 } : Vector3.Zero;
        if (toOwner.Length() < ArriveDistance)
        {
            overDistance();
            return;
        }

        bulletAngle = Utils.getAngle(toOwner);
        UpdateMoveDirection();
    }
}

/// <summary>After its wait it flies along one of the sides of the room.</summary>
public class BulletWaitMove4 : BulletWaitBase
{
    protected override void OnStart()
    {
        bulletAngle = GameLogic.Random(0, 4) * 90;
        Transform.EulerAngles = new(0, bulletAngle, 0);
        UpdateMoveDirection();
    }
}

/// <summary>A sword that grows before it flies, and has its trail only then.</summary>
public class BulletFlySwordBase : BulletWaitBase
{
    public BulletFlySwordBase() => waitTime = 0.6f;

    public float scaleTime { get; set; } = 0.5f;

    protected override float Wait => scaleTime + waitTime;

    protected override void OnInit()
    {
        base.OnInit();
        Transform.LocalScale = new(0, 1, 1);
        mSeqPool.Get().Change(scaleTime, progress => Transform.LocalScale = new Vector3(progress, 1, 1));
    }

    protected override void OnSetBulletAttribute() => TrailShow(false);

    protected override void OnStart() => TrailShow(true);
}

/// <summary>Strikes once, and is gone after its time.</summary>
public class BulletWaitOverBase : BulletBase
{
    private const float StrikeSeconds = 0.3f;

    public float waitTime { get; set; } = 0.5f;

    protected override void OnInit()
    {
        base.OnInit();
        SetBoxEnableOnce(StrikeSeconds);
        mSeqPool.Get().Wait(waitTime).Call(overDistance);
    }
}

/// <summary>Gives its buff at full strength.</summary>
public class Bullet3018 : BulletFlySwordBase
{
    private static readonly float[] fullStrength = [1];

    protected override float[] OnGetBuffArg() => fullStrength;
}

/// <summary>Shows one of two pictures by chance, and strikes once.</summary>
public class Bullet1264 : BulletWaitOverBase
{
    public Bullet1264() => waitTime = 1.5f;

    protected override void OnSetBulletModels()
    {
        if (mBulletModel?.Find("first") is not { } first || mBulletModel.Find("second") is not { } second)
            return;
        var isFirst = MathQel.RandomBool();
        first.SetActive(isFirst);
        second.SetActive(!isFirst);
    }
}
