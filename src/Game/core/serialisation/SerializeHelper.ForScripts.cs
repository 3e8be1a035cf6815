/*
 * Converts between bytes and text, and between objects and their binary or XML form, all in
 * memory.
 */
using System.Text;
using System.Xml.Serialization;
using Game.Core;

public static partial class SerializeHelper
{
    /// <summary>
    /// Invalid bytes are decoded to U+FFFD instead of throwing.
    /// </summary>
    private static readonly UTF8Encoding plain = new(false);

    public static string ConvertToString(byte[] data) => ConvertToString(data, plain);

    public static string ConvertToString(byte[] data, Encoding encoding) => encoding.GetString(data);

    public static byte[] ConvertToByte(string str) => ConvertToByte(str, plain);

    public static byte[] ConvertToByte(string str, Encoding encoding) => encoding.GetBytes(str);

    /// <summary>
    /// Passing T lets the stream begin with a list or map of that type.
    /// </summary>
    public static T? DeserializeWithBinary<T>(byte[] data) => (T?)ObjectReader.Read(data, typeof(T));

    public static byte[] SerializeToXml(object obj)
    {
        var stream = new MemoryStream();
        // The runtime class shapes the XML, so reading it back normally needs that class as T, not
        // a base class.
        new XmlSerializer(obj.GetType()).Serialize(stream, obj);
        return stream.ToArray();
    }

    public static T? DeserializeWithXml<T>(byte[] data) => (T?)new XmlSerializer(typeof(T)).Deserialize(new MemoryStream(data));
}
