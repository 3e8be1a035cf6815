using Com.Manager;

namespace Game.Battle;

/// <summary>Holds the attack stick for a fighter without a player, once: as soon as it stands and has somebody to shoot at.</summary>
public sealed class AIHeroAttackControl : AttackControl
{
    private Stick attackState;

    private enum Stick
    {
        Free,
        Held,
        Released,
    }

    public override void OnStart()
    {
    }

    public override void OnDestroys()
    {
    }

    public override void UpdateProgress()
    {
        base.UpdateProgress();
        AutoAttackUpdate();
    }

    public void AutoAttackUpdate()
    {
        if (GameLogic.Release.Game.RoomState != RoomState.Runing
            || m_EntityHero.GetIsDead() || m_EntityHero.m_MoveCtrl?.GetMoving() == true)
            return;
        if (attackState == Stick.Free && m_EntityHero.m_HatredTarget is not null)
        {
            OnMoveStart(m_JoyData, false);
            attackState = Stick.Held;
        }
        else if (attackState == Stick.Held && RotateOver())
        {
            OnMoveEnd(m_JoyData, false);
            attackState = Stick.Released;
        }

        RotateUpdate(m_EntityHero.m_HatredTarget);
    }
}
