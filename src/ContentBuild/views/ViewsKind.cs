using Engine;
using Engine.Ui;

namespace ContentBuild;

/// <summary>
/// Checks all views: names and the fields they fill, elements, attributes, prefabs, styles, pictures and frames. The client reads them
/// as they are written.
/// </summary>
public sealed class ViewsKind : IContentKind
{
    public string Name => "views";

    /// <summary>The built programs are read too: the views have to fit their classes.</summary>
    public IEnumerable<string> OtherInputs => ["art", .. Programs.Files];

    public void Build(ContentJob job)
    {
        var content = new ContentFolder { Root = job.Content };
        var files = new ViewFiles(content);
        var pictures = PictureNames.Of(job.Content);
        pictures.UnionWith(files.Theme.Skins);
        var bindings = new ViewBindings();
        foreach (var path in content.Paths("views"))
        {
            if (files.Load(path) is not { } view)
                continue;
            files.Faults.AddRange(bindings.Check(view));
            files.Faults.AddRange(ViewSamples.Fill(files, view).All().SelectMany(node => MissingPictures(node, pictures)));
        }

        files.Faults.AddRange(bindings.CheckWindows(files));
        files.Faults.AddRange(FindMissingClasses(content.Paths("views").Select(files.Load).OfType<ViewNode>()));
        foreach (var fault in files.Faults.Distinct())
            job.Error(Path.Combine(job.Source, fault.File), fault.Line, fault.Text);
        foreach (var file in job.Files("*.xml"))
            File.Copy(file, job.Target(file));
    }

    private static IEnumerable<ViewFault> MissingPictures(ViewNode node, HashSet<string> pictures)
    {
        foreach (var key in (string[])["skin", "skin-on", "sprite", "sprite-on"])
            if (node.Has(key) && !pictures.Contains(node.Get(key)))
            {
                var kind = key.StartsWith("skin") ? "frame" : "picture";
                yield return new(node.File, node.Line, $"There is no {kind} '{node.Get(key)}'");
            }
    }

    /// <summary>Finds components and controllers for which there is no class: in the game their nodes would do nothing, silently.</summary>
    private static IEnumerable<ViewFault> FindMissingClasses(IEnumerable<ViewNode> views)
    {
        Programs.Register();
        var knownClasses = Family<Component>.Names.ToHashSet();
        return from view in views
               from node in view.All()
               from name in $"{node.Get("component")} {node.Get("controller")}".Split(' ', StringSplitOptions.RemoveEmptyEntries)
               where !knownClasses.Contains(name)
               // A prefab's node gets its class from the view that uses it.
               let source = node.File == "prefabs.xml" ? view : node
               select new ViewFault(source.File, source.Line, $"There is no class '{name}': write it, or name one that there is");
    }
}
