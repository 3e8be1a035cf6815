using System.Reflection;
using System.Reflection.Emit;

namespace Tables.Tests;

/// <summary>The texts in compiled code, by the calls that take them.</summary>
internal static class CodeTexts
{
    private static readonly Dictionary<short, OpCode> codes =
        typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    /// <summary>Each call in a class with the texts that are written there for it, also those that are its defaults.</summary>
    public static IEnumerable<(MethodBase Called, string[] Texts)> Calls(Type type) =>
        type.GetMembers(BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).OfType<MethodBase>().SelectMany(Calls);

    private static IEnumerable<(MethodBase Called, string[] Texts)> Calls(MethodBase method)
    {
        var (body, waiting) = (method.GetMethodBody()?.GetILAsByteArray() ?? [], new List<string>());
        Type[]? ofType = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null, ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (var i = 0; i < body.Length;)
        {
            var code = codes[body[i] == 0xFE ? (short)(0xFE00 | body[i + 1]) : body[i]];
            i += code.Size;
            if (code == OpCodes.Ldstr)
                waiting.Add(method.Module.ResolveString(BitConverter.ToInt32(body, i)));
            else if (code.OperandType == OperandType.InlineMethod && code != OpCodes.Ldftn)
            {
                var called = method.Module.ResolveMethod(BitConverter.ToInt32(body, i), ofType, ofMethod)!;
                var taken = Math.Min(waiting.Count, called.GetParameters().Count(static given => given.ParameterType == typeof(string)));
                yield return (called, [.. waiting[^taken..]]);
                waiting.RemoveRange(waiting.Count - taken, taken);
            }

            i += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, i),
                _ => 4,
            };
        }
    }
}
