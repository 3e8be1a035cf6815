using ClientLogic.Logic;

namespace LuaInterfaces;

/// <summary>Who plays, as the game server has told. Before it has, every number is -1.</summary>
public static partial class BaseInterface
{
    private static ClientMainPlayer Player => LogicClient.GetSingleton().GetMainPlayer();

    public static long GetMainPlayerGUID() => Player.GetCharGUID();
}
