using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>Bounties, each made of two quests.</summary>
public sealed partial class QuestLogic
{
    /// <summary>Records that the player has taken a bounty.</summary>
    public void AcceptQuestMoney(int questMoneyID, int childQuestA, int childQuestB)
    {
        questBox.QuestMoney.Add(new DBQuestMoney
        {
            QuestID = (ushort)questMoneyID,
            ChildQuestIDA = (ushort)childQuestA,
            ChildQuestIDB = (ushort)childQuestB,
        });
        questBox.CurrentQuestMoneyID = (ushort)questMoneyID;
    }

    public void QuestMoneyGetReward(int questMoneyID)
    {
        foreach (var bounty in questBox.QuestMoney.AsSpan())
            if (bounty.IsValid() && bounty.QuestID == questMoneyID)
                bounty.RewardFlag = 1;
    }

    /// <summary>Records how often the bounties were drawn anew today.</summary>
    public void QuestMoneyReset(int resetTimes) => questBox.ResetQuestMoneyNum = (byte)resetTimes;

    /// <summary>Resets all bounties and their quests, as if the player had never taken them.</summary>
    public void ResetAllQuestMoney()
    {
        foreach (var row in GetClientConfig().GetTable("QuestMoney")?.AllData ?? [])
            foreach (var quest in row.GetDBCIntValueList("QuestList"))
                ResetBountyQuest((ushort)quest);
        foreach (var bounty in questBox.QuestMoney.AsSpan())
            foreach (var quest in bounty.DrawnQuests)
                ResetBountyQuest(quest);
        questBox.QuestMoney.CleanUp();
    }

    private void ResetBountyQuest(ushort quest)
    {
        questBox.RemoveQuestDoneFlag(quest);
        questBox.ResetQuest(quest);
    }
}
