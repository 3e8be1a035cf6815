using System.Reflection;
using Engine;
using Engine.Models;
using Game.Battle;

namespace Battle.Tests;

/// <summary>How something that comes from a pool begins: each part of it, and the numbers of its classes.</summary>
internal static class Looks
{
    public static Dictionary<string, string> Of(SceneObject thing)
    {
        var look = new Dictionary<string, string>();
        Add(look, "", thing);
        return look;
    }

    /// <summary>What is not as it was, a line each.</summary>
    public static IEnumerable<string> Differences(string name, Dictionary<string, string> first, Dictionary<string, string> second) =>
        FighterLook.Differences(name, first, second);

    private static void Add(Dictionary<string, string> look, string path, SceneObject part)
    {
        var at = part.Transform;
        look[path] = $"{part.ActiveSelf} {part.Hidden} {at.LocalPosition:F2} {at.LocalRotation:F2} {at.LocalScale:F2}";
        if (part.GetComponent<Figure>() is { } figure)
            look[path + " figure"] = $"{figure.Alpha} {figure.Tint} {figure.Overlay}";
        foreach (var component in part.Components)
            if (component is Collider { Enabled: var answers })
                look[$"{path} {component.GetType().Name}"] = $"{answers}";
        for (var i = 0; i < at.ChildCount; i++)
            Add(look, $"{path}/{i}{at.GetChild(i).SceneObject.Name}", at.GetChild(i).SceneObject);
    }
}
