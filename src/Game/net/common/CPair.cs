namespace ClientNet.Common.Base;

/// <summary>A key with its value, such as a slot with its item.</summary>
[ForScripts]
public struct CPair<TKey, TValue>(TKey key, TValue value)
{
    public TKey? Key { get; set; } = key;

    public TValue? Value { get; set; } = value;

    public void Set(TKey key, TValue value)
    {
        Key = key;
        Value = value;
    }

    public void CleanUp()
    {
        Key = default;
        Value = default;
    }
}
