namespace ClientLogic.Logic;

/// <summary>Whether and how the player is told of money that comes in.</summary>
public sealed partial class BaseLogic
{
    /// <summary>The sources of money that have a window of their own to show it.</summary>
    private enum CURRENCY_OPT
    {
        CUR_OPT_ADD_ADD_VIGOR = 2002,
        CUR_OPT_ADD_USE_ITEM = 2033,
        CUR_OPT_ADD_EQUIP_DESCOMPOSE = 2043,
        CUR_OPT_ADD_QUICK_GAME_END = 2051,
        CUR_OPT_ADD_FESTIVAL_LOTTERY_REWARD = 2074,
    }

    /// <summary>Whether a tip shows money from a source.</summary>
    public static bool IsCurrentShow(int source) => source > 0 && !HasOwnWindow(source);

    /// <summary>Whether a window shows money from a source, perhaps after a moment of suspense.</summary>
    private static bool HasOwnWindow(int source) => IsSecret(source) || Enum.IsDefined((CURRENCY_OPT)source);

    /// <summary>Whether money from a source comes out only at the end of a show, such as that of a wheel.</summary>
    private static bool IsSecret(int source) => source < 0;
}
