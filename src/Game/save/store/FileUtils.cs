using System.Security.Cryptography;
using System.Text.Json;
using Game.Core;
using Game.Services;
using Utility;

namespace Game.Save;

/// <summary>
/// Finds and reads the save files. Each of them has a copy, which is read when the file is missing or damaged. A damaged file is kept
/// under another name.
/// </summary>
public static partial class FileUtils
{
    /// <summary>The ending that a damaged file gets.</summary>
    private const string DamagedSuffix = ".bad";

    /// <summary>The ending of a copy.</summary>
    internal const string Copy = ".good";

    /// <summary>The password of the save files. When it is empty they are plain text.</summary>
    public static string EncryptKey => BuildKeys.Get("SAVE_KEY");

    public static bool isEncrypt => EncryptKey.Length > 0;

    public static string LocalPath => Path.Combine(GetDataFolder(), "Save");

    private static string BattleFile => LocalSave.BattleInBase.GetFileName(LocalSave.Instance.GetServerUserID());

    public static string GetDataFolder() => Singletons.Get<DataFolder>().Root;

    public static string GetFullPath(string name) => Path.Combine(LocalPath, name);

    /// <summary>Reads the record in a save file: a new one when there is no file, null when the file and its copy are damaged.</summary>
    public static T? GetXml<T>(string name) where T : class, new() => ReadXmlFile<T>(GetFullPath(name));

    public static T? ReadXmlFile<T>(string path) where T : class, new()
    {
        var isThere = File.Exists(path);
        if (isThere)
        {
            if (Read<T>(path) is { } record)
                return record;
            Debug.LogError($"{path} cannot be read. It is kept as {path + DamagedSuffix}, and the game goes on with its copy.");
            FileIO.Copy(path, path + DamagedSuffix, overwrite: true);
        }

        if (File.Exists(path + Copy))
            return Read<T>(path + Copy);
        return isThere ? null : new();
    }

    /// <summary>Reads a record from its text; null, with a line in the log, when the text is damaged.</summary>
    public static T? DeserializeObject<T>(string text) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, SaveJson.Options);
        }
        catch (JsonException e)
        {
            SdkManager.CrashReport("FileUtils.DeserializeObject", $"This is no {typeof(T).Name}: {e.Message}");
            return null;
        }
    }

    /// <summary>Asks for the whole save file to be written soon, by another thread.</summary>
    public static void WriteXml(string name, LocalSaveBase record) => LocalSave.Instance.DoThreadSave(EThreadWriteType.eLocal);

    public static void WriteBattleInThread(LocalSave.BattleInBase record) => WriteXmlThread(BattleFile, record);

    public static LocalSave.BattleInBase? GetBattleIn() => GetXml<LocalSave.BattleInBase>(BattleFile);

    /// <summary>Takes a record as it is now, and has another thread write it.</summary>
    public static void WriteXmlThread(string name, object record) => CreateWriteXML(GetFullPath(name), record);

    public static void CreateWriteXML(string path, object record) => LocalSave.Instance.Writer.Write(path, record);

    /// <summary>The text of a save file; empty when there is none or it cannot be read.</summary>
    public static string GetXmlFileString(string name) => File.Exists(GetFullPath(name)) ? ReadText(GetFullPath(name)) ?? "" : "";

    private static T? Read<T>(string path) where T : class => ReadText(path) is { } text ? DeserializeObject<T>(text) : null;

    private static string? ReadText(string path)
    {
        try
        {
            var text = File.ReadAllText(path);
            return isEncrypt ? NetEncrypt.DesDecrypt(text, EncryptKey) : text;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or CryptographicException or FormatException)
        {
            SdkManager.CrashReport("FileUtils.ReadXmlFile", $"FileUtils {path} get info failed. {e.Message}");
            return null;
        }
    }
}
