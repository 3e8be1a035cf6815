using Engine.Models;

namespace Game.Battle;

/// <summary>A bow, whose string moves with the hands of its fighter.</summary>
public class Weapon1001 : WeaponBase
{
    private ClipPlayer? clips;

    protected override void OnInstall()
    {
        if (m_Entity.m_WeaponHand is not { } hand)
            return;
        clips = hand.Find("child/gong")?.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
        if (clips is null)
            return;
        clips.Enabled = true;
        OnAttackStartStartAction = () => clips.Play("weapon1001_prev");
        OnAttackEndStartAction = () => clips.Play("weapon1001_end");
        OnAttackInterruptAction = () => clips.Play("weapon1001_reset");
    }

    protected override void OnUnInstall()
    {
        if (clips is not null)
            clips.Enabled = false;
    }
}
