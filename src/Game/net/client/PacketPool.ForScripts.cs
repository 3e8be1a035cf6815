namespace ClientNet.Network;

public sealed partial class PacketPool
{
    private const int HeartBeatMs = 5000;

    private uint lastHeartBeatTick;

    /// <summary>Whether a packet takes the form that nobody writes: none does.</summary>
    public static bool IsShortCompressPacket(ushort pack_id) => false;

    public PacketRegisterInfo? GetRegisterInfo(ushort pack_id) => IsRegister(pack_id) ? kinds[pack_id] : null;

    /// <summary>What has travelled so far.</summary>
    public PacketCountInfo GetPacketCountInfo() => count;

    /// <summary>Counts a packet that was received. The game's own connection counts only what it sends.</summary>
    public void OnRecvPacket(Packet packet, int size) => count.GetItem(packet.PacketID).CountReceived(size);

    /// <summary>Lets go of packets that nobody has needed for half a minute; one of each kind stays.</summary>
    public void HeartBeat(uint tick)
    {
        if (tick - lastHeartBeatTick < HeartBeatMs)
            return;
        lastHeartBeatTick = tick;
        foreach (var kind in kinds)
            kind?.DropExpired(tick);
    }

    // Each kind of packet looks after its own.

    public void CleanUp()
    {
    }

    public void CheckValid(ushort packid)
    {
    }
}
