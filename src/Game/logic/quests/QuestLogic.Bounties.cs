using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>Bounties, each made of two quests.</summary>
public sealed partial class QuestLogic
{
    /// <summary>A bounty is taken.</summary>
    public void AcceptQuestMoney(int quest_money_id, int child_quest_a, int child_quest_b)
    {
        m_QuestBox.QuestMoney.Add(new DBQuestMoney { QuestID = (ushort)quest_money_id, ChildQuestIDA = (ushort)child_quest_a, ChildQuestIDB = (ushort)child_quest_b });
        m_QuestBox.CurrentQuestMoneyID = (ushort)quest_money_id;
    }

    public void QuestMoneyGetReward(int quest_money_id)
    {
        foreach (var bounty in m_QuestBox.QuestMoney.AsSpan())
            if (bounty.QuestID != ushort.MaxValue && bounty.QuestID == quest_money_id)
                bounty.RewardFlag = 1;
    }

    /// <summary>How often the bounties were drawn anew today.</summary>
    public void QuestMoneyReset(int reset_times) => m_QuestBox.ResetQuestMoneyNum = (byte)reset_times;

    /// <summary>All bounties and their quests are as if they had never been taken.</summary>
    public void ResetAllQuestMoney()
    {
        foreach (var row in GetClientConfig().GetTable("QuestMoney")?.AllData ?? [])
            foreach (var quest in row.GetDBCIntValueList("QuestList"))
                ResetQuestMoney_Quest((ushort)quest);
        foreach (var bounty in m_QuestBox.QuestMoney.AsSpan())
            foreach (var quest in bounty.Drawn)
                ResetQuestMoney_Quest(quest);
        m_QuestBox.QuestMoney.CleanUp();
    }

    private void ResetQuestMoney_Quest(ushort quest)
    {
        m_QuestBox.RemoveQuestDoneFlag(quest);
        m_QuestBox.ResetQuest(quest);
    }
}
