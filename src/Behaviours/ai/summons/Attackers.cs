/*
 * Gives each summoned body its fighting routine as a list of steps, such as roaming, coming near,
 * attacking and waiting. Most classes only hand the base Script a function that builds this list,
 * so a question such as HasTarget is answered while the list is built, not when a step runs.
 * AI1803 queues extra steps ahead of that list, and AI1821 queues all of its steps in OnInit, from
 * counters it keeps between rounds.
 */
using Qel.Util;

namespace Game.Battle;

// Bodies that the hero's skills call. They fight his enemies for some seconds.
public sealed class AI1801() : Script(s => [s.IfTarget(s.SpecialAttack()), s.Wait(500)]);
/// <summary>
/// The body must be an EntityCallBase, since the cast throws for another kind.
/// </summary>
public sealed class AI1802() : Script(s => [s.Move(m => new AIMove1003((EntityCallBase)m)), s.Move(m => new AIMove1005(m))]);
public sealed class AI1804() : Script(s => [s.IfTarget(s.Attack()), s.Wait(500)]);
/// <summary>
/// AI1806 and AI1807 inherit these steps, so a change here changes them too.
/// </summary>
public class AI1805() : Script(s => [s.IfTarget(s.Attack()), s.Wait(400, 600)]);
public sealed class AI1806 : AI1805;
public sealed class AI1807 : AI1805;
public class AI1808() : Script(s => [s.Roam(300, 500), s.Approach(6), s.Attack()]);
public sealed class AI1809() : Script(s => [s.Roam(300, 500), s.Approach(2), s.Attack()]);
public sealed class AI1811 : AI1808;
public sealed class AI1820() : Script(s => [s.Approach(5), s.Attack(), .. s.If(!s.HasTarget, s.Flee(300, 500))], rerolls: true);
public sealed class AI1822() : Script(s => [s.Approach(3), s.Attack(), .. s.If(!s.HasTarget, s.Flee(300, 500))], rerolls: true);
public sealed class AI1823() : Script(s => [s.Approach(10), s.Attack(), s.Wait(500)], rerolls: true);
public sealed class AI1840() : Script(s => [s.Wait(2000), s.Attack()]);
public sealed class AI13268() : Script(s => [s.Roam(300, 500), s.Approach(2), s.Attack(), s.Wait(500)], rerolls: true);
public sealed class AI1000310() : Script(s => [s.Roam(800, 1000), s.Approach(3), s.Attack()]);

/// <summary>Rushes at enemies. Nobody can touch it in its first second.</summary>
public sealed class AI1803() : Script(s => [s.Move(m => new AIMove1017(m, 600, 1000)), s.Move(m => new AIMove1012(m))], rerolls: true)
{
    /// <summary>
    /// Set as soon as the opening steps are queued, a second before the collider goes on, so that
    /// later calls of OnInit don't queue them again.
    /// </summary>
    private bool isSolid;

    protected override void OnInit()
    {
        if (!isSolid)
        {
            // Queued ahead of base.OnInit, so that the wait and the collider come before the first
            // rush.
            AddAction(Say.Wait(1000));
            AddAction(Say.Do(static body => body.SetCollider(true)));
        }

        isSolid = true;
        base.OnInit();
    }
}

/// <summary>Fights with a weapon of its own, and never runs out of shots.</summary>
public sealed class AI1810() : Script(s => [s.Roam(300, 500), s.Approach(10), s.Attack(Weapon)], rerolls: true)
{
    /// <summary>
    /// Must stay a constant or static, because the lambda for the base constructor can't read
    /// instance members.
    /// </summary>
    private const int Weapon = 9003000;

    protected override void OnInitOnce()
    {
        m_Entity.ChangeWeapon(Weapon);
        GameLogic.ModifyAttributes(m_Entity, "BulletMax + 100", undo: false, force: false);
    }
}

public sealed class AI1839() : Script(s => [s.Roam(300, 500), s.Approach(2), s.Attack(), s.Wait(500)])
{
    protected override void OnInitOnce() => GameLogic.ModifyAttributes(m_Entity, "BulletMax + 100", undo: false, force: false);
}

/// <summary>Every fourth attack is followed by a stronger one, but only once in 25 seconds.</summary>
public sealed class AI1821 : WordedScript
{
    private const int StrongWeapon = 6285;
    private const int StrongAttackInterval = 4;
    private const float StrongPauseSeconds = 25;

    private int attackCount;
    /// <summary>
    /// A time on the Updater.AliveTime clock; it starts at 0, so the first strong attack needs no
    /// pause.
    /// </summary>
    private float readyAt;

    protected override void OnInit()
    {
        bReRandom = true;
        AddAction(Say.Approach(4));
        // The strong attack doesn't raise the count. After one at count 4 and time 10, readyAt is
        // 35, so the next round attacks normally and makes it 5. If count 8 comes at time 20, that
        // chance passes, and the next is at 12.
        if (attackCount > 0 && attackCount % StrongAttackInterval == 0 && Updater.AliveTime >= readyAt)
        {
            AddAction(Say.Attack(Say.Weapon(0, StrongWeapon)));
            AddAction(Say.Do(_ => readyAt = Updater.AliveTime + StrongPauseSeconds));
        }
        else
        {
            AddAction(Say.Attack());
            AddAction(Say.Do(_ => attackCount++));
        }
    }
}

/// <summary>Appears with a flash, and goes with one.</summary>
public sealed class AI1833() : Script(s => s.HasTarget ? [s.Approach(5), s.Attack()] : [s.Flee(300, 500)], rerolls: true)
{
    private const int ComeEffect = 3500181, GlowEffect = 3500184, LeaveEffect = 3500182;

    protected override void OnInitOnce()
    {
        GameLogic.PlayEffectOf(m_Entity, ComeEffect, m_Entity.position);
        Wear(GlowEffect);
    }

    protected override void OnAIDeInit() => GameLogic.PlayEffectOf(m_Entity, LeaveEffect, m_Entity.position);
}
