using System.Runtime.CompilerServices;

namespace Game.Battle;

/// <summary>
/// A value that parts of the battle share by name: a number of its own kind, a switch or an object. Reading it makes no garbage.
/// </summary>
internal readonly record struct SharedArg
{
    private enum Kind : byte
    {
        Int,
        Long,
        Float,
        Bool,
        Object,
    }

    private Kind Type { get; init; }

    private long WholeNumber { get; init; }

    private float RealNumber { get; init; }

    private object? ObjectValue { get; init; }

    public static SharedArg Of<T>(T value) => value switch
    {
        int i => new() { Type = Kind.Int, WholeNumber = i },
        long l => new() { Type = Kind.Long, WholeNumber = l },
        float f => new() { Type = Kind.Float, RealNumber = f },
        bool b => new() { Type = Kind.Bool, WholeNumber = b ? 1 : 0 },
        _ => new() { Type = Kind.Object, ObjectValue = value },
    };

    /// <summary>Numbers of one kind add up; everything else is replaced.</summary>
    public SharedArg Plus(SharedArg next, string name)
    {
        if (Type is Kind.Bool or Kind.Object)
            return next;
        if (Type != next.Type)
            throw new InvalidCastException($"'{name}' holds a {Type}, and a {next.Type} cannot be added to it.");
        return this with { WholeNumber = WholeNumber + next.WholeNumber, RealNumber = RealNumber + next.RealNumber };
    }

    public T? As<T>()
    {
        if (typeof(T) == typeof(int))
            return Cast<int, T>(checked((int)ToWholeNumber()));
        if (typeof(T) == typeof(long))
            return Cast<long, T>(ToWholeNumber());
        if (typeof(T) == typeof(float))
            return Cast<float, T>(Type == Kind.Float ? RealNumber : ToWholeNumber());
        if (typeof(T) == typeof(bool))
            return Cast<bool, T>(Type == Kind.Float ? RealNumber != 0 : ToWholeNumber() != 0);
        return (T?)(Type switch
        {
            Kind.Int => (int)WholeNumber,
            Kind.Long => WholeNumber,
            Kind.Float => RealNumber,
            Kind.Bool => WholeNumber != 0,
            _ => ObjectValue,
        });
    }

    /// <summary>The value as a whole number. A half is rounded to the even neighbour.</summary>
    private long ToWholeNumber() => Type switch
    {
        Kind.Float => (long)MathF.Round(RealNumber),
        Kind.Object => throw new InvalidCastException($"{ObjectValue ?? "null"} is no number."),
        _ => WholeNumber,
    };

    private static TTo Cast<TFrom, TTo>(TFrom value) => Unsafe.As<TFrom, TTo>(ref value);
}
