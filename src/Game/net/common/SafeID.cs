using System.Numerics;
using System.Runtime.CompilerServices;

namespace ClientNet.Common.Base;

/// <summary>
/// Two numbers that are sent as one of twice their width, such as a kind and a value. The first one is the lower half.
/// </summary>
public sealed partial class SafeID<BaseType, EqualType>
    where BaseType : unmanaged, IBinaryInteger<BaseType>
    where EqualType : unmanaged, IBinaryInteger<EqualType>
{
    public enum EN_IDX
    {
        VALUE_IDX = 0,
        FIRST_IDX = 0,
        VALID_IDX = 1,
        SECOND_IDX = 1,
        IDX_NUM = 2,
    }

    private static readonly int halfBits = Unsafe.SizeOf<BaseType>() * 8;

    /// <summary>The highest number, or -1 for a type with a sign.</summary>
    private static readonly BaseType invalid = BaseType.Zero - BaseType.One;

    private BaseType first, second;

    public SafeID() => CleanUp();

    public SafeID(BaseType value) => Init(value, BaseType.Zero);

    public SafeID(BaseType value, BaseType validity) => Init(value, validity);

    public SafeID(SafeID<BaseType, EqualType> source) => Init(source.first, source.second);

    public SafeID(EqualType value) => Init(value);

    public void Init(BaseType value, BaseType validity)
    {
        first = value;
        second = validity;
    }

    public void Init(EqualType value)
    {
        if (EqualType.IsNegative(value))
            throw new OverflowException($"{value} has no two halves.");
        first = BaseType.CreateTruncating(value);
        second = BaseType.CreateTruncating(value >> halfBits);
    }

    public void CleanUp() => Init(invalid, invalid);

    public static bool operator ==(SafeID<BaseType, EqualType>? a, SafeID<BaseType, EqualType>? b)
    {
        if (a is null || b is null)
            return a is null && b is null;
        return a.first == b.first && a.second == b.second;
    }

    public static bool operator !=(SafeID<BaseType, EqualType>? a, SafeID<BaseType, EqualType>? b) => !(a == b);

    /// <summary>Whether both are the same object. Only == compares the numbers.</summary>
    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}
