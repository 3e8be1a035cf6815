namespace Game.Battle;

/// <summary>
/// A dash that begins when the warning of its row is over. A touch meanwhile deals the damage of a weapon, the shots after it do not.
/// </summary>
public abstract class WarnedDash : WeaponSprintBase
{
    private const int TakeOff = 5100004;

    protected WarnedDash([IdOf("Weapon_weapon")] int sprintWeapon, float distance, float time = 0.2f) =>
        (SprintWeaponID, this.distance, updatetime) = (sprintWeapon, distance, time);

    protected override void OnInstall()
    {
        delaytime = (m_Data?.WarningTime ?? 0) / (m_Entity.mAniCtrlBase?.GetAnimationSpeed(AnimationCtrlBase.AttackPrev) ?? 1);
        base.OnInstall();
        OnAttackEndStartAction = OnAttackEndStart;
    }

    /// <summary>The end of the attack begins: the shots after it deal their own damage.</summary>
    private void OnAttackEndStart() => m_Entity.SprintWeaponID = 0;

    protected override void OnDash() => PlaySound(TakeOff);

    protected override void OnAttackStartEnd()
    {
        base.OnAttackStartEnd();
        m_Entity.SetPosition(m_Entity.position with { Y = 0 });
    }
}
