namespace ContentBuild;

/// <summary>
/// One folder of content and how it is built. The builder's code lies in a folder of the same name, beside the folder of this
/// file: only when that code or the content changes is the kind built again.
/// </summary>
public interface IContentKind
{
    string Name { get; }

    /// <summary>Other content folders, or single files, that the builder reads.</summary>
    IEnumerable<string> OtherInputs => [];

    /// <summary>Where the client finds the built files, below the folder of all built content.</summary>
    string OutputFolder => Name;

    void Build(ContentJob job);
}

/// <summary>Content that the client reads as authors write it.</summary>
public sealed class CopyKind(string name) : IContentKind
{
    public string Name => name;

    public void Build(ContentJob job)
    {
        foreach (var file in job.Files("*"))
            File.Copy(file, job.Target(file));
    }
}
