using ClientLogic.Data;
using TableTool;
using static Game.Save.LocalSave;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// Boards of bounties, which come one after another. When all quests of a board are handed in, the player can take its reward. After that
/// the next board comes.
/// </summary>
internal static class Bounties
{
    /// <summary>The group of boards that players see.</summary>
    private const int ShownGroup = 1;

    /// <summary>The option of a board that says how often the boards can be reset in a day, and for which price.</summary>
    private const string ResetsOption = "[重置次数]";

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_QUEST_MONEY_GET_REWARD, TakeReward);
        on.Command(Command.CMD_QUEST_MONEY_RESET, Reset);
    }

    /// <summary>Brings the first board of the day, once the player has a workshop.</summary>
    public static void Begin(GameServer server, Character player, Session? session)
    {
        if (player.Buildings.LevelOf(Building.Workshop) < 1 || !player.Quests.QuestMoney.IsEmpty())
            return;
        var firstBoard = server.Rules.QuestMoney.GetAllBeans().Find(static board => board.GroupID == ShownGroup && board.PreID < 0);
        if (firstBoard is not null)
            Begin(server, player, session, firstBoard);
    }

    /// <summary>The rewards of finished boards that the player has not taken by the end of the day.</summary>
    public static IEnumerable<RewardData> TakeUnclaimed(GameServer server, Character player)
    {
        var boards = server.Rules.QuestMoney.GetAllBeans().Where(board => IsDone(player, board)
            && player.Quests.QuestMoney.FirstOrNull(state => state.QuestID == board.ID) is { RewardFlag: 0 });
        return boards.SelectMany(static board => board.ShowRewardList.Rewards());
    }

    private static bool IsDone(Character player, QuestMoney board) =>
        Array.TrueForAll(board.QuestList, quest => player.Quests.GetDaysQuestDayTimes((ushort)quest) > 0);

    private static void Begin(GameServer server, Character player, Session? session, QuestMoney board)
    {
        player.Quests.QuestMoney.Add(new DBQuestMoney { QuestID = (ushort)board.ID });
        player.Quests.CurrentQuestMoneyID = (ushort)board.ID;
        foreach (var quest in board.QuestList)
            Quests.Begin(server, player, session, quest);
        // The last two numbers can name single quests of the board. Here all of them begin.
        session?.SendResult(Result.CMD_QUEST_MONEY_ACCEPT, [board.ID, ushort.MaxValue, ushort.MaxValue]);
    }

    private static void TakeReward(Request request)
    {
        var boardID = request.Argument(0, max: ushort.MaxValue - 1);
        var quests = request.Player.Quests;
        var index = quests.QuestMoney.Find(new DBQuestMoney { QuestID = (ushort)boardID });
        if (index < 0 || request.Server.Rules.QuestMoney.GetBeanById(boardID) is not { } board)
            throw new Refusal(RefusalCode.Closed, $"board {boardID} does not hang there");
        if (quests.QuestMoney[index].RewardFlag != 0)
            throw new Refusal(RefusalCode.Taken, $"the reward of board {boardID} was taken");
        if (!IsDone(request.Player, board))
            throw new Refusal(RefusalCode.NotDone, $"board {boardID} asks for more");
        List<RewardData> rewards = [.. board.ShowRewardList.Rewards()];
        if (request.FlagArgument(1))
        {
            request.SpendVideo(VideoFor.Bounty);
            rewards.AddRange(board.ShowViewVideoRewardList.Rewards());
        }

        quests.QuestMoney[index].RewardFlag = 1;
        request.GiveWithMessage(rewards);
        request.Answer(Result.CMD_QUEST_MONEY_GET_REWARD, boardID);
        if (request.Server.Rules.QuestMoney.GetBeanById(board.NextID) is { } nextBoard)
            Begin(request.Server, request.Player, request.Session, nextBoard);
    }

    /// <summary>Begins the boards again for diamonds, when all of them are done.</summary>
    private static void Reset(Request request)
    {
        var records = request.Player.Quests;
        var boards = request.Server.Rules.QuestMoney.GetAllBeans().Where(static board => board.GroupID == ShownGroup).ToList();
        var option = boards.SelectMany(static board => board.OptionSet ?? []).FirstOrDefault(static entry => entry.KeyStr == ResetsOption);
        if (option is null || records.ResetQuestMoneyNum >= option.IntValue)
            throw new Refusal(RefusalCode.SoldOut, $"the boards were reset {records.ResetQuestMoneyNum} times today");
        var areAllTaken = boards.TrueForAll(board =>
            records.QuestMoney.FirstOrNull(state => state.QuestID == board.ID) is { RewardFlag: not 0 });
        if (!areAllTaken)
            throw new Refusal(RefusalCode.NotDone, "there are boards to do");
        request.Pay(option.GetArg(0, 0), option.GetArg(1, 0));
        foreach (var quest in boards.SelectMany(static board => board.QuestList))
        {
            records.RemoveQuestDoneFlag((ushort)quest);
            records.ResetQuest((ushort)quest);
        }

        records.QuestMoney.CleanUp();
        records.ResetQuestMoneyNum++;
        request.Answer(Result.CMD_QUEST_MONEY_RESET_ALL);
        request.Answer(Result.CMD_QUEST_MONEY_RESET, records.ResetQuestMoneyNum);
        Begin(request.Server, request.Player, request.Session);
    }
}
