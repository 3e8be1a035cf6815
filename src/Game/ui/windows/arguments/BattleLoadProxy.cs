namespace Game.Ui;

/// <summary>The arguments of the curtain between two rooms.</summary>
public sealed class BattleLoadProxy(BattleLoadProxy.BattleLoadData? data)
    : WindowProxy<BattleLoadProxy, BattleLoadProxy.BattleLoadData>(data)
{
    public enum LoadingType
    {
        eMiss = 0,
        eFirstBattle = 1,
    }

    public sealed class BattleLoadData
    {
        /// <summary>Called when the curtain has closed.</summary>
        public Action? LoadingDo;
        /// <summary>Called when the curtain begins to open.</summary>
        public Action? LoadEnd1Do;
        /// <summary>Called when the curtain is open.</summary>
        public Action? LoadEnd2Do;
        public LoadingType loadingType;
        /// <summary>0 for a short curtain, 1 for a long one.</summary>
        public int ShowType;
        /// <summary>Whether the home screen comes behind the curtain.</summary>
        public bool IsHomeward;
        /// <summary>Whether the curtain is there already, and only has to stay or to close again.</summary>
        public bool GoesOn;

        public bool showLoading => loadingType == LoadingType.eFirstBattle;
    }
}
