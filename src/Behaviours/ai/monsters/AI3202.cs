namespace Game.Battle;

/// <summary>Digs, but leaves no hole: the ground breaks only for a moment.</summary>
public sealed class AI3202()
    : AIGroundBase(s => [s.Move(m => new AIMove1026(m, range: 5)), s.Wait(1000), s.Approach(10), s.Attack(), s.Wait(2000)], rerolls: true)
{
    private const int BreakEffect = 9000201;

    public override void GroundShow(bool value)
    {
        if (value)
            m_Entity.PlayEffect(BreakEffect);
        else
            GameLogic.PlayEffect(BreakEffect, m_Entity.position);
    }

    protected override void CreateGroundEffect()
    {
    }
}
