/// <summary>A map that is stored as two lists, keys and values side by side, in the order in which they came.</summary>
[Serializable]
public partial class SerializableDictionary<TKey, TValue> where TKey : notnull
{
    private readonly List<TKey> _Keys;
    private readonly List<TValue> _Values;

    public SerializableDictionary() : this(keys: null, values: null)
    {
    }

    /// <summary>Keeps the given lists themselves, not copies.</summary>
    public SerializableDictionary(List<TKey>? keys, List<TValue>? values) => (_Keys, _Values) = (keys ?? [], values ?? []);

    public SerializableDictionary(SerializableDictionary<TKey, TValue>? other) : this([.. other?._Keys ?? []], [.. other?._Values ?? []])
    {
    }

    public SerializableDictionary(Dictionary<TKey, TValue>? values) : this() => AddRange(values);

    public int Count => _Keys.Count;

    public void Clear()
    {
        _Keys.Clear();
        _Values.Clear();
    }

    /// <summary>Replaces all entries by the given ones.</summary>
    public void AddRange(IReadOnlyDictionary<TKey, TValue>? values)
    {
        Clear();
        _Keys.AddRange(values?.Keys ?? []);
        _Values.AddRange(values?.Values ?? []);
    }

    /// <summary>Goes through the entries by index, so that some may be added or removed meanwhile.</summary>
    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator()
    {
        for (var i = 0; i < Count; i++)
            yield return new(_Keys[i], _Values[i]);
    }
}

[Serializable]
public sealed class SerializableDictionaryInt : SerializableDictionary<int, int>;

[Serializable]
public sealed class SerializableDictionaryString : SerializableDictionary<string, string>;

[Serializable]
public sealed class SerializableDictionaryIntString : SerializableDictionary<int, string>;

[Serializable]
public sealed class SerializableDictionaryIntFloat : SerializableDictionary<int, float>;

[Serializable]
public sealed class SerializableDictionaryStringInt : SerializableDictionary<string, int>;
