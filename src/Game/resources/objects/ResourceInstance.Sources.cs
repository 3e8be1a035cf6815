using System.Collections;

namespace Com.Res;

/// <summary>Where a resource is read. Without a word it is wherever its newest copy lies.</summary>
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

    /// <summary>Takes an asset of the application for the main thing in it, without holding up the frame.</summary>
    public IEnumerator LoadAssetAtPathAsync(string path)
    {
        State = STATE.LOADING;
        yield return null;
        ResObj = Game.Services.ResourceManager.ResourcesLoad(ResType ?? AssetReaders.KindOf(path), path);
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
