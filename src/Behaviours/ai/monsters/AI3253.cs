/*
 * Runs one list of steps: a first attack from the front, a pause and approach, then a warning, a
 * jump to the far side of the target and two sprinting attacks. Warn and TeleportBehindTarget are
 * steps of that list and share no state.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>Warns, blinks through its target, and strikes from behind.</summary>
public sealed class AI3253() : Script(s => [
    s.Wander(1000), s.FaceHero(), s.Approach(10, maxSeconds: 5), s.Attack(s.Weapon(0, 6052)),
    s.Wait(400), s.Wait(800, 1500), s.Approach(12, maxSeconds: 3), s.FaceHero(),
    s.Do(Warn), s.Wait(300, 350), s.Do(TeleportBehindTarget), s.FaceHero(), s.Wait(300, 350),
    s.Sprint(s.Weapon(), s.Attack()), s.Sprint(s.Weapon(2, 6054), s.Attack(s.Weapon(2, 6054))), s.Wait(500, 1000),
])
{
    private const int FlashEffect = 9000205;
    private const float WarningSeconds = 0.35f, DistanceBehind = 2;

    private static void Warn(EntityBase monster)
    {
        monster.mAniCtrlBase?.SetAnimationValue(AnimationCtrlBase.Skill, AnimationCtrlBase.AttackPrev);
        monster.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        // The 0.35 seconds cover the wait of 300 to 350 ms before the jump.
        monster.m_Body?.SetWarning(WarningSeconds);
    }

    private static void TeleportBehindTarget(EntityBase monster)
    {
        if (monster.m_HatredTarget is not { } target)
            return;
        var toTarget = (target.position - monster.position) with { Y = 0 };
        // Standing on the same spot gives no direction, and normalizing a zero vector would yield
        // NaN coordinates; the monster then stays where it is.
        if (toTarget.LengthSquared() > 1e-6f)
        {
            // From (0, 0) to a target at (3, 4) the direction is (0.6, 0.8), so the spot behind is
            // (4.2, 5.6).
            var behind = target.position + Vector3.Normalize(toTarget) * DistanceBehind;
            monster.SetPosition(GameLogic.Release.MapCreatorCtrl.GetMapPos(behind, offset: 0) with { Y = monster.position.Y });
        }

        GameLogic.PlayEffect(FlashEffect, monster.position);
    }
}
