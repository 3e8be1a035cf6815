/*
 * Sends the player's quest requests to the server, and works out from the local quest box and the
 * quest table how far a quest is and whether it can be taken. The requests change nothing locally;
 * the box is updated by the handlers of the server's answers. GetQuestStatus falls back on
 * CanAcceptQuest for a quest that is neither done nor running, and that check combines the box,
 * the previous quest and the conditions in the row.
 */
using ClientLogic.Data;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace ClientLogic.Logic;

public sealed partial class QuestLogic
{
    /// <summary>Its place among the modules.</summary>
    public static int GetLogicType() => 7;

    public void AcceptQuest_OnRequest(ushort quest_id, uint obj_id) =>
        Send<PDAcceptQuest>(PE_QUEST_ACCEPT_CS, packet => (packet.NpcID, packet.QuestID) = (obj_id, quest_id));

    public void AbandonQuest_OnRequest(ushort quest_id) => Send<PDAbandonQuest>(PE_QUEST_ABANDON_CS, packet => packet.QuestID = quest_id);

    /// <summary>Tells the server what the player did that a quest may wait for; no server of this game listens.</summary>
    public void ClientHookEvent_OnRequest(byte opt_type, int param0, int param1, int param2) =>
        Send<PDQuestClientHookEvent>(PE_QUEST_CLIENT_HOOK_EVENT_CS, packet =>
        {
            packet.OptType = opt_type;
            packet.Param0 = param0;
            packet.Param1 = param1;
            packet.Param2 = param2;
        });

    /// <summary>Repeated quests are accepted by the server.</summary>
    public void AccpetRepeatQuest_OnRequest(byte repeat_type)
    {
    }

    /// <summary>How far a quest is, as a <see cref="QUEST_STATUS"/>.</summary>
    public byte GetQuestStatus(ushort quest_id)
    {
        if (FindRow(quest_id) is null)
            return (byte)QUEST_STATUS.QS_NONE;
        // Asked before the running quests, so a done flag wins over a record that is still in the
        // box.
        if (questBox.IsDone(quest_id))
            return (byte)QUEST_STATUS.QS_SUBMITTED;
        if (questBox.GetDoingQuest(quest_id) is { } doing)
            return doing.Status;
        return (byte)(CanAcceptQuest(quest_id) ? QUEST_STATUS.QS_CAN_ACCEPT : QUEST_STATUS.QS_CANNOT_ACCEPT);
    }

    public bool CanAcceptQuest(ushort quest_id)
    {
        if (!questBox.CanAccept(quest_id) || FindRow(quest_id) is not { } row)
            return false;
        var before = row.GetInt("PreQuest", -1);
        // The previous quest must be done unless PreQuest is -1 or missing. A row without
        // AcceptCheck passes, since a null list counts as empty.
        return (before == -1 || questBox.IsDone((ushort)before)) && CanAcceptQuest(row, row.GetDBCList("AcceptCheck"));
    }

    /// <summary>Every condition must hold. One that the client cannot check does not.</summary>
    public bool CanAcceptQuest(RowData quest_conf, DBCKeyValue[]? list) =>
        Array.TrueForAll(list ?? [], condition => (QUEST_CONDITION)condition.IntValue switch
        {
            QUEST_CONDITION.QAC_LEVEL => CanAcceptQuest_Level(condition.GetArg(0, -1), condition.GetArg(1, -1)),
            QUEST_CONDITION.QAC_ITEM => CanAcceptQuest_Item((uint)condition.GetArg(0, -1), condition.GetArg(1, -1)),
            _ => false,
        });

    /// <summary>The quest itself when something that happens can still bring it on, else null.</summary>
    public DBQuest? CheckQuestCondition(RowData conf, DBQuest db_quest, int hook_event, int param)
    {
        var hooks = conf.GetDBCList("HookEvent") ?? [];
        foreach (var hook in hooks.Where(entry => entry.IntValue == hook_event))
        {
            // The hook's key leads to its function entry, whose first argument is an index into
            // Flag; without one the result is -1 and the hook is skipped.
            var counter = conf.GetSubDBC("HookEventFunc", hook.KeyStr)?.GetArg(0, -1) ?? -1;
            if (counter == -1)
                continue;
            var check = Array.Find(conf.GetDBCList("SubmitCheck") ?? [], entry => entry.GetArg(0, -1) == counter);
            // With a SubmitCheck entry of (2, 5) and Flag[2] at 3, 5 > 3 returns the quest; at 5
            // the search goes on. If no entry was found, the comparison with null is false.
            if (check?.GetArg(1, 0) > db_quest.Flag[counter])
                return db_quest;
        }

        return null;
    }

    private bool CanAcceptQuest_Level(int min_level, int max_level)
    {
        var level = GetMainPlayer().GetLevel();
        // A bound of -1 is open and both bounds are inclusive: 10 and -1 let level 10 and above
        // pass.
        return (max_level == -1 || level <= max_level) && (min_level == -1 || level >= min_level);
    }

    private bool CanAcceptQuest_Item(uint item_id, int min_item_num) =>
        min_item_num == -1 || GetLogicBox().GetLogic<ItemLogic>().GetItemNum(item_id) >= min_item_num;
}
