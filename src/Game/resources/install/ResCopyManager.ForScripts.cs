/*
 * Unpacks archives and copies loaded files into the writable folder, and reads the package's
 * versions on request. Unpacking and copying run as routines on the Loader, so their callers get
 * control back early and learn of the end through the callback. Unzip reads the installed versions
 * again before it calls back. CopyAll passes each answer to Keep, and failures go to
 * CopyErrorList, which the install shares.
 */
using System.Collections;
using Com.Config;
using Game.App;
using Game.Core;
using Utility;

namespace Com.Res;

public sealed partial class ResCopyManager
{
    /// <summary>
    /// The order counts, because Unzip cuts this list at both ends.
    /// </summary>
    private static readonly ZipUtility.ZIP_TYPE[] archives =
    [
        ZipUtility.ZIP_TYPE.FIRST_PACK, ZipUtility.ZIP_TYPE.SUB_PACK, ZipUtility.ZIP_TYPE.TAIL_PACK,
    ];

    /// <summary>Unpacks those that there are, one after the other, and calls back.</summary>
    public void UnzipFirstPack(Action? callback = null) => Routines.Run(Unzip(ZipUtility.ZIP_TYPE.FIRST_PACK, callback), Loader.Instance);

    /// <summary>Begins with the second archive.</summary>
    public void UnzipSubPack(Action? callback = null) => Routines.Run(Unzip(ZipUtility.ZIP_TYPE.SUB_PACK, callback), Loader.Instance);

    /// <summary>Unpacks the last archive only.</summary>
    public void UnzipTailPack(Action? callback = null) => Routines.Run(Unzip(ZipUtility.ZIP_TYPE.TAIL_PACK, callback), Loader.Instance);

    public void CopyFileFromWWW(string source, string target, bool isBinaryFile, Action? call) =>
        CopyFileFromWWW([new(source, target, isBinaryFile)], call);

    /// <summary>Copies one file after the other and calls back.</summary>
    public void CopyFileFromWWW(IReadOnlyCollection<CopyInfo> copyList, Action? call) =>
        Routines.Run(CopyAll(copyList, call), Loader.Instance);

    /// <summary>The versions of the package.</summary>
    public void LoadStrVersion(Action? callback = null) => LoadVersions(Package, callback);

    /// <summary>
    /// Keeps versions that are known already; reading again could put the package's in place of the
    /// installed ones.
    /// </summary>
    public void TryLoadVersion()
    {
        if (ServerConfig.LocalAppVersion.Length == 0)
            LoadStrVersion();
    }

    private static IEnumerator Unzip(ZipUtility.ZIP_TYPE first, Action? callback)
    {
        // Only a build that ships everything has an archive with the rest.
        var shipped = GameConfig.PackMod switch
        {
            PACK_MOD.EMPTY_PACK => 1,
            PACK_MOD.FIRST_PACK => 2,
            _ => 3,
        };
        // With PACK_MOD.FIRST_PACK two archives remain: starting at SUB_PACK unpacks one, starting
        // at TAIL_PACK none. A missing archive also ends the loop, and the callback still runs.
        foreach (var type in archives.Take(shipped).SkipWhile(type => type != first))
        {
            var archive = $"{AssetsPath.persistentDataPath}{type}.zip";
            if (!File.Exists(archive))
                break;
            if (type == ZipUtility.ZIP_TYPE.FIRST_PACK)
                ShowProgress("UNPACK_FIRST_PACK", "正在解压首包");
            var progress = new OnUnzipCallback();
            ZipUtility.Instance.UnzipFileThread(archive, Sandbox, progress);
            while (!progress.HasEnded)
            {
                ShowProgress(progress);
                yield return null;
            }

            Debug.Log($"{archive}: {(progress.unzipCompleted ? "unpacked" : "damaged")}");
            File.Delete(archive);
        }

        LoadVersions(Sandbox, callback);
    }

    private IEnumerator CopyAll(IReadOnlyCollection<CopyInfo> copyList, Action? call)
    {
        foreach (var file in copyList)
        {
            var isDone = false;
            Loader.Instance.StartLoad(file.sourcePath, (_, answer) =>
            {
                // Try notes a disk error and returns, so isDone is set and the next file gets its
                // turn.
                Try(() => Keep(file, answer), file.targetPath);
                isDone = true;
            });
            yield return () => isDone;
        }

        // Runs after failed copies too; the caller finds them in CopyErrorList, which is not
        // cleared here.
        call?.Invoke();
    }

    private void Keep(CopyInfo file, WebRequest answer)
    {
        if (answer.Error.Length > 0)
        {
            Debug.LogWarning($"{answer.Error}  strPath:{answer.Url}");
            CopyErrorList.Add($"{answer.Error}  strPath:{answer.Url}");
            return;
        }

        // Text from an encrypted address is stored decrypted, as UTF-8; everything else is kept
        // byte for byte.
        var bytes = file.isBinaryFile || !AssetsPath.IsEncryptPath(answer.Url)
            ? answer.Bytes
            : System.Text.Encoding.UTF8.GetBytes(AssetsPath.DecryptionString(answer.Text.Trim()));
        FileIO.WriteBytes(bytes, file.targetPath);
        // A copied record becomes the baseline as well. With equal entries in both, ResPackPath
        // sees no update; an older baseline would make the copied entries look updated.
        if (file.targetPath.Contains(AssetsPath.DATA_MANIFEST) || file.targetPath.Contains(AssetsPath.RES_MANIFEST))
            FileIO.WriteBytes(bytes, file.targetPath + ResPackPath.BaselineSuffix);
        Debug.Log($"copy {answer.Url} to {file.targetPath}");
    }
}
