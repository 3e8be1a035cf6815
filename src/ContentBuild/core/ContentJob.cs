using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace ContentBuild;

/// <summary>The building of one kind of content: where its files are, where they go, and what is wrong with them.</summary>
public sealed class ContentJob
{
    private readonly ConcurrentBag<string> errors = [];

    private ContentJob(string content, string source, string builtContent, string name)
    {
        Content = content;
        Source = source;
        BuiltContent = builtContent;
        OutputFolder = Path.Combine(builtContent, name + ".new");
    }

    /// <summary>The folder with all kinds of content.</summary>
    public string Content { get; }

    /// <summary>The folder that is built.</summary>
    public string Source { get; }

    /// <summary>The folder with all built kinds, and with the notes that their builders leave.</summary>
    public string BuiltContent { get; }

    /// <summary>Where files are made, empty when the building begins. Once all are made without a fault, they go to the client.</summary>
    public string OutputFolder { get; }

    public IReadOnlyCollection<string> Errors => errors;

    /// <summary>Builds a kind, unless neither its content nor its builder has changed.</summary>
    public static ContentJob Run(IContentKind kind, string content, string builders, string output)
    {
        var job = new ContentJob(content, Path.Combine(content, kind.Name), output, kind.Name);
        var stampFile = Path.Combine(output, kind.Name + ".stamp");
        var stamp = HashOf([
            job.Source, .. kind.OtherInputs.Select(path => Path.Combine(content, path)),
            Path.Combine(builders, kind.Name), Path.Combine(builders, "core"),
        ]);
        if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp)
            return job;

        BuiltFiles.Begin(job.OutputFolder);
        try
        {
            kind.Build(job);
        }
        catch (ContentException e)
        {
            job.Error(e.File, e.Line, e.Message, e.Column);
        }
        catch (Exception e)
        {
            job.Error(job.Source, 0, e.ToString());
        }

        if (job.Errors.Count == 0)
        {
            File.Delete(stampFile);
            BuiltFiles.MoveIntoPlace(job.OutputFolder, Path.Combine(output, kind.OutputFolder), deletesOthers: true);
            File.WriteAllText(stampFile, stamp);
        }

        return job;
    }

    /// <summary>All files of the kind, in an order that is the same on every machine.</summary>
    public IEnumerable<string> Files(string pattern) =>
        Directory.Exists(Source)
            ? Directory.EnumerateFiles(Source, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            : [];

    /// <summary>Where the built form of a file goes; its folder is made.</summary>
    public string Target(string file, string? ending = null)
    {
        var target = Path.Combine(OutputFolder, Path.GetRelativePath(Source, file));
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        return ending is null ? target : Path.ChangeExtension(target, ending);
    }

    /// <summary>Reports a fault in the form that editors and the build understand.</summary>
    public void Error(string file, int line, string text, int column = 1) =>
        errors.Add($"{file}({Math.Max(1, line)},{column}): error CONTENT: {text.ReplaceLineEndings(" ")}");

    /// <summary>A hash over the paths and the bytes of all files in some folders. Any change there gives another hash.</summary>
    private static string HashOf(IEnumerable<string> paths)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var path in paths)
            foreach (var file in FilesAt(path))
            {
                hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(path, file)));
                hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
            }

        return Convert.ToHexString(hash.GetHashAndReset());
    }

    private static IEnumerable<string> FilesAt(string path)
    {
        if (Directory.Exists(path))
            return Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
        return File.Exists(path) ? [path] : [];
    }
}

/// <summary>A fault in a content file that keeps the rest of its kind from being read.</summary>
public sealed class ContentException(string file, int line, string message, int column = 1) : Exception(message)
{
    public string File => file;

    public int Line => line;

    public int Column => column;
}
