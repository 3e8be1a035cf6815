using System.Numerics;
using Game.App;
using Qel.Util;

namespace Game.Battle;

// Scripts that belong to a kind of room or page

/// <summary>Walks to the goal of its room, for monsters that come through a door there.</summary>
public sealed class AITargetAction() : Script(s => [s.Move(m => new AIMoveToTarget(m, hitRange: 0.2f, maxSeconds: 1000))]);

/// <summary>Runs down the page on which a monster is shown.</summary>
public sealed class AIUIAction : AIBase
{
    private const float Speed = 3;

    protected override void OnInit()
    {
        if (!m_Entity.IsOnLineEntityGoods)
            m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Run, force: true, playSound: true);
    }

    protected override void OnUpdate(float delta)
    {
        if (!m_Entity.IsOnLineEntityGoods)
            m_Entity.SetPosition(m_Entity.position - Vector3.UnitZ * Speed * delta);
    }
}

/// <summary>Throws rings of shots, with more shots in each later wave. The room tells it the number of the wave.</summary>
public sealed class AI8001 : WordedScript
{
    private const int Weapon = 1038;
    private const int PauseMs = 500, Waves = 3;

    private int waveID;
    private bool isRemoved;

    protected override void OnInitOnce() => Notice.Send(NotifyConst.Mode_DodgeBullets.UpdateWave, (Action<int>)OnWaveUpdate);

    protected override void OnInit()
    {
        if (waveID is < 1 or > Waves)
            return;
        var shotCount = 2 << waveID; // 4, 8, 16
        Add(Say.AimRing(shotCount, Weapon, isTurned: true, ms: PauseMs));
    }

    protected override void OnAIDeInit() => isRemoved = true;

    private void OnWaveUpdate(int waveID)
    {
        if (isRemoved)
            return;
        this.waveID = waveID;
        ReRandomAI();
    }
}

/// <summary>A head in the wall: whenever somebody steps on a button it fires three shots.</summary>
/// <param name="bulletAngle">Where it looks, in degrees.</param>
public class AI8002(float bulletAngle = 270) : WordedScript
{
    private const int Weapon = 4003;
    private const int ShotCount = 3;
    private const float ShotPauseSeconds = 0.2f;

    private float busyUntil;

    protected override void OnInitOnce() => GameLogic.Release.MapCreatorCtrl.Event_Button1101 += OnAttack;

    protected override void OnAIDeInit()
    {
        if (GameLogic.Release.MapCreatorCtrl is { } map)
            map.Event_Button1101 -= OnAttack;
    }

    /// <summary>Fires the first shot at once. The others queue behind shots that an earlier press still has to fire.</summary>
    private void OnAttack()
    {
        CreateBullet();
        busyUntil = Math.Max(busyUntil, Updater.AliveTime);
        for (var shot = 1; shot < ShotCount; shot++)
        {
            busyUntil += ShotPauseSeconds;
            After(busyUntil - Updater.AliveTime, CreateBullet);
        }
    }

    private void CreateBullet() =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, (m_Entity.m_Body?.LeftBullet ?? m_Entity.Transform).Position, bulletAngle);
}

public sealed class AI8003() : AI8002(bulletAngle: 90);
public sealed class AI8004() : AI8002(bulletAngle: 180);
public sealed class AI8005() : AI8002(bulletAngle: 0);
