namespace Game.Ui;

/// <summary>The arguments of the window about a feature that opens with a building.</summary>
public sealed class NewFunctionProxy(NewFunctionProxy.Transfer? data) : WindowProxy<NewFunctionProxy, NewFunctionProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        /// <summary>The row of the feature; -1 for the last one that the player has opened.</summary>
        public int unlockID = -1;

        /// <summary>Whether the feature has just opened. Otherwise the window tells of one that will open later.</summary>
        public bool bShowTips;
    }
}
