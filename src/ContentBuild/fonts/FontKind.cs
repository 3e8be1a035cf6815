using Engine;
using Engine.Fonts;

namespace ContentBuild;

/// <summary>Fonts go to the client as they are, with the letters of all texts painted in advance.</summary>
public sealed class FontKind : IContentKind
{
    public string Name => "fonts";

    public IEnumerable<string> OtherInputs => ["texts"];

    public void Build(ContentJob job)
    {
        foreach (var file in job.Files("*"))
            File.Copy(file, job.Target(file));

        var texts = Directory.EnumerateFiles(Path.Combine(job.Content, "texts"));
        var usedCodes = texts.SelectMany(File.ReadAllText).Select(static letter => (int)letter);
        var latinCodes = Enumerable.Range(' ', '~' - ' ' + 1);
        var codes = usedCodes.Concat(latinCodes).Where(static code => code >= ' ' && !char.IsSurrogate((char)code)).Distinct().Order();
        PaintedLetters.Write(Path.Combine(job.OutputFolder, "letters.bin"), new(new ContentFolder { Root = job.Content }), codes);
    }
}
