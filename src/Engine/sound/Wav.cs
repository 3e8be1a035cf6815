using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Reads WAV files of 16 bits, in one channel or two.</summary>
public static class Wav
{
    private const int PlainFormat = 1;

    public static SoundClip Read(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException("it is no WAV file");
        var channels = 0;
        var rate = 0;
        var rest = file[12..];
        while (rest.Length >= 8)
        {
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]), rest.Length - 8);
            var chunk = rest.Slice(8, length);
            if (rest[..4].SequenceEqual("fmt "u8) && length >= 16)
            {
                channels = BinaryPrimitives.ReadUInt16LittleEndian(chunk[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                var format = BinaryPrimitives.ReadUInt16LittleEndian(chunk);
                var bitCount = BinaryPrimitives.ReadUInt16LittleEndian(chunk[14..]);
                if (format != PlainFormat || bitCount != 16 || channels is not (1 or 2) || rate < 1)
                    throw new InvalidDataException("only plain sound of 16 bits in one or two channels can be played");
            }
            else if (rest[..4].SequenceEqual("data"u8) && channels > 0)
            {
                var byteCount = (length / (2 * channels)) * 2 * channels;
                return new(name, MemoryMarshal.Cast<byte, short>(chunk[..byteCount]).ToArray(), channels, rate);
            }

            // Chunks begin at even places.
            rest = rest[Math.Min(rest.Length, 8 + length + length % 2)..];
        }

        throw new InvalidDataException("the file ends before its sound");
    }
}
