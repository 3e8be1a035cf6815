namespace Game.Ui;

/// <summary>A building of the tribe to build, or whose work is to be done at once.</summary>
public sealed class TribeBuildWindowProxy(TribeBuildWindowProxy.Transfer? data)
    : WindowProxy<TribeBuildWindowProxy, TribeBuildWindowProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int mBuildType;
        /// <summary>1 when it is about doing the work at once.</summary>
        public int mShowType;
    }
}
