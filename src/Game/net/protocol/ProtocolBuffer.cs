using System.Text;

namespace GameProtocol;

/// <summary>Writes numbers with their low byte first, and texts of up to 65,535 bytes behind their length.</summary>
public sealed class CustomBinaryWriter(Stream output) : BinaryWriter(output, ProtocolBuffer.Encoding, leaveOpen: true)
{
    public override void Write(string value)
    {
        var bytes = ProtocolBuffer.Encoding.GetBytes(value);
        Write(checked((ushort)bytes.Length));
        Write(bytes);
    }
}

/// <summary>Reads what <see cref="CustomBinaryWriter"/> writes.</summary>
public sealed class CustomBinaryReader(Stream input) : BinaryReader(input, ProtocolBuffer.Encoding, leaveOpen: true)
{
    public override string ReadString()
    {
        var length = ReadUInt16();
        var bytes = ReadBytes(length);
        return bytes.Length == length ? ProtocolBuffer.Encoding.GetString(bytes) : throw new EndOfStreamException();
    }
}

/// <summary>Packs the older messages into frames: a tag, the type, the length and the message.</summary>
public static class ProtocolBuffer
{
    public static Encoding Encoding { get; } = new UTF8Encoding(false);

    [ForScripts]
    public static byte[] Frame(IProtocol message)
    {
        var body = new MemoryStream();
        message.WriteToStream(new(body));
        var frame = new MemoryStream();
        var writer = new CustomBinaryWriter(frame);
        writer.Write(MessageType.MSG_HEADER_TAG);
        writer.Write(message.GetMsgType);
        writer.Write(checked((ushort)body.Length));
        writer.Write(body.ToArray());
        return frame.ToArray();
    }
}
