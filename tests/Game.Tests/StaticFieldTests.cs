using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;

namespace Game.Tests;

/// <summary>
/// One process plays game after game, so nothing may stay behind from the last one: what changes belongs to an instance in
/// <see cref="Singletons"/>, which ends with the game.
/// </summary>
public sealed class StaticFieldTests
{
    /// <summary>Static fields that may change, and why that does no harm.</summary>
    private static readonly (string Field, string Reason)[] allowed =
    [
        ("Engine.Singletons.made", "the single instances themselves"),
        ("Engine.Singletons+Slot`1[T].Instance", "the single instances themselves"),
        ("Engine.Singletons+Slot`1[T].Making", "set only while one of them is made"),
        ("Engine.Family`1[T].makers", "a catalogue of classes"),
        ("Engine.Family`1[T].lists", "a catalogue of classes"),
        ("Game.Ui.UIResourceDefine.rows", "a catalogue of windows"),
        ("Game.Ui.UIResourceDefine.byClass", "a catalogue of windows"),
        (".Catalogue.known", "says that a project's classes are in the catalogue"),
        ("Game.App.ScriptLong.operations", "filled once, then only read"),
        ("Game.Services.Arabic.forms", "filled once, then only read"),
    ];

    [Fact]
    public void Only_single_instances_change()
    {
        var found = Assemblies().SelectMany(assembly => assembly.GetTypes()).Where(type => !IsGenerated(type))
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public
                | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(CanChange).Select(field => $"{field.DeclaringType}.{field.Name}")
            .Where(name => !allowed.Any(entry => name.EndsWith(entry.Field, StringComparison.Ordinal))).Order().ToList();
        Assert.True(found.Count == 0, "These static fields can change. Put them into a class that Singletons.Get makes; if one is only read after its "
            + $"start, make it an array or a frozen collection, or say here why it may stay:\n{string.Join('\n', found)}");
    }

    private static IEnumerable<Assembly> Assemblies() =>
        new[] { "Engine", "Game", "Behaviours", "Screens", "LocalServer", "Mirel" }.Select(Assembly.Load);

    private static bool CanChange(FieldInfo field) =>
        !field.IsLiteral && !field.Name.StartsWith("<>", StringComparison.Ordinal) && (!field.IsInitOnly || IsCollection(field.FieldType));

    /// <summary>A fixed array is a constant; a list or a map is made to be filled.</summary>
    private static bool IsCollection(Type type) =>
        !type.IsArray && type.IsAssignableTo(typeof(IEnumerable))
            && type.GetMethod("Clear", BindingFlags.Instance | BindingFlags.Public, []) is not null;

    private static bool IsGenerated(Type type) => type.Name.Contains('<') || type.IsDefined(typeof(CompilerGeneratedAttribute));
}
