/*
 * Gives direct access to quest state: done flags by quest id, the removal of a running quest, and
 * the counters of a bounty, whose entry is picked by its position in QuestMoney rather than by
 * quest id.
 */
namespace ClientLogic.Data;

public sealed partial class DPlayerQuestBox
{
    public void SetDoneFlag(ushort quest_id, bool is_done) => DoneQuest[quest_id] = is_done;

    public void AbandonQuest(DBQuest db, bool is_submit, bool inc_day_times)
    {
        // Counting comes first, so QuestID is read before the removal can affect db.
        IncDayTimes(db.QuestID, inc_day_times);
        Remove(db, is_submit);
    }

    public DBQuestMoney GetQuestMoney(int _type) => QuestMoney[_type];

    public void AddQuestMoneyTimes(int repeat_type, int inc) => GetQuestMoney(repeat_type).DayTimes += (short)inc;

    public void AddQuestMoneyQuestNum(int repeat_type, int inc) => GetQuestMoney(repeat_type).QuestNum += (short)inc;

    public void ResetMoneyTimes(int repeat_type) => GetQuestMoney(repeat_type).DayTimes = 0;

    public void ResetMoneyQuestNum(int repeat_type) => GetQuestMoney(repeat_type).QuestNum = 0;
}
