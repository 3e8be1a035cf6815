using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Game.Battle;
using Step = Game.Battle.ActionBasic.ActionBase;

namespace Ordeals;

/// <summary>Reads from a script at which of its steps it is, however deep that lies in others.</summary>
public static class Plan
{
    private const BindingFlags DeclaredMembers = BindingFlags.Instance
        | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, FieldInfo[]> parts = [];

    /// <summary>The way to the step that has its turn; empty between two of them.</summary>
    public static string Read(AIBase script) => Read(script, "");

    private static string Read(object at, string path)
    {
        foreach (var field in PartsOf(at.GetType()))
        {
            var part = field.GetValue(at);
            if (part is Step { IsRunning: true } step)
                return Read(step, $"{path} {step.GetType().Name}");
            if (part is not IList steps)
                continue;
            for (var i = 0; i < steps.Count; i++)
                if ((steps[i] is ITuple pair ? pair[pair.Length - 1] : steps[i]) is Step { IsRunning: true } running)
                    return Read(running, $"{path} {i}:{running.GetType().Name}");
        }

        return path;
    }

    /// <summary>The fields that hold steps, but for the one that remembers the last.</summary>
    private static FieldInfo[] PartsOf(Type type)
    {
        if (parts.TryGetValue(type, out var fields))
            return fields;
        var found = new List<FieldInfo>();
        for (var part = type; part is not null; part = part.BaseType)
            found.AddRange(part.GetFields(DeclaredMembers)
                .Where(static field => !field.Name.Contains("update_action") && Holds(field.FieldType)));
        return parts[type] = [.. found];
    }

    private static bool Holds(Type type) => type.IsAssignableTo(typeof(Step))
        || (type.IsGenericType && Array.Exists(type.GetGenericArguments(), Holds) && !type.IsAssignableTo(typeof(Delegate)));
}
