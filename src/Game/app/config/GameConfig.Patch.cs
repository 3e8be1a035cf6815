using Engine;

namespace Game.App;

/// <summary>The patch of the game's code, which is in place before anything else starts.</summary>
public static partial class GameConfig
{
    /// <summary>Applies what there is for each module that can be patched, and calls back, patched or not.</summary>
    public static void LoadGameAllDllPath(Action callBack)
    {
        foreach (var module in AssetsPath.injectAssemblys)
            Singletons.Get<CodePatches>().Load(module);
        callBack();
    }
}
