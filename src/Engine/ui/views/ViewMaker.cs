namespace Engine.Ui;

/// <summary>Makes the scene objects of a view, gives them their components and fills the fields of its classes.</summary>
internal sealed partial class ViewMaker(ViewFiles files, Sprites sprites, bool samples)
{
    private readonly List<ViewScope> scopes = [];

    /// <summary>What the classes of the view missed in it.</summary>
    public List<ViewFault> Faults { get; } = [];

    /// <summary>Classes that the view names and nobody has written.</summary>
    public List<string> UnknownClasses { get; } = [];

    public SceneObject Make(ViewNode view, string name, bool active = true)
    {
        var root = new SceneObject(name, new RectTransform());
        // Nothing wakes before all fields are filled.
        root.SetActive(false);
        Dress(view, root, null, null);
        // A row that is copied into a group tells it what the first one did.
        if (view.Tag != "view" && !view.Has("dock"))
            AddItem(view, root);
        foreach (var scope in scopes)
            if (scope.Bind() is { } fault)
                Faults.Add(fault);
        root.SetActive(active);
        return root;
    }

    private void Dress(ViewNode node, SceneObject sceneObject, ViewScope? scope, Toggle? toggle)
    {
        var rect = (RectTransform)sceneObject.Transform;
        sceneObject.Template = new ViewTemplate(files, sprites, node, samples);
        ViewPlace.Apply(node, rect);
        AddGraphic(node, sceneObject);
        var inner = AddClasses(node, sceneObject, scope);
        if (sceneObject.GetComponent<Toggle>() is { } ownToggle)
        {
            toggle = ownToggle;
            ownToggle.SetQuietly(node.Get("state") == "on");
        }

        if (toggle is not null)
            AddLooks(node, sceneObject, toggle);
        AddGroups(node, sceneObject);
        foreach (var child in node.Children)
        {
            var made = new SceneObject(child.Name, new RectTransform(), sceneObject);
            if (IsHidden(child))
                made.SetActive(false);
            if (child.Has("name"))
                Name(child, made, inner);
            Dress(child, made, inner, toggle);
            if (node.Tag is "row" or "column" or "grid")
                AddItem(child, made);
            else if (child.Tag == "text" && !child.Has("dock") && ((RectTransform)made.Transform).SizeDelta.X == 0)
                AddFit<HugLayout>(child, made, "hug");
        }

        if (node.Tag is "scroll" or "list")
            AddScroll(node, sceneObject);
        if (node.Has("hug"))
            AddFit<HugLayout>(node, sceneObject, "hug");
        if (node.Has("tall"))
            AddFit<TallLayout>(node, sceneObject, "tall");
    }

    private bool IsHidden(ViewNode node) => node.Get("hidden") is "yes" or "1" || node.Get("hidden") == "preview" && !samples;

    private static void Name(ViewNode node, SceneObject made, ViewScope? scope)
    {
        var name = node.Get("name");
        for (; name.StartsWith('^'); name = name[1..])
            scope = scope?.Outer;
        scope?.Add(name, made, node.Line);
    }

    private ViewScope? AddClasses(ViewNode node, SceneObject sceneObject, ViewScope? scope)
    {
        foreach (var name in node.Get("component").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (AddClass(name, sceneObject) is { } component)
                scopes.Add(new(component, node, scope, isController: false));
        if (!node.Has("controller"))
            return scope;
        // Without its class the names are nobody's: they are not those of the controller around it.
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
