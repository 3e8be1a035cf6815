namespace GameProtocol;

/// <summary>Reads or writes the fields of a message in their order, so that a message has to list them only once.</summary>
public readonly struct Fields
{
    private readonly CustomBinaryReader? reader;
    private readonly CustomBinaryWriter? writer;

    public Fields(CustomBinaryReader reader) => this.reader = reader;

    public Fields(CustomBinaryWriter writer) => this.writer = writer;

    public bool IsReading => reader is not null;

    public void Next(ref byte value)
    {
        if (reader is not null)
            value = reader.ReadByte();
        else
            writer!.Write(value);
    }

    public void Next(ref short value)
    {
        if (reader is not null)
            value = reader.ReadInt16();
        else
            writer!.Write(value);
    }

    public void Next(ref ushort value)
    {
        if (reader is not null)
            value = reader.ReadUInt16();
        else
            writer!.Write(value);
    }

    public void Next(ref uint value)
    {
        if (reader is not null)
            value = reader.ReadUInt32();
        else
            writer!.Write(value);
    }

    public void Next(ref long value)
    {
        if (reader is not null)
            value = reader.ReadInt64();
        else
            writer!.Write(value);
    }

    public void Next(ref ulong value)
    {
        if (reader is not null)
            value = reader.ReadUInt64();
        else
            writer!.Write(value);
    }

    public void Next(ref string value)
    {
        if (reader is not null)
            value = reader.ReadString();
        else
            writer!.Write(value);
    }

    /// <summary>Reads or writes bytes. Their number stands before them, in 32 bits.</summary>
    public void Next(ref byte[] value)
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

    public void Next<T>(ref T value) where T : class, IProtocol, new()
    {
        if (reader is null)
        {
            value.WriteToStream(writer!);
            return;
        }

        value = new();
        value.ReadFromStream(reader);
    }

    /// <summary>Reads or writes a list. Its length stands before it, in 16 bits; null counts as an empty list.</summary>
    public void Next<T>(ref T[]? value) where T : class, IProtocol, new()
    {
        var count = checked((ushort)(value?.Length ?? 0));
        Next(ref count);
        if (IsReading)
            value = new T[count];
        for (var i = 0; i < count; i++)
            Next(ref value![i]);
    }
}

/// <summary>An older message, or a record in one.</summary>
public interface IProtocol
{
    ushort GetMsgType { get; }

    void ReadFromStream(CustomBinaryReader reader);

    void WriteToStream(CustomBinaryWriter writer);
}

/// <summary>A message or record that consists of its fields only.</summary>
public abstract class ProtocolRecord : IProtocol
{
    private const ushort NoMessage = ushort.MaxValue;

    [ForScripts]
    public virtual ushort GetMsgType => NoMessage;

    public virtual void ReadFromStream(CustomBinaryReader reader) => Exchange(new(reader));

    public virtual void WriteToStream(CustomBinaryWriter writer) => Exchange(new(writer));

    /// <summary>The message in its frame; null for a record, which is only sent as a part of messages.</summary>
    [ForScripts]
    public virtual byte[]? buildPacket() => GetMsgType == NoMessage ? null : ProtocolBuffer.Frame(this);

    /// <summary>Lists the fields in their order, to read or to write them.</summary>
    protected virtual void Exchange(Fields fields)
    {
    }
}
