using System.Collections;
using Game.App;
using Game.Core;

namespace Com.Res;

/// <summary>Resources that come as archives: whoever delivers them puts them into the writable folder, named after their kind.</summary>
public sealed partial class ResCopyManager
{
    private static readonly ZipUtility.ZIP_TYPE[] archives = [ZipUtility.ZIP_TYPE.FIRST_PACK, ZipUtility.ZIP_TYPE.SUB_PACK, ZipUtility.ZIP_TYPE.TAIL_PACK];

    /// <summary>Unpacks those that there are, one after the other, and calls back.</summary>
    public void UnzipFirstPack(Action callback) => Routines.Run(Unzip(ZipUtility.ZIP_TYPE.FIRST_PACK, callback), Loader.Instance);

    /// <summary>The same from the second on, and from the last.</summary>
    public void UnzipSubPack(Action callback) => Routines.Run(Unzip(ZipUtility.ZIP_TYPE.SUB_PACK, callback), Loader.Instance);

    public void UnzipTailPack(Action callback) => Routines.Run(Unzip(ZipUtility.ZIP_TYPE.TAIL_PACK, callback), Loader.Instance);

    private static IEnumerator Unzip(ZipUtility.ZIP_TYPE first, Action callback)
    {
        // Only a build that ships everything has an archive with the rest.
        foreach (var type in archives.Take(GameConfig.PackMod switch { PACK_MOD.EMPTY_PACK => 1, PACK_MOD.FIRST_PACK => 2, _ => 3 }).SkipWhile(type => type != first))
        {
            var archive = $"{AssetsPath.persistentDataPath}{type}.zip";
            if (!File.Exists(archive))
                break;
            if (type == ZipUtility.ZIP_TYPE.FIRST_PACK)
                Tell("UNPACK_FIRST_PACK", "正在解压首包");
            var progress = new OnUnzipCallback();
            ZipUtility.Instance.UnzipFileThread(archive, Sandbox, progress);
            while (!progress.HasEnded)
            {
                Tell(progress);
                yield return null;
            }

            Debug.Log($"{archive}: {(progress.unzipCompleted ? "unpacked" : "damaged")}");
            File.Delete(archive);
        }

        LoadVersions(Sandbox, callback);
    }

    private static void Tell(OnUnzipCallback progress) =>
        Tell("UNZIP_RES_TIPS", "正在解压资源", $"{(progress.totalSize > 0 ? progress.unzipSize * 100 / progress.totalSize : 0)}%");

    private sealed class OnUnzipCallback : ZipUtility.UnzipCallback
    {
        private volatile bool hasEnded;

        /// <summary>Set at the end, well or badly.</summary>
        public bool HasEnded => hasEnded;

        public override void OnFinished(bool _result)
        {
            base.OnFinished(_result);
            hasEnded = true;
        }
    }
}
