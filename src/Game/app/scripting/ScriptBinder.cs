using System.Reflection;
using System.Runtime.ExceptionServices;
using Lua;

namespace Game.App;

/// <summary>
/// Offers classes to scripts: a class becomes a table of its public methods, properties and fields, and its objects have them too.
/// Overloads are told apart by the number of arguments, then by their kinds. Objects of classes that are not offered can be passed
/// on, but have nothing. Members are looked up when a script first names them, so that a class costs nothing until it is used.
/// </summary>
public sealed class ScriptBinder(ScriptState scripts)
{
    private const BindingFlags OfferedMembers = BindingFlags.Public
        | BindingFlags.Static | BindingFlags.Instance | BindingFlags.FlattenHierarchy;

    private readonly ScriptValues values = scripts.Values;

    /// <summary>Offers a class under its full name, such as LuaInterfaces.BaseInterface.</summary>
    public LuaTable Bind(Type type)
    {
        var table = new LuaTable();
        var functions = new Dictionary<string, LuaFunction>();
        var read = new LuaFunction("__index",
            (call, _) => new(call.Return(Read(type, functions, call.GetArgument(0), call.GetArgument(1)))));
        var write = new LuaFunction("__newindex", (call, _) => new(Write(type, call)));
        table.Metatable = new() { ["__index"] = read, ["__newindex"] = write, ["__metatable"] = false };
        values.ExposeMembers(type, read, write);
        AddTable(type.FullName!, table);
        return table;
    }

    /// <summary>Offers a class under a short name as well.</summary>
    public void Bind(Type type, string name) => scripts.Globals[name] = Bind(type);

    /// <summary>Makes a table known under a name with dots: each part before the last is a table that holds the next one.</summary>
    private void AddTable(string path, LuaTable table)
    {
        var holder = scripts.Globals;
        var names = path.Split('.', '+');
        foreach (var name in names[..^1])
        {
            if (!holder[name].TryRead<LuaTable>(out var inner))
            {
                inner = new();
                holder[name] = inner;
            }

            holder = inner;
        }

        holder[names[^1]] = table;
    }

    private LuaValue Read(Type type, Dictionary<string, LuaFunction> functions, LuaValue owner, LuaValue key)
    {
        if (!key.TryRead<string>(out var name))
            return LuaValue.Nil;
        if (functions.TryGetValue(name, out var cached))
            return cached;
        var members = FindMembers(type, name);
        if (members is [MethodInfo, ..])
        {
            var function = MakeFunction($"{type.Name}.{name}", [.. members.OfType<MethodInfo>().Select(method => new Overload(method))]);
            functions[name] = function;
            return function;
        }

        var target = values.ObjectOf(owner);
        return members switch
        {
            [PropertyInfo { CanRead: true } property, ..] when target is not null || property.GetMethod!.IsStatic =>
                values.ToScript(property.GetValue(target)),
            [FieldInfo field, ..] when target is not null || field.IsStatic => values.ToScript(field.GetValue(target)),
            _ => LuaValue.Nil,
        };
    }

    private int Write(Type type, LuaFunctionExecutionContext call)
    {
        var target = values.ObjectOf(call.GetArgument(0));
        var name = call.GetArgument(1).ToString();
        switch (FindMembers(type, name))
        {
            case [PropertyInfo { SetMethod: { IsPublic: true } setter } property, ..] when (target is not null || setter.IsStatic)
                && values.TryTake(call.GetArgument(2), property.PropertyType, out var value):
                property.SetValue(target, value);
                break;
            case [FieldInfo { IsInitOnly: false, IsLiteral: false } field, ..] when (target is not null || field.IsStatic)
                && values.TryTake(call.GetArgument(2), field.FieldType, out var value):
                field.SetValue(target, value);
                break;
            default:
                throw new LuaRuntimeException(call.State, $"{type.Name}.{name} does not take this value", 1);
        }

        return call.Return();
    }

    /// <summary>
    /// The members of a name that a class and its bases have, its own first. Those that every object of .NET has are left out.
    /// </summary>
    private static MemberInfo[] FindMembers(Type type, string name) =>
    [
        .. type.GetMember(name, MemberTypes.Method | MemberTypes.Property | MemberTypes.Field, OfferedMembers)
            .Where(member => member.DeclaringType != typeof(object) && member is not MethodInfo { IsGenericMethod: true }
                && member is not PropertyInfo { GetMethod: null or { IsPublic: false } })
            .OrderBy(member => member.DeclaringType == type ? 0 : 1),
    ];

    private LuaFunction MakeFunction(string name, Overload[] overloads) => new(name, (call, _) =>
    {
        foreach (var overload in overloads)
            if (overload.TryTake(values, call.Arguments, out var target, out var args))
                return new(call.Return(overload.Invoke(values, target, args)));
        throw new LuaRuntimeException(call.State, "invalid arguments to method: " + name, 1);
    });

    /// <summary>One of the methods that share a name.</summary>
    private sealed class Overload(MethodInfo method)
    {
        private readonly ParameterInfo[] parameters = method.GetParameters();
        private readonly MethodInvoker invoker = MethodInvoker.Create(method);

        /// <summary>Turns the values of a script into arguments; false when they do not fit this overload.</summary>
        public bool TryTake(ScriptValues values, ReadOnlySpan<LuaValue> scriptArguments, out object? target, out object?[] args)
        {
            target = null;
            args = [];
            if (!method.IsStatic)
            {
                if (scriptArguments.Length == 0 || !values.TryTake(scriptArguments[0], method.DeclaringType!, out target) || target is null)
                    return false;
                scriptArguments = scriptArguments[1..];
            }

            if (scriptArguments.Length > parameters.Length)
                return false;
            args = new object?[parameters.Length];
            for (var i = 0; i < args.Length; i++)
            {
                var isTaken = i < scriptArguments.Length
                    ? values.TryTake(scriptArguments[i], ValueTypeOf(parameters[i]), out args[i])
                    : TryDefault(parameters[i], out args[i]);
                if (!isTaken)
                    return false;
            }

            return true;
        }

        /// <summary>Calls the method. Returns its result, and behind it the arguments that the method may have changed.</summary>
        public LuaValue[] Invoke(ScriptValues values, object? target, object?[] args)
        {
            var result = Invoke(target, args);
            return
            [
                .. method.ReturnType == typeof(void) ? [] : new[] { values.ToScript(result) },
                .. args.Where((_, i) => parameters[i].ParameterType.IsByRef).Select(values.ToScript),
            ];
        }

        private object? Invoke(object? target, object?[] args)
        {
            try
            {
                return invoker.Invoke(target, args.AsSpan());
            }
            catch (TargetInvocationException e)
            {
                ExceptionDispatchInfo.Throw(e.InnerException!);
                throw;
            }
        }

        private static Type ValueTypeOf(ParameterInfo parameter) =>
            parameter.ParameterType.IsByRef ? parameter.ParameterType.GetElementType()! : parameter.ParameterType;

        private static bool TryDefault(ParameterInfo parameter, out object? value)
        {
            value = parameter.HasDefaultValue ? parameter.DefaultValue : null;
            return parameter.HasDefaultValue;
        }
    }
}
