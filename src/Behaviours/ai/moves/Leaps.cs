using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// Leaps that end in a blow

/// <summary>Jumps onto the place where the hero stood; there is a burst and a shot.</summary>
/// <param name="attackID">The weapon of the shot; 0 for none.</param>
/// <param name="seconds">Seconds in the air.</param>
/// <param name="effectID">What is seen where it lands; 0 for nothing.</param>
public sealed class AIMove1055(EntityBase entity, [IdOf("Weapon_weapon")] int attackID = 5095,
    float seconds = 0.4f, [IdOf("Fx_fx")] int effectID = 3500025)
    : Jump(entity, waitSeconds: 0.2f, seconds, height: 8, turnsToDestination: false)
{
    protected override Vector3? FindEndPosition() => GameLogic.Self is { } hero ? hero.position with { Y = 0 } : null;

    /// <summary>Called also when it is stunned in the air.</summary>
    protected override void OnEnd()
    {
        if (!m_Entity.IsAlive())
            return;
        m_Entity.PutOnGround();
        if (effectID != 0)
            GameLogic.PlayEffect(effectID, m_Entity.position);
        if (attackID != 0)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, attackID, (m_Entity.m_Body?.FootMask ?? m_Entity.Transform).Position, angle: 0);
    }
}

/// <summary>Jumps onto the place where the hero stood, through everybody between, and hurts all who are near.</summary>
public sealed class AIMove1049(EntityBase entity)
    : Jump(entity, waitSeconds: 0.125f, seconds: 0.6875f, height: 5, curveID: 100020, turnsToDestination: false)
{
    private const int LandingEffect = 10007034;
    private const int RestMs = 563;
    private const float ClipSlowdown = 0.2f;

    private SceneObject? landing;
    private bool isOn;

    protected override float Reach => LandingMark.QuakeRadius;

    protected override Vector3? FindEndPosition()
    {
        if (GameLogic.Self is not { } hero)
            return null;
        isOn = true;
        m_Entity!.m_AttackCtrl?.SetRotate(Utils.getAngle(hero.position - m_Entity.position));
        m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, -ClipSlowdown);
        m_Entity.SetTrigger(true);
        return hero.position with { Y = 0 };
    }

    protected override void OnLanded()
    {
        m_Entity!.PlayAttrEffect(LandingEffect, m_Entity.position, loadedEffect => landing = loadedEffect, skillLevel: 1, skillType: 0, 1f);
        EndAfter(RestMs, RestMs);
    }

    protected override void OnEnd()
    {
        SkillAloneAttrGoodBase.Remove(landing);
        landing = null;
        if (!isOn || !m_Entity.Exists())
            return;
        isOn = false;
        m_Entity.SetTrigger(false);
        m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, ClipSlowdown);
    }
}

/// <summary>Leaps flat over the ground, through stones and water, and throws a cross of shots where it lands.</summary>
/// <param name="restSeconds">Seconds that it rests afterwards.</param>
public abstract class CrossLeap(EntityBase entity, float waitSeconds, float seconds, float restSeconds)
    : Jump(entity, waitSeconds, seconds, height: 0)
{
    private const int ShotWeapon = 5077;
    private const int ShotCount = 4;

    private bool isOn;

    protected abstract Vector3? FindPlace();

    protected override Vector3? FindEndPosition()
    {
        if (FindPlace() is not { } position)
            return null;
        isOn = true;
        m_Entity!.SetObstacleCollider(false);
        return position;
    }

    protected override void OnLanded()
    {
        for (var shot = 0; shot < ShotCount; shot++)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, ShotWeapon, m_Entity!.position + Vector3.UnitY, 45 + 360f * shot / ShotCount);
        var restMs = (int)(restSeconds * 1000);
        EndAfter(restMs, restMs);
    }

    protected override void OnEnd()
    {
        if (isOn)
            m_Entity?.SetObstacleCollider(true);
        isOn = false;
    }
}

/// <summary>Leaps along its row or column.</summary>
/// <param name="minRange">How many cells at least.</param>
public sealed class AIMove1053(EntityBase entity, int minRange, int maxRange)
    : CrossLeap(entity, waitSeconds: 0.15f, seconds: 0.3f, restSeconds: 0.7f)
{
    protected override Vector3? FindPlace()
    {
        var alongRow = GameLogic.Random(0, 2) == 0;
        return Map.RandomItemLine(m_Entity!, alongRow, minRange, maxRange, out var x, out var z)
            || Map.RandomItemLine(m_Entity!, !alongRow, minRange, maxRange, out x, out z)
            ? new(x, 0, z)
            : null;
    }
}

/// <summary>Leaps onto its target.</summary>
public sealed class AIMove1054(EntityBase entity) : CrossLeap(entity, waitSeconds: 0.4f, seconds: 0.6f, restSeconds: 1.1f)
{
    private const float ClipSlowdown = 0.5f;

    private bool isSlow;

    protected override Vector3? FindPlace()
    {
        if (m_Entity!.m_HatredTarget is not { } target)
            return null;
        isSlow = true;
        m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, -ClipSlowdown);
        return target.position with { Y = 0 };
    }

    protected override void OnEnd()
    {
        base.OnEnd();
        if (isSlow)
            m_Entity?.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.Skill, ClipSlowdown);
        isSlow = false;
    }
}
