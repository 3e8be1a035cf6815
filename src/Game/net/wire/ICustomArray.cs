namespace ClientNet.Common.Collection;

/// <summary>A record that a wire container can hold.</summary>
public interface ICustomArray
{
    void CleanUp();

    /// <summary>The source is a record of the same class.</summary>
    void CopyFrom(ICustomArray src);

    uint GetPacketSize();

    void Read(PacketStream stream);

    void Write(PacketStream stream);
}
