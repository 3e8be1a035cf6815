using System.Globalization;

namespace Game.Battle;

/// <summary>Arguments by place: texts from a table, or values from whoever fires the bullet.</summary>
internal static class BulletArgs
{
    /// <summary>"3" is also the number 3. What is missing reads as 0, false or null.</summary>
    public static T? Read<T>(IReadOnlyList<object>? args, int index)
    {
        if (args is null || (uint)index >= (uint)args.Count)
            return default;
        return args[index] is T value ? value : (T)Convert.ChangeType(args[index], typeof(T), CultureInfo.InvariantCulture);
    }
}
