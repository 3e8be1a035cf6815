/*
 * Gives the stream its typed and named calls for arrays, texts and single values, which share the
 * stream's positions and bounds checks. Arrays travel without a count, texts behind their length
 * in UTF-8 bytes. Writes and the Read overloads report success as a bool, while the reads without
 * a parameter return a substitute value. Once a read runs past the end, later reads and writes
 * fail until Init, so a caller can read a whole series and ask IsSuccess once at the end.
 */
using System.Text;

namespace ClientNet.Network;

public sealed partial class PacketStream
{
    public bool Write(byte[] Buf, int WriteSize) => Write(Buf.AsSpan(0, WriteSize));

    public bool Read(byte[] buf, int read_size) => Read(buf.AsSpan(0, read_size));

    public bool WriteWriteSize(byte[] buf, int write_size) => Write(buf, write_size);

    public bool ReadReadSize(byte[] buf, int read_size) => Read(buf, read_size);

    public bool WriteArrayByte(byte[] values) => Write(values);

    public bool ReadArrayByte(byte[] values) => Read(values);

    public bool Write(short[] values) => WriteArray<short>(values);

    public bool Write(ushort[] values) => WriteArray<ushort>(values);

    public bool Write(int[] values) => WriteArray<int>(values);

    public bool Write(uint[] values) => WriteArray<uint>(values);

    public bool WriteArrayShort(short[] values) => Write(values);

    public bool WriteArrayUShort(ushort[] values) => Write(values);

    public bool WriteArrayInt(int[] values) => Write(values);

    public bool WriteArrayUInt(uint[] values) => Write(values);

    /// <summary>Puts a new array in the place of the old, of zeros when the read fails; so do the others.</summary>
    public bool Read(ref short[] values) => ReadNew(ref values);

    public bool Read(ref ushort[] values) => ReadNew(ref values);

    public bool Read(ref int[] values) => ReadNew(ref values);

    public bool Read(ref uint[] values) => ReadNew(ref values);

    public bool ReadArrayShort(ref short[] values) => ReadNew(ref values);

    public bool ReadArrayUShort(ref ushort[] values) => ReadNew(ref values);

    public bool ReadArrayInt(ref int[] values) => ReadNew(ref values);

    public bool ReadArrayUInt(ref uint[] values) => ReadNew(ref values);

    /// <summary>
    /// The length goes out as a four-byte int, because the int n picks that overload of Write; the
    /// casts in the next two pick one byte and two.
    /// </summary>
    public bool WriteString(string value) => WriteText(value, int.MaxValue, n => Write(n));

    /// <summary>At most 255 bytes.</summary>
    public bool WriteByteString(string value) => WriteText(value, byte.MaxValue, n => Write((byte)n));

    /// <summary>At most 65,535 bytes.</summary>
    public bool WriteUShortString(string value) => WriteText(value, ushort.MaxValue, n => Write((ushort)n));

    /// <summary>False, with the text unchanged, when there is none.</summary>
    public bool ReadString(ref string value)
    {
        // The width of this variable decides how many bytes Read takes, so it must match the width
        // that WriteString sends.
        var length = 0;
        return Read(ref length) && ReadText(length, ref value);
    }

    public bool ReadByteString(ref string value)
    {
        byte length = 0;
        return Read(ref length) && ReadText(length, ref value);
    }

    public bool ReadUShortString(ref string value)
    {
        ushort length = 0;
        return Read(ref length) && ReadText(length, ref value);
    }

    public bool Write(bool value) => WriteValue(value ? (byte)1 : (byte)0);

    public bool Write(long value) => WriteValue(value);

    public bool Write(float value) => WriteValue(value);

    public bool Read(ref short value) => Get(ref value);

    public bool Read(ref long value) => Get(ref value);

    public bool Read(ref float value) => Get(ref value);

    /// <summary>Only the byte 1 is true.</summary>
    public bool Read(ref bool value)
    {
        // Reading into a separate byte leaves the caller's value alone when nothing is left.
        byte read = 0;
        if (!Get(ref read))
            return false;
        value = read == 1;
        return true;
    }

    public bool WriteBool(bool value) => Write(value);

    public bool WriteByte(byte value) => WriteValue(value);

    public bool WriteShort(short value) => WriteValue(value);

    public bool WriteUShort(ushort value) => WriteValue(value);

    public bool WriteInt(int value) => WriteValue(value);

    public bool WriteUInt(uint value) => WriteValue(value);

    public bool WriteLong(long value) => WriteValue(value);

    public bool WriteULong(ulong value) => WriteValue(value);

    public bool WriteFloat(float value) => WriteValue(value);

    public bool ReadBool() => ReadOr<byte>(0) == 1;

    /// <summary>
    /// A real uint.MaxValue on the wire looks the same as a failed read; IsSuccess tells them
    /// apart. The reads below work alike with their own maximum.
    /// </summary>
    public uint ReadUInt() => ReadOr(uint.MaxValue);

    public long ReadLong() => ReadOr(long.MaxValue);

    public ulong ReadULong() => ReadOr(ulong.MaxValue);

    public float ReadFloat() => ReadOr(float.MaxValue);

    /// <summary>
    /// The new array is assigned before the read, so the caller's variable changes even on failure.
    /// </summary>
    private bool ReadNew<T>(ref T[] values) where T : unmanaged => ReadArray<T>(values = new T[values.Length]);

    /// <summary>
    /// Cutting to max comes before writeLength, so its cast loses nothing. The limit counts bytes,
    /// not letters: 200 letters of two bytes each make 400, of which WriteByteString announces and
    /// sends 255.
    /// </summary>
    private bool WriteText(string value, int max, Func<int, bool> writeLength)
    {
        var bytes = Encoding.UTF8.GetBytes(value);
        var length = Math.Min(bytes.Length, max);
        return writeLength(length) && Write(bytes.AsSpan(0, length));
    }

    private bool ReadText(int length, ref string value)
    {
        // A length below 1 returns before CheckLeft, so an empty text gives false while IsSuccess
        // stays true. A length beyond the bytes left fails the stream.
        if (length < 1 || !CheckLeft(length))
            return false;
        value = Encoding.UTF8.GetString(buffer, readPosition, length);
        readPosition += length;
        return true;
    }
}
