/*
 * Sends and receives arrays as bare elements, so a reader must already hold an array of the
 * sender's length. Number arrays are viewed as raw bytes and pass the stream's bounds check once,
 * so an array goes through whole or not at all. Byte arrays are filled in place, while the number
 * reads replace the caller's array through ReadNew.
 */
namespace ClientNet.Network;

/// <summary>Arrays without a count: both sides know their length.</summary>
public sealed partial class PacketStream
{
    public bool Write(byte[] Buf, int WriteSize) => Write(Buf.AsSpan(0, WriteSize));

    /// <summary>
    /// A size above the array's length throws in AsSpan before the stream is touched; too few bytes
    /// in the stream give false instead.
    /// </summary>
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
    /// The old array only supplies the length, so it must not be null. Whoever else holds it keeps
    /// the old values.
    /// </summary>
    private bool ReadNew<T>(ref T[] values) where T : unmanaged => ReadArray<T>(values = new T[values.Length]);
}
