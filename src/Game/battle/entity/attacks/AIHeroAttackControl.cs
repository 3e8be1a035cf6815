using Com.Manager;

namespace Game.Battle;

/// <summary>Holds the attack stick for a fighter without a player. It does so once, when the fighter stands and has a target.</summary>
public sealed class AIHeroAttackControl : AttackControl
{
    private Stick stickState;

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
        if (stickState == Stick.Free && m_EntityHero.m_HatredTarget is not null)
        {
            OnMoveStart(m_JoyData, isServer: false);
            stickState = Stick.Held;
        }
        else if (stickState == Stick.Held && RotateOver())
        {
            OnMoveEnd(m_JoyData, isServer: false);
            stickState = Stick.Released;
        }

        RotateUpdate(m_EntityHero.m_HatredTarget);
    }
}
