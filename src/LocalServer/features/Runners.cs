using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using TableTool;

namespace LocalServer;

/// <summary>
/// Treasure runners come along in some rooms. Who catches them has what they carry, and the right one leaves a way to a room beside the
/// others, whose keeper pays for each blow.
/// </summary>
internal static class Runners
{
    private const int Fallen = 0, Hurt = 1; // lists of rewards

    /// <summary>Per cent of the rooms that have a treasure beside them.</summary>
    private const int Chance = 40;

    /// <summary>Decides who comes to a new room.</summary>
    public static void Draw(Request r, Level_main room)
    {
        if (room.TreasureChildID < 1 || r.Player.Draw(1, 100) > Chance
            || r.Server.Rules.ChaseAndRun.GetAllBeans() is not { Count: > 0 } runners)
            return;
        var runner = runners[r.Player.Draw(0, runners.Count - 1)];
        var monsters = r.Player.Run.StageMonsterData;
        monsters.PreMonsterID = runner.ID;
        Fill(monsters, Fallen, runner.Reward);
    }

    /// <summary>Lets the hero through the keyhole: once, and only from a room that is won and had a runner.</summary>
    public static void EnterTreasure(Request r, Level_main side)
    {
        var monsters = r.Player.Run.StageMonsterData;
        var journey = r.Player.Journey;
        if (monsters.PreMonsterID < 0 || journey.IsOpen)
            return;
        var room = r.Server.Rules.Level_main.GetBeanById(r.Player.Memory.Scene);
        var leadsThere = room is not null
            && (room.TreasureChildID, room.StageID, room.StationType) == (side.ChildID, side.StageID, side.StationType);
        if (!leadsThere || r.Server.Rules.ChaseAndRun.GetBeanById(monsters.PreMonsterID) is not { RoomReward.Length: > 0 } runner)
            return;
        monsters.CleanUp();
        Fill(monsters, Hurt, runner.RoomReward);
        journey.IsOpen = true;
    }

    /// <summary>Whether the hero is in such a room: only there blows are paid.</summary>
    public static bool IsBeside(Request r) => r.Player.Run.StageMonsterData.PreMonRewardTotalList[Hurt].RewardList.GetSize() > 0;

    /// <summary>Pays for those who fell, and for the blows that the keeper took.</summary>
    public static void Pay(Request r, uint report)
    {
        var lists = r.Player.Run.StageMonsterData.PreMonRewardTotalList.AsSpan();
        if (lists is not [var fallen, var hurt, ..])
            return;
        for (var i = 0; i < fallen.RewardList.GetSize(); i++)
            if ((report >> i & 1) == 1)
                Give(fallen.RewardList[i]);
        for (var i = 0; i < Math.Min(report >> 16, hurt.RewardList.GetSize()); i++)
            Give(hurt.RewardList[i]);

        void Give(DPlayerGameRewardDataChild group)
        {
            foreach (var reward in group.PreRewardData.AsSpan())
                Battle.Bring(r, reward);
        }
    }

    /// <summary>Makes each entry a group of its own.</summary>
    private static void Fill(GamePlayerGameMonsterData monsters, int list, DBCKeyValue[]? entries)
    {
        var lists = monsters.PreMonRewardTotalList;
        while (lists.GetSize() <= Hurt)
            lists.Add(new DPlayerGameRewardData());
        foreach (var reward in entries.Rewards())
        {
            var group = new DPlayerGameRewardDataChild();
            group.PreRewardData.Add(new DGameRunKeyValue { DataType = reward.type, Key = reward.id, Value = reward.count });
            lists[list].RewardList.Add(group);
        }
    }
}
