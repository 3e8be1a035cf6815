/*
 * Runs one aimed shot on a single clock, updatetime. OnUpdate first turns the fighter and draws
 * the line, then leaves both as they are, then fires once and rests before End. The target is
 * chosen once in OnInitBase, and the move ends when it is gone. Shoot and OnEnd both clear away
 * the line and the hand effect.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>Aims at the nearest enemy with a red line, holds its breath, and shoots where it aimed.</summary>
/// <param name="redshowtime">Seconds of aiming.</param>
/// <param name="delaytime">Seconds between aim and shot.</param>
public sealed class AIMove1051(EntityBase entity, float redshowtime, float delaytime) : AIMoveBase(entity)
{
    private const int Shot = 1074;
    private const float BeforeTheLine = 0.2f, Rest = 0.4f;

    private EntityBase? target;
    private RedLineCtrl? lineCtrl;
    private SceneObject? effect;
    private float updatetime;
    private bool createBullet, isOn;

    protected override void OnInitBase()
    {
        createBullet = false;
        isOn = true;
        updatetime = 0;
        target = GameLogic.FindTarget(m_Entity!, false, null);
        if (target is null)
        {
            End();
            return;
        }

        GameLogic.EffectGet($"Game/WeaponHand/WeaponHand{m_Entity!.m_Data?.WeaponID}Effect", made =>
        {
            // The effect may arrive after the move has ended, when OnEnd can no longer clear it;
            // then it goes straight back.
            if (isOn && m_Entity.Exists())
                GameTools.SetParentNormal(effect = made, m_Entity.m_Body?.LeftWeapon);
            else
                GameLogic.EffectCache(made);
        }, active: true);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!target.Exists())
        {
            End();
            return;
        }

        updatetime += Updater.delta;
        // With 1 and 0.5 it aims until 1.0 s, holds until 1.5 s, shoots in the next frame and ends
        // after 1.9 s.
        if (updatetime < redshowtime)
            TakeAim();
        else if (updatetime > redshowtime + delaytime + Rest)
            End();
        else if (updatetime > redshowtime + delaytime && !createBullet)
            Shoot();
    }

    protected override void OnEnd()
    {
        isOn = false;
        Clear();
    }

    private void TakeAim()
    {
        m_Entity!.m_AttackCtrl?.RotateHero(Utils.getAngle(target!.position - m_Entity.position));
        if (updatetime <= BeforeTheLine)
            return;
        if (lineCtrl is null)
        {
            lineCtrl = new();
            lineCtrl.Init(m_Entity, throughWall: true, reboundCount: 0, offsetAngle: 0);
        }

        lineCtrl.Update();
    }

    private void Shoot()
    {
        // Keeps the later frames of the rest from shooting again.
        createBullet = true;
        Clear();
        // TakeAim no longer runs by now, so the shot follows the aim from before the delay, and a
        // target that has moved since can be missed.
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Shot,
            (m_Entity!.m_Body?.LeftBullet ?? m_Entity.Transform).Position, m_Entity.eulerAngles.Y);
    }

    private void Clear()
    {
        GameLogic.EffectCache(effect);
        effect = null;
        lineCtrl?.DeInit();
        lineCtrl = null;
    }
}
