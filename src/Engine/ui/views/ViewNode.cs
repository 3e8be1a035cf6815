using System.Globalization;
using System.Numerics;

namespace Engine.Ui;

/// <summary>One node of a view file, with its prefabs opened. All that it says is text.</summary>
public sealed class ViewNode(string tag, string file, int line)
{
    public string Tag => tag;

    public string File => file;

    public int Line => line;

    public Dictionary<string, string> Attributes { get; } = [];

    public List<ViewNode> Children { get; } = [];

    /// <summary>What the node is called in the scene: its field's name or its own.</summary>
    public string Name => Get("name", Get("id", tag)).TrimStart('^');

    public bool Has(string key) => Attributes.TryGetValue(key, out var value) && value.Length > 0;

    public string Get(string key, string fallback = "") => Attributes.GetValueOrDefault(key, fallback);

    public float Number(string key, float fallback = 0) => Numbers(key) is [var number, ..] ? number : fallback;

    public Vector2 Pair(string key, Vector2 fallback = default) => Numbers(key) switch
    {
        [var x, var y, ..] => new(x, y),
        [var both] => new(both),
        _ => fallback,
    };

    /// <summary>Numbers between commas or spaces; none when one of them is no number.</summary>
    public float[] Numbers(string key) => Has(key) ? ReadNumbers(Attributes[key]) : [];

    /// <summary>Four lengths, for left, top, right and bottom; all 0 when there are not four numbers.</summary>
    public (float Left, float Top, float Right, float Bottom) Sides(string key) =>
        Numbers(key) is [var left, var top, var right, var bottom] ? (left, top, right, bottom) : default;

    /// <summary>This node and all below it.</summary>
    public IEnumerable<ViewNode> All()
    {
        var waiting = new Stack<ViewNode>([this]);
        while (waiting.TryPop(out var node))
        {
            yield return node;
            for (var i = node.Children.Count - 1; i >= 0; i--)
                waiting.Push(node.Children[i]);
        }
    }

    internal static float[] ReadNumbers(string text)
    {
        var parts = text.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return [];
        return numbers;
    }

    internal ViewNode Copy()
    {
        var copy = new ViewNode(tag, file, line);
        foreach (var (key, value) in Attributes)
            copy.Attributes[key] = value;
        foreach (var child in Children)
            copy.Children.Add(child.Copy());
        return copy;
    }
}
