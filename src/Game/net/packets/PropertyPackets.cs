namespace ClientLogic.NetPacket;

/// <summary>Packet 616: one property of the player has changed.</summary>
[PacketBody]
public partial class PDPlayerToClientSC
{
    [Wire] public byte Type; // a value of UPDATE_TYPE
    [Wire] public ushort PropID = ushort.MaxValue;
    [Wire] public int Val;
    [Wire] public int Val2;
}

/// <summary>Packet 617: an object of the scene has a new level.</summary>
[PacketBody]
public sealed partial class PDObjLevelUp
{
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public ushort NewLevel;
}

/// <summary>Packet 864: experience is gained.</summary>
[PacketBody]
public sealed partial class PDAddExp
{
    [Wire] public byte IsAdd = 1;
    [Wire] public int Val;
    [Wire] public int WorldAdd;
    [Wire] public int PropAdd;
}

/// <summary>Packet 667: asks for another line of the scene.</summary>
public sealed class PDChangeBranch : PDCommonCmd;

/// <summary>Packet 668: the line on which the player now is.</summary>
[PacketBody]
public sealed partial class PDChangeBranchResult
{
    [Wire] public byte Branch;
}
