using System.Numerics;

namespace Engine.Ui;

/// <summary>Makes the scene objects of a view, gives them their components and fills the fields of its classes.</summary>
internal sealed class ViewMaker(ViewFiles files, Sprites sprites, bool samples)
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
        foreach (var scope in scopes)
            if (scope.Bind() is { } fault)
                Faults.Add(fault);
        root.SetActive(active);
        return root;
    }

    private void Dress(ViewNode node, SceneObject thing, ViewScope? scope, Toggle? toggle)
    {
        var rect = (RectTransform)thing.Transform;
        thing.Template = new ViewTemplate(files, sprites, node, samples);
        ViewPlace.Apply(node, rect);
        AddGraphic(node, thing);
        var inner = AddClasses(node, thing, scope);
        if (thing.GetComponent<Toggle>() is { } own)
        {
            toggle = own;
            own.SetQuietly(node.Get("state") == "on");
        }

        if (toggle is not null)
            AddLooks(node, thing, toggle);
        AddGroups(node, thing);
        foreach (var child in node.Children)
        {
            var made = new SceneObject(child.Name, new RectTransform(), thing);
            if (IsHidden(child))
                made.SetActive(false);
            if (child.Has("name"))
                Name(child, made, inner);
            Dress(child, made, inner, toggle);
            if (node.Tag is "row" or "column" or "grid")
                AddItem(child, made);
            else if (child.Tag == "text" && !child.Has("dock") && ((RectTransform)made.Transform).SizeDelta.X == 0)
                AddHug(child, made);
        }

        if (node.Tag is "scroll" or "list")
            AddScroll(node, thing);
        if (node.Has("hug"))
            AddHug(node, thing);
    }

    private bool IsHidden(ViewNode node) => node.Get("hidden") is "yes" or "1" || node.Get("hidden") == "preview" && !samples;

    private static void Name(ViewNode node, SceneObject made, ViewScope? scope)
    {
        var name = node.Get("name");
        for (; name.StartsWith('^'); name = name[1..])
            scope = scope?.Outer;
        scope?.Add(name, made, node.Line);
    }

    private void AddGraphic(ViewNode node, SceneObject thing)
    {
        if (node.Tag == "text")
        {
            AddLabel(node, thing);
            return;
        }

        if (node.Tag is not ("box" or "image"))
            return;
        var image = thing.AddComponent<Image>();
        image.Sprite = FindSprite(node, node.Tag == "box" || node.Has("skin") ? "skin" : "sprite");
        // A picture that is chosen by code has nothing to show yet.
        image.IsEmpty = image.Sprite is null && !node.Has("color");
        image.Fit = node.Get("fit") switch { "cover" => ImageFit.Cover, "stretch" => ImageFit.Stretch, _ => ImageFit.Whole };
        image.Paint = node.Has("gray") ? Paint.Gray : Paint.Normal;
        image.Blocks = node.Has("blocks");
        if (node.Has("color"))
            image.Color = files.Theme.ColorOf(node.Get("color"));
        if (node.Get("tint").Split(' ') is [{ Length: > 0 } dark, ..] tints)
            image.Tint = (files.Theme.ColorOf(dark), files.Theme.ColorOf(tints[^1]));
    }

    private void AddLabel(ViewNode node, SceneObject thing)
    {
        var label = thing.AddComponent<Label>();
        label.Apply(files.Theme.Style(node, node.Get("style", "body")));
        label.Align = label.Align with { Y = node.Get("vertical") switch { "top" => 0, "bottom" => 1, _ => 0.5f } };
        if (node.Has("textid"))
            thing.AddComponent<FixedText>().Id = node.Get("textid");
        else if (samples)
            label.Text = Singletons.Get<ViewTexts>().Find(node.Get("text")).Replace("\\n", "\n");
    }

    /// <summary>What an attribute names: a frame of the theme or a picture.</summary>
    private Sprite? FindSprite(ViewNode node, string key)
    {
        var name = node.Get(key);
        if (name.Length == 0)
            return null;
        if ((key.StartsWith("skin") ? sprites.Find("theme", name) : sprites.Find(name)) is { } sprite)
            return sprite;
        Faults.Add(new(node.File, node.Line, $"There is no picture or frame '{name}'"));
        return null;
    }

    private ViewScope? AddClasses(ViewNode node, SceneObject thing, ViewScope? scope)
    {
        foreach (var name in node.Get("component").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (AddClass(name, thing) is { } component)
                scopes.Add(new(component, node, scope));
        if (!node.Has("controller"))
            return scope;
        if (AddClass(node.Get("controller"), thing) is not { } controller)
            // Its names are nobody's: they must not be taken for those of the controller around it.
            return null;
        var inner = new ViewScope(controller, node, scope);
        scopes.Add(inner);
        return inner;
    }

    private Component? AddClass(string name, SceneObject thing)
    {
        if (Component.Create(name) is { } component)
            return thing.AddComponent(component);
        UnknownClasses.Add(name);
        return null;
    }

    private void AddLooks(ViewNode node, SceneObject thing, Toggle toggle)
    {
        if (node.Has("skin-on") || node.Has("sprite-on"))
        {
            var image = thing.GetComponent<Image>()!;
            var (off, on) = (image.Sprite, FindSprite(node, node.Has("skin-on") ? "skin-on" : "sprite-on"));
            toggle.AddLook(isOn => image.Sprite = isOn ? on : off);
        }

        if (node.Has("style-on"))
        {
            var label = thing.GetComponent<Label>()!;
            var (off, on) = (files.Theme.Style(node, node.Get("style", "body")), files.Theme.Style(node, node.Get("style-on")));
            toggle.AddLook(isOn => label.Apply(isOn ? on : off));
        }
    }

    private static void AddGroups(ViewNode node, SceneObject thing)
    {
        LayoutGroup? group = node.Tag switch
        {
            "row" => thing.AddComponent<RowLayout>(),
            "column" => thing.AddComponent<ColumnLayout>(),
            "grid" => thing.AddComponent<GridLayout>(),
            _ => null,
        };
        if (group is not null)
        {
            group.Spacing = node.Pair("gap");
            group.Align = node.Get("align") switch { "start" => LayoutAlign.Start, "end" => LayoutAlign.End, _ => LayoutAlign.Center };
            group.Padding = node.Numbers("inset") is [var l, var t, var r, var b] ? new(l, t, r, b) : Vector4.Zero;
        }

        if (group is GridLayout grid)
        {
            grid.Columns = (int)node.Number("columns", 1);
            grid.CellSize = node.Pair("cell", node.Children.Count > 0 ? node.Children[0].Pair("size", new(100)) : new(100));
        }

        if (node.Has("alpha"))
            thing.AddComponent<CanvasGroup>().Alpha = node.Number("alpha");
        if (node.Has("clip") || node.Tag is "scroll" or "list")
            thing.AddComponent<Mask>();
    }

    /// <summary>Says to the group around a node what its size alone does not say.</summary>
    private static void AddItem(ViewNode node, SceneObject thing)
    {
        var size = ((RectTransform)thing.Transform).SizeDelta;
        if (!node.Has("flex") && !node.Has("free") && !node.Has("at") && size.X > 0 && size.Y > 0)
            return;
        var item = thing.AddComponent<LayoutItem>();
        (item.Size, item.Flex, item.Free, item.Shift) = (size, node.Number("flex"), node.Has("free"), node.Pair("at"));
    }

    private static void AddHug(ViewNode node, SceneObject thing)
    {
        var hug = thing.AddComponent<HugLayout>();
        if (node.Numbers("hug") is [var padding, var least, var most])
            (hug.Padding, hug.Least, hug.Most) = (padding, least, most);
    }

    /// <summary>The content is the node called Content, or else the first one inside.</summary>
    private static void AddScroll(ViewNode node, SceneObject thing)
    {
        var view = thing.GetComponent<ScrollView>() ?? thing.AddComponent<ScrollView>();
        if ((thing.FindDeep("Content") ?? (thing.Transform.ChildCount > 0 ? thing.Transform.GetChild(0).SceneObject : null)) is not { Transform: RectTransform rect } content)
            return;
        (view.Content, view.Viewport) = (rect, rect.Parent as RectTransform);
        var across = node.Get("direction") is var direction && (direction == "x" || direction.Length == 0 && content.GetComponent<RowLayout>() is not null);
        (view.Horizontal, view.Vertical) = (across || direction == "both", !across);
        if (content.GetComponent<LayoutGroup>() is not { } group || rect.AnchorMin == rect.AnchorMax)
            return;
        // Room around the content scrolls with it.
        var (min, max) = (rect.OffsetMin, rect.OffsetMax);
        var high = rect.AnchorMin.Y < rect.AnchorMax.Y;
        group.Padding += new Vector4(min.X, -max.Y, -max.X, high ? min.Y : 0);
        group.Grows = true;
        // The beginning stays where it is when the content grows.
        rect.Pivot = across ? new(0, 0.5f) : new(0.5f, 1);
        (rect.OffsetMin, rect.OffsetMax) = (new(0, high ? 0 : min.Y), Vector2.Zero);
    }
}
