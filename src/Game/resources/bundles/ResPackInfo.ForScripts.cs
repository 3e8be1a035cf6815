using Com.Main;
using Engine.Ui;
using Game.App;
using Game.Core;
using Utility;

namespace Com.Res;

public sealed partial class ResPackInfo
{
    public bool IsMainAssets => resourceID.Length > 0 && resourceID == MainResID;

    public string Path => path;

    /// <inheritdoc cref="ResManager.CreateInstantiateObj"/>
    public SceneObject? CreateInstantiateObj() => AppFacade.getInstance().ResMgr?.CreateInstantiateObj(this);

    /// <summary>Gives one use back, after which not even a game constant keeps it.</summary>
    public void Clear() => AppFacade.getInstance().ResMgr?.Release(resourceID);

    /// <summary>The first picture in it.</summary>
    public Sprite? GetSprite() => Obj as Sprite ?? assetBundle?.Load(typeof(Sprite)) as Sprite;

    /// <summary>
    /// Fetches it from its address, packed, as long as its file is not read. Where the resources lie on a server there is no other way.
    /// </summary>
    public void LoadAssetBundle()
    {
        if (!IsLoaded && LoadKey == Loader.None)
            LoadKey = Loader.Instance.StartLoad(AssetsPath.GetResPackPath(resourceID), WaitLoadAsset);
    }

    /// <summary>It has come. Without sound data it is as good as an empty file.</summary>
    public void WaitLoadAsset(object? par, WebRequest request)
    {
        try
        {
            AssetData = request.Error.Length == 0 ? QuickLZ.Decompress(request.Bytes) : throw new IOException(request.Error);
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            AssetData = [];
            Debug.LogWarning($"{request.Url} brought no bundle: {e.Message}");
        }
    }
}
