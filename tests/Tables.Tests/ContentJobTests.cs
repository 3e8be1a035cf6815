using ContentBuild;

namespace Tables.Tests;

/// <summary>Games and tests go on reading while a build runs.</summary>
public sealed class ContentJobTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_build_takes_nothing_away_before_all_is_there()
    {
        Build(("same", "1"), ("other", "1"), ("gone", "1"));
        var written = File.GetLastWriteTimeUtc(Built("same"));
        Build(("same", "1"), ("other", "2"), ("new", "2"));
        Assert.Equal(["new 2", "other 2", "same 1"], Found());
        Assert.Equal(written, File.GetLastWriteTimeUtc(Built("same")));

        Assert.NotEmpty(Build(("same", "3"), ("fault", "3")).Errors);
        Assert.Equal(["new 2", "other 2", "same 1"], Found());
    }

    private ContentJob Build(params (string Name, string Text)[] notes)
    {
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "notes")).FullName, "source"),
            string.Join('\n', notes));
        return ContentJob.Run(new Notes(notes, Found), folder, folder, Path.Combine(folder, "out"));
    }

    private string Built(string name) => Path.Combine(folder, "out/notes", name);

    private string[] Found() => Directory.Exists(Built(""))
        ? [.. Directory.GetFiles(Built("")).Order().Select(static file => $"{Path.GetFileName(file)} {File.ReadAllText(file)}")]
        : [];

    private sealed class Notes((string Name, string Text)[] notes, Func<string[]> found) : IContentKind
    {
        public string Name => "notes";

        public void Build(ContentJob job)
        {
            var before = found();
            foreach (var (name, text) in notes)
                if (name == "fault")
                    job.Error(name, 1, text);
                else
                    File.WriteAllText(Path.Combine(job.OutputFolder, name), text);
            Assert.Equal(before, found());
        }
    }
}
