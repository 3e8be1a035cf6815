using System.Collections;

namespace Com.Res;

/// <summary>Opens a resource at its source. By default that is its newest copy.</summary>
public sealed partial class ResourceInstance
{
    private Source source;

    private enum Source
    {
        Newest,
        SandBox,
        StreamPack,
        ResourcePack,
        Server,
    }

    /// <summary>Loads an asset of the application as the resource's object, in the next frame.</summary>
    public IEnumerator LoadAssetAtPathAsync(string path)
    {
        State = STATE.LOADING;
        yield return null;
        ResObj = Game.Services.ResourceManager.ResourcesLoad(ResType ?? AssetReaders.TypeOf(path), path);
        LoadedHandle();
    }

    private AssetBundle? Open(string name) => source switch
    {
        Source.SandBox => AssetBundle.Open(ResPackPath.Instance.GetPersistentResPath(name)),
        Source.StreamPack => AssetBundle.FindInPack(name, isStream: true),
        Source.ResourcePack => AssetBundle.FindInPack(name, isStream: false),
        Source.Server => null,
        _ => AssetBundle.Find(name),
    };
}
