using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Water or air that carries the hero along.</summary>
public abstract class Current : HoldingGround
{
    /// <summary>Numbers in the rows of currents are thousandths.</summary>
    protected const float RowScale = 1000;

    private Vector3 givenForce;

    /// <summary>Pushes the hero with this force. It replaces the last force of this current; forces of other currents stay.</summary>
    protected void Push(Vector3 force)
    {
        Hero?.SetForceMoveDirection(force - givenForce);
        givenForce = Hero is null ? Vector3.Zero : force;
    }
}

/// <summary>A whirlpool: it draws the hero in, and hurts him in its middle.</summary>
public sealed class Goods2016 : Current
{
    private const int PinchBuff = 9054;
    private const float SafeSeconds = 3, StillDistance = 0.1f;

    private float absorbSpeed = 1, centerRadius, protectedUntil;

    public override void OnAwake()
    {
        base.OnAwake();
        protectedUntil = Updater.AliveTime + SafeSeconds;
    }

    public override void UpdateProcess(float interpolation)
    {
        if (!IsHolding || Hero is not { } hero || hero.GetIsDead() || GetGoodTrans() is not { } visiblePart)
            return;
        var toCenter = (visiblePart.Position - hero.position) with { Y = 0 };
        var distance = toCenter.Length();
        if (distance > centerRadius)
            GameLogic.SendRemoveBuff(hero, hero, PinchBuff);
        else if (Updater.AliveTime > protectedUntil && !hero.HaveBuff(PinchBuff))
            GameLogic.SendBuff(hero, hero, PinchBuff);
        Push(distance >= StillDistance ? toCenter / distance * absorbSpeed : Vector3.Zero);
    }

    protected override void AwakeInit()
    {
        base.AwakeInit();
        if (m_Data is null)
            return;
        absorbSpeed = m_Data.Param0 / RowScale;
        centerRadius = m_Data.Param2 / RowScale;
        var size = new Vector3(m_Data.Param1 / RowScale);
        Transform.LocalScale = size;
        if (GetGoodTrans() is { } visiblePart)
            visiblePart.LocalScale = size;
        if (Transform.Parent?.SceneObject.Find("damage") is { } middle)
            middle.Transform.LocalScale = new(centerRadius);
    }

    protected override void ReleaseHero()
    {
        Push(Vector3.Zero);
        GameLogic.SendRemoveBuff(Hero, Hero, PinchBuff);
    }
}

/// <summary>A wind that comes up after a while, may turn now and then, and drops when the door opens.</summary>
public class Goods2017 : Current
{
    private const float FirstWaitSeconds = 5, TipSeconds = 3;
    private const int WindSound = 1040274;

    private float windSpeed, elapsed, blowSeconds, calmSeconds;
    private int direction = 1;
    private bool isCalm, isBlowing, isWaiting;
    private Sequence? firstWaitTimer;

    private static bool IsRoomCleared => GameLogic.Release.Mode?.RoomGenerate?.GetDoorIsOpen() == true;

    public override void UpdateProcess(float interpolation)
    {
        if (isWaiting)
            return;
        if (IsRoomCleared)
        {
            Calm();
            SceneObject.SetActive(false);
            return;
        }

        if (blowSeconds <= 0)
            return;
        var stateSeconds = isCalm ? calmSeconds : blowSeconds;
        elapsed += GameTime.Delta;
        if (elapsed < stateSeconds)
            return;
        elapsed -= stateSeconds;
        isCalm = !isCalm;
        if (isCalm)
            Calm();
        else
            BlowOtherWay();
    }

    public override void OnAwake()
    {
        base.OnAwake();
        firstWaitTimer?.Kill();
        if (direction < 0)
            Reverse();
        isWaiting = true;
        isCalm = false;
        elapsed = 0;
        ShowGood(false);
        SceneObject.SetActive(false);
        firstWaitTimer = Tweens.After(FirstWaitSeconds, StartWind);
    }

    protected override void AwakeInit()
    {
        base.AwakeInit();
        if (m_Data is not null)
        {
            windSpeed = m_Data.Param0 / RowScale;
            blowSeconds = m_Data.Param1 / RowScale;
            calmSeconds = m_Data.Param2 / RowScale;
        }
    }

    protected override void ChildTriggerEnter(SceneObject other)
    {
        if (!isBlowing && IsHero(other))
            Blow();
    }

    protected override void ChildTriggetExit(SceneObject other)
    {
        if (isBlowing && (Hero is null || IsHero(other)))
            ReleaseHero();
    }

    protected override void ReleaseHero()
    {
        if (isBlowing)
            Push(Vector3.Zero);
        isBlowing = false;
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        ReleaseHero();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        firstWaitTimer?.Kill();
    }

    private void StartWind()
    {
        // The room may be gone or won meanwhile.
        if (!this.Exists() || Transform.Parent?.SceneObject.ActiveInHierarchy != true || IsRoomCleared)
            return;
        isWaiting = false;
        ShowGood(true);
        GameLogic.PlayEffectSound(WindSound, Transform.Position, GetGoodTrans()?.SceneObject);
        SceneObject.SetActive(true);
        GameLogic.Warn("风陷阱提示1", TipSeconds);
    }

    private void BlowOtherWay()
    {
        Reverse();
        ShowGood(true);
        if (Hero is not { } hero || hero.GetIsDead())
            return;
        Blow();
        GameLogic.Warn("风陷阱提示2", TipSeconds);
    }

    private void Reverse()
    {
        direction = -direction;
        if (GetGoodTrans() is { } visiblePart)
            visiblePart.LocalEulerAngles += new Vector3(0, 180, 0);
    }

    private void Blow()
    {
        var force = Transform.Forward * (windSpeed * direction);
        isBlowing = force != Vector3.Zero;
        Push(force);
    }

    private void Calm()
    {
        ReleaseHero();
        ShowGood(false);
    }
}

// Other winds: their rows say how strong they are and how often they turn.
public sealed class Goods2018 : Goods2017;
public sealed class Goods2019 : Goods2017;
public sealed class Goods2020 : Goods2017;
public sealed class Goods2021 : Goods2017;
public sealed class Goods2022 : Goods2017;
