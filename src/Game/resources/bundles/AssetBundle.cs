using System.IO.Compression;
using Game.App;

namespace Com.Res;

/// <summary>An archive of assets that belong together. <see cref="AssetReaders"/> read them as the type that is wanted.</summary>
public sealed class AssetBundle : IDisposable
{
    private readonly ZipArchive archive;

    private AssetBundle(ZipArchive archive) => this.archive = archive;

    /// <summary>Whether it holds scenes, not assets.</summary>
    public bool IsStreamedSceneAssetBundle =>
        archive.Entries.Any(static entry => entry.Name.EndsWith(FileFormat.DOT_SCENE, StringComparison.Ordinal));

    /// <exception cref="InvalidDataException">The file is no archive.</exception>
    public static AssetBundle Open(string path) => new(ZipFile.OpenRead(path));

    /// <exception cref="InvalidDataException">The bytes are no archive.</exception>
    public static AssetBundle Open(byte[] bytes) => new(new(new MemoryStream(bytes)));

    /// <summary>
    /// Opens a bundle by its number, wherever it lies: as a file, in a pack that ships with the game, or in one that was loaded
    /// after it. Null when it is nowhere.
    /// </summary>
    /// <exception cref="InvalidDataException">It is no archive.</exception>
    public static AssetBundle? Find(string id)
    {
        var file = AssetsPath.GetResPackPath(id);
        if (File.Exists(file))
            return Open(file);
        return FindInPack(id, isStream: true) ?? FindInPack(id, isStream: false);
    }

    /// <summary>Opens a bundle out of a pack; null when no pack has it.</summary>
    /// <param name="isStream">Whether to look into the packs that ship with the game, not into those that were loaded after it.</param>
    /// <exception cref="InvalidDataException">It is no archive.</exception>
    public static AssetBundle? FindInPack(string id, bool isStream)
    {
        byte[]? packed = null;
        PackResourceManager.GetAssetBundleFromPack(id, (bytes, _, _) => packed = bytes, isStream);
        return packed is null ? null : Open(packed);
    }

    /// <summary>The first asset that can be read as a type, or null. Without a type, the ending of the file's name decides.</summary>
    public object? Load(Type? type) => Read(type).FirstOrDefault().Asset;

    /// <summary>All assets with their names. The ending of a file's name decides as which type it is read.</summary>
    public List<(string Name, object Asset)> LoadAll() => [.. Read(null)];

    public void Dispose() => archive.Dispose();

    private IEnumerable<(string Name, object Asset)> Read(Type? type)
    {
        var readers = Singletons.Get<AssetReaders>();
        foreach (var entry in archive.Entries)
        {
            using var stream = entry.Open();
            using var bytes = new MemoryStream();
            stream.CopyTo(bytes);
            if (readers.Read(type ?? AssetReaders.TypeOf(entry.Name), entry.FullName, bytes.ToArray()) is { } asset)
                yield return (Path.GetFileNameWithoutExtension(entry.Name), asset);
        }
    }
}
