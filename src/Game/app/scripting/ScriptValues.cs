/*
 * Converts values in both directions between C# objects and Lua values. ToScript copies simple
 * values, vectors, colours and lists into Lua values and tables, and wraps other objects in a
 * ScriptObject; TryTake goes the other way, guided by the type the receiver wants, and reports
 * whether the value fits. What a script can reach on a wrapped object comes from the metatable
 * that ExposeMembers stored for its class or a base class. MetatableOf caches its lookups in the
 * same dictionary, so a class has to be exposed before objects of its derived classes are first
 * converted.
 */
using System.Collections;
using System.Numerics;
using Com.Manager;
using Lua;

namespace Game.App;

/// <summary>Carries values between the game and the scripts.</summary>
public sealed class ScriptValues(ScriptState scripts)
{
    /// <summary>Compares two values of scripts: they are equal when they hold the same object of the game.</summary>
    private static readonly LuaFunction equality = new("__eq", static (call, _) =>
        new(call.Return(call.GetArgument(0).TryRead<ScriptObject>(out var a)
            && call.GetArgument(1).TryRead<ScriptObject>(out var b) && Equals(a.Value, b.Value))));

    /// <summary>
    /// Holds the exposed classes and the cached answers of MetatableOf. A null entry means that the
    /// class and its bases were searched and had no metatable.
    /// </summary>
    private readonly Dictionary<Type, LuaTable?> metatables = [];

    /// <summary>Lets scripts reach the members of a class on its objects, and on those of classes derived from it.</summary>
    public void ExposeMembers(Type type, LuaFunction read, LuaFunction write) =>
        metatables[type] = new() { ["__index"] = read, ["__newindex"] = write, ["__eq"] = equality, ["__metatable"] = false };

    /// <summary>The object of the game that a script holds, or null.</summary>
    public object? ObjectOf(LuaValue value) => value.TryRead<ScriptObject>(out var scriptObject) ? scriptObject.Value : null;

    /// <summary>
    /// The table is a copy: a script that changes x in it does not move anything until it hands the
    /// table back.
    /// </summary>
    public static LuaValue FromVector(Vector3 vector) => new LuaTable { ["x"] = vector.X, ["y"] = vector.Y, ["z"] = vector.Z };

    /// <summary>
    /// The first matching case wins, so the order matters: bool, string and enums are IConvertible
    /// too, and a string is also IEnumerable. A long is wrapped because a double holds whole
    /// numbers exactly only up to 2^53: 9007199254740993 would become 9007199254740992.
    /// </summary>
    public LuaValue ToScript(object? value) => value switch
    {
        null => LuaValue.Nil,
        LuaValue scriptValue => scriptValue,
        bool b => b,
        string s => s,
        long id => new LuaValue(new ScriptLong(id)),
        Enum e => Convert.ToDouble(e),
        IConvertible number => number.ToDouble(null),
        IEnumerable list => ToTable(list),
        Vector2 v => new LuaTable { ["x"] = v.X, ["y"] = v.Y },
        Vector3 v => FromVector(v),
        Engine.Ui.Rect r => new LuaTable { ["x"] = r.Min.X, ["y"] = r.Min.Y, ["width"] = r.Width, ["height"] = r.Height },
        Color c => new LuaTable { ["r"] = c.R, ["g"] = c.G, ["b"] = c.B, ["a"] = c.A },
        _ => new LuaValue(new ScriptObject(value) { Metatable = MetatableOf(value.GetType()) }),
    };

    /// <summary>Turns a script's value into an argument of that type, if it fits.</summary>
    public bool TryTake(LuaValue value, Type type, out object? taken)
    {
        taken = null;
        // Comes before the switch so that a receiver of raw Lua values gets nil as well; LuaValue
        // is a value type, and the nil case would refuse it.
        if (type == typeof(LuaValue))
        {
            taken = value;
            return true;
        }

        switch (value.Type)
        {
            // Nil fits reference types and nullable ones such as int?, but not int or bool. A
            // string parameter gets an empty string instead of null.
            case LuaValueType.Nil:
                taken = type == typeof(string) ? "" : null;
                return !type.IsValueType || Nullable.GetUnderlyingType(type) is not null;
            case LuaValueType.Boolean when type == typeof(bool) || type == typeof(object):
                taken = value.Read<bool>();
                return true;
            case LuaValueType.String when type == typeof(string) || type == typeof(object):
                taken = value.Read<string>();
                return true;
            // Has to stand before the general number case, where ConvertNumber has no form for a
            // PanelKey and would give null.
            case LuaValueType.String or LuaValueType.Number when type == typeof(PanelKey):
                taken = value.TryRead<string>(out var name) ? (PanelKey)name : (PanelKey)(int)value.Read<double>();
                return true;
            case LuaValueType.Number:
                // Fractions are cut and numbers out of range are clamped: 300 as a byte gives 255,
                // and -1 as a uint gives 0.
                taken = ConvertNumber(value.Read<double>(), type);
                return taken is not null;
            case LuaValueType.Function when type == typeof(ScriptFunction):
                taken = new ScriptFunction(scripts, value.Read<LuaFunction>());
                return true;
            case LuaValueType.Function when typeof(Delegate).IsAssignableFrom(type):
                taken = ToDelegate(new(scripts, value.Read<LuaFunction>()), type);
                return taken is not null;
            case LuaValueType.Table:
                taken = FromTable(value, type);
                return taken is not null;
            case LuaValueType.UserData:
                // A wrapped long fits long or object, but not int. The object stays in taken even
                // when its type does not fit, so callers have to go by the returned bool.
                taken = value.TryRead<ScriptLong>(out var id) ? id.Value : ObjectOf(value);
                // Scripts may name an object by its transform.
                if (type == typeof(SceneObject) && taken is Transform transform)
                    taken = transform.SceneObject;
                return type.IsInstanceOfType(taken);
            default:
                return false;
        }
    }

    /// <summary>A table of a script as a value of a type; null when it has no such form.</summary>
    private object? FromTable(LuaValue value, Type type)
    {
        if (type == typeof(LuaTable))
            return value.Read<LuaTable>();
        if (type == typeof(Vector2))
            return new Vector2(ReadNumber(value, "x"), ReadNumber(value, "y"));
        if (type == typeof(Vector3))
            return new Vector3(ReadNumber(value, "x"), ReadNumber(value, "y"), ReadNumber(value, "z"));
        // A missing field reads as 0, but alpha as 1, so { r = 1 } is an opaque red.
        if (type == typeof(Color))
            return new Color(ReadNumber(value, "r"), ReadNumber(value, "g"),
                ReadNumber(value, "b"), ReadNumber(value, "a", defaultValue: 1));
        return type == typeof(object[]) ? ToArray(value.Read<LuaTable>()) : null;
    }

    private static float ReadNumber(LuaValue table, string name, float defaultValue = 0) =>
        table.Read<LuaTable>()[name].TryRead<double>(out var number) ? (float)number : defaultValue;

    /// <summary>Makes a delegate that calls a script's function; null for a type that takes more than objects.</summary>
    private static Delegate? ToDelegate(ScriptFunction function, Type type)
    {
        // One shape for each number of arguments. Binding allows a parameter of any reference type
        // where the shape takes object, but not a value type such as int, since that would need
        // boxing.
        Delegate[] shapes =
        [
            () => function.CallWith(), (object? a) => function.CallWith(a), (object? a, object? b) => function.CallWith(a, b),
        ];
        return shapes.Select(shape => Delegate.CreateDelegate(type, shape.Target, shape.Method, throwOnBindFailure: false))
            .FirstOrDefault(handler => handler is not null);
    }

    private LuaTable? MetatableOf(Type type)
    {
        if (metatables.TryGetValue(type, out var metatable))
            return metatable;
        // Searches upwards until a class has an entry, then stores the result for each class
        // passed on the way. The nearest entry is taken whole, not merged with those of classes
        // further up.
        var inherited = type.BaseType is { } above ? MetatableOf(above) : null;
        metatables[type] = inherited;
        return inherited;
    }

    /// <summary>A number as a value of a type; beyond its range it becomes the nearest one in it.</summary>
    private static object? ConvertNumber(double number, Type type) => Type.GetTypeCode(type) switch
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
        var index = 1;
        foreach (var item in list)
        {
            // Lua counts from 1. A null item stores nil but still uses up its index, so [a, null,
            // c] fills 1 and 3.
            table[index] = ToScript(item);
            index++;
        }

        return table;
    }

    private object[] ToArray(LuaTable table)
    {
        // Elements are never null: nil and whatever does not fit object, such as a nested table or
        // a function, become an empty string and keep their place.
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

    /// <summary>
    /// Set by ToScript for each new wrapper, from the metatable shared by the class.
    /// </summary>
    public LuaTable? Metatable { get; set; }

    public Span<LuaValue> UserValues => default;

    public override string ToString() => value.ToString() ?? "";
}
