namespace ClientLogic.NetPacket;

/// <summary>Packet 870: another packet inside this one, as raw bytes.</summary>
[PacketBody]
public partial class PDCommonServerToClientSC
{
    [Wire] public ushort PacketID = ushort.MaxValue;
    [Wire] public readonly CustomArrayValue<byte> CommonBuff = new(NetDefine.MAX_PACKET_SIZE_HALF, typeof(int));
}

/// <summary>Packet 871: from the world server.</summary>
public sealed class PDCommonWorldToClientSC : PDCommonServerToClientSC;

/// <summary>Packet 872: to the server.</summary>
public sealed class PDCommonClientToServerCS : PDCommonServerToClientSC;

/// <summary>Packet 873: to the world server.</summary>
public sealed class PDCommonClientToWorldCS : PDCommonServerToClientSC;

/// <summary>Packet 874: to the player's place on the world server.</summary>
public sealed class PDCommonClientToWorldClientCS : PDCommonServerToClientSC;

/// <summary>Packet 875: to the scene.</summary>
public sealed class PDCommonClientToSceneCS : PDCommonServerToClientSC;
