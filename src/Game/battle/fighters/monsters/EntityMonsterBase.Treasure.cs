using Game.App;

namespace Game.Battle;

/// <summary>The treasure monster drops rewards while it loses health, and more when it dies.</summary>
public partial class EntityMonsterBase
{
    private const int TreasureEffect = 10008397;
    private const int TreasureMonsterRow = 500; // the row of Config_config with the monster that leaves a keyhole

    /// <summary>Drops the rewards that are due at a percentage of the monster's health, each only once.</summary>
    public void CreateTreasureGoods1(float hpPercent)
    {
        var list = new List<BattleDropData>();
        foreach (var (percent, rewards) in Save.PreparedRewards.TreasureRewards.Where(entry => entry.Key >= hpPercent).ToList())
        {
            foreach (var reward in rewards)
                Drops.AddTreasure(list, reward.type, reward.id, reward.count);
            Save.PreparedRewards.TreasureRewards.Remove(percent);
            if (Save.BattleIn is not { } record)
                continue;
            record.monster_hp_times++;
            record.Refresh();
        }

        DropTreasure(list);
    }

    /// <summary>Drops the rewards for one treasure monster, or for all of them when the index is below 0.</summary>
    public void CreateTreasureGoods0(int treasureIndex)
    {
        var isForAll = treasureIndex < 0;
        if (GameLogic.Release.Mode?.RoomGenerate is not { } room || (isForAll && !room.IsEnterTreasure))
            return;
        if (!isForAll)
            Save.BattleIn?.SetMonster_hp_die(treasureIndex, reached: true);
        var list = new List<BattleDropData>();
        var groups = Save.RunData.StageMonsterData.PreMonRewardTotalList[0].RewardList;
        for (var i = 0; i < groups.GetSize(); i++)
        {
            if (isForAll)
                Save.BattleIn?.SetMonster_hp_die(i, reached: true);
            else if (i != treasureIndex)
                continue;
            foreach (var reward in groups[i].PreRewardData.AsSpan())
                Drops.AddTreasure(list, reward.DataType, reward.Key, reward.Value);
        }

        DropTreasure(list);
    }

    /// <summary>Leaves a keyhole in the treasure room, which the player can open.</summary>
    public void CreateTreasureGoods()
    {
        if (!IsTreasure || GameLogic.Release.MapCreatorCtrl is not { } map || !map.IsTreasureRoom())
            return;
        var canDrop = m_EntityData.GetArgs<bool>("Treasure", "canDrop");
        if (!canDrop || ClassID != GameConfig.GetValue<int>(TreasureMonsterRow))
            return;
        var keyhole = LocalModelManager.Instance.Level_monsterMain.GetTreasureGoodsID();
        if (keyhole > 0)
            map.CreateKeyhole(keyhole, map.GetRoomXY(position));
    }

    private void DropTreasure(List<BattleDropData> list)
    {
        if (list.Count == 0)
            return;
        GameLogic.PlayEffect(TreasureEffect, position);
        CreateDeadGoods(list);
    }
}
