/*
 * Looks up property rows by name or number. The single-table lookups return null on a miss, while
 * the combined ones ask the base table first, then the player table, and end with a row of -1
 * values.
 */
namespace ClientLogic.Data;

public static partial class GamePropertyHelper
{
    /// <summary>
    /// prop_name may be the enum name or the shown name; the Name of the returned row holds the
    /// other one.
    /// </summary>
    public static PropertyInfo? GetBasePropertyInfo(string prop_name) => baseByName.GetValueOrDefault(prop_name);

    public static PropertyInfo? GetPlayerPropertyInfo(string prop_name) => playerByName.GetValueOrDefault(prop_name);

    /// <summary>-1 everywhere for a name that no property has.</summary>
    public static PropertyInfo GetAllPropertyInfo(string prop_name) =>
        GetBasePropertyInfo(prop_name) ?? GetPlayerPropertyInfo(prop_name) ?? None();

    public static PropertyInfo GetAllPropertyInfoByInt(int prop_name) =>
        GetBasePropertyInfoByInt(prop_name) ?? GetPlayerPropertyInfoByInt(prop_name) ?? None();

    private static PropertyInfo None() => new(-1, -1, -1, -1, Name: "");
}
