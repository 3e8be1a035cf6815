// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Runtime.CompilerServices;

namespace Game.Battle;
/// <summary>A value that parts of the battle share by name: a number of its own kind, a switch or an object. Reading it makes no garbage.</summary>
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

    public static SharedArg Of<T>(T value) => throw new System.NotImplementedException();
    /// <summary>Numbers of one kind add up; everything else is replaced.</summary>
    public SharedArg Plus(SharedArg next, string name) => throw new System.NotImplementedException();
    public T? As<T>() => throw new System.NotImplementedException();
}
