using ClientLogic.NetPacket;
using Game.Battle;

namespace ClientLogic.Logic;

/// <summary>Rewards that the server has drawn for the rooms of a battle.</summary>
public sealed partial class BaseLogic
{
    /// <summary>Takes over the rewards of the rooms ahead. A room that is built already shows them at once.</summary>
    private void OnGameRunRewardDataOnResult(PDGameRunRewardDataSC packet)
    {
        Run.PreRewardData.CopyFrom(packet.PreRewardData);
        Run.StageMonsterData.CopyFrom(packet.StageMonsterData);
        Run.CollectionData.CopyFrom(packet.CollectionData);
        Run.TreasureBox.CopyFrom(packet.TreasureBox);
        Run.HuntingRoomIndex = packet.HuntingRoomIndex;
        Run.HuntingRewardItemID = packet.HuntingRewardItemID;
        Save.PreparedRewards.Prepare(Run.PreRewardData.AsSpan());
        if (Save.Reports.IsToldTooLate)
            ForgetEncounters(); // the server would refuse what they bring
        else
            Save.Reports.OnRoomTold();
        // After a broken connection the answer can come when the hero has left the battle. Its room fills itself when he comes back.
        if (!GameLogic.InGame)
            return;
        var map = GameLogic.Release.MapCreatorCtrl;
        map.UpdateHuntingRoomIndex();
        map.UpdateTreasureMonster(Run.StageMonsterData.PreMonsterID);
        Save.PreparedRewards.PrepareTreasure(packet.StageMonsterData.PreMonRewardTotalList[1].RewardList.AsSpan());
        map.UpdateCollection(Run.CollectionData.PreCollectionID);
    }

    /// <summary>Forgets whom and what the hero could have met in the last room.</summary>
    private void ForgetEncounters()
    {
        Run.StageMonsterData.CleanUp();
        Run.CollectionData.CleanUp();
        Run.TreasureBox.CleanUp();
    }
}
