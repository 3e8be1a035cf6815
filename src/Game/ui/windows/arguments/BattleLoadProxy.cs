namespace Game.Ui;

/// <summary>What happens behind the curtain between two rooms.</summary>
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
        /// <summary>Runs while nothing can be seen.</summary>
        public Action? LoadingDo;
        /// <summary>Runs when the curtain begins to go.</summary>
        public Action? LoadEnd1Do;
        /// <summary>Runs when it is gone.</summary>
        public Action? LoadEnd2Do;
        public LoadingType loadingType;
        /// <summary>0 for a short curtain, 1 for a long one.</summary>
        public int ShowType;

        public bool showLoading => loadingType == LoadingType.eFirstBattle;
    }
}
