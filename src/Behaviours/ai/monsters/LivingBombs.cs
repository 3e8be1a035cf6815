/*
 * Drives two monsters that do harm by bursting. One counts down its remaining life in its updates,
 * kills itself when that runs out, and sets off its burst as it dies. The other runs a queue of
 * steps: three walks with dashes, a warning mark, a wait, then the burst.
 */
namespace Game.Battle;

/// <summary>A burning soul. It bursts when it dies, and dies by itself after some seconds.</summary>
public sealed class AI3151() : AISoul(s => [s.Wander(1000, 3000), s.Wait(100, 1000)])
{
    private const int FireEffect = 3500043, BurstEffect = 3500036;

    private float secondsLeft = 4.2f;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        Wear(FireEffect);
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        secondsLeft -= delta;
        // The count stays below zero from then on, so it is the check for life that keeps a dead
        // soul from being killed again.
        if (secondsLeft < 0 && GetIsAlive())
            m_Entity.KillSelf(showHpChange: false);
    }

    protected override void OnDeadBefore() => m_Entity.PlayEffect(BurstEffect,
        onLoaded: burst => burst?.GetOrAddComponent<BulletTriggerCtrl>().Init(m_Entity, skillLevel: 1, skillType: 0));
}

/// <summary>A mark that wanders about: where it stops, the ground bursts five seconds later. Nobody can hit it.</summary>
public sealed class AI4068 : WordedScript
{
    private const int WarningEffect = 10009043, BurstEffect = 10009046, StruckEffect = 10009044, StruckBuff = 1102;
    private const int FuseMs = 5000;
    private const float BurstRadius = 2.5f;

    private readonly OwnEffect warningMark = new();

    protected override void OnInitOnce() => InitEntity();

    protected override void OnInit() => Add(
        Wander(1000, 1200, range: 10), Say.Dash(), Wander(900, 1100, range: 5), Say.Dash(), Wander(500, 1000, range: 10), Say.Dash(),
        Say.Do(_ => Warn()), Say.Wait(FuseMs), Say.Do(_ => Detonate()));

    /// <summary>
    /// Covers a script that ends while the fuse burns, before Detonate could take the mark away.
    /// </summary>
    protected override void OnAIDeInit() => warningMark.End();

    private AIMove1002 Wander(int minMs, int maxMs, int range) => new(m_Entity, minMs, maxMs, range);

    private void Warn() => warningMark.Shown = GameLogic.PlayEffect(WarningEffect, m_Entity.position);

    /// <summary>
    /// A hero exactly 2.5 away is still struck, since only a greater distance returns. Without a
    /// hero the burst is only shown.
    /// </summary>
    private void Detonate()
    {
        warningMark.End();
        GameLogic.PlayEffect(BurstEffect, m_Entity.position);
        if (GameLogic.Self is not { } hero || System.Numerics.Vector3.Distance(hero.position, m_Entity.position) > BurstRadius)
            return;
        GameLogic.PlayEffect(StruckEffect, hero.position);
        GameLogic.SendBuff(hero, m_Entity, StruckBuff, skillLevel: 0);
    }
}
