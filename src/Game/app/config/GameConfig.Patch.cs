namespace Game.App;

/// <summary>The patch of the game's code, which is in place before anything else starts.</summary>
public static partial class GameConfig
{
    /// <summary>Applies the patches of all modules, as far as there are any, and then calls back.</summary>
    public static void LoadGameAllDllPath(Action callBack)
    {
        for (var i = 0; i < AssetsPath.injectAssemblys.Length; i++)
            LoadGameDllPatch(i, static () => { });
        callBack();
    }

    /// <summary>Applies the patch of one module, if there is one, and then calls back.</summary>
    public static void LoadGameDllPatch(int assemblyIndex, Action callBack)
    {
        if (assemblyIndex >= 0 && assemblyIndex < AssetsPath.injectAssemblys.Length)
            Singletons.Get<CodePatches>().Load(AssetsPath.injectAssemblys[assemblyIndex]);
        callBack();
    }
}
