namespace ClientLogic.NetPacket;

/// <summary>What all bodies of packets have.</summary>
public static class PacketBodies
{
    extension<T>(T) where T : IPacket, new()
    {
        /// <summary>A new one, as a pool asks for it.</summary>
        public static IPacket CreateBuilder() => new T();
    }
}
