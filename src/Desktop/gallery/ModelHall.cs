using Engine;

namespace Desktop.Gallery;

/// <summary>Models with all their clips side by side, or effects with moment after moment.</summary>
public sealed class ModelHall(string kind) : IHall
{
    public string Name => kind;

    public IEnumerable<string> Paths
    {
        get
        {
            var rooms = new RoomHall().Paths.ToHashSet(StringComparer.OrdinalIgnoreCase);
            return Singletons.Get<ContentFolder>().Paths(kind)
                .Where(p => !rooms.Contains(p) && !Path.GetFileName(p).StartsWith('_') && p != "default");
        }
    }

    public void Show(string path, SceneObject stand) => stand.AddComponent(new ModelShow { Path = path, IsEffect = kind == "effects" });
}
