/*
 * Writes files into a pack, unpacks a pack into a folder, and queries or resets the index of packs
 * that were read. Both pack operations leave the layout to PackFile and turn the failures they
 * expect into a logged error and a result value. The remaining members work on the shared Index,
 * which ReadPackInfo fills.
 */
using Game.Core;
using Utility;

namespace Com.Res;

public static partial class PackResourceManager
{
    /// <summary>Writes files, each with its name and its source, into one pack.</summary>
    public static PackState StartPackResource(IReadOnlyCollection<ResourceInfo>? PackResourceList,
        string FloderPath, string CreateFileName, Action? callBack = null)
    {
        if (PackResourceList is null or { Count: 0 })
            return PackState.Fail;
        try
        {
            // The two parts are joined without a separator, so FloderPath must end with one.
            // PackFile adds up positions as checked ints, hence the OverflowException below for a
            // pack that grows too large.
            PackFile.Write(FloderPath + CreateFileName,
                [.. PackResourceList.Select(static file => (file.m_ResourceName, file.m_ResourcePath))]);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or OverflowException)
        {
            Debug.LogError($"{CreateFileName} could not be packed: {e.Message}");
            return PackState.Fail;
        }

        // Runs outside the try, so an exception from the callback reaches the caller instead of
        // counting as a failed pack.
        callBack?.Invoke();
        return PackState.Complete;
    }

    /// <summary>Puts every file of a pack into a folder, which is emptied first.</summary>
    /// <param name="FileName">The pack's name, which its path already tells.</param>
    public static bool StartUnPack(string readPath, string FileName, string SaveParentFilePath)
    {
        try
        {
            using var pack = File.OpenRead(readPath);
            var folder = new SafeFolder(SaveParentFilePath);
            // ToList reads the table and resolves every target before the folder is deleted, so a
            // damaged table leaves the old contents in place. Of entries with equal names, the
            // first wins.
            var files = PackFile.ReadTable(pack).DistinctBy(entry => entry.Name)
                .Select(entry => (Entry: entry, Target: folder.Resolve(entry.Name))).ToList();
            FileIO.DeleteDir(folder.Root);
            foreach (var (entry, target) in files)
            {
                var bytes = new byte[entry.Length];
                pack.Position = entry.Start;
                pack.ReadExactly(bytes);
                FileIO.WriteBytes(bytes, target);
            }

            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Debug.LogError($"{readPath} could not be unpacked: {e.Message}");
            return false;
        }
    }

    public static bool IsInStreamPackList(string resName) => Index.PackedResources(isStream: true).ContainsKey(resName);

    /// <summary>Forgets the tail packs, so that they are read anew.</summary>
    public static void CleanUp()
    {
        Index.PackedResources(isStream: false).Clear();
        // ReadPackInfo skips names listed here, so without this the tail packs could not be read
        // again.
        Index.ReadPacks.Clear();
        CloseStream();
    }

    public static void CopyBytes(byte[] sourceBytes, byte[] targetBytes, int offset)
    {
        // With 3 source bytes and offset 2 the target needs at least 5 bytes; otherwise it stays
        // unchanged.
        if (targetBytes.Length < offset + sourceBytes.Length)
            Debug.LogError($"目标数组长度小于源数组！目标：{targetBytes.Length}，源：{sourceBytes.Length}");
        else
            sourceBytes.CopyTo(targetBytes, offset);
    }
}
