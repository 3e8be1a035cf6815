using System.Numerics;
using Game.App;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

// Scripts that belong to a kind of room or page

/// <summary>Whoever comes through a door of a room with a goal walks there.</summary>
public sealed class AITargetAction() : Script(s => [s.Move(m => new AIMoveToTarget(m, 0.2f, 1000))]);

/// <summary>Monsters on a page run down it.</summary>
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

/// <summary>
/// Carries a treasure. It strolls about until it is hit, then it runs for its life; if it is not caught in time it gets away, and
/// the treasure with it.
/// </summary>
/// <param name="runTime">Seconds that the hero has.</param>
/// <param name="runInterval">Milliseconds that it runs before it takes breath.</param>
public class AIRunAway1(float runTime = 10, int runInterval = 2000) : WordedScript
{
    private const int StartledEffect = 3500129, GlowEffect = 3500034, FallEffect = 3500025, BurstEffect = 10008398;
    private const int EscapeSound = 1040217;
    private const int RestMs = 1000, StrollCells = 3;
    private const long Speedup = 15000;
    private const string Treasure = "Treasure", CanDrop = "canDrop";

    private readonly OwnEffect glow = new();
    private LightArrowCtrl? countdown;
    private Vector3 home;
    private float hitTime;
    private bool isHit, isHurrying;

    protected override void OnInitOnce()
    {
        bReRandom = true;
        home = m_Entity.position;
        m_Entity.SetTreasure(true);
        countdown = m_Entity.SceneObject.GetOrAddComponent<LightArrowCtrl>();
        countdown.Show(false, 1);
        m_Entity.OnHitted += OnHitted;
        m_Entity.OnWillDead += OnWillDead;
        m_Entity.PlayEffect(GlowEffect, onLoaded: shown => glow.Shown = shown);
        m_Entity.m_EntityData.SetArgs(Treasure, CanDrop, true, over: true);
    }

    protected override void OnAIDeInit()
    {
        m_Entity.OnHitted -= OnHitted;
        m_Entity.OnWillDead -= OnWillDead;
        countdown?.Show(false, 1);
        glow.End();
    }

    protected override void OnInit()
    {
        if (!isHit)
        {
            Add(new AIMove1061(m_Entity, 1000, 2000, home, StrollCells), Say.Wait(1000, 2000));
            return;
        }

        if (!isHurrying)
        {
            SetHurrying(true);
            AtEnd(() => SetHurrying(false));
        }

        isHurrying = true;
        Add(new AIMove1062(m_Entity, runInterval, runInterval), Say.Wait(RestMs));
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (isHit && GetIsAlive() && Updater.AliveTime - hitTime > runTime)
            GetAway();
    }

    private void SetHurrying(bool isOn)
    {
        var sign = isOn ? 1 : -1;
        m_Entity.m_EntityData.ExcuteAttributes("MoveSpeed%", sign * Speedup);
        m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Run, sign);
    }

    /// <summary>The clock starts with the first hit.</summary>
    private void OnHitted(EntityBase? source, long hit, HitStruct data)
    {
        if (isHit)
            return;
        isHit = true;
        hitTime = Updater.AliveTime;
        m_Entity.PlayEffect(StartledEffect);
        countdown?.Show(true, runTime);
    }

    private void OnWillDead()
    {
        m_Entity.PlayEffect(StartledEffect);
        glow.End();
        GameLogic.PlayEffect(FallEffect, m_Entity.position);
        m_Entity.PlayEffect(BurstEffect);
    }

    /// <summary>Ends its time: it vanishes, and leaves nothing.</summary>
    private void GetAway()
    {
        SoundManager.Instance?.PlayUI(EscapeSound);
        m_Entity.m_AniCtrl?.SetString(AnimationCtrlBase.Dead, "Dead1");
        countdown?.Show(false, 1);
        m_Entity.m_EntityData.SetArgs(Treasure, CanDrop, false, over: true);
        m_Entity.OnReduceHP(m_Entity, -m_Entity.m_EntityData.CurrentHP, null, true);
    }
}

public sealed class AIRunAway2() : AIRunAway1(15, 3000);
public sealed class AIRunAway3() : AIRunAway1(20, 5000);
public sealed class AIRunAway4() : AIRunAway1(30);

/// <summary>Throws rings of shots, the denser the later the wave. It asks the room to tell it the wave's number.</summary>
public sealed class AI8001 : WordedScript
{
    private const int Weapon = 1038;
    private const int PauseMs = 500, Waves = 3;

    private int waveid;
    private bool isGone;

    protected override void OnInitOnce() => Notice.Send(NotifyConst.Mode_DodgeBullets.UpdateWave, (Action<int>)OnWaveUpdate);

    protected override void OnInit()
    {
        if (waveid is < 1 or > Waves)
            return;
        var shots = 2 << waveid; // 4, 8, 16
        Add(Say.Wait(PauseMs), Say.Ring(shots, Weapon, turns: true));
    }

    protected override void OnAIDeInit() => isGone = true;

    private void OnWaveUpdate(int waveid)
    {
        if (isGone)
            return;
        this.waveid = waveid;
        ReRandomAI();
    }
}

/// <summary>A head in the wall: whenever somebody steps on a button it fires three shots.</summary>
/// <param name="bulletAngle">Where it looks, in degrees.</param>
public class AI8002(float bulletAngle = 270) : WordedScript
{
    private const int Weapon = 4003;
    private const int Shots = 3;
    private const float ShotPause = 0.2f;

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
        for (var shot = 1; shot < Shots; shot++)
        {
            busyUntil += ShotPause;
            After(busyUntil - Updater.AliveTime, CreateBullet);
        }
    }

    private void CreateBullet() =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, (m_Entity.m_Body?.LeftBullet ?? m_Entity.Transform).Position, bulletAngle);
}

public sealed class AI8003() : AI8002(90);
public sealed class AI8004() : AI8002(180);
public sealed class AI8005() : AI8002(0);
