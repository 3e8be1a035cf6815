using Qel.Util;

namespace Game.Battle;

/// <summary>An attack that takes up the weapon and fires it once, all in one call.</summary>
public class EntityAttack : EntityAttackBase
{
    private bool isPressed;

    public EntityAttack() => OnUnInstall = ReleaseIfPressed;

    protected override void OnInit()
    {
        OnHatredTarget();
        if (!m_Entity.Exists() || m_Entity.m_HatredTarget is null)
        {
            UnInstall();
            AttackNotGo();
            return;
        }

        m_Entity.ChangeWeapon(AttackID);
        StartAttack();
        isPressed = true;
        UnInstall();
    }

    protected virtual void OnHatredTarget()
    {
    }

    private void StartAttack()
    {
        if (bRotate)
            UpdateAttackAngle();
        else
        {
            m_AttackData.angle = m_Entity.eulerAngles.Y;
            m_AttackData.direction = Utils.GetDirection(m_Entity.eulerAngles.Y);
        }

        Press();
        // The stick of a pet is never held close to north, but what stands there has to be hit all the same.
        if (bRotate && m_Entity.IsBaby)
            m_Entity.m_AttackCtrl?.RotateHero(m_Entity.m_HatredTarget);
    }

    private void ReleaseIfPressed()
    {
        if (isPressed)
            Release();
        isPressed = false;
    }
}

public class EntityAttack1023 : EntityAttack;

public sealed class EntityAttack1801 : EntityAttack1023;

public class EntityAttack1040 : EntityAttack;

public sealed class EntityAttack5038 : EntityAttack1040;
