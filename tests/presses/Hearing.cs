using Engine;
using Game.Services;

namespace Presses;

/// <summary>What a player hears of a press.</summary>
public sealed class Hearing
{
    /// <summary>Things that are shown one after another are heard further apart, in seconds.</summary>
    private const double Together = 0.1;

    /// <summary>The fight at the hunting ground goes on whatever is pressed, and two who shoot together are heard twice.</summary>
    private const string OfFights = "Sound/Battle/";

    private readonly List<AudioSource> sources = [];
    private readonly List<(AudioSource Source, string Clip, double Time)> begun = [];

    public Hearing() => Singletons.Get<GameLoop>().AfterFrame += Listen;

    /// <summary>Clips that have begun twice at nearly the same time: together they are only louder.</summary>
    public IEnumerable<string> Doubled => begun.Index()
        .Where(static sound => !sound.Item.Clip.StartsWith(OfFights))
        .Where(sound => begun.Take(sound.Index).Any(earlier => earlier.Clip == sound.Item.Clip && sound.Item.Time - earlier.Time < Together))
        .Select(static sound => sound.Item.Clip).Distinct();

    /// <summary>Nothing was to be heard, though the player wants sounds.</summary>
    public bool IsSilent => begun.Count == 0 && SoundManager.Instance?.GetSound() == true;

    public void Forget() => begun.Clear();

    private void Listen()
    {
        sources.Clear();
        SoundManager.Instance?.SceneObject.GetComponentsInChildren(sources);
        foreach (var source in sources)
            if (source is { IsPlaying: true, IsPaused: false } && source.Time <= GameTime.RealDelta)
                Note(source, GameTime.RealNow - source.Time);
    }

    /// <summary>A sound that begins at the end of a frame is still new in the next one.</summary>
    private void Note(AudioSource source, double startTime)
    {
        if (!begun.Exists(heard => heard.Source == source && startTime - heard.Time < GameTime.RealDelta / 2))
            begun.Add((source, source.Clip!.Name, startTime));
    }
}
