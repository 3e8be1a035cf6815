namespace Game.Battle;

/// <summary>What holds the legs and the arms of a fighter: it is free when the last of all has let go.</summary>
public abstract partial class EntityBase
{
    private int legsHeld, armsHeld;

    /// <summary>Whether it can attack.</summary>
    public bool IsArmed => armsHeld == 0;

    /// <summary>Whether it cannot leave its place.</summary>
    public bool IsRooted => legsHeld > 0;

    /// <summary>Neither walks nor attacks, nor thinks of it.</summary>
    public bool IsStopped => IsRooted && !IsArmed;

    /// <summary>Whether nothing keeps it from its way.</summary>
    public bool IsFreeToWalk => !IsRooted && !GetIsDead() && !m_EntityData.IsDizzy() && m_AttackCtrl?.GetAttacking() != true;

    /// <param name="change">1 to hold it, -1 to let go.</param>
    /// <param name="legs">It does not walk.</param>
    /// <param name="arms">It does not attack.</param>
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

    /// <summary>Holds another body as the one before was.</summary>
    private void HoldAgain()
    {
        for (var i = 0; i < legsHeld; i++)
            m_MoveCtrl?.SetEnableMove(false);
    }
}
