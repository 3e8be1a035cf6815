namespace Game.App;

public static partial class LuaConst
{
    /// <summary>The scripts as they are written.</summary>
    public static string luaDir => AssetsPath.dataPath + "Scripts/Lua";

    /// <summary>Scripts that were installed or updated.</summary>
    public static string luaResDir => $"{AssetsPath.persistentDataPath}{osDir}/Lua";

    public static string zbsDir => luaResDir + "/mobdebug/";
}
