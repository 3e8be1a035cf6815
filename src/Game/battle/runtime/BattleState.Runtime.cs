namespace Game.Battle;

public sealed partial class BattleState
{
    /// <summary>Logic frames since the battle began.</summary>
    public int LogicFrame;

    /// <summary>Texts that wait to be shown above the hero.</summary>
    public Sequence? mSeq;
}
