using Game.App;
using Game.Save;

namespace Qel.Util;

/// <summary>Rules of the game that are a formula.</summary>
public static class Formula
{
    /// <summary>The share of a hit that defence takes away, against what is usual in the room.</summary>
    public static float GetDefence(long defence) => defence / (float)(defence + GameConfig.MapGood.GetStandardDefence + 100);

    /// <summary>What so much gold costs in the player's shop.</summary>
    [ForScripts]
    public static long GetNeedDiamond(long gold) => LocalSave.Instance.GoldRates.GetNeedDiamond(gold);
}
