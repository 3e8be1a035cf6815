using System.Collections;
using Game.App;
using Game.Core;
using Utility;

namespace Com.Res;

/// <summary>A file of the package, by its path or address, and where it goes.</summary>
/// <param name="isBinaryFile">It is written as it is, also where packaged texts are enciphered.</param>
public sealed record CopyInfo(string sourcePath = "", string targetPath = "", bool isBinaryFile = false);

/// <summary>Copies for others. What fails is noted and left out.</summary>
public sealed partial class ResCopyManager
{
    public void CopyFileFromWWW(string source, string target, bool isBinaryFile, Action? call) => CopyFileFromWWW([new(source, target, isBinaryFile)], call);

    /// <summary>Copies one file after the other and calls back.</summary>
    public void CopyFileFromWWW(IReadOnlyCollection<CopyInfo> copyList, Action? call) => Routines.Run(CopyAll(copyList, call), Loader.Instance);

    private IEnumerator CopyAll(IReadOnlyCollection<CopyInfo> copyList, Action? call)
    {
        foreach (var file in copyList)
        {
            var isDone = false;
            Loader.Instance.StartLoad(file.sourcePath, (_, answer) =>
            {
                Keep(file, answer);
                isDone = true;
            });
            yield return () => isDone;
        }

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

        var bytes = file.isBinaryFile || !AssetsPath.IsEncryptPath(answer.Url) ? answer.Bytes : System.Text.Encoding.UTF8.GetBytes(AssetsPath.DecryptionString(answer.Text.Trim()));
        FileIO.WriteBytes(bytes, file.targetPath);
        if (file.targetPath.Contains(AssetsPath.DATA_MANIFEST) || file.targetPath.Contains(AssetsPath.RES_MANIFEST))
            FileIO.WriteBytes(bytes, file.targetPath + ResPackPath.Baseline);
        Debug.Log($"copy {answer.Url} to {file.targetPath}");
    }
}
