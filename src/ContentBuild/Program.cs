using ContentBuild;

// ContentBuild CONTENT BUILDERS OUT: makes what the client reads from what authors write. A fault stops the build at its file and line.
var content = args[0];
var builders = args[1];
var output = args[2];
IContentKind[] kinds =
[
    new ArtKind(),
    new FontKind(),
    new TablesKind(),
    new ViewsKind(),
    new RecipeKind("effects"),
    new RecipeKind("models"),
    new SoundKind(),
    new FilmKind(),
    new CopyKind("scripts"),
    new CopyKind("config"),
];

Directory.CreateDirectory(output);
using var buildLock = Lock(Path.Combine(output, ".lock"));
var jobs = kinds.AsParallel().Select(kind => ContentJob.Run(kind, content, builders, output)).ToList();
List<string> errors = [.. jobs.SelectMany(job => job.Errors), .. Package.Build(content, output)];
foreach (var error in errors.Order(StringComparer.Ordinal))
    Console.Error.WriteLine(error);
if (errors.Count > 0)
    return 1;
PackageRecords.Write(output);
return 0;

// Waits until no other build writes to the same folder.
static FileStream Lock(string file)
{
    while (true)
    {
        try
        {
            return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            Thread.Sleep(50);
        }
    }
}
