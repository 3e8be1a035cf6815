public partial class SerializableDictionary<TKey, TValue>
{
    /// <summary>
    /// The live list: a change made here alone breaks the pairing by index with the values.
    /// </summary>
    public List<TKey> Keys => _Keys;

    public List<TValue> Values => _Values;

    /// <summary>The default for a key that is not there; setting one does nothing.</summary>
    public TValue? this[TKey key]
    {
        get
        {
            var index = _Keys.IndexOf(key);
            // The second test covers a value list shorter than the keys, which the constructor
            // accepts.
            return index >= 0 && index < _Values.Count ? _Values[index] : default;
        }
        set
        {
            var index = _Keys.IndexOf(key);
            if (index >= 0)
                _Values[index] = value!;
        }
    }

    public void Add(TKey key, TValue value) => Insert(Count, key, value);

    public void Insert(int index, TKey key, TValue value)
    {
        // Lookups stop at the first match, so a second equal key would be unreachable.
        if (ContainsKey(key))
            throw new ArgumentException($"{key} is contains!");
        // Both lists take the same index, which keeps key and value paired.
        _Keys.Insert(index, key);
        _Values.Insert(index, value);
    }

    /// <summary>The index that it had, or -1.</summary>
    public int Remove(TKey key)
    {
        var index = _Keys.IndexOf(key);
        if (index < 0)
            return index;
        _Keys.RemoveAt(index);
        _Values.RemoveAt(index);
        return index;
    }

    public bool ContainsKey(TKey key) => _Keys.Contains(key);

    public bool ContainsValue(TValue value) => _Values.Contains(value);

    /// <summary>
    /// A separate map, so later changes to it do not come back here. Equal keys, possible in lists
    /// given to the constructor, make Add throw.
    /// </summary>
    public Dictionary<TKey, TValue> GetDictionary()
    {
        var map = new Dictionary<TKey, TValue>();
        foreach (var (key, value) in this)
            map.Add(key, value);
        return map;
    }
}
