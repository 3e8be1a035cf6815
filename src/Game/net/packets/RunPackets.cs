using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 877: what waits for the player in the rooms ahead.</summary>
[PacketBody]
public sealed partial class PDGameRunRewardDataSC
{
    [Wire] public readonly CustomArray<DGameRunKeyValue> PreRewardData = new(32);
    [Wire] public readonly GamePlayerGameMonsterData StageMonsterData = new();
    [Wire] public readonly GamePlayerGameCollectionData CollectionData = new();
    [Wire] public readonly HellTreasureBox TreasureBox = new();
    [Wire] public int HuntingRoomIndex = -1;
    [Wire] public int HuntingRewardItemID = -1;
}

/// <summary>Packet 880: what happens in a battle at one frame of the server.</summary>
[PacketBody]
public sealed partial class PDGameFrameListSC
{
    public const int MAX_FRAME_MSG_NUM = 255;

    [Wire] public int ServerFrame;
    [Wire] public int FrameTime;
    [Wire] public readonly CustomArray<PDWorldClientToClientSC> FrameList = new(MAX_FRAME_MSG_NUM, typeof(ushort));
}

/// <summary>Packet 882: what the smith can make.</summary>
[PacketBody]
public sealed partial class PDSmithListBox
{
    [Wire] public readonly DBSmithFormulaData SmithFormulaData = new();
    [Wire] public int UpdateTime;
}
