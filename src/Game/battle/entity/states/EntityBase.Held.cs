namespace Game.Battle;

/// <summary>Keeps a fighter from walking or attacking. Holds are counted: it is free again when each of them has ended.</summary>
public abstract partial class EntityBase
{
    private int legsHeld, armsHeld;

    /// <summary>Whether no hold keeps the fighter from attacking.</summary>
    public bool IsArmed => armsHeld == 0;

    /// <summary>Whether a hold keeps the fighter from walking.</summary>
    public bool IsRooted => legsHeld > 0;

    /// <summary>Whether holds keep the fighter from both walking and attacking. Its AI pauses then.</summary>
    public bool IsStopped => IsRooted && !IsArmed;

    /// <summary>Whether the fighter can walk now.</summary>
    public bool IsFreeToWalk => !IsRooted && !GetIsDead() && !m_EntityData.IsDizzy() && m_AttackCtrl?.GetAttacking() != true;

    /// <param name="change">1 to begin a hold, -1 to end it.</param>
    /// <param name="legs">Whether the hold keeps the fighter from walking.</param>
    /// <param name="arms">Whether the hold keeps the fighter from attacking.</param>
    public void HoldFast(int change, bool legs, bool arms)
    {
        if (arms)
        {
            armsHeld += change;
            m_AttackCtrl?.SetCanAttack(IsArmed);
            if (change > 0)
                m_AttackCtrl?.OnMoveEnd();
        }

        if (!legs)
            return;
        legsHeld += change;
        m_MoveCtrl?.SetEnableMove(change < 0);
        if (change > 0)
            m_MoveCtrl?.AIMoveEnd();
    }

    /// <summary>Holds a new body, whose controls know nothing of earlier holds.</summary>
    private void HoldAgain()
    {
        for (var i = 0; i < legsHeld; i++)
            m_MoveCtrl?.SetEnableMove(false);
    }
}
