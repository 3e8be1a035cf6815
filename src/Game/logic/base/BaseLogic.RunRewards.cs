using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

public sealed partial class BaseLogic
{
    /// <summary>What waits in the rooms ahead.</summary>
    private void OnGameRunRewardData_OnResult(PDGameRunRewardDataSC packet)
    {
        Run.PreRewardData.CopyFrom(packet.PreRewardData);
        Run.StageMonsterData.CopyFrom(packet.StageMonsterData);
        Run.CollectionData.CopyFrom(packet.CollectionData);
        Run.TreasureBox.CopyFrom(packet.TreasureBox);
        Run.HuntingRoomIndex = packet.HuntingRoomIndex;
        Run.HuntingRewardItemID = packet.HuntingRewardItemID;
        // SOON the local save and the map
    }

    private void OnFrameListSC(PDGameFrameListSC packet)
    {
        // SOON
    }
}
