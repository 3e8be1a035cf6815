using System.Collections;
using Com.Manager;
using Lua;

namespace Game.App;

/// <summary>Carries values between the game and the scripts.</summary>
public sealed class ScriptValues(ScriptState scripts)
{
    private readonly Dictionary<Type, LuaTable> metatables = [];

    /// <summary>Lets scripts call the methods of a class on its objects.</summary>
    public void Offer(Type type, LuaTable methods)
    {
        var metatable = new LuaTable { ["__index"] = methods, ["__metatable"] = false };
        metatables[type] = metatable;
    }

    public LuaValue ToScript(object? value) => value switch
    {
        null => LuaValue.Nil,
        bool b => b,
        string s => s,
        long id => new LuaValue(new ScriptLong(id)),
        Enum e => Convert.ToDouble(e),
        IConvertible number => number.ToDouble(null),
        IEnumerable list => ToTable(list),
        _ => new LuaValue(new ScriptObject(value) { Metatable = metatables.GetValueOrDefault(value.GetType()) }),
    };

    /// <summary>Turns a script's value into an argument of that type, if it fits.</summary>
    public bool TryTake(LuaValue value, Type type, out object? taken)
    {
        taken = null;
        switch (value.Type)
        {
            case LuaValueType.Nil:
                taken = type == typeof(string) ? "" : null;
                return !type.IsValueType;
            case LuaValueType.Boolean when type == typeof(bool) || type == typeof(object):
                taken = value.Read<bool>();
                return true;
            case LuaValueType.String when type == typeof(string) || type == typeof(object):
                taken = value.Read<string>();
                return true;
            case LuaValueType.String or LuaValueType.Number when type == typeof(PanelKey):
                taken = value.TryRead<string>(out var name) ? (PanelKey)name : (PanelKey)(int)value.Read<double>();
                return true;
            case LuaValueType.Number:
                taken = Number(value.Read<double>(), type);
                return taken is not null;
            case LuaValueType.Function when type == typeof(ScriptFunction):
                taken = new ScriptFunction(scripts, value.Read<LuaFunction>());
                return true;
            case LuaValueType.Table when type == typeof(object[]):
                taken = ToArray(value.Read<LuaTable>());
                return true;
            case LuaValueType.UserData:
                taken = value.TryRead<ScriptLong>(out var id) ? id.Value : value.TryRead<ScriptObject>(out var thing) ? thing.Value : null;
                return type.IsInstanceOfType(taken);
            default:
                return false;
        }
    }

    /// <summary>A number beyond the type's range takes the nearest one in it.</summary>
    private static object? Number(double number, Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Double or TypeCode.Object when type == typeof(double) || type == typeof(object) => number,
        TypeCode.Single => (float)number,
        TypeCode.Int64 => long.CreateSaturating(number),
        TypeCode.Int32 => type.IsEnum ? Enum.ToObject(type, int.CreateSaturating(number)) : int.CreateSaturating(number),
        TypeCode.Byte => byte.CreateSaturating(number),
        TypeCode.UInt32 => uint.CreateSaturating(number),
        TypeCode.String => number.ToString(),
        _ => null,
    };

    private LuaTable ToTable(IEnumerable list)
    {
        var table = new LuaTable();
        var i = 0;
        foreach (var item in list)
            table[++i] = ToScript(item);
        return table;
    }

    private object[] ToArray(LuaTable table)
    {
        var list = new object[table.ArrayLength];
        for (var i = 0; i < list.Length; i++)
            list[i] = TryTake(table[i + 1], typeof(object), out var item) && item is not null ? item : "";
        return list;
    }
}

/// <summary>An object of the game in the hands of a script.</summary>
internal sealed class ScriptObject(object value) : ILuaUserData
{
    public object Value => value;

    public LuaTable? Metatable { get; set; }

    public Span<LuaValue> UserValues => default;

    public override string ToString() => value.ToString() ?? "";
}
