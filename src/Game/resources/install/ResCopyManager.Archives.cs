using Game.Core;

namespace Com.Res;

/// <summary>Resources that are delivered as archives. These lie in the writable folder, named after their kind.</summary>
public sealed partial class ResCopyManager
{
    private static void ShowProgress(OnUnzipCallback progress)
    {
        var percent = progress.totalSize > 0 ? progress.unzipSize * 100 / progress.totalSize : 0;
        ShowProgress("UNZIP_RES_TIPS", "正在解压资源", $"{percent}%");
    }

    private sealed class OnUnzipCallback : ZipUtility.UnzipCallback
    {
        private volatile bool hasEnded;

        /// <summary>Set at the end, whether the archive was unpacked or not.</summary>
        public bool HasEnded => hasEnded;

        public override void OnFinished(bool result)
        {
            base.OnFinished(result);
            hasEnded = true;
        }
    }
}
