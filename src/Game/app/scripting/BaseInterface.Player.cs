using ClientLogic.Logic;

namespace LuaInterfaces;

/// <summary>Who plays, as the game server has told. Before it has, every number is -1.</summary>
public static partial class BaseInterface
{
    private static ClientMainPlayer Player => LogicClient.GetSingleton().GetMainPlayer();

    private static bool IsThere => Player.GetCharGUID() != -1;

    public static string GetMainPlayerName() => Player.GetName();

    public static int GetMainPlayerLevel() => IsThere ? Player.GetLevel() : -1;

    public static long GetMainPlayerGUID() => Player.GetCharGUID();

    public static int GetMainPlayerCurrency(int type) => IsThere ? Player.GetCurrencyBox().GetAmount(type) : -1;

    /// <summary>The highest week of the chapters, and the stage reached in it.</summary>
    public static int GetMaxWeekID() => IsThere ? Player.GetGameRunData().GetMaxWeeks(0) : -1;

    public static int GetMaxStage() => IsThere ? Player.GetGameRunData().GetWeeksMaxInfo(0).CurStage : -1;
}
