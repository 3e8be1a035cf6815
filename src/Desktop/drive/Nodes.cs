using Engine;
using Engine.Ui;
using Game.Ui;

namespace Desktop.Drive;

/// <summary>
/// Finds the nodes that steps name: a name alone, names from the top down ("BagPanel/CloseBtn"), a row ("Items[3]/Icon").
/// </summary>
public sealed class Nodes
{
    private readonly Scene scene = Singletons.Get<Scene>();
    private readonly Pointers pointers = Singletons.Get<Pointers>();

    /// <summary>What a touch in the middle of the screen would meet.</summary>
    public string Top => pointers.NodeAt(default)?.Path ?? "nothing";

    /// <summary>The one visible node of that path; where there are several, the one that nothing covers.</summary>
    public SceneObject Find(string path)
    {
        var names = path.Split('/');
        // A window can be named by its number or its own name instead of its view's.
        if (WindowNames.TryFind(names[0], out var id))
            names[0] = WindowUI.GetView(id)?.Name ?? throw new StepException($"{id} is not open.", canRetry: true);
        var matches = scene.Objects.Where(o => IsVisible(o) && Matches(o, names)).ToList();
        if (matches.Count > 1 && matches.Where(pointers.Reaches).ToList() is [var topmost])
            return topmost;
        return matches switch
        {
            [var match] => match,
            [] => throw new StepException($"there is no visible '{path}'.", canRetry: true),
            _ => throw new StepException($"'{path}' may be {string.Join(" or ", matches.Take(4).Select(o => o.Path))}.", canRetry: true),
        };
    }

    /// <summary>Finds a node and makes sure that a touch of its middle would reach it.</summary>
    public SceneObject FindTouchable(string path)
    {
        var node = Find(path);
        if (!pointers.Reaches(node))
            throw new StepException($"{pointers.NodeAt(Centre(node))?.Path ?? "nothing that answers"} lies over '{path}'.", canRetry: true);
        if (node.GetComponentInParent<Control>() is { IsUsable: false })
            throw new StepException($"'{path}' is switched off.", canRetry: true);
        if (!pointers.TakesPress(Centre(node)))
            throw new StepException($"'{path}' has only just come.", canRetry: true);
        return node;
    }

    /// <summary>Finds a node and makes sure that no other window hides it from the player.</summary>
    public SceneObject FindUncovered(string path)
    {
        var node = Find(path);
        return CoverOf(node) is { } cover ? throw new StepException($"{cover} lies over '{path}'.", canRetry: true) : node;
    }

    /// <summary>The window that hides the middle of a node from the player; null when he sees it.</summary>
    public string? CoverOf(SceneObject node)
    {
        // A node without a colour takes touches, but hides nothing.
        if (pointers.NodeAt(Centre(node)) is not { } hit || hit.GetComponent<Graphic>() is not { Color.A: > 0 })
            return null;
        var below = WindowOf(node);
        var cover = WindowOf(hit);
        return below != cover && IsDrawnOver(hit, node) ? cover.Name : null;
    }

    public static System.Numerics.Vector2 Centre(SceneObject node)
    {
        var rect = ((RectTransform)node.Transform).ScreenRect;
        return (rect.Min + rect.Max) / 2;
    }

    /// <summary>Each window lies on a layer, which lies in what holds the layers.</summary>
    private static SceneObject WindowOf(SceneObject node)
    {
        var current = node.Transform;
        while (current.Parent?.Parent?.Parent is not null)
            current = current.Parent;
        return current.SceneObject;
    }

    /// <summary>Whether a node is drawn after another: its canvas has a higher order, or it comes later in the same canvas.</summary>
    private static bool IsDrawnOver(SceneObject node, SceneObject other)
    {
        var order = node.GetComponentInParent<Canvas>()?.Order;
        var otherOrder = other.GetComponentInParent<Canvas>()?.Order;
        return order == otherOrder ? IndexPath(node).SequenceCompareTo(IndexPath(other)) > 0 : order > otherOrder;

        static ReadOnlySpan<int> IndexPath(SceneObject node)
        {
            var indexes = new List<int>();
            for (var current = node.Transform; current.Parent is not null; current = current.Parent)
                indexes.Insert(0, current.SiblingIndex);
            return indexes.ToArray();
        }
    }

    private static bool IsVisible(SceneObject node) => node is { ActiveInHierarchy: true, Transform: RectTransform }
        && node.GetComponentInParent<Canvas>() is not null && CanvasGroup.AlphaOf(node) >= 0.01f;

    /// <summary>The last name is the node's own; those before it belong to nodes above it, with others between them.</summary>
    private static bool Matches(SceneObject node, ReadOnlySpan<string> names)
    {
        if (!IsCalled(node, names[^1]))
            return false;
        names = names[..^1];
        for (var current = node.Transform.Parent; current is not null && names.Length > 0; current = current.Parent)
            if (IsCalled(current.SceneObject, names[^1]))
                names = names[..^1];
        return names.Length == 0;
    }

    /// <summary>Whether a node fits a name: "Items[3]" is a node of that name, or else row 3 of "Items".</summary>
    private static bool IsCalled(SceneObject node, string name)
    {
        if (node.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
            return true;
        var bracket = name.LastIndexOf('[');
        return bracket > 0 && name.EndsWith(']')
            && int.TryParse(name[(bracket + 1)..^1], out var row) && IsRow(node, name[..bracket], row);
    }

    /// <summary>Whether a node is the row of that number in a list; only visible rows count, from 0.</summary>
    private static bool IsRow(SceneObject node, string list, int row)
    {
        if (node.Transform.Parent is not { } parent)
            return false;
        var holder = parent.SceneObject.GetComponentInParent<ScrollView>() is { } view && view.Content == parent
            ? view.SceneObject
            : parent.SceneObject;
        if (!IsCalled(holder, list) && !IsCalled(parent.SceneObject, list))
            return false;
        var rowsBefore = 0;
        for (var i = 0; i < node.Transform.SiblingIndex; i++)
            if (parent.GetChild(i).SceneObject.ActiveSelf)
                rowsBefore++;
        return node.ActiveSelf && rowsBefore == row;
    }
}
