namespace Assets.Scripts.Utility;

/// <summary>An item that list files keep by its number.</summary>
[Serializable]
public class XmlDataItem : ICloneable
{
    public int ID = -1;

    /// <summary>A copy that shares nothing with the original. A class that is not marked serialisable gets a shallow copy.</summary>
    public object Clone() => GetType().IsDefined(typeof(SerializableAttribute), inherit: false)
        ? SerializeHelper.DeserializeWithBinary(SerializeHelper.SerializeToBinary(this))!
        : MemberwiseClone();
}

/// <summary>Keeps objects, and lists of items, in files. A file that cannot be read gives null and a warning.</summary>
public sealed partial class XmlSaveLoad
{
    /// <summary>Whether an item may be saved.</summary>
    public delegate bool CheckItem<in T>(T item);
}
