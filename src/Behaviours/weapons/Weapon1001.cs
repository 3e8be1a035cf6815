using Engine.Models;

namespace Game.Battle;

/// <summary>A bow: its string moves with the hands of who draws it.</summary>
public class Weapon1001 : WeaponBase
{
    private ClipPlayer? weaponAni;

    protected override void OnInstall()
    {
        if (m_Entity.m_WeaponHand is not { } hand)
            return;
        weaponAni = hand.Find("child/gong")?.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
        if (weaponAni is null)
            return;
        weaponAni.Enabled = true;
        OnAttackStartStartAction = () => weaponAni.Play("weapon1001_prev");
        OnAttackEndStartAction = () => weaponAni.Play("weapon1001_end");
        OnAttackInterruptAction = () => weaponAni.Play("weapon1001_reset");
    }

    protected override void OnUnInstall()
    {
        if (weaponAni is not null)
            weaponAni.Enabled = false;
    }
}
