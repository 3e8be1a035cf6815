using System.IO.Compression;

namespace Com.Res;

/// <summary>An archive of assets that belong together. What an asset becomes is up to the reader of the wanted kind.</summary>
public sealed class AssetBundle : IDisposable
{
    private readonly ZipArchive archive;

    private AssetBundle(ZipArchive archive) => this.archive = archive;

    /// <exception cref="InvalidDataException">The file is no archive.</exception>
    public static AssetBundle Open(string path) => new(ZipFile.OpenRead(path));

    /// <summary>The first asset that can be read as that kind; null when there is none.</summary>
    public object? Load(Type type)
    {
        var readers = Singletons.Get<AssetReaders>();
        foreach (var entry in archive.Entries)
        {
            using var stream = entry.Open();
            using var bytes = new MemoryStream();
            stream.CopyTo(bytes);
            if (readers.Read(type, entry.FullName, bytes.ToArray()) is { } asset)
                return asset;
        }

        return null;
    }

    public void Dispose() => archive.Dispose();
}
