namespace Game.Ui;

/// <summary>A building of the tribe that the player can build, or whose work he can finish at once.</summary>
public sealed class TribeBuildWindowProxy(TribeBuildWindowProxy.Transfer? data)
    : WindowProxy<TribeBuildWindowProxy, TribeBuildWindowProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int mBuildType;
        /// <summary>1 to finish the work at once, 0 to build.</summary>
        public int mShowType;
    }
}
