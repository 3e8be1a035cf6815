using System.Text.Json.Nodes;
using Game.Save;

namespace Screens.Tests;

/// <summary>Finds what the player has done and the next start of the game would not know, if this one ended now.</summary>
public static class Unsaved
{
    /// <summary>The server tells it at each log-in: money, and what the bars show.</summary>
    private static readonly string[] told =
    [
        .. typeof(LocalSave.UserInfo).GetProperties().Select(static property => property.Name),
        nameof(LocalSave.UserInfo.Show_UsedKey), nameof(LocalSave.UserInfo.Show_Exp),
    ];

    /// <summary>The fields that the files have otherwise, although nothing waits to be written.</summary>
    public static IEnumerable<string> Find()
    {
        var save = LocalSave.Instance;
        save.Writer.Flush();
        if (!save.IsWriting)
            foreach (var difference in Compare(LocalSave.SaveFile, save.mSaveData))
                yield return difference;
        if (save.mBattleIn is { bHaveBattle: true, IsWriting: false } run)
            foreach (var difference in Compare(LocalSave.BattleInBase.GetFileName(save.GetServerUserID()), run))
                yield return difference;
    }

    private static IEnumerable<string> Compare<T>(string file, T record) where T : class, new() =>
        Compare(file, Write(FileUtils.GetXml<T>(file)!), Write(record));

    private static JsonNode? Write(object record)
    {
        const string file = "compared.txt";
        FileUtils.WriteXmlThread(file, record);
        LocalSave.Instance.Writer.Flush();
        return JsonNode.Parse(FileUtils.GetXmlFileString(file));
    }

    private static IEnumerable<string> Compare(string path, JsonNode? kept, JsonNode? known)
    {
        // No list and an empty one are the same.
        if (JsonNode.DeepEquals(kept ?? new JsonArray(), known ?? new JsonArray()))
            return [];
        return kept is JsonObject before && known is JsonObject now
            ? now.Where(static field => !told.Contains(field.Key)).SelectMany(field => Compare($"{path} {field.Key}", before[field.Key], field.Value))
            : [$"{path}: {kept?.ToJsonString()} -> {known?.ToJsonString()}"];
    }
}
