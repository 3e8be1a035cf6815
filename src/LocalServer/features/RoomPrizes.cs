using ClientLogic.Common.ConfigBase;
using Game.Battle;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;

namespace LocalServer;

/// <summary>
/// What a room can have besides its loot: a shadow chest, a race, or a statue with an offer. Each brings its reward once.
/// </summary>
internal static class RoomPrizes
{
    private const string AdventureTable = "GuardTribeAdventure";

    /// <summary>How many rows the table of adventures has. Each of them can be used once in a room.</summary>
    private const int BargainCount = 3;

    /// <summary>The choice at the statue that brings a reward at once, and what stands there for a toll.</summary>
    private const int FameWish = 1, NoWish = -1;

    /// <summary>The chance of a chest in a room that can have one.</summary>
    private const int ChestPercent = 20;

    /// <summary>The room in which a long race ends. It lies before the first one that can have a chest.</summary>
    private const int LastRaceRoom = 3;

    /// <summary>The item that the hero gets for a long race.</summary>
    private const int DrillItem = 40001;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BEHAVIOR_GET_HELL_TREASURE_BOX, OpenChest);
        on.Command(GAME_BEHAIVOR_HUNTING_TYPE, EndRace);
        on.Command(GAME_BEHVAIOR_ADVENTURE_OPTION, Bargain);
    }

    /// <summary>Draws what a new room has.</summary>
    public static void Draw(Request request, int scene, int room)
    {
        var run = request.Player.Run;
        run.TreasureBox.CleanUp();
        run.CollectionData.CleanUp();
        run.StageMonsterData.CleanUp();
        request.Player.Memory.BargainRoom = -1;
        if (request.Server.Rules.Level_main.GetBeanById(scene) is not { } row
            || row.StageID != run.RunStage || row.StationType != run.RunIsElite)
            return;
        SeasonRuns.HidePage(request, row);
        Runners.Draw(request, row);
        if (room == 0)
        {
            var isRace = row.HuntingType is [_, ..];
            run.HuntingRoomIndex = isRace ? LastRaceRoom : -1;
            run.HuntingRewardItemID = isRace ? DrillItem : -1;
        }

        if (row.HellTreasureRule is not { Length: > 0 } rules || request.Player.Draw(1, 100) > ChestPercent)
            return;
        var chests = request.Server.Rules.HellTreasure.GetAllBeans();
        run.TreasureBox.HellTreasureKeyID = (byte)rules[request.Player.Draw(0, rules.Length - 1)].KeyInt;
        run.TreasureBox.HellTreasureID = chests[request.Player.Draw(0, chests.Count - 1)].ID;
    }

    private static void OpenChest(Request request)
    {
        var run = request.Player.Run;
        var journey = request.Player.Journey;
        var percent = request.Argument(1, max: 100);
        var isUnhurt = request.FlagArgument(2);
        var kind = run.TreasureBox.HellTreasureKeyID;
        var chest = request.Server.Rules.HellTreasure.GetBeanById(run.TreasureBox.HellTreasureID);
        if (chest is null || !journey.IsRunning || !journey.IsOpen)
            throw new Refusal(RefusalCode.Argument, "there is no chest in this room");
        var mainRewards = chest.PlayReward1.Rewards();
        if (kind == HellBoxData.Unhurt && !isUnhurt)
            throw new Refusal(RefusalCode.Argument, "the hero was hurt");
        if (mainRewards.Count > 0)
        {
            var bestIndex = mainRewards.Count - 1;
            Give(mainRewards[kind == HellBoxData.Unhurt ? bestIndex : HellBoxData.RewardIndex(percent, mainRewards.Count)]);
        }

        var rule = request.Server.Rules.Level_main.GetBeanById(request.Player.Memory.Scene)?.HellTreasureRule.EntryAt(kind);
        if (kind == HellBoxData.TimedWithExtra && IsFastEnough(rule, percent) && chest.PlayReward2.Rewards() is [var extra, ..])
            Give(extra);
        if (kind == HellBoxData.Unhurt)
            request.Count(Deed.UnhurtRoom);
        run.TreasureBox.CleanUp();
        request.Answer(GAME_BEHAVIOR_GET_HELL_TREASURE_BOX);

        void Give(Game.Save.LocalSave.RewardData reward) =>
            Battle.GiveFind(request, new() { DataType = reward.type, Key = reward.id, Value = reward.count });
    }

    /// <summary>Whether so much of the time is left that the chest gives its extra reward.</summary>
    /// <param name="rule">The seconds that the hero has, and how many of them must be left.</param>
    /// <param name="percent">How much of the time is left.</param>
    private static bool IsFastEnough(DBCKeyValue? rule, int percent) =>
        rule?.IntArray is [var totalSeconds, var minSecondsLeft, ..] && percent >= HellBoxData.PercentOf(minSecondsLeft, totalSeconds);

    /// <summary>
    /// Ends a long race, and gives the reward if it was won. The room of its end stays noted, so that no other race begins after it.
    /// </summary>
    private static void EndRace(Request request)
    {
        var run = request.Player.Run;
        var isWon = request.FlagArgument(2);
        if (!request.Player.Journey.IsRunning || run.HuntingRewardItemID < 1 || request.Player.Journey.Room < run.HuntingRoomIndex)
            return;
        if (isWon)
            request.GiveOrMail(Rewards.Item, run.HuntingRewardItemID, 1);
        run.HuntingRewardItemID = -1;
    }

    /// <summary>Accepts an offer of the statue, or pays the toll, in a battle for the tribe. Each can be done once in a room.</summary>
    private static void Bargain(Request request)
    {
        var option = request.Argument(1, max: BargainCount - 1);
        var isWonder = request.FlagArgument(2);
        var choice = request.Argument(3, min: NoWish, max: FameWish);
        var memory = request.Player.Memory;
        var bargainID = request.Player.Journey.Room * BargainCount + option;
        var isInDefence = request.Player.Journey.IsRunning && Station.IsDefence(request.Player.Run.RunIsElite);
        var row = request.Server.Rules.Store.GetRow(AdventureTable, option);
        if (row is null || !isInDefence || memory.BargainRoom == bargainID)
            throw new Refusal(RefusalCode.Argument, "nobody offers anything here");
        memory.BargainRoom = bargainID;
        if (!isWonder)
            request.Pay(row.GetDBCList("ServerConsume0").Costs());
        if (choice == FameWish)
            foreach (var reward in row.GetDBCList("ServerReward1").Rewards())
                request.GiveOrMail(reward.type, reward.id, reward.count);
    }
}
