namespace ClientNet.Network;

/// <summary>The body of a packet.</summary>
public interface IPacket
{
    void CleanUp();

    void Read(PacketStream stream);

    void Write(PacketStream stream);

    /// <summary>
    /// The size that the body declares. A bool inside a record counts as 4 bytes here, which is more than is written.
    /// </summary>
    uint GetSize();
}
