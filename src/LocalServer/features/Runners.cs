using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using TableTool;

namespace LocalServer;

/// <summary>
/// Treasure runners, which appear in some rooms. A hero who catches them gets what they carry. They can also leave the way to a side room,
/// whose keeper gives a reward for each blow that he takes.
/// </summary>
internal static class Runners
{
    /// <summary>The lists of rewards: for runners that were caught, and for blows on the keeper.</summary>
    private const int CaughtList = 0, BlowsList = 1;

    /// <summary>The chance of runners in a room that has a side room.</summary>
    private const int RunnersPercent = 40;

    /// <summary>Draws the runners of a new room.</summary>
    public static void Draw(Request request, Level_main room)
    {
        if (room.TreasureChildID < 1 || request.Player.Draw(1, 100) > RunnersPercent)
            return;
        var runners = request.Server.Rules.ChaseAndRun.GetAllBeans();
        if (runners.Count == 0)
            return;
        var runner = runners[request.Player.Draw(0, runners.Count - 1)];
        var monsters = request.Player.Run.StageMonsterData;
        monsters.PreMonsterID = runner.ID;
        FillList(monsters, CaughtList, runner.Reward);
    }

    /// <summary>
    /// Lets the hero into the side room. He can enter it once, and only from a room that he has won and that had runners.
    /// </summary>
    public static void EnterTreasure(Request request, Level_main side)
    {
        var monsters = request.Player.Run.StageMonsterData;
        var journey = request.Player.Journey;
        if (monsters.PreMonsterID < 0 || journey.IsOpen)
            return;
        var room = request.Server.Rules.Level_main.GetBeanById(request.Player.Memory.Scene);
        var isSideOfRoom = room is not null
            && (room.TreasureChildID, room.StageID, room.StationType) == (side.ChildID, side.StageID, side.StationType);
        if (!isSideOfRoom || request.Server.Rules.ChaseAndRun.GetBeanById(monsters.PreMonsterID) is not { RoomReward.Length: > 0 } runner)
            return;
        monsters.CleanUp();
        FillList(monsters, BlowsList, runner.RoomReward);
        journey.IsOpen = true;
    }

    /// <summary>Whether the hero is in a side room. Only there he gets rewards for blows.</summary>
    public static bool IsInSideRoom(Request request) =>
        request.Player.Run.StageMonsterData.PreMonRewardTotalList[BlowsList].RewardList.GetSize() > 0;

    /// <summary>Gives the rewards for runners that were caught, and for blows on the keeper.</summary>
    /// <param name="report">A bit for each runner that was caught, and from bit 16 on the number of blows.</param>
    public static void GiveRewards(Request request, uint report)
    {
        var lists = request.Player.Run.StageMonsterData.PreMonRewardTotalList.AsSpan();
        if (lists is not [var caughtRewards, var blowRewards, ..])
            return;
        for (var i = 0; i < caughtRewards.RewardList.GetSize(); i++)
        {
            var isCaught = (report >> i & 1) == 1;
            if (isCaught)
                Give(caughtRewards.RewardList[i]);
        }

        var blowCount = report >> 16;
        for (var i = 0; i < Math.Min(blowCount, blowRewards.RewardList.GetSize()); i++)
            Give(blowRewards.RewardList[i]);

        void Give(DPlayerGameRewardDataChild group)
        {
            foreach (var reward in group.PreRewardData.AsSpan())
                Battle.GiveFind(request, reward);
        }
    }

    /// <summary>Fills a list of rewards. Each entry becomes a group of its own, so that it can be given by itself.</summary>
    private static void FillList(GamePlayerGameMonsterData monsters, int listIndex, DBCKeyValue[]? entries)
    {
        var lists = monsters.PreMonRewardTotalList;
        while (lists.GetSize() <= BlowsList)
            lists.Add(new DPlayerGameRewardData());
        foreach (var reward in entries.Rewards())
        {
            var group = new DPlayerGameRewardDataChild();
            group.PreRewardData.Add(new DGameRunKeyValue { DataType = reward.type, Key = reward.id, Value = reward.count });
            lists[listIndex].RewardList.Add(group);
        }
    }
}
