using System.Numerics;

namespace Engine;

/// <summary>
/// Adds up all that is heard, when the sound device asks for it. Without a device nothing is mixed, but the game goes on in the same
/// way: it counts by its own time how long each sound lasts.
/// </summary>
public sealed class SoundMixer
{
    /// <summary>Samples a second, in two channels.</summary>
    public const int Rate = 44100;

    /// <summary>Louder samples are brought softly below 1, so that many sounds together do not crackle.</summary>
    private const float Knee = 0.7f;

    /// <summary>How many sounds can be heard at the same time.</summary>
    private const int MaxVoices = 40;

    private readonly Lock voiceLock = new();
    private readonly Voice[] voices = [.. Enumerable.Range(0, MaxVoices).Select(_ => new Voice())];
    private long started;

    /// <summary>Whether a device plays what is mixed. Without a device no voice is started, since it would never end.</summary>
    public bool HasDevice { get; set; }

    /// <summary>Silences everything and holds it where it is: the game is in the background.</summary>
    public bool Paused { get; set; }

    /// <summary>Where the listener is: an <see cref="AudioListener"/> moves it.</summary>
    public Vector3 ListenerPosition { get; set; }

    /// <summary>Fills a buffer with what is heard next, left and right in turn.</summary>
    public void Mix(Span<float> mix)
    {
        mix.Clear();
        if (Paused)
            return;
        lock (voiceLock)
            foreach (var voice in voices)
                voice.Add(mix);
        foreach (ref var sample in mix)
        {
            var loudness = Math.Abs(sample);
            if (loudness > Knee)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((loudness - Knee) / (1 - Knee)), sample);
        }
    }

    /// <summary>Gives a source a voice that plays its clip; null where no device plays anything.</summary>
    internal Voice? Start(AudioSource source, SoundClip clip)
    {
        if (!HasDevice)
            return null;
        lock (voiceLock)
        {
            var voice = FindVoice();
            started++;
            voice.Start(clip, source, started);
            source.UpdateVoice(voice);
            return voice;
        }
    }

    /// <summary>A free voice. If there is none, the oldest voice that does not loop is used again.</summary>
    private Voice FindVoice()
    {
        var oldest = voices[0];
        foreach (var voice in voices)
        {
            if (voice.IsFree)
                return voice;
            if ((voice.Loop, voice.StartNumber).CompareTo((oldest.Loop, oldest.StartNumber)) < 0)
                oldest = voice;
        }

        return oldest;
    }
}
