namespace ContentBuild;

/// <summary>Writes samples from -1 to 1 as a WAV file of one channel and 16 bits.</summary>
public static class WavWriter
{
    public static byte[] Write(float[] sound)
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(36 + sound.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16); // bytes of the format that follows
        writer.Write((short)1); // samples without compression
        writer.Write((short)1); // channels
        writer.Write(Synthesizer.Rate);
        writer.Write(Synthesizer.Rate * 2); // bytes a second
        writer.Write((short)2); // bytes a sample
        writer.Write((short)16); // bits a sample
        writer.Write("data"u8);
        writer.Write(sound.Length * 2);
        foreach (var sample in sound)
            writer.Write((short)MathF.Round(sample * short.MaxValue));
        return file.ToArray();
    }
}
