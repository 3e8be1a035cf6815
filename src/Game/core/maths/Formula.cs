using Game.App;
using Game.Save;

namespace Qel.Util;

/// <summary>The formulas for defence and for the price of gold.</summary>
public static class Formula
{
    /// <summary>The share of a hit that a fighter's defence takes away. It depends on the defence that is usual in the room.</summary>
    public static float GetDefence(long defence)
    {
        const int BaseDefence = 100;
        return defence / (float)(defence + GameConfig.MapGood.GetStandardDefence + BaseDefence);
    }

    /// <summary>The diamonds that an amount of gold costs in the player's shop.</summary>
    [ForScripts]
    public static long GetNeedDiamond(long gold) => LocalSave.Instance.GoldRates.GetNeedDiamond(gold);
}
