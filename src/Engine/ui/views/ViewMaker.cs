namespace Engine.Ui;

/// <summary>Makes the scene objects of a view, gives them their components and fills the fields of its classes.</summary>
internal sealed partial class ViewMaker(ViewFiles files, Sprites sprites, bool usesSamples)
{
    private readonly List<ViewScope> scopes = [];

    /// <summary>Nodes that the classes of the view look for, and that it lacks.</summary>
    public List<ViewFault> Faults { get; } = [];

    /// <summary>Classes that the view names, but that do not exist.</summary>
    public List<string> UnknownClasses { get; } = [];

    public SceneObject Make(ViewNode view, string name, bool active = true)
    {
        var root = new SceneObject(name, new RectTransform());
        // The root stays inactive until all fields are filled, so that nothing wakes before.
        root.SetActive(false);
        FillNode(view, root, scope: null, toggle: null);
        // A further copy of a row needs the component that tells the group around it how to place the row.
        if (view.Tag != "view" && !view.Has("dock"))
            AddLayoutItem(view, root);
        foreach (var scope in scopes)
            if (scope.Bind() is { } fault)
                Faults.Add(fault);
        root.SetActive(active);
        return root;
    }

    /// <summary>Gives an object what its node says: place, picture, classes and children.</summary>
    private void FillNode(ViewNode node, SceneObject sceneObject, ViewScope? scope, Toggle? toggle)
    {
        var rect = (RectTransform)sceneObject.Transform;
        sceneObject.Template = new ViewTemplate(files, sprites, node, usesSamples);
        ViewPlace.Apply(node, rect);
        AddGraphic(node, sceneObject);
        var inner = AddClasses(node, sceneObject, scope);
        if (sceneObject.GetComponent<Toggle>() is { } ownToggle)
        {
            toggle = ownToggle;
            ownToggle.SetQuietly(node.Get("state") == "on");
        }

        if (toggle is not null)
            AddToggleLooks(node, sceneObject, toggle);
        AddGroups(node, sceneObject);
        foreach (var child in node.Children)
            AddChild(child, node, sceneObject, inner, toggle);
        if (node.Tag is "scroll" or "list")
            AddScroll(node, sceneObject);
        if (node.Has("hug"))
            AddFit<HugLayout>(node, sceneObject, "hug");
        if (node.Has("tall"))
            AddFit<TallLayout>(node, sceneObject, "tall");
    }

    private void AddChild(ViewNode child, ViewNode parent, SceneObject sceneObject, ViewScope? scope, Toggle? toggle)
    {
        var childObject = new SceneObject(child.Name, new RectTransform(), sceneObject);
        if (IsHidden(child))
            childObject.SetActive(false);
        if (child.Has("name"))
            AddName(child, childObject, scope);
        FillNode(child, childObject, scope, toggle);
        if (parent.Tag is "row" or "column" or "grid")
            AddLayoutItem(child, childObject);
        else if (child.Tag == "text" && !child.Has("dock") && ((RectTransform)childObject.Transform).SizeDelta.X == 0)
            AddFit<HugLayout>(child, childObject, "hug");
    }

    private bool IsHidden(ViewNode node) => node.Get("hidden") switch
    {
        "yes" or "1" => true,
        "preview" => !usesSamples,
        _ => false,
    };

    /// <summary>Gives a node to the class that has a field of its name; each ^ before the name leads to the next class outside.</summary>
    private static void AddName(ViewNode node, SceneObject sceneObject, ViewScope? scope)
    {
        var name = node.Get("name");
        for (; name.StartsWith('^'); name = name[1..])
            scope = scope?.Outer;
        scope?.Add(name, sceneObject, node.Line);
    }

    /// <summary>Adds the classes that a node names. Returns the scope to which the names below the node belong.</summary>
    private ViewScope? AddClasses(ViewNode node, SceneObject sceneObject, ViewScope? scope)
    {
        foreach (var name in node.Get("component").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (AddClass(name, sceneObject) is { } component)
                scopes.Add(new(component, node, scope, isController: false));
        if (!node.Has("controller"))
            return scope;
        // If the class does not exist, its names belong to nobody: they are not those of the controller around it.
        var inner = new ViewScope(AddClass(node.Get("controller"), sceneObject), node, scope, isController: true);
        scopes.Add(inner);
        return inner;
    }

    private Component? AddClass(string name, SceneObject sceneObject)
    {
        if (Component.Create(name) is { } component)
            return sceneObject.AddComponent(component);
        UnknownClasses.Add(name);
        return null;
    }
}
