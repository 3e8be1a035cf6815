using System.Xml.Linq;

namespace Engine.Ui;

/// <summary>
/// Fills a view as its classes would: a sample element holds "set" (attributes of the nodes at a path) and "rows" (copies of a
/// template or of a node below it, whose attributes name what differs).
/// </summary>
internal static class ViewSamples
{
    public static ViewNode Fill(ViewFiles files, ViewNode view)
    {
        var filled = view.Copy();
        foreach (var node in filled.All().Where(static n => n.Has("preview")).ToList())
        {
            if (files.Load(node.Get("preview")) is not { } inner)
                files.Faults.Add(new(node.File, node.Line, $"There is no view '{node.Get("preview")}'"));
            else
                node.Children.Add(Fill(files, inner));
            node.Attributes.Remove("preview");
        }

        foreach (var sample in files.Samples.GetValueOrDefault(view, []))
            Apply(files, filled, sample);
        return filled;
    }

    private static void Apply(ViewFiles files, ViewNode root, XElement sample)
    {
        foreach (var e in sample.Elements())
        {
            var nodes = Find(root, (string?)e.Attribute("node") ?? "").ToList();
            if (nodes.Count == 0)
                files.Faults.Add(new(root.File, ((System.Xml.IXmlLineInfo)e).LineNumber,
                    $"The sample has no node '{e.Attribute("node")?.Value}'"));
            foreach (var node in nodes)
                if (e.Name == "set")
                    SetAttributes(node, e);
                else
                    AddRows(files, root, node, e);
        }
    }

    private static void SetAttributes(ViewNode node, XElement set)
    {
        foreach (var attribute in set.Attributes().Where(static attribute => attribute.Name != "node"))
            node.Attributes[attribute.Name.LocalName] = attribute.Value;
    }

    private static void AddRows(ViewFiles files, ViewNode root, ViewNode parent, XElement rows)
    {
        var source = (string?)rows.Attribute("template") is { } template
            ? files.Load(template)
            : Find(root, (string?)rows.Attribute("copy") ?? "").FirstOrDefault();
        if (source is null)
            return;
        foreach (var row in rows.Elements("row"))
        {
            var item = source.Tag == "view" ? Fill(files, source) : source.Copy();
            item.Attributes.Remove("hidden");
            parent.Children.Insert(rows.Attribute("first") is null ? parent.Children.Count : 0, item);
            foreach (var a in row.Attributes())
                Set(item, a.Name.LocalName, a.Value);
            Apply(files, item, row);
        }
    }

    /// <summary>
    /// Sets what a row says about one of its nodes: Text_Count="x5" gives a text its words, Icon="gem" a picture, and "+" or "-" shows
    /// or hides a node.
    /// </summary>
    private static void Set(ViewNode item, string name, string value)
    {
        if (name is "skin" or "state" or "scale" or "at")
        {
            item.Attributes[name] = value;
            return;
        }

        if (Find(item, name).FirstOrDefault() is not { } node)
            return;
        if (value is "+" or "-")
            node.Attributes["hidden"] = value == "+" ? "no" : "yes";
        else
            node.Attributes[node.Tag switch { "text" => "text", "box" => "skin", _ => "sprite" }] = value;
    }

    /// <summary>All nodes at a path of names, each of them anywhere below the one before it.</summary>
    private static IEnumerable<ViewNode> Find(ViewNode root, string path)
    {
        IEnumerable<ViewNode> nodes = [root];
        foreach (var part in path.Split('/'))
            nodes = nodes.SelectMany(static n => n.All().Skip(1)).Where(n => n.Name == part).Distinct().ToList();
        return nodes;
    }
}
