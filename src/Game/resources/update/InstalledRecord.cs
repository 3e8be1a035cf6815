using Game.App;
using Utility;

namespace Com.Res;

/// <summary>
/// The record of the installed files of one kind, for code that installs files one by one. It never names a file that is missing.
/// </summary>
/// <param name="file">The file that the record is written to.</param>
/// <param name="folder">The folder of the files that the record names.</param>
internal sealed class InstalledRecord(string file, string folder)
{
    private readonly Dictionary<string, RecordInfo> newEntries = [];

    public string FilePath => ResPackPath.SandboxRoot + AssetsPath.RECORD + file;

    /// <summary>Notes what the server says of a file that has arrived. Null is passed over.</summary>
    public void Set(string key, RecordInfo? info)
    {
        if (info is null)
            return;
        lock (newEntries)
            newEntries[key] = info;
    }

    /// <summary>Adds the noted files to the record, as far as they are really installed. False when there are none.</summary>
    public bool Save()
    {
        lock (newEntries)
        {
            var installed = newEntries.Where(entry => entry.Value.Matches(ResPackPath.SandboxRoot + folder + entry.Key)).ToList();
            newEntries.Clear();
            if (installed.Count == 0)
                return false;
            var record = RecordInfo.Read(FilePath) ?? [];
            foreach (var (key, info) in installed)
                record[key] = info;
            JsonIO.SaveJson(record, FilePath);
            return true;
        }
    }
}
