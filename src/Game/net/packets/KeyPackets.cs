namespace ClientLogic.NetPacket;

/// <summary>Packet 886: the key with which the client masks what it sends from now on.</summary>
[PacketBody]
public partial class PDEncDDataSC
{
    [Wire] public readonly CustomArrayValue<byte> EncKey = new(NetDefine.MAX_ENC_NUM);
}

/// <summary>Packet 887: the client has the key.</summary>
public sealed class PDEncDDataResultCG : PDEncDDataSC;
