namespace Game.App;

/// <summary>Where scripts lie.</summary>
public static partial class LuaConst
{
    public const string osDir = "Android";

    /// <summary>The list of the scripts' bundles.</summary>
    public const string luaListFile = "LuaList.dat";

    /// <summary>Scripts are not debugged from outside.</summary>
    public const bool openLuaSocket = false;

    public const bool openLuaDebugger = false;
}
