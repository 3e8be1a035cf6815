using System.Buffers.Binary;
using ClientLogic.NetPacket;

namespace ClientNet.Network;

/// <summary>Knows all kinds of packets, and keeps used packets for their next use.</summary>
public sealed partial class PacketPool
{
    /// <summary>How many idle packets of a kind are kept, and how many at least of a kind that the client receives.</summary>
    public const int PACKET_POOL_SIZE = 2, SC_PACKET_POOL_SIZE = 10;

    private const int IdleMs = 30_000;

    private readonly PacketRegisterInfo?[] kinds = new PacketRegisterInfo?[NetDefine.MAX_PACKET_ID];
    private readonly PacketCountInfo count = new();
    private uint? layoutChecksum;

    public PacketPool() => PacketRegister.Register(this);

    /// <summary>The client's pool. A server makes its own.</summary>
    public static PacketPool GetSingleton() => Singletons.Get<PacketPool>();

    /// <summary>Registers a kind of packet. Only the first registration of an id counts.</summary>
    public void RegisterPacket(ushort packID, PACKET_SENDER_TYPE sendType,
        PACKET_RECEIVER_TYPE receiverType, CreatePacketEventHandler handler, int packPoolSize)
    {
        if (packID >= kinds.Length)
            return;
        var isReceived = receiverType is >= PACKET_RECEIVER_TYPE.PRT_CLIENT_BEGIN and < PACKET_RECEIVER_TYPE.PRT_CLIENT_END;
        var size = isReceived ? Math.Max(packPoolSize, SC_PACKET_POOL_SIZE) : packPoolSize;
        kinds[packID] ??= new(handler, sendType, receiverType, size);
    }

    /// <summary>Whether a kind of packet comes so often that it is never compressed.</summary>
    public static bool IsDisablePacketCompress(ushort packID) =>
        (GAME_PACKET_LIST)packID is GAME_PACKET_LIST.PE_DELETE_OBJ_SC
            or GAME_PACKET_LIST.PE_MOVE_TO_RESULT_SC or GAME_PACKET_LIST.PE_SET_DIR_RESULT_SC;

    public bool IsRegister(ushort packID) => packID < kinds.Length && kinds[packID] is not null;

    /// <summary>A packet with an empty body; null for an id that is not registered.</summary>
    public Packet? NewPacket(ushort packID)
    {
        if (!IsRegister(packID))
            return null;
        var kind = kinds[packID]!;
        var packet = kind.TakeIdle() ?? new Packet(this, packID, kind);
        return packet.HandOut();
    }

    /// <summary>
    /// A number that changes with the form of the packets. It is sent with the login, so that the server recognises an outdated client.
    /// </summary>
    public uint GetClientPacketCRC() => layoutChecksum ??= ParseClientPacketCRC();

    internal void OnSendPacket(Packet packet, int size) => count.GetItem(packet.PacketID).CountSent(size);

    internal void DoDelPakcet(Packet packet)
    {
        var kind = kinds[packet.PacketID]!;
        if (kind.Idle.Count < kind.PackPoolSize)
            kind.Idle.Add((packet, TimeAPI.GetTick()));
    }

    private uint ParseClientPacketCRC()
    {
        var sizes = new byte[4 * kinds.Length];
        for (ushort id = 0; id < kinds.Length; id++)
        {
            if (NewPacket(id) is not { } packet)
                continue;
            BinaryPrimitives.WriteUInt32LittleEndian(sizes.AsSpan(4 * id), packet.GetSize());
            packet.QuickDispose();
        }

        return EncryptAPI.CRC(sizes, sizes.Length);
    }

    /// <summary>A kind of packet, with the idle packets of that kind.</summary>
    public sealed class PacketRegisterInfo(CreatePacketEventHandler create, PACKET_SENDER_TYPE from, PACKET_RECEIVER_TYPE to, int size)
    {
        public CreatePacketEventHandler CreateBuilder => create;

        public PACKET_SENDER_TYPE SenderType => from;

        public PACKET_RECEIVER_TYPE ReceiverType => to;

        /// <summary>The most idle packets that are kept.</summary>
        public int PackPoolSize => size;

        internal List<(Packet Packet, uint Since)> Idle { get; } = [];

        internal Packet? TakeIdle()
        {
            if (Idle.Count == 0)
                return null;
            var last = Idle[^1].Packet;
            Idle.RemoveAt(Idle.Count - 1);
            return last;
        }

        internal void DropExpired(uint tick)
        {
            while (Idle.Count > 1 && Idle[0].Since + IdleMs < tick)
                Idle.RemoveAt(0);
        }
    }
}
