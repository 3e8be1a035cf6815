using Game.App;
using Utility;

namespace Com.Res;

/// <summary>
/// The record of the installed files of one kind, for whoever puts single files into place. It never names one that is not there.
/// </summary>
/// <param name="file">The record's own file.</param>
/// <param name="folder">What its names lie below.</param>
internal sealed class InstalledRecord(string file, string folder)
{
    private readonly Dictionary<string, RecordInfo> loaded = [];

    public string FilePath => ResPackPath.SandboxRoot + AssetsPath.RECORD + file;

    /// <summary>A file has come, and this is what the server says of it.</summary>
    public void Set(string key, RecordInfo? info)
    {
        if (info is null)
            return;
        lock (loaded)
            loaded[key] = info;
    }

    /// <summary>Writes down what has come.</summary>
    public void Save()
    {
        lock (loaded)
        {
            var installed = loaded.Where(entry => entry.Value.IsThatOf(ResPackPath.SandboxRoot + folder + entry.Key)).ToList();
            loaded.Clear();
            if (installed.Count == 0)
                return;
            var record = RecordInfo.Read(FilePath) ?? [];
            foreach (var (key, info) in installed)
                record[key] = info;
            JsonIO.SaveJson(record, FilePath);
        }
    }
}
