/*
 * Runs a fighter along a heading picked at the start. OnInitBase picks it, the first OnUpdate
 * begins the run, and later updates carry it on until the time is up; a short slide follows before
 * End. OnEnd undoes what the run changed on the fighter. AIMove1036 lays a shot timer over the
 * same course.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Sprints with a trail behind it; nothing makes it flinch, and whom it touches feels its weapon.</summary>
/// <param name="move2playertatio">How often it goes for its target, and not somewhere, from 0 to 1.</param>
/// <param name="time">Milliseconds.</param>
public class AIMove1008(EntityBase entity, float move2playertatio, int time, int MoveEffectID = 3100014) : AIMoveBase(entity)
{
    private const string Continuous = "Continuous";
    private const float Push = 2.8f, Slide = 0.5f;

    private Vector3 way;
    private float started;
    private bool isStart;
    private SceneObject? effect;

    protected override void OnInitBase()
    {
        m_Entity!.SetSuperArmor(true);
        (isStart, started) = (false, Updater.AliveTime);
        if (m_Entity.m_HatredTarget is not { } target)
        {
            End();
            return;
        }

        // A draw above move2playertatio gives a random heading: with 0.7, a draw of 0.8 goes
        // anywhere and 0.5 goes for the target.
        way = GameLogic.Random(0f, 1f) > move2playertatio ? Utils.GetDirection(GameLogic.Random(0f, 360f)) : target.position - m_Entity.position;
        // On the target's very spot the difference has no horizontal length and so no heading; a
        // random one stands in.
        if ((way with { Y = 0 }).LengthSquared() < 1e-10f)
            way = new(GameLogic.Random(-1f, 1f), 0, GameLogic.Random(-1f, 1f));
    }

    protected override void OnUpdate(float m_fInterpolationt)
    {
        // With a time of 1000 it runs until 1.0 s, neither begins nor goes on until 1.5 s, and
        // then ends.
        var passed = Updater.AliveTime - started;
        if (passed >= time / 1000f + Slide)
        {
            End();
        }
        else if (passed < time / 1000f)
        {
            if (!isStart)
                Begin();
            GoOn();
        }
    }

    protected override void OnEnd()
    {
        // Comes before the check, so the trail is given back even when the fighter is gone.
        CacheEffect();
        if (!m_Entity.Exists())
            return;
        m_Entity.SetSuperArmor(false);
        Stand();
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: true);
        m_Entity.SprintWeaponID = 0;
    }

    protected virtual void PlayMoveEffect() => m_Entity!.PlayAttrEffect(MoveEffectID, m_Entity.position, made => effect = made, 1, 0);

    protected virtual void OnMoving()
    {
        m_Entity!.SprintWeaponID = m_Entity.m_Data?.WeaponID ?? 0;
        m_MoveData.action = Continuous;
    }

    private void Begin()
    {
        isStart = true;
        Aim(way, Push);
        OnMoving();
        StartWalk();
        CacheEffect();
        PlayMoveEffect();
    }

    private void CacheEffect()
    {
        GameLogic.EffectCache(effect);
        // Forgotten at once, so that Begin and OnEnd do not hand back the same trail twice.
        effect = null;
    }
}

/// <summary>Scatters shots all around meanwhile.</summary>
public sealed class AIMove1036(EntityBase entity, float move2playertatio, int time) : AIMove1008(entity, move2playertatio, time)
{
    private const float perattacktime = 0.3f;
    private const int Shot = 5030;

    private float attackcurrenttime;

    protected override void OnInitBase()
    {
        base.OnInitBase();
        attackcurrenttime = 0;
    }

    protected override void OnUpdate(float m_fInterpolationt)
    {
        attackcurrenttime += Updater.delta;
        if (attackcurrenttime >= perattacktime)
        {
            // Taking off the interval instead of zeroing keeps the surplus: 0.31 leaves 0.01
            // towards the next shot.
            attackcurrenttime -= perattacktime;
            var weapon = m_Entity!.m_Data?.GetWeaponID(0, Shot) ?? Shot;
            GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, m_Entity.position + Vector3.UnitY, GameLogic.Random(0, 360));
        }

        // Comes last because it may end the move. The timer above ignores the phases of the
        // sprint, so shots fall during the slide, too.
        base.OnUpdate(m_fInterpolationt);
    }
}
