namespace Game.Battle;

/// <summary>Keeps a fighter from walking or attacking. Holds are counted: it is free again when each of them has ended.</summary>
public abstract partial class EntityBase
{
    private int walkHolds, attackHolds;

    /// <summary>Whether no hold keeps the fighter from attacking.</summary>
    public bool IsAttackAllowed => attackHolds == 0;

    /// <summary>Whether a hold keeps the fighter from walking.</summary>
    public bool IsRooted => walkHolds > 0;

    /// <summary>Whether holds keep the fighter from both walking and attacking. Its AI pauses then.</summary>
    public bool IsFullyHeld => IsRooted && !IsAttackAllowed;

    /// <summary>Whether the fighter can walk now.</summary>
    public bool IsFreeToWalk => !IsRooted && !GetIsDead() && !m_EntityData.IsDizzy() && m_AttackCtrl?.GetAttacking() != true;

    /// <param name="change">1 to begin a hold, -1 to end it.</param>
    /// <param name="stopsWalking">Whether the hold keeps the fighter from walking.</param>
    /// <param name="stopsAttacking">Whether the hold keeps the fighter from attacking.</param>
    public void ChangeHold(int change, bool stopsWalking, bool stopsAttacking)
    {
        if (stopsAttacking)
        {
            attackHolds += change;
            m_AttackCtrl?.SetCanAttack(IsAttackAllowed);
            if (change > 0)
                m_AttackCtrl?.OnMoveEnd();
        }

        if (!stopsWalking)
            return;
        walkHolds += change;
        m_MoveCtrl?.SetEnableMove(change < 0);
        if (change > 0)
            m_MoveCtrl?.AIMoveEnd();
    }

    /// <summary>Holds a new body, whose controls know nothing of earlier holds.</summary>
    private void RenewHolds()
    {
        for (var i = 0; i < walkHolds; i++)
            m_MoveCtrl?.SetEnableMove(false);
    }
}
