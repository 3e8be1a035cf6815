namespace Game.App;

/// <summary>Where scripts lie.</summary>
public static class LuaConst
{
    public const string osDir = "Android";

    /// <summary>The list of the scripts' bundles.</summary>
    public const string luaListFile = "LuaList.dat";

    /// <summary>Scripts are not debugged from outside.</summary>
    public const bool openLuaSocket = false;

    public const bool openLuaDebugger = false;

    /// <summary>The scripts as they are written.</summary>
    public static string luaDir => AssetsPath.dataPath + "Scripts/Lua";

    /// <summary>Scripts that were installed or updated.</summary>
    public static string luaResDir => $"{AssetsPath.persistentDataPath}{osDir}/Lua";

    public static string zbsDir => luaResDir + "/mobdebug/";
}
