using System.Reflection;
using System.Reflection.Emit;
using Code;

namespace Tables.Tests;

/// <summary>The texts in compiled code, by the calls that take them.</summary>
internal static class CodeTexts
{
    /// <summary>Each call in a class with the texts that are written there for it, also those that are its defaults.</summary>
    public static IEnumerable<(MethodBase Called, string[] Texts)> Calls(Type type) =>
        type.GetMembers(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
            | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).OfType<MethodBase>()
            .SelectMany(Calls);

    private static IEnumerable<(MethodBase Called, string[] Texts)> Calls(MethodBase method)
    {
        var waiting = new List<string>();
        foreach (var (code, operand) in Instructions.Of(method))
            if (operand is string text)
                waiting.Add(text);
            else if (operand is MethodBase called && code != OpCodes.Ldftn && code.OperandType == OperandType.InlineMethod)
            {
                var taken = Math.Min(waiting.Count, called.GetParameters().Count(static given => given.ParameterType == typeof(string)));
                yield return (called, [.. waiting[^taken..]]);
                waiting.RemoveRange(waiting.Count - taken, taken);
            }
    }
}
