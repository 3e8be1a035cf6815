namespace ClientNet.Network;

public sealed partial class PacketPool
{
    /// <summary>Whether a packet takes the form that nobody writes: none does.</summary>
    public static bool IsShortCompressPacket(ushort pack_id) => false;

    public PacketRegisterInfo? GetRegisterInfo(ushort pack_id) => IsRegister(pack_id) ? kinds[pack_id] : null;

    /// <summary>What has travelled so far.</summary>
    public PacketCountInfo GetPacketCountInfo() => count;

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
