using System.Reflection;
using Engine;
using Engine.Models;

namespace Battle.Tests;

/// <summary>How something that comes from a pool begins: each part of it, and what its classes know.</summary>
internal static class Looks
{
    private const BindingFlags OwnMembers = BindingFlags.Public
        | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>Moments and numbers of clocks are never the same.</summary>
    private static readonly string[] unique = ["until", "last", "clockIndex"];

    /// <param name="isAimed">It goes where others stand: places and other broken numbers don't count.</param>
    public static Dictionary<string, string> Of(SceneObject root, bool isAimed = false)
    {
        var look = new Dictionary<string, string>();
        Add(look, "", root, isAimed);
        return look;
    }

    private static void Add(Dictionary<string, string> look, string path, SceneObject part, bool isAimed)
    {
        var at = part.Transform;
        look[path] = $"{part.ActiveSelf} {part.Hidden} {(isAimed ? "" : $"{at.LocalPosition:F2} {at.LocalRotation} {at.LocalScale:F2}")}";
        foreach (var component in part.Components)
            if (component is Figure figure)
                look[path + " figure"] = $"{figure.Alpha:F2} {figure.Tint} {figure.Overlay}";
            else if (component is Collider collider)
                look[$"{path} {component.GetType().Name}"] = $"{collider.Enabled}";
            else
                for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
                    foreach (var field in type.GetFields(OwnMembers)
                        .Where(static field =>
                            !Array.Exists(unique, word => field.Name.Contains(word, StringComparison.OrdinalIgnoreCase))))
                        if (field.GetValue(component) is (int or long or bool or float or Enum) and var value
                            && !(isAimed && value is float))
                            look[$"{path} {type.Name}.{field.Name}"] = $"{value}";
        for (var i = 0; i < at.ChildCount; i++)
            Add(look, $"{path}/{i}{at.GetChild(i).SceneObject.Name}", at.GetChild(i).SceneObject, isAimed);
    }
}
