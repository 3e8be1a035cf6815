namespace Game.Services;

/// <summary>An asset that is kept, and when it was loaded, in seconds.</summary>
public sealed record ResourceOrgInfo(object? OgrInfo = null, float LoadTime = 0);

/// <summary>Assets that are kept by their names for as long as a battle lasts.</summary>
public static partial class ResourceManager
{
    public static Dictionary<string, ResourceOrgInfo> ObjList => Singletons.Get<KeptAssets>().ByName;

    public static void GameOverCleanUpObjList() => ObjList.Clear();

    private sealed class KeptAssets
    {
        public Dictionary<string, ResourceOrgInfo> ByName { get; } = [];
    }
}
