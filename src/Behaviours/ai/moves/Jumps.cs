using System.Numerics;
using Game.Services;

namespace Game.Battle;

/// <summary>Jumps somewhere near, its face to the player, and attacks.</summary>
public sealed class AIMove1013(EntityBase entity) : Jump(entity, waitSeconds: 0.3f, seconds: 1, height: 6, turnsToDestination: false)
{
    private const int JumpSound = 5100002;
    private const float FacingDegrees = 180;

    protected override Vector3? FindEndPosition()
    {
        m_Entity!.m_AttackCtrl?.RotateHero(FacingDegrees);
        Map.RandomItem(m_Entity, 2, out var x, out var z);
        return new(x, 0, z);
    }

    protected override void OnTakeOff()
    {
        m_Entity!.m_AniCtrl?.SendEvent(AnimationCtrlBase.Call, force: true, playSound: true);
        SoundManager.Instance?.PlayAtPos(JumpSound, m_Entity.position);
    }

    protected override void OnLanded()
    {
        var weapon = m_Entity!.m_Data?.WeaponID ?? 0;
        if (weapon > 0)
            m_Entity.ChangeWeapon(weapon);
        else
            SdkManager.CrashReport(nameof(AIMove1013), $"AIMove1013 {m_Entity.m_Data?.WeaponID} weapon is 0");
        m_Entity.m_Weapon?.Attack();
        End();
    }
}

/// <summary>Hops one cell towards the hero, or aside when there is no way.</summary>
public sealed class AIMove1015(EntityBase entity) : Jump(entity, waitSeconds: 0.15f, seconds: 0.6f, height: 3)
{
    protected override Vector3? FindEndPosition()
    {
        var here = m_Entity!.position;
        if (GameLogic.Self is { } hero && GameLogic.Release.Path.FindingPath(m_Entity, hero.position) is [var next, ..])
            return Map.GetWorldPosition(next.x, next.y);
        var cell = Map.GetRoomXY(here);
        var freeCells = Map.GetRoundEmpty(here, 1).FindAll(other => other.StepsTo(cell) == 1);
        return freeCells.Count == 0 ? here : Map.GetWorldPosition(freeCells[GameLogic.Random(0, freeCells.Count)]);
    }
}

/// <summary>A flat hop over stones and water, and a rest.</summary>
/// <param name="range">How far it goes, in cells.</param>
public sealed class AIMove1024(EntityBase entity, int range) : Jump(entity, waitSeconds: 0.15f, seconds: 0.35f, height: 0.5f)
{
    private const int RestMs = 800;

    protected override Vector3? FindEndPosition()
    {
        if (GameLogic.Self is null)
            return null;
        m_Entity!.SetObstacleCollider(false);
        return PlaceBeside(m_Entity, range);
    }

    protected override void OnLanded() => EndAfter(RestMs, RestMs);

    protected override void OnEnd() => m_Entity?.SetObstacleCollider(true);
}

/// <summary>Jumps onto the hero when he is near, else somewhere.</summary>
/// <param name="findRange">How near the hero must be for that, in world units.</param>
public sealed class AIMove1045(EntityBase entity, float findRange) : Jump(entity, waitSeconds: 0.15f, seconds: 0.6f, height: 3)
{
    protected override Vector3? FindEndPosition()
    {
        if (GameLogic.Self is not { } hero)
            return null;
        if (Vector3.Distance(hero.position, m_Entity!.position) < findRange)
            return hero.position with { Y = 0 };
        Map.RandomItem(m_Entity, 3, out var x, out var z);
        return new(x, 0, z);
    }
}

/// <summary>Jumps beside itself, and now and then onto a hero who is near; a longer way takes longer.</summary>
/// <param name="range">How far it goes, in cells.</param>
/// <param name="heroRange">How near the hero must be for that, in world units.</param>
/// <param name="heroChance">How often it takes the hero, from 0 to 1.</param>
public sealed class AIMove1035(EntityBase entity, int range, float heroRange, float heroChance)
    : Jump(entity, CrouchSeconds, seconds: 0, height: 5, curveID: 100023)
{
    private const int JumpSound = 5100007;
    private const float UnitsPerSecond = 7;
    private const string LandingClip = "Jump3011";

    protected override Vector3? FindEndPosition()
    {
        var here = m_Entity!.position;
        var aimsAtHero = GameLogic.Random(0f, 1f) < heroChance;
        if (GameLogic.Self is not { } hero)
            return null;
        var end = aimsAtHero && Vector3.Distance(hero.position, here) < heroRange ? hero.position : PlaceBeside(m_Entity, range);
        Seconds = Vector3.Distance(end, here) / UnitsPerSecond;
        m_Entity.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, ""); // not that of the last landing
        SoundManager.Instance?.PlayAtPos(JumpSound, here);
        return end;
    }

    protected override void OnEnd()
    {
        m_Entity?.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, LandingClip);
        m_Entity?.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
    }
}

/// <summary>Leaps to a place beside its target; it may land with a burst of eight shots.</summary>
/// <param name="range">How far from the target it lands, in cells.</param>
/// <param name="attackID">The weapon of the burst; 0 for none.</param>
/// <param name="effectID">What is seen where it lands; 0 for nothing.</param>
public sealed class AIMove1040(EntityBase entity, int range, [IdOf("Weapon_weapon")] int attackID, [IdOf("Fx_fx")] int effectID)
    : Jump(entity, CrouchSeconds, 0.65f - CrouchSeconds, height: 6, curveID: 100010)
{
    private const int ShotCount = 8;

    private Action? onClipEnd;

    protected override Vector3? FindEndPosition()
    {
        m_Entity!.OnSkillActionEnd += onClipEnd ??= End;
        return PlaceBeside(m_Entity.m_HatredTarget ?? m_Entity, range);
    }

    /// <summary>
    /// With a burst it stays until its clip is over, if that plays: an attack that was broken off may still have been shown.
    /// </summary>
    protected override void OnLanded()
    {
        for (var shot = 0; shot < ShotCount && attackID != 0; shot++)
            GameLogic.Release.Bullet.CreateBullet(m_Entity!, attackID, m_Entity!.position + Vector3.UnitY, shot * 360f / ShotCount);
        if (attackID == 0 || m_Entity!.mAniCtrlBase?.IsCurrentState(AnimationCtrlBase.Skill) != true)
            End();
    }

    protected override void OnEnd()
    {
        if (!m_Entity.Exists())
            return;
        m_Entity.OnSkillActionEnd -= onClipEnd;
        if (effectID != 0)
            m_Entity.PlayEffect(effectID, m_Entity.position with { Y = 0 });
    }
}

/// <summary>A boss leaps high onto the hero, or to a set place, and strikes where it lands.</summary>
/// <param name="attackID">The weapon that strikes; 0 for none.</param>
public sealed class AIMove1019(EntityBase entity, [IdOf("Weapon_weapon")] int attackID)
    : Jump(entity, waitSeconds: FlightSeconds * 0.23f, FlightSeconds, height: 20)
{
    private const float FlightSeconds = 1.3f;
    private const int LandingEffect = 10007033;

    private Vector3? destination;

    protected override float Reach => LandingMark.QuakeRadius;

    public void SetEndPos(float x, float z) => destination = new(x, 0, z);

    protected override Vector3? FindEndPosition() => destination ?? (GameLogic.Self is { } hero ? hero.position with { Y = 0 } : null);

    protected override void OnTakeOff()
    {
        // Shots from up there would miss. Where it lands counts as a blow with its main weapon, however weak the last one was.
        m_Entity!.ChangeWeapon(m_Entity.m_Data?.WeaponID ?? 0);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Call, force: true, playSound: true);
    }

    protected override void OnEnd()
    {
        if (!m_Entity.IsAlive())
            return;
        m_Entity.PutOnGround();
        if (attackID != 0)
        {
            m_Entity.ChangeWeapon(attackID);
            m_Entity.m_Weapon?.Attack();
        }

        m_Entity.PlayAttrEffect(LandingEffect, m_Entity.position, onLoaded: null, skillLevel: 1, skillType: 0, 1f);
    }
}
