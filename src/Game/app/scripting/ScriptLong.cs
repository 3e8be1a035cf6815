/*
 * Wraps a 64-bit number as a Lua object whose metatable lets scripts compare, add, subtract, join
 * and print it. The operators read their operands through ReadNumber, so plain numbers can be
 * mixed in, and sums come back wrapped again. One table serves all instances.
 */
using Lua;

namespace Game.App;

/// <summary>A 64-bit number, such as a character's id, that a script's ordinary numbers would round.</summary>
internal sealed class ScriptLong(long value) : ILuaUserData
{
    private static readonly LuaTable operations = new()
    {
        ["__metatable"] = false,
        ["__tostring"] = MakeOperation("__tostring", static (a, _) => a.ToString()),
        ["__concat"] = new LuaFunction("__concat",
            static (call, _) => new(call.Return(call.GetArgument(0).ToString() + call.GetArgument(1)))),
        ["__eq"] = new LuaFunction("__eq",
            static (call, _) => new(call.Return(ReadNumber(call, 0) is { } a && a == ReadNumber(call, 1)))),
        ["__lt"] = MakeOperation("__lt", static (a, b) => a < b),
        ["__le"] = MakeOperation("__le", static (a, b) => a <= b),
        ["__add"] = MakeOperation("__add", static (a, b) => new LuaValue(new ScriptLong(a + b))),
        ["__sub"] = MakeOperation("__sub", static (a, b) => new LuaValue(new ScriptLong(a - b))),
    };

    public long Value => value;

    /// <summary>
    /// Shared by all instances, so replacing it is refused.
    /// </summary>
    public LuaTable? Metatable { get => operations; set => throw new NotSupportedException(); }

    public Span<LuaValue> UserValues => default;

    public override string ToString() => value.ToString();

    /// <summary>
    /// An operand that is no number counts as 0, which also lets the one-operand __tostring use
    /// this helper.
    /// </summary>
    private static LuaFunction MakeOperation(string name, Func<long, long, LuaValue> compute) =>
        new(name, (call, _) => new(call.Return(compute(ReadNumber(call, 0) ?? 0, ReadNumber(call, 1) ?? 0))));

    /// <summary>An argument as a number; null when it is none.</summary>
    private static long? ReadNumber(LuaFunctionExecutionContext call, int index)
    {
        if (!call.HasArgument(index))
            return null;
        var argument = call.GetArgument(index);
        if (argument.TryRead<ScriptLong>(out var id))
            return id.Value;
        // The cast drops the fraction: 3.7 becomes 3. Above 2^53 a double has already lost digits
        // before it gets here.
        return argument.TryRead<double>(out var number) ? (long)number : null;
    }
}
