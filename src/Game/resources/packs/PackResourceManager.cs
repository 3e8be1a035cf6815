using Game.App;
using Microsoft.Win32.SafeHandles;
using Utility;

namespace Com.Res;

/// <summary>A resource in one of the packs in the writable folder.</summary>
public sealed record ResourceInfo(string m_ResourceName, string m_ResourcePath, int m_StartPos = 0, int m_ResLenth = 0);

/// <summary>How writing a pack has ended.</summary>
public enum PackState
{
    None,
    Complete,
    Fail,
    InPack,
}

/// <summary>
/// Finds resources by name in packs: stream packs, which ship with the game, and tail packs, which are downloaded after it.
/// The pack that was read last wins.
/// </summary>
public static partial class PackResourceManager
{
    private static PackIndex Index => Singletons.Get<PackIndex>();

    /// <summary>Adds the files of a pack to those that are found by name; false when it was read before or cannot be read.</summary>
    public static bool ReadPackInfo(string readPath, string fileName, bool isStream)
    {
        if (Index.ReadPacks.Contains(fileName) || !File.Exists(readPath))
            return false;
        try
        {
            using var pack = File.OpenRead(readPath);
            foreach (var entry in PackFile.ReadTable(pack))
            {
                var name = entry.Name.Replace(AssetsPath.ASSET_BUNDLES, "").Replace(AssetsPath.CONFIG_RES, "");
                Index.PackedResources(isStream)[name] = new(name, readPath, entry.Start, entry.Length);
            }

            return Index.ReadPacks.Add(fileName);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Debug.LogError($"The pack {readPath} is not used: {e.Message}");
            return false;
        }
    }

    public static void Init(Action? callBack = null) => ReadSplitPack(callBack);

    /// <summary>Reads the tail packs that have been downloaded. They are downloaded in order, so none follows a missing one.</summary>
    public static void ReadSplitPack(Action? callBack = null)
    {
        var recordPath = ResPackPath.SandboxRoot + AssetsPath.SPLIT_TAIL_PACK_RECORD;
        var lines = File.Exists(recordPath) ? FileIO.ReadFileByLine(recordPath, isFilter: true) : [];
        var packs = lines.Where(line => line.Contains('=')).Select(line => line.Split('=')[0]);
        foreach (var pack in packs.Distinct())
        {
            var path = ResPackPath.SandboxRoot + AssetsPath.ASSET_BUNDLES + pack;
            if (!File.Exists(path))
                break;
            ReadPackInfo(path, pack, isStream: false);
        }

        callBack?.Invoke();
    }

    public static void ReadStreamPack(Action? callBack = null)
    {
        var listPath = ResPackPath.SandboxRoot + AssetsPath.STREAM_PACK_INFO;
        var packs = File.Exists(listPath) ? FileIO.ReadFileByLine(listPath, isFilter: true) : [];
        foreach (var pack in packs)
            ReadPackInfo(ResPackPath.SandboxRoot + pack, pack, isStream: true);
        callBack?.Invoke();
    }

    public static bool IsInAssetsBundleList(string resourceName) => Index.PackedResources(isStream: false).ContainsKey(resourceName);

    public static ResourceInfo? GetResourceInfo(string resourceName, bool isStream)
    {
        // Tail packs may have arrived since.
        if (!isStream && !IsInAssetsBundleList(resourceName))
            ReadSplitPack();
        return Index.PackedResources(isStream).GetValueOrDefault(resourceName);
    }

    /// <summary>Hands over the bytes of a resource, at once; null when no pack holds it or when it cannot be read.</summary>
    public static void GetAssetBundleFromPack(string resourceName, Action<byte[]?, object?, object?> callBack,
        bool isStream, object? param1 = null, object? param2 = null) =>
        callBack(GetResourceInfo(resourceName, isStream) is { } resource ? Read(resource) : null, param1, param2);

    /// <summary>Closes all packs; they are opened again when they are needed.</summary>
    public static void CloseStream() => Index.Close();

    private static byte[]? Read(ResourceInfo resource)
    {
        try
        {
            var bytes = new byte[resource.m_ResLenth];
            var read = RandomAccess.Read(Index.Open(resource.m_ResourcePath), bytes, resource.m_StartPos);
            return read == bytes.Length ? bytes : throw new EndOfStreamException("the pack has become shorter");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"resID:{resource.m_ResourceName},e:{e.Message}");
            return null;
        }
    }
}

/// <summary>Where each resource lies in the packs that were read, and the packs that are open.</summary>
internal sealed class PackIndex : IDisposable
{
    private readonly Dictionary<string, ResourceInfo> tail = [];
    private readonly Dictionary<string, ResourceInfo> stream = [];
    private readonly Dictionary<string, SafeFileHandle> openPacks = [];

    public HashSet<string> ReadPacks { get; } = [];

    public Dictionary<string, ResourceInfo> PackedResources(bool isStream) => isStream ? stream : tail;

    public SafeFileHandle Open(string path)
    {
        if (openPacks.TryGetValue(path, out var openHandle))
            return openHandle;
        var handle = File.OpenHandle(path);
        openPacks.Add(path, handle);
        return handle;
    }

    public void Close()
    {
        foreach (var handle in openPacks.Values)
            handle.Dispose();
        openPacks.Clear();
    }

    public void Dispose() => Close();
}
