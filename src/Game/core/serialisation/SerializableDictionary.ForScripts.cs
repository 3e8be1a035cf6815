public partial class SerializableDictionary<TKey, TValue>
{
    public List<TKey> Keys => _Keys;

    public List<TValue> Values => _Values;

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

    public bool ContainsKey(TKey key) => _Keys.Contains(key);

    public bool ContainsValue(TValue value) => _Values.Contains(value);

    public Dictionary<TKey, TValue> GetDictionary()
    {
        var map = new Dictionary<TKey, TValue>();
        foreach (var (key, value) in this)
            map.Add(key, value);
        return map;
    }
}
