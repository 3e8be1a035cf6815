using System.Buffers.Binary;

namespace ClientNet.Network;

/// <summary>Knows every packet that can travel, and keeps used ones for the next time.</summary>
public sealed class PacketPool
{
    private readonly Kind?[] kinds = new Kind?[NetDefine.MAX_PACKET_ID];
    private uint? layout;

    public PacketPool() => PacketRegister.Register(this);

    /// <summary>The client's pool. A server makes its own.</summary>
    public static PacketPool GetSingleton() => Singletons.Get<PacketPool>();

    /// <summary>Makes an id known. The first registration of an id counts.</summary>
    public void RegisterPacket(ushort packid, Func<IPacket> hander, int pack_pool_size)
    {
        if (packid < kinds.Length)
            kinds[packid] ??= new(hander, pack_pool_size);
    }

    public bool IsRegister(ushort pack_id) => pack_id < kinds.Length && kinds[pack_id] is not null;

    /// <summary>A packet with a clean body, or null for an id that cannot travel.</summary>
    public Packet? NewPacket(ushort packid)
    {
        if (!IsRegister(packid))
            return null;
        var kind = kinds[packid]!;
        var packet = kind.Idle.TryPop(out var idle) ? idle : new Packet(this, packid, kind.Create());
        return packet.HandOut();
    }

    internal void Keep(Packet packet)
    {
        var kind = kinds[packet.PacketID]!;
        if (kind.Idle.Count < kind.Size)
            kind.Idle.Push(packet);
    }

    /// <summary>A number that changes with the form of the packets. The login carries it, so the server can tell an outdated client.</summary>
    public uint GetClientPacketCRC() => layout ??= ParseClientPacketCRC();

    private uint ParseClientPacketCRC()
    {
        var sizes = new byte[4 * kinds.Length];
        for (ushort id = 0; id < kinds.Length; id++)
        {
            if (NewPacket(id) is not { } packet)
                continue;
            BinaryPrimitives.WriteUInt32LittleEndian(sizes.AsSpan(4 * id), packet.Data.GetSize());
            packet.QuickDispose();
        }

        return EncryptAPI.CRC(sizes, sizes.Length);
    }

    private sealed class Kind(Func<IPacket> create, int size)
    {
        public Func<IPacket> Create => create;

        /// <summary>The most idle packets that are kept.</summary>
        public int Size => size;

        public Stack<Packet> Idle { get; } = new();
    }
}
