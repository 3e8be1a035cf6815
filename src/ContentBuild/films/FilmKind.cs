using Game.Services;

namespace ContentBuild;

/// <summary>Films. The client reads them as authors write them; here it is only checked that their pictures and texts exist.</summary>
public sealed class FilmKind : IContentKind
{
    private const string TextsFile = "texts/EN.txt";

    public string Name => "films";

    public IEnumerable<string> OtherInputs => ["art", TextsFile, .. Programs.Files];

    public void Build(ContentJob job)
    {
        var texts = File.ReadLines(Path.Combine(job.Content, TextsFile)).Select(line => line.Split('\t')[0]).ToHashSet();
        var pictures = PictureNames.Of(job.Content);
        foreach (var file in job.Files("*.txt"))
        {
            try
            {
                foreach (var scene in Film.Read(File.ReadLines(file)).Scenes)
                {
                    if (scene.TextId is { } text && !texts.Contains(text))
                        job.Error(file, 1, $"No language has the text '{text}'.");
                    foreach (var picture in scene.Pictures.Where(picture => !pictures.Contains(picture.SpriteName)))
                        job.Error(file, 1, $"There is no picture '{picture.SpriteName}'.");
                }
            }
            // Films report a fault as "line: text".
            catch (FormatException e) when (e.Message.Split(": ", 2) is [var line, var text])
            {
                job.Error(file, int.Parse(line), text);
            }

            File.Copy(file, job.Target(file));
        }
    }
}
