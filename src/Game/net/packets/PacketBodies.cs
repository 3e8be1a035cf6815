namespace ClientLogic.NetPacket;

/// <summary>Makes the bodies of packets.</summary>
public static class PacketBodies
{
    extension<T>(T) where T : IPacket, new()
    {
        /// <summary>A new body, in the form in which a pool asks for it.</summary>
        public static IPacket CreateBuilder() => new T();
    }
}
