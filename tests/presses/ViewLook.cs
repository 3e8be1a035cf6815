using Engine;

namespace Presses;

/// <summary>What is seen of a window or page, by the places of its parts.</summary>
public sealed class ViewLook
{
    private readonly Dictionary<string, string> parts = [];
    private readonly Func<SceneObject, bool> isLeftOut;
    private readonly Func<Component, string?> describe;

    /// <param name="isLeftOut">What may change, with all that belongs to it.</param>
    /// <param name="describe">What is seen of a component; null for nothing.</param>
    public ViewLook(SceneObject view, Func<SceneObject, bool> isLeftOut, Func<Component, string?> describe)
    {
        this.isLeftOut = isLeftOut;
        this.describe = describe;
        if (view.Exists())
            Add("", view);
    }

    /// <summary>Its parts, a line each.</summary>
    public IEnumerable<string> Lines => parts.Select(static part => $"{part.Key}: {part.Value}");

    /// <summary>What differs in another one, a line each.</summary>
    public IEnumerable<string> ChangesTo(ViewLook other) =>
        from path in parts.Keys.Union(other.parts.Keys)
        let here = parts.GetValueOrDefault(path)
        let there = other.parts.GetValueOrDefault(path)
        where here != there
        select $"{path}: {here ?? "nothing"} -> {there ?? "nothing"}";

    private void Add(string path, SceneObject node)
    {
        if (!node.ActiveSelf || isLeftOut(node))
            return;
        var seen = node.Components.ToArray().Select(describe).OfType<string>().ToList();
        if (seen.Count > 0)
            parts[path] = string.Concat(seen);
        for (var i = 0; i < node.Transform.ChildCount; i++)
            Add($"{path}/{i}{node.Transform.GetChild(i).SceneObject.Name}", node.Transform.GetChild(i).SceneObject);
    }
}
