using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Carries a treasure. It strolls about until it is hit, then it runs for its life; if it is not caught in time it gets away, and
/// the treasure with it.
/// </summary>
/// <param name="catchSeconds">Seconds that the hero has to catch it.</param>
/// <param name="runMs">Milliseconds that it runs before it rests.</param>
public class AIRunAway1(float catchSeconds = 10, int runMs = 2000) : WordedScript
{
    private const int StartledEffect = 3500129, GlowEffect = 3500034, FallEffect = 3500025, BurstEffect = 10008398;
    private const int EscapeSound = 1040217;
    private const int RestMs = 1000, StrollCells = 3;
    private const long Speedup = 15000;
    private const float CountdownDrop = 36;
    private const string Treasure = "Treasure", CanDrop = "canDrop";

    private readonly OwnEffect glow = new();
    private LightArrowCtrl? countdown;
    private Vector3 home;
    private float firstHitTime;
    private bool isHit, isHurrying;

    protected override void OnInitOnce()
    {
        bReRandom = true;
        home = m_Entity.position;
        m_Entity.SetTreasure(true);
        countdown = m_Entity.SceneObject.GetOrAddComponent<LightArrowCtrl>();
        countdown.Drop = CountdownDrop;
        countdown.Show(false, duration: 1);
        m_Entity.OnHitted += OnHitted;
        m_Entity.OnWillDead += OnWillDead;
        m_Entity.PlayEffect(GlowEffect, onLoaded: loaded => glow.Shown = loaded);
        m_Entity.m_EntityData.SetArgs(Treasure, CanDrop, true, replace: true);
    }

    protected override void OnAIDeInit()
    {
        m_Entity.OnHitted -= OnHitted;
        m_Entity.OnWillDead -= OnWillDead;
        countdown?.Show(show: false, duration: 1);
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
            isHurrying = true;
            SetHurrying(true);
            CallAtEnd(() => SetHurrying(false));
        }

        Add(new AIMove1062(m_Entity, runMs, runMs), Say.Wait(RestMs));
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (isHit && GetIsAlive() && Updater.AliveTime - firstHitTime > catchSeconds)
            Escape();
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
        firstHitTime = Updater.AliveTime;
        m_Entity.PlayEffect(StartledEffect);
        countdown?.Show(show: true, catchSeconds);
    }

    private void OnWillDead()
    {
        m_Entity.PlayEffect(StartledEffect);
        glow.End();
        GameLogic.PlayEffect(FallEffect, m_Entity.position);
        m_Entity.PlayEffect(BurstEffect);
    }

    /// <summary>Called when the hero has not caught it in time: it vanishes, and leaves nothing.</summary>
    private void Escape()
    {
        SoundManager.Instance?.PlayUI(EscapeSound);
        m_Entity.m_AniCtrl?.SetString(AnimationCtrlBase.Dead, "Dead1");
        countdown?.Show(show: false, duration: 1);
        m_Entity.m_EntityData.SetArgs(Treasure, CanDrop, false, replace: true);
        m_Entity.OnReduceHP(m_Entity, -m_Entity.m_EntityData.CurrentHP, isTimeOff: true);
    }
}

public sealed class AIRunAway2() : AIRunAway1(catchSeconds: 15, runMs: 3000);
public sealed class AIRunAway3() : AIRunAway1(catchSeconds: 20, runMs: 5000);
public sealed class AIRunAway4() : AIRunAway1(catchSeconds: 30);
