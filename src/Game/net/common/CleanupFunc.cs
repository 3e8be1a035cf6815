/*
 * Passes Active and Cleanup on to single objects, lists and dictionaries, and treats null as
 * nothing to do. Collections are emptied after their members were cleaned up, while the overloads
 * with a ref parameter set the caller's variable to null.
 */
using System.Collections;
using Com.Delegate;

namespace ClientNet.Common;

/// <summary>Something that is made ready and cleared again.</summary>
public interface ICleanup
{
    void Cleanup();

    void Active();
}

/// <summary>Makes objects ready, or clears them, one by one or a whole collection. Null is allowed everywhere.</summary>
[ForScripts]
public static class CleanupFunc
{
    public static void Active(ICleanup? target) => target?.Active();

    public static void Cleanup(ICleanup? target) => target?.Cleanup();

    public static void Active(CallBack? call) => call?.Invoke();

    /// <summary>
    /// The callback is only forgotten, not invoked.
    /// </summary>
    public static void Cleanup(ref CallBack? call) => call = null;

    public static void Active(IDictionary? map) => Each(map, static value => value.Active());

    public static void Cleanup(IDictionary? map)
    {
        Each(map, static value => value.Cleanup());
        map?.Clear();
    }

    public static void Active<T>(IList<T?>? list) where T : class, ICleanup
    {
        foreach (var item in list ?? [])
            item?.Active();
    }

    public static void Cleanup<T>(IList<T?>? list) where T : class, ICleanup
    {
        foreach (var item in list ?? [])
            item?.Cleanup();
        // This comes last, because the items can no longer be reached once the list is empty.
        list?.Clear();
    }

    public static void Cleanup<T>(ref T? target) where T : class, ICleanup
    {
        target?.Cleanup();
        target = null;
    }

    private static void Each(IDictionary? map, Action<ICleanup> call)
    {
        // An empty table takes the place of null. Keys and values that are not ICleanup are
        // skipped; an object that is both key and value gets the call twice.
        foreach (DictionaryEntry entry in map ?? new Hashtable())
        {
            if (entry.Key is ICleanup key)
                call(key);
            if (entry.Value is ICleanup value)
                call(value);
        }
    }
}
