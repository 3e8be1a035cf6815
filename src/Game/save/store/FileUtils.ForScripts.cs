/*
 * Adds the names that scripts use for paths, JSON text and save requests, and writes plain text
 * files into the data folder.
 */
using System.Text.Json;

namespace Game.Save;

public static partial class FileUtils
{
    public static string GetPath() => LocalPath;

    /// <summary>
    /// Passes the runtime type, since with the declared type object the members would depend on the
    /// serializer's handling of object.
    /// </summary>
    public static string SerializeObject(object record) => JsonSerializer.Serialize(record, record.GetType(), SaveJson.Options);

    public static void WriteEquip(string name, LocalSaveBase record) => LocalSave.Instance.DoThreadSave(EThreadWriteType.eEquip);

    public static void WriteBattleIn(LocalSaveBase record) => LocalSave.Instance.DoThreadSave(EThreadWriteType.eBattle);

    /// <summary>Keeps the last error for whoever looks into the folder.</summary>
    public static void WriteError(object error) => Write("ErrorLog.txt", error.ToString() ?? "");

    public static void Write(string name, string text)
    {
        // CreateFile appends, so without this the old text would stay in front.
        ClearFile(name);
        CreateFile(GetDataFolder(), name, text);
    }

    public static void ClearFile(string name) => File.WriteAllText(Path.Combine(GetDataFolder(), name), "");

    public static void CreateFile(string folder, string name, string text) => File.AppendAllText(Path.Combine(folder, name), text + "\r\n");
}
