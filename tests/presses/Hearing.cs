using Engine;
using Game.Services;

namespace Presses;

/// <summary>What a player hears of a press.</summary>
public sealed class Hearing
{
    private readonly List<AudioSource> sources = [];
    private readonly List<string> begun = [];

    public Hearing() => Singletons.Get<GameLoop>().AfterFrame += Listen;

    /// <summary>Clips that have begun more than once: together they are only louder.</summary>
    public IEnumerable<string> Doubled =>
        begun.CountBy(static clip => clip).Where(static clip => clip.Value > 1).Select(static clip => clip.Key);

    public void Forget() => begun.Clear();

    private void Listen()
    {
        sources.Clear();
        SoundManager.Instance?.SceneObject.GetComponentsInChildren(sources);
        foreach (var source in sources)
            if (source.IsPlaying && source.Time <= GameTime.RealDelta)
                begun.Add(source.Clip!.Name);
    }
}
