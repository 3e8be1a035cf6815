namespace GameProtocol;

/// <summary>The fields of a message in their order: the same list reads them and writes them.</summary>
public readonly struct Fields
{
    private readonly CustomBinaryReader? reader;
    private readonly CustomBinaryWriter? writer;

    public Fields(CustomBinaryReader reader) => this.reader = reader;

    public Fields(CustomBinaryWriter writer) => this.writer = writer;

    public bool IsReading => reader is not null;

    public void Is(ref byte value)
    {
        if (reader is not null)
            value = reader.ReadByte();
        else
            writer!.Write(value);
    }

    public void Is(ref short value)
    {
        if (reader is not null)
            value = reader.ReadInt16();
        else
            writer!.Write(value);
    }

    public void Is(ref ushort value)
    {
        if (reader is not null)
            value = reader.ReadUInt16();
        else
            writer!.Write(value);
    }

    public void Is(ref uint value)
    {
        if (reader is not null)
            value = reader.ReadUInt32();
        else
            writer!.Write(value);
    }

    public void Is(ref long value)
    {
        if (reader is not null)
            value = reader.ReadInt64();
        else
            writer!.Write(value);
    }

    public void Is(ref ulong value)
    {
        if (reader is not null)
            value = reader.ReadUInt64();
        else
            writer!.Write(value);
    }

    public void Is(ref string value)
    {
        if (reader is not null)
            value = reader.ReadString();
        else
            writer!.Write(value);
    }

    /// <summary>Bytes behind their number, which takes 32 bits.</summary>
    public void Is(ref byte[] value)
    {
        if (reader is not null)
        {
            var length = reader.ReadInt32();
            value = reader.ReadBytes(length);
            if (value.Length != length)
                throw new EndOfStreamException();
        }
        else
        {
            writer!.Write(value.Length);
            writer.Write(value);
        }
    }

    public void Is<T>(ref T value) where T : class, IProtocol, new()
    {
        if (reader is null)
        {
            value.WriteToStream(writer!);
            return;
        }

        value = new();
        value.ReadFromStream(reader);
    }

    /// <summary>A list behind its number, which takes 16 bits; no list is an empty one.</summary>
    public void Is<T>(ref T[]? value) where T : class, IProtocol, new()
    {
        var count = checked((ushort)(value?.Length ?? 0));
        Is(ref count);
        if (IsReading)
            value = new T[count];
        for (var i = 0; i < count; i++)
            Is(ref value![i]);
    }
}

/// <summary>An older message, or a record in one.</summary>
public interface IProtocol
{
    ushort GetMsgType { get; }

    void ReadFromStream(CustomBinaryReader reader);

    void WriteToStream(CustomBinaryWriter writer);
}

/// <summary>What consists of its fields and no more.</summary>
public abstract class ProtocolRecord : IProtocol
{
    private const ushort NoMessage = ushort.MaxValue;

    [ForScripts]
    public virtual ushort GetMsgType => NoMessage;

    public virtual void ReadFromStream(CustomBinaryReader reader) => Exchange(new(reader));

    public virtual void WriteToStream(CustomBinaryWriter writer) => Exchange(new(writer));

    /// <summary>The message in its frame; null for a record, which travels in messages only.</summary>
    [ForScripts]
    public virtual byte[]? buildPacket() => GetMsgType == NoMessage ? null : ProtocolBuffer.Frame(this);

    protected virtual void Exchange(Fields fields)
    {
    }
}
