using System.Reflection;
using System.Runtime.ExceptionServices;
using Lua;

namespace Game.App;

/// <summary>
/// Offers classes to scripts: a class becomes a table of its public methods. Overloads are told apart by the number of arguments,
/// then by their kinds. Objects of classes that are not offered can be passed on, but have no methods.
/// </summary>
public sealed class ScriptBinder(ScriptState scripts)
{
    private readonly ScriptValues values = scripts.Values;

    /// <summary>Offers a class under its full name, such as LuaInterfaces.BaseInterface.</summary>
    public LuaTable Bind(Type type)
    {
        var table = new LuaTable();
        foreach (var methods in type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Where(m => !m.IsSpecialName && !m.IsGenericMethod).GroupBy(m => m.Name))
            table[methods.Key] = Function($"{type.Name}.{methods.Key}", [.. methods.Select(m => new Overload(m))]);
        values.Offer(type, table);
        Put(type.FullName!, table);
        return table;
    }

    private void Put(string path, LuaTable table)
    {
        var place = scripts.Globals;
        var names = path.Split('.');
        foreach (var name in names[..^1])
        {
            if (!place[name].TryRead<LuaTable>(out var inner))
                place[name] = inner = new();
            place = inner;
        }

        place[names[^1]] = table;
    }

    private LuaFunction Function(string name, Overload[] overloads) => new(name, (call, _) =>
    {
        foreach (var overload in overloads)
            if (overload.TryTake(values, call.Arguments, out var target, out var args))
                return new(overload.HasResult ? call.Return(values.ToScript(overload.Invoke(target, args))) : Nothing(overload, target, args, call));
        throw new LuaRuntimeException(call.State, "invalid arguments to method: " + name, 1);
    });

    private static int Nothing(Overload overload, object? target, object?[] args, LuaFunctionExecutionContext call)
    {
        overload.Invoke(target, args);
        return call.Return();
    }

    private sealed class Overload(MethodInfo method)
    {
        private readonly ParameterInfo[] parameters = method.GetParameters();
        private readonly MethodInvoker invoker = MethodInvoker.Create(method);

        public bool HasResult => method.ReturnType != typeof(void);

        public bool TryTake(ScriptValues values, ReadOnlySpan<LuaValue> given, out object? target, out object?[] args)
        {
            (target, args) = (null, []);
            if (!method.IsStatic)
            {
                if (given.Length == 0 || !values.TryTake(given[0], method.DeclaringType!, out target) || target is null)
                    return false;
                given = given[1..];
            }

            if (given.Length > parameters.Length)
                return false;
            args = new object?[parameters.Length];
            for (var i = 0; i < args.Length; i++)
                if (i < given.Length ? !values.TryTake(given[i], parameters[i].ParameterType, out args[i]) : !TryDefault(parameters[i], out args[i]))
                    return false;
            return true;
        }

        public object? Invoke(object? target, object?[] args)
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

        private static bool TryDefault(ParameterInfo parameter, out object? value)
        {
            value = parameter.HasDefaultValue ? parameter.DefaultValue : null;
            return parameter.HasDefaultValue;
        }
    }
}
