using NVorbis;

namespace Engine;

/// <summary>A recorded sound, ready to be played by any number of <see cref="AudioSource"/>s.</summary>
public sealed class SoundClip(string name, short[] samples, int channels, int rate)
{
    /// <summary>The path it was loaded by.</summary>
    public string Name { get; } = name;

    /// <summary>The length of the sound in seconds.</summary>
    public float Length { get; } = samples.Length / channels / (float)rate;

    internal short[] Samples { get; } = samples;

    internal int Channels { get; } = channels;

    internal int Rate { get; } = rate;

    /// <summary>Loads a sound by its path below the sounds of the content; null and one log line when there is none.</summary>
    public static SoundClip? Load(string path)
    {
        if (!Singletons.Get<ContentFolder>().TryFind("sounds", path, out var file))
        {
            Log.ErrorOnce($"There is no sound '{path}'.");
            return null;
        }

        try
        {
            return Read(path, File.ReadAllBytes(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.ErrorOnce($"The sound {file} cannot be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Reads a sound from the bytes of a WAV or OGG file.</summary>
    /// <exception cref="InvalidDataException">It is neither.</exception>
    public static SoundClip Read(string name, byte[] file) =>
        file.AsSpan().StartsWith("OggS"u8) ? ReadOgg(name, file) : Wav.Read(name, file);

    private static SoundClip ReadOgg(string name, byte[] file)
    {
        try
        {
            return DecodeOgg(name, file);
        }
        catch (Exception e)
        {
            // The decoder throws whatever a damaged file leads it to.
            throw new InvalidDataException($"it is no OGG file: {e.Message}");
        }
    }

    private static SoundClip DecodeOgg(string name, byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        var samples = new List<short>((int)reader.TotalSamples * reader.Channels);
        var buffer = new float[8192 * reader.Channels];
        int readCount;
        do
        {
            readCount = reader.ReadSamples(buffer, 0, buffer.Length);
            for (var i = 0; i < readCount; i++)
                samples.Add((short)(Math.Clamp(buffer[i], -1, 1) * short.MaxValue));
        }
        while (readCount > 0);

        return new(name, [.. samples], reader.Channels, reader.SampleRate);
    }
}
