using System.Collections.Frozen;

namespace Engine.Ui;

/// <summary>The elements and attributes of view files. The head of prefabs.xml says what they mean.</summary>
internal static class ViewWords
{
    /// <summary>What a use of a prefab may say about the place and state of the node that it stands for.</summary>
    public static readonly string[] AttributesOfAnyUse =
    [
        "pin", "at", "size", "width", "height", "dock", "pad", "pivot", "hidden", "flex", "free", "controller", "state", "alpha",
        "scale", "turn", "hug", "tall",
    ];

    private static readonly string[] attributesOfAll =
    [
        .. AttributesOfAnyUse, "name", "id", "component", "flip", "clip", "preview", "animation", "blocks",
    ];

    private static readonly string[] attributesOfGroups = ["gap", "align", "inset"];

    private static readonly FrozenDictionary<string, FrozenSet<string>> elements = new Dictionary<string, string[]>
    {
        ["view"] = ["same"],
        ["node"] = [],
        ["box"] = ["skin", "skin-on", "color", "gray"],
        ["image"] = ["sprite", "sprite-on", "fit", "tint", "skin", "color", "gray"],
        ["text"] =
        [
            "style", "style-on", "text", "textid", "fontsize", "color", "outline", "drop", "strike", "spacing", "bold", "lines", "leading",
            "align", "least", "vertical",
        ],
        ["row"] = attributesOfGroups,
        ["column"] = attributesOfGroups,
        ["grid"] = [.. attributesOfGroups, "columns", "cell"],
        ["scroll"] = ["direction"],
        ["list"] = ["direction"],
    }.ToFrozenDictionary(static e => e.Key, static e => attributesOfAll.Concat(e.Value).ToFrozenSet());

    public static bool IsElement(string tag) => elements.ContainsKey(tag);

    public static bool HasAttribute(string tag, string attribute) => elements[tag].Contains(attribute);
}
