/*
 * Runs two scripts that end in a burst on the ground. One counts down its own life and starts the
 * burst from its death hook, so being killed early only brings it forward. The other works through
 * its moves, shows a warning where it stops, and checks the hero's distance once, after the fuse.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>A soul that burns down and bursts, killed or not.</summary>
public sealed class AI3151() : AISoul(s => [s.Wander(1000, 3000), s.Wait(100, 1000)])
{
    private const int Burns = 3500043, Burst = 3500036;

    private float left = 4.2f;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        Wear(Burns);
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        // Once below zero it stays there, so the check for being alive is what keeps KillSelf from
        // being repeated on a dead soul.
        left -= Updater.delta;
        if (left < 0 && GetIsAlive())
            m_Entity.KillSelf(showHpChange: false);
    }

    protected override void OnDeadBefore() =>
        m_Entity.PlayEffect(Burst, onLoaded: shown => shown?.GetOrAddComponent<BulletTriggerCtrl>().Init(m_Entity, 1, 0));
}

/// <summary>A mark that wanders about: where it stops, the ground bursts five seconds later. Nobody can hit it.</summary>
public sealed class AI4068() : Script(s => [
    s.Move(m => new AIMove1002(m, 1000, 1200, 10)), s.Dash(), s.Move(m => new AIMove1002(m, 900, 1100, 5)), s.Dash(),
    s.Move(m => new AIMove1002(m, 500, 1000, 10)), s.Dash(), s.Do(Mark), s.Wait(Fuse), s.Do(Detonate),
])
{
    private const int Fuse = 5000, Warning = 10009043, Burst = 10009046, Struck = 10009044, Buff = 1102;
    private const float Range = 2.5f;

    private readonly OwnEffect warningMark = new();

    protected override void OnInitOnce() => InitEntity();

    protected override void OnAIDeInit() => warningMark.End();

    /// <summary>
    /// Static because the steps go to the base constructor, where no instance can be used yet; the
    /// script's own field is reached through the entity.
    /// </summary>
    private static void Mark(EntityBase mark)
    {
        if ((mark as EntityCallBase)?.GetAI() is AI4068 ai)
            ai.warningMark.Shown = GameLogic.PlayEffect(Warning, mark.position);
    }

    private static void Detonate(EntityBase mark)
    {
        GameLogic.PlayEffect(Burst, mark.position);
        // A hero exactly 2.5 away is still struck.
        if (GameLogic.Self is not { } hero || System.Numerics.Vector3.Distance(hero.position, mark.position) > Range)
            return;
        GameLogic.PlayEffect(Struck, hero.position);
        GameLogic.SendBuff(hero, mark, Buff, 0, 0);
    }
}
