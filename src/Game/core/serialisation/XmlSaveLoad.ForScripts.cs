using System.Xml.Serialization;
using Game.Core;

namespace Assets.Scripts.Utility;

public sealed partial class XmlSaveLoad
{
    public static void SaveBinary<T>(string path, T? obj)
    {
        if (obj is not null)
            File.WriteAllBytes(path, NrbfWriter.ToBytes(obj));
    }

    public static void SaveXml<T>(string xmlname, T? obj)
    {
        if (obj is null)
            return;
        // First as a whole: an object that has no such form costs nobody the file that was there.
        var form = new MemoryStream();
        new XmlSerializer(typeof(T)).Serialize(form, obj);
        File.WriteAllBytes(xmlname, form.ToArray());
    }

    public static T? LoadBinary<T>(string xmlname) =>
        Load<T>(xmlname, static path => ObjectReader.Read(File.ReadAllBytes(path), typeof(T)));

    public static T? LoadXml<T>(string xmlname) =>
        Load<T>(xmlname, static path => SerializeHelper.DeserializeWithXml<T>(File.ReadAllBytes(path)));

    /// <summary>
    /// Puts items into a list file: those of the same number in their place, new ones at its end. One that may not be saved keeps all out.
    /// </summary>
    public static void SaveXmlList<T>(string xmlname, List<T> obj, CheckItem<T>? checkItem = null) where T : XmlDataItem
    {
        if (checkItem is not null && obj.Find(item => !checkItem(item)) is { } refused)
        {
            Debug.LogWarning($"Not check {refused.ID}");
            return;
        }

        var map = LoadXml<SerializableDictionaryEx<int, T>>(xmlname) ?? [];
        foreach (var item in obj)
            map[item.ID] = item;
        SaveXml(xmlname, map);
    }

    public static void LoadXmlList<T>(string xmlname, List<T> obj) where T : XmlDataItem
    {
        var map = LoadXml<SerializableDictionaryEx<int, T>>(xmlname) ?? [];
        obj.Clear();
        obj.AddRange(map.Values);
    }

    /// <summary>The items by their number; of two with the same the first counts.</summary>
    public Dictionary<int, T> ConvertTo<T>(List<T> obj) where T : XmlDataItem
    {
        var map = new Dictionary<int, T>();
        foreach (var item in obj)
            if (!map.TryAdd(item.ID, item))
                Debug.LogWarning($"Warning {item.ID}");
        return map;
    }

    private static T? Load<T>(string path, Func<string, object?> read)
    {
        try
        {
            return (T?)read(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException
            or InvalidOperationException or InvalidCastException or ArgumentException
            or NotSupportedException or System.Runtime.Serialization.SerializationException)
        {
            Debug.LogWarning(e.Message);
            return default;
        }
    }
}
