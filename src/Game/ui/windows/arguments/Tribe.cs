using Mvc.Patterns;

namespace Game.Ui;

/// <summary>A building of the tribe to look into.</summary>
public sealed class TribeWindowProxy(TribeWindowProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(TribeWindowProxy);

    public sealed class Transfer
    {
        public int mBuildType;
        /// <summary>Below 0 the building's own page.</summary>
        public int mTabIndex = -1;
        /// <summary>The player has closed it.</summary>
        public Action? callback;
    }
}

/// <summary>A building of the tribe to build, or whose work is to be done at once.</summary>
public sealed class TribeBuildWindowProxy(TribeBuildWindowProxy.Transfer? data) : Proxy(NAME, data)
{
    public const string NAME = nameof(TribeBuildWindowProxy);

    public sealed class Transfer
    {
        public int mBuildType;
        /// <summary>1 when it is about doing the work at once.</summary>
        public int mShowType;
    }
}
