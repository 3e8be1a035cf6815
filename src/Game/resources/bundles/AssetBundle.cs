using System.IO.Compression;
using Engine;

namespace Com.Res;

/// <summary>An archive of assets that belong together. What an asset becomes is up to the reader of the wanted kind.</summary>
public sealed class AssetBundle : IDisposable
{
    private readonly ZipArchive archive;

    private AssetBundle(ZipArchive archive) => this.archive = archive;

    /// <exception cref="InvalidDataException">The file is no archive.</exception>
    public static AssetBundle Open(string path) => new(ZipFile.OpenRead(path));

    /// <summary>The first asset that can be read as that kind, made anew each time; null when there is none.</summary>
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

/// <summary>Makes pictures, sounds and objects of the files in bundles. Each kind is told once how.</summary>
public sealed class AssetReaders
{
    private readonly Dictionary<Type, Func<string, byte[], object?>> readers = new() { [typeof(byte[])] = static (_, bytes) => bytes };

    /// <param name="read">Gets the file's name and bytes, and answers null for a file of another kind.</param>
    public void Add<T>(Func<string, byte[], T?> read) where T : class => readers[typeof(T)] = read;

    internal object? Read(Type type, string name, byte[] bytes) => readers.GetValueOrDefault(type)?.Invoke(name, bytes);
}
