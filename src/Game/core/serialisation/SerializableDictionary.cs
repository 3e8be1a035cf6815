/// <summary>A map that is stored as two lists, keys and values side by side, in the order in which they came.</summary>
[Serializable]
public class SerializableDictionary<TKey, TValue> where TKey : notnull
{
    private readonly List<TKey> _Keys;
    private readonly List<TValue> _Values;

    public SerializableDictionary() : this(null, null)
    {
    }

    /// <summary>Shares the lists with who gives them.</summary>
    public SerializableDictionary(List<TKey>? keys, List<TValue>? values) => (_Keys, _Values) = (keys ?? [], values ?? []);

    public SerializableDictionary(SerializableDictionary<TKey, TValue>? other) : this([.. other?._Keys ?? []], [.. other?._Values ?? []])
    {
    }

    public SerializableDictionary(Dictionary<TKey, TValue>? values) : this() => AddRange(values);

    public List<TKey> Keys => _Keys;

    public List<TValue> Values => _Values;

    public int Count => _Keys.Count;

    /// <summary>The default for a key that is not there; setting one does nothing.</summary>
    public TValue? this[TKey key]
    {
        get => _Keys.IndexOf(key) is >= 0 and var at && at < _Values.Count ? _Values[at] : default;
        set
        {
            if (_Keys.IndexOf(key) is >= 0 and var at)
                _Values[at] = value!;
        }
    }

    public void Add(TKey key, TValue value) => Insert(Count, key, value);

    public void Insert(int index, TKey key, TValue value)
    {
        if (ContainsKey(key))
            throw new ArgumentException($"{key} is contains!");
        _Keys.Insert(index, key);
        _Values.Insert(index, value);
    }

    /// <summary>The place that it had, or -1.</summary>
    public int Remove(TKey key)
    {
        var at = _Keys.IndexOf(key);
        if (at < 0)
            return at;
        _Keys.RemoveAt(at);
        _Values.RemoveAt(at);
        return at;
    }

    public void Clear()
    {
        _Keys.Clear();
        _Values.Clear();
    }

    public bool ContainsKey(TKey key) => _Keys.Contains(key);

    public bool ContainsValue(TValue value) => _Values.Contains(value);

    /// <summary>Takes these in place of all that was there.</summary>
    public void AddRange(IReadOnlyDictionary<TKey, TValue>? values)
    {
        Clear();
        _Keys.AddRange(values?.Keys ?? []);
        _Values.AddRange(values?.Values ?? []);
    }

    public Dictionary<TKey, TValue> GetDictionary()
    {
        var map = new Dictionary<TKey, TValue>();
        foreach (var (key, value) in this)
            map.Add(key, value);
        return map;
    }

    /// <summary>It may change meanwhile.</summary>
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
