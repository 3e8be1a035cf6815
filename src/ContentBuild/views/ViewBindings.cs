using System.Reflection;
using Engine;
using Engine.Ui;
using Game.Ui;

namespace ContentBuild;

/// <summary>
/// Compares the names in views with the fields of the classes that sit on them: each field needs a node, each name a field.
/// </summary>
internal sealed class ViewBindings
{
    private readonly Dictionary<string, Type> classes = Programs.Names.Select(Assembly.Load).SelectMany(static a => a.GetTypes())
        .Where(static t => t.IsSubclassOf(typeof(Component)) && !t.IsAbstract && !t.IsGenericType)
        .DistinctBy(static t => t.Name).ToDictionary(static t => t.Name);

    private sealed record Scope(ViewNode Source, Type? Class, Scope? Outer)
    {
        public Dictionary<string, ViewNode> Names { get; } = [];
    }

    public IEnumerable<ViewFault> Check(ViewNode view)
    {
        var scopes = new List<Scope>();
        var faults = new List<ViewFault>();
        CollectScopes(view, scope: null, scopes, faults);
        foreach (var scope in scopes)
            if (scope.Class is { } type)
                Compare(scope, type, faults);
        return faults;
    }

    /// <summary>Finds windows without a view, and views that don't name their window as the controller.</summary>
    public IEnumerable<ViewFault> CheckWindows(ViewFiles files)
    {
        foreach (var type in classes.Values)
        {
            if (type.GetCustomAttribute<WindowAttribute>()?.View is not { } path)
                continue;
            if (files.Load("UIPanel/" + path) is not { } view)
                yield return new($"UIPanel/{path}.xml", 1, $"There is no such view, but {type.Name} is a window with it");
            else if (view.Get("controller") != type.Name)
                yield return new(view.File, 1, $"The window {type.Name} has this view: write <view controller=\"{type.Name}\">");
        }
    }

    /// <summary>Finds fields without a node, and names without a field.</summary>
    private static void Compare(Scope scope, Type type, List<ViewFault> faults)
    {
        var fields = ViewFields(type).ToDictionary(static f => f.Name, static f => f.Optional);
        foreach (var (field, isOptional) in fields)
            if (!isOptional && !PossibleNames(field).Any(scope.Names.ContainsKey))
                faults.Add(new(scope.Source.File, scope.Source.Line, $"{type.Name} looks for '{field}', which no node here is called"));
        var spellings = fields.Keys.SelectMany(PossibleNames).ToHashSet();
        foreach (var (name, node) in scope.Names)
        {
            if (spellings.Contains(name) || spellings.Contains(name.Split('[')[0] + "[0]"))
                continue;
            // A prefab's node gets its name from the view that uses it.
            var source = node.File == "prefabs.xml" ? scope.Source : node;
            faults.Add(new(source.File, source.Line, $"{type.Name} has no field '{name}'; what is found by path is written id"));
        }
    }

    /// <summary>Collects the scopes of a view and the names in them.</summary>
    private void CollectScopes(ViewNode node, Scope? scope, List<Scope> scopes, List<ViewFault> faults)
    {
        CheckComponents(node, faults);
        CheckValues(node, faults);
        if (node.Has("controller"))
        {
            scope = new(node, classes.GetValueOrDefault(node.Get("controller")), scope);
            scopes.Add(scope);
        }

        foreach (var child in node.Children)
        {
            if (child.Has("name"))
            {
                // Each ^ leads to the next scope outside.
                var name = child.Get("name");
                var owner = scope;
                while (name.StartsWith('^'))
                {
                    owner = owner?.Outer;
                    name = name[1..];
                }

                owner?.Names.TryAdd(name, child);
            }

            CollectScopes(child, scope, scopes, faults);
        }
    }

    private void CheckComponents(ViewNode node, List<ViewFault> faults)
    {
        foreach (var name in node.Get("component").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (classes.TryGetValue(name, out var type))
                foreach (var (field, isOptional) in ViewFields(type))
                    if (!isOptional && !node.All().Skip(1).Any(n => n.Name == field))
                        faults.Add(new(node.File, node.Line, $"{name} looks for '{field}' below its node"));
    }

    /// <summary>Finds attributes that neither the element nor a class on it reads.</summary>
    private void CheckValues(ViewNode node, List<ViewFault> faults)
    {
        var types = $"{node.Get("component")} {node.Get("controller")}".Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(classes.GetValueOrDefault).ToList();
        if (types.Count == 0 || types.Contains(null))
            return;
        var values = types.SelectMany(static type => ViewMembers(type!)).Where(static member => IsValue(member.Content))
            .Select(static member => member.Name).ToHashSet();
        foreach (var key in node.Attributes.Keys)
            if (!ViewWords.HasAttribute(node.Tag, key) && !values.Contains(key))
                faults.Add(new(node.File, node.Line, $"<{node.Tag}> ignores '{key}', and so do its classes"));
    }

    /// <summary>The fields that a view fills with its nodes. Those for texts and numbers are filled from attributes.</summary>
    private static IEnumerable<(string Name, bool Optional)> ViewFields(Type type) =>
        from member in ViewMembers(type)
        where !IsValue(member.Content)
        let isList = member.Content.IsArray || member.Content.IsGenericType
        select (isList ? member.Name + "[0]" : member.Name, member.IsOptional);

    private static bool IsValue(Type content) => content.IsValueType || content == typeof(string);

    private static IEnumerable<(string Name, Type Content, bool IsOptional)> ViewMembers(Type type)
    {
        const BindingFlags OwnMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var level = type; level is not null && level != typeof(Component); level = level.BaseType)
            foreach (var member in level.GetMembers(OwnMembers))
            {
                if (member.GetCustomAttribute<ViewAttribute>() is not { } attribute)
                    continue;
                var content = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
                yield return (member.Name, content, attribute.Optional);
            }
    }

    /// <summary>The names that a node may have for a field: that of a picture can leave out its ending "Img" or "Image".</summary>
    private static IEnumerable<string> PossibleNames(string field)
    {
        if (field.EndsWith("Img"))
            return [field, field[..^3]];
        return field.EndsWith("Image") ? [field, field[..^5]] : [field];
    }
}
