namespace Assets.Scripts.Utility;

/// <summary>An item that list files keep by its number.</summary>
[Serializable]
public class XmlDataItem : ICloneable
{
    public int ID = -1;

    /// <summary>A copy that shares nothing; of a class that is not marked serialisable one that shares what it refers to.</summary>
    public object Clone() => GetType().IsDefined(typeof(SerializableAttribute), false)
        ? SerializeHelper.DeserializeWithBinary(SerializeHelper.SerializeToBinary(this))!
        : MemberwiseClone();
}

/// <summary>Keeps objects, and lists of items, in files. What cannot be read is a warning and nothing.</summary>
public sealed partial class XmlSaveLoad
{
    /// <summary>Whether an item may be saved.</summary>
    public delegate bool CheckItem<in T>(T item);
}
