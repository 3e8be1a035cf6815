using Qel.Util;

namespace Game.Battle;

/// <summary>Aims at the nearest enemy with a red line, holds its breath, and shoots where it aimed.</summary>
/// <param name="aimSeconds">Seconds of aiming.</param>
/// <param name="breathSeconds">Seconds between aim and shot.</param>
public sealed class AIMove1051(EntityBase entity, float aimSeconds, float breathSeconds) : AIMoveBase(entity)
{
    private const int ShotWeapon = 1074;
    private const float LineDelaySeconds = 0.2f, RestSeconds = 0.4f;

    private EntityBase? target;
    private RedLineCtrl? aimLine;
    private SceneObject? shownHandEffect;
    private float elapsed;
    private bool hasShot, isActive;

    protected override void OnInitBase()
    {
        hasShot = false;
        isActive = true;
        elapsed = 0;
        target = m_Entity!.m_HatredTarget;
        if (target is null)
        {
            End();
            return;
        }

        GameLogic.EffectGet($"Game/WeaponHand/WeaponHand{m_Entity.m_Data?.WeaponID}Effect", handEffect =>
        {
            if (!isActive || !m_Entity.Exists())
            {
                GameLogic.EffectCache(handEffect);
                return;
            }

            shownHandEffect = handEffect;
            GameTools.SetParentNormal(handEffect, m_Entity.m_Body?.LeftWeapon);
        }, active: true);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!target.Exists())
        {
            End();
            return;
        }

        elapsed += Updater.delta;
        if (elapsed < aimSeconds)
            TakeAim();
        else if (elapsed > aimSeconds + breathSeconds + RestSeconds)
            End();
        else if (elapsed > aimSeconds + breathSeconds && !hasShot)
            Shoot();
    }

    protected override void OnEnd()
    {
        isActive = false;
        Clear();
    }

    private void TakeAim()
    {
        m_Entity!.m_AttackCtrl?.RotateHero(Utils.getAngle(target!.position - m_Entity.position));
        if (elapsed <= LineDelaySeconds)
            return;
        if (aimLine is null)
        {
            aimLine = new();
            aimLine.Init(m_Entity, throughWall: true, reboundCount: 0, offsetAngle: 0);
        }

        aimLine.Update();
    }

    private void Shoot()
    {
        hasShot = true;
        Clear();
        GameLogic.Release.Bullet.CreateBullet(m_Entity, ShotWeapon,
            (m_Entity!.m_Body?.LeftBullet ?? m_Entity.Transform).Position, m_Entity.eulerAngles.Y);
    }

    private void Clear()
    {
        GameLogic.EffectCache(shownHandEffect);
        shownHandEffect = null;
        aimLine?.DeInit();
        aimLine = null;
    }
}
