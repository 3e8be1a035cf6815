/*
 * Writes and reads the entries between the start and end tag of an element that the caller of
 * WriteXml has opened. Key and value each go through the XmlSerializer of their type, so both
 * types need an XML form.
 */
using System.Xml;
using System.Xml.Schema;
using System.Xml.Serialization;

/// <summary>A map with an XML form: an "item" with "key" and "value" for each entry.</summary>
[XmlRoot("dictionary")]
public sealed class SerializableDictionaryEx<TKey, TValue> : Dictionary<TKey, TValue>, IXmlSerializable where TKey : notnull
{
    private const string Item = "item", KeyPart = "key", ValuePart = "value";

    public XmlSchema? GetSchema() => null;

    public void WriteXml(XmlWriter writer)
    {
        var keys = new XmlSerializer(typeof(TKey));
        var values = new XmlSerializer(typeof(TValue));
        foreach (var (key, value) in this)
        {
            writer.WriteStartElement(Item);
            writer.WriteStartElement(KeyPart);
            keys.Serialize(writer, key);
            writer.WriteEndElement();
            writer.WriteStartElement(ValuePart);
            values.Serialize(writer, value);
            writer.WriteEndElement();
            writer.WriteEndElement();
        }
    }

    public void ReadXml(XmlReader reader)
    {
        var keys = new XmlSerializer(typeof(TKey));
        var values = new XmlSerializer(typeof(TValue));
        var isEmpty = reader.IsEmptyElement;
        reader.Read();
        // An empty element has no end tag, and the Read above has already passed it.
        if (isEmpty)
            return;
        while (reader.MoveToContent() != XmlNodeType.EndElement)
        {
            reader.ReadStartElement(Item);
            // Arguments are evaluated from left to right, so the key must come before the value in
            // the file. A repeated key throws.
            Add((TKey)Read(KeyPart, keys)!, (TValue)Read(ValuePart, values)!);
            reader.ReadEndElement();
        }

        // Consumes the end tag of the whole map, as the serializer expects the reader behind it.
        reader.ReadEndElement();

        object? Read(string part, XmlSerializer serializer)
        {
            reader.ReadStartElement(part);
            var read = serializer.Deserialize(reader);
            reader.ReadEndElement();
            return read;
        }
    }
}
