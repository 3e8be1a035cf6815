/*
 * Reads a fighter's fields by reflection into a dictionary of names and texts, so that two states
 * can be compared. Of goes through the fighter, its data and its attributes, Look writes the
 * entries and descends into argument stores, and Differences lists the keys whose texts are not
 * equal. Fields are sorted out by name, so renaming one can change what is compared.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Game.Battle;

namespace Battle.Tests;

/// <summary>A fighter from top to toe, to see whether something has changed it for good.</summary>
public static class FighterLook
{
    /// <summary>
    /// DeclaredOnly gives the fields of one type at a time, so callers have to name each base class
    /// they want. Private fields of a base class would not be returned for the derived type anyway.
    /// </summary>
    private const BindingFlags Anything = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Parts of keys, not whole ones: "data.CurrentHP" matches the first.
    /// </summary>
    private static readonly string[] passing = ["CurrentHP", "BulletNum", "handWeapon"];

    /// <summary>
    /// The flag belongs to the key because the list for one type differs with and without
    /// delegates.
    /// </summary>
    private static readonly ConcurrentDictionary<(Type, bool), FieldInfo[]> fieldsOf = [];

    /// <summary>Whether this changes in any fight.</summary>
    public static bool IsPassing(string key) => passing.Any(key.Contains);

    /// <summary>All numbers of a fighter, what it left for others, and who listens to it.</summary>
    /// <param name="listeners">Whether they count.</param>
    public static Dictionary<string, string> Of(EntityBase fighter, bool listeners = true)
    {
        var seen = new Dictionary<string, string>();
        Look(seen, "", fighter, typeof(EntityBase));
        Look(seen, "data.", fighter.m_EntityData, typeof(EntityData));
        foreach (var field in typeof(EntityAttributeBase).GetFields(Anything))
            if (field.GetValue(fighter.m_EntityData.attribute) is { } number)
                for (var type = number.GetType(); type is not null && type.Assembly == typeof(EntityBase).Assembly; type = type.BaseType)
                    Look(seen, $"{field.Name}.", number, type);
        return seen;

        void Look(Dictionary<string, string> seen, string at, object owner, Type type) =>
            FighterLook.Look(seen, at, owner, type, listeners);
    }

    private static void Look(Dictionary<string, string> seen, string at, object owner, Type type, bool listeners)
    {
        var fields = fieldsOf.GetOrAdd((type, listeners), static key => [.. key.Item1.GetFields(Anything)
            .Where(field => !IsMoment(field.Name) && (key.Item2 || !field.FieldType.IsAssignableTo(typeof(Delegate))))]);
        foreach (var field in fields)
            if (field.GetValue(owner) is var value && Text(value) is { } text)
                seen[at + field.Name] = text;
            else if (value?.GetType() is { Name: "ArgStore" } store)
                Look(seen, at, value, store, listeners);
            else if (value is IDictionary args && type.Name == "ArgStore")
                foreach (DictionaryEntry entry in args)
                    if (!IsMoment((string)entry.Key) && entry.Value!.GetType().GetProperties(Anything).Where(part => part.Name != "Type")
                        .Select(part => part.GetValue(entry.Value)).Any(part => part is not (null or 0L or 0f or "")))
                        seen[$"{at}{entry.Key}"] = "there";
    }

    /// <summary>Moments differ. What skills add to the time of others does not.</summary>
    private static bool IsMoment(string name) => name.Contains("time", StringComparison.OrdinalIgnoreCase) && !name.Contains("Extra");

    /// <summary>
    /// Handlers are reduced to their number, so swapping one for another goes unseen. Floats keep
    /// three decimals, which hides tiny differences from rounding.
    /// </summary>
    private static string? Text(object? value) => value switch
    {
        Delegate handlers => handlers.GetInvocationList().Length.ToString(),
        int or long or bool or Enum => value.ToString(),
        float number => number.ToString("F3"),
        _ => null,
    };

    /// <summary>What is not as it was, a line each.</summary>
    public static IEnumerable<string> Differences(string name, Dictionary<string, string> before, Dictionary<string, string> after) =>
        before.Keys.Union(after.Keys).Where(key => before.GetValueOrDefault(key) != after.GetValueOrDefault(key))
            .Select(key => $"{name}: {key} {before.GetValueOrDefault(key)} -> {after.GetValueOrDefault(key)}\n");
}
