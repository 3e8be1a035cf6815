using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Engine.Models;

/// <summary>
/// Sets fields and properties of components from the text of a recipe. An object or another component is named by its node.
/// </summary>
internal static class ComponentFields
{
    private const BindingFlags AnyMember = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.IgnoreCase;

    /// <summary>Sets one field. Returns what is wrong with it, or null.</summary>
    public static string? Set(Component component, string name, string text, SceneObject root)
    {
        var type = component.GetType();
        var member = (MemberInfo?)type.GetProperty(name, AnyMember) ?? type.GetField(name, AnyMember);
        var memberType = member is PropertyInfo { CanWrite: true } writable ? writable.PropertyType : (member as FieldInfo)?.FieldType;
        if (memberType is null)
            return $"{type.Name} has no field '{name}'";
        try
        {
            var value = ReadValue(memberType, text, root);
            if (member is PropertyInfo property)
                property.SetValue(component, value);
            else
                ((FieldInfo)member!).SetValue(component, value);
            return null;
        }
        catch (FormatException e)
        {
            return $"{type.Name}.{name}: {e.Message}";
        }
    }

    private static object ReadValue(Type type, string text, SceneObject root)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;
        if (type == typeof(float))
            return NodeFields.ReadNumber(text);
        if (type == typeof(int))
            return NodeFields.ReadWhole(text);
        if (type == typeof(bool))
            return ReadBool(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var member)
                ? member!
                : throw new FormatException($"{type.Name} has no '{text}'");
        if (type == typeof(Vector3))
            return NodeFields.ReadVector(text);
        if (type == typeof(Color))
            return Color.TryParse("#" + text, out var color) ? color : throw new FormatException($"'{text}' is not RRGGBB or RRGGBBAA");
        if (type == typeof(Material))
            return root.GetComponent<Figure>()?.Materials.FirstOrDefault(m => m.Name == text)
                ?? throw new FormatException($"there is no material '{text}'");
        if (type == typeof(SceneObject))
            return FindNode(text, root);
        if (type == typeof(Transform))
            return FindNode(text, root).Transform;
        if (typeof(Component).IsAssignableFrom(type))
            return FindNode(text, root).Components.FirstOrDefault(type.IsInstanceOfType)
                ?? throw new FormatException($"'{text}' has no {type.Name} yet");
        if (type.IsArray || (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)))
            return ReadList(type, text, root);
        throw new FormatException($"a {type.Name} cannot be written in a recipe");
    }

    private static bool ReadBool(string text) => text switch
    {
        "true" or "1" => true,
        "false" or "0" => false,
        _ => throw new FormatException($"'{text}' is neither true nor false"),
    };

    private static object ReadList(Type type, string text, SceneObject root)
    {
        var elementType = type.GetElementType() ?? type.GetGenericArguments()[0];
        // Vectors contain commas of their own, so their lists are split at semicolons.
        var values = text.Split(elementType == typeof(Vector3) ? ';' : ',').Select(part => ReadValue(elementType, part, root)).ToList();
        var array = Array.CreateInstance(elementType, values.Count);
        ((ICollection)values).CopyTo(array, 0);
        return type.IsArray ? array : MakeList(type, array);
    }

    private static object MakeList(Type type, Array array) =>
        type.GetConstructor([typeof(IEnumerable<>).MakeGenericType(type.GetGenericArguments())])!.Invoke([array]);

    private static SceneObject FindNode(string name, SceneObject root)
    {
        if (name == root.Name || name == "root")
            return root;
        return root.FindDeep(name) ?? throw new FormatException($"there is no node '{name}'");
    }
}
