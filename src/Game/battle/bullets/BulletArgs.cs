using System.Globalization;

namespace Game.Battle;

/// <summary>Reads arguments by their index: texts from a table, or values from the class that fires the bullet.</summary>
internal static class BulletArgs
{
    /// <summary>Reads an argument: the text "3" also counts as the number 3. A missing one is 0, false or null.</summary>
    public static T? Read<T>(IReadOnlyList<object>? args, int index)
    {
        if (args is null || index < 0 || index >= args.Count)
            return default;
        return args[index] is T value ? value : (T)Convert.ChangeType(args[index], typeof(T), CultureInfo.InvariantCulture);
    }
}
