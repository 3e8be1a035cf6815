namespace Assets.Scripts.Utility;

/// <summary>Entries of a list that belong together have the same object as their condition.</summary>
public interface IListFindCondition
{
    object? GetCondition();
}

/// <summary>Searches in lists.</summary>
public static partial class Toolkit
{
    /// <summary>The last value that fits.</summary>
    public static TValue? Find<TKey, TValue>(SortedList<TKey, TValue> datas, Predicate<TValue> match)
        where TKey : notnull where TValue : class =>
        FindAll(datas, match)?[0];

    /// <summary>All values that fit, the last first; null when there is none.</summary>
    public static List<TValue>? FindAll<TKey, TValue>(SortedList<TKey, TValue> datas, Predicate<TValue> match)
        where TKey : notnull where TValue : class
    {
        var found = datas.Values.Reverse().Where(value => value is not DBNull && match(value)).ToList();
        return found.Count > 0 ? found : null;
    }

    /// <summary>All entries with the same condition as another one.</summary>
    public static List<T> FindListData<T>(List<T> datas, T other) where T : IListFindCondition =>
        FindListDataEX(datas, data => ReferenceEquals(data.GetCondition(), other.GetCondition()));

    public static List<T> FindListDataEX<T>(List<T> datas, Predicate<T> match) => datas.FindAll(match);
}
