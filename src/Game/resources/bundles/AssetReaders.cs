using System.Text;
using Engine.Ui;

namespace Com.Res;

/// <summary>Reads the files in bundles: as sounds, pictures, texts, or templates of objects.</summary>
public sealed class AssetReaders
{
    private readonly Dictionary<Type, Func<string, byte[], object?>> readers = new()
    {
        [typeof(byte[])] = static (_, bytes) => bytes,
        [typeof(string)] = static (_, bytes) => Encoding.UTF8.GetString(bytes),
        [typeof(SoundClip)] = SoundClip.Read,
        [typeof(Sprite)] = Singletons.Get<LoosePictures>().Read,
        [typeof(PaintMode)] = static (_, bytes) =>
            Enum.TryParse<PaintMode>(Encoding.UTF8.GetString(bytes).Trim(), out var paint) ? paint : null,
        [typeof(SceneObject)] = ReadView,
    };

    internal static Type TypeOf(string name) => Path.GetExtension(name).ToLowerInvariant() switch
    {
        ".png" or ".jpg" => typeof(Sprite),
        ".wav" or ".ogg" => typeof(SoundClip),
        ".xml" => typeof(SceneObject),
        ".mat" => typeof(PaintMode),
        ".txt" or ".json" or ".lua" => typeof(string),
        _ => typeof(byte[]),
    };

    /// <summary>Reads a file as a type; null when there is no reader for the type, or when the file holds something else.</summary>
    /// <exception cref="InvalidDataException">The file is faulty.</exception>
    internal object? Read(Type type, string name, byte[] bytes) => readers.GetValueOrDefault(type)?.Invoke(name, bytes);

    private static ITemplate? ReadView(string name, byte[] bytes) =>
        name.EndsWith(".xml", StringComparison.Ordinal)
            ? Singletons.Get<ViewTemplates>().Add(Path.ChangeExtension(name, null), new MemoryStream(bytes))
            : null;
}
