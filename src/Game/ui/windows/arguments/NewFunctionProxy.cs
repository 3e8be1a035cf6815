namespace Game.Ui;

/// <summary>A feature that opens with a building.</summary>
public sealed class NewFunctionProxy(NewFunctionProxy.Transfer? data) : WindowProxy<NewFunctionProxy, NewFunctionProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        /// <summary>Its row; -1 for the last one that the player has opened.</summary>
        public int unlockID = -1;
        /// <summary>Set: it has opened. Else it is a look ahead.</summary>
        public bool bShowTips;
    }
}
