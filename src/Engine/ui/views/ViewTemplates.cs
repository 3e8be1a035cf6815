namespace Engine.Ui;

/// <summary>Makes windows, cells and pages from view files; a path is that of the file below the folder of views.</summary>
public sealed class ViewTemplates : ITemplateSource
{
    private readonly ViewFiles files = Singletons.Get<ViewFiles>();
    private int loggedFaultCount;

    public SceneObject? Make(string path) => Make(path, usesSamples: false);

    /// <summary>Takes over a view whose file does not lie in the folder of views, such as one that came with an update.</summary>
    public ITemplate Add(string path, Stream text)
    {
        var view = files.Add(path, text);
        LogFaults();
        return new ViewTemplate(files, Singletons.Get<Sprites>(), view, usesSamples: false);
    }

    /// <summary>A view as its author meant it to look, filled with its samples; for pictures and for authors, not for the game.</summary>
    public SceneObject? MakeSample(string path) => Make(path, usesSamples: true);

    /// <summary>
    /// A template that is filled with the view's samples, so that making it takes only the steps that the game takes too.
    /// </summary>
    [ForScripts]
    public ITemplate? Sample(string path) =>
        files.Load(path) is { } view
            ? new ViewTemplate(files, Singletons.Get<Sprites>(), ViewSamples.Fill(files, view), usesSamples: true)
            : null;

    /// <summary>What is wrong in a view or missing for its classes. Classes that do not exist yet are no fault.</summary>
    [ForScripts]
    public IReadOnlyList<ViewFault> Check(string path)
    {
        if (files.Load(path) is not { } view)
            return [new(path, 1, "There is no such view")];
        var maker = new ViewMaker(files, Singletons.Get<Sprites>(), usesSamples: false);
        maker.Make(view, path, active: false).Destroy();
        return [.. files.Faults.Where(f => f.File == view.File), .. maker.Faults];
    }

    private SceneObject? Make(string path, bool usesSamples)
    {
        var view = files.Load(path);
        LogFaults();
        if (view is null)
            return null;
        var sprites = Singletons.Get<Sprites>();
        if (usesSamples)
            view = ViewSamples.Fill(files, view);
        var maker = new ViewMaker(files, sprites, usesSamples);
        var viewObject = maker.Make(view, path[(path.LastIndexOf('/') + 1)..]);
        foreach (var fault in maker.Faults)
            Log.ErrorOnce(fault.ToString());
        if (!usesSamples)
            foreach (var name in maker.UnknownClasses)
                Log.ErrorOnce($"{view.File}: there is no class '{name}'.");
        return viewObject;
    }

    /// <summary>Logs what is wrong in the files that were read since the last call.</summary>
    private void LogFaults()
    {
        for (; loggedFaultCount < files.Faults.Count; loggedFaultCount++)
            Log.Error(files.Faults[loggedFaultCount].ToString());
    }
}

/// <summary>A node of a view from which more like it can be made.</summary>
internal sealed class ViewTemplate(ViewFiles files, Sprites sprites, ViewNode node, bool usesSamples) : ITemplate
{
    public SceneObject Make(string name, bool active) => new ViewMaker(files, sprites, usesSamples).Make(node, name, active);
}
