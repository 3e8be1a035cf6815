using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 679: takes a quest.</summary>
[PacketBody]
public partial class PDAcceptQuest
{
    [Wire] public uint NpcID = uint.MaxValue;
    [Wire] public ushort QuestID = ushort.MaxValue;
}

/// <summary>Packet 680: whether the quest is taken.</summary>
[PacketBody]
public sealed partial class PDAcceptQuestResult
{
    [Wire] public int Result;
    [Wire] public readonly DBQuest Data = new();
}

/// <summary>Packet 681: hands a quest in.</summary>
public sealed class PDSubmitQuest : PDAcceptQuest;

/// <summary>Packet 682: the quest is done.</summary>
[PacketBody]
public sealed partial class PDSubmitQuestResult
{
    [Wire] public ushort QuestID = ushort.MaxValue;
}

/// <summary>Packet 683: a quest has moved on.</summary>
[PacketBody]
public sealed partial class PDQuestStatus
{
    [Wire] public readonly DBQuest Data = new();
}

/// <summary>Packet 684: all quests of the player.</summary>
[PacketBody]
public sealed partial class PDQuestList
{
    [Wire] public readonly DPlayerQuestBox Data = new();
}

/// <summary>Packet 685: gives a quest up.</summary>
[PacketBody]
public sealed partial class PDAbandonQuest
{
    [Wire] public ushort QuestID = ushort.MaxValue;
}

/// <summary>Packet 686: the quest is no longer the player's.</summary>
[PacketBody]
public sealed partial class PDRemoveQuestResult
{
    [Wire] public ushort QuestID = ushort.MaxValue;
    [Wire] public byte IsSubmit; // 1: it was handed in
}

/// <summary>Packet 687: how far a quest is.</summary>
[PacketBody]
public sealed partial class PDQuestUpdateInfo
{
    [Wire] public readonly QuestUpdateInfo Data = new();
}

/// <summary>Packet 688: a quest offers itself.</summary>
[PacketBody]
public sealed partial class PDNotifyAcceptQuest
{
    [Wire] public ushort QuestID = ushort.MaxValue;
}

/// <summary>Packet 770: takes a quest that can be done again.</summary>
[PacketBody]
public sealed partial class PDAcceptRepeatQuest
{
    [Wire] public byte RepeatType = byte.MaxValue;

    /// <summary>RepeatType of a new packet is 0 until it is cleared or read.</summary>
    public PDAcceptRepeatQuest() => RepeatType = 0;
}

/// <summary>Packet 771: how often a quest was done that can be done again.</summary>
[PacketBody]
public sealed partial class PDUpdateRepeatQuestTimes
{
    [Wire] public byte RepeatType = byte.MaxValue;
    [Wire] public ushort QuestID = ushort.MaxValue;
    [Wire] public ushort DayTimes;
    [Wire] public ushort WeekTimes;
}

/// <summary>Packet 698: the client did something that a quest waits for.</summary>
[PacketBody]
public sealed partial class PDQuestClientHookEvent
{
    [Wire] public byte OptType = byte.MaxValue; // a value of DEFINE
    [Wire] public int Param0 = -1;
    [Wire] public int Param1 = -1;
    [Wire] public int Param2 = -1;

    public enum DEFINE
    {
        CQHE_OPEN_UI,
        CQHE_TRIGGER_SCENARIO,
        CQHE_ENTER_SCENE,
        CQHE_USER_GUIDE,
        CQHE_ENTER_AREA,
        CQHE_PRE_TRIGGER_SCENARIO,
    }
}
