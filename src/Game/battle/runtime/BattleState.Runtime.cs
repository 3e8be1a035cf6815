namespace Game.Battle;

public sealed partial class BattleState
{
    /// <summary>Logic frames since the battle began.</summary>
    public int LogicFrame;

    /// <summary>Shows the waiting texts above the hero, one after the other.</summary>
    public Sequence? mSeq;
}
