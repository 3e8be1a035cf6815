using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Engine.Ui;

/// <summary>Reads view files: XML whose nodes are opened from prefabs. What is wrong in one is kept with its file and line.</summary>
public sealed partial class ViewFiles(ContentFolder content)
{
    /// <summary>The prefab that is added to all that scrolls, and shows that there is more to see.</summary>
    private const string MorePrefab = "more";

    private static readonly string[] numericKeys =
    [
        "at", "size", "width", "height", "pad", "pivot", "flex", "hug", "tall",
        "scale", "turn", "alpha", "gap", "inset", "cell", "columns", "fontsize",
    ];

    private readonly Dictionary<string, ViewNode?> views = new(StringComparer.OrdinalIgnoreCase);
    private Dictionary<string, Prefab>? prefabs;

    private sealed record Prefab(XElement Source, string File, HashSet<string> Arguments);

    public ViewFiles() : this(Singletons.Get<ContentFolder>())
    {
    }

    public List<ViewFault> Faults { get; } = [];

    public Theme Theme => field ??= new("theme.xml", Open("theme") ?? new("theme"), Faults);

    /// <summary>The sample elements of views: with what they are filled in the gallery.</summary>
    internal Dictionary<ViewNode, List<XElement>> Samples { get; } = [];

    private Dictionary<string, Prefab> Prefabs => prefabs ??= ReadPrefabs();

    /// <summary>The view of that path, or null when there is none. A broken file gives what could be read of it.</summary>
    public ViewNode? Load(string path)
    {
        if (views.TryGetValue(path, out var loaded))
            return loaded;
        if (path is "theme" or "prefabs" || !content.Has("views", path))
            return null;
        return Read(path, Open(path));
    }

    /// <summary>Takes over a view that does not lie in the folder of views.</summary>
    public ViewNode Add(string path, Stream text) => Read(path, Parse(path, () => XDocument.Load(text, LoadOptions.SetLineInfo)));

    private ViewNode Read(string path, XElement? root)
    {
        root ??= new("view");
        var file = path + ".xml";
        var view = new ViewNode("view", file, 1);
        foreach (var a in root.Attributes())
            view.Attributes[a.Name.LocalName] = a.Value;
        Check(view);
        // A twin takes the nodes of another view and names its own controller.
        if (view.Has("same") && Load(view.Get("same")) is { } twin)
        {
            foreach (var (key, value) in twin.Attributes)
                view.Attributes.TryAdd(key, value);
            view.Children.AddRange(twin.Children);
        }

        foreach (var e in root.Elements())
            if (e.Name != "sample")
                Build(e, view, [], slot: null, file);
        if (root.Elements("sample").ToList() is { Count: > 0 } samples)
        {
            // Taken out of the document, so that they don't keep all of it in memory.
            samples.Remove();
            Samples[view] = samples;
        }

        return views[path] = view;
    }

    private XElement? Open(string path) =>
        content.TryFind("views", path, out var file) ? Parse(path, () => XDocument.Load(file, LoadOptions.SetLineInfo)) : null;

    private XElement? Parse(string path, Func<XDocument> load)
    {
        try
        {
            return load().Root;
        }
        catch (Exception e) when (e is XmlException or IOException or UnauthorizedAccessException)
        {
            Faults.Add(new(path + ".xml", (e as XmlException)?.LineNumber ?? 1, e.Message));
            return null;
        }
    }

    private Dictionary<string, Prefab> ReadPrefabs()
    {
        var prefabsById = new Dictionary<string, Prefab>();
        foreach (var e in Open("prefabs")?.Elements() ?? [])
        {
            var arguments = ArgumentPattern().Matches(e.ToString()).Select(static m => m.Groups[1].Value).ToHashSet();
            arguments.UnionWith(e.Attributes().Select(static a => a.Name.LocalName));
            arguments.UnionWith(e.Descendants().Attributes("if").Select(static a => a.Value.TrimStart('!')));
            prefabsById[(string?)e.Attribute("id") ?? ""] = new(e, "prefabs.xml", arguments);
        }

        return prefabsById;
    }

    /// <summary>Adds the nodes of an element to a parent.</summary>
    /// <param name="arguments">What the use of a prefab says, for the places like "{icon}" in it.</param>
    /// <param name="slot">Adds the nodes inside that use to the place where the prefab has its slot.</param>
    private void Build(XElement e, ViewNode parent, Dictionary<string, string> arguments, Action<ViewNode>? slot, string file)
    {
        if (e.Name == "slot")
        {
            slot?.Invoke(parent);
            return;
        }

        if ((string?)e.Attribute("if") is { Length: > 0 } condition && !IsMet(condition, arguments))
            return;
        // Each repetition has its number as the argument "i", by which it also shows that it is one already.
        if (!arguments.ContainsKey("i") && int.TryParse((string?)e.Attribute("repeat"), out var count))
        {
            for (var i = 0; i < count; i++)
                Build(e, parent, new(arguments) { ["i"] = i.ToString() }, slot, file);
            return;
        }

        var node = new ViewNode(e.Name.LocalName, file, ((IXmlLineInfo)e).LineNumber);
        CopyAttributes(node, e, arguments);
        if (Prefabs.TryGetValue(node.Tag, out var prefab))
        {
            PutPrefab(prefab, node, parent, target =>
            {
                foreach (var child in e.Elements())
                    Build(child, target, arguments, slot, file);
            });
            return;
        }

        if (!ViewWords.IsElement(node.Tag))
        {
            AddFault(node, $"There is no element or prefab <{node.Tag}>");
            return;
        }

        Check(node);
        parent.Children.Add(node);
        foreach (var child in e.Elements())
            Build(child, node, arguments, slot, file);
        if (node.Tag is "scroll" or "list" && Prefabs.ContainsKey(MorePrefab))
            Build(new(MorePrefab), node, [], slot: null, file);
    }

    private static void CopyAttributes(ViewNode node, XElement element, Dictionary<string, string> arguments)
    {
        foreach (var attribute in element.Attributes().Where(static attribute => attribute.Name.LocalName is not ("if" or "repeat")))
        {
            var value = FillArguments(attribute.Value, arguments);
            // An attribute is left out when the use of the prefab does not give its argument.
            if (value.Length > 0 || !attribute.Value.Contains('{'))
                node.Attributes[attribute.Name.LocalName] = value;
        }
    }

    /// <summary>Puts a prefab in place of the node that uses it.</summary>
    private void PutPrefab(Prefab prefab, ViewNode use, ViewNode parent, Action<ViewNode> addChildren)
    {
        foreach (var key in use.Attributes.Keys)
            if (!prefab.Arguments.Contains(key) && !ViewWords.AttributesOfAnyUse.Contains(key))
                AddFault(use, $"<{use.Tag}> has no attribute '{key}'");
        var arguments = prefab.Source.Attributes().Where(static a => a.Name != "id")
            .ToDictionary(static a => a.Name.LocalName, static a => a.Value);
        foreach (var (key, value) in use.Attributes)
            arguments[key] = value;
        var countBefore = parent.Children.Count;
        if (prefab.Source.Elements().FirstOrDefault() is { } root)
            Build(root, parent, arguments, addChildren, prefab.File);
        for (var i = countBefore; i < parent.Children.Count; i++)
            foreach (var key in ViewWords.AttributesOfAnyUse)
                if (use.Attributes.TryGetValue(key, out var value))
                    parent.Children[i].Attributes[key] = value;
    }

    /// <summary>Reports attributes and values that a node cannot have.</summary>
    private void Check(ViewNode node)
    {
        // On a node with a class, further attributes are values for its fields.
        var takesAny = node.Has("controller") || node.Has("component");
        foreach (var (key, value) in node.Attributes)
            if (!takesAny && !ViewWords.HasAttribute(node.Tag, key))
                AddFault(node, $"<{node.Tag}> has no attribute '{key}'");
            else if (numericKeys.Contains(key) && value.Length > 0 && ViewNode.ReadNumbers(value).Length == 0)
                AddFault(node, $"{key}=\"{value}\" is no number");
        if (node.Has("style") && Theme.Style(node.Get("style")) is null)
            AddFault(node, $"There is no style '{node.Get("style")}' in the theme");
    }

    /// <summary>Whether a condition holds: "icon" where that argument is given, "!icon" where it is not.</summary>
    private static bool IsMet(string condition, Dictionary<string, string> arguments)
    {
        var isGiven = arguments.GetValueOrDefault(condition.TrimStart('!'), "").Length > 0;
        return condition.StartsWith('!') ? !isGiven : isGiven;
    }

    /// <summary>Replaces "{icon}" by the argument of that name. With "{icon=gem}" it is "gem" if the argument is missing.</summary>
    private static string FillArguments(string value, Dictionary<string, string> arguments) => value.Contains('{')
        ? ArgumentPattern().Replace(value, match =>
        {
            if (arguments.TryGetValue(match.Groups[1].Value, out var argument))
                return argument;
            return match.Groups[2].Success ? match.Groups[2].Value[1..] : "";
        })
        : value;

    private void AddFault(ViewNode node, string text) => Faults.Add(new(node.File, node.Line, text));

    [GeneratedRegex(@"\{(\w+)(=[^}]*)?\}")]
    private static partial Regex ArgumentPattern();
}
