namespace ClientNet.Common.Collection;

/// <summary>Turns comparers that order values into comparers that only tell equal ones apart.</summary>
internal static class Comparers
{
    /// <summary>A comparer for which two values are equal when neither of them comes first.</summary>
    public static IEqualityComparer<T> ToEqualityComparer<T>(this IComparer<T> comparer) =>
        EqualityComparer<T>.Create((x, y) => comparer.Compare(x!, y!) == 0);
}

/// <summary>Puts the larger of two values first.</summary>
public abstract class DescendingComparer<T, TSelf> : Comparer<T> where TSelf : DescendingComparer<T, TSelf>, new()
{
    private static readonly TSelf ins = new();

    [ForScripts]
    public static TSelf GetStaticIns() => ins;

    public override int Compare(T? x, T? y) => Default.Compare(y, x);
}

public sealed class ComparerCustomArrayValueByte : DescendingComparer<byte, ComparerCustomArrayValueByte>;

public sealed class ComparerCustomArrayValueShort : DescendingComparer<short, ComparerCustomArrayValueShort>;

public sealed class ComparerCustomArrayValueUshort : DescendingComparer<ushort, ComparerCustomArrayValueUshort>;

public sealed class ComparerCustomArrayValueInt : DescendingComparer<int, ComparerCustomArrayValueInt>;

public sealed class ComparerCustomArrayValueUInt : DescendingComparer<uint, ComparerCustomArrayValueUInt>;

public sealed class ComparerCustomArrayValueLong : DescendingComparer<long, ComparerCustomArrayValueLong>;

public sealed class ComparerCustomArrayValueULong : DescendingComparer<ulong, ComparerCustomArrayValueULong>;
