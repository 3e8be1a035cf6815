using ClientLogic.Data;

namespace Screens.Quests;

/// <summary>The boards of bounties, and how far the player is with them.</summary>
public static class Bounties
{
    private const int ShownGroupId = 1;
    private const string RenewalTag = "[重置次数]";

    private static DPlayerQuestBox Box => Save.quest_lg.GetQuestBox();

    /// <summary>The boards that are shown, in the order in which the player works on them.</summary>
    public static List<QuestMoney> Boards => Tables.QuestMoney.GetAllBeans().FindAll(static board => board.GroupID == ShownGroupId);

    /// <summary>How often a day the boards can be renewed, and what that costs; null when they can't.</summary>
    public static (int Times, LocalSave.RewardData Price)? RenewalOffer
    {
        get
        {
            var option = Boards.SelectMany(static board => board.OptionSet ?? [])
                .FirstOrDefault(static entry => entry.KeyStr == RenewalTag);
            if (option is null)
                return null;
            return (option.IntValue, new((int)PropType.eCurrency, option.GetArg(0, defaultValue: 0), option.GetArg(1, defaultValue: 0)));
        }
    }

    public static int RenewalsLeft => Math.Max(0, (RenewalOffer?.Times ?? 0) - Box.ResetQuestMoneyNum);

    /// <summary>How far the player is with a board; null before he has come to it.</summary>
    public static DBQuestMoney? StateOf(int board) => Box.QuestMoney.FirstOrNull(state => state.QuestID == board);

    public static bool IsTaken(int board) => StateOf(board)?.RewardFlag is > 0;

    /// <summary>The quests of a board: those that were drawn for the player, or all.</summary>
    public static List<DBQuest> QuestsOf(QuestMoney board)
    {
        if (StateOf(board.ID)?.DrawnQuests.ToList() is { Count: > 0 } drawn)
            return drawn.ConvertAll(static id => QuestOf(id));
        return
        [
            .. board.QuestList.Distinct()
                .Select(QuestOf)
                .OrderBy(static quest => Tables.Quest.GetBeanById(quest.QuestID)?.Sort ?? 0)
                .ThenBy(static quest => quest.QuestID),
        ];
    }

    /// <summary>Whether the reward of a board can be taken.</summary>
    public static bool IsComplete(QuestMoney board) => StateOf(board.ID) is { RewardFlag: 0 }
        && QuestsOf(board).TrueForAll(static quest => quest.Status == (byte)QUEST_STATUS.QS_SUBMITTED);

    private static DBQuest QuestOf(int id) => Box.GetDoingQuest((ushort)id) ?? new()
    {
        QuestID = (ushort)id,
        Status = (byte)(Box.GetDaysQuestDayTimes((ushort)id) >= Tables.Quest.GetBeanById(id)?.DayTotalTimes
            ? QUEST_STATUS.QS_SUBMITTED
            : QUEST_STATUS.QS_CANNOT_ACCEPT),
    };
}
