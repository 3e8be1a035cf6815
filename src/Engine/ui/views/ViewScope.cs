using System.Globalization;

namespace Engine.Ui;

/// <summary>
/// Marks a field that a view fills: with the node of the same name, or with the attribute of that name on the class's own
/// node. A list takes the nodes "name[0]", "name[1]" ...
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ViewAttribute : Attribute
{
    /// <summary>Whether the view may lack the node.</summary>
    [ForScripts]
    public bool Optional { get; set; }
}

/// <summary>The named nodes that belong to one controller of a view, and what it missed among them.</summary>
public sealed class ViewScope(Component? owner, ViewNode source, ViewScope? outer, bool isController)
{
    private readonly Dictionary<string, SceneObject> nodes = [];
    private readonly Dictionary<string, int> unusedLines = [];
    private readonly List<string> missingNames = [];

    /// <summary>How many nodes have been put into fields.</summary>
    private int boundCount;

    internal ViewScope? Outer => outer;

    /// <summary>The node of that name as the wanted kind of component; null when the view lacks it.</summary>
    public T Node<T>(string name, bool optional = false) where T : class
    {
        var node = Find(name) ?? FindShort(name);
        unusedLines.Remove(name);
        if (node is not null && ConvertTo<T>(node) is { } wanted)
        {
            boundCount++;
            return wanted;
        }

        if (!optional)
            missingNames.Add(node is null ? name : $"{name} (the node has no {typeof(T).Name})");
        return null!;
    }

    /// <summary>The nodes "name[0]", "name[1]" and so on.</summary>
    public List<T> Nodes<T>(string name, bool optional = false) where T : class
    {
        var found = new List<T>();
        while (Find($"{name}[{found.Count}]") is { } node && ConvertTo<T>(node) is { } wanted)
        {
            unusedLines.Remove($"{name}[{found.Count}]");
            found.Add(wanted);
        }

        boundCount += found.Count;
        if (found.Count == 0 && !optional)
            missingNames.Add(name + "[0]");
        return found;
    }

    /// <summary>A value from an attribute of the class's own node, or the one that the field has.</summary>
    public T Value<T>(string name, T fallback) where T : IParsable<T>
    {
        if (!source.Attributes.TryGetValue(name, out var text))
            return fallback;
        if (T.TryParse(text, CultureInfo.InvariantCulture, out var value))
            return value;
        missingNames.Add($"{name} (\"{text}\" is no {typeof(T).Name})");
        return fallback;
    }

    internal void Add(string name, SceneObject node, int line)
    {
        nodes[name] = node;
        unusedLines[name] = line;
    }

    /// <summary>Fills the fields of its class. Returns one fault that names all that is wrong, or null.</summary>
    internal ViewFault? Bind()
    {
        if (owner is null)
            return null;
        owner.BindView(this);
        if (missingNames.Count == 0)
            return null;
        var text = $"{owner.GetType().Name} at {owner.SceneObject.Path}: {boundCount} bound; MISSING {string.Join(", ", missingNames)}";
        if (unusedLines.Count > 0)
            text += $"; named but no field: {string.Join(", ", unusedLines.Select(static u => $"{u.Key} line {u.Value}"))}";
        return new(source.File, source.Line, text);
    }

    private SceneObject? Find(string name) => nodes.GetValueOrDefault(name) ?? (isController ? null : owner?.SceneObject.FindDeep(name));

    /// <summary>A field "IconImg" or "IconImage" also takes the node "Icon".</summary>
    private SceneObject? FindShort(string name)
    {
        if (name.EndsWith("Img"))
            return Find(name[..^3]);
        return name.EndsWith("Image") ? Find(name[..^5]) : null;
    }

    private static T? ConvertTo<T>(SceneObject node) where T : class => node as T ?? node.Transform as T ?? node.GetComponent<T>();
}
