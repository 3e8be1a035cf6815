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

    private long Whole { get; init; }

    private float Real { get; init; }

    private object? Other { get; init; }

    public static SharedArg Of<T>(T value) => value switch
    {
        int i => new() { Type = Kind.Int, Whole = i },
        long l => new() { Type = Kind.Long, Whole = l },
        float f => new() { Type = Kind.Float, Real = f },
        bool b => new() { Type = Kind.Bool, Whole = b ? 1 : 0 },
        _ => new() { Type = Kind.Object, Other = value },
    };

    /// <summary>Numbers of one kind add up; everything else is replaced.</summary>
    public SharedArg Plus(SharedArg next, string name)
    {
        if (Type is Kind.Bool or Kind.Object)
            return next;
        if (Type != next.Type)
            throw new InvalidCastException($"'{name}' holds a {Type}, and a {next.Type} cannot be added to it.");
        return this with { Whole = Whole + next.Whole, Real = Real + next.Real };
    }

    public T? As<T>()
    {
        if (typeof(T) == typeof(int))
            return To<int, T>(checked((int)ToWhole()));
        if (typeof(T) == typeof(long))
            return To<long, T>(ToWhole());
        if (typeof(T) == typeof(float))
            return To<float, T>(Type == Kind.Float ? Real : ToWhole());
        if (typeof(T) == typeof(bool))
            return To<bool, T>(Type == Kind.Float ? Real != 0 : ToWhole() != 0);
        return (T?)(Type switch
        {
            Kind.Int => (int)Whole,
            Kind.Long => Whole,
            Kind.Float => Real,
            Kind.Bool => Whole != 0,
            _ => Other,
        });
    }

    /// <summary>The value as a whole number. A half is rounded to the even neighbour.</summary>
    private long ToWhole() => Type switch
    {
        Kind.Float => (long)MathF.Round(Real),
        Kind.Object => throw new InvalidCastException($"{Other ?? "null"} is no number."),
        _ => Whole,
    };

    private static TTo To<TFrom, TTo>(TFrom value) => Unsafe.As<TFrom, TTo>(ref value);
}
