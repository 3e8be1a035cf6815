using Engine;
using Engine.Models;

namespace ContentBuild;

/// <summary>Models and effects. The client reads them as authors write them; here each one is read once, so that a fault stops the build.</summary>
public sealed class RecipeKind(string name) : IContentKind
{
    public string Name => name;

    public void Build(ContentJob job)
    {
        var content = new ContentFolder { Root = job.Content };
        var palette = RoomColours(content);
        foreach (var file in job.Files("*.txt"))
        {
            var path = Path.ChangeExtension(Path.GetRelativePath(job.Source, file), null).Replace('\\', '/');
            try
            {
                _ = new RecipeReader(content, name, palette).Read(path);
            }
            catch (RecipeException e)
            {
                job.Error(e.File, e.Line, e.Message);
            }

            File.Copy(file, job.Target(file));
        }
    }

    /// <summary>Things that stand in rooms take their colours from the room: what any room names is known.</summary>
    private Dictionary<string, uint> RoomColours(ContentFolder content)
    {
        var colours = new Dictionary<string, uint>();
        foreach (var room in content.Paths(name).Where(p => Path.GetDirectoryName(p)!.EndsWith("Map", StringComparison.OrdinalIgnoreCase)))
            foreach (var (colour, value) in new RecipeReader(content, name).Read(room).Palette)
                colours[colour] = value;
        return colours;
    }
}
