namespace Game.Battle;

/// <summary>What one effect keeps for itself, by class and key. <see cref="EntityData"/> has what others may see.</summary>
public abstract partial class AttributeCtrlBase
{
    private ArgStore? mArgs;
}
