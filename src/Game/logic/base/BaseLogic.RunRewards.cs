using ClientLogic.NetPacket;
using Game.Battle;

namespace ClientLogic.Logic;

public sealed partial class BaseLogic
{
    /// <summary>What waits in the rooms ahead. The room that is being built shows it at once.</summary>
    private void OnGameRunRewardDataOnResult(PDGameRunRewardDataSC packet)
    {
        Run.PreRewardData.CopyFrom(packet.PreRewardData);
        Run.StageMonsterData.CopyFrom(packet.StageMonsterData);
        Run.CollectionData.CopyFrom(packet.CollectionData);
        Run.TreasureBox.CopyFrom(packet.TreasureBox);
        Run.HuntingRoomIndex = packet.HuntingRoomIndex;
        Run.HuntingRewardItemID = packet.HuntingRewardItemID;
        Local.Prepared.Prepare(Run.PreRewardData.AsSpan());
        if (GameLogic.Release?.MapCreatorCtrl is not { } map)
            return;
        map.UpdateHuntingRoomIndex();
        map.UpdateTreasureMonster(Run.StageMonsterData.PreMonsterID);
        Local.Prepared.PrepareTreasure(packet.StageMonsterData.PreMonRewardTotalList[1].RewardList.AsSpan());
        map.UpdateCollection(Run.CollectionData.PreCollectionID);
    }
}
