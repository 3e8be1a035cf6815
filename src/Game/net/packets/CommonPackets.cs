namespace ClientLogic.NetPacket;

/// <summary>A packet without data: its id says everything.</summary>
[PacketBody]
public partial class PDCommonCmd;

/// <summary>A packet with nothing but a result.</summary>
[PacketBody]
public partial class PDCommonCmdResult
{
    [Wire] public int Result;
}
