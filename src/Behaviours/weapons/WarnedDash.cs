namespace Game.Battle;

/// <summary>
/// A dash that begins when the warning of its row is over. A touch during the dash deals the damage of another weapon.
/// </summary>
public abstract class WarnedDash : WeaponSprintBase
{
    private const int TakeOffSound = 5100004;

    protected WarnedDash([IdOf("Weapon_weapon")] int sprintWeaponID, float distance, float dashSeconds = 0.2f)
    {
        SprintWeaponID = sprintWeaponID;
        this.distance = distance;
        updatetime = dashSeconds;
    }

    protected override void OnInstall()
    {
        delaytime = (m_Data?.WarningTime ?? 0) / (m_Entity.mAniCtrlBase?.GetAnimationSpeed(AnimationCtrlBase.AttackPrev) ?? 1);
        base.OnInstall();
        OnAttackEndStartAction = OnAttackEndStart;
    }

    protected override void OnDash() => PlaySound(TakeOffSound);

    protected override void OnAttackStartEnd()
    {
        base.OnAttackStartEnd();
        m_Entity.PutOnGround();
    }

    /// <summary>Called after the dash. The shots that follow deal their own damage, and leave from the ground.</summary>
    private void OnAttackEndStart()
    {
        m_Entity.SprintWeaponID = 0;
        m_Entity.PutOnGround();
    }
}
