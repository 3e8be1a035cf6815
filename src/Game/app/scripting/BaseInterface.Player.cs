using ClientLogic.Logic;

namespace LuaInterfaces;

/// <summary>Who plays, as the game server has told.</summary>
public static partial class BaseInterface
{
    private static ClientMainPlayer Player => LogicClient.GetSingleton().GetMainPlayer();

    public static string GetMainPlayerName() => Player.GetName();

    public static int GetMainPlayerLevel() => Player.GetLevel();

    /// <summary>The id of the character; -1 before there is one.</summary>
    public static long GetMainPlayerGUID() => Player.GetCharGUID();

    public static int GetMainPlayerCurrency(int type) => Player.GetCurrencyBox().GetAmount(type);

    /// <summary>The highest week of the chapters, and the stage reached in it.</summary>
    public static int GetMaxWeekID() => Player.GetGameRunData().GetMaxWeeks(0);

    public static int GetMaxStage() => Player.GetGameRunData().GetWeeksMaxInfo(0).CurStage;
}
