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
        var rooms = RoomStyle.All(content, name).ToDictionary(path => path, path => new RoomStyle(path, new RecipeReader(content, name).Read(path)));
        foreach (var file in job.Files("*.txt"))
        {
            var path = Path.ChangeExtension(Path.GetRelativePath(job.Source, file), null).Replace('\\', '/');
            // A piece of one room is read for that room; what stands in all rooms must fit each of them.
            IEnumerable<RoomStyle?> wanted = rooms.TryGetValue(Path.GetDirectoryName(path)!.Replace('\\', '/'), out var own) ? [own] : rooms.Count == 0 ? [null] : rooms.Values;
            _ = wanted.All(room => Check(job, content, path, room));
            File.Copy(file, job.Target(file));
        }
    }

    private bool Check(ContentJob job, ContentFolder content, string path, RoomStyle? room)
    {
        try
        {
            _ = new RecipeReader(content, name, room).Read(path);
            return true;
        }
        catch (RecipeException e)
        {
            job.Error(e.File, e.Line, e.Message);
            return false;
        }
    }
}
