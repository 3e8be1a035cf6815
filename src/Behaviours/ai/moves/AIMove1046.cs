using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A boss rises into the sky, follows the hero from above, warns, and comes down on him. What it leaves on the ground can slow
/// everybody who stands there.
/// </summary>
public sealed class AIMove1046(EntityBase entity) : AIMoveBase(entity)
{
    private const int FlightEffect = 10007025, ShadowEffect = 10007023, LandingEffect = 10007024, SlowAreaEffect = 10007052;
    private const int SlowedEffect = 3500042;
    private const string SlownessAttribute = "MoveSpeed% - 50";
    private const float BulletSpeedFactor = 0.5f;
    private const int SlowAreaSize = 1, SlowSeconds = 4;
    private const float LandingRatio = 1; // the part of its attack
    private const float FlySeconds = 0.4f, WarningSeconds = 0.6f;
    private const float NearDistance = 1.5f, FarDistance = 2, StepPerFrame = 0.1f;
    private const int FramesPerSecond = 60;

    private Vector3 start, toHero;
    private float height = 20, totalSeconds = 1.3f, time;
    [IdOf("Fx_fx")] private int groundEffectId;
    private Phase phase;
    private readonly LandingMark landingMark = new();
    private GroundShadowCtrl? groundShadow;

    private enum Phase
    {
        Starting,
        Rising,
        Following,
        Falling,
    }

    private static EntityBase? Hero => GameLogic.Self;

    private float FollowSeconds => totalSeconds - 2 * FlySeconds - WarningSeconds;

    /// <param name="height">How high it flies.</param>
    /// <param name="seconds">Seconds until it has come down.</param>
    public void InitData(float height, float seconds)
    {
        this.height = height;
        totalSeconds = seconds;
    }

    /// <summary>Slows whoever stands where it came down.</summary>
    public void SetEndEffectData() => groundEffectId = SlowAreaEffect;

    protected override void OnInitBase()
    {
        phase = Phase.Starting;
        time = 0;
        if (Hero is null)
        {
            End();
            return;
        }

        m_Entity!.SprintWeaponID = m_Entity.m_Data?.WeaponID ?? 0;
        AimAtHero();
        Show(FlightEffect, effect => effect.Transform.SetParent(GameNode.m_BulletParent));
        Show(ShadowEffect, effect =>
        {
            effect.Transform.SetParent(m_Entity.Transform);
            groundShadow = effect.GetComponent<GroundShadowCtrl>();
            groundShadow?.Init(totalSeconds);
            groundShadow?.FlyUp(FlySeconds);
        });
    }

    protected override void OnUpdate(float interpolation)
    {
        time += Updater.delta;
        var warningStart = FlySeconds + FollowSeconds;
        if (time > totalSeconds)
            End();
        else if (time <= FlySeconds)
            Rise();
        else if (time <= warningStart)
            Follow(warningStart);
        else if (time <= warningStart + WarningSeconds)
        {
            groundShadow?.FlyDownWarning(WarningSeconds);
            landingMark.Show(m_Entity!.position, LandingMark.QuakeRadius);
        }
        else
            Fall();
    }

    protected override void OnEnd()
    {
        landingMark.End();
        groundShadow?.OnEnd();
        groundShadow = null;
        if (!m_Entity.Exists())
            return;
        m_Entity.SprintWeaponID = 0;
        m_Entity.PutOnGround();
        if (phase == Phase.Starting || m_Entity.GetIsDead())
            return;
        m_Entity.PlayAttrEffect(LandingEffect, m_Entity.position, onLoaded: null, skillLevel: 1, skillType: 0, LandingRatio);
        if (groundEffectId != 0)
            m_Entity.PlayAttrEffect(groundEffectId, m_Entity.position,
                static slowArea => slowArea?.GetComponent<BoundaryArea>()?.SetBoundaryAreaType(type: 1, limit: 1),
                skillLevel: 1, skillType: 0, 1, SlowAreaSize, SlownessAttribute, BulletSpeedFactor, SlowSeconds, SlowedEffect);
    }

    private void Rise()
    {
        if (Enter(Phase.Rising))
            m_Entity!.m_AniCtrl?.SendEventSound("Attack01Prev");
        m_Entity!.SetPosition(start + (toHero + Vector3.UnitY * height) * (time / FlySeconds));
    }

    private void Follow(float warningStart)
    {
        Enter(Phase.Following);
        var here = m_Entity!.position;
        var distance = Hero is { } hero ? Vector3.Distance(here with { Y = 0 }, hero.position) : 0;
        if (distance >= FarDistance)
            AimAtHero();
        else if (distance < NearDistance && time > 1)
            time = warningStart; // The hero is caught: it need not follow any longer.
        var progress = (time - FlySeconds) / FollowSeconds;
        var goal = start + toHero * progress + Vector3.UnitY * height;
        var step = StepPerFrame * Updater.delta * FramesPerSecond;
        var toGoal = goal - here;
        m_Entity.SetPosition(toGoal.Length() <= step ? goal : here + Vector3.Normalize(toGoal) * step);
    }

    private void Fall()
    {
        if (Enter(Phase.Falling))
            groundShadow?.FlyDown(FlySeconds);
        m_Entity!.SetPosition(m_Entity.position with { Y = height * (totalSeconds - time) / FlySeconds });
    }

    /// <summary>Begins another phase, unless it has begun already: then this does nothing and returns false.</summary>
    private bool Enter(Phase next)
    {
        if (phase == next)
            return false;
        phase = next;
        if (next != Phase.Falling)
            AimAtHero();
        return true;
    }

    private void AimAtHero()
    {
        start = m_Entity!.position with { Y = 0 };
        toHero = Hero is { } hero ? (hero.position - start) with { Y = 0 } : Vector3.Zero;
    }

    private void Show(int effectID, Action<SceneObject> onLoaded)
    {
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(effectID) is not { Path: { } path } row)
        {
            SdkManager.CrashReport(nameof(AIMoveBase), $"PlayEffect[{effectID}] is null.");
            return;
        }

        GameLogic.EffectGet(path, effect =>
        {
            effect.Transform.Position = m_Entity!.position;
            onLoaded(effect);
            GameLogic.PlayEffectSound(row.SoundID, m_Entity.position, effect);
        });
    }
}
